// How fast cards fly, for one orientation. Speeds are in screen diagonals a second, all else in seconds. The
// game's values are in MovementSettings.cpp.
#pragma once

#include "runtime/Standard.h"
#include "runtime/layout/Easing.h"

struct MovementSettings {
    // Dealing
    float speedDuringDealing = 0;
    float minimumDurationOfDealingAnimation = 0;
    float maximumDurationOfDealingAnimation = 0;
    // Play
    float speedDuringGameplay = 0;
    float delayAfterClickingCard = 0;  // before a tapped card flies off
    float minimumDurationOfMovementAnimation = 0;
    // Between stock and waste, either way
    float minimumDurationOfStockToWasteMovementAnimation = 0;
    float minimumDurationOfStockToWasteMovementAnimationInKlondike1 = 0;
    float speedMovingToWasteInKlondikeDuringGameplay = 0;  // despite its name, used in every game
    float maximumDurationOfMovementAnimation = 0;
    float maximumDurationOfQuickMovesAnimation = 0;  // what the maximum shrinks to for a quick player
    // Autocomplete
    float speedDuringAutoComplete = 0;
    float speedDuringAutoCompleteWithStock = 0;
    float speedMovingToWasteInKlondikeDuringAutocomplete = 0;
    // Families with speeds of their own
    float speedDuringDealFromStockInSpider = 0;
    float speedDuringAutocompleteInSpider = 0;
    float speedMovingToFoundationInPyramid = 0;
    // Hints
    float speedDuringHint = 0;
    float speedDuringOnboardingHint = 0;
    float minimumDurationOfHintAnimation = 0;
    float maximumDurationOfHintAnimation = 0;
    float maxDurationOfOnboardingHintAnimation = 0;

    static const MovementSettings PORTRAIT;
    static const MovementSettings LANDSCAPE;
};

// The shake of a card that can't be moved: steps to the side, in card widths from where it lies, and how long
// each takes.
struct CardShakeAnimationParms {
    runtime::Ease shakeEasing = runtime::Ease::IN_OUT_SINE;
    std::vector<float> distanceOfNonDraggableAnimation;
    std::vector<float> durationOfNonDraggableAnimation;

    static const CardShakeAnimationParms STANDARD;
};
