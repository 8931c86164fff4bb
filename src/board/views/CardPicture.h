// The picture of a card with the shadow it throws on what lies below. Only the rim of the shadow is drawn:
// the card hides the rest.
#pragma once

#include "runtime/draw/Image.h"

class CardPicture : public runtime::Image {
  public:
    // A card that is held above the table throws a larger shadow.
    void SetLifted(bool lifted);
    void Draw(runtime::Painter& painter) override;
    std::unique_ptr<runtime::Component> Copy() const override { return std::make_unique<CardPicture>(*this); }

  private:
    void DrawShadow(runtime::Painter& painter) const;

    bool _lifted = false;
};
