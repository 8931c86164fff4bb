/*
 * Animates the picture of one card with routines that advance once a frame: flights, hints, turns,
 * glows and jumps. StartMovement and Flip take a Move and end by passing it to
 * Screen().MoveCompleted, at once for an inactive card and otherwise at the end of the routine
 * they start. Flights shrink _flight, the offset from the card's home, while jumps go through
 * Sway. Flights, memory flips and jumps keep their handles so that they can be stopped midway.
 * Jumps wait until IsInMovement is cleared, so a jump never begins during a flight.
 */
#include "board/layouts/BaseLayoutManager.h"
#include "board/movement/Move.h"
#include "board/movement/MovementManager.h"
#include "board/views/CardPicture.h"
#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/common/Span.h"
#include "engine/cards/BaseSolitaireObject.h"
#include "runtime/base/Chance.h"
#include "runtime/scene/Object.h"
#include "runtime/time/Clock.h"
#include "ui/hub/UiManager.h"

namespace {

MovementManager& Movement() { return *Registry().MovementManager; }

}  // namespace

// --- Flights

void CardUIConnector::StartMovement(std::shared_ptr<Move> move) {
    Screen().MoveStarted(*move);
    // False keeps the stored jump progress, so that a later Jump takes up the running beat without
    // waiting.
    StopCardJourneyJump(false);
    TakeOver();
    if (move->MoveType == MoveType::HINT) {  // the copy of a card belongs to no container
        _home = move->DestinationPosition;
        // The offset makes up for the new home: a copy at x 100 bound for 300 gets -200, and home
        // plus offset is still 100.
        _flight = Rect().Position() - _home;
    }
    if (!IsActive()) {  // a card that is out of sight arrives at once
        ReturnHome();
        Screen().MoveCompleted(*move);
        return;
    }
    // A flight without duration ends, and may begin another, before Start returns: its dead handle must not
    // replace that of the new flight.
    _movementCoroutine = {};
    const Running flight = Start(move->MoveType == MoveType::HINT ? ShowHint(move) : Fly(move));
    if (flight) _movementCoroutine = flight;
}

// Stopping the routine means it never reaches its own MoveCompleted. The rest of the way passes
// from _flight to _glide: a card halted 40 short of home has those 40 added to the glide.
void CardUIConnector::TerminateMovement() {
    _movementCoroutine.Stop();
    // The next redraw brings the card home.
    _glide += std::exchange(_flight, {});
}

// Shrinks _flight to zero within the duration. A path, if there is one, gives the offset for each
// progress; without one the offset is eased from its value at the start.
Routine CardUIConnector::Travel(float duration, PathFunction path) {
    const Vector2 start = _flight;
    for (const Span span(duration); !span.IsOver();) {
        const float progress = span.Progress();
        _flight = path ? path(progress) : CorvelCommon::SmootherStep(start, {}, progress);
        Place();
        co_await NextFrame();
    }
    // The last frame drawn usually lies a little before the end, so the exact home is set here.
    _flight = {};
    Place();
}

Routine CardUIConnector::Fly(std::shared_ptr<Move> move) {
    IsInMovement = true;
    GetObject().MoveLast();
    const bool glows = move->IsMagicWandMove && !move->IsUndo;
    if (glows) EnableMagicWandGlow(0.2f);
    const PathFunction path = GetCardMovementFunction(_flight, {}, move->MovementType);
    co_await Travel(move->Duration, path);
    // A path may turn the card on its way, and one long frame can skip the whole flight.
    if (path) path(1);
    // Cleared before MoveCompleted, which may begin the card's next flight: clearing it afterwards
    // would wipe out the flag that the new flight has just set.
    IsInMovement = false;
    if (glows) Start(DisableMagicWandGlowAfterDelay(0.2f, 0));
    Screen().MoveCompleted(*move);
}

Routine CardUIConnector::ShowHint(std::shared_ptr<Move> move) {
    // The fade below leaves the picture at alpha 0, so it has to be made opaque again before it
    // can show another hint.
    image->SetAlpha(1);
    IsInMovement = true;
    GetObject().MoveLast();
    const PathFunction none;
    co_await Travel(move->Duration, none);
    const float fade = Movement().durationOfChangeHintAlpha, rest = Movement().delayBetweenHints;
    // Started but not awaited, so the hand fades alongside the card. Only the card's own fade
    // holds back MoveCompleted.
    if (handPointerImage) Start(CorvelCommon::FadeImage(handPointerImage, fade, 1, 0, 0));
    const Ref<Image> picture = image;
    co_await CorvelCommon::FadeImage(picture, fade, picture->GetColor().a, 0, rest);
    IsInMovement = false;
    Screen().MoveCompleted(*move);
}

// --- Turns

void CardUIConnector::Flip(std::shared_ptr<Move> move) {
    if (IsActive()) {
        // The side is read now and handed over by value. The card itself changes at once while its
        // picture follows, so by the middle of the turn it may already face another way.
        Start(TurnOver(std::move(move), Card->IsFacingFront));
        return;
    }
    ChangeCardImage();
    Screen().MoveCompleted(*move);
}

// Turns in two halves and swaps the picture at 90 degrees, when the card is seen edge on and the
// change doesn't show. A move of 0.4 seconds gives 0.2 to each half.
Routine CardUIConnector::TurnOver(std::shared_ptr<Move> move, bool toFront) {
    if (move->IsMagicWandMove && Card->IsFacingFront) EnableMagicWandGlow(0.2f);
    const float half = move->Duration / 2;
    co_await Turn(0, 90, half);
    // Asked for only now, since the theme may have changed while the card turned.
    image->SetSprite(Screen().GetCardSprite(Card->Suit, Card->Rank, toFront));
    image->SetColor(Screen().GetCardHighlightColor(move->CardShouldBeHighlightedAfterFlip));
    co_await Turn(90, 0, half);
    _isHighlighted = move->CardShouldBeHighlightedAfterFlip;
    if (move->IsMagicWandMove) Start(DisableMagicWandGlowAfterDelay(0.5f, 0.1f));
    Screen().MoveCompleted(*move);
}

// Turns around the vertical axis at an even pace: from 0 to 90, half the duration gives 45. The
// line after the loop sets the exact end, on which the next half builds.
Routine CardUIConnector::Turn(float from, float to, float duration) {
    for (const Span span(duration); !span.IsOver();) {
        const float progress = span.Progress();
        Rect().SetAngles({0, Lerp(from, to, progress), 0});
        co_await NextFrame();
    }
    Rect().SetAngles({0, to, 0});
}

void CardUIConnector::FlipMemory(const SpritePtr& newSprite, bool isMagicWandMove) {
    if (GetObject().IsSelfActive())
        _flipMemoryCoroutine = Start(TurnOverInMemory(newSprite, isMagicWandMove));
}

void CardUIConnector::StopFlipMemory() { _flipMemoryCoroutine.Stop(); }

// Turns the card like TurnOver, but belongs to no Move and so reports nothing when it is done.
Routine CardUIConnector::TurnOverInMemory(SpritePtr face, bool isMagicWandMove) {
    if (isMagicWandMove) EnableMagicWandGlow(0.2f);
    const float half = Movement().memoryDurationOfFlipAnimation / 2;
    co_await Turn(0, 90, half);
    // A given face is shown as it is; without one ChangeCardImage sets the picture.
    if (face) {
        image->SetSprite(face);
    } else {
        ChangeCardImage();
    }
    co_await Turn(90, 0, half);
    _flipMemoryCoroutine = {};
    if (isMagicWandMove) Start(DisableMagicWandGlowAfterDelay(0.5f, 0.1f));
}

namespace {

// A free function, because the object that runs this routine may outlive the card.
Routine FallAway(Ref<CardUIConnector> card, bool fallToTheRight, float cardHeight) {
    const float duration = Movement().memoryDurationOfFlipAnimation;
    // A random factor of 0.75 gives 30 degrees for a fall to the right and -30 for one to the
    // left.
    const float angle = Chance::Between(0.5f, 1) * (fallToTheRight ? 40.f : -40.f);
    const float startScale = card->Rect().Scale().x, endScale = 0.8f * startScale;
    card->Rect().SetPivot({0.5f, 0.5f});
    // Lowered together with the change of pivot, so that the card turns around its middle: a
    // height of 100 moves the position down by 50.
    card->Rect().SetPosition(card->Rect().Position() - Vector2{0, cardHeight / 2});
    // The card is tested before each use, because it may have been destroyed while the routine
    // waited for the frame.
    for (const Span span(duration); card && !span.IsOver();) {
        const float progress = span.Progress();
        // From a scale of 1, half the duration gives 0.9 and an alpha of 0.5. Clamping keeps a
        // late frame from going beyond the end values.
        const float scale = Lerp(startScale, endScale, Clamp01(progress));
        card->Rect().SetAngle(progress * angle);
        card->Rect().SetScale({scale, scale, 1});
        card->image->SetAlpha(1 - Clamp01(progress));
        co_await NextFrame();
    }
    if (card) card->image->SetAlpha(0);
}

}  // namespace

// Not a routine itself: it reads the card height now and returns FallAway's routine, which holds a
// Ref to the card instead of relying on this.
Routine CardUIConnector::Disappear(bool fallToTheRight) {
    return FallAway(this, fallToTheRight, Layout().CardHeightWithScale);
}

// --- Glow

void CardUIConnector::EnableMagicWandGlow(float duration) {
    // Made transparent before it is activated, so that the glow can't flash up at full strength.
    magicWandCardGlowImage->SetAlpha(0);
    magicWandCardGlowImage->GetObject().SetActive(true);
    Start(CorvelCommon::FadeImage(magicWandCardGlowImage, duration, 0, 1, 0));
}

Routine CardUIConnector::DisableMagicWandGlowAfterDelay(float duration, float delayBeforeStart) {
    if (delayBeforeStart > 0) co_await Seconds(delayBeforeStart);
    const Ref<Image> glow = magicWandCardGlowImage;
    co_await CorvelCommon::FadeImage(glow, duration, 1, 0, 0);
    glow->GetObject().SetActive(false);
}

// --- Jumps

void CardUIConnector::MakeCardJourneyJump() {
    _journeyJumpingCoroutine.Stop();
    _journeyJumpingCoroutine = Start(Jump());
    IsJourneyJumping = true;
}

// Runs until its handle is stopped. The phase comes from the common clock, not from the start of
// the routine: at 4.0 seconds, 0.8 of the period of 1.6 has passed, so the phase is 0.5 for every
// card.
Routine CardUIConnector::Jump() {
    constexpr double PERIOD = 1.6;
    const EasingFunction ease = Easing(Ease::IN_OUT_BACK);
    const auto phase = [] { return static_cast<float>(std::fmod(Clock::Now(), PERIOD) / PERIOD); };
    while (IsInMovement) co_await EndOfFrame();

    const Vector2 ground, top{3, 15};
    const auto place = [&](Vector2 from, Vector2 to, float t) {
        Sway({ease(from.x, to.x, t), ease(from.y, to.y, t)});
    };
    // Stored progress means that the card has jumped before: it takes a raised pose at once and
    // joins the beat in the loop below.
    if (_lastJumpDurationPercentCompleted) {
        place(ground, top, *_lastJumpDurationPercentCompleted);
    } else {
        // Waits for the next beat, so that all cards jump in step.
        while (phase() > 0.1f && phase() < 0.8f) co_await NextFrame();
    }
    while (true) {
        const float now = phase();
        // The first half of the period rises and the second falls: phases 0.25 and 0.75 both give
        // t = 0.5, once on the way up and once on the way down.
        const bool rises = now < 0.5f;
        const float t = rises ? now * 2 : now * 2 - 1;
        rises ? place(ground, top, t) : place(top, ground, t);
        _lastJumpDurationPercentCompleted = t;
        co_await NextFrame();
    }
}

Routine CardUIConnector::SwayBetween(Vector2 from, Vector2 to, float duration) {
    const EasingFunction ease = Easing(Ease::IN_OUT_BACK);
    for (const Span span(duration); !span.IsOver();) {
        const float progress = span.Progress();
        Sway({ease(from.x, to.x, progress), ease(from.y, to.y, progress)});
        co_await NextFrame();
    }
    // The easing swings beyond both ends on its way, so the exact target is set last and the next
    // step starts from there.
    Sway(to);
}

void CardUIConnector::StopCardJourneyJump(bool willCardBeMoving) {
    // Done before the early return, so the progress is forgotten even if the card isn't jumping
    // now.
    if (willCardBeMoving) _lastJumpDurationPercentCompleted.reset();
    if (!IsJourneyJumping) return;
    _journeyJumpingCoroutine.Stop();
    Sway({});
    // JumpForLevelWon hides its glow only when it runs to the end, so a jump stopped midway needs
    // this.
    cardGlowImage->GetObject().SetActive(false);
    IsJourneyJumping = false;
}

void CardUIConnector::MakeCardJourneyJumpLevelWon(bool shouldSayWhenDone) {
    _journeyJumpingCoroutine.Stop();
    if (!IsActive()) {
        // No routine will run for an inactive card, so the end is reported here.
        if (shouldSayWhenDone) Movement().DidJourneyLevelWinningCardsFinishJumping = true;
        return;
    }
    // Moved one after another, these cards keep among themselves the order in which they are
    // listed. Cards without a view are skipped.
    for (const ::Card* card : Card->Container->GetCardsUntilTop(Card)) {
        if (auto* view = card->CardUIConnector.get()) view->GetObject().MoveLast();
    }
    _journeyJumpingCoroutine = Start(JumpForLevelWon(shouldSayWhenDone));
    IsJourneyJumping = true;
}

Routine CardUIConnector::JumpForLevelWon(bool shouldSayWhenDone) {
    struct Step {
        Vector2 from, to;
        float duration, rest;
    };
    while (IsInMovement) co_await EndOfFrame();
    const Ref<Image> glow = cardGlowImage;
    glow->GetObject().SetActive(true);
    Start(CorvelCommon::FadeImage(glow, 0.5f, 0, 1, 0));
    const Vector2 ground, low{0, -10}, high{0, 60};
    // Each step begins where the one before ended. One jump takes 1.1 seconds of movement and 0.6
    // of rest, so two take about 3.4, and the final fade of the glow adds 0.5.
    const Step steps[] = {{ground, low, 0.1f, 0.1f}, {low, high, 0.4f, 0.3f}, {high, ground, 0.6f, 0.2f}};
    for (int jump = 0; jump < 2; ++jump) {
        for (const Step& step : steps) {
            co_await SwayBetween(step.from, step.to, step.duration);
            co_await Seconds(step.rest);
        }
    }
    co_await CorvelCommon::FadeImage(glow, 0.5f, 1, 0, 0);
    glow->GetObject().SetActive(false);
    if (shouldSayWhenDone) Movement().DidJourneyLevelWinningCardsFinishJumping = true;
}
