// Why the onboarding was suggested.
#pragma once

enum class OnboardingReason : int {
    NOT_SUGGESTED = 0,
    ACE_NOT_MOVED = 1,
    NO_TOUCH = 2,
    ACE_OR_TWO = 3,
    NO_STOCK_DEAL = 4,
    NO_RED_ON_BLACK = 5,
    KING_MOVED = 6,
};
