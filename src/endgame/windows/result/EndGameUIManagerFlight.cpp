// From the opening of the window to the result: journey overlay, flight of the cards, progress and reward.
#include "board/ObjectPoolManager.h"
#include "board/SoundableActions.h"
#include "board/layouts/BaseLayoutManager.h"
#include "board/movement/MovementManager.h"
#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Span.h"
#include "core/tables/Dictionaries.h"
#include "endgame/EndGameNotificationData.h"
#include "endgame/EndGameUiData.h"
#include "endgame/flight/EndGameAnimManager.h"
#include "endgame/windows/result/EndGameThemesLevelUnlockedPopupUiManager.h"
#include "endgame/windows/result/EndGameUIManager.h"
#include "endgame/windows/result/RewardProgressBar.h"
#include "engine/cards/Card.h"
#include "rewards/themes/ThemesRewardsEndGameUiData.h"
#include "rewards/windows/albums/SolStoriesCardRewardedAnimation.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/widgets/StarsAnimationUiConnector.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

// Seconds
constexpr float BOARD_FADE = 0.3f, DIM_FADE = 0.5f, TAP_TO_SKIP_FADE = 0.2f;
constexpr float INTERVAL_UNTIL_CARDS_ANIMATIONS = 0.2f;
constexpr float TIME_FOR_STARTUP_MOVEMENT = 1.2f;
// The figure moves for exactly this long unless a skip or the closing of the window stops it.
constexpr float MINIMUM_END_GAME_ANIMATION_DURATION_IN_SECONDS = 3.5f;
constexpr float CARDS_ENDING = 0.6f;
// The overlay stays for 2 seconds at least, and waits no longer than 7 for the jumping cards.
constexpr float OVERLAY_FADE = 0.7f, OVERLAY_SHORTEST = 2, LONGEST_WAIT_FOR_JUMPS = 7;
constexpr float POPUP_FADE_OUT = 0.5f, AFTER_REWARD = 0.7f;

// Two decks of 52.
constexpr size_t FULL_FLIGHT = 104;
constexpr float PORTRAIT_LIFT = 140;  // of the cards area above the middle of the screen
// Place and scale of the cards area in landscape, when there is no progress bar
constexpr float PLAIN_BOTTOM_OFFSET = 128, PLAIN_SCALE = 1.05f;
// How far the cards area sinks when there is a progress bar. The bar lies low, and a figure at its own offset
// would touch the top of the screen.
constexpr float SINK_TOWARDS_BAR = 70;

constexpr WindowType REWARD_POPUP = WindowType::THEMES_REWARD_UNLOCKED_FROM_END_GAME;

void SetOpacityOfContainers(float alpha) {
    for (auto* container : Registry().UIManager->GetAllSolitaireUiConnectors())
        container->ChangeOpacity(alpha);
}

// The loop ends as soon as the time is over, so a step at the very end isn't guaranteed; the
// callers go on with AnimationInit or DisappearCards, which follow directly.
Routine RunTransition(EndGameAnimManager& flight, float duration) {
    for (const Span span(duration); !span.IsOver();) {
        flight.StartOrEndAnimationStep(span.Progress());
        co_await NextFrame();
    }
}

}  // namespace

Routine EndGameUIManager::RunEndGameAnimation() {
    const bool isJourney = IsFirstDisplayOfJourney();
    // WasBoardCleared is kept in the win's data, so turning the screen during the flight doesn't
    // bring the overlay back.
    if (isJourney && !Data().WasBoardCleared) {
        Registry().MovementManager->StopAllJourneyRelevantCardsJumping();
        // The loop below waits for a flag that is set either when ShowJourneyOverlay ends or when
        // the player taps.
        _showOverlayRoutine = Start(ShowJourneyOverlay());
        while (!_objectiveCompleteAnimationEnded) co_await NextFrame();
        // A tap has already started the hiding; without the test it would run twice.
        if (!_hideOverlayRoutine) _hideOverlayRoutine = Start(HideJourneyOverlay());
    }
    // Must be read before ClearBoard, which sets WasBoardCleared.
    const bool fades = _isFirstDisplay && !Data().WasBoardCleared;
    // Without a fade the layer gets its final value at once. A journey's first display is dimmed
    // even on a calm table; if it fades, the overlay has already brought the layer in, which is
    // why the later fade leaves journeys out.
    if (!fades) _view.dimLayer->SetAlpha(isJourney || !IsBackgroundCalm() ? 1 : 0);
    Registry().GameCanvasUIManager->ShowOrHideStatsAndMenuBarsIfNeeded(
        fades ? InGameUiAction::END_GAME_FIRST_DISPLAY : InGameUiAction::END_GAME_NOT_FIRST_DISPLAY);
    co_await ClearBoard(fades);
    // A new view starts with none of the messages on display, even if the previous one was closed
    // in the middle of a message.
    for (const auto& notification : Data().Notifications) notification->IsCurrentlyDisplayed = false;
    Registry().GameCanvasUIManager->HideStatsAndMenuBarBeforeEndGameAnimation();
    if (fades && !isJourney && !IsBackgroundCalm())
        Start(CorvelCommon::FadeCanvasGroup(_view.dimLayer, DIM_FADE, 0, 1, 0));

    // Kept in a member so that a skip can stop the flight.
    _runCardsAnimation = Start(RunCardsAnimation());
    co_await _runCardsAnimation;
    // With a new reward, ShowAndMoveLevelProgressBar fades the bar out itself, after the popup has
    // opened.
    if (!Levels().NewRewardUnlocked) Start(_view.progressBar->FadeOut());
    // A skip may have begun the ending already, and it must run once only.
    if (!_endCardsAnimation) _endCardsAnimation = Start(EndCardsAnimation());
}

Routine EndGameUIManager::ClearBoard(bool fades) {
    // Set before the first wait, so a screen turned in the middle of the fade treats the board as
    // cleared.
    Data().WasBoardCleared = true;
    for (const Span span(fades ? BOARD_FADE : 0); !span.IsOver();) {
        SetOpacityOfContainers(1 - span.Progress());
        co_await NextFrame();
    }
    // The last step of the loop may stop short of full progress, so the rest is removed here.
    SetOpacityOfContainers(0);
    if (fades) co_return;
    // A new layout opens the windows first and arranges the board afterwards.
    co_await NextFrame();
    SetOpacityOfContainers(0);
}

// --- The flight

Routine EndGameUIManager::RunCardsAnimation() {
    EndGameUiData& data = Data();
    // Once the cards have vanished, or if there are none, the sequence goes straight on to its
    // ending.
    if (data.DidAllCardsDisappeared || Hub().CardsUIConnectors.empty()) co_return;
    // Chosen once per win and kept, so a turned screen continues with the same figure.
    if (!data.Figure) data.Figure = Hub().GetEndGameAnimation();
    // The area needs its final size before cards move in and the figure is fitted to it.
    PlaceCardsArea(Dictionaries::EndGameAnimations()[*data.Figure]);
    std::vector<CardUIConnector*> cards;
    // True until the flight has been set up once. After that the cards on their paths are in the
    // win's data and merely move to the new area.
    if (data.ShouldCreateAnimManager) {
        cards = CollectCards();
    } else {
        ResumeFlight();
    }
    co_await Seconds(INTERVAL_UNTIL_CARDS_ANIMATIONS);

    // Remembered so that a skip can still do what follows the bar, namely open the reward popup.
    _wasProgressBarStarted = Levels().ShowRewardNumberOfWinsProgress;
    if (_wasProgressBarStarted) _progressBarRoutine = Start(ShowAndMoveLevelProgressBar());
    _view.tapToSkip.object->SetActive(true);
    Start(CorvelCommon::FadeCanvasGroup(_view.tapToSkip.object->Get<Group>(), TAP_TO_SKIP_FADE, 0, 1, 0));
    if (data.ShouldCreateAnimManager) {
        // Has to exist before FillUpFlight, which reads the figure's parameters from it.
        data.AnimManager = std::make_shared<EndGameAnimManager>(*data.Figure, _view.cardsArea->Rect());
        data.AnimManager->AssignCards(FillUpFlight(cards));
        // Cleared before the next wait: if the screen is turned during the start-up movement, the
        // next view resumes this flight and puts the cards directly on the figure.
        data.ShouldCreateAnimManager = false;
        co_await RunTransition(*data.AnimManager, TIME_FOR_STARTUP_MOVEMENT);
    }
    data.AnimManager->AnimationInit();
    for (const Span span(MINIMUM_END_GAME_ANIMATION_DURATION_IN_SECONDS); !span.IsOver();) {
        data.AnimManager->NextAnimationStep();
        co_await NextFrame();
    }
    _view.tapToSkip.object->SetActive(false);
}

void EndGameUIManager::PlaceCardsArea(const EndGameAnimationParameters& shape) {
    const Vector2 room = _view.endGameArea->Rect().Size();
    // With a room of 1080 x 1920 and cards 120 wide, side is 1020 and bottom 140 - 510 = -370,
    // which puts the centre of the square 140 above the middle of the screen.
    float side = std::min(room.x, room.y) - Registry().LayoutManager->CardWidthWithScale / 2;
    float bottom = PORTRAIT_LIFT - side / 2;
    // In landscape the height above the offset sets the limit. Without a bar, a room of 1920 x
    // 1080 gives min(1920, 952) * 1.05 = 999.6 for the side and 128 - 540 = -412 for the bottom.
    // With a bar, offset and scale come from the figure, and the area sinks by a further 70.
    if (!_isPortrait) {
        const bool hasBar = Levels().ShowRewardNumberOfWinsProgress;
        const float offset = hasBar ? shape.BottomOffset : PLAIN_BOTTOM_OFFSET;
        side = std::min(room.x, room.y - offset) *
               (hasBar ? shape.GetScale(Hub().AspectRatioType) : PLAIN_SCALE);
        bottom = offset - room.y / 2 - (hasBar ? SINK_TOWARDS_BAR : 0);
    }
    _view.cardsArea->Rect().SetSize({side, side});
    // The position is that of the lower left corner, measured from the middle, so the square is
    // centred horizontally.
    _view.cardsArea->Rect().SetPosition({-side / 2, bottom});
}

// The game's cards, face up and in the order in which they were drawn.
std::vector<CardUIConnector*> EndGameUIManager::CollectCards() {
    // A copy, so that leaving out hidden views doesn't remove them from the hub's list.
    std::vector<CardUIConnector*> cards = Hub().CardsUIConnectors;
    // Hidden views belong to copies of cards that the rules made to try a move.
    std::erase_if(cards, [](const CardUIConnector* card) { return !card->GetObject().IsSelfActive(); });
    // Must happen before the loop, which gives the cards a new parent and with it new sibling
    // indices. Moving them in this order keeps their overlap.
    std::ranges::sort(cards, {},
                      [](const CardUIConnector* card) { return card->GetObject().SiblingIndex(); });
    for (CardUIConnector* card : cards) {
        // A jump left running would go on moving the card during the flight.
        card->StopCardJourneyJump(true);
        card->TakeOver();
        card->Card->Flip(true, true);
        card->Rect().SetAngles({});
        card->SetHighlight(true, true, 0);
        card->GetObject().SetParent(*_view.cardsArea);
    }
    return cards;
}

// Copies, drawn behind the others, replace the cards that the game lacks for two decks.
std::vector<Ref<Object>> EndGameUIManager::FillUpFlight(const std::vector<CardUIConnector*>& cards) {
    std::vector<Ref<Object>> all;
    for (const CardUIConnector* card : cards) all.emplace_back(card->GetObject());
    // The test for an empty list also protects the remainder below from a division by zero.
    if (cards.empty() || !Data().AnimManager->AnimationParameters.Force104Cards) return all;
    // Goes round the cards as often as needed: 52 cards are copied once each, while 40 cards need
    // 64 copies, the first 24 of them being copied twice.
    for (size_t next = 0; all.size() < FULL_FLIGHT; ++next) {
        const CardUIConnector& source = *cards[next % cards.size()];
        CardUIConnector* copy = Registry().ObjectPoolManager->GetGameCardObjectFromPool(source.Card);
        copy->GetObject().SetParent(*_view.cardsArea, false);
        // First among the siblings means drawn first, so the copy starts hidden behind its source,
        // at whose place and scale it is put below.
        copy->GetObject().MoveFirst();
        copy->Rect().SetLocalPosition(source.Rect().LocalPosition());
        copy->Rect().SetScale(source.Rect().Scale());
        // From here on the copy counts as one of the game's cards. The list being walked is a
        // separate one, so this doesn't disturb the loop.
        Hub().CardsUIConnectors.push_back(copy);
        all.emplace_back(copy->GetObject());
    }
    return all;
}

// The cards belong to the game and outlive this view. Those that have flown stay hidden until the next view
// takes them.
void EndGameUIManager::ReturnCardsToBoard() {
    for (Object* card : _view.cardsArea->Children()) {
        card->SetParent(*Registry().InspectorData->boardAreaRT);
        // Before the flight is set up the cards must stay active, because the next view collects
        // them anew and CollectCards drops hidden ones. Afterwards ResumeFlight finds them through
        // their paths and shows them again.
        if (Data().AnimManager) card->SetActive(false);
    }
}

// The screen was turned: the same cards stand on the same figure in the new area.
void EndGameUIManager::ResumeFlight() {
    // Exists whenever ShouldCreateAnimManager is false, since RunCardsAnimation creates it before
    // clearing that flag.
    EndGameAnimManager& flight = *Data().AnimManager;
    std::vector<Object*> cards;
    for (const EndGamePath& path : flight.Paths) {
        for (const Ref<Object>& card : path.Cards) cards.push_back(card.get());
    }
    // The paths list the cards by their place on the figure. Sorting by sibling index restores the
    // drawing order, which the cards kept when they were returned to the board.
    std::ranges::sort(cards, {}, &Object::SiblingIndex);
    for (Object* card : cards) {
        card->SetParent(*_view.cardsArea, false);
        card->SetActive(true);
    }
    flight.FitInto(_view.cardsArea->Rect());
    flight.AnimationInit();
    // One step right away puts the cards on the figure in its new size, as RunCardsAnimation
    // pauses before its own first step.
    flight.NextAnimationStep();
}

Routine EndGameUIManager::EndCardsAnimation() {
    // Holds its own share of the flight, which therefore lives through the waiting below.
    if (const auto flight = Data().AnimManager) {
        flight->PrepareAnimationEnd();
        co_await RunTransition(*flight, CARDS_ENDING);
        flight->DisappearCards();
    } else {
        co_await EndOfFrame();
        co_await EndOfFrame();
    }
    for (Object* card : _view.cardsArea->Children()) card->SetActive(false);
    // From now on a rebuilt screen flies no cards.
    Data().DidAllCardsDisappeared = true;
    // While the popup of a new reward is open the result is held back; after a claim
    // FlyClaimedReward shows it.
    if (!Levels().NewRewardUnlocked || !Registry().WindowManager->IsWindowOpen(REWARD_POPUP))
        ShowEndGameScreen();
}

void EndGameUIManager::EndLevelProgressBarAndCardsAnimations() {
    if (!IsOpen()) return;
    _view.tapToSkip.object->SetActive(false);
    // Flight and bar stop before their objects are hidden, so neither goes on working with them.
    _runCardsAnimation.Stop();
    _progressBarRoutine.Stop();
    // A bar that was cut short must still lead to the reward popup. The flag is cleared so that a
    // second skip doesn't ask for it again. This comes before the ending is started, which checks
    // whether the popup is open.
    if (std::exchange(_wasProgressBarStarted, false)) ProgressBarFadeOutFinished();
    _showOverlayRoutine.Stop();
    _hideOverlayRoutine.Stop();
    _view.journey.group->GetObject().SetActive(false);
    _view.progressBar->Hide();
    if (!_endCardsAnimation) _endCardsAnimation = Start(EndCardsAnimation());
}

// --- The ladder of themes

Routine EndGameUIManager::ShowAndMoveLevelProgressBar() {
    co_await _view.progressBar->ShowWin(Levels());
    // The popup opens while the bar is still in sight, because its badge starts from the bar's
    // marker; the bar fades afterwards.
    ProgressBarFadeOutFinished();
    if (Levels().NewRewardUnlocked) co_await _view.progressBar->FadeOut();
}

void EndGameUIManager::ProgressBarFadeOutFinished() {
    WindowManager& windows = *Registry().WindowManager;
    // May be reached both by the bar's routine and by a skip, so a popup that is open, or a reward
    // already being claimed, rules out another opening.
    if (Levels().NewRewardUnlocked && !Levels().RewardClaimInProcess && !windows.IsWindowOpen(REWARD_POPUP))
        windows.OpenWindow(REWARD_POPUP, true);
}

std::optional<Vector2> EndGameUIManager::NextLevelMarkerPosition() const {
    return IsOpen() ? std::optional(_view.progressBar->NextLevelPosition()) : std::nullopt;
}

void EndGameUIManager::ShowRewardClaimedAnimation() {
    // The picture to fly is copied from the popup, so without one there is nothing to do.
    if (!IsOpen() || !Registry().EndGameLevelUnlockedPopupUiManager) return;
    _rewardRoutine.Stop();
    // The stopped routine no longer looks after its copy, so a repeated call removes it before a
    // new one is made.
    if (_rewardCopy) _rewardCopy->Destroy();
    _rewardRoutine = Start(FlyClaimedReward());
}

Routine EndGameUIManager::FlyClaimedReward() {
    const auto popup = Registry().EndGameLevelUnlockedPopupUiManager;
    auto& animation = SolStoriesCardRewardedAnimation::Build(*_view.endGameArea);
    _rewardCopy = animation.GetObject();
    // The picture is copied and handed to the animation before the popup fades, so it stays in
    // sight while the original disappears.
    animation.AddRewardSpriteToAnimationGO(popup->CopyReward());
    co_await popup->FadeOut(POPUP_FADE_OUT);
    const Rectangle& button = _view.themesButton->Rect();
    // Aims slightly below the button's origin: for a button 200 high, by 16 in portrait and by 4
    // in landscape.
    const Vector2 destination = button.ToWorld({0, -button.Height() * (_isPortrait ? 0.08f : 0.02f)});
    co_await animation.PlayRewardedThemeAnimation(destination);
    co_await Seconds(AFTER_REWARD);
    // The popup has been invisible since its fade; it is closed before the result appears.
    Registry().WindowManager->CloseWindow(REWARD_POPUP, false, false);
    ShowEndGameScreen();
}

// --- The journey overlay

Routine EndGameUIManager::ShowJourneyOverlay() {
    // Runs from the start of the overlay, beside the wait for the jumps: if these end after 1.2
    // seconds the overlay still stays for 2, and if they don't end, it goes on when the longest
    // wait is over.
    const Span shortest(OVERLAY_SHORTEST);
    MovementManager& movement = *Registry().MovementManager;
    _view.journey.group->GetObject().SetActive(true);
    _view.journey.tapToSkip->GetObject().SetActive(false);
    Start(CorvelCommon::FadeCanvasGroup(_view.dimLayer, OVERLAY_FADE, 0, 1, 0));
    Hub().PlaySFX(SoundableActions::JOURNEY_WELL_DONE);
    Start(CorvelCommon::FadeCanvasGroup(_view.journey.group, OVERLAY_FADE, 0, 1, 0));
    _view.journey.stars->StartStarsSparkle();
    Start(ActivateJourneyObjectiveCompleteTapToSkipArea());
    // A new layout, which may have opened this window, stops all jumps in its frame.
    co_await NextFrame();
    movement.ManageJourneyRelevantCardsJumpingLevelWon();
    for (const Span longest(LONGEST_WAIT_FOR_JUMPS);
         !movement.DidJourneyLevelWinningCardsFinishJumping && !longest.IsOver();)
        co_await NextFrame();
    while (!shortest.IsOver()) co_await NextFrame();
    // Releases the waiting loop in RunEndGameAnimation, which then hides the overlay.
    _objectiveCompleteAnimationEnded = true;
}

Routine EndGameUIManager::ActivateJourneyObjectiveCompleteTapToSkipArea() {
    // Taps made while the overlay is still fading in don't skip it.
    co_await Seconds(OVERLAY_FADE);
    _view.journey.tapToSkip->GetObject().SetActive(true);
}

Routine EndGameUIManager::HideJourneyOverlay() {
    // A tap or the time limit may have ended the overlay while cards were still jumping.
    Registry().MovementManager->StopAllJourneyRelevantCardsJumping();
    Hub().PlaySFX(SoundableActions::CARDS_DANCE);
    // Taps now belong to the flight, which begins below the fading overlay.
    _view.journey.group->SetTakesTaps(false);
    co_await CorvelCommon::FadeCanvasGroup(_view.journey.group, OVERLAY_FADE, 1, 0, 0);
    _view.journey.group->GetObject().SetActive(false);
}

void EndGameUIManager::ObjectiveCompleteClickedToSkip() {
    // Stopped first, so the routine doesn't go on waiting for jumps behind a hidden overlay.
    _showOverlayRoutine.Stop();
    // If the flag was already set, by an earlier tap or by the routine's own end, the hiding is
    // started elsewhere and this tap changes nothing.
    if (std::exchange(_objectiveCompleteAnimationEnded, true)) return;
    // Stored together with the flag, without a wait between them, so RunEndGameAnimation finds the
    // hiding under way and doesn't start it again.
    _hideOverlayRoutine = Start(HideJourneyOverlay());
}
