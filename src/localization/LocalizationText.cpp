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
    const BaseLocalization& language = *CurrentLocalization();
    const LanguageSetup& setup = language.LanguageSetup;
    // Font, its size factor, and whether the field is new, so that spacing takes the absolute factor.
    const auto take = [&](const FontSetup& font, float scale, bool isNew) {
        Font = font.fontAsset;
        Scale = scale;
        LineSpacingScale = isNew ? setup.LineSpacingScale : language.LineSpacingScale;
        SetFontMaterial(font, fontMaterialType);
    };
    // clang-format off
    switch (fontType) {
        case FontType::TUTORIAL:               take(setup.SecondFont,  setup.TutorialFontScale,   true);  break;
        case FontType::PRIMARY_INSTANTIATED:   take(setup.PrimaryFont, setup.PrimaryFontScale,    true);  break;
        case FontType::SECONDARY_INSTANTIATED: take(setup.SecondFont,  setup.SecondFontScale,     true);  break;
        case FontType::THIRD:                  take(setup.ThirdFont,   language.ThirdFontScale,   false); break;
        case FontType::THIRD_INSTANSIATED:     take(setup.ThirdFont,   setup.ThirdFontScale,      true);  break;
        case FontType::FOURTH:                 take(setup.MenuBarFont, 1,                         false); break;
        case FontType::FOURTH_INSTANTIATED:    take(setup.MenuBarFont, 1,                         true);  break;
        default:                               take(setup.PrimaryFont, language.PrimaryFontScale, false); break;
    }
    // clang-format on
    if (language.SpeaksEnglishInstead()) IsLTR = true;
}

void LocalizationText::SetFontMaterial(const FontSetup& fontSetup, FontMaterialType fontMaterialType) {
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
