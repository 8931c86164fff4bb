/*
 * Runs the Masters Way screen, where the player pages through levels and starts one of their
 * challenges. All methods work on the shared UI data, whose DisplayedLevel is the single record of
 * what is on show. A paging click checks the lock, changes that level, refreshes the texts and
 * starts a slide, which updates the cards itself once the old page has been copied. Separate
 * running routines handle the slide, the hint at the next level and the explanation of the lock,
 * so each can be stopped without the others.
 */
#include "modes/windows/masters/MastersWayUIManager.h"

#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "modes/masters/MastersWayManager.h"
#include "modes/windows/masters/MastersWayChallengeUiConnector.h"
#include "runtime/base/Encoding.h"
#include "runtime/scene/Tween.h"
#include "telemetry/SnapshotManager.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Paint.h"
#include "ui/widgets/GamesDropdownListUIConnector.h"
#include "ui/windowing/WindowReplacement.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr int FIRST_QUEEN = 100, FIRST_KING = 200;  // as the player counts levels
constexpr int HIGHEST_WIN_RATE = 99;
constexpr float EXPLANATION_FADE = 0.5f;

// A step of one level slides a single copy of the page past; a step of ten slides four, so that it
// looks like a longer way.
struct Slide {
    int copies;  // pages that pass by
    float seconds;
    Ease curve;
};
constexpr Slide ONE_LEVEL{1, 0.25f, Ease::LINEAR}, TEN_LEVELS{4, 0.7f, Ease::IN_OUT_CIRCULAR};

// Takes the number the player sees, counted from 1: 99 still gives the jack, 100 the queen and 200
// the king.
const char* RankPicture(int levelNumber) {
    if (levelNumber < FIRST_QUEEN) return "masters/jack.svg";
    return levelNumber < FIRST_KING ? "masters/queen.svg" : "masters/king.svg";
}

}  // namespace

AbstractUiWindow& MastersWayUIManager::Build(Object& parent, bool isPortrait) {
    const MastersWayView view =
        MastersWayView::Build(parent, isPortrait, Registry().UIManager->AspectRatioType);
    return view.sheet.window->Add<MastersWayUIManager>(view);
}

void MastersWayUIManager::Initialize(WindowType) {
    _data = Registry().UIManager->MastersWayUiData;
    // Paging reads the last entry of AllLevels, so an empty list closes the window just as missing
    // data does.
    if (!_data || _data->AllLevels.empty()) return CloseSelf();
    Registry().MastersWayUiManager = this;

    const BaseLocalization& texts = *CurrentLocalization();
    WindowTexts::SetLabel(_view.sheet.title, texts.MastersWay);
    WindowTexts::SetLabel(_view.completedText, texts.LevelCompleted);
    WindowTexts::SetLabel(_view.lockedText, texts.MastersWayCompleteThreeGamesToUnlockLevel);
    BindButtons();
    ShowChallenges();
    ShowLevel();
    // On opening, the marker is put straight into place; later only the slide moves it.
    _view.difficultyMarker->Rect().SetX(MarkerPosition());

    const MastersWayLevelData& level = _data->DisplayedLevel;
    if (_data->IsFromEndGame && level.IsSolved() && !level.IsLastLevel)
        _highlight = Start(HighlightNextLevel());
    // A rebuilt window must not bring the help up a second time.
    if (_data->ShowHelpWhenScreenOpens && !IsRebuilt())
        Registry().WindowManager->OpenWindow(WindowType::MASTERS_WAY_HELP, false);
}

// The predecessor has to be a window of this same class, as the cast isn't checked. An explanation
// that was visible there appears here without a fade and stays for its full time again.
void MastersWayUIManager::TakeOverFrom(const AbstractUiWindow& predecessor) {
    const auto& before = static_cast<const MastersWayUIManager&>(predecessor);
    if (before._view.lockedExplanation->GetObject().IsSelfActive()) _explanation = Start(ExplainLock(0));
}

void MastersWayUIManager::BindButtons() {
    Bind(_view.sheet.close, CurrentLocalization()->Close, [this] { CloseSelf(); });
    Bind(_view.help, [this] { HelpClicked(); });
    Bind(_view.backTen.button, [this] { ChangeLevelClicked(-10); });
    Bind(_view.back.button, [this] { ChangeLevelClicked(-1); });
    Bind(_view.forward.button, [this] { ChangeLevelClicked(1); });
    Bind(_view.forwardTen.button, [this] { ChangeLevelClicked(10); });
    for (const auto& lock : {_view.forward.lock, _view.forwardTen.lock})
        Bind(lock, [this] { LockClicked(); });
    // Each callback gets its own copy of the counter, so the cards report 0, 1, 2 and so on in the
    // order of the view.
    for (int id = 0; const auto& challenge : _view.challenges)
        Bind(challenge->button, [this, id = id++] { ChallengeClicked(id); });
    _view.chooser->Initialize(_data->DisplayedSolitaireType,
                              Registry().MastersWayManager->GetAllSolitaireTypesWithMastersWayMode(),
                              [this](SolitaireType type) { SolitaireTypeChanged(type); });
}

// --- Showing

void MastersWayUIManager::ShowLevel() {
    const BaseLocalization& texts = *CurrentLocalization();
    const MastersWayLevelData& level = _data->DisplayedLevel;
    // A difficulty of 0.25 gives a win rate of 75. A difficulty of 0 would give 100 and is held at
    // 99.
    const int winRate = std::min(RoundToInteger(100 - 100 * level.LevelDifficultyPercent), HIGHEST_WIN_RATE);
    WindowTexts::SetLabel(_view.levelName, texts.MastersWayLevelName(level.LevelId + 1));
    WindowTexts::SetLabel(_view.winRate, texts.MastersWayWinRate(winRate));
    _view.completedMark->SetActive(level.IsSolved());
    _view.rank->SetSprite(Sprite::Load(RankPicture(level.LevelId + 1)));
    for (const auto* back : {&_view.back, &_view.backTen}) back->button.object->SetActive(level.LevelId > 0);
    for (const auto* forward : {&_view.forward, &_view.forwardTen}) {
        forward->button.object->SetActive(!level.IsLastLevel);
        forward->lock->GetObject().SetActive(level.LocksNextLevel());
    }
}

void MastersWayUIManager::ShowChallenges() {
    for (size_t id = 0; id < _view.challenges.size(); ++id) {
        // The cards index the level's challenges directly, so a level needs at least as many
        // challenges as there are cards.
        const MastersWayChallengeData& challenge = _data->DisplayedLevel.AllChallenges[id];
        _view.challenges[id]->Initialize(challenge.IsCurrentGame, challenge.IsSolved, false);
    }
}

float MastersWayUIManager::MarkerPosition() const {
    return MastersWayView::SCALE_LENGTH * Clamp01(_data->DisplayedLevel.LevelDifficultyPercent);
}

// --- Paging

void MastersWayUIManager::ChangeLevelClicked(int levels) {
    // A single step ends the hint at the next level. The alpha is cleared by hand, since a fade
    // stopped halfway would leave the highlight visible.
    if (std::abs(levels) == 1) {
        _highlight.Stop();
        _view.nextLevelHighlight->SetAlpha(0);
    }
    // Only the way forward can be locked. More clicks while the explanation is running don't start
    // it anew.
    if (levels > 0 && _data->DisplayedLevel.LocksNextLevel()) {
        if (!_explanation) _explanation = Start(ExplainLock(EXPLANATION_FADE));
        return;
    }
    // Stopping the routine skips its last line, so the explanation has to be hidden here.
    _explanation.Stop();
    _view.lockedExplanation->GetObject().SetActive(false);

    // Going back ten from level 4 is clamped to 0, and near the end a jump stops at the last
    // level. The result is also used as an index, so each LevelId must equal its position in
    // AllLevels.
    const int id = std::clamp(_data->DisplayedLevel.LevelId + levels, 0, _data->AllLevels.back().LevelId);
    if (id == _data->DisplayedLevel.LevelId) return;
    _data->DisplayedLevel = _data->AllLevels[static_cast<size_t>(id)];
    ShowLevel();
    Registry().UIManager->PlaySFX(SoundableActions::SWIPE_SCREENS);
    _slide.Stop();
    _slide = Start(SlidePages(levels));
}

Routine MastersWayUIManager::SlidePages(int levels) {
    const auto destroyCopies = [this] {
        for (Object* page : _view.slidingArea->Children()) {
            if (page != _view.page.get()) page->Destroy();
        }
    };
    const Slide slide = std::abs(levels) == 1 ? ONE_LEVEL : TEN_LEVELS;
    // The signed distance between pages. With a width of 1000 and a pitch of +1000, one level
    // forward puts the copy at -1000 and starts the area at 1000: the copy is seen at 0 and the
    // real page at 1000, and both move left until the real page is at 0. For ten levels the copies
    // reach -4000 and the area starts at 4000.
    const float pitch = kit::AlongReading(_view.page->Rect().Width() * (levels > 0 ? 1.0f : -1.0f));
    // A slide stopped by a new click leaves its copies behind, and they must go before the page is
    // cloned again.
    destroyCopies();
    // The copies keep the old level; the real page comes in behind them.
    for (int copy = 1; copy <= slide.copies; ++copy)
        _view.page->Clone(*_view.slidingArea).Rect().SetX(-pitch * static_cast<float>(copy));
    // This has to wait until the copies are made, or they would already show the new level's
    // cards.
    ShowChallenges();
    const float start = pitch * static_cast<float>(slide.copies);
    // Read from where the marker is now, so after an interrupted slide it moves on without a jump.
    const float markerStart = _view.difficultyMarker->Rect().Position().x;
    const auto show = [&](float progress) {
        _view.slidingArea->Rect().SetX(Easing(slide.curve)(start, 0, progress));
        _view.difficultyMarker->Rect().SetX(
            Easing(Ease::OUT_QUADRATIC)(markerStart, MarkerPosition(), progress));
    };
    co_await Tween(slide.seconds, show);
    destroyCopies();
}

Routine MastersWayUIManager::HighlightNextLevel() {
    constexpr float BRIGHTEST = 0.85f, FADE = 0.7f;
    // Repeats every 3.5 s until the routine is stopped from outside.
    for (;;) {
        co_await Seconds(0.6);
        co_await CorvelCommon::FadeCanvasGroup(_view.nextLevelHighlight, FADE, 0, BRIGHTEST, 0);
        co_await Seconds(0.5);
        co_await CorvelCommon::FadeCanvasGroup(_view.nextLevelHighlight, FADE, BRIGHTEST, 0, 0);
        co_await Seconds(1);
    }
}

Routine MastersWayUIManager::ExplainLock(float fadeIn) {
    constexpr float STAY = 4;
    // The alpha is cleared before the object becomes active, so it can't flash up at full
    // strength. With the usual fade the whole explanation lasts 5 s.
    _view.lockedExplanation->SetAlpha(0);
    _view.lockedExplanation->GetObject().SetActive(true);
    co_await CorvelCommon::FadeCanvasGroup(_view.lockedExplanation, fadeIn, 0, 1, 0);
    co_await Seconds(STAY);
    co_await CorvelCommon::FadeCanvasGroup(_view.lockedExplanation, EXPLANATION_FADE, 1, 0, 0);
    _view.lockedExplanation->GetObject().SetActive(false);
}

// --- Ways on

void MastersWayUIManager::ChallengeClicked(int challengeId) {
    Registry().MastersWayManager->StartMastersWayGame(_data->DisplayedSolitaireType,
                                                      _data->DisplayedLevel.LevelId, challengeId);
}

void MastersWayUIManager::LockClicked() {
    Registry().WindowManager->OpenWindow(WindowType::MASTERS_WAY_LOCKED_LEVEL_EXPLANATION, true);
}

void MastersWayUIManager::HelpClicked() {
    // The help window reads this flag when it opens, so it is cleared first: the player asked, and
    // the help should come without delay.
    _data->ShowHelpWithDelay = false;
    Registry().WindowManager->OpenWindow(WindowType::MASTERS_WAY_HELP, true);
}

void MastersWayUIManager::SolitaireTypeChanged(SolitaireType solitaireType) {
    // Lives until the end of the method and so spans both the closing of this window and the
    // opening of the next. After CloseSelf only the parameter and the registry are used, no
    // members.
    const WindowReplacement replacement;
    Registry().SnapshotManager->RecordGameSwitchedFromMaster();
    CloseSelf();
    Registry().MastersWayManager->DisplayMastersWayScreen(solitaireType, false);
}
