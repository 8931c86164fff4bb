// The registry through which the long-lived parts of the game find each other.
//
//     Registry().StatisticsManager->GetCurrentWinningStreak(type);
//     if (auto* ui = Registry().UIManager.get()) ...
//
// Each owner stores itself when it comes to life; an entry reads as empty before that and once its owner is
// gone.
//
// While the program ends, Registry() throws MissingObject, which is caught. Only what must run even then asks
// Singletons::Instance(), which is a null pointer by then.
#pragma once

#include "core/Singleton.h"

class AllElementsForUIFromInspector;
class AudioManager;
class BaseGameController;
class BaseLayoutManager;
class ConsentManager;
class DailyChallengeManager;
class DailyChallengeUIManager;
class DevToolsPullManager;
class DeviceMigrationManager;
class EndGameManager;
class EndGameThemesLevelUnlockedPopupUiManager;
class EndGameUIManager;
class FirebaseAnalyticsManager;
class GameCanvasUIManager;
class GameHelper;
class GameManager;
class JourneyMapUiManager;
class JourneysLevelLossUiManager;
class JourneysManager;
class LeaderboardManager;
class LeaderboardUIManager;
class MastersWayManager;
class MastersWayUIManager;
class MmpEventsManager;
class MobileTechManager;
class MonetizationManager;
class MovementManager;
class NextJourneyAvailableInUiManager;
class ObjectPoolManager;
class OnboardingUiManager;
class OptionsManager;
class OptionsUIManager;
class OurAppsflyerManager;
class OurReviewManager;
class PreviousJourneyIsOverUiManager;
class PullManager;
class RateUsManager;
class RewardErrorUiManager;
class RewardsManager;
class SaveLoadManager;
class SeedManager;
class ServerCommunication;
class ShareManager;
class SnapshotManager;
class SolStoriesEndGameUiManager;
class SolStoriesManager;
class StatisticsManager;
class StatisticsUIManager;
class TargetingEventsManager;
class TargetingEventsSender;
class ThemesUiManager;
class ThraskEventSender;
class ThraskManager;
class Timer;
class UiManager;
class WendleEventManager;
class WendleEventSender;
class WindowManager;

class Singletons : public Singleton<Singletons> {
  public:
    Ref<::AllElementsForUIFromInspector> InspectorData;
    Ref<::GameManager> GameManager;
    Ref<::EndGameManager> EndGameManager;
    std::shared_ptr<::BaseGameController> Game;  // the current game; the last one until the next begins
    Ref<::UiManager> UIManager;
    Ref<::WindowManager> WindowManager;
    Ref<::MovementManager> MovementManager;
    Ref<::AudioManager> AudioManager;
    Ref<::StatisticsManager> StatisticsManager;
    Ref<::DailyChallengeManager> DailyChallengeManager;
    Ref<::MastersWayManager> MastersWayManager;
    Ref<::MastersWayUIManager> MastersWayUiManager;
    Ref<::SolStoriesManager> SolStoriesCardsManager;
    Ref<::SaveLoadManager> SaveLoadManager;
    Ref<::OptionsManager> OptionsManager;
    Ref<::OptionsUIManager> OptionsUiManager;
    Ref<::BaseLayoutManager> LayoutManager;
    Ref<::FirebaseAnalyticsManager> AnalyticsManager;
    Ref<::TargetingEventsManager> TargetingEventsManager;
    Ref<::MmpEventsManager> MmpEventsManager;
    Ref<::SnapshotManager> SnapshotManager;
    Ref<::ServerCommunication> ServerCommunication;
    Ref<::Timer> Timer;
    Ref<::GameHelper> GameHelper;
    Ref<::GameCanvasUIManager> GameCanvasUIManager;
    Ref<::EndGameUIManager> EndGameUIManager;
    Ref<::SolStoriesEndGameUiManager> SolStoriesEndGameUiManager;
    Ref<::StatisticsUIManager> StatisticsUIManager;
    Ref<::LeaderboardUIManager> LeaderboardUIManager;
    Ref<::ShareManager> ShareManager;
    Ref<::OnboardingUiManager> OnboardingUiManager;
    Ref<::TargetingEventsSender> TargetingEventsSender;
    Ref<::DeviceMigrationManager> DeviceMigrationManager;
    Ref<::JourneysManager> JourneysManager;
    Ref<::JourneysLevelLossUiManager> JourneysLevelLossUiManager;
    Ref<::JourneyMapUiManager> JourneyMapUiManager;
    Ref<::NextJourneyAvailableInUiManager> NextJourneyAvailableInUiManager;
    Ref<::PreviousJourneyIsOverUiManager> PreviousJourneyIsOverUiManager;
    Ref<::EndGameThemesLevelUnlockedPopupUiManager> EndGameLevelUnlockedPopupUiManager;
    Ref<::RewardErrorUiManager> RewardAdErrorUiManager;
    Ref<::ThemesUiManager> ThemesUiManager;
    Ref<::DailyChallengeUIManager> DailyChallengeUIManager;
    Ref<::ThraskManager> ThraskManager;
    Ref<::ThraskEventSender> ThraskEventSender;
    Ref<::PullManager> PullManager;
    Ref<::MonetizationManager> MonetizationManager;
    Ref<::OurReviewManager> OurReviewManager;
    Ref<::DevToolsPullManager> DevToolsPullManager;
    Ref<::MobileTechManager> MobileTechManager;
    Ref<::ConsentManager> ConsentManager;
    Ref<::RewardsManager> RewardsManager;
    Ref<::SeedManager> SeedManager;
    Ref<::RateUsManager> RateUsManager;
    Ref<::LeaderboardManager> LeaderboardManager;
    Ref<::ObjectPoolManager> ObjectPoolManager;
    Ref<::WendleEventManager> WendleEventManager;
    Ref<::OurAppsflyerManager> OurAppsflyerManager;
    Ref<::WendleEventSender> WendleEventSender;
};

Singletons& Registry();
