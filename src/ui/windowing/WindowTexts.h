// How windows put texts of the current language into their fields.
#pragma once

#include "localization/BaseLocalization.h"
#include "localization/CurrentLocalization.h"
#include "localization/LocalizationText.h"
#include "runtime/Use.h"

namespace WindowTexts {

// A label on a button: centred as the letters need it.
void SetLabel(const Ref<Text>& field, const std::string& text,
              FontType fontType = FontType::PRIMARY_INSTANTIATED);
void SetText(const Ref<Text>& field, const std::string& text,
             FontType fontType = FontType::PRIMARY_INSTANTIATED);

}  // namespace WindowTexts
