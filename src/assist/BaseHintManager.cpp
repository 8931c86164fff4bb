#include "assist/BaseHintManager.h"

std::shared_ptr<HintData> BaseHintManager::SuggestHints(bool) {}

void BaseHintManager::UpdateSavedPreviousHints(bool) {}
