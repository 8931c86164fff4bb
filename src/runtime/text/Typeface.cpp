/*
 * Turns a letter into a glyph with its measures, taken from the first font that has it.
 * FontFaces::Of finds or builds the set of faces for an asset's file list, and Find answers from a
 * cache that Search fills. Search walks the faces in order and opens the last resorts one at a
 * time when those before them lack the letter. All faces come from Typeface::Open, which keeps
 * them by name, so sets share them and pointers to them stay good. Measures are read in font units
 * and scaled by unit_ to fractions of the font size.
 */
#include "runtime/text/Typeface.h"

#include <ft2build.h>

#include <filesystem>
#include FT_FREETYPE_H
#include FT_TRUETYPE_TABLES_H
#include FT_TRUETYPE_TAGS_H

#include "runtime/base/Log.h"
#include "runtime/files/Folders.h"

namespace runtime {

namespace {
FT_Library Library() {
    // FreeType starts at the first call. If that throws, the static stays unset and the next call
    // tries again.
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made)) throw std::runtime_error("FreeType doesn't start");
        return made;
    }();
    return library;
}

// The program's own fonts win over the system's. An empty result means that neither place has the
// name.
std::string FindFile(const std::string& name) {
    const auto own = Folders::Assets() / "fonts" / name;
    std::error_code error;
    if (std::filesystem::is_regular_file(own, error)) return own.string();
    // The system folders are walked once, at the first name that the program's own folder lacks,
    // so fonts installed later in the run aren't seen. A missing folder gives an empty map.
    static const auto system = [] {
        std::unordered_map<std::string, std::string> files;
        const auto options = std::filesystem::directory_options::skip_permission_denied;
        std::error_code failure;
        for (std::filesystem::recursive_directory_iterator i("/usr/share/fonts", options, failure), end;
             !failure && i != end; i.increment(failure)) {
            // Keyed by bare file name, whatever the folder. emplace keeps the first of two equal
            // names.
            files.emplace(i->path().filename().string(), i->path().string());
        }
        return files;
    }();
    const auto found = system.find(name);
    return found == system.end() ? std::string() : found->second;
}

// These fonts supply what no named font has, since players' names may contain any letter.
// clang-format off
const std::vector<std::string> LAST_RESORTS = {
    "Manrope-SemiBold.ttf",          "NotoSans-SemiBold.ttf",         "NotoSans-Bold.ttf",
    "NotoSans-Regular.ttf",          "NotoSansHebrew-Bold.ttf",       "NotoSansArabic-Bold.ttf",
    "NotoSansCJK-Bold.ttc",          "NotoSansThai-Bold.ttf",         "NotoSansDevanagari-Bold.ttf",
    "NotoSansBengali-Bold.ttf",      "NotoSansTamil-Bold.ttf",        "NotoSansTelugu-Bold.ttf",
    "NotoSansGujarati-Bold.ttf",     "NotoSansGurmukhi-Bold.ttf",     "NotoSansKannada-Bold.ttf",
    "NotoSansMalayalam-Bold.ttf",    "NotoSansOriya-Bold.ttf",        "NotoSansSinhala-Bold.ttf",
    "NotoSansKhmer-Bold.ttf",        "NotoSansLao-Bold.ttf",          "NotoSansMyanmar-Bold.ttf",
    "NotoSansArmenian-Bold.ttf",     "NotoSansGeorgian-Bold.ttf",     "NotoSansEthiopic-Bold.ttf",
    "NotoSansSymbols2-Regular.ttf",  "NotoSansSymbols-Bold.ttf",      "NotoSansMath-Regular.ttf",
    "DejaVuSans-Bold.ttf",           "DejaVuSans.ttf"};
// clang-format on

std::vector<uint8_t> Table(FT_Face face, FT_ULong tag) {
    // With a length of 0 and no buffer, FreeType just reports the size of the table; the second
    // call then fills it. A font without the table gives an empty vector.
    FT_ULong length = 0;
    if (FT_Load_Sfnt_Table(face, tag, 0, nullptr, &length)) return {};
    std::vector<uint8_t> table(length);
    if (FT_Load_Sfnt_Table(face, tag, 0, table.data(), &length)) return {};
    return table;
}
}  // namespace

Typeface* Typeface::Open(const std::string& file) {
    static std::unordered_map<std::string, std::unique_ptr<Typeface>> opened;
    const auto known = opened.find(file);
    if (known != opened.end()) return known->second.get();
    // "Some.ttc#2" opens face 2, counted from 0, of Some.ttc. Without "#", substr takes the whole
    // name and face 0 is opened.
    const size_t hash = file.find('#');
    const std::string path = FindFile(file.substr(0, hash));
    FT_Face face = nullptr;
    if (!path.empty() && FT_New_Face(Library(), path.c_str(),
                                     hash == std::string::npos ? 0 : std::atoi(&file[hash + 1]), &face)) {
        Log::Warning("unreadable font " + file);
        face = nullptr;
    }
    // Failures are stored as null too, so a bad name is neither searched for nor warned about here
    // again. The entry is made before size() is read, so numbers start at 1 and differ between
    // faces, but a failed name leaves a gap: if the second name fails, the third gets 3.
    auto& entry = opened[file];
    if (face) entry.reset(new Typeface(file, face, static_cast<int>(opened.size())));
    return entry.get();
}

// At 1000 units per em, an ascender of 1050 becomes 1.05. The max keeps a face that states 0 units
// from dividing by zero.
Typeface::Typeface(std::string file, FT_Face face, int number)
    : file_(std::move(file)),
      face_(face),
      number_(number),
      unit_(1.0f / static_cast<float>(std::max<int>(1, face->units_per_EM))),
      kerning_(Table(face, TTAG_GPOS)) {
    ascent = static_cast<float>(face->ascender) * unit_;
    // FreeType gives depths below the line as negative numbers; the sign is turned here and for
    // the underline.
    descent = static_cast<float>(-face->descender) * unit_;
    // The height spans line to line, so the gap is what ascent and descent leave of it: 1.2 - 0.9
    // - 0.25 = 0.05. It is held at 0 where they already exceed the height.
    gap = std::max(0.0f, static_cast<float>(face->height) * unit_ - ascent - descent);
    underline = static_cast<float>(-face->underline_position) * unit_;
    underlineWidth = std::max(0.04f, static_cast<float>(face->underline_thickness) * unit_);
    // FreeType marks an absent OS/2 table with version 0xFFFF, and the field for the cap height
    // exists from version 2 on. Otherwise, or if the font states 0, 0.7 stands in.
    const auto* os2 = static_cast<const TT_OS2*>(FT_Get_Sfnt_Table(face, FT_SFNT_OS2));
    capHeight =
        os2 && os2->version != 0xFFFF && os2->version >= 2 ? static_cast<float>(os2->sCapHeight) * unit_ : 0;
    if (capHeight <= 0) capHeight = 0.7f;
}

unsigned Typeface::GlyphOf(char32_t letter) const { return FT_Get_Char_Index(face_, letter); }

float Typeface::Advance(unsigned glyph) const {
    // NO_SCALE gives font units whatever size is set on the face. Loading overwrites the face's
    // one glyph slot, so anything read from it earlier must have been copied out.
    if (FT_Load_Glyph(face_, glyph, FT_LOAD_NO_SCALE)) return 0;
    return static_cast<float>(face_->glyph->metrics.horiAdvance) * unit_;
}

Area Typeface::Box(unsigned glyph) const {
    if (FT_Load_Glyph(face_, glyph, FT_LOAD_NO_SCALE)) return {};
    const FT_Glyph_Metrics& metrics = face_->glyph->metrics;
    // The bearing is the top edge above the line, so the bottom is bearing minus height: 500 - 700
    // = -200 units for a letter that hangs below it.
    return {static_cast<float>(metrics.horiBearingX) * unit_,
            static_cast<float>(metrics.horiBearingY - metrics.height) * unit_,
            static_cast<float>(metrics.width) * unit_, static_cast<float>(metrics.height) * unit_};
}

float Typeface::Between(unsigned left, unsigned right) const {
    return static_cast<float>(kerning_.Between(left, right)) * unit_;
}

FontFaces& FontFaces::Of(const FontAsset* asset) {
    static std::map<std::vector<std::string>, std::unique_ptr<FontFaces>> known;
    static const std::vector<std::string> none;
    // The last answer is remembered, since the same asset is asked for again and again.
    static const FontAsset* lastAsset = nullptr;
    // Points at the key inside the map, which doesn't move, and not at the asset's own list.
    // Comparing the contents as well as the pointer notices an asset whose files changed or whose
    // address was reused.
    static const std::vector<std::string>* lastFiles = nullptr;
    static FontFaces* last = nullptr;
    const std::vector<std::string>& files = asset ? asset->files : none;
    if (last && lastAsset == asset && *lastFiles == files) return *last;
    const auto entry = known.try_emplace(files).first;
    // Assets with equal lists share one set. If the constructor throws, the entry stays null and
    // is built at the next request.
    if (!entry->second) entry->second.reset(new FontFaces(files));
    lastAsset = asset;
    lastFiles = &entry->first;
    last = entry->second.get();
    return *last;
}

// The last resorts are stored in reverse, so that pop_back takes the most preferred one first.
FontFaces::FontFaces(const std::vector<std::string>& files)
    : lastResorts_(LAST_RESORTS.rbegin(), LAST_RESORTS.rend()) {
    for (const std::string& file : files) {
        if (Typeface* face = Typeface::Open(file)) {
            faces_.push_back(face);
        } else {
            Log::Warning("missing font " + file);
        }
    }
    // Runs when no named font opened, and stops at the first last resort that does. From here on
    // faces_ holds at least one face, which Main and Search rely on.
    while (faces_.empty() && !lastResorts_.empty()) {
        if (Typeface* face = Typeface::Open(lastResorts_.back())) faces_.push_back(face);
        lastResorts_.pop_back();
    }
    if (faces_.empty()) throw std::runtime_error("no font is installed");
}

// Plain and bold are cached apart. The returned reference survives later insertions, since an
// unordered_map doesn't move its elements.
const Glyph& FontFaces::Find(char32_t letter, bool bold) {
    auto& glyphs = glyphs_[bold];
    const auto found = glyphs.find(letter);
    if (found != glyphs.end()) return found->second;
    return glyphs[letter] = Search(letter, bold);
}

Glyph FontFaces::Search(char32_t letter, bool bold) {
    // Control characters, such as tab, are looked up as a space.
    if (letter < ' ') letter = ' ';
    Glyph glyph;
    for (size_t i = 0; !glyph.number; ++i) {
        // Reached when all open faces lack the letter. A newly opened face joins faces_ for good,
        // so later letters try it without opening it again.
        while (i >= faces_.size() && !lastResorts_.empty()) {
            if (Typeface* face = Typeface::Open(lastResorts_.back())) faces_.push_back(face);
            lastResorts_.pop_back();
        }
        if (i >= faces_.size()) break;
        glyph.face = faces_[i];
        glyph.number = faces_[i]->GlyphOf(letter);
    }
    if (!glyph.number) {
        // Blanks that a font lacks have their usual widths; the rest shows as the first font's empty box.
        glyph.face = faces_[0];
        const float width = letter == 0x2009 || letter == 0x202F                       ? 0.2f
                            : letter == 0x200A                                         ? 0.1f
                            : letter == 0x200B || letter == 0x2060 || letter == 0xFEFF ? 0
                                                                                       : -1;
        // -1 marks a letter that isn't one of these blanks. A blank borrows the space's glyph but
        // not its advance, and returns before the bold step.
        if (width >= 0) {
            glyph.number = glyph.face->GlyphOf(' ');
            glyph.advance = width;
            return glyph;
        }
    }
    if (bold) {
        // The bolder file must have this very letter; otherwise the plain glyph is kept and marked
        // for thickening.
        Typeface* bolder = Bolder(glyph.face);
        const unsigned number = bolder ? bolder->GlyphOf(letter) : 0;
        if (number) {
            glyph.face = bolder;
            glyph.number = number;
        } else {
            glyph.thickened = true;
        }
    }
    // Measured last, because a glyph number has meaning just within its own face, and the bold
    // step may have changed both.
    glyph.advance = glyph.face->Advance(glyph.number);
    glyph.box = glyph.face->Box(glyph.number);
    return glyph;
}

// Works on file names alone: "NotoSans-SemiBold.ttf" splits at the last dash and the dot after it,
// and "NotoSans-ExtraBold.ttf" is tried first, then Bold, then Black. A name without a dash has no
// bolder file.
Typeface* FontFaces::Bolder(Typeface* face) {
    const auto known = bolder_.find(face);
    if (known != bolder_.end()) return known->second;
    Typeface* found = nullptr;
    const std::string& file = face->File();
    const size_t dash = file.rfind('-'), dot = file.find('.', dash == std::string::npos ? 0 : dash);
    if (dash != std::string::npos && dot != std::string::npos) {
        const std::string weight = file.substr(dash + 1, dot - dash - 1);
        std::vector<const char*> candidates = {"Bold", "ExtraBold", "Black"};
        if (weight == "SemiBold") candidates = {"ExtraBold", "Bold", "Black"};
        if (weight == "Bold") candidates = {"ExtraBold", "Black"};
        // Nothing heavier is looked for, so these weights get thickened glyphs.
        if (weight == "ExtraBold" || weight == "Black") candidates.clear();
        for (const char* candidate : candidates) {
            // What follows the dot is carried over, including a "#" and face number.
            found = Typeface::Open(file.substr(0, dash + 1) + candidate + file.substr(dot));
            if (found) break;
        }
    }
    // Null is remembered as well, which spares the search for each further bold letter.
    return bolder_[face] = found;
}

}  // namespace runtime
