#include "engine/controllers/AutoCompleteOffer.h"

#include "core/Singletons.h"
#include "storage/OptionsManager.h"

bool IsOfferAutocompleteOptionTurnedOn(SolitaireType type) {
    const Singletons* registry = Singletons::Instance();
    OptionsManager* options = registry ? registry->OptionsManager.get() : nullptr;
    return !options || options->IsOfferAutocompleteOptionTurnedOn(type);
}
