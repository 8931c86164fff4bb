#pragma once

#include "board/views/BaseSolitaireObjectUIConnector.h"
#include "runtime/draw/Sprite.h"
#include "runtime/scene/Routine.h"

class StockUIConnector : public BaseSolitaireObjectUIConnector {
  public:
    void Init(BaseSolitaireObject* container) override;
    void ChangeOpacity(float alphaValue) override;

    // Shows how many deals are left: a sign for none, a number for few.
    void SetImage(int numberOfDealsLeft);
    // The player pressed the empty stock.
    void StockClicked();
    // From now on the stock takes no taps.
    void DisableClick();
    void HighlightSelf();
    void StopHighlight();

    Ref<Image> image;
    Ref<Text> numberOfRedeals, numberOfRedealsXSign;
    Ref<Image> highlightImage;
    SpritePtr unlimitedDealSprite, noDealsLeftSprite;
    Ref<Button> stockButton;
    Color baseColor{1, 1, 1, 0}, highlighedColor{1, 1, 1, 1};
    float highlightDuration = 0.3f, intervalBetweenHighlightCycles = 0.15f;

  protected:
    void Build() override;

  private:
    Routine Highlight();
    Routine FadeHighlight(Color from, Color to);

    int _numberOfDealsLeft = -1;
    Running _highlightCoroutine;
};
