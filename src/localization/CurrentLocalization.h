// The current language object.
#pragma once

#include "localization/BaseLocalization.h"

// Empty until the first language is set.
const Ref<BaseLocalization>& CurrentLocalization();
void SetCurrentLocalization(std::unique_ptr<BaseLocalization> localization);

// Makes LANGUAGE the current one; the old object stays current until the new one is complete.
void ChangeLocalization(Language language);
