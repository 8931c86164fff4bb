/*
 * Builds a picture for each element of a board and plays the board's steps on these pictures in a
 * loop. Steps refer to elements by index, so _elements keeps the order of _board.elements. Each
 * pass of MoveElements first undoes what the steps changed, then awaits them one after another;
 * the cards within one step move together. SetInView ends the running loop and, when the board
 * comes back into view, starts a new one from the first step.
 */
#include "tutorials/boards/TutorialScreenshotUiManager.h"

#include "board/views/CardPicture.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Span.h"
#include "tutorials/boards/BoardScript.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/showpieces/Hand.h"
#include "ui/windowing/WindowTexts.h"

namespace {

using enum TutorialAnimationType;
using enum TutorialEndAnimationEffect;
using Kind = TutorialElementSetup::Kind;

// Seconds.
constexpr float TAP_TIME = 0.3f, MOVEMENT_TIME = 0.8f, FADE_TIME = 0.2f, HALF_FLIP_TIME = 0.25f;
constexpr float INTERVAL_AFTER_APPEAR_ANIMATION = 0.1f, INTERVAL_AFTER_DISAPPEAR_ANIMATION = 0.5f;
constexpr float GOAL_PAUSE = 1;

constexpr float TAPPED_SCALE = 0.9f;
// Added on each side, so an outline is 10 wider and 10 higher than the card it surrounds.
constexpr float FRAME_MARGIN = 5;
constexpr Color FELT = Color::Hex(0x1F7A6B), DARK_CARD = Color::Hex(0x86ABA3), REFUSED = Color::Hex(0xFF6B5E);

SpritePtr Cross() {
    return Sprite::FromSvg(
        R"(<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64" stroke="#fff">)"
        R"(<circle cx="32" cy="32" r="29" fill="#D64545" stroke-width="4"/>)"
        R"(<path d="M22 22 42 42M42 22 22 42" stroke-width="7" stroke-linecap="round"/></svg>)");
}

}  // namespace

// --- The picture

TutorialScreenshotUiManager& TutorialScreenshotUiManager::Create(Object& area, TutorialScreenshot board,
                                                                 float scale, const CardArt& art) {
    Object& felt = kit::Filling(area, "Board");
    kit::Shade(kit::AddRounded(felt, 26, kit::look::WHITE), FELT, kit::look::GREEN);
    felt.Add<Mask>();
    // Elements are placed from the middle of the board's upper edge, so the stage's origin must
    // lie there. Half the scaled height centres the board: with a height of 600 and a scale of
    // 0.5, the offset is 150.
    Object& stage = kit::Pinned(felt, "Stage", {0.5f, 0.5f}, {0, board.height * scale / 2}, {});
    stage.Rect().SetScale(scale);
    return felt.Add<TutorialScreenshotUiManager>(std::move(board), stage, art);
}

TutorialScreenshotUiManager::TutorialScreenshotUiManager(TutorialScreenshot board, Object& stage,
                                                         const CardArt& art)
    : _board(std::move(board)), _stage(stage) {
    // The looks at the start are set through the same methods that the animation uses, and both
    // need the element to be in _elements already.
    for (size_t i = 0; i < _board.elements.size(); ++i) {
        _elements.push_back(AddElement(_board.elements[i], art));
        SetFaceUp(i, _board.elements[i].isFaceUp);
        SetAlpha(i, _board.elements[i].isVisible ? 1 : 0);
    }
}

TutorialScreenshotUiManager::Element TutorialScreenshotUiManager::AddElement(
    const TutorialElementSetup& setup, const CardArt& art) const {
    const Vector2 card = _board.elementsSizeDelta;
    const auto add = [&](const std::string& name, Vector2 size) -> Object& {
        return kit::Pinned(*_stage, name, {0.5f, 0.5f}, {}, size);
    };
    Element element;
    switch (setup.kind) {
        case Kind::PLACE:
            element.picture =
                add("Place", card).Add<Image>(Sprite::Load("cards/places/" + setup.name + ".svg"));
            break;
        case Kind::CARD:
            element.picture = add("Card " + setup.name, card).Add<CardPicture>();
            element.picture->SetColor(setup.IsDark ? DARK_CARD : kit::look::WHITE);
            // Only cards get a back, and SetFaceUp relies on that to recognise them. A card
            // without a name has no front, so it should stay face down.
            element.back = art({}, {}, false);
            if (!setup.name.empty()) {
                const auto [suit, rank] = BoardScript::CardNamed(setup.name);
                element.front = art(suit, rank, true);
            }
            break;
        case Kind::FRAME:
        case Kind::REFUSAL: {
            Image& line = kit::AddOutline(*_stage, card.x / 8, 6,
                                          setup.kind == Kind::FRAME ? kit::look::GOLD : REFUSED);
            // Outlines and labels are not made by the add helper, so they need its anchor set by
            // hand for Pos to count from the same point.
            line.Rect().SetAnchor({0.5f, 0.5f});
            line.Rect().SetSize(card + Vector2{2, 2} * FRAME_MARGIN);
            element.picture = line;
            break;
        }
        case Kind::CROSS:
            element.picture = add("Cross", {60, 60}).Add<Image>(Cross());
            break;
        case Kind::SCORE: {
            Text& text = kit::AddLabel(*_stage, "Score", 42, kit::look::GOLD);
            text.Rect().SetAnchor({0.5f, 0.5f});
            text.Rect().SetSize({TutorialScreenshot::WIDTH - 60, 64});
            // The language already gives the score in the order of drawing.
            WindowTexts::SetText(text, "");
            text.SetText(CurrentLocalization()->ScoreText(std::stoi(setup.name)));
            element.picture = text;
            break;
        }
        case Kind::HAND:
            element.picture = kit::AddHand(*_stage, 40 + card.x / 2);
            break;
    }
    element.picture->Rect().SetPosition(setup.Pos);
    return element;
}

void TutorialScreenshotUiManager::SetAlpha(size_t element, float alpha) {
    _elements[element].picture->SetAlpha(alpha);
    // A fully transparent picture is also switched off, and a higher alpha switches it on again,
    // so callers need no second call.
    _elements[element].picture->SetOn(alpha > 0);
}

void TutorialScreenshotUiManager::SetFaceUp(size_t element, bool isFaceUp) {
    Element& card = _elements[element];
    card.isFaceUp = isFaceUp;
    // The back is present only for cards, whose picture is an Image. Without this check the cast
    // would also reach texts and other pictures.
    if (card.back) static_cast<Image&>(*card.picture).SetSprite(isFaceUp ? card.front : card.back);
}

Rectangle& TutorialScreenshotUiManager::RectOf(const TutorialCardAnimationData& card) const {
    return _elements[card.element].picture->Rect();
}

void TutorialScreenshotUiManager::SetInView(bool isInView) {
    // Repeating the current state does nothing, so a board that is already playing is not thrown
    // back to its start.
    if (isInView == _stage->IsSelfActive()) return;
    _stage->SetActive(isInView);
    // The old loop must end before a new one starts, or two would move the same cards. It may stop
    // halfway through a step, which the reset at the start of MoveElements puts right.
    StopAll();
    if (isInView) Start(MoveElements());
}

// --- The animation

Routine TutorialScreenshotUiManager::MoveElements() {
    // A board without steps never enters the loop and stays a still picture.
    while (!_board.animations.empty()) {
        // Steps may raise cards to the top, so each pass restores the drawing order by moving
        // every element last in turn.
        for (const Element& element : _elements) element.picture->GetObject().MoveLast();
        for (const Step& step : _board.animations) ResetCardsData(step);
        for (const Step& step : _board.animations) co_await PlayStep(&step);
        // Lets the end of the pass be seen for a frame before the next pass resets it.
        co_await NextFrame();
    }
}

// The step must point into _board.animations, because the first one is recognised by its address.
// Appearing and disappearing return early; the other types finish with the step's end effect.
Routine TutorialScreenshotUiManager::PlayStep(const Step* step) {
    const bool isFirst = step == &_board.animations.front();
    const TutorialAnimationType type = step->animationType;
    switch (type) {
        case APPEAR:
            for (const auto& card : step->stepAnimations) {
                SetAlpha(card.element, 1);
                _elements[card.element].picture->GetObject().MoveLast();
            }
            co_await Seconds(INTERVAL_AFTER_APPEAR_ANIMATION);
            co_return;
        case DISAPPEAR:
            // The fade is the step's own end effect, so a step set to STAY_VISIBLE hides nothing
            // here and only waits.
            co_await PlayEndStepAnimation(step);
            co_await Seconds(INTERVAL_AFTER_DISAPPEAR_ANIMATION);
            co_return;
        case MOVEMENT:
            co_await MoveStepCardsGradually(step, MOVEMENT_TIME);
            break;
        case TAP:
            // The tap takes 0.15 seconds down to 0.9 of the size and 0.15 back.
            co_await ChangeScaleGradually(step, TAP_TIME / 2, 1, TAPPED_SCALE);
            co_await ChangeScaleGradually(step, TAP_TIME / 2, TAPPED_SCALE, 1);
            break;
        case FLIP:
            co_await Flip(step);
            break;
        case ROTATE:
            // With both pauses and the two halves of the flip, this step lasts 2.5 seconds.
            co_await Seconds(GOAL_PAUSE);
            co_await Flip(step);
            co_await Seconds(GOAL_PAUSE);
            break;
        case MOVE_TO_FOUNDATION:
        case MOVE_TO_PILE:
        case FINISH_GAME:
        case BUILD_STACK: {
            // Only a pass that opens with such a movement waits here, so that the starting layout
            // can be seen.
            if (isFirst) co_await Seconds(GOAL_PAUSE);
            for (const auto& card : step->stepAnimations)
                _elements[card.element].picture->GetObject().MoveLast();
            // The cards that fly to a level's goal share the time of one movement.
            const auto shares =
                type == BUILD_STACK ? 2 : std::ranges::count(_board.animations, type, &Step::animationType);
            // Four steps of MOVE_TO_FOUNDATION take 0.2 seconds each, and a BUILD_STACK step takes
            // 0.4. The count includes this step, so it is never zero.
            co_await MoveStepCardsGradually(step, MOVEMENT_TIME / static_cast<float>(shares));
            break;
        }
    }
    co_await PlayEndStepAnimation(step);
}

Routine TutorialScreenshotUiManager::MoveStepCardsGradually(const Step* step, float duration) {
    for (const Span span(duration); !span.IsOver();) {
        for (const auto& card : step->stepAnimations) {
            RectOf(card).SetPosition(
                CorvelCommon::SmootherStep(card.OriginPosition, card.destinationPosition, span.Progress()));
        }
        co_await NextFrame();
    }
    // The last frame in the loop may fall short of the end, so the cards are set exactly on their
    // destination.
    for (const auto& card : step->stepAnimations) RectOf(card).SetPosition(card.destinationPosition);
}

Routine TutorialScreenshotUiManager::ChangeScaleGradually(const Step* step, float duration, float oldScale,
                                                          float newScale) {
    for (const Span span(duration); !span.IsOver();) {
        for (const auto& card : step->stepAnimations)
            RectOf(card).SetScale(Lerp(oldScale, newScale, span.Progress()));
        co_await NextFrame();
    }
    for (const auto& card : step->stepAnimations) RectOf(card).SetScale(newScale);
}

Routine TutorialScreenshotUiManager::Flip(const Step* step) {
    for (int half = 0; half < 2; ++half) {
        for (const Span span(HALF_FLIP_TIME); !span.IsOver();) {
            // The angle goes from 0 to 90 and back to 0 rather than on to 180, which would show
            // the new face mirrored.
            const float angle = 90 * (half == 0 ? span.Progress() : 1 - span.Progress());
            for (const auto& card : step->stepAnimations) RectOf(card).SetAngles({0, angle, 0});
            co_await NextFrame();
        }
        for (const auto& card : step->stepAnimations) {
            // The face changes between the halves, when the card stands edge-on and the swap
            // cannot be seen. No frame passes before the second half sets the angle near 90 again,
            // so the reset below does not show.
            if (half == 0) SetFaceUp(card.element, !_elements[card.element].isFaceUp);
            RectOf(card).SetAngles({});
        }
    }
}

Routine TutorialScreenshotUiManager::PlayEndStepAnimation(const Step* step) {
    const TutorialEndAnimationEffect effect = step->endMovementEffectType;
    if (effect == STAY_VISIBLE) co_return;
    // With no duration there is nothing to fade, and the line after the loop hides the cards.
    for (const Span span(effect == DISAPPEAR_INSTANTLY ? 0 : FADE_TIME); !span.IsOver();) {
        for (const auto& card : step->stepAnimations) SetAlpha(card.element, 1 - span.Progress());
        co_await NextFrame();
    }
    for (const auto& card : step->stepAnimations) SetAlpha(card.element, 0);
    // Comes after hiding, because the reset also restores the starting visibility: a card that was
    // visible at the start shows up again in its old place.
    if (effect == DISAPPEAR_AND_RETURN_TO_ORIGIN_POSITION) ResetCardsData(*step);
}

void TutorialScreenshotUiManager::ResetCardsData(const Step& step) {
    for (const auto& card : step.stepAnimations) {
        // Takes the state from the board's setup and not from the step's OriginPosition, so a card
        // moved by several steps returns to where the pass began. The drawing order is left to
        // MoveElements.
        const TutorialElementSetup& setup = _board.elements[card.element];
        SetAlpha(card.element, setup.isVisible ? 1 : 0);
        SetFaceUp(card.element, setup.isFaceUp);
        RectOf(card).SetPosition(setup.Pos);
        RectOf(card).SetScale(1);
        RectOf(card).SetAngles({});
    }
}
