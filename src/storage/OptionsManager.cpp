#include "storage/OptionsManager.h"

#include "core/Singletons.h"

OptionsManager::OptionsManager() { Singletons::Instance()->OptionsManager = this; }

bool OptionsManager::OnlySolvableGames(SolitaireType) { return true; }

bool OptionsManager::IsOfferAutocompleteOptionTurnedOn(SolitaireType) { return true; }
