// The records of each player day, and their sending.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class ThraskManager : public Component {
  public:
    void Woken() override;

    void Init();
    void CreateNewDailyEvent(bool shouldTryToSendExistingEvents);
    void DayPassed();
    void UpdateAndSendEvents(bool fromCreatingNewEvent, bool fromFocusOut);
    void IncrementDailyDeals();
    void IncrementDailyPlays();
    void IncrementDailyWins();
    void IncrementDailyPlayTime();
    void SaveThraskEventsListAfterGameStart();
};
