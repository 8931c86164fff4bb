// The view of a card.
#pragma once

#include "board/BaseSolitaireObjectUIConnector.h"
#include "runtime/draw/Sprite.h"

class Card;

class CardUIConnector : public BaseSolitaireObjectUIConnector {
  public:
    using BaseSolitaireObjectUIConnector::Init;
    void Init(::Card* card);
    // Shows the card's present face at once.
    void ChangeCardImage();
    void FlipMemory(const SpritePtr& newSprite, bool isMagicWandMove);
    void StopFlipMemory();

    ::Card* Card = nullptr;
    Ref<OverlapBox> collider2DComponent;  // what lies over the drop zones during a drag
};
