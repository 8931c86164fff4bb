// The one gateway to public analytics and crash reports. Until their start has succeeded, every report is
// silently dropped.
#pragma once

#include <atomic>

#include "runtime/Use.h"

enum class AchievementType : int;
enum class AdNetwork : int;
enum class SolitaireType : int;

class FirebaseAnalyticsManager : public Referable {
  public:
    FirebaseAnalyticsManager();

    void InitalizeFirebase();
    bool IsReady() const { return wasInitializedSuccessfully; }
    // Tells the service what the player has consented to.
    void ProcessConsent();
    std::string Debug_GetVersion() const;

    // --- Crash reports. The first two may be called from any thread.

    // Leaves a breadcrumb.
    void LogCrashlytics(const std::string& text);
    // Reports a failure that the game survived.
    void RecordException(const std::exception& exception);
    void UpdateCrashlyticsUserKeys();
    void UpdateCrashlyticsGame(const std::string& gameId);
    void UpdateGameLayoutDimensions();
    void UpdateCrashlyticsCurrDimensions();
    // An empty text counts as absent.
    void SetCrashlyticsAdData(const std::string& responseId, const std::string& adapterClass,
                              const std::string& adUnitId);

    // --- Achievements, goals, first steps, advertising

    void SendAchievementEvent(AchievementType achievementType);
    void SendTargetGoalAchievedEvent(const std::string& targetGoalEventName);
    void SendOnboardingDismissed(SolitaireType solitaireType);
    void SendOnboardingChapterStarted(SolitaireType solitaireType, int chapter, int previousChapterSeconds);
    void SendOnboardingCompleted(SolitaireType solitaireType, int previousChapterSeconds);
    void SendPaidAdEvent(uint64_t microAdValue, const std::string& currencyCode, const std::string& precision,
                         const std::string& adUnitId, AdNetwork adSource);

    // --- Rewards

    void SendPlayerAskedToClaimReward(int level, int rewardId);
    void SendPlayerAskedNotToClaimReward(int level, int rewardId);
    void SendRewardClaimedFromThemes(int rewardId, int currentLevel, int rewardLevel);
    void SendFirstRewardEquippedAfterClaimFromThemes(int rewardId);
    void SendSecondRewardEquippedAfterClaimFromThemes(int rewardId);
    void SendThirdRewardEquippedAfterClaimFromThemes(int rewardId);
    void SendAllRewardsUnlockedEvent();
    void SendAllRewardsUnlockedSomeRecentlyClaimedEvent();
    void SendAllRewardsClaimedEvent();
    void SendAllSolStoriesCollectedEvent();

    // --- Journeys. Callers count journeys and levels from 0.

    void SendFirstTimePlayingSpecificJourney(int journeyId);
    void SendFirstTimePlayingAnyJourney(int journeyId);
    void SendJourneyLevelWonEvent(int journeyId, int levelNumber, const std::string& generatorId);
    void SendJourneyDifferentDealLevelWonEvent(int journeyId, int levelNumber,
                                               const std::string& generatorId);
    void SendJourneyLevelLostEvent(int journeyId, int levelNumber, const std::string& generatorId);
    void SendJourneyLevelQuitEvent(int journeyId, int levelNumber, const std::string& generatorId);
    void SendJourneyDifferentDealClickedEvent(int journeyId, int levelNumber, const std::string& generatorId);
    void SendJourneyFirstTokenAchievedEvent(int journeyId);
    void SendJourneySecondTokenAchievedEvent(int journeyId);
    void SendJourneyThirdTokenAchievedEvent(int journeyId);
    void SendJourneyTimeEndedWhilePlayingEvent(int journeyId);
    void SendOutOfJourneysEvent();

    std::atomic<bool> wasInitializedSuccessfully = false;

  private:
    void DependenciesChecked(const std::string& status);
};
