/*
 * Builds a text that already carries the look of the current language. Both constructors store the
 * words and leave the rest to Initialize, which copies font, factors and material from the
 * language's setup. This happens once, so a text made before a change of language keeps its old
 * look and must be made anew. A language must have been set before the first text is built,
 * because Initialize goes through CurrentLocalization.
 */
#include "localization/LocalizationText.h"

#include "localization/CurrentLocalization.h"

LocalizationText::LocalizationText(std::string text, FontType fontType, FontMaterialType fontMaterialType)
    : Text(std::move(text)) {
    Initialize(fontType, fontMaterialType);
}

LocalizationText::LocalizationText(std::string text, FontType fontType, bool isLRT)
    : Text(std::move(text)), IsLTR(isLRT) {
    Initialize(fontType, FontMaterialType::DEFAULT);
}

void LocalizationText::Initialize(FontType fontType, FontMaterialType fontMaterialType) {
    const LanguageSetup& setup = CurrentLocalization()->LanguageSetup;
    LineSpacingScale = setup.LineSpacingScale;
    // Font, factor and material are taken together, so the material always belongs to the chosen
    // font's setup.
    const auto take = [&](const FontSetup& font, float scale) {
        Font = font.fontAsset;
        Scale = scale;
        SetFontMaterial(font, fontMaterialType);
    };
    // clang-format off
    switch (fontType) {
        case FontType::TUTORIAL:               take(setup.SecondFont,  setup.TutorialFontScale); break;
        case FontType::SECONDARY_INSTANTIATED: take(setup.SecondFont,  setup.SecondFontScale);   break;
        case FontType::THIRD:
        case FontType::THIRD_INSTANSIATED:     take(setup.ThirdFont,   setup.ThirdFontScale);    break;
        case FontType::FOURTH:
        case FontType::FOURTH_INSTANTIATED:    take(setup.MenuBarFont, 1);                       break;
        // PRIMARY_INSTANTIATED and the other types without a case end here.
        default:                               take(setup.PrimaryFont, setup.PrimaryFontScale);  break;
    }
    // clang-format on
}

void LocalizationText::SetFontMaterial(const FontSetup& fontSetup, FontMaterialType fontMaterialType) {
    // The names speak of outlines and bevels, but the setups in FontSetup.cpp supply only soft
    // shadows or none.
    switch (fontMaterialType) {
        case FontMaterialType::STRONG_OUTLINE:
            FontMaterial = fontSetup.generalOutlineMaterial;
            break;
        case FontMaterialType::STRONG_OUTLINE_STATS_BAR:
            FontMaterial = fontSetup.statsBarOutlineMaterial;
            break;
        case FontMaterialType::BEVELED:
            FontMaterial = fontSetup.beveledMaterial;
            break;
        default:
            FontMaterial = fontSetup.defaultMaterial;
            break;
    }
}
