#include "ui/windowing/WindowTexts.h"

#include "core/common/CorvelCommon.h"

void WindowTexts::SetLabel(const Ref<Text>& field, const std::string& text, FontType fontType) {
    CorvelCommon::SetAlignText(field);
    SetText(field, text, fontType);
}

void WindowTexts::SetText(const Ref<Text>& field, const std::string& text, FontType fontType) {
    CorvelCommon::SetTextField(field, {text, fontType});
}
