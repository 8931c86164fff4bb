// The maker's own event service. Each Send... queues an event about the current moment, and never throws. The
// queue is stored, and uploaded by WendleEventSender once it is long enough.
#pragma once

#include "core/GameStartupData.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class InGameStatistics;
class WendleEventData;
class WendleEventQueue;
struct AdData;
struct JourneyLevel;
struct WendleEvent;
enum class FtueStepName : int;
enum class FtueType : int;
enum class HighScoreType : int;
enum class WendleFeatureCategory : int;
enum class WendleTechEventCategory : int;
enum class WendleTechTimeEventSource : int;

class WendleEventManager : public Component {
  public:
    WendleEventManager();
    ~WendleEventManager() override;
    void Woken() override;

    // Loads the queue. Events before this are dropped.
    void Init();
    void DayPassed();

    // --- The application (wendle/SessionEvents.cpp)

    void SendAppLaunchEvent();
    void SendSessionStartEvent();
    // These two are uploaded at once.
    void SendSessionEndEvent();
    void SendPlayerPropertiesEvent();
    void SendTechTimeEvent(WendleTechTimeEventSource source, const std::string& result);
    void SendTechEvent(WendleTechEventCategory category, const std::string& subCategory,
                       const std::string& result);
    // DURATION is in seconds.
    void SendFtueStep(int order, FtueStepName stepName, FtueType type, const std::string& result,
                      float duration);
    // About the game on the table, or the given type.
    void SendFeatureUse(WendleFeatureCategory category, const std::string& subCategory,
                        const std::string& result);
    void SendFeatureUse(WendleFeatureCategory category, const std::string& subCategory,
                        const std::string& result, SolitaireType solitaireType);

    // --- The game on the table (wendle/GameEvents.cpp). Start and end include their play mode's event.

    void SendGameStartedEvent();
    void SendNoMoreMovesEvent(const InGameStatistics& stats);
    void SendGameEndedEvent(const InGameStatistics& stats, bool isDuringAutocomplete, bool isWon,
                            GameStartupDataPtr nextGameData);
    // GAME is the challenge that was won: another game may be on the table by the time the server answers.
    void SendDailyChallengeEnteredLeaderboardEvent(HighScoreType highscoreType, int rank,
                                                   const GameStartupData& game);
    void SendMastersWayLevelUnlockedEvent(int unlockedLevel);
    void SendJourneyStartedEvent();
    // Without a game on the table, the event waits for the next one.
    void SendJourneyEndEvent(const std::string& result, int numberOfCompletedLevels, int journeyId);
    void SendJourneyLevelChangeEvent(const JourneyLevel& changedLevel);
    void SendJourneyRewardClaimedEvent(const std::string& rewardId);

    // --- Advertising and consent (wendle/AdEvents.cpp)

    void SendAdOpportunityEvent(const AdData& adData);
    void SendAdOutcomeEvent(const AdData& adData);
    // Both times are whole seconds since the start.
    void SendGdprConsentEvent(const std::string& errorCode, const std::string& errorMessage, int errorRetries,
                              int openTime, int dismissTime);

    // --- For the sender

    bool IsActive() const;
    // Throws before Init.
    WendleEventQueue& WendleEvents() const;
    void EventsSuccessfullySent(const std::string& lastSentEventUuid);
    void ClearAllEvents();

    // --- Developer tools

    void Debug_PileUp100Events();
    void Debug_ClearEvents();

    static constexpr const char* UNKNOWN = "UNKNOWN";
    static constexpr const char* GAME_WON = "WON";
    static constexpr const char* GAME_LOST = "LOST";

  private:
    using Batch = std::vector<WendleEventData>;

    // Queues what BUILD returns. If it fails, that is logged and none of the batch is queued.
    void Report(const std::function<Batch()>& build, bool forceSend = false);
    WendleEvent CreateNewEvent(const WendleEventData& record) const;
    void AddEventsToList(const std::vector<WendleEvent>& events, bool forceSend);
    Routine SendOldEventsLater();
    Routine SendJourneyEndEventLater(std::string result, int numberOfCompletedLevels, int journeyId);

    std::unique_ptr<WendleEventQueue> _queue;
    double _utcOffset = 0;  // hours
    std::string _timeZoneDetails;
    int _apiLevel = 0;
    int _sendTriesToday = 0;
    int _successfulSendsToday = 0;
    int _prevMwFeatureSentEpoch = 0;
};
