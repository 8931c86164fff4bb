// Starting, winning and losing a level.
#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Lists.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "endgame/InGameStatistics.h"
#include "engine/controllers/BaseGameController.h"
#include "localization/BaseLocalization.h"
#include "localization/CurrentLocalization.h"
#include "modes/journeys/JourneyLevelLossReason.h"
#include "modes/journeys/JourneyLevelsList.h"
#include "modes/journeys/JourneyProgress.h"
#include "modes/journeys/JourneysEndGameUiData.h"
#include "modes/journeys/JourneysManager.h"
#include "modes/windows/journeys/map/JourneyMapUiManager.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "telemetry/TargetingEventsSender.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr const char* JOURNEY_FIRST_TIME_PLAYED_ANY_EVENT_NAME = "journey_first_time_played_any";
constexpr int CONSECUTIVE_LOSSES_TO_OFFER_DIFFERENT_DEAL = 2;
constexpr int CONSECUTIVE_LOSSES_TO_OFFER_EASIER_DIFFERENT_DEAL = 3;

// The goal that each key is reported as.
constexpr const char* KEY_GOALS[] = {
    "first_step_first_token",  "second_step_first_token",  "first_token_achieved",
    "first_step_second_token", "second_step_second_token", "second_token_achieved",
    "first_step_third_token",  "second_step_third_token",  "third_token_achieved",
};

GameManagerSnapshotData& Usage() { return Registry().GameManager->GameManagerSnapshotData; }

const GameStartupData& PlayedGame() { return *Registry().GameManager->CurrentGameData; }

void QueueGoal(const std::string& name) {
    Registry().TargetingEventsSender->QueueEvent(name, false, true, true);
}

void QueueGoal(int journeyId, const std::string& name) {
    QueueGoal("journey" + JourneysManager::GetJourneyIdForAnalyticsEvents(journeyId) + "_" + name);
}

int DifficultyOfOtherDeal(int difficulty, bool isEasier) {
    if (difficulty < 1 || difficulty > 10) return 6;
    const int same = std::clamp(difficulty / 2 * 2, 2, 8);
    return isEasier ? std::max(same - 2, 2) : same;
}

}  // namespace

// --- Playing

std::optional<JourneyLevel> JourneysManager::DealOf(int level) const {
    if (level < 0 || level >= static_cast<int>(_levels.size())) return std::nullopt;
    const auto& books = JourneysObjectivesAndLevelsData;
    if (!books.secondChanceForCurrentLevel || !books.secondChanceLevel)
        return _levels[static_cast<size_t>(level)];
    JourneyLevel deal = *books.secondChanceLevel;
    deal.LevelNumber = level;
    return deal;
}

void JourneysManager::SetCurrentJourneyLevel() {
    const GameStartupData* played = IsJourneyPlayed() ? &PlayedGame() : nullptr;
    if (played && CurrentJourneyLevel && CurrentJourneyLevel->LevelNumber == played->JourneyLevelId &&
        CurrentJourneyLevel->SeedNumber == played->SeedNumber)
        return;
    if (auto deal = DealOf(played ? played->JourneyLevelId : CurrentMapData.CurrentLevelIndex))
        CurrentJourneyLevel = std::make_shared<JourneyLevel>(std::move(*deal));
}

int JourneysManager::GetCurrentJourneyLevelNumberText() const {
    return CurrentJourneyLevel ? CurrentJourneyLevel->LevelNumber + 1 : 0;
}

void JourneysManager::StartJourneyLevel(int levelNumber) {
    if (!_current) return;
    const Singletons& registry = Registry();
    if (!_isDebugMode) {
        const int next = CurrentMapData.CurrentLevelIndex;
        if (JourneyMapUiManager* map = registry.JourneyMapUiManager.get(); map && levelNumber > next)
            map->NotReachedLevelClicked();
        if (levelNumber != next) return;
    }
    if (!DealOf(levelNumber)) return;
    if (levelNumber == 0 && !CurrentProgress().firstLevelStarted)
        JourneysObjectivesAndLevelsData.ClearSecondChanceData();
    const JourneyLevel deal = *DealOf(levelNumber);
    registry.GameManager->StartGameRequested(GameStartupData::SetJourneyMode(
        StartGameOrigin::JOURNEY_MAP, deal.SolitaireType, _current->JourneyId, levelNumber, deal.SeedNumber));
    // The map stays open while the player is asked about a streak.
    if (!registry.WindowManager->IsWindowOpen(WindowType::JOURNEY_MAP))
        registry.UIManager->PlaySFX(SoundableActions::CLOSE_MENU);
}

void JourneysManager::LevelStarts(const GameStartupData& level) {
    const Singletons& registry = Registry();
    auto progress = JourneyProgress::Load(level.JourneyId);
    if (level.JourneyLevelId == 0 && !progress.firstLevelStarted) {
        ++Usage()._journeyDistinctJourneysPlayed;
        registry.AnalyticsManager->SendFirstTimePlayingSpecificJourney(progress.journeyId);
        QueueGoal(progress.journeyId, "first_time_played_specific");
        progress.JourneyFirstLevelStarted();
    }
    if (Usage()._timesJourneyLevelsWereStarted++ < 1) {
        registry.AnalyticsManager->SendFirstTimePlayingAnyJourney(progress.journeyId);
        QueueGoal(JOURNEY_FIRST_TIME_PLAYED_ANY_EVENT_NAME);
    }
    if (const int day = registry.GameManager->PlayerDay; day != progress.lastPlayedDay) {
        ++Usage()._journeyDistinctDaysPlayed;
        progress.LastPlayedDayIncrease(day);
    }
}

int JourneysManager::LevelToTryAgain() const {
    return _isDebugMode ? CurrentJourneyLevel->LevelNumber : CurrentMapData.CurrentLevelIndex;
}

void JourneysManager::RetryJourneyLevel() {
    if (!ShowThatPlayedJourneyIsOver() && CurrentJourneyLevel) StartJourneyLevel(LevelToTryAgain());
}

void JourneysManager::TryADifferentDeal() {
    if (ShowThatPlayedJourneyIsOver() || !CurrentJourneyLevel) return;
    const Singletons& registry = Registry();
    const int level = LevelToTryAgain();
    registry.AnalyticsManager->SendJourneyDifferentDealClickedEvent(GetCurrentJourneyId(), level,
                                                                    CurrentJourneyLevel->JourneyGeneratorId);
    if (auto deal = std::exchange(_offeredDeal, std::nullopt)) {
        deal->LevelNumber = level;
        registry.WendleEventManager->SendJourneyLevelChangeEvent(*deal);
        JourneysObjectivesAndLevelsData.PlayerTryingDifferentDeal(*deal);
    }
    StartJourneyLevel(level);
}

int JourneysManager::GetCurrentJourneyLevelLeftTimeOrMoves() const {
    const auto& game = Registry().Game;
    if (!CurrentJourneyLevel || !game) return 0;
    const JourneyLevelObjective& objective = CurrentJourneyLevel->Objective;
    if (objective.RestrictingMoves) return objective.MaxMovesAllowed - game->InGameStats->Moves;
    if (!objective.RestrictingTime) return 0;
    return static_cast<int>(objective.MaxTimeAllowed - static_cast<float>(game->InGameStats->Timer));
}

std::string JourneysManager::GetCurrentJourneyLevelObjectiveCountdownText() const {
    if (!CurrentJourneyLevel) return {};
    const JourneyLevelObjective& objective = CurrentJourneyLevel->Objective;
    if (!objective.RestrictingMoves && !objective.RestrictingTime) return {};
    const int left = GetCurrentJourneyLevelLeftTimeOrMoves();
    return CurrentLocalization()->JourneyLevelRestrictionCountDown(
        objective.RestrictingMoves ? std::to_string(left)
                                   : CorvelCommon::ConvertTimeFromSecondsToMMSS(static_cast<float>(left)));
}

bool JourneysManager::ShouldShowObjectiveExplanation() const {
    return CurrentJourneyLevel && !Contains(JourneysObjectivesAndLevelsData.SeenObjectiveTypes,
                                            CurrentJourneyLevel->Objective.ObjectiveType);
}

void JourneysManager::ObjectiveWasSeen() {
    if (CurrentJourneyLevel)
        JourneysObjectivesAndLevelsData.ObjectiveTypeWasSeen(CurrentJourneyLevel->Objective.ObjectiveType);
}

// --- Winning

bool JourneysManager::DoesPlayedLevelCount() const {
    return _current && CurrentJourneyLevel && PlayedGame().JourneyId == _current->JourneyId &&
           (_isDebugMode || CurrentJourneyLevel->LevelNumber == CurrentMapData.CurrentLevelIndex);
}

std::shared_ptr<JourneysEndGameUiData> JourneysManager::JourneyLevelWon() {
    Registry().AnalyticsManager->LogCrashlytics("JourneyLevelWon " +
                                                std::to_string(PlayedGame().JourneyLevelId));
    SetUpJourney();
    _wasLastWinRecorded = DoesPlayedLevelCount();
    if (_wasLastWinRecorded) {
        JourneyProgress progress = CurrentProgress();
        RecordSolved(progress, CurrentJourneyLevel->LevelNumber);
        ReportLevelWon(progress);
        JourneysObjectivesAndLevelsData.numberOfConsecutiveLossesForCurrentDeal = 0;
        JourneysObjectivesAndLevelsData.ClearSecondChanceData();
        SetJourneyMapData(JourneyMapProgress::KEY);
    }
    return std::make_shared<JourneysEndGameUiData>(JourneysEndGameUiData{.DisplayWon = true});
}

void JourneysManager::RecordSolved(JourneyProgress& progress, int level) const {
    progress.LevelSolved(level, static_cast<int>(_levels.size()),
                         _current->JourneyKeysIndices.BadgesUpTo(level));
}

void JourneysManager::ReportLevelWon(const JourneyProgress& progress) const {
    FirebaseAnalyticsManager& analytics = *Registry().AnalyticsManager;
    WendleEventManager& events = *Registry().WendleEventManager;
    const int journeyId = progress.journeyId;
    const int level = CurrentJourneyLevel->LevelNumber;
    const std::string& levelId = CurrentJourneyLevel->JourneyGeneratorId;
    analytics.SendJourneyLevelWonEvent(journeyId, level, levelId);
    if (JourneysObjectivesAndLevelsData.secondChanceForCurrentLevel)
        analytics.SendJourneyDifferentDealLevelWonEvent(journeyId, level, levelId);
    if (progress.completed) {
        ++Usage()._journeyJourneysCompleted;
        events.SendJourneyEndEvent("WON", progress.lastSolvedLevel + 1, journeyId);
        analytics.SendJourneyThirdTokenAchievedEvent(journeyId);
        events.SendJourneyRewardClaimedEvent("2");
    }
    ++Usage()._journeyLevelsCompleted;
    const JourneyKeys& keys = _current->JourneyKeysIndices;
    if (keys.IsKey(level)) QueueGoal(journeyId, KEY_GOALS[keys.PositionOf(level)]);
    if (keys.BadgeOf(level) == JourneyBadgeType::BRONZE) {
        ++Usage()._journeyBronzeCollected;
        analytics.SendJourneyFirstTokenAchievedEvent(journeyId);
        events.SendJourneyRewardClaimedEvent("0");
    } else if (keys.BadgeOf(level) == JourneyBadgeType::SILVER) {
        ++Usage()._journeySilverCollected;
        analytics.SendJourneySecondTokenAchievedEvent(journeyId);
        events.SendJourneyRewardClaimedEvent("1");
    }
}

void JourneysManager::DisplayJourneyLevelWon() {
    const Singletons& registry = Registry();
    if (_wasLastWinRecorded) return registry.WindowManager->OpenWindow(WindowType::JOURNEY_MAP, false);
    const auto played = JourneyProgress::Load(PlayedGame().JourneyId);
    if (!played.timeOver || played.playerKnowsTimeOver) return DisplayJourney(PlayedGame().SolitaireType);
    registry.AnalyticsManager->SendJourneyTimeEndedWhilePlayingEvent(played.journeyId);
    JourneyTimeIsOver(played.journeyId, played.endSeconds);
}

// --- Losing

bool JourneysManager::ShowThatPlayedJourneyIsOver() {
    SetUpJourney();
    const auto played = JourneyProgress::Load(PlayedGame().JourneyId);
    if (played.timeOver) JourneyTimeIsOver(played.journeyId, played.endSeconds);
    return played.timeOver;
}

void JourneysManager::JourneyLevelLost(bool playerQuitJourneyMode) {
    const Singletons& registry = Registry();
    const bool isLostByLimits = registry.Game->JourneyLevelLossReason != JourneyLevelLossReason::NONE;
    if (isLostByLimits && ShowThatPlayedJourneyIsOver()) return;
    if (!_current || !CurrentJourneyLevel) return;

    auto& books = JourneysObjectivesAndLevelsData;
    books.LevelWasLost();
    FirebaseAnalyticsManager& analytics = *registry.AnalyticsManager;
    const int level = CurrentJourneyLevel->LevelNumber;
    const std::string& levelId = CurrentJourneyLevel->JourneyGeneratorId;
    if (playerQuitJourneyMode) {
        ++Usage()._journeyTotalLevelsQuit;
        analytics.LogCrashlytics("JourneyLevelQuit " + std::to_string(level));
        analytics.SendJourneyLevelQuitEvent(_current->JourneyId, level, levelId);
    } else {
        ++Usage()._journeyTotalLevelsLost;
        analytics.LogCrashlytics("JourneyLevelLost " + std::to_string(level));
        analytics.SendJourneyLevelLostEvent(_current->JourneyId, level, levelId);
    }
    if (!Contains(books.FailedLevelsIds, levelId)) {
        ++Usage()._journeyDistinctLevelsQuitOrLost;
        books.LevelWasLostFirstTime(levelId);
    }

    const int losses = books.numberOfConsecutiveLossesForCurrentDeal;
    const bool isOfferDue = books.secondChanceForCurrentLevel
                                ? losses >= CONSECUTIVE_LOSSES_TO_OFFER_EASIER_DIFFERENT_DEAL &&
                                      !books.secondChanceEasierForCurrentLevel
                                : losses >= CONSECUTIVE_LOSSES_TO_OFFER_DIFFERENT_DEAL;
    _offeredDeal =
        isOfferDue ? FindDifferentDealForCurrentLevel(books.secondChanceForCurrentLevel) : std::nullopt;
    registry.WindowManager->OpenWindow(WindowType::JOURNEY_LEVEL_LOSS, false);
}

std::optional<JourneyLevel> JourneysManager::FindDifferentDealForCurrentLevel(bool easierLevel) {
    const std::shared_ptr<const JourneyLevel> level = CurrentJourneyLevel;
    if (!level) return std::nullopt;
    if (_secondChanceLevels.empty())
        _secondChanceLevels = JourneyLevelsList::Load(JourneyLevelsList::SECOND_CHANCE_FILE);
    const auto& books = JourneysObjectivesAndLevelsData;
    const int difficulty = DifficultyOfOtherDeal(level->LevelDifficulty, easierLevel);
    std::optional<JourneyLevel> takenBefore;
    for (const JourneyLevel& deal : _secondChanceLevels) {
        if (deal.LevelDifficulty != difficulty ||
            deal.Objective.ObjectiveType != level->Objective.ObjectiveType)
            continue;
        if (!Contains(books.usedDifferentDealLevelsIds, deal.JourneyGeneratorId)) return deal;
        const bool wasLast =
            books.secondChanceLevel && books.secondChanceLevel->JourneyGeneratorId == deal.JourneyGeneratorId;
        if (!takenBefore && !wasLast) takenBefore = deal;
    }
    return takenBefore;
}
