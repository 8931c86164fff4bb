// The event service.
#pragma once

#include "core/GameStartupData.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class InGameStatistics;

class WendleEventManager : public Component {
  public:
    void Woken() override;

    void Init();
    void SendAppLaunchEvent();
    void SendSessionStartEvent();
    void SendSessionEndEvent();
    void SendGameStartedEvent();
    void SendGameEndedEvent(const InGameStatistics& inGameStats, bool isDuringAutocomplete, bool isWon,
                            GameStartupDataPtr nextGameData);
    void SendNoMoreMovesEvent(const InGameStatistics& inGameStats);
    void SendFeatureUse(const std::string& category, const std::string& subCategory,
                        const std::string& result);
    void DayPassed();
};
