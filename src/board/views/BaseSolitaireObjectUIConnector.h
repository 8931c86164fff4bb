// The view of a container of the board. Card views and drop zones share its base.
//
// A view builds its own picture when it is added to an object:
// board.CreateChild("pile").Add<PileUIConnector>().
#pragma once

#include "board/views/Spread.h"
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
    // Moves the container and its cards to where the layout puts them.
    virtual void AdjustToLayout();
    virtual void DisableGO();

    // --- Where cards lie, on the board area

    // How the cards lie now. The picture may still be some moves behind.
    virtual Spread CurrentSpread() const;
    // Where the card at that index lies in SPREAD, or would lie as the next one on top.
    virtual Vector2 PlaceIn(const Spread& spread, int cardPositionInContainer) const;
    Vector2 GetAnchoredPositionForCard(int cardPositionInContainer) const;
    // Lets the cards whose home this is glide into place within that many seconds, or puts them there at
    // once.
    void Show(const SpreadPtr& spread, float animationDuration);
    // Redraws the container: as the last played move left it, or as it is if no move is waiting.
    virtual void Redraw(float animationDuration);
    // Where the next card will lie.
    virtual Vector2 GetNextTopCardAnchoredPosition() const;
    virtual void ChangeOpacity(float alphaValue);
    // The cells whose cards cover the one that lies here.
    virtual std::span<const BaseSolitaireObject* const> Covers() const { return {}; }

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

    SpreadPtr _spread;  // what is shown
};
