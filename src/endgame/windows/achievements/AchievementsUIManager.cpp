/*
 * Fills the achievements window and reacts to its buttons. Build lays out the view and attaches
 * the manager to the window; Initialize then sets the texts, binds the buttons and asks
 * StatisticsManager for the groups. Each group becomes a heading with a count, followed by a plain
 * line per earned achievement and a line with a Play button for the others. Play leads either to
 * the daily challenges or to a new game.
 */
#include "endgame/windows/achievements/AchievementsUIManager.h"

#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "endgame/statistics/StatisticsManager.h"
#include "modes/daily/DailyChallengeManager.h"
#include "telemetry/SnapshotManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

namespace {

// The difficulty's value is the index, so the titles must stay in the order of the enum.
std::string TitleOf(AchievementDifficulty difficulty) {
    const BaseLocalization& texts = *CurrentLocalization();
    const std::string titles[] = {texts.EasyAchievement, texts.MediumAchievement, texts.HardAchievement,
                                  texts.UltimateAchievement, texts.DifficultFreecellGames};
    return titles[static_cast<size_t>(difficulty)];
}

void PlayClicked(const AchievementUiData& entry) {
    const Singletons& registry = Registry();
    if (entry.AchievementAction == AchievementAction::OPEN_DAILY_CHALLENGES) {
        registry.DailyChallengeManager->DisplayDailyChallenges(std::nullopt, entry.SolitaireType);
        return;
    }
    // Reached only when a game really starts from here; the daily challenges have returned above.
    registry.SnapshotManager->RecordGameStartedFromAchievement();
    registry.GameManager->StartGameRequested(GameStartupData::SetAchievement(
        StartGameOrigin::ACHIEVEMENTS, entry.SolitaireType, entry.PlayMode, entry.NumberedGameId));
}

void ResetAchievementsClicked() {
    Registry().WindowManager->OpenWindow(WindowType::RESET_ACHIEVEMENTS, true);
}

}  // namespace

AbstractUiWindow& AchievementsUIManager::Build(Object& parent, bool isPortrait) {
    const AchievementsView view = AchievementsView::Build(parent, isPortrait);
    return view.sheet.window->Add<AchievementsUIManager>(view);
}

void AchievementsUIManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    WindowTexts::SetText(_view.sheet.title, texts.Achievements);
    Bind(_view.sheet.close, texts.Close, [this] { CloseSelf(); });
    Bind(_view.reset, ResetAchievementsClicked);
    // Groups appear in the order in which StatisticsManager lists them.
    for (const AchievementGroup& group : Registry().StatisticsManager->GetAchievementsDataForDisplay())
        AddGroup(group);
}

void AchievementsUIManager::AddGroup(const AchievementGroup& group) {
    const BaseLocalization& texts = *CurrentLocalization();
    // With 3 of 8 entries achieved, the header text is made from 3 and 8.
    const auto earned =
        std::ranges::count(group.Entries, AchievementAction::ACHIEVED, &AchievementUiData::AchievementAction);
    Object& lines = _view.AddGroup(group.Difficulty, TitleOf(group.Difficulty),
                                   texts.AchievementDifficultyLevelHeader(
                                       static_cast<int>(earned), static_cast<int>(group.Entries.size())));
    for (const AchievementUiData& entry : group.Entries) {
        // The lambda holds its own copy of the entry, since a click comes long after this loop and
        // its reference have ended.
        if (entry.AchievementAction == AchievementAction::ACHIEVED)
            _view.AddEarnedLine(lines, entry, group.Difficulty);
        else
            Bind(_view.AddOpenLine(lines, entry), texts.PlayButton, [entry] { PlayClicked(entry); });
    }
}
