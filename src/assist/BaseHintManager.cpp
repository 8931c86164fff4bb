#include "assist/BaseHintManager.h"

std::shared_ptr<HintData> BaseHintManager::SuggestHints(bool) { return std::make_shared<HintData>(); }

void BaseHintManager::UpdateSavedPreviousHints(bool) {}
