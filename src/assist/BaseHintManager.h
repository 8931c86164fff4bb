// The hint engine of one game.
#pragma once

#include "assist/HintData.h"
#include "runtime/Use.h"

class BaseHintManager : public Referable {
  public:
    // The best hint. A simulation shows nothing. An empty hint: only general advice is left; null: nothing
    // is.
    std::shared_ptr<HintData> SuggestHints(bool isSimulation);
    void UpdateSavedPreviousHints(bool undo);
};
