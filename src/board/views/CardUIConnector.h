// The view of a card: its picture, what the player does to it, and every way in which it moves.
//
// CardUIConnector.cpp             binding, taps, drags, tint
// CardUIConnectorAnimations.cpp   flights, turns, jumps
// CardPaths.cpp                   the curves of flights
#pragma once

#include "board/views/BaseSolitaireObjectUIConnector.h"
#include "runtime/draw/Sprite.h"
#include "runtime/scene/Routine.h"

class Card;
class Move;
enum class CardsMovementType : int;

class CardUIConnector : public BaseSolitaireObjectUIConnector, public DragHandler {
  public:
    CardUIConnector() = default;

    // --- Binding

    void Init(BaseSolitaireObject*) override {}
    void Init(::Card* card);
    // Makes this view a copy that shows a hint; it is invisible until it flies.
    void InitForHint(::Card* card);
    // Makes this view a copy that only looks like the card.
    void InitAsMemoryCloneCard();
    // Shows the card's present face at once.
    void ChangeCardImage();

    void AdjustToLayout() override { SetScale(); }
    void Redraw(float) override {}
    Vector2 GetNextTopCardAnchoredPosition() const override;
    void ChangeOpacity(float alphaValue) override;

    // --- The player

    // With a pointer or, by default, with a key.
    void CardClicked(const Pointer& pointer = {});
    void Clicked(const Pointer& pointer) override;
    void DragBegan(const Pointer& pointer) override;
    void Dragged(const Pointer& pointer) override;
    void DragEnded(const Pointer& pointer) override;

    // --- Where the card lies
    //
    // Its home is what the container's PlaceIn returns for the Spread of the last move. A flight, a drag, a
    // glide, a shake or a jump only takes the card away from there for a while.

    Vector2 Home() const { return _home; }
    bool IsHome(const BaseSolitaireObjectUIConnector& place) const { return _place == &place; }
    // The card is still seen where it was.
    void SetHome(BaseSolitaireObjectUIConnector& place, Vector2 home);
    // Lets the card glide to a home that has moved, within that many seconds or at once.
    void GlideHome(float duration);
    // Ends all that moves the card and puts it home.
    void ReturnHome();
    // Ends everything that moves the card except a flight, and leaves it where it is seen: from now on
    // something else moves it.
    void TakeOver();
    void MoveBy(Vector2 distance);
    void Sway(Vector2 fromHome);

    // --- Groups that are dragged or shaken together

    void AddedToDragGroup();
    // The drag ends as if the card had been dropped on nothing.
    void CancelDrag();
    void MovementEnded();
    void AddedToNonDraggableCardsGroup();
    void NonDraggableAnimationStarted(Running nonDraggableCoroutine);
    void NonDraggableAnimationFinished();

    // Whether the card is still moving together with the other shaken cards.
    bool IsShaking() const { return _isShaking; }

    // --- Making the cards of a stack look like one

    bool LiesExactlyOnAnother() const;
    bool IsHiddenBelowAnother() const;
    // The screen area of the card that this one lies on, when the two are only a little apart.
    std::optional<Area> CardBelowInTightFan() const;
    // The next card of a pile, while it lies on this one or moves together with it.
    const CardUIConnector* CoverInPile() const;
    // How far below this one such a card lies when both are at home, as a fraction of the height.
    float StepTo(const CardUIConnector& cover) const;
    // What such a card must show, as fractions of its height from the top: its index, or the edge of a hidden
    // card. Below, down to PAPER, there is no picture yet.
    struct Head {
        float index, paper;
    };
    Head GetHead() const;
    // The fraction of the width that the waste's next card leaves of this ten, if its usual index needs more.
    std::optional<float> ShownOfTenInFan() const;
    // The screen y of the upper edge of the two cards that cover this one in a pyramid, while both lie in
    // their places.
    std::optional<float> TopOfBothCovers() const;

    // Cards that can't be moved are tinted. A duration above 0 fades the tint.
    void SetHighlight(bool shouldHighlight, bool forceToSetColor, float duration);

    // --- Animations

    void StartMovement(std::shared_ptr<Move> move);
    // Stops the card where it is; the caller reports the move's end.
    void TerminateMovement();
    void Flip(std::shared_ptr<Move> move);
    // Without NEWSPRITE the view turns to the side that its card shows by then.
    void FlipMemory(const SpritePtr& newSprite, bool isMagicWandMove);
    void StopFlipMemory();
    // Lets the card fall off the table. The caller runs the routine.
    Routine Disappear(bool fallToTheRight);
    void EnableMagicWandGlow(float duration);
    Routine DisableMagicWandGlowAfterDelay(float duration, float delayBeforeStart);

    // --- Jumps of cards that a journey level asks for

    void MakeCardJourneyJump();
    void StopCardJourneyJump(bool willCardBeMoving);
    void MakeCardJourneyJumpLevelWon(bool shouldSayWhenDone);

    std::unique_ptr<Component> Copy() const override;
    void Cloned(const Twins& twins) override;

    ::Card* Card = nullptr;
    Ref<Image> image;
    Ref<Image> cardGlowImage, magicWandCardGlowImage;
    Ref<Image> handPointerImage;  // set while the first steps are shown
    Ref<Object> handPointerGO;
    Ref<OverlapBox> collider2DComponent;  // the box that touches the drop zones during a drag
    bool IsInMovement = false;            // dragged or flying
    bool IsJourneyJumping = false;
    Running NonDraggableCoroutine;  // of the shake that a tap on this card started

  protected:
    void Build() override;

  private:
    using PathFunction = std::function<Vector2(float)>;
    using TouchedZones = std::vector<std::pair<OverlapBox*, BaseSolitaireObject*>>;

    // The view of the card DISTANCE places above this one in its container.
    const CardUIConnector* NeighbourAt(int distance) const;
    // The same neighbour, but only if it lies at the same spot.
    const CardUIConnector* TwinAt(int distance) const;
    // For a copy that shows a hint: the copy of the next card of its run.
    const CardUIConnector* NextCopy() const;
    void ListenToZones();
    TouchedZones* ListFor(const BaseSolitaireObjectUIConnector* zone);
    void ForgetZones();
    void SetLifted(bool lifted);
    bool IsDragged() const;
    Routine FadeHighlight(bool shouldHighlight, float duration);

    PathFunction GetCardMovementFunction(Vector2 originPosition, Vector2 destinationPosition,
                                         CardsMovementType movementType);
    void Place();
    Routine Glide(float duration);
    void EndGlide();
    // Brings the card home from where it is. PATH gives its distance from home.
    Routine Travel(float duration, PathFunction path);
    Routine Fly(std::shared_ptr<Move> move);
    Routine ShowHint(std::shared_ptr<Move> move);
    Routine TurnOver(std::shared_ptr<Move> move, bool toFront);
    Routine TurnOverInMemory(SpritePtr face, bool isMagicWandMove);
    // Turns the card about its upright axis; angles in degrees.
    Routine Turn(float from, float to, float duration);
    Routine Jump();
    Routine JumpForLevelWon(bool shouldSayWhenDone);
    Routine SwayBetween(Vector2 from, Vector2 to, float duration);

    std::optional<int> _dragPointer;  // the pointer whose drag began on this card and was accepted
    bool _isShaking = false;
    bool _jumpsOnceHome = false;
    std::optional<bool> _isHighlighted;
    Running _movementCoroutine, _glideCoroutine, _flipMemoryCoroutine, _journeyJumpingCoroutine,
        _setHighlightCoroutine;
    Ref<BaseSolitaireObjectUIConnector> _place;  // the container that decides where home is
    Vector2 _home;
    // How far the card is from home: by a flight or a drag, by a glide, and by a shake or a jump.
    Vector2 _flight, _glide, _sway;
    std::optional<float> _lastJumpDurationPercentCompleted;
    // The zones that the dragged card lies over, in the order in which it came over them.
    TouchedZones _dropZonesInCollision, _freecellHiddenDropZonesInCollision;
};
