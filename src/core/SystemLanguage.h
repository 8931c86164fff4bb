// The language of the device, and what the game makes of it.
#pragma once

#include "core/StartupLanguagePopup.h"
#include "localization/Language.h"
#include "runtime/Standard.h"

struct SystemLanguage {
    std::string name;  // as stored: "English", "SerboCroatian"; the code of a language that has no row
    Language language = Language::ENGLISH;
    StartupLanguagePopup popup = StartupLanguagePopup::DONT_SHOW;

    // The language of the device, and that of a CODE like "pt-BR".
    static SystemLanguage Current();
    static SystemLanguage Of(const std::string& code);
};
