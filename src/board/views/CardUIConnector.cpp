#include "board/views/CardUIConnector.h"

#include "board/layouts/BaseLayoutManager.h"
#include "board/movement/MovementManager.h"
#include "board/views/CardPicture.h"
#include "board/views/DropZoneUIConnector.h"
#include "core/Singletons.h"
#include "core/common/Shortcuts.h"
#include "core/common/Span.h"
#include "engine/cards/Cell.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Rank.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Suit.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/input/Input.h"
#include "runtime/input/OverlapBox.h"
#include "runtime/scene/Object.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"

namespace {

MovementManager& Movement() { return *Registry().MovementManager; }

// The part of a card that touches drop zones. It is narrower than the card, so that a card put back near its
// place doesn't reach the neighbour's zone.
constexpr Vector2 TOUCHING_PART{120, 200};
constexpr float GLOW_MARGIN = 36;
// In seconds, between the clicks of a habitual double click. Whoever parks card after card takes longer.
constexpr double LONGEST_HABIT = 0.2;

// How far a pointer there has dragged a card. The way that told the drag from a tap is made up for in the
// next stretch of the same length, so that the card doesn't jump.
Vector2 Pull(const Pointer& pointer, Vector2 position) {
    const Vector2 way = position - pointer.pressed;
    const float spent = Input::Current()->DragDistance(pointer.id) / way.Length();
    return spent < 1 ? way * std::min(1.0f, 2 * (1 - spent)) : Vector2{};
}

}  // namespace

void CardUIConnector::Build() {
    // The glows shine from below the card.
    cardGlowImage = AddPicture("glow", "glow", GLOW_MARGIN);
    magicWandCardGlowImage = AddPicture("wand glow", "glow", GLOW_MARGIN);
    for (const auto& glow : {cardGlowImage, magicWandCardGlowImage}) {
        glow->SetTakesTaps(false);
        glow->GetObject().SetActive(false);
    }
    Object& face = GetObject().CreateChild("face");
    face.Rect().Fill();
    image = face.Add<CardPicture>();
    collider2DComponent = GetObject().Add<OverlapBox>(TOUCHING_PART);
    ListenToZones();
}

std::unique_ptr<Component> CardUIConnector::Copy() const {
    auto copy = std::make_unique<CardUIConnector>();
    copy->_built = true;
    copy->Card = Card;
    copy->image = image;
    copy->cardGlowImage = cardGlowImage;
    copy->magicWandCardGlowImage = magicWandCardGlowImage;
    copy->collider2DComponent = collider2DComponent;
    copy->_isHighlighted = _isHighlighted;
    return copy;
}

void CardUIConnector::Cloned(const Twins& twins) {
    image = twins.Of(image);
    cardGlowImage = twins.Of(cardGlowImage);
    magicWandCardGlowImage = twins.Of(magicWandCardGlowImage);
    collider2DComponent = twins.Of(collider2DComponent);
}

// --- Binding

void CardUIConnector::Init(::Card* card) {
    IsInMovement = false;
    IsJourneyJumping = false;
    _isShaking = false;
    _jumpsOnceHome = false;
    _dragPointer.reset();
    ForgetZones();
    _movementCoroutine = {};
    _lastJumpDurationPercentCompleted.reset();
    _isHighlighted.reset();
    image->SetColor(Screen().GetCardHighlightColor(true));
    SetLifted(false);
    // This view is reused, and the last game may have ended while it was turning over.
    Rect().SetAngles({});
    Rect().SetLocalPosition(Layout().GetCardLocalPositionInDeck());
    _place = nullptr;
    _home = Rect().Position();
    _flight = _glide = _sway = {};
    Card = card;
    ChangeCardImage();
    SetScale();
    cardGlowImage->GetObject().SetActive(false);
    magicWandCardGlowImage->GetObject().SetActive(false);
}

void CardUIConnector::ChangeCardImage() {
    image->SetSprite(Screen().GetCardSprite(Card->Suit, Card->Rank, Card->IsFacingFront));
}

void CardUIConnector::InitForHint(::Card* card) {
    if (handPointerGO) handPointerGO->Destroy();
    handPointerGO = nullptr;
    handPointerImage = nullptr;
    Card = card;
    ChangeCardImage();
    SetScale();
    const Singletons& registry = Registry();
    const auto& elements = *registry.InspectorData;
    Color color = elements.hintCardColorDayMode;
    if (registry.OptionsManager->DarkMode) {
        const bool isRed = card->Suit == Suit::HEART || card->Suit == Suit::DIAMOND;
        color = card->IsFacingFront && isRed ? elements.hintRedSuitCardColorDarkMode
                                             : elements.hintBlackSuitCardDarkModeColor;
    }
    image->SetColor(color.WithAlpha(0));
    cardGlowImage->GetObject().SetActive(false);
    magicWandCardGlowImage->GetObject().SetActive(false);
}

void CardUIConnector::InitAsMemoryCloneCard() {
    collider2DComponent->SetOn(false);
    image->SetTakesTaps(false);
}

Vector2 CardUIConnector::GetNextTopCardAnchoredPosition() const { return Rect().Position(); }

void CardUIConnector::ChangeOpacity(float alphaValue) { image->SetAlpha(alphaValue); }

// --- Taps

void CardUIConnector::Clicked(const Pointer& pointer) { CardClicked(pointer); }

void CardUIConnector::CardClicked(const Pointer& pointer) {
    const auto game = Registry().Game;
    if (!game || game->GameState != SolitaireGameState::DURING_GAME) return;
    // Cards of later deals stick out of the stock, but it is one thing to tap.
    if (Card->Container == game->Stock && Card != game->Stock->TopCard())
        return game->Stock->TopCard()->CardUIConnector->CardClicked(pointer);
    game->MoveWasAttempted();
    Movement().StopShakingInContainer(Card->Container);
    // On the stock every double click is a habit, since a second row must be meant.
    const bool isHabit = pointer.again && (Card->Container == game->Stock || pointer.pause < LONGEST_HABIT);
    const bool isSecond = game->HasClickPlayed = game->HasClickPlayed && isHabit;
    if (Screen().IsMagicWandInProcess() || IsInMovement || Screen().IsDragInProcess() ||
        Movement().DoesCardHaveUncompletedMovement(this))
        return;
    if (isSecond && !game->IsForQuickClicks(Card)) return;
    const BaseSolitaireObject* before = Card->Container;
    game->CardClicked(Card);
    game->HasClickPlayed = isSecond || Card->Container != before;
}

// --- Drags

void CardUIConnector::DragBegan(const Pointer& pointer) {
    const auto game = Registry().Game;
    if (!game || game->GameState != SolitaireGameState::DURING_GAME) return;
    game->MoveWasAttempted();
    Movement().StopShakingInContainer(Card->Container);
    if (IsInMovement || Screen().IsDragInProcess() || Screen().IsMovementInProcess() ||
        Screen().IsMagicWandInProcess() || !game->IsDraggable(Card))
        return;
    // A jumping card is picked up wherever its jump has brought it.
    _journeyJumpingCoroutine.Stop();
    IsJourneyJumping = false;
    // Zones of an earlier drag may be left over: every card of a dragged group notices zones, but only one is
    // asked about them in the end.
    ForgetZones();
    _dragPointer = pointer.id;
    Screen().DragStarted(this);
    SetLifted(IsDragged());
}

bool CardUIConnector::IsDragged() const { return _dragPointer && IsInMovement && Screen().IsDragInProcess(); }

void CardUIConnector::Dragged(const Pointer& pointer) {
    const float scale = Screen().GetGameCanvasScale();
    if (_dragPointer != pointer.id || !IsDragged() || scale <= 0) return;
    const Vector2 before = pointer.position - pointer.movement;
    Movement().CardBeingDragged((Pull(pointer, pointer.position) - Pull(pointer, before)) / scale);
}

void CardUIConnector::DragEnded(const Pointer& pointer) {
    if (_dragPointer != pointer.id) return;
    const auto game = Registry().Game;
    if (pointer.lost || !game || game->GameState != SolitaireGameState::DURING_GAME) {
        CancelDrag();
        return;
    }
    if (IsDragged()) {
        BaseSolitaireObject* zone = game->ChooseDropZoneAfterDrag(Card, _dropZonesInCollision);
        BaseSolitaireObject* hidden =
            game->ChooseDropZoneAfterDrag(Card, _freecellHiddenDropZonesInCollision);
        Screen().DragEnded(this, zone, hidden);
    }
    _dragPointer.reset();
    ForgetZones();
}

void CardUIConnector::CancelDrag() {
    if (IsDragged()) Screen().DragEnded(this, nullptr, nullptr);
    _dragPointer.reset();
    ForgetZones();
}

void CardUIConnector::ListenToZones() {
    collider2DComponent->began = [this](OverlapBox& box) {
        const auto* zone = box.GetObject().GetAbove<BaseSolitaireObjectUIConnector>();
        if (TouchedZones* list = ListFor(zone)) list->emplace_back(&box, zone->Container);
    };
    collider2DComponent->ended = [this](OverlapBox& box) {
        const auto* zone = box.GetObject().GetAbove<BaseSolitaireObjectUIConnector>();
        TouchedZones* list = ListFor(zone);
        if (!list) return;
        const auto found = std::find(list->begin(), list->end(), std::pair(&box, zone->Container));
        if (found != list->end()) list->erase(found);
    };
}

CardUIConnector::TouchedZones* CardUIConnector::ListFor(const BaseSolitaireObjectUIConnector* zone) {
    if (dynamic_cast<const DropZoneUIConnector*>(zone)) return &_dropZonesInCollision;
    if (dynamic_cast<const FreecellHiddenDropZoneUIConnector*>(zone))
        return &_freecellHiddenDropZonesInCollision;
    return nullptr;
}

void CardUIConnector::ForgetZones() {
    _dropZonesInCollision.clear();
    _freecellHiddenDropZonesInCollision.clear();
}

// --- Where the card lies

void CardUIConnector::Place() { Rect().SetPosition(_home + _flight + _glide + _sway); }

void CardUIConnector::SetHome(BaseSolitaireObjectUIConnector& place, Vector2 home) {
    _place = place;
    _glide += _home - home;
    _home = home;
}

void CardUIConnector::GlideHome(float duration) {
    if (_glide == Vector2{} && !IsJourneyJumping) return Place();
    _glideCoroutine.Stop();
    if (IsJourneyJumping) {
        StopCardJourneyJump(true);
        _jumpsOnceHome = true;
    }
    if (duration > 0 && IsActive())
        _glideCoroutine = Start(Glide(duration));
    else
        EndGlide();
}

Routine CardUIConnector::Glide(float duration) {
    const Vector2 start = _glide;
    for (const Span span(duration); !span.IsOver();) {
        _glide = start * (1 - Clamp01(span.Progress()));
        Place();
        co_await NextFrame();
    }
    EndGlide();
}

void CardUIConnector::EndGlide() {
    _glide = {};
    Place();
    if (std::exchange(_jumpsOnceHome, false)) MakeCardJourneyJump();
}

void CardUIConnector::TakeOver() {
    _glideCoroutine.Stop();
    _isShaking = _jumpsOnceHome = false;
    _flight += _glide + _sway;
    _glide = _sway = {};
}

void CardUIConnector::ReturnHome() {
    StopCardJourneyJump(true);
    TakeOver();
    _flight = {};
    Place();
}

void CardUIConnector::MoveBy(Vector2 distance) {
    _flight += distance;
    Place();
}

void CardUIConnector::Sway(Vector2 fromHome) {
    _sway = fromHome;
    Place();
}

// --- Groups

void CardUIConnector::AddedToDragGroup() {
    StopCardJourneyJump(true);
    TakeOver();
    ForgetZones();
    GetObject().MoveLast();
    IsInMovement = true;
}

void CardUIConnector::MovementEnded() {
    IsInMovement = false;
    SetLifted(false);
}

void CardUIConnector::AddedToNonDraggableCardsGroup() {
    GetObject().MoveLast();
    _isShaking = true;
}

void CardUIConnector::NonDraggableAnimationStarted(Running nonDraggableCoroutine) {
    NonDraggableCoroutine = std::move(nonDraggableCoroutine);
}

void CardUIConnector::NonDraggableAnimationFinished() {
    NonDraggableCoroutine = {};
    if (std::exchange(_isShaking, false)) Sway({});
}

void CardUIConnector::SetLifted(bool lifted) { static_cast<CardPicture&>(*image).SetLifted(lifted); }

// --- Highlight

void CardUIConnector::SetHighlight(bool shouldHighlight, bool forceToSetColor, float duration) {
    if (_isHighlighted == shouldHighlight && !forceToSetColor) return;
    _setHighlightCoroutine.Stop();
    _isHighlighted = shouldHighlight;
    if (duration > 0 && IsActive()) {
        _setHighlightCoroutine = Start(FadeHighlight(shouldHighlight, duration));
    } else {
        image->SetColor(Screen().GetCardHighlightColor(shouldHighlight));
    }
}

Routine CardUIConnector::FadeHighlight(bool shouldHighlight, float duration) {
    const Color from = image->GetColor(), to = Screen().GetCardHighlightColor(shouldHighlight);
    for (const Span span(duration); !span.IsOver();) {
        image->SetColor(Lerp(from, to, span.Progress()).WithAlpha(1));
        co_await NextFrame();
    }
    image->SetColor(to);
}

// --- Stacks

const CardUIConnector* CardUIConnector::NeighbourAt(int distance) const {
    // A view that is only a copy, as for a hint, has no neighbours.
    if (!Card || !Card->Container || !(Card->CardUIConnector == this)) return nullptr;
    const auto& cards = Card->Container->Cards;
    const int size = static_cast<int>(cards.size()), other = Card->Position + distance;
    if (Card->Position >= size || cards[static_cast<size_t>(Card->Position)] != Card || other < 0 ||
        other >= size)
        return nullptr;
    const auto* view = cards[static_cast<size_t>(other)]->CardUIConnector.get();
    return view && view->IsActive() ? view : nullptr;
}

const CardUIConnector* CardUIConnector::TwinAt(int distance) const {
    const CardUIConnector* view = NeighbourAt(distance);
    return view && view->Rect().Position() == Rect().Position() ? view : nullptr;
}

std::optional<Area> CardUIConnector::CardBelowInTightFan() const {
    const CardUIConnector* view = IsInMovement ? nullptr : NeighbourAt(-1);
    if (!view || view->Rect().Position().y != Rect().Position().y) return {};
    const Area own = Rect().WorldArea(), below = view->Rect().WorldArea();
    return std::abs(own.x - below.x) < 0.2f * own.width ? std::optional(below) : std::nullopt;
}

const CardUIConnector* CardUIConnector::NextCopy() const {
    const auto siblings = GetObject().Parent()->Children();
    const auto next = static_cast<size_t>(GetObject().SiblingIndex()) + 1;
    const auto* view = next < siblings.size() ? siblings[next]->Get<CardUIConnector>() : nullptr;
    const bool follows = view && view->IsActive() && view->Card && view->Card->Container == Card->Container &&
                         view->Card->Position == Card->Position + 1;
    return follows ? view : nullptr;
}

const CardUIConnector* CardUIConnector::CoverInPile() const {
    if (!Card || !Card->Container || Card->Container->ContainerType != ContainerType::PILE) return nullptr;
    const bool isCopy = !(Card->CardUIConnector == this);
    const CardUIConnector* cover = isCopy ? NextCopy() : NeighbourAt(1);
    if (!cover || !(cover->_place == _place)) return nullptr;
    if (Rect().Angles() != Vector3{} || cover->Rect().Angles() != Vector3{}) return nullptr;
    const Vector2 step = Rect().Position() - cover->Rect().Position();
    const bool lies =
        std::abs(step.x) < Layout().CardWidthWithScale && step.y > 0 && step.y < Layout().CardHeightWithScale;
    return lies ? cover : nullptr;
}

float CardUIConnector::StepTo(const CardUIConnector& cover) const {
    return (_home.y - cover._home.y) / Layout().CardHeightWithScale;
}

CardUIConnector::Head CardUIConnector::GetHead() const {
    if (!Card->IsFacingFront) {
        const float edge = Layout().MarginFromHiddenCardInPile / Layout().CardHeightWithScale;
        return {edge, edge};
    }
    // In a short pile, the next card may lie on the upper end of this one's picture.
    const float index = Screen().MinMarginInPileBetweenVisibleUndraggableCards;
    return {index, std::max(index, Screen().MarginInPileBetweenRevealedCard - 0.02f)};
}

std::optional<float> CardUIConnector::ShownOfTenInFan() const {
    const CardUIConnector* cover = NeighbourAt(1);
    if (!cover || Card->Container->ContainerType != ContainerType::WASTE || Card->Rank != Rank::TEN ||
        Screen().ShouldLeaveLessSpacingBetweenCards() || Rect().Angles() != Vector3{} ||
        image->GetSprite() != Screen().GetCardSprite(Card->Suit, Card->Rank, true))
        return {};
    const float step = (cover->Home().x - Home().x) / Layout().CardWidthWithScale;
    return step > 0 ? std::optional(step - 0.01f) : std::nullopt;
}

std::optional<float> CardUIConnector::TopOfBothCovers() const {
    const auto covers = _place ? _place->Covers() : std::span<const BaseSolitaireObject* const>();
    if (covers.size() != 2 || NeighbourAt(0) != this) return {};
    const Area own = Rect().WorldArea();
    std::optional<float> top;
    for (const BaseSolitaireObject* cell : covers) {
        const ::Card* cover = cell->TopCard();
        const CardUIConnector* view = cover ? cover->CardUIConnector.get() : nullptr;
        if (!view || !view->IsActive() || view->IsInMovement || view->Rect().Angles() != Vector3{}) return {};
        const Area place = view->Rect().WorldArea();
        if (std::abs(place.x - own.x) > 0.7f * own.width || place.Top() >= own.Top() || place.Top() <= own.y)
            return {};
        top = place.Top();
    }
    return top;
}

bool CardUIConnector::LiesExactlyOnAnother() const { return TwinAt(-1) != nullptr; }

bool CardUIConnector::IsHiddenBelowAnother() const {
    const CardUIConnector* above = TwinAt(1);
    return above && above->Rect().Angles() == Vector3{} && above->image->GetColor().a >= 1;
}
