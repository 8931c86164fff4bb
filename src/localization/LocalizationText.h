// A text with the font, size factor, direction and spacing that the current language gives it.
//
//     CorvelCommon::SetTextField(header, {localization->Options, FontType::PRIMARY_INSTANTIATED,
//                                         FontMaterialType::STRONG_OUTLINE});
#pragma once

#include "localization/letters/FontType.h"
#include "runtime/Use.h"

struct FontSetup;

class LocalizationText {
  public:
    LocalizationText(std::string text, FontType fontType,
                     FontMaterialType fontMaterialType = FontMaterialType::DEFAULT);
    // With isLRT the text is drawn from left to right in every language.
    LocalizationText(std::string text, FontType fontType, bool isLRT);

    std::string Text;
    const FontAsset* Font = nullptr;
    const TextMaterial* FontMaterial = nullptr;
    float Scale = 1;
    bool IsLTR = false;
    float LineSpacingScale = 1;

  private:
    void Initialize(FontType fontType, FontMaterialType fontMaterialType);
    void SetFontMaterial(const FontSetup& fontSetup, FontMaterialType fontMaterialType);
};
