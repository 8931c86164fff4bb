#include "storage/OptionsManager.h"

#include "core/Singletons.h"

OptionsManager::OptionsManager() { Singletons::Instance()->OptionsManager = this; }

bool OptionsManager::OnlySolvableGames(SolitaireType) { return true; }

bool OptionsManager::IsOfferAutocompleteOptionTurnedOn(SolitaireType) { return true; }

void OptionsManager::ChangeLanguageOption(::Language) {}

void OptionsManager::UpgradeThemesToV126() {}

void OptionsManager::UpgradeToV171() {}

void OptionsManager::UpgradeToV176() {}

void OptionsManager::UpgradeToV179() {}
