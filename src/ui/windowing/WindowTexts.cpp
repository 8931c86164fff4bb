#include "ui/windowing/WindowTexts.h"

#include "core/common/CorvelCommon.h"
#include "localization/Language.h"

namespace {
constexpr float ARABIC_LINE_SPACING = -50;
constexpr float JAPANESE_CHARACTER_SPACING = -14;
constexpr float DEFAULT_CHARACTER_SPACING = 0;
}  // namespace

void WindowTexts::SetLabel(const Ref<Text>& field, const std::string& text, FontType fontType) {
    CorvelCommon::SetAlignText(field);
    SetText(field, text, fontType);
}

void WindowTexts::SetText(const Ref<Text>& field, const std::string& text, FontType fontType) {
    CorvelCommon::SetTextField(field, {text, fontType});
}

void WindowTexts::SetSpacing(const Ref<Text>& field) {
    const Language language = CurrentLocalization()->Language;
    if (language == Language::ARABIC) field->SetLineSpacing(ARABIC_LINE_SPACING);
    field->SetCharacterSpacing(language == Language::JAPANESE ? JAPANESE_CHARACTER_SPACING
                                                              : DEFAULT_CHARACTER_SPACING);
}
