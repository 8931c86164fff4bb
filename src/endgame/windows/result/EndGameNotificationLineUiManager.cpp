/*
 * Runs the line on the end-of-game screen that alternates between the values of the game and its
 * notifications. Build creates both layers once, and Initialize shows the values and starts Cycle
 * if there is anything to tell. Cycle then loops: it fades the values in and out, and after them
 * each notification through ShowNotification. A single canvas group fades whatever is active, so
 * contents are exchanged while it is invisible. Taps on a record open the statistics, taps on a
 * leaderboard entry the leaderboard.
 */
#include "endgame/windows/result/EndGameNotificationLineUiManager.h"

#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "endgame/EndGameUiData.h"
#include "modes/leaderboards/LeaderboardManager.h"
#include "runtime/widgets/Button.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/Shapes.h"
#include "ui/kit/Texts.h"
#include "ui/windowing/AbstractUiWindow.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

namespace {

using enum EndGameNotificationType;
using enum PlayerPerformanceType;

// With both fades, a normal message takes 0.3 + 2.6 + 0.3 = 3.2 seconds and a personal record 2.4.
constexpr float FADE_DURATION = 0.3f, DISPLAY_DURATION = 2.6f, FASTER_DISPLAY_DURATION = 1.8f;
constexpr float SLOT_WIDTH = 270, NOTCH = 104, PERIOD_WIDTH = 240;
constexpr Edges BELOW_NOTCH{0, 0, 58, 14}, ACHIEVEMENT_MARGINS{14, 14, 14, 14};
constexpr Vector2 TOP{0.5f, 1};

// Ties a kind of notification to its wording, its measure and the statistics tab that a tap opens.
// The period is a pointer to a member, not a string, so the words are read from the language in
// use when the record is shown.
struct PersonalRecord {
    EndGameNotificationType type;
    std::string LocalizedTexts::*period;
    HighScoreType measure;
    PlayerPerformanceType tab;
};
// clang-format off
constexpr PersonalRecord PERSONAL_RECORDS_NOTIFICATIONS[] = {
    {ALLTIME_HIGHEST_SCORE, &LocalizedTexts::AllTime,              HighScoreType::SCORE, BEST_SCORE},
    {WEEKLY_HIGHEST_SCORE,  &LocalizedTexts::ThisWeekEndGameLabel, HighScoreType::SCORE, WEEKLY_STATS},
    {DAILY_HIGHEST_SCORE,   &LocalizedTexts::Today,                HighScoreType::SCORE, DAILY_STATS},
    {ALLTIME_FEWEST_MOVES,  &LocalizedTexts::AllTime,              HighScoreType::MOVES, BEST_MOVES},
    {WEEKLY_FEWEST_MOVES,   &LocalizedTexts::ThisWeekEndGameLabel, HighScoreType::MOVES, WEEKLY_STATS},
    {DAILY_FEWEST_MOVES,    &LocalizedTexts::Today,                HighScoreType::MOVES, DAILY_STATS},
    {ALLTIME_FASTEST_TIME,  &LocalizedTexts::AllTime,              HighScoreType::TIME,  BEST_TIME},
    {WEEKLY_FASTEST_TIME,   &LocalizedTexts::ThisWeekEndGameLabel, HighScoreType::TIME,  WEEKLY_STATS},
    {DAILY_FASTEST_TIME,    &LocalizedTexts::Today,                HighScoreType::TIME,  DAILY_STATS},
};
// clang-format on

const EndGameUiData& Data() { return *Registry().UIManager->EndGameUiData; }

// The row of a notification about a personal record; null for the other kinds.
const PersonalRecord* FindRecord(EndGameNotificationType type) {
    // The pointer leads into the constant table and therefore stays valid for good; callers may
    // keep it across waits and in click handlers.
    const auto found = std::ranges::find(PERSONAL_RECORDS_NOTIFICATIONS, type, &PersonalRecord::type);
    return found == std::end(PERSONAL_RECORDS_NOTIFICATIONS) ? nullptr : found;
}

// The figures come from the game just played, not from the notification, which only tells which
// record was broken.
std::string RecordText(HighScoreType measure) {
    const BaseLocalization& texts = *CurrentLocalization();
    if (measure == HighScoreType::SCORE)
        return texts.NewHighscore(texts.HighestScoreRecord, std::to_string(Data().ScoreOfThisGame()));
    if (measure == HighScoreType::MOVES)
        return texts.NewHighscore(texts.FewestMovesRecord, std::to_string(Data().Moves));
    // What remains is the time, kept in seconds and shown as minutes and seconds.
    return texts.NewHighscore(texts.FastestTimeRecord,
                              CorvelCommon::ConvertTimeFromSecondsToMMSS(static_cast<float>(Data().Time)));
}

std::string GeneralText(const EndGameNotificationData& notification) {
    const BaseLocalization& texts = *CurrentLocalization();
    // Personal records and leaderboard entries do not come here, as ShowNotification words them
    // itself. A new kind without a case would show an empty text.
    switch (notification.NotificationType) {
        case ACHIEVEMENT:
            // An achievement notification must carry its AchievementType, because value() is
            // called without a check.
            return texts.NewAchievementEndGame(
                texts.AchievementDescription(notification.AchievementType.value()));
        case LOADING_LEADERBOARD_FAILED:
            return texts.LoadingLeaderboardFailedEndGameDailyChallenge();
        case APP_UPGRADE_REQUIRE:
            return texts.AppUpgradeNeededEndGameMessage;
        case DAILY_CHALLENGE_SOLVED:
            return texts.DailyChallengeEndGameText(notification.EndGameDailyChallengeMessageType);
        case LOADING_LEADERBOARD_NO_INTERNET:
            return texts.NoInternetEndGameDailyChallenge();
        default:
            return "";
    }
}

std::string EmblemOf(EndGameNotificationType type) {
    // Records are tested first, since nine kinds share the medal. The globe serves whatever is
    // left, such as leaderboard entries and the messages about a missing connection.
    if (FindRecord(type)) return "1st-place-medal";
    if (type == ACHIEVEMENT) return "trophy";
    return type == DAILY_CHALLENGE_SOLVED ? "spiral-calendar" : "globe-showing-europe-africa";
}

// A round piece of the panel that reaches into the dark inset, with an emblem on it.
Image& AddNotch(Object& parent, const std::string& emblem) {
    Object& notch = kit::Pinned(parent, "Notch", TOP, {0, -2}, {NOTCH, NOTCH});
    kit::AddDisc(notch, kit::look::PANEL);
    return kit::AddEmblem(notch, emblem, 68);
}

// The place counts slots from the middle: -1, 0 and 1 put the centres at -270, 0 and 270. The slot
// takes the height of the stats area, so that area must have its size by now.
EndGameNotificationLineUiManager::Slot AddSlot(Object& stats, float place, const std::string& emblem) {
    Object& slot = kit::AlongReading(kit::Pinned(stats, "Slot", {0.5f, 0.5f}, {place * SLOT_WIDTH, 0},
                                                 {SLOT_WIDTH, stats.Rect().Height()}));
    AddNotch(slot, emblem);
    // The dividing line stands at the far edge of a slot, so the last slot has none and three
    // slots get two lines.
    if (place < 1)
        kit::AlongReading(kit::Pinned(slot, "Line", {1, 1}, {0, -145}, {2, 130}))
            .Add<Image>(kit::look::WHITE.WithAlpha(0.14f));
    Text& header = kit::AddLabel(kit::Pinned(slot, "Header", TOP, {0, -96}, {SLOT_WIDTH - 24, 50}), "Text",
                                 34, kit::look::LABEL);
    header.SetUpperCase(true);
    Text& value = kit::AddText(kit::Pinned(slot, "Value", TOP, {0, -172}, {SLOT_WIDTH - 24, 110}), "Text",
                               kit::Role::STATS_VALUE);
    value.SetFontSize(76);
    // Only the emblem is fixed here; the two texts are handed back so that they can be filled
    // later.
    return {header, value};
}

}  // namespace

EndGameNotificationLineUiManager& EndGameNotificationLineUiManager::Build(Object& inset, bool showsMoves) {
    Object& line = kit::Filling(inset, "NotificationLine");
    auto& made = line.Add<EndGameNotificationLineUiManager>();
    // The group sits on the whole line, above both values and messages, so that one fade serves
    // either of them.
    made._canvasGroup = line.Add<Group>();
    made._stats = kit::Filling(line, "Values");
    made.time = AddSlot(*made._stats, -1, "stopwatch");
    made.streak = AddSlot(*made._stats, 0, "fire");
    // The third slot shows either moves or score, and only the emblem tells which; showsMoves must
    // fit the value that is later written there.
    made.scoreOrMoves = AddSlot(*made._stats, 1, showsMoves ? "footprints" : "star");
    made.BuildMessages(line);
    return made;
}

// The general text and the personal record lie in the same place under the emblem, and
// ShowNotification activates one of the two.
void EndGameNotificationLineUiManager::BuildMessages(Object& line) {
    _notifications = kit::Filling(line, "Messages");
    _emblem = AddNotch(*_notifications, "trophy");
    _generalText =
        kit::AddText(kit::Filling(*_notifications, "General", BELOW_NOTCH), "Text", kit::Role::NOTICE);
    _generalText->Rect().Fill({20, 20, 0, 0});
    _generalText->SetFontSize(44);

    _personalRecord = kit::ReadingRow(*_notifications, "PersonalRecord", 0, {28, 34, 44, 4});
    kit::AddTouchArea(*_personalRecord);
    // Has no handler yet, because the tab to open depends on the record; ShowNotification binds it
    // each time.
    _personalRecordButton = _personalRecord->Add<Button>();
    Object& period = kit::Wants(_personalRecord->CreateChild("Period"), {PERIOD_WIDTH, 92});
    kit::Shade(kit::AddRounded(period, 30, kit::look::WHITE), kit::look::GOLD, Color::Hex(0xF5A623));
    _personalRecordHeaderText =
        kit::AddLabel(kit::Filling(period, "Place", {16, 16, 0, 0}), "Text", 38, kit::look::ON_GOLD);
    _personalRecordHeaderText->SetWrapping(true);
    _personalRecordHeaderText->SetLineSpacing(-18);
    // Takes the width left beside the period, whose own width is fixed.
    Object& record = kit::Wants(_personalRecord->CreateChild("Record"), {0, 160}, {1, 0});
    _personalRecordText = kit::AddText(record, "Text", kit::Role::NOTICE);
    _personalRecordText->Rect().Fill({24, 24, 0, 0});
    _personalRecordText->SetFontSize(44);

    // A child of the line itself rather than of the messages, so ShowValues does not switch it;
    // Initialize and ShowNotification do.
    Object& leaderboard = kit::Filling(line, "Leaderboard");
    kit::AddTouchArea(leaderboard);
    _leaderboardButton = leaderboard.Add<Button>([this] { DisplayLeaderboard(); });
}

void EndGameNotificationLineUiManager::ChangeLanguage() {
    const BaseLocalization& texts = *CurrentLocalization();
    for (const Ref<Text>& field : {_generalText, _personalRecordHeaderText, _personalRecordText})
        WindowTexts::SetLabel(field, "");
    // Beyond the words, a language also sets the margins of the period and the gap beside it. The
    // words themselves are looked up whenever a notification is shown.
    _personalRecordHeaderText->SetMargins(texts.PersonalRecordHeaderTextMargin);
    _personalRecord->Get<LayoutGroup>()->spacing.x = texts.PersonalRecordSpacing;
}

// The argument only decides whether the loop starts; the loop itself reads Data(), so UIManager
// must hold the data of this game before this call. With no notifications the values simply stay
// in view.
void EndGameNotificationLineUiManager::Initialize(const EndGameUiData& dataToDisplay) {
    _leaderboardButton->GetObject().SetActive(false);
    ShowValues(true);
    if (!dataToDisplay.Notifications.empty()) Start(Cycle());
}

// Values and messages share the same space, so exactly one of the two layers is active.
void EndGameNotificationLineUiManager::ShowValues(bool areShown) {
    _stats->SetActive(areShown);
    _notifications->SetActive(!areShown);
}

Routine EndGameNotificationLineUiManager::Cycle() {
    while (true) {
        // The leaderboard's reply may join the list at any time; it is shown from the next pass on.
        const auto notifications = Data().Notifications;
        ShowValues(true);
        co_await FadeInAndOut(DISPLAY_DURATION);
        ShowValues(false);
        for (const auto& notification : notifications) co_await ShowNotification(*notification);
    }
}

// Takes the notification by value: the copy lives in the routine's frame and stays valid through
// the waits, whatever happens to the list meanwhile.
Routine EndGameNotificationLineUiManager::ShowNotification(EndGameNotificationData notification) {
    const EndGameNotificationType type = notification.NotificationType;
    const PersonalRecord* record = FindRecord(type);
    _emblem->SetSprite(Sprite::Load("emblems/" + EmblemOf(type) + ".svg"));
    _generalText->GetObject().SetActive(!record);
    // The pointer serves as a flag here: null hides the row, and the general text takes its place.
    _personalRecord->SetActive(record);
    _leaderboardButton->GetObject().SetActive(type == LEADERBOARD_ENTRY);
    if (type == LEADERBOARD_ENTRY) {
        for (const auto& [table, place] : notification.LeaderboardEntriesData) {
            // Set before the entry fades in, so that a tap opens the table that is being shown. A
            // notification with several entries shows them one after another.
            _currentlyDisplayedHighscoreType = table;
            CorvelCommon::ChangeText(_generalText, CurrentLocalization()->LeaderboardEntry(table, place));
            co_await FadeInAndOut(DISPLAY_DURATION);
        }
    } else if (record) {
        // Capturing the record is fine after this routine has moved on, as it points into the
        // constant table.
        Bind(_personalRecordButton, [this, record] { PersonalRecordStatsClicked(record->tab); });
        // Reads the member that the row points to from the current language.
        CorvelCommon::ChangeText(_personalRecordHeaderText, *CurrentLocalization().*record->period);
        CorvelCommon::ChangeText(_personalRecordText, RecordText(record->measure));
        co_await FadeInAndOut(FASTER_DISPLAY_DURATION);
    } else {
        CorvelCommon::ChangeText(_generalText, GeneralText(notification));
        // The field is reused, so the margins are set for the other kinds here too and do not
        // linger after an achievement.
        _generalText->SetMargins(type == ACHIEVEMENT ? ACHIEVEMENT_MARGINS : Edges{});
        co_await FadeInAndOut(DISPLAY_DURATION);
    }
}

// Starts and ends at zero opacity, which lets the caller exchange texts and emblem unseen between
// two calls. The time shown is passed as the delay before the fade out.
Routine EndGameNotificationLineUiManager::FadeInAndOut(float secondsShown) {
    co_await CorvelCommon::FadeCanvasGroup(_canvasGroup, FADE_DURATION, 0, 1, 0);
    co_await CorvelCommon::FadeCanvasGroup(_canvasGroup, FADE_DURATION, 1, 0, secondsShown);
}

void EndGameNotificationLineUiManager::DisplayLeaderboard() {
    // Uses the table of the entry shown last, as the button itself does not know which one it was
    // bound for.
    Registry().LeaderboardManager->DisplayLeaderboardForCurrentlyEndedGame(_currentlyDisplayedHighscoreType);
}

void EndGameNotificationLineUiManager::PersonalRecordStatsClicked(
    PlayerPerformanceType playerPerformanceType) {
    // Passes the end-of-game window as the place the player comes from, along with the figures of
    // this game in the order score, time, moves. All three are plain numbers, so a swap would go
    // unnoticed by the compiler.
    Registry().GameManager->DisplayPlayerStatistics(WindowType::END_GAME, playerPerformanceType,
                                                    Data().ScoreOfThisGame(), Data().Time, Data().Moves);
}
