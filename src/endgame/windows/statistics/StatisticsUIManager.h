// The statistics window.
#pragma once

#include "ui/windowing/AbstractUiWindow.h"

class StatisticsUIManager : public AbstractUiWindow {
  public:
    void ResetStatisticsForGameConfirmed() {}
    void ResetAllStatisticsConfirmed() {}
};
