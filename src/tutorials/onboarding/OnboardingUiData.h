// What the window of the guided first games shows.
#pragma once

#include "tutorials/onboarding/OnboardingScript.h"

enum class SolitaireType : int;

struct OnboardingUiData {
    bool IsSuggestion = false;
    ::SolitaireType SolitaireType{};
    int ChapterNumber = 0;
    bool CurrentChapterWon = false;
    OnboardingText Says = nullptr;
};
