/*
 * Runs the leaderboard window, which shows either a board of scores or a notice in its place.
 * Initialize takes the shared data from UIManager and chooses the state from what has already
 * arrived; the server's answer can switch that state later. A click on a tab fades the board out,
 * rebuilds its list for the new category and fades it in again. The chosen tab, the shared data
 * and the two running routines link these steps.
 */
#include "modes/windows/leaderboards/LeaderboardUIManager.h"

#include "core/EditionSettings.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "modes/leaderboards/HighScoreType.h"
#include "modes/leaderboards/LeaderboardFailureReason.h"
#include "modes/leaderboards/LeaderboardReplies.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowTexts.h"

namespace {

constexpr float FADE = 0.14f, AUTO_SCROLL_DURATION = 0.6f;
constexpr float BLINK_SECONDS = 0.4f, BLINK_ALPHA = 0.3f;
constexpr int BLINKS = 3;

// One index serves this table and the view's tab buttons, so both must keep the same order. The
// texts are pointers to members, resolved against the current localization when they are used.
struct Tab {
    HighScoreType category;
    std::string LocalizedTexts::*name;
    std::string LocalizedTexts::*ownHeader;
    const char* emblem;
};
// clang-format off
const Tab TABS[] = {
    {HighScoreType::SCORE, &LocalizedTexts::Score, &LocalizedTexts::YourScore, "star"},
    {HighScoreType::TIME,  &LocalizedTexts::Time,  &LocalizedTexts::YourTime,  "stopwatch"},
    {HighScoreType::MOVES, &LocalizedTexts::Moves, &LocalizedTexts::YourMoves, "joker"},
};
// clang-format on

SpritePtr Emblem(const std::string& name) { return Sprite::Load("emblems/" + name + ".svg"); }

}  // namespace

AbstractUiWindow& LeaderboardUIManager::Build(Object& parent, bool isPortrait) {
    const LeaderboardView view = LeaderboardView::Build(parent, isPortrait);
    return view.sheet.window->Add<LeaderboardUIManager>(view, isPortrait);
}

void LeaderboardUIManager::Initialize(WindowType) {
    Registry().LeaderboardUIManager = this;
    _data = Registry().UIManager->LeaderboardUiData;
    // The rest of the window reads _data without checking it again, so a window without data
    // closes here.
    if (!_data) return CloseSelf();

    const BaseLocalization& texts = *CurrentLocalization();
    WindowTexts::SetLabel(_view.sheet.title, texts.LeaderboardHeader(_isPortrait));
    WindowTexts::SetLabel(_view.gameName, texts.LongGameNameText(_data->SolitaireType, false));
    Bind(_view.sheet.close, texts.Close, [this] { CloseSelf(); });
    for (size_t tab = 0; tab < std::size(TABS); ++tab) {
        Bind(_view.tabs.buttons[tab], texts.*TABS[tab].name, [this, tab] { CategoryButtonClicked(tab); });
        // If no tab matches the starting category, _tab keeps its initial 0 and the first tab is
        // chosen.
        if (TABS[tab].category == _data->StartingCategory) _tab = tab;
    }
    _view.tabs.Choose(_tab);
    _view.ownResult->SetActive(_data->DailyChallengeSolvedStats.WasSolved());
    // Scores that are already there win over an error flag. With neither, the hourglass stays
    // until one of the public methods replaces it.
    if (_data->AllHighscores)
        CreateOutputOfHighscoresData();
    else if (_data->WasErrorLoadingLeaderboard)
        DisplayLeaderboardLoadFailed(LeaderboardFailureReason::GENERAL_ERROR);
    else
        ShowNotice("hourglass-not-done", texts.Loading);
}

// --- Without a board

void LeaderboardUIManager::DisplayLeaderboardLoadFailed(LeaderboardFailureReason reason) {
    const BaseLocalization& texts = *CurrentLocalization();
    // Without a server, the player's connection isn't to blame.
    const std::string& text =
        reason == LeaderboardFailureReason::APP_UPGRADE_NEEDED ? texts.AppUpgradeNeededToOpenTheLeaderboard
        : EditionSettings::Current().HasLeaderboards()         ? texts.LeaderboardErrorLoading
                                                               : texts.CouldNotLoadTheLeaderboard;
    ShowNotice("satellite-antenna", text);
}

void LeaderboardUIManager::ShowNotice(const std::string& emblem, const std::string& text) {
    ShowBoardArea(false);
    _view.noticeEmblem->SetSprite(Emblem(emblem));
    WindowTexts::SetText(_view.noticeText, text);
}

// Board and notice are never active together. Under a notice the tabs are dimmed and take no taps,
// because there is no list to exchange.
void LeaderboardUIManager::ShowBoardArea(bool isShown) {
    _view.board->GetObject().SetActive(isShown);
    _view.notice->SetActive(!isShown);
    _view.tabsGroup->SetAlpha(isShown ? 1 : 0.4f);
    _view.tabsGroup->SetTakesTaps(isShown);
}

// --- The boards

void LeaderboardUIManager::CreateOutputOfHighscoresData() {
    ShowBoardArea(true);
    BuildHighscoresArea();
}

void LeaderboardUIManager::CategoryButtonClicked(size_t tab) {
    // The new tab is stored and the old one compared in a single step, so a click on the chosen
    // tab does nothing.
    if (std::exchange(_tab, tab) == tab) return;
    _data->StartingCategory = TABS[tab].category;  // for a new layout
    _view.tabs.Choose(tab);
    _exchange.Stop();
    _exchange = Start(ExchangeBoard());
}

Routine LeaderboardUIManager::ExchangeBoard() {
    // The fade starts from the present alpha. If a click stops an earlier exchange at 0.5, this
    // one goes from 0.5 to 0 without a jump, and the list is rebuilt only once it can't be seen.
    co_await CorvelCommon::FadeCanvasGroup(_view.board, FADE, _view.board->Alpha(), 0, 0);
    BuildHighscoresArea();
    co_await CorvelCommon::FadeCanvasGroup(_view.board, FADE, 0, 1, 0);
}

void LeaderboardUIManager::BuildHighscoresArea() {
    const BaseLocalization& texts = *CurrentLocalization();
    const Tab& tab = TABS[_tab];
    const std::optional<std::string> own = OwnValue(*_data, tab.category);
    _view.ownEmblem->SetSprite(Emblem(tab.emblem));
    WindowTexts::SetText(_view.ownHeader, texts.*tab.ownHeader);
    // This text stands for a missing result and is overwritten below when there is one. The value
    // itself runs from left to right in every language.
    WindowTexts::SetText(_view.ownValue, texts.WasntPlayed);
    if (own) {
        _view.ownValue->SetRightToLeft(false);
        _view.ownValue->SetText(*own);
    }
    _view.ownGlow->SetActive(own.has_value());

    // The blinking routine holds the highlight of a line that is about to be destroyed, so it has
    // to stop before the list is emptied.
    _blinking.Stop();
    _view.list.content->DestroyChildren();
    // The last board may have been scrolled, and the new one begins at its top.
    _view.list.content->Rect().SetY(0);
    Ref<Group> ownLine;
    for (const HighscoreLine& line : ReadLines(*_data, tab.category)) {
        Group& highlight = _view.AddLine(line);
        if (line.isOwn) ownLine = highlight;
    }
    // The own line is scrolled to and blinks only in a freshly opened window, not in one that was
    // rebuilt.
    if (ownLine && !IsRebuilt()) _blinking = Start(ScrollToAndBlinkCurrentLine(ownLine));
}

Routine LeaderboardUIManager::ScrollToAndBlinkCurrentLine(Ref<Group> highlight) {
    co_await EndOfFrame();  // the list gets its height
    // The highlight lies inside its row, so its parent is the line to scroll to.
    co_await CorvelCommon::ScrollListToItem(highlight->GetObject().Parent(), _view.list.scroll,
                                            _view.list.viewport->Rect().Height(), _view.list.content,
                                            AUTO_SCROLL_DURATION);
    // Each blink takes 0.4 s down and 0.4 s up, 2.4 s for all three, and ends at full alpha.
    for (int blink = 0; blink < BLINKS; ++blink) {
        co_await CorvelCommon::FadeCanvasGroup(highlight, BLINK_SECONDS, 1, BLINK_ALPHA, 0);
        co_await CorvelCommon::FadeCanvasGroup(highlight, BLINK_SECONDS, BLINK_ALPHA, 1, 0);
    }
}
