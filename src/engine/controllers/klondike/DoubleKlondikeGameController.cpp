/*
 * Allows autocomplete only if the option is turned on for this type of game and the Klondike
 * conditions hold as well.
 */
#include "engine/controllers/klondike/DoubleKlondikeGameController.h"

#include "engine/controllers/AutoCompleteOffer.h"

bool DoubleKlondikeGameController::IsAutoCompletePossible() {
    return IsOfferAutocompleteOptionTurnedOn(SolitaireType) &&
           BaseKlondikeGameController::IsAutoCompletePossible();
}
