// Starting, winning and losing a level.
#include "core/Constants.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Lists.h"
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
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr int CONSECUTIVE_LOSSES_TO_OFFER_DIFFERENT_DEAL = 2;
constexpr int CONSECUTIVE_LOSSES_TO_OFFER_EASIER_DIFFERENT_DEAL = 3;

// The goal that each key is reported as.
constexpr const char* KEY_GOALS[] = {
    "first_step_first_token",  "second_step_first_token",  "first_token_achieved",
    "first_step_second_token", "second_step_second_token", "second_token_achieved",
    "first_step_third_token",  "second_step_third_token",  "third_token_achieved",
};

GameManagerSnapshotData& Usage() { return Singletons::Instance()->GameManager->GameManagerSnapshotData; }

const GameStartupData& PlayedGame() { return *Singletons::Instance()->GameManager->CurrentGameData; }

void QueueGoal(const std::string& name) {
    Singletons::Instance()->TargetingEventsSender->QueueEvent(name, false, true, true);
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

const JourneyLevel* JourneysManager::DealOfCurrentLevel() const {
    if (_levelNumber < 0 || _levelNumber >= static_cast<int>(_levels.size())) return nullptr;
    const auto& books = JourneysObjectivesAndLevelsData;
    if (books.secondChanceForCurrentLevel && books.secondChanceLevel) return &*books.secondChanceLevel;
    return &_levels[static_cast<size_t>(_levelNumber)];
}

void JourneysManager::InheritLevel(std::shared_ptr<JourneyLevel> level) {
    CurrentJourneyLevel = std::move(level);
    _isLevelInherited = true;
}

bool JourneysManager::IsStrayLevelPlayed() const {
    return _isLevelInherited && GameManager::IsJourneyPlayed() &&
           (PlayedGame().JourneyId != GetCurrentJourneyId() || PlayedGame().JourneyLevelId != _levelNumber);
}

int JourneysManager::GetCurrentJourneyLevelNumberText() const {
    return (IsStrayLevelPlayed() ? PlayedGame().JourneyLevelId : _levelNumber) + 1;
}

void JourneysManager::SetCurrentJourneyLevel() {
    if (IsStrayLevelPlayed()) return;
    _isLevelInherited = false;
    if (const JourneyLevel* deal = DealOfCurrentLevel())
        CurrentJourneyLevel = std::make_shared<JourneyLevel>(*deal);
}

void JourneysManager::StartJourneyLevel(int levelNumber) {
    if (!IsThereACurrentJourney()) return;
    if (!_isDebugMode) {
        const int next = CurrentProgress().lastSolvedLevel + 1;
        if (JourneyMapUiManager* map = Singletons::Instance()->JourneyMapUiManager.get();
            map && levelNumber > next)
            map->NotReachedLevelClicked();
        if (levelNumber != next) return;
    }
    if (levelNumber < 0 || levelNumber >= static_cast<int>(_levels.size())) return;
    _levelNumber = levelNumber;
    StartCurrentJourneyLevel();
}

void JourneysManager::StartCurrentJourneyLevel() {
    if (!IsThereACurrentJourney() || !DealOfCurrentLevel()) return;
    const auto* registry = Singletons::Instance();
    registry->WindowManager->CloseWindow(WindowType::JOURNEY_MAP, false, true);
    if (_levelNumber == 0 && !CurrentProgress().firstLevelStarted)
        JourneysObjectivesAndLevelsData.ClearSecondChanceData();
    SetCurrentJourneyLevel();
    ReportLevelStart();
    const JourneyLevel& deal = *DealOfCurrentLevel();
    registry->GameManager->StartGameRequested(
        GameStartupData::SetJourneyMode(StartGameOrigin::JOURNEY_MAP, deal.SolitaireType, _current->JourneyId,
                                        _levelNumber, deal.SeedNumber));
    ++Usage()._timesJourneyLevelsWereStarted;
}

void JourneysManager::ReportLevelStart() {
    const auto* registry = Singletons::Instance();
    JourneyProgress progress = CurrentProgress();
    if (_levelNumber == 0 && !progress.firstLevelStarted) {
        ++Usage()._journeyDistinctJourneysPlayed;
        registry->AnalyticsManager->SendFirstTimePlayingSpecificJourney(progress.journeyId);
        QueueGoal(progress.journeyId, "first_time_played_specific");
        progress.JourneyFirstLevelStarted();
    }
    if (Usage()._timesJourneyLevelsWereStarted < 1) {
        registry->AnalyticsManager->SendFirstTimePlayingAnyJourney(progress.journeyId);
        QueueGoal(Constants::JOURNEY_FIRST_TIME_PLAYED_ANY_EVENT_NAME);
    }
    if (const int day = registry->GameManager->PlayerDay; day != progress.lastPlayedDay) {
        ++Usage()._journeyDistinctDaysPlayed;
        progress.LastPlayedDayIncrease(day);
    }
}

void JourneysManager::RetryJourneyLevel() {
    if (!ShowThatPlayedJourneyIsOver()) StartJourneyLevel(_levelNumber);
}

void JourneysManager::TryADifferentDeal() {
    if (ShowThatPlayedJourneyIsOver() || !CurrentJourneyLevel) return;
    const auto* registry = Singletons::Instance();
    registry->AnalyticsManager->SendJourneyDifferentDealClickedEvent(GetCurrentJourneyId(), _levelNumber,
                                                                     CurrentJourneyLevel->JourneyGeneratorId);
    if (auto deal = std::exchange(_offeredDeal, std::nullopt)) {
        deal->LevelNumber = _levelNumber;
        registry->WendleEventManager->SendJourneyLevelChangeEvent(*deal);
        JourneysObjectivesAndLevelsData.PlayerTryingDifferentDeal(*deal);
    }
    StartJourneyLevel(_levelNumber);
}

int JourneysManager::GetCurrentJourneyLevelLeftTimeOrMoves() const {
    const auto& game = Singletons::Instance()->Game;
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

std::shared_ptr<JourneysEndGameUiData> JourneysManager::JourneyLevelWon() {
    const int playedLevel = _levelNumber;
    Singletons::Instance()->AnalyticsManager->LogCrashlytics("JourneyLevelWon " +
                                                             std::to_string(playedLevel));
    SetUpJourney();
    _wasLastWinRecorded = _current && DealOfCurrentLevel() && !IsStrayLevelPlayed() &&
                          !(_previous && _previous->JourneyId == PlayedGame().JourneyId);
    if (_wasLastWinRecorded) {
        JourneyProgress progress = CurrentProgress();
        RecordSolved(progress, _isDebugMode ? playedLevel : _levelNumber);
        ReportLevelWon(progress);
        JourneysObjectivesAndLevelsData.numberOfConsecutiveLossesForCurrentDeal = 0;
        JourneysObjectivesAndLevelsData.ClearSecondChanceData();
        SetJourneyMapData(true, CurrentMapData.CurrentMapOpenWindow);
    }
    return std::make_shared<JourneysEndGameUiData>(JourneysEndGameUiData{.DisplayWon = true});
}

void JourneysManager::RecordSolved(JourneyProgress& progress, int level) const {
    progress.LevelSolved(level, static_cast<int>(_levels.size()),
                         _current->JourneyKeysIndices.BadgesUpTo(level));
}

void JourneysManager::ReportLevelWon(const JourneyProgress& progress) const {
    FirebaseAnalyticsManager& analytics = *Singletons::Instance()->AnalyticsManager;
    WendleEventManager& events = *Singletons::Instance()->WendleEventManager;
    const int journeyId = progress.journeyId;
    const std::string& levelId = CurrentJourneyLevel->JourneyGeneratorId;
    analytics.SendJourneyLevelWonEvent(journeyId, _levelNumber, levelId);
    if (JourneysObjectivesAndLevelsData.secondChanceForCurrentLevel)
        analytics.SendJourneyDifferentDealLevelWonEvent(journeyId, _levelNumber, levelId);
    if (progress.completed) {
        ++Usage()._journeyJourneysCompleted;
        events.SendJourneyEndEvent("WON", progress.lastSolvedLevel + 1, journeyId);
        analytics.SendJourneyThirdTokenAchievedEvent(journeyId);
        events.SendJourneyRewardClaimedEvent("2");
    }
    ++Usage()._journeyLevelsCompleted;
    const JourneyKeys& keys = _current->JourneyKeysIndices;
    if (keys.IsKey(_levelNumber)) QueueGoal(journeyId, KEY_GOALS[keys.PositionOf(_levelNumber)]);
    if (keys.BadgeOf(_levelNumber) == JourneyBadgeType::BRONZE) {
        ++Usage()._journeyBronzeCollected;
        analytics.SendJourneyFirstTokenAchievedEvent(journeyId);
        events.SendJourneyRewardClaimedEvent("0");
    } else if (keys.BadgeOf(_levelNumber) == JourneyBadgeType::SILVER) {
        ++Usage()._journeySilverCollected;
        analytics.SendJourneySecondTokenAchievedEvent(journeyId);
        events.SendJourneyRewardClaimedEvent("1");
    }
}

void JourneysManager::DisplayJourneyLevelWon() {
    const auto* registry = Singletons::Instance();
    if (_wasLastWinRecorded) return registry->WindowManager->OpenWindow(WindowType::JOURNEY_MAP, false);
    if (!_previous || IsStrayLevelPlayed()) return DisplayJourney(PlayedGame().SolitaireType);
    registry->AnalyticsManager->SendJourneyTimeEndedWhilePlayingEvent(_previous->JourneyId);
    JourneyTimeIsOver(_previous->JourneyId, GetSecondsSinceInstall());
}

// --- Losing

bool JourneysManager::ShowThatPlayedJourneyIsOver() {
    FindPreviousJourneySetup();
    const auto played = JourneyProgress::Load(PlayedGame().JourneyId);
    if (played.timeOver) JourneyTimeIsOver(played.journeyId, played.endSeconds);
    return played.timeOver;
}

void JourneysManager::JourneyLevelLost(bool playerQuitJourneyMode) {
    const auto* registry = Singletons::Instance();
    const bool isLostByLimits = registry->Game->JourneyLevelLossReason != JourneyLevelLossReason::NONE;
    if (isLostByLimits && ShowThatPlayedJourneyIsOver()) return;
    const JourneyLevel* deal = DealOfCurrentLevel();
    if (!_current || !deal) return;

    auto& books = JourneysObjectivesAndLevelsData;
    books.LevelWasLost();
    FirebaseAnalyticsManager& analytics = *registry->AnalyticsManager;
    const std::string& levelId = CurrentJourneyLevel->JourneyGeneratorId;
    if (playerQuitJourneyMode) {
        ++Usage()._journeyTotalLevelsQuit;
        analytics.LogCrashlytics("JourneyLevelQuit " + std::to_string(_levelNumber));
        analytics.SendJourneyLevelQuitEvent(_current->JourneyId, _levelNumber, levelId);
    } else {
        ++Usage()._journeyTotalLevelsLost;
        analytics.LogCrashlytics("JourneyLevelLost " + std::to_string(_levelNumber));
        analytics.SendJourneyLevelLostEvent(_current->JourneyId, _levelNumber, levelId);
    }
    if (!Contains(books.FailedLevelsIds, deal->JourneyGeneratorId)) {
        ++Usage()._journeyDistinctLevelsQuitOrLost;
        books.LevelWasLostFirstTime(deal->JourneyGeneratorId);
    }

    const int losses = books.numberOfConsecutiveLossesForCurrentDeal;
    const bool isOfferDue = books.secondChanceForCurrentLevel
                                ? losses >= CONSECUTIVE_LOSSES_TO_OFFER_EASIER_DIFFERENT_DEAL &&
                                      !books.secondChanceEasierForCurrentLevel
                                : losses >= CONSECUTIVE_LOSSES_TO_OFFER_DIFFERENT_DEAL;
    _offeredDeal =
        isOfferDue ? FindDifferentDealForCurrentLevel(books.secondChanceForCurrentLevel) : std::nullopt;
    registry->WindowManager->OpenWindow(WindowType::JOURNEY_LEVEL_LOSS, false);
}

std::optional<JourneyLevel> JourneysManager::FindDifferentDealForCurrentLevel(bool easierLevel) {
    const JourneyLevel* level = DealOfCurrentLevel();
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
