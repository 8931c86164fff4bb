/*
 * Shows the player what to do next while a chapter runs. A loop polls the game, updates the ring
 * and, once the delays have passed, asks OnboardingScript for a hint. A card hint plays the move
 * with copies of the cards and a hand on top, while a stock hint leaves a pulsing hand on the
 * stock until it is destroyed.
 */
#include "board/layouts/BaseLayoutManager.h"
#include "board/movement/Move.h"
#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/time/Clock.h"
#include "tutorials/onboarding/OnboardingUiData.h"
#include "tutorials/windows/onboarding/OnboardingUiManager.h"
#include "ui/hub/UiManager.h"

namespace {

constexpr int MIN_DELAY_BEFORE_FIRST_HINT_IN_SECONDS = 3;
constexpr int MIN_DELAY_BETWEEN_HINTS_IN_SECONDS = 1;
constexpr int MIN_DELAY_FROM_PLAYER_TAP_IN_SECONDS = 1;
constexpr double SECONDS_BETWEEN_CHECKS = 0.15;
constexpr float HAND_BELOW_TOP_OF_RUN = 0.15f;  // as a fraction of a card's height

}  // namespace

// Has no end of its own and runs until the window's routines are stopped. The registry is read
// anew after each wait, so no reference to a game is kept across it.
Routine OnboardingUiManager::AutoHintCoroutine() {
    for (;;) {
        co_await Seconds(SECONDS_BETWEEN_CHECKS);
        const Singletons& registry = Registry();
        const UiManager& screen = *registry.UIManager;
        // While cards are dragged or moving, neither hints nor the ring are updated, since both
        // happen in ShowNextHint.
        if (!_chapterWon && !screen.IsDragInProcess() && !screen.IsMovementInProcess())
            ShowNextHint(*registry.Game);
    }
}

void OnboardingUiManager::ShowNextHint(BaseGameController& game) {
    // Comes before the delay check, so progress shows even while hints are held back.
    FillProgressCircle(game.HowManyCardsInFoundations(), OnboardingScript::CardsOf(_chapterNumber));
    if (ShouldNotShowHint(game)) return;
    const OnboardingHint hint =
        OnboardingScript(game, _uiData->Says, Clock::Now() - _lastHintTime).Next(_chapterNumber);
    // Without a hint the current text stays in the bubble.
    if (hint.hand == OnboardingHint::Hand::NONE) return;
    SetText(hint.says);
    if (hint.hand == OnboardingHint::Hand::CARD) ShowHint(game, hint.card, hint.destination);
    if (hint.hand == OnboardingHint::Hand::STOCK) ShowHintStock(game);
}

// All three delays must have passed. For a chapter started at 10.0 the first hint can come at
// 13.0, but a tap at 12.8 holds it back until 13.8.
bool OnboardingUiManager::ShouldNotShowHint(const BaseGameController& game) const {
    const double now = Clock::Now();
    return now - _startChapterTime < MIN_DELAY_BEFORE_FIRST_HINT_IN_SECONDS ||
           now - _lastHintTime < MIN_DELAY_BETWEEN_HINTS_IN_SECONDS ||
           now - game.LastPlayerTapTime < MIN_DELAY_FROM_PLAYER_TAP_IN_SECONDS;
}

void OnboardingUiManager::ShowHint(BaseGameController& game, Card* card, BaseSolitaireObject* destination) {
    // Only card hints set this time; a stock hint doesn't restart the delay.
    _lastHintTime = Clock::Now();
    const Singletons& registry = Registry();
    UiManager& screen = *registry.UIManager;
    // On a pile the copies land behind the cards already there: with 4 cards and a run of 3 they
    // take positions 4, 5 and 6. Elsewhere counting starts at 0.
    int position = destination->ContainerType == ContainerType::PILE ? destination->CardsCount() : 0;
    CardUIConnector* const hinted = card->CardUIConnector.get();
    CardUIConnector* copy = nullptr;
    // The run must hold at least one card, because the last copy is used after the loop.
    const std::vector<Card*> run = game.GetCardsToMove(card);
    for (const Card* moved : run) {
        CardUIConnector* const view = moved->CardUIConnector.get();
        auto move = std::make_shared<Move>(view, hinted, destination->UIConnector(), position++);
        copy = screen.CreateCardCopyForHint(view);
        move->CompleteDataForHintMove(copy, 1, 1, std::nullopt);
        screen.AddMove(std::move(move));
    }
    // The hand lies on the last copy, above all others, and points at the first.
    Image& hand = AddPointingHand(copy->GetObject());
    copy->handPointerImage = hand;
    copy->handPointerGO = hand.GetObject();
    if (run.size() > 1) {
        // For a run, the hand moves up to the card that would be grabbed, slightly below its top
        // edge. A card height of 200 at a canvas scale of 0.5 gives 0.15 * 200 * 0.5 = 15.
        const float below =
            HAND_BELOW_TOP_OF_RUN * registry.LayoutManager->CardHeightWithScale * screen.GetGameCanvasScale();
        hand.Rect().SetWorldPosition(
            {hand.Rect().WorldPosition().x, hinted->Rect().WorldArea().Top() - below});
    }
    // Comes last, when all moves of the run are queued and the hand is in place.
    screen.FlushMovement();
}

void OnboardingUiManager::ShowHintStock(const BaseGameController& game) {
    // Leaves a hand that is already pulsing alone, and shows none when stock and waste are both
    // empty and there is nothing to turn.
    if (_showHintStockCoroutine || (game.Stock->IsEmpty() && game.Waste->IsEmpty())) return;
    DestroyStockHintHand();
    // An empty stock has no top card, so the hand goes on its empty place instead.
    const Card* top = game.Stock->TopCard();
    _handRT =
        AddPointingHand(top ? top->CardUIConnector->GetObject() : game.Stock->UIConnector()->GetObject())
            .GetObject();
    _showHintStockCoroutine = Start(PulseHand(_handRT));
}

Routine OnboardingUiManager::PulseHand(Ref<Object> hand) {
    // Destroying the hand empties the reference, which ends the loop and lets ShowHintStock start
    // a new one later.
    while (hand) {
        co_await CorvelCommon::ChangeScaleGradually(hand, 1, 0.7f, 0.7f);
        co_await Seconds(0.1);
        co_await CorvelCommon::ChangeScaleGradually(hand, 1, 1, 1);
        co_await Seconds(0.5);
    }
}

void OnboardingUiManager::DestroyStockHintHand() {
    if (_handRT) _handRT->Destroy();
}

void OnboardingUiManager::TerminateAnimations() {
    // The pulse is stopped first, so it can't go on scaling a hand that is being destroyed.
    _showHintStockCoroutine.Stop();
    DestroyStockHintHand();
}
