/*
 * Puts texts into the fields of the interface. SetTextField passes the string through ChangeText,
 * which picks a correction by the case of the field, and then sets font, spacing, direction and
 * material. It and SetAlignText need a current localization; the corrections return the text
 * unchanged without one.
 */
#include "core/common/CorvelCommon.h"
#include "localization/CurrentLocalization.h"
#include "localization/Language.h"
#include "localization/LocalizationText.h"
#include "localization/letters/FontSetup.h"
#include "localization/letters/Letters.h"
#include "runtime/text/Text.h"

void CorvelCommon::SetTextField(const Ref<Text>& field, const LocalizationText& data,
                                bool changeAlignmentAccordingToLanguageAlignment) {
    const bool languageIsLeftToRight = CurrentLocalization()->LanguageSetup.IsLeftToRight;
    ChangeText(field, data.Text);
    // A field whose own font is Manrope ExtraBold keeps it where the text asks for Manrope Bold or
    // SemiBold; otherwise the font of the text wins.
    field->SetDrawnFont(ListOfFontSetups::KeepingWeight(field->OwnFont(), data.Font));
    field->SetScales(data.Scale, data.LineSpacingScale);
    // Runs right to left only if neither the text nor the language is marked left to right, so a
    // text marked so keeps its direction in a right-to-left language.
    field->SetRightToLeft(!data.IsLTR && !languageIsLeftToRight);
    field->SetMaterial(data.FontMaterial);
    if (changeAlignmentAccordingToLanguageAlignment) {
        field->SetAlign(languageIsLeftToRight ? HorizontalAlign::LEFT : HorizontalAlign::RIGHT,
                        VerticalAlign::MIDLINE);
    }
}

void CorvelCommon::ChangeText(const Ref<Text>& field, const std::string& text) {
    field->SetText(field->IsUpperCase() ? CorrectLetters(text, true)
                                        : CorrectLettersForLowercaseFont(text, true));
}

std::string CorvelCommon::CorrectLetters(const std::string& inputText, bool shouldReverseTheText) {
    const BaseLocalization* localization = CurrentLocalization().get();
    // Turkish returns here, before the language's own correction, so shouldReverseTheText plays no
    // part in it.
    if (localization && localization->Language == Language::TURKISH) return DotCapitals(inputText);
    return CorrectLettersForLowercaseFont(inputText, shouldReverseTheText);
}

std::string CorvelCommon::CorrectLettersForLowercaseFont(const std::string& inputText,
                                                         bool shouldReverseTheText) {
    const BaseLocalization* localization = CurrentLocalization().get();
    if (!localization) return inputText;
    try {
        return localization->CorrectLetters(inputText, shouldReverseTheText);
    } catch (const std::exception&) {
        return inputText;  // a text that can't be shaped is still better than none
    }
}

void CorvelCommon::SetAlignText(const Ref<Text>& textField) {
    textField->SetAlign(HorizontalAlign::CENTER, CurrentLocalization()->LabelAlignment);
}
