// The view of a container of the board. Card views and drop zones share its base.
//
// A view builds its own picture when it is added to an object:
// board.CreateChild("pile").Add<PileUIConnector>().
#pragma once

#include "runtime/Use.h"
#include "runtime/input/Pointer.h"
#include "runtime/scene/Component.h"

class BaseGameController;
class BaseLayoutManager;
class BaseSolitaireObject;
class CardUIConnector;

class BaseSolitaireObjectUIConnector : public Component, public ClickHandler {
  public:
    void Woken() override;

    virtual void Init(BaseSolitaireObject* container);
    void SetScale();
    // Moves the container and its cards to where the layout wants them.
    virtual void AdjustToLayout();
    // Where a card at this index of the container lies, on the board area.
    virtual Vector2 GetAnchoredPositionForCard(int cardPositionInContainer) const;
    // Puts the cards where they belong, at once or within so many seconds.
    virtual void Redraw(float animationDuration);
    // Moves a card to TARGET within that many seconds, or at once with 0. A card that was jumping for a
    // journey's goal goes on jumping there.
    void MoveCardTo(CardUIConnector& card, Vector2 target, float animationDuration);
    virtual void DisableGO();
    // Where the next card will lie.
    virtual Vector2 GetNextTopCardAnchoredPosition() const;
    virtual void ChangeOpacity(float alphaValue);

    void Clicked(const Pointer& pointer) override;

    BaseSolitaireObject* Container = nullptr;

  protected:
    BaseSolitaireObjectUIConnector() = default;
    BaseSolitaireObjectUIConnector(const BaseSolitaireObjectUIConnector&) = default;

    // Builds the picture, once. Not called for a clone, which has a copy of the original's.
    virtual void Build() {}
    // Adds a child that shows art of the cards' folder and reaches MARGIN beyond the card.
    Image& AddPicture(const char* name, const std::string& art, float margin = 0);
    // The font of letters and numbers on empty places.
    static const FontAsset* SignFont();
    static BaseGameController* Game();
    static BaseLayoutManager& Layout();

    bool _built = false;

  private:
    // Anchors the object on the board in the way that the layout's positions expect, and makes it as large as
    // a card.
    void PlaceOnBoard();
    Routine GlideCard(Ref<CardUIConnector> card, Vector2 target, float animationDuration);
};
