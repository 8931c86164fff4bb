// The statistics window.
#pragma once

#include "ui/AbstractUiWindow.h"

class StatisticsUIManager : public AbstractUiWindow {
  public:
    // Neither confirmation has any effect; both bodies are empty.
    void ResetStatisticsForGameConfirmed() {}
    void ResetAllStatisticsConfirmed() {}
};
