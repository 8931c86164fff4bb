// The fonts of a language, their size factors and the direction of its script.
#pragma once

#include "localization/letters/FontSetup.h"

struct LanguageSetup {
    FontSetup PrimaryFont;
    float PrimaryFontScale = 1;
    FontSetup SecondFont;
    float SecondFontScale = 1;
    FontSetup ThirdFont;
    float ThirdFontScale = 1;
    FontSetup MenuBarFont;
    float TutorialFontScale = 1;
    float LineSpacingScale = 1;
    bool IsLeftToRight = true;
};
