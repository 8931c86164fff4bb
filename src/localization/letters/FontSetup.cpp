#include "localization/letters/FontSetup.h"

namespace {

const std::string LATIN = "Manrope-Bold.ttf";
const std::string CJK = "NotoSansCJK-Bold.ttc";

// The later files of a font supply the letters that its first one lacks: those of other scripts, and of
// foreign names.
const FontAsset MANROPE_BOLD = {"Manrope Bold", {LATIN, CJK}};
const FontAsset MANROPE_SEMI_BOLD = {"Manrope SemiBold", {"Manrope-SemiBold.ttf", CJK}};
const FontAsset MANROPE_EXTRA_BOLD = {"Manrope ExtraBold", {"Manrope-ExtraBold.ttf", CJK}};
// These scripts bear less squeezing than the Latin one; Arabic letters must touch, no more and no less.
const FontAsset HEBREW = {"Hebrew", {LATIN, "NotoSansHebrew-Bold.ttf"}, {.tightestLetters = -1}};
const FontAsset ARABIC = {"Arabic",
                          {LATIN, "NotoSansArabic-Bold.ttf"},
                          {.tightestLines = 0, .tightestLetters = 0, .widestLetters = 0}};
constexpr SpacingLimits SQUARE_SIGNS = {.tightestLines = -20, .tightestLetters = -4};
const FontAsset CHINESE = {"Traditional Chinese", {LATIN, CJK + "#3"}, SQUARE_SIGNS};
const FontAsset JAPANESE = {"Japanese", {LATIN, CJK + "#0"}, SQUARE_SIGNS};
const FontAsset KOREAN = {"Korean", {LATIN, CJK + "#1"}, SQUARE_SIGNS};

// Soft shadows lift texts off the table; there are no hard outlines and no bevels.
const TextMaterial PLAIN = {.name = "plain", .shadow = {}};
const TextMaterial LIFTED = {.name = "lifted", .shadow = {0, -0.06f}, .shadowColor = {0, 0, 0, 0.35f}};
const TextMaterial LIFTED_SLIGHTLY = {
    .name = "lifted slightly", .shadow = {0, -0.04f}, .shadowColor = {0, 0, 0, 0.25f}};

FontSetup Setup(const FontAsset& font) { return {&font, &PLAIN, &LIFTED, &LIFTED_SLIGHTLY, &LIFTED}; }

}  // namespace

const ListOfFontSetups& ListOfFontSetups::Built() {
    static const ListOfFontSetups built = {{
        Setup(MANROPE_BOLD),        // 0 Latin
        Setup(MANROPE_SEMI_BOLD),   // 1 long texts; Cyrillic
        Setup(HEBREW),              // 2
        Setup(CHINESE),             // 3
        Setup(KOREAN),              // 4
        Setup(ARABIC),              // 5
        Setup(MANROPE_EXTRA_BOLD),  // 6 large words
        Setup(MANROPE_BOLD),        // 7 menu bar
        Setup(JAPANESE),            // 8 Chinese characters have forms of their own in Japan
    }};
    return built;
}

const FontAsset* ListOfFontSetups::KeepingWeight(const FontAsset* own, const FontAsset* ofLanguage) {
    const bool isSameFamily = ofLanguage == &MANROPE_BOLD || ofLanguage == &MANROPE_SEMI_BOLD;
    return own == &MANROPE_EXTRA_BOLD && isSameFamily ? own : ofLanguage;
}
