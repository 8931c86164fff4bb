/*
 * Runs the window of a journey's map: it copies the manager's map data, has the view and the path
 * built from it, and then starts the routines that play over them. Initialize sets the order,
 * since the head, the controls and the progress all need the view and the path. Taps on a level
 * and on the play button meet in StartLevel, which first makes sure that the journey is still the
 * current one. The countdown runs beside all this and reports the end of the journey to the
 * manager. A window rebuilt in place of another learns from TakeOverFrom whether to close or to
 * reopen the key explanation.
 */
#include "modes/windows/journeys/map/JourneyMapUiManager.h"

#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneyProgress.h"
#include "modes/journeys/JourneyTitleEnum.h"
#include "modes/journeys/JourneysManager.h"
#include "modes/windows/journeys/map/JourneyKeySlots.h"
#include "modes/windows/journeys/map/JourneyPath.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Places.h"
#include "ui/kit/Sheet.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

namespace {

// The notice fades in for 0.3 seconds, waits 3 - 0.3 = 2.7 and fades out for 0.3, so it is gone
// after 3.3.
constexpr float COMPLETE_PREVIOUS_LEVELS_NOTIFICATION_DURATION = 3;
constexpr float FADE = 0.3f;

}  // namespace

AbstractUiWindow& JourneyMapUiManager::Build(Object& parent, bool isPortrait) {
    return kit::Filling(parent, "JourneyMap").Add<JourneyMapUiManager>(isPortrait);
}

JourneysManager& JourneyMapUiManager::Journeys() { return *Registry().JourneysManager; }

void JourneyMapUiManager::Play(SoundableActions sound) { Registry().UIManager->PlaySFX(sound); }

void JourneyMapUiManager::Initialize(WindowType) {
    Registry().JourneyMapUiManager = this;
    // A copy: later changes to the manager's data don't reach this window, which is why GoOnTo
    // writes to both.
    _map = Journeys().CurrentMapData;
    _design = JourneyDesign::Find(_map.JourneyId);
    // Without a design nothing can be drawn. The view and the path stay unset here, so no later
    // step may run.
    if (!_design) return CloseSelf();
    _view = JourneyMapView::Build(GetObject(), *_design, _isPortrait);
    _path = JourneyPath::Build(*_view.viewport, *_design, _map, _isPortrait, _view.barHeight,
                               [this](int level) { StartLevel(level); });
    ShowHead();
    BindControls();
    if (_map.ShowProgress()) Start(ShowProgress());

    // What was open when the map was last left is opened again. A tutorial that is due comes first
    // and begins with its first part.
    const JourneyMapOpenWindow remembered = _map.CurrentMapOpenWindow;
    if (Journeys().ShouldShowJourneyTutorial() || remembered == JourneyMapOpenWindow::TUTORIAL_FIRST_PART)
        _tutorial = Start(RunTutorial(true));
    else if (remembered == JourneyMapOpenWindow::TUTORIAL_SECOND_PART)
        _tutorial = Start(RunTutorial(false));
    else if (remembered == JourneyMapOpenWindow::COMPLETED)
        ShowJourneyCompletedPopUp();
    if (_map.IsFirstDisplay) Start(CorvelCommon::FadeCanvasGroup(_view.map, 0.5f, 0, 1, 0));
    Journeys().JourneyMapOpened();
    // The countdown starts last, since it may end the journey and give the manager the map of the next one.
    Start(CountDown());
}

// The tutorial, the postcard and the end of a journey are remembered with the journey.
void JourneyMapUiManager::TakeOverFrom(const AbstractUiWindow& predecessor) {
    // The old window was already fading out, so its replacement closes too instead of bringing the
    // map back. The cast requires that the predecessor is a journey map as well.
    if (static_cast<const JourneyMapUiManager&>(predecessor)._isLeaving) return CloseSelf();
    if (predecessor.GetObject().Find(KEY_EXPLANATION) && !_popup) ShowKeyExplanation();
}

void JourneyMapUiManager::ShowHead() {
    const BaseLocalization& texts = *CurrentLocalization();
    journey::SetOutlinedText(*_view.title, texts.JourneyTitle(static_cast<JourneyTitleEnum>(_map.JourneyId)));
    // Empty until CountDown writes the first time.
    journey::SetOutlinedText(*_view.countdown, "");
    _view.keySlots->Show(_map.KeysInStage(), _map.Stage());
    // Once the journey is finished and its last postcard handed over, the head shows neither a
    // postcard nor key slots.
    if (_map.CanContinueJourney() || _map.OwesPostcard())
        ShowPostcard(_map.Stage());
    else
        _view.keyCount->GetObject().SetActive(false);
}

void JourneyMapUiManager::ShowPostcard(int stage) {
    Object& place = *_view.postcardPlace;
    place.DestroyChildren();
    // Once all stages are done, the stage can equal STAGES, which has no badge of its own. The
    // last one, STAGES - 1, is used then.
    const auto badge = static_cast<JourneyBadgeType>(std::min(stage, JourneyKeys::STAGES - 1));
    _postcard = journey::AddPostcard(place, *_design, badge, place.Rect().Width(), false).Add<Group>();
}

void JourneyMapUiManager::BindControls() {
    // Levels count from 0 in the code and from 1 on the button.
    Bind(_view.play, journey::OnOneLine(CurrentLocalization()->JourneysPlayLevel(_map.CurrentLevelIndex + 1)),
         [this] {
             Journeys().SetCurrentMapOpenWindow(JourneyMapOpenWindow::NONE);
             StartLevel(_map.CurrentLevelIndex);
         });
    journey::AlignVertically(*_view.play.text,
                             CurrentLocalization()->JourneyPlayLevelButtonVerticalAlignment);
    // After the last level there is nothing left to play, so the button is hidden.
    _view.play.object->SetActive(_map.CanContinueJourney());
    Bind(_view.home, [this] { BackClicked(); });
    Bind(_view.menu, [] { Registry().UIManager->DisplayInGameMenu(); });
    Bind(_view.keyCountButton, [this] { ShowKeyExplanation(); });
    if (_map.IsDebugMode) {
        const kit::IconButton change = kit::AddRoundButton(_view.map->GetObject(), "ChangeJourney", "wrench");
        change.object->Rect().SetAnchor({1, 1});
        change.object->Rect().SetPosition({-70, -70});
        Bind(change, [] { Journeys().ChangeJourneySetup(); });
    }
}

void JourneyMapUiManager::StartLevel(int level) {
    if (GiveWayIfOutdated()) return;
    // Only the current level is held back, and only while a postcard is owed. A level won earlier
    // can be replayed at once.
    if (level != _map.CurrentLevelIndex || !_map.OwesPostcard()) return Journeys().StartJourneyLevel(level);
    // A player who doesn't wait for the key to arrive gets the postcard at once.
    GoOnTo(JourneyMapProgress::POSTCARD);
    // The new window finds POSTCARD as its progress, so its ShowProgress skips the key and opens
    // the postcard's popup.
    Registry().WindowManager->ReplaceWindow(_windowType, _windowType, false);
}

// A map can be outdated: it stays open when the news of its journey's end is dismissed, and turning the
// screen then rebuilds it as the map of the next journey, whose clock has not been started.
bool JourneyMapUiManager::GiveWayIfOutdated() {
    if (_map.IsDebugMode) return false;
    // The map is up to date only if its journey is still the current one and that journey's map
    // has been recorded as opened. If either fails, the caller must not start the level.
    if (Journeys().SetCurrentJourneyAndGetId() == _map.JourneyId &&
        JourneyProgress::Load(_map.JourneyId).mapOpened)
        return false;
    Journeys().OpenClassicKlondikeJourney();
    return true;
}

Routine JourneyMapUiManager::CountDown() {
    const auto show = [this](int seconds) {
        CorvelCommon::ChangeText(_view.countdown, CurrentLocalization()->CurrentJourneyCountdown(seconds));
    };
    while (true) {
        // Loaded anew each second, so that a journey completed or ended in the meantime is
        // noticed.
        const auto progress = JourneyProgress::Load(_map.JourneyId);
        // A completed journey has no end to announce, so the label keeps its last text.
        if (progress.completed) co_return;
        if (progress.HasEnded()) break;
        show(JourneysManager::GetJourneyTimeLeft(_map.JourneyId));
        co_await Seconds(1);
    }
    // The loop stops before it shows the time of an ended journey, so the zero is written here.
    show(0);
    // Turning the screen rebuilds the windows from the bottom up, and the news may lie above a menu.
    co_await EndOfFrame();
    Registry().AnalyticsManager->SendJourneyTimeEndedWhilePlayingEvent(_map.JourneyId);
    Journeys().JourneyTimeIsOver(_map.JourneyId, JourneysManager::GetSecondsSinceInstall());
}

void JourneyMapUiManager::NotReachedLevelClicked() {
    ShowNotice(CurrentLocalization()->CompleteAllPreviousLevelsFirst);
}

void JourneyMapUiManager::ShowNotice(const std::string& text) {
    WindowTexts::SetText(_view.noticeText, text);
    _view.notice->GetObject().MoveLast();  // above a popup that may have opened since
    // Without this, the end of an earlier fade would hide the newer notice too soon.
    _notice.Stop();
    _notice = Start(FadeNoticeInAndOut());
}

Routine JourneyMapUiManager::FadeNoticeInAndOut() {
    _view.notice->GetObject().SetActive(true);
    co_await CorvelCommon::FadeCanvasGroup(_view.notice, FADE, 0, 1, 0);
    co_await CorvelCommon::FadeCanvasGroup(_view.notice, FADE, 1, 0,
                                           COMPLETE_PREVIOUS_LEVELS_NOTIFICATION_DURATION - FADE);
    _view.notice->GetObject().SetActive(false);
}

void JourneyMapUiManager::BackClicked() {
    // Leave fades for a moment before the window closes, and a second tap must not open the menu
    // again.
    if (_isLeaving) return;
    const Singletons& registry = Registry();
    // When a level has just ended there is no game to go back to, so the map stays open below the menu.
    const bool stays = registry.Game->GameState == SolitaireGameState::GAME_FINISHED && IsJourneyPlayed();
    registry.UIManager->DisplayNewGameMenu(NewGameOpenSource::JOURNEY,
                                           stays ? WindowType::NEW_GAME_IN_JOURNEYS : WindowType::NEW_GAME);
    if (!stays) Start(Leave());
}

Routine JourneyMapUiManager::Leave() {
    // Set before the first wait, so that BackClicked and a window rebuilt during the fade both see
    // it.
    _isLeaving = true;
    co_await CorvelCommon::FadeCanvasGroup(_view.map, FADE, 1, 0, 0.1f);
    CloseSelf();
}
