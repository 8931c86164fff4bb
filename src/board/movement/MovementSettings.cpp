#include "board/movement/MovementSettings.h"

const MovementSettings MovementSettings::PORTRAIT{
    .speedDuringDealing = 2.5f,
    .minimumDurationOfDealingAnimation = 0.26f,
    .maximumDurationOfDealingAnimation = 0.4f,

    .speedDuringGameplay = 1.6f,
    .delayAfterClickingCard = 0.02f,
    .minimumDurationOfMovementAnimation = 0.15f,

    .minimumDurationOfStockToWasteMovementAnimation = 0.18f,
    .minimumDurationOfStockToWasteMovementAnimationInKlondike1 = 0.15f,
    .speedMovingToWasteInKlondikeDuringGameplay = 1.2f,
    .maximumDurationOfMovementAnimation = 0.35f,
    .maximumDurationOfQuickMovesAnimation = 0.2f,

    .speedDuringAutoComplete = 2.2f,
    .speedDuringAutoCompleteWithStock = 2.4f,
    .speedMovingToWasteInKlondikeDuringAutocomplete = 3,

    .speedDuringDealFromStockInSpider = 1.9f,
    .speedDuringAutocompleteInSpider = 2,
    .speedMovingToFoundationInPyramid = 1.4f,

    // The slower kinds of hints scale speed and limits alike; the wide limits keep them slower on the
    // shortest and the longest flights too.
    .speedDuringHint = 0.7f,
    .speedDuringOnboardingHint = 0.5f,
    .minimumDurationOfHintAnimation = 0.2f,
    .maximumDurationOfHintAnimation = 3,
    .maxDurationOfOnboardingHintAnimation = 1.4f,
};

// In landscape the longest flights are the same, but most run along the shorter side of the screen.
const MovementSettings MovementSettings::LANDSCAPE = [] {
    MovementSettings settings = PORTRAIT;
    settings.speedDuringDealing = 2.2f;
    settings.speedDuringGameplay = 1.4f;
    settings.speedDuringDealFromStockInSpider = 1.7f;
    return settings;
}();

const CardShakeAnimationParms CardShakeAnimationParms::STANDARD{
    .shakeEasing = runtime::Ease::IN_OUT_SINE,
    .distanceOfNonDraggableAnimation = {0.07f, -0.06f, 0.04f, -0.02f, 0},
    .durationOfNonDraggableAnimation = {0.04f, 0.07f, 0.07f, 0.06f, 0.04f},
};
