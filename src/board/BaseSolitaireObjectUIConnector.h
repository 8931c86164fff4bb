// The view of a container of the board. Card views share its base.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class BaseSolitaireObject;

class BaseSolitaireObjectUIConnector : public Component {
  public:
    virtual void Init(BaseSolitaireObject* container) { Container = container; }
    // Where a card at this index of the container lies, on the board area.
    virtual Vector2 GetAnchoredPositionForCard(int cardPositionInContainer);
    // Puts the cards where they belong, at once or within so many seconds.
    virtual void Redraw(float animationDuration);
    virtual void DisableGO();

    BaseSolitaireObject* Container = nullptr;
};
