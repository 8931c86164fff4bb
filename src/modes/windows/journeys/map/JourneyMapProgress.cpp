// After a win: the key flies into its slot, the third one earns the postcard, and the path leads on.
#include "board/SoundableActions.h"
#include "core/common/CorvelCommon.h"
#include "modes/journeys/JourneyBadgeType.h"
#include "modes/journeys/JourneyTitleEnum.h"
#include "modes/journeys/JourneysManager.h"
#include "modes/windows/journeys/map/JourneyKeySlots.h"
#include "modes/windows/journeys/map/JourneyMapUiManager.h"
#include "modes/windows/journeys/map/JourneyPath.h"
#include "runtime/scene/Scene.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/widgets/WayBack.h"
#include "ui/windowing/WindowTexts.h"

namespace {

constexpr float POSTCARD_WIDTH = 700;
constexpr float ARRIVAL = 1;        // of the postcard in its popup
constexpr float SLIDE = 2;          // of the next stage's postcard into the head
constexpr float SLIDE_FROM = -700;  // beyond the edge of the screen
constexpr float GLOW = 0.17f;

}  // namespace

// Picks up where _map.Progress says the show stopped: at KEY the key flies first, at POSTCARD the
// handing over comes at once. GoOnTo records the postcard and the path before each begins.
Routine JourneyMapUiManager::ShowProgress() {
    using enum JourneyMapProgress;
    if (_map.OwesPostcard()) {
        // Stage() already counts the stage that comes next, so the postcard earned belongs to the
        // one before.
        const int stage = _map.Stage() - 1;
        ShowPostcard(stage);
        if (_map.Progress == KEY) {
            co_await ReceiveKey(JourneyKeys::KEYS_IN_STAGE, stage);
            co_await CelebrateKeys();
        }
        // CelebrateKeys has already faded the slots out, but a show that begins at POSTCARD skips
        // it. While hidden, the slots change to the new stage's keys.
        _view.keyCount->SetAlpha(0);
        GoOnTo(POSTCARD);
        co_await HandOverPostcard(stage);
        _view.keySlots->Show(_map.KeysInStage(), _map.Stage());
        Start(CorvelCommon::FadeCanvasGroup(_view.keyCount, 0.5f, 0, 1, 0));
    } else if (_map.Progress == KEY && _map.KeysIndices.IsKey(_map.CurrentLevelIndex - 1)) {
        // CurrentLevelIndex is the next level to play, so the one just won is CurrentLevelIndex -
        // 1.
        co_await ReceiveKey(_map.KeysInStage(), _map.Stage());
    }
    GoOnTo(PATH);
    if (_map.CanContinueJourney())
        co_await _path->WalkTo(_map.CurrentLevelIndex);
    else
        ShowJourneyCompletedPopUp();
    GoOnTo(NONE);
}

void JourneyMapUiManager::GoOnTo(JourneyMapProgress progress) {
    _map.Progress = progress;
    Journeys().JourneyMapProgressed(_map.JourneyId, progress);
}

Routine JourneyMapUiManager::ReceiveKey(int keys, int stage) {
    return _view.keySlots->Receive(keys, stage, _path->ButtonOf(_map.CurrentLevelIndex - 1).Icon(),
                                   _view.flights);
}

Routine JourneyMapUiManager::CelebrateKeys() {
    Start(CorvelCommon::FadeImage(_view.keyCountGlow, 0.3f, 0, 1, 0));
    const Ref<Object> keys = _view.keyCount->GetObject();
    co_await CorvelCommon::ChangeScaleGradually(keys, 0.5f, 1.2f, 1.2f, Easing(Ease::IN_OUT_SINE));
    co_await CorvelCommon::ChangeScaleGradually(keys, 0.5f, 1, 1, Easing(Ease::IN_OUT_SINE));
    co_await CorvelCommon::FadeCanvasGroup(_view.keyCount, 0.5f, 1, 0, 0);
    // The glow is a child of the faded group. Left at full alpha, it would shine again once
    // ShowProgress fades the group back in.
    _view.keyCountGlow->SetAlpha(0);
}

Routine JourneyMapUiManager::HandOverPostcard(int stage) {
    Journeys().SetCurrentMapOpenWindow(JourneyMapOpenWindow::NONE);
    Play(SoundableActions::SOL_STORIES_REVEAL_PIECE);
    const BaseLocalization& texts = *CurrentLocalization();
    journey::Panel popup = OpenPopup(
        "Postcard", texts.JourneyTitle(static_cast<JourneyTitleEnum>(_map.JourneyId)), 0.5f, ARRIVAL);
    const Vector2 small = _view.postcardPlace->Rect().Size();
    // Keeps the proportions: in portrait the place is 330 by 227, so the factor is 700 / 330 =
    // 2.12 and the height about 481.5.
    const Vector2 large = small * (POSTCARD_WIDTH / small.x);
    Object& place = kit::Wants(kit::Filling(*popup.body, "PostcardArea"), large + Vector2(0, 60));
    kit::AddRays(place, _isPortrait ? 1040 : 1300, kit::look::GOLD.WithAlpha(0.45f));
    // Cleared before the button is bound, so an answer to an earlier popup can't count for this
    // one.
    _wasPopupAnswered = false;
    const kit::TextButton claim = popup.AddButton("Claim", true);
    Bind(claim, texts.Claim, [this] {
        _wasPopupAnswered = true;
        // Recorded at the tap, not after the closing animations, so leaving the map during those
        // doesn't set the progress back to the postcard.
        GoOnTo(JourneyMapProgress::PATH);
    });
    claim.button->GetObject().Add<WayBack>();
    // PlaceIn reads the position of the postcard's area further down, so the popup must be laid
    // out by then.
    GetScene().LayOut(*popup.object);

    // The flying postcard is a copy that belongs to the map, not to the popup, so it outlasts the
    // popup. It starts with the place, width and tilt of the one in the head, which fades out
    // meanwhile.
    Object& map = _view.map->GetObject();
    const Ref<Object> postcard =
        journey::AddPostcard(map, *_design, static_cast<JourneyBadgeType>(stage), small.x);
    postcard->Rect().SetLocalPosition(PlaceIn(map, *_view.postcardPlace));
    postcard->Rect().SetAngle(_view.postcardPlace->Rect().Angles().z);
    Start(CorvelCommon::FadeCanvasGroup(_postcard, 0.5f, 1, 0, 0));
    co_await Fly(postcard, ARRIVAL, PlaceIn(map, place), large);
    co_await WaitForAnswer();

    if (_map.CanContinueJourney()) {
        ShowPostcard(_map.Stage());
        const Vector2 outside(kit::AlongReading(SLIDE_FROM), 0);
        Start(CorvelCommon::MoveRT(_postcard->GetObject(), outside, -outside, SLIDE, true));
    } else {
        // No stage follows, so the key slots go for good, and the fade that ShowProgress starts
        // afterwards has nothing to show.
        _view.keyCount->GetObject().SetActive(false);
    }
    // Started without waiting, so the popup closes while the postcard flies to the menu.
    Start(ClosePopup(popup));
    co_await PutPostcardAway(postcard);
}

// The postcard flies into the menu, where the collectibles are.
Routine JourneyMapUiManager::PutPostcardAway(Ref<Object> postcard) {
    static const Vector3 WHOLE(1, 1, 1), TINY(0.07f, 0.07f, 0), TILTED(0, 0, -10), TURNED(0, 0, -360);
    Play(SoundableActions::SOL_STORIES_REWARDED_CARD_FLY_TO_BUTTON);
    co_await CorvelCommon::MoveObjectLocalPositionWhileChangingScaleAndRotation(
        postcard, 1, postcard->Rect().LocalPosition().Flat(),
        PlaceIn(*postcard->Parent(), *_view.menu.object), WHOLE, TINY, TILTED, TURNED);
    Play(SoundableActions::SOL_STORIES_CARD_GLOW);
    // The shrunken postcard goes before the menu button lights up and dims again, 0.17 seconds
    // each way.
    postcard->Destroy();
    co_await CorvelCommon::FadeImage(_view.menuGlow, GLOW, 0, 1, 0);
    co_await CorvelCommon::FadeImage(_view.menuGlow, GLOW, 1, 0, 0);
}
