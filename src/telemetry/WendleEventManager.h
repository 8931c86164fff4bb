// The event service.
#pragma once

#include "core/GameStartupData.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"
#include "telemetry/FtueStep.h"
#include "telemetry/WendleFeatureCategory.h"
#include "telemetry/WendleTechTimeEventSource.h"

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
    // About the game on the table, or the given type.
    void SendFeatureUse(WendleFeatureCategory category, const std::string& subCategory,
                        const std::string& result);
    void SendFeatureUse(WendleFeatureCategory category, const std::string& subCategory,
                        const std::string& result, SolitaireType solitaireType);
    // DURATION in seconds.
    void SendFtueStep(int order, FtueStepName stepName, FtueType type, const std::string& result,
                      float duration);
    void SendTechTimeEvent(WendleTechTimeEventSource source, const std::string& result);
    void DayPassed();
};
