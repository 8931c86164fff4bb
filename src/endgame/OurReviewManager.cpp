/*
 * Enters itself in the shared registry when woken, so the registry must exist by then.
 */
#include "endgame/OurReviewManager.h"

#include "core/Singletons.h"

void OurReviewManager::Woken() { Singletons::Instance()->OurReviewManager = this; }

void OurReviewManager::Initialize() {}

void OurReviewManager::PrepareToShowReviewPopup() {}
