#include "harness/Misfits.h"

#include <cstdio>

#include "harness/Overlaps.h"
#include "harness/Sight.h"
#include "localization/CurrentLocalization.h"
#include "localization/Language.h"
#include "runtime/draw/Image.h"
#include "runtime/layout/Canvas.h"
#include "runtime/text/Letters.h"
#include "runtime/text/TextLayout.h"
#include "runtime/widgets/ScrollView.h"
#include "runtime/widgets/TextInput.h"

namespace {

constexpr float SMALLEST_SIZE = 20;
// Hooks, accents and descenders stick out of a letter's box by these fractions of the font size.
constexpr float OVERHANG_SIDEWAYS = 0.1f, OVERHANG_UPWARD = 0.15f;

std::string Units(float units) { return std::to_string(static_cast<int>(units)) + " units"; }

// Canvas units per unit of the field.
float ScaleOf(const Text& text) {
    const Transform& world = text.Rect().World();
    const Canvas* canvas = text.GetObject().GetAbove<Canvas>();
    return Vector2{world.xy, world.yy}.Length() / (canvas ? canvas->PixelsPerUnit() : 1);
}

std::string LeavesBox(const Text& text) {
    const Area box = text.Rect().Local(), ink = text.DrawnArea();
    const float sideways = std::max(box.x - ink.x, ink.Right() - box.Right());
    const float upward = std::max(box.y - ink.y, ink.Top() - box.Top());
    const float size = text.DrawnFontSize();
    if (sideways > OVERHANG_SIDEWAYS * size && text.Bend() == 0)
        return "leaves its box sideways by " + Units(sideways * ScaleOf(text));
    if (upward > OVERHANG_UPWARD * size)
        return "leaves its box in height by " + Units(upward * ScaleOf(text));
    return "";
}

// A panel that grows with its texts may outgrow the screen before any of them does.
std::string OutgrowsScreen(const Text& text, Vector2 screen) {
    const Object& object = text.GetObject();
    if (object.GetAbove<ScrollView>()) return "";
    for (const Object* panel = object.Parent(); panel; panel = panel->Parent()) {
        if (!panel->Get<SizeFitter>()) continue;
        const Area area = panel->Rect().WorldArea();
        if (area.width > screen.x + 1 || area.height > screen.y + 1)
            return "is on a panel larger than the screen";
    }
    return "";
}

std::string IsTooSmall(const Text& text, const MarkedText& marked) {
    float smallest = INFINITY;
    for (const Letter& letter : marked.letters) {
        // Raised letters are small by nature, and small blanks only make room.
        if (letter.sprite >= 0 || letter.raised) continue;
        if (FontFaces::Of(text.Font()).Find(letter.code, letter.bold).box.width <= 0) continue;
        smallest = std::min(smallest, letter.Size(text.DrawnFontSize()) * ScaleOf(text));
    }
    return smallest < SMALLEST_SIZE - 0.01f ? "is drawn at " + Units(smallest) : "";
}

std::string LacksGlyph(const Text& text, const MarkedText& marked) {
    for (const Letter& letter : marked.letters) {
        constexpr char32_t DAMAGED = 0xFFFD;  // stands for bytes that aren't UTF-8
        if (letter.sprite >= 0) continue;
        if (letter.code != DAMAGED && FontFaces::Of(text.Font()).Find(letter.code, letter.bold).number)
            continue;
        char name[16];
        std::snprintf(name, sizeof name, "U+%04X", static_cast<unsigned>(letter.code));
        return std::string("lacks a glyph for ") + name;
    }
    return "";
}

bool HasTag(const std::string& line) {
    for (size_t at = line.find('<'); at != std::string::npos; at = line.find('<', at + 1)) {
        const auto next = static_cast<unsigned char>(line[at + 1]);
        if (std::isalpha(next) || next == '/' || next == '#') return true;
    }
    return false;
}

std::string ShowsSource(const std::string& line) {
    // Languages that read from the right reverse their texts, and a tag may have been reversed with them.
    const std::string turned(line.rbegin(), line.rend());
    if (HasTag(line) || (HasTag(turned) && line.find('>') != std::string::npos)) return "shows a raw tag";
    const bool hasPlaceholder =
        line.find_first_of("{}") != std::string::npos || line.find("\\n") != std::string::npos;
    return hasPlaceholder ? "shows a placeholder" : "";
}

// Both scripts have letters that give the direction away: Hebrew ones that only end a word, Arabic ones that
// only begin one.
std::string ReadsWrongly(const Text& text, const MarkedText& marked) {
    constexpr std::u32string_view HEBREW_ENDS = U"\u05DA\u05DD\u05DF\u05E3\u05E5";
    constexpr std::u32string_view ARABIC_BEGINNINGS = U"\uFE91\uFE97\uFEB3\uFED3\uFEDF\uFEE3\uFEE7\uFEF3";
    // The hamza, U+0621, and the stroke that lengthens a word have one form only.
    const auto isUnshaped = [](char32_t code) { return code >= 0x622 && code <= 0x64A && code != 0x640; };
    const auto isFromRight = [](char32_t code) {
        return (code >= 0x5D0 && code <= 0x64A) || (code >= 0xFE70 && code <= 0xFEFC);
    };
    std::u32string read;
    for (const Letter& letter : marked.letters) read += letter.code;
    if (std::ranges::any_of(read, isUnshaped)) return "has letters that are not joined";
    if (std::ranges::none_of(read, isFromRight)) return "";
    if (!text.IsRightToLeft()) {
        if (text.LineCount() > 1 + std::ranges::count(read, U'\n')) return "wraps from its end";
        std::ranges::reverse(read);
    }
    for (size_t i = 0; i < read.size(); ++i) {
        const auto& impossible = isFromRight(read[i + 1]) ? HEBREW_ENDS : ARABIC_BEGINNINGS;
        if (impossible.find(read[i]) != impossible.npos) return "reads backwards";
    }
    return "";
}

// The capital of the Turkish i has a dot. A field of capitals already needs it in its text; elsewhere it
// can't follow a lower-case letter.
std::string HasWrongCapitals(const Text& text) {
    if (CurrentLocalization()->Language != Language::TURKISH) return "";
    char32_t before = 0;
    for (const Letter& letter : ReadMarkup(text.GetText(), true).letters) {
        const bool isWrong =
            text.IsUpperCase() ? letter.code == 'i' : letter.code == U'İ' && ToUpper(before) != before;
        if (isWrong) return "has a wrong capital";
        before = letter.code;
    }
    return "";
}

std::string NameOf(const Drawable& thing) {
    const auto* text = dynamic_cast<const Text*>(&thing);
    return text ? '"' + text->VisibleText() + '"' : dynamic_cast<const Image&>(thing).GetSprite()->Name();
}

}  // namespace

std::vector<std::string> FindMisfits(Program& program) {
    std::vector<std::string> misfits;
    const std::vector<Overlap> overlaps = FindOverlaps(program);
    for (const ShownText& shown : ShownTexts(program)) {
        const Text& text = *shown.field;
        const Object& object = text.GetObject();
        if (ScaleOf(text) <= 0) continue;
        const auto report = [&](const std::string& fault) {
            if (fault.empty()) return;
            const std::string place = object.Parent()->Name() + "/" + object.Name();
            misfits.push_back('"' + shown.line + "\" (" + place + ") " + fault);
        };
        const MarkedText marked = text.Read();
        report(LeavesBox(text));
        if (shown.isCut) report("is cut off");
        report(OutgrowsScreen(text, program.ScreenSize()));
        if (text.Layout().splitWord) report("is cut within a word");
        report(IsTooSmall(text, marked));
        report(LacksGlyph(text, marked));
        report(ReadsWrongly(text, marked));
        report(HasWrongCapitals(text));
        for (const Overlap& overlap : overlaps) {
            if (overlap.text == &text) report("runs into " + NameOf(*overlap.other));
        }
        // A text typed by the player may contain any character.
        if (!object.GetAbove<TextInput>()) report(ShowsSource(shown.line));
    }
    return misfits;
}
