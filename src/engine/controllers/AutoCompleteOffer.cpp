/*
 * Reads the player's choice from the stored options; without an options manager the answer is yes.
 */
#include "engine/controllers/AutoCompleteOffer.h"

#include "engine/CurrentOptions.h"
#include "storage/options/OptionsManager.h"

bool IsOfferAutocompleteOptionTurnedOn(SolitaireType type) {
    OptionsManager* options = CurrentOptions();
    return !options || options->IsOfferAutocompleteOptionTurnedOn(type);
}
