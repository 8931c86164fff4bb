// Goals that advertisers count.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class TargetingEventsManager : public Component {
  public:
    void Woken() override;

    void GameWon();
    void SendEndGameWinsEvents();
    void SendDayPassedEvents(int distinctUsageDays, int daysFromInstall);
};
