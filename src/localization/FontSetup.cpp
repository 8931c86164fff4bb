#include "localization/FontSetup.h"

namespace {

const std::string LATIN = "Manrope-Bold.ttf";
const std::string CJK = "NotoSansCJK-Bold.ttc";

// The last fonts supply what the first one lacks: digits and Latin words in other scripts, foreign names.
const FontAsset MANROPE_BOLD = {"Manrope Bold", {LATIN, CJK}};
const FontAsset MANROPE_SEMI_BOLD = {"Manrope SemiBold", {"Manrope-SemiBold.ttf", CJK}};
const FontAsset MANROPE_EXTRA_BOLD = {"Manrope ExtraBold", {"Manrope-ExtraBold.ttf", CJK}};
const FontAsset HEBREW = {"Hebrew", {LATIN, "NotoSansHebrew-Bold.ttf"}};
const FontAsset ARABIC = {"Arabic", {LATIN, "NotoSansArabic-Bold.ttf"}};
const FontAsset CHINESE = {"Chinese", {LATIN, CJK + "#2"}};
const FontAsset JAPANESE = {"Japanese", {LATIN, CJK + "#0"}};
const FontAsset KOREAN = {"Korean", {LATIN, CJK + "#1"}};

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
