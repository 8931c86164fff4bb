// Turns wins and player days into the goals that advertisers count.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class TargetingEventsManager : public Component {
  public:
    void Woken() override;

    // Both expect that the win has been counted. The first is for a number of wins within a number of days,
    // the second for the very first wins.
    void GameWon();
    void SendEndGameWinsEvents();
    void SendDayPassedEvents(int distinctUsageDays, int daysFromInstall);
};
