// The picture of a card with the shadow it throws on what lies below. Only the rim of the shadow is drawn:
// the card hides the rest.
#pragma once

#include "runtime/draw/Image.h"
#include "runtime/input/TapFilter.h"

class CardPicture : public runtime::Image, public runtime::TapFilter {
  public:
    // A card that is held above the table throws a larger shadow.
    void SetLifted(bool lifted);
    void Draw(runtime::Painter& painter) override;
    // Taps on the stock reach it even while other cards are flying, or waiting to fly, above it.
    bool LetsThrough(runtime::Vector2 screen) const override;
    std::unique_ptr<runtime::Component> Copy() const override { return std::make_unique<CardPicture>(*this); }

  private:
    void DrawShadow(runtime::Painter& painter) const;

    bool _lifted = false;
};
