/*
 * Holds the tours: walks through many states of one running game, made to bring up long texts,
 * large numbers and rare messages. ListTours pairs a preparation, which is a scene or a deal, with
 * a walk. A walk changes the live data of the game, has the windows rebuilt or opened, and calls
 * STOP with a name at each state to be looked at. Since the same game is walked again in the next
 * language, the walks set their values anew and close or outwait what they have opened.
 */
#include "harness/scenes/Tours.h"

#include "core/EnumName.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "endgame/EndGameNotificationData.h"
#include "endgame/EndGameUiData.h"
#include "endgame/InGameStatistics.h"
#include "endgame/achievements/AchievementTable.h"
#include "endgame/statistics/StatisticsManager.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Rank.h"
#include "engine/cards/Suit.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/scenes/Scenes.h"
#include "localization/CurrentLocalization.h"
#include "modes/daily/DailyChallengeManager.h"
#include "modes/journeys/JourneyLevelLossReason.h"
#include "modes/journeys/JourneysManager.h"
#include "modes/leaderboards/HighScoreType.h"
#include "modes/leaderboards/LeaderboardUiData.h"
#include "modes/masters/MastersWayEndGameUiData.h"
#include "modes/masters/MastersWayManager.h"
#include "rewards/albums/SolStoriesAlbumTitle.h"
#include "rewards/albums/SolStoriesEndGameUiData.h"
#include "storage/windows/popups/DeviceMigrationUiManager.h"
#include "tutorials/windows/onboarding/OnboardingUiManager.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/screen/NotificationType.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

using Stop = Tour::Stop;

constexpr SolitaireType KLONDIKE = SolitaireType::KLONDIKE_1_CARD;
// What a player can reach in ten years.
constexpr int MANY_GAMES = 88888, LONG_STREAK = 8888, HIGH_SCORE = 88888, MANY_MOVES = 8888, LONG_TIME = 5999;

// Asked for anew at each use, so that the texts follow a change of language.
const BaseLocalization& Texts() { return *CurrentLocalization(); }

// Keeps only the pointer, so NAME has to be a string literal or live as long as the tour.
auto Scene(const char* name) {
    return [name](TestGame& game) { ShowScene(game, name); };
}

void Look(TestGame& game, const Stop& stop, const std::string& name) {
    // One second for the texts to settle. Walks that show notices on the table mostly call STOP
    // directly, without this wait.
    game.Advance(1, 0.5);
    stop(name);
}

// After the data of the open windows has changed.
void LookAnew(TestGame& game, const Stop& stop, const std::string& name) {
    game.Windows().RebuildOpenWindows();
    // Freshly built windows may have no text at first. If none comes within 10 seconds the stop is
    // made all the same, and Findings rejects the empty screen.
    game.StepUntil([&] { return !game.Texts().empty(); }, 10, 0.5);
    Look(game, stop, name);
}

// Presses the buttons one after the other, with a look after each.
auto Pressing(std::vector<std::string> buttons) {
    // Gives a walk that owns its copy of the buttons. Stops are named after the button, so
    // pressing "Card3" twice gives two stops of the same name. About 1.5 seconds pass between two
    // presses.
    return [buttons](TestGame& game, const Stop& stop) {
        game.Advance(3, 0.5);
        for (const std::string& button : buttons) {
            game.Press(button);
            game.Advance(0.5, TestGame::LONG_FRAME);
            Look(game, stop, button);
        }
    };
}

void LookAndClose(TestGame& game, const Stop& stop, const std::string& name) {
    Look(game, stop, name);
    game.CloseWindows();
}

// --- The table, and the windows that name its game

void ShowLargeCounters(TestGame& game) {
    InGameStatistics& counters = *game.Game().InGameStats;
    // A Vegas score can be negative, and the minus sign makes -88888 one character wider.
    counters.Score = game.Manager().CurrentGameData->IsVegasGame() ? -HIGH_SCORE : HIGH_SCORE;
    counters.Moves = MANY_MOVES;
    // 5999 seconds are 99 minutes and 59 seconds, the most that fits in two digits for each.
    counters.Timer = LONG_TIME;
    // The counters were written directly, so the screen has to be told to read them.
    game.Screen().RefreshTimeMovesAndScore();
}

void WalkGame(TestGame& game, const Stop& stop) {
    using enum NotificationType;
    // Taken from the game on the table, since this one walk serves the tours of all types.
    const SolitaireType type = game.Game().SolitaireType;
    UiManager& screen = game.Screen();
    ShowLargeCounters(game);
    screen.ShowNumberedGameNotification(type, 10000000);
    stop("numbered");
    for (const NotificationType notice : {DAILY_CHALLENGE_STARTED, MASTERS_WAY_STARTED, DEAL_FROM_STOCK}) {
        screen.ShowNotification(notice);
        stop(EnumName(notice));
    }
    // Takes the last notice away, so that it is not seen together with the offer to complete the
    // game.
    screen.TerminateHintsAndNotifications();
    screen.ShowAutoComplete(true, false);
    stop("autocomplete");
    screen.ShowAutoComplete(false, false);

    game.Windows().OpenWindow(WindowType::TUTORIAL, false);
    LookAndClose(game, stop, "rules");
    screen.DisplayOptions();
    LookAndClose(game, stop, "options");
    Registry().InspectorData->PlayClicked();
    LookAndClose(game, stop, "new-game");
    game.Manager().DisplayPlayerStatistics(WindowType::NEW_GAME, PlayerPerformanceType::ALL_TIME_STATS, 0, 0,
                                           0);
    LookAndClose(game, stop, "statistics");
    Registry().DailyChallengeManager->DisplayDailyChallenges(std::nullopt, type);
    LookAndClose(game, stop, "daily");
    // Needed before the screen is displayed, as in ShowLevels, so that the levels come up and not
    // the help.
    Registry().MastersWayManager->HelpScreenWasShown();
    Registry().MastersWayManager->DisplayMastersWayScreen(type, false);
    LookAndClose(game, stop, "masters");
    // Shows the window without a list of scores. The player has the default name of the current
    // language, so its length is tried out too.
    screen.DisplayLeaderboard(std::make_shared<LeaderboardUiData>(LeaderboardUiData{
        .PlayerName = Texts().DefaultPlayerNameInCurrentLanguage(),
        .SolitaireType = type,
        .DailyChallengeSolvedStats = {.Score = HIGH_SCORE, .Moves = MANY_MOVES, .Time = LONG_TIME},
        .AllHighscores = std::nullopt}));
    LookAndClose(game, stop, "leaderboard");
}

void WalkNotices(TestGame& game, const Stop& stop) {
    // Takes the notices from the enum, so a new one joins the tour by itself.
    for (const NotificationType notice : EnumMembers<NotificationType>()) {
        game.Screen().ShowNotification(notice);
        stop(EnumName(notice));
    }
    // This text and the next are handed to the table directly. In the hint both numbers have two
    // digits.
    Registry().GameCanvasUIManager->ShowNotification(Texts().TapTheEmptyStock);
    stop("empty-stock");
    Registry().GameCanvasUIManager->ShowNotification(Texts().HintNumberText(10, 12));
    stop("hint");
    game.Screen().TerminateHintsAndNotifications();
    game.Screen().NoAvailableMagicWandMoves(game.Manager().GameManagerData._mwModeAtGameStart);
    Look(game, stop, "wand");
    // Lets the notice about the wand pass before the offer comes up in its place.
    game.Advance(8, 2);
    Registry().GameCanvasUIManager->mwUiManager->ShowNoMoreMovesMWStandaloneAppearance();
    // Counted after the call, so only texts that appear in the frames that follow are awaited:
    // with 6 now, the offer is there at 8.
    const size_t before = game.Texts().size();
    if (!game.StepUntil([&] { return game.Texts().size() >= before + 2; }, 10, TestGame::LONG_FRAME))
        throw CannotDo("the wand was not offered");
    stop("no-more-moves");
    // Leaves time for the offer to go, so that the walk in the next language begins with a free
    // table.
    game.Advance(8, 0.5);
}

void WalkMoveLimit(TestGame& game, const Stop& stop) {
    const auto& piles = game.Game().Piles;
    // Relies on LoadMoveLimit: pile 0 holds a card and pile 7 is empty. The three cases are a move
    // onto a card, a move to an empty pile, and a choice between the two.
    const std::pair<const char*, std::vector<BaseSolitaireObject*>> cases[] = {
        {"to-cards", {piles[0]}}, {"to-empty", {piles[7]}}, {"to-either", {piles[0], piles[7]}}};
    for (const auto& [name, destinations] : cases) {
        game.Screen().ShowFreecellImpossibleMoveExplanation(destinations, 12);
        stop(name);
        game.Screen().FreecellExplanationReadMoreClicked();
        LookAndClose(game, stop, std::string(name) + "-window");
    }
}

// --- Answers of the server

void WalkMigration(TestGame& game, const Stop& stop) {
    // Looked up at the start of each walk, since a change of language rebuilds the windows and
    // earlier pointers may no longer hold.
    const auto windows = game.Program().GetScene().Root().GetAllBelow<DeviceMigrationUiManager>(false);
    for (const auto status : EnumMembers<DeviceMigrationImportStatus>()) {
        windows.back()->UpdateResultAfterImportComplete(status);
        Look(game, stop, "import-" + EnumName(status));
    }
    using enum DeviceMigrationExportStatus;
    for (const auto status : {SERVER_CONNECTION_ERROR, SERVER_RESPONSE_ERROR, INTERNAL_ERROR, SUCCESS}) {
        // SUCCESS comes last and shows the code itself; W and M are wide letters, so this code
        // takes up much room.
        windows.back()->UpdateExportIdAfterExportComplete(status, "WMWMW");
        Look(game, stop, "export-" + EnumName(status));
    }
}

void WalkLeaderboard(TestGame& game, const Stop& stop) {
    // Changes the data that the LEADERBOARD scene has filled. Its list of scores must exist and
    // hold at least one table.
    LeaderboardUiData& data = *game.Screen().LeaderboardUiData;
    data.DailyChallengeSolvedStats = {.Score = 0, .Moves = MANY_MOVES, .Time = LONG_TIME};
    // The scene brings a single table. Copies of it give the tabs for time and moves something to
    // show; on a second walk there are three already, and nothing is added.
    data.AllHighscores->resize(3, std::string(data.AllHighscores->front()));
    LookAnew(game, stop, "not-played");
    Pressing({"Time", "Moves"})(game, stop);
}

// --- The lesson

void WalkLesson(TestGame& game, const Stop& stop) {
    // Texts.inc names each text once through TEXT. Here every entry becomes its name as a string,
    // along with the pointer to its member, so new texts of the lesson are found without a change
    // to this code.
    static const std::pair<std::string_view, std::string LocalizedTexts::*> KEYS[] = {
#define TEXT(key) {#key, &LocalizedTexts::key},
#include "localization/Texts.inc"
#undef TEXT
    };
    // The lesson keeps its own hints back while the player is busy.
    game.Game().LastPlayerTapTime = std::numeric_limits<float>::max();
    game.Advance(2, 0.5);
    for (const auto& [key, text] : KEYS) {
        // Keeps the texts whose names mark them as part of the lesson, and one more that has a
        // name of another kind.
        if (!key.starts_with("Onboarding") && text != &LocalizedTexts::BuildingPilesByAlternateColorText)
            continue;
        // Hands over which text it is, not the finished words, so the manager looks them up in the
        // current language.
        Registry().OnboardingUiManager->SetText(text);
        game.Advance(1, TestGame::LONG_FRAME);
        stop(std::string(key));
    }
}

// --- Journeys

void WalkGoals(TestGame& game, const Stop& stop) {
    // The scene leaves its explanation window open, and it would cover the table.
    game.CloseWindows();
    // A reference to the level being played, so what is written here is what the banner, the bar
    // and the window read.
    JourneyLevel& level = *Registry().JourneysManager->CurrentJourneyLevel;
    level.HighestRank = Rank::TEN;
    for (const auto type : EnumMembers<JourneyLevelObjectiveType>()) {
        if (type == JourneyLevelObjectiveType::NO_TYPE) continue;
        std::vector<Suit> suits = EnumMembers<Suit>();
        // Objectives for two given suits get the first two; the others get the full list.
        if (EnumName(type).find("2_SPECIFIC") != std::string::npos) suits.resize(2);
        for (const bool countsMoves : {true, false}) {
            const std::string name = EnumName(type) + (countsMoves ? "-moves" : "-time");
            // Exactly one of the two limits is switched on, by moves or by time, though both
            // numbers are filled in.
            level.Objective = {type, Rank::TEN, suits, countsMoves, 188, !countsMoves, 3540};
            GameCanvasUIManager& table = *Registry().GameCanvasUIManager;
            // The banner, the counters and the bar are refreshed one by one, since writing to the
            // level does not redraw them.
            table.ShowJourneyBanner();
            game.Screen().UpdateJourneyLevelTimeAndMovesLeft();
            table.ShowJourneyLevelObjectiveOnStatsBar();
            Look(game, stop, name);
            game.Screen().ShowJourneyLevelExplanation();
            LookAndClose(game, stop, name + "-window");
        }
    }
}

void WalkLosses(TestGame& game, const Stop& stop) {
    using enum JourneyLevelLossReason;
    // The loss window is already open from the scene, so it is enough to change the reason and
    // rebuild.
    for (const JourneyLevelLossReason reason : {MOVES, TIME, FINISHED}) {
        game.Game().JourneyLevelLossReason = reason;
        LookAnew(game, stop, EnumName(reason));
    }
}

// --- The result

std::vector<std::shared_ptr<EndGameNotificationData>> EveryMessage() {
    using enum EndGameNotificationType;
    std::vector<std::shared_ptr<EndGameNotificationData>> messages;
    // Passes its arguments on as they are, so each kind of message can use a constructor of its
    // own: type and achievement, type and day, type with table entries, or the type alone.
    const auto add = [&](auto... what) {
        messages.push_back(std::make_shared<EndGameNotificationData>(what...));
    };
    for (const AchievementRow& row : AchievementTable::Rows()) add(row.Type, ACHIEVEMENT);
    for (const auto day : EnumMembers<EndGameDailyChallengeMessageType>()) add(DAILY_CHALLENGE_SOLVED, day);
    for (const auto table : {HighScoreType::SCORE, HighScoreType::TIME, HighScoreType::MOVES}) {
        // The middle argument is only a default value, needed to reach the entries behind it.
        add(LEADERBOARD_ENTRY, EndGameDailyChallengeMessageType{},
            EndGameNotificationData::LeaderboardEntries{{table, 10}});
    }
    for (const auto type : {LOADING_LEADERBOARD_FAILED, APP_UPGRADE_REQUIRE, LOADING_LEADERBOARD_NO_INTERNET,
                            ALLTIME_HIGHEST_SCORE, WEEKLY_FASTEST_TIME, DAILY_FEWEST_MOVES})
        add(type);
    return messages;
}

void WalkMessages(TestGame& game, const Stop& stop) {
    EndGameUiData& data = *game.Screen().EndGameUiData;
    data.FocusOnStatisticsTab = PlayerPerformanceType::ALL_TIME_STATS;  // no label pulses
    data.Streak = LONG_STREAK;
    data.TotalScore = HIGH_SCORE;
    data.Moves = MANY_MOVES;
    data.Time = LONG_TIME;
    // Clears the messages, including those left by the walk in the language before, so that the
    // first stops show the values alone.
    data.Notifications.clear();
    int number = 0;
    // KLONDIKE comes last, so the messages further down are shown for that type.
    for (const SolitaireType type : {SolitaireType::VEGAS_1_CARD, SolitaireType::MEMORY, KLONDIKE}) {
        data.SolitaireType = type;
        LookAnew(game, stop, "values-" + std::to_string(++number));
    }
    data.Notifications = EveryMessage();
    // Does the work of LookAnew without its stop, since the loop below makes a stop for each new
    // set of texts.
    game.Windows().RebuildOpenWindows();
    game.StepUntil([&] { return !game.Texts().empty(); }, 10, 0.5);
    // The line shows the values, nothing, and each message in turn.
    std::set<std::vector<std::string>> seen;
    const auto areAllSeen = [&] {
        // The set keeps each different list of texts once, so a stop is made only for something
        // new. With 30 messages the walk ends at 32, counting the values and the empty line. Two
        // messages with the same words would count as one, and the walk would run into its limit
        // of 1000 seconds.
        if (seen.insert(game.Texts()).second) stop("message-" + std::to_string(seen.size()));
        return seen.size() >= data.Notifications.size() + 2;
    };
    if (!game.StepUntil(areAllSeen, 1000, 1.5)) throw CannotDo("not every message was shown");
}

void WalkMastersResults(TestGame& game, const Stop& stop) {
    using enum EndGameNotificationType;
    // One type comes three times, with 1, 2 and -1 challenges left, as its wording may depend on
    // the number. The number is part of the stop's name to keep these apart.
    const std::pair<EndGameNotificationType, int> cases[] = {{MASTERS_WAY_GAME_SOLVED, 1},
                                                             {MASTERS_WAY_GAME_SOLVED, 2},
                                                             {MASTERS_WAY_GAME_SOLVED, -1},
                                                             {MASTERS_WAY_FIRST_BONUS_LEVEL_UNLOCKED, 0},
                                                             {MASTERS_WAY_ALL_LEVELS_COMPLETED, 0}};
    EndGameUiData& data = *game.Screen().EndGameUiData;
    for (const auto& [type, left] : cases) {
        // The object behind this pointer comes from the scene END_GAME_MASTERS_WAY; without that
        // preparation it would be missing.
        data.MastersWayEndGameUiData->EndGameNotificationType = type;
        data.MastersWayEndGameUiData->NumberOfChallengesLeftToUnlockLevel = left;
        LookAnew(game, stop, EnumName(type) + std::to_string(left));
    }
}

void WalkGoalReached(TestGame& game, const Stop& stop) {
    EndGameUiData& data = *game.Screen().EndGameUiData;
    data.PlayMode = PlayMode::JOURNEY;
    // A journey's goal can be reached with cards still on the table, and the screen then differs
    // from that of a cleared board.
    data.WasBoardCleared = false;
    LookAnew(game, stop, "ribbon");
}

void WalkCoveredPiece(TestGame& game, const Stop& stop) {
    game.Advance(3, 0.5);
    // The name of the button depends on the piece, so the first that begins with "Square" is
    // taken. If there is none the tour fails instead of passing without a stop.
    for (const std::string& button : game.Buttons()) {
        if (button.starts_with("Square")) return Pressing({button})(game, stop);
    }
    throw CannotDo("no piece is covered");
}

void WalkAlbums(TestGame& game, const Stop& stop) {
    EndGameUiData& data = *game.Screen().EndGameUiData;
    for (const auto title : EnumMembers<SolStoriesAlbumTitle>()) {
        // Title and index are set together, so that they agree: the title with the value 3 gets
        // the index 3.
        data.SolStoriesEndGameUiData->AlbumTitle = title;
        data.SolStoriesEndGameUiData->AlbumIndex = static_cast<int>(title);
        LookAnew(game, stop, EnumName(title));
    }
}

// --- Months and large numbers

void FillStatistics(SolitaireType type) {
    GameStatisticsAfter1_0_9& record = *Registry().StatisticsManager->GetGameStatistics(type);
    for (const auto period : {StatisticsPeriod::ALL_TIME, StatisticsPeriod::WEEK, StatisticsPeriod::DAY}) {
        // The figures write through to the record: OF itself is const, yet the assignments below
        // reach the statistics.
        const PeriodFigures of = record.Figures(period);
        of.Dealt = of.Played = of.Wins = of.WinsWithoutUndo = MANY_GAMES;
        of.CurrentStreak = of.LongestStreak = LONG_STREAK;
        of.HighestScore = of.AverageScore = HIGH_SCORE;
        of.FewestMoves = of.AverageMoves = MANY_MOVES;
        // Nine digits, which still fit into a 32-bit integer.
        of.Score = of.Moves = 888888888;
        of.AverageTime = static_cast<float>(of.FastestTime = LONG_TIME);
        // 8888 hours, given in seconds like the other times.
        of.Time = 8888 * 3600;
    }
    const DateTime now = Clock::LocalNow();
    // Dates everything to the present moment of the game, so that WalkMonths sees its month in
    // these dates.
    record._longestWinStreakDate = record._highestscoreDate = record._fewestMovesToWinDate =
        record._fastestTimeToWinDate = record._statsResetTimeEpoch = CorvelCommon::CurrentEpochForUtc();
    std::vector<GamePerformance> games;
    for (const PlayMode mode : EnumMembers<PlayMode>()) {
        // One game for each play mode; the way it ended goes through the values 0, 1 and 2 in
        // turn.
        games.push_back({CorvelCommon::ConvertToJulianDate(now), mode, HIGH_SCORE, LONG_TIME, MANY_MOVES,
                         static_cast<GameEndType>(games.size() % 3)});
    }
    record._lastGames = record._bestScores = record._bestMoves = record._bestTimes = {games};
}

void LookAtStatistics(TestGame& game, const Stop& stop, PlayerPerformanceType tab, const std::string& name) {
    // Any reset that is due for a new day or week has to happen now; coming later, it would wipe
    // out the figures filled in next.
    Registry().StatisticsManager->ResetDailyAndWeeklyStatsIfNeeded();
    FillStatistics(game.Game().SolitaireType);
    game.Manager().DisplayPlayerStatistics(WindowType::END_GAME, tab, HIGH_SCORE, LONG_TIME, MANY_MOVES);
    LookAndClose(game, stop, name + EnumName(tab));
}

void WalkStatistics(TestGame& game, const Stop& stop) {
    for (const auto tab : EnumMembers<PlayerPerformanceType>()) LookAtStatistics(game, stop, tab, "");
}

void WalkMonths(TestGame& game, const Stop& stop) {
    using enum PlayerPerformanceType;
    // The year after the game's present one, so the clock only moves forward. Starting in 2026,
    // the first language is walked in 2027 and the second in 2028.
    const int year = Clock::LocalNow().Year() + 1;
    for (int month = 1; month <= 12; ++month) {
        const std::string name = std::to_string(month) + "-";
        // The 28th exists in every month and has most of the calendar behind it.
        game.SetCalendar(DateTime::FromParts(year, month, 28, 12));
        Registry().DailyChallengeManager->DisplayDailyChallenges(std::nullopt, KLONDIKE);
        LookAndClose(game, stop, name + "calendar");
        for (const auto tab : {ALL_TIME_STATS, WEEKLY_STATS, BEST_SCORE})
            LookAtStatistics(game, stop, tab, name);
    }
}

// Takes the function and not its result, so the deal is made up only when the tour is prepared,
// with the date that the game has then.
auto Dealt(GameStartupDataPtr (*data)(SolitaireType), SolitaireType type) {
    return [=](TestGame& game) { game.DealQuickly(data(type)); };
}

GameStartupDataPtr Numbered(SolitaireType type) {
    // A fixed number in place of a random deal keeps the tours repeatable.
    return GameStartupData::SetAchievement(StartGameOrigin::DEVTOOLS, type, PlayMode::NUMBERED, 1);
}

GameStartupDataPtr Daily(SolitaireType type) {
    return GameStartupData::SetDailyChallenge(StartGameOrigin::DAILY_MENU, type,
                                              CorvelCommon::ConvertToJulianDate(Clock::LocalNow()), 0);
}

GameStartupDataPtr Masters(SolitaireType type) {
    return GameStartupData::SetMastersWayChallenge(StartGameOrigin::MASTERS_WAY, type, 0, 0);
}

void LoadMoveLimit(TestGame& game) {
    // Fills two of the free cells and the first five piles; piles 5 to 7 stay empty, which gives
    // WalkMoveLimit its empty destination.
    game.Load(SolitaireType::CLASSIC_FREECELL,
              "cell 0: KH\ncell 1: KD\npile 0: TS\npile 1: 5D\npile 2: 5H\npile 3: 5S\npile 4: 5C\n");
}

std::vector<Tour> ListTours() {
    // A scene is chosen for what it leaves behind, such as an open window or the data of a result
    // that the walk then alters. Changing a scene can therefore break the tour built on it.
    std::vector<Tour> tours = {
        {"tour-notices-daily", Dealt(Daily, KLONDIKE), WalkNotices},
        {"tour-notices-masters", Dealt(Masters, KLONDIKE), WalkNotices},
        {"tour-move-limit", LoadMoveLimit, WalkMoveLimit},
        {"tour-lesson", Scene("onboarding-chapter"), WalkLesson, true},
        {"tour-goals", Scene("JOURNEY_OBJECTIVE_EXPLANATION"), WalkGoals},
        {"tour-losses", Scene("JOURNEY_LEVEL_LOSS_WITH_OFFER"), WalkLosses},
        {"tour-messages", Scene("END_GAME"), WalkMessages},
        {"tour-masters-results", Scene("END_GAME_MASTERS_WAY"), WalkMastersResults},
        {"tour-goal-reached", Scene("END_GAME_FLIGHT"), WalkGoalReached},
        {"tour-locked-level", Scene("JOURNEY_MAP"), Pressing({"Level11"})},
        {"tour-album-piece", Scene("SOL_STORIES_END_GAME"), WalkCoveredPiece},
        {"tour-album-locked", Scene("SOL_STORIES_END_GAME"), Pressing({"Card3", "Card3"})},
        {"tour-migration", Scene("DEVICE_MIGRATION"), WalkMigration},
        {"tour-leaderboard", Scene("LEADERBOARD"), WalkLeaderboard},
        {"tour-albums", Scene("SOL_STORIES_END_GAME"), WalkAlbums},
        {"tour-statistics", Dealt(Numbered, KLONDIKE), WalkStatistics},
        {"tour-statistics-vegas", Dealt(Numbered, SolitaireType::VEGAS_3_CARDS), WalkStatistics},
        {"tour-months", Dealt(Numbered, KLONDIKE), WalkMonths},
    };
    // Adds one tour for each type of game, all with the same walk.
    for (const SolitaireType type : EnumMembers<SolitaireType>())
        tours.push_back({"tour-game-" + EnumName(type), Dealt(Numbered, type), WalkGame});
    return tours;
}

}  // namespace

const std::vector<Tour>& AllTours() {
    // Listed at the first call and kept, so references to the tours stay valid.
    static const std::vector<Tour> all = ListTours();
    return all;
}
