/*
 * Registers the object in the singletons on construction and answers DONT_SHOW whenever it is
 * asked.
 */
#include "endgame/RateUsManager.h"

#include "core/Singletons.h"

RateUsManager::RateUsManager() { Singletons::Instance()->RateUsManager = this; }

ReviewPopupType RateUsManager::ShouldShowRateUsSuggestion() { return ReviewPopupType::DONT_SHOW; }

void RateUsManager::FocusIn() {}
