// The languages that the interface speaks.
#pragma once

#include "runtime/Standard.h"

struct LanguagePack;
enum class Language : int;

struct LanguageRow {
    // Indices into ListOfFontSetups, each followed by its size factor; the menu bar has none.
    struct Fonts {
        int primary;
        float primaryScale;
        int second;
        float secondScale;
        int third;
        float thirdScale;
        int menuBar;
        float tutorialScale;
        float lineSpacingScale;
    };

    Language language;
    const char* code;
    const char* nativeName;
    const char* defaultPlayerName;
    Fonts fonts;
    const LanguagePack& (*pack)();
};

// Null for a number that isn't a language.
const LanguageRow* FindLanguage(Language language);
// The first language whose unnamed player is called NAME, or null.
const LanguageRow* FindLanguageByPlayerName(const std::string& name);
const std::vector<LanguageRow>& AllLanguages();
