// Small operations that every room uses.
#pragma once

#include "runtime/Use.h"

class LocalizationText;

class CorvelCommon {
  public:
    // Texts in fields (localization/TextFields.cpp)

    // Text, font, size, direction, spacing and material, in this order. With the flag the field is aligned to
    // the side where the language begins.
    static void SetTextField(const Ref<Text>& field, const LocalizationText& data,
                             bool changeAlignmentAccordingToLanguageAlignment = false);
    // The letters as a field shows them. Reversed for fields that draw in the language's direction; not for
    // digits alone and for fields that only draw from left to right.
    static std::string CorrectLetters(const std::string& inputText, bool shouldReverseTheText);
    static std::string CorrectLettersForLowercaseFont(const std::string& inputText,
                                                      bool shouldReverseTheText);
    // Centres a label as the language's letters need it.
    static void SetAlignText(const Ref<Text>& textField);
};
