// The picture of a card with the shadow it throws on what lies below. Only the rim of the shadow is drawn:
// the card hides the rest.
#pragma once

#include "runtime/draw/Image.h"

class CardUIConnector;

class CardPicture : public runtime::Image {
  public:
    // A card that is held above the table throws a larger shadow.
    void SetLifted(bool lifted);
    void Draw(runtime::Painter& painter) override;
    // Taps on the stock reach it even while other cards are flying, or waiting to fly, above it.
    bool TakesTapAt(runtime::Vector2 screen) const override;
    std::unique_ptr<runtime::Component> Copy() const override { return std::make_unique<CardPicture>(*this); }

  private:
    void DrawShadow(runtime::Painter& painter) const;
    // Draws what COVER leaves of this card in a pile. However little that is, it shows the whole index, or
    // the whole edge of a hidden card: they are pressed together with the pile.
    void DrawCovered(runtime::Painter& painter, const CardUIConnector& view, const CardUIConnector& cover);
    // Draws the card with an index that fits into SHOWN, a fraction of the width.
    void DrawWithNarrowTen(runtime::Painter& painter, const CardUIConnector& view, float shown);

    bool _lifted = false;
};
