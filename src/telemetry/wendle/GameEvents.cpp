// The events about the game on the table and its play mode.
#include "core/common/CorvelCommon.h"
#include "core/common/GameFamily.h"
#include "core/tables/Dictionaries.h"
#include "endgame/InGameStatistics.h"
#include "modes/journeys/JourneysManager.h"
#include "modes/leaderboards/HighScoreType.h"
#include "modes/masters/MastersWayManager.h"
#include "runtime/base/Encoding.h"
#include "telemetry/Reporting.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "telemetry/wendle/WendleGameProps.h"

using namespace reporting;

namespace {

// The limit for a game type without a row of its own.
constexpr int LONGEST_PLAY_TIME = 10'800;

// Used while a batch is being built, where the throw ends the building: Report logs it and queues
// nothing. Methods that may well be called without a game test CurrentGame() before they get here.
const GameStartupData& GameOnTable() {
    if (!CurrentGame()) throw MissingObject("current game");
    return *CurrentGame();
}

// Several of these can hold at once, so the order decides: a restart during autocomplete gives
// RESTART, and a won game gives WON only if no onboarding chapter, restart or autocomplete comes
// first. A null nextGameData skips the first two tests, and a negative chapter number counts as no
// onboarding.
std::string GetGameResult(bool isDuringAutocomplete, bool isWon, const GameStartupDataPtr& nextGameData) {
    if (nextGameData && nextGameData->OnboardingChapterNumber >= 0) return "ONBOARDING";
    if (nextGameData && nextGameData->IsRestart()) return "RESTART";
    if (isDuringAutocomplete) return "AUTOCOMPLETE";
    return isWon ? WendleEventManager::GAME_WON : WendleEventManager::GAME_LOST;
}

WendleEventData& AddCounts(WendleEventData& event, const InGameStatistics& stats) {
    return event.Add("moves", stats.Moves)
        .Add("hints_used", stats.Hints)
        .Add("undos_used", stats.Undos)
        .Add("recycles", stats.StockRedealsBeforeAutocomplete)
        .Add("wands_used", stats.UsedMagicWands);
}

// The default argument is evaluated at each call that leaves GAME out, so such a call needs a game
// on the table and takes the uuid from it. TYPE is separate because a journey level brings its
// own.
WendleEventData& AddGame(WendleEventData& event, SolitaireType type,
                         const GameStartupData& game = GameOnTable()) {
    return event.Add("game_uuid", game.Uuid).Add("game_family", FamilyOf(type)).Add("game_type", type);
}

WendleEventData DailyChallengeEvent(const char* eventType, const GameStartupData& game) {
    WendleEventData event(eventType);
    // The game is handed on explicitly. It need not be the one on the table, and AddGame's default
    // would then attach the uuid of another game.
    return AddGame(event, game.SolitaireType, game)
        .Add("camp_date", CorvelCommon::ConvertJulianDateToDateTime(game.DailyChallengeDate)
                              .Format(WendleEventData::DATE_FORMAT))
        .Add("camp_level", game.DailyChallengeSequenceId)
        .Add("game_seed", std::to_string(game.SeedNumber));
}

WendleEventData MastersWayEvent(const char* eventType) {
    const GameStartupData& game = GameOnTable();
    WendleEventData event(eventType);
    // The difficulty goes out in whole hundredths and the cast cuts off the rest: 0.5 becomes 50,
    // and 0.126 becomes 12.
    return AddGame(event, game.SolitaireType)
        .Add("camp_level", game.MastersWayLevelId)
        .Add("camp_challenge_int", game.MastersWayChallengeId)
        .Add("camp_level_diff", static_cast<int>(MastersWayManager::CurrentGameLevelDifficulty() * 100))
        .Add("game_seed", std::to_string(game.SeedNumber));
}

WendleEventData JourneyEvent(const char* eventType, int journeyId) {
    const int duration = JourneysManager::GetJourneyDuration(journeyId);
    // A negative duration marks an id that the manager does not know. The throw keeps a
    // half-filled event out of the queue; a duration of 0 passes.
    if (duration < 0) throw MissingObject("journey " + std::to_string(journeyId));
    WendleEventData event(eventType);
    return event.Add("camp_id", JourneysManager::GetJourneyName(journeyId))
        .Add("camp_config_id", std::to_string(journeyId))
        .Add("camp_duration", duration)
        .Add("camp_time_left", JourneysManager::GetJourneyTimeLeft(journeyId))
        .Add("camp_start_time", CorvelCommon::CurrentEpochForUtc())
        .Add("camp_game_family", FamilyOf(SolitaireType::KLONDIKE_1_CARD))
        .Add("camp_game_type", SolitaireType::KLONDIKE_1_CARD);
}

WendleEventData JourneyLevelEvent(const char* eventType, const JourneyLevel& level) {
    const JourneyLevelObjective& goal = level.Objective;
    // A journey may run out while one of its levels is on the table.
    const int current = Registry().JourneysManager->GetCurrentJourneyId();
    // A negative id means that no journey is running, and the id kept in the game's own data takes
    // its place. With 7 from the manager the game is not consulted; with -1 it is, and
    // JourneyEvent throws if that id is unknown too.
    WendleEventData event = JourneyEvent(eventType, current >= 0 ? current : GameOnTable().JourneyId);
    // A limit that does not apply goes out as -1, which keeps it apart from a real limit of 0. A
    // level with 90.4 seconds and no limit of moves sends 90 and -1.
    event.Add("camp_level", level.LevelNumber)
        .Add("camp_level_obj", goal.ObjectiveType)
        .Add("camp_level_time", goal.RestrictingTime ? RoundToInteger(goal.MaxTimeAllowed) : -1)
        .Add("camp_level_moves", goal.RestrictingMoves ? goal.MaxMovesAllowed : -1)
        .Add("camp_level_diff", level.LevelDifficulty)
        .Add("camp_level_id", level.JourneyGeneratorId);
    // JourneyEvent has already put a fixed type under camp_game_type. The level's own type goes
    // under game_type, so the two may differ within one event.
    return AddGame(event, level.SolitaireType);
}

WendleEventData JourneyLevelEvent(const char* eventType) {
    const auto level = Registry().JourneysManager->CurrentJourneyLevel;
    if (!level) throw MissingObject("level of a journey");
    return JourneyLevelEvent(eventType, *level);
}

// The event that accompanies the start or the end of a game; none for the classic ways of playing.
std::optional<WendleEventData> PlayModeEvent(bool isStart) {
    // Needs a game on the table, even for the modes that end in no event.
    switch (GameOnTable().PlayMode) {
        case PlayMode::DAILY_CHALLENGE:
            return DailyChallengeEvent(isStart ? "daily_challenge_start" : "daily_challenge_end",
                                       GameOnTable());
        case PlayMode::MASTERS_WAY:
            return MastersWayEvent(isStart ? "masters_way_start" : "masters_way_end");
        case PlayMode::JOURNEY:
            return JourneyLevelEvent(isStart ? "journey_level_start" : "journey_level_end");
        default:
            return std::nullopt;
    }
}

}  // namespace

void WendleEventManager::SendGameStartedEvent() {
    // Tested outside Report, so that a start without a game leaves a debug line and not a logged
    // exception.
    if (!CurrentGame()) return CorvelCommon::LogDebug("CurrentGameData is null");
    Report([] {
        const GameStartupData& game = GameOnTable();
        Batch batch{WendleGameProps(game).Event("game_start").Add("source", game.StartGameOrigin)};
        // Both events stand or fall together: if the companion cannot be built, say because the
        // level of a journey is missing, the throw takes game_start with it.
        if (const auto companion = PlayModeEvent(true)) batch.push_back(*companion);
        return batch;
    });
}

void WendleEventManager::SendNoMoreMovesEvent(const InGameStatistics& stats) {
    // The builder may hold references to the arguments because Report runs it before returning. It
    // must not be kept for later. The timer goes out as it stands here, without the cap that
    // game_end puts on it.
    Report([&] {
        WendleEventData event = WendleGameProps(GameOnTable()).Event("game_no_more_moves");
        return Batch{AddCounts(event.Add("duration", stats.Timer), stats)};
    });
}

void WendleEventManager::SendGameEndedEvent(const InGameStatistics& stats, bool isDuringAutocomplete,
                                            bool isWon, GameStartupDataPtr nextGameData) {
    Report([&] {
        const GameStartupData& game = GameOnTable();
        // Find gives null for a type without a row, and LONGEST_PLAY_TIME then caps the duration:
        // a timer of 20'000 goes out as 10'800, one of 500 stays 500.
        const SolitaireGameParameters* row = Dictionaries::GamesDictionary().Find(game.SolitaireType);
        // Worked out once and given to both events of the batch, so that they cannot disagree.
        const std::string result = GetGameResult(isDuringAutocomplete, isWon, nextGameData);
        WendleEventData event = WendleGameProps(game).Event("game_end");
        event.Add("result", result)
            .Add("score", stats.Score)
            .Add("duration",
                 std::min(stats.Timer, row ? row->MaxPlayTimeForWendleInSeconds : LONGEST_PLAY_TIME))
            .Add("is_auto_complete", stats.UsedAutocomplete);
        // The batch takes a copy of the event, so values added to it after this line would be
        // lost.
        Batch batch{AddCounts(event, stats)};
        if (auto companion = PlayModeEvent(false)) batch.push_back(companion->Add("result", result));
        return batch;
    });
}

void WendleEventManager::SendDailyChallengeEnteredLeaderboardEvent(HighScoreType highscoreType, int rank,
                                                                   const GameStartupData& game) {
    Report([&] {
        // Everything comes from the caller's game, which is why this method does not test for a
        // game on the table.
        WendleEventData event = DailyChallengeEvent("daily_challenge_entered_leaderboard", game);
        return Batch{event.Add("leaderboard_type", highscoreType).Add("rank", rank)};
    });
}

void WendleEventManager::SendMastersWayLevelUnlockedEvent(int unlockedLevel) {
    if (!CurrentGame()) return;
    Report([&] {
        WendleEventData event("masters_way_level_unlocked");
        // The uuid is left out here, so AddGame does not serve.
        event.Add("game_family", FamilyOf(CurrentType())).Add("game_type", CurrentType());
        return Batch{event.Add("camp_level", unlockedLevel)};
    });
}

void WendleEventManager::SendJourneyStartedEvent() {
    if (!CurrentGame()) return;
    Report([] {
        return Batch{JourneyEvent("journey_start", Registry().JourneysManager->GetCurrentJourneyId())};
    });
}

void WendleEventManager::SendJourneyEndEvent(const std::string& result, int numberOfCompletedLevels,
                                             int journeyId) {
    // A journey that ran out while the program was closed is noticed before the first game is on the table.
    if (!CurrentGame()) {
        // The coroutine calls this method again once there is a game, and that second call takes
        // the path through Report.
        Start(SendJourneyEndEventLater(result, numberOfCompletedLevels, journeyId));
        return;
    }
    Report([&] {
        // The journey must still be known to the manager after its end, or JourneyEvent throws and
        // the end goes unreported.
        WendleEventData event = JourneyEvent("journey_end", journeyId);
        return Batch{event.Add("camp_result", result).Add("total_levels_completed", numberOfCompletedLevels)};
    });
}

// RESULT is taken by value, since the caller's text may be gone by the time the coroutine goes on.
Routine WendleEventManager::SendJourneyEndEventLater(std::string result, int numberOfCompletedLevels,
                                                     int journeyId) {
    // The event is built only after this wait, so its time and its camp_start_time are those of
    // the next game, not of the moment when the end was noticed.
    co_await Until([] { return CurrentGame() != nullptr; });
    SendJourneyEndEvent(result, numberOfCompletedLevels, journeyId);
}

void WendleEventManager::SendJourneyLevelChangeEvent(const JourneyLevel& changedLevel) {
    if (!CurrentGame()) return;
    // The level comes from the caller, whereas a claimed reward is reported with the manager's
    // current level.
    Report([&] { return Batch{JourneyLevelEvent("journey_level_change", changedLevel)}; });
}

void WendleEventManager::SendJourneyRewardClaimedEvent(const std::string& rewardId) {
    if (!CurrentGame()) return;
    // Add returns a reference into a temporary event. That holds because the batch copies it
    // before the statement ends; storing the reference first would leave it dangling.
    Report([&] { return Batch{JourneyLevelEvent("journey_reward_claimed").Add("reward_id", rewardId)}; });
}
