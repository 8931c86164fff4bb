#pragma once

#include "board/views/BaseSolitaireObjectUIConnector.h"

class PileUIConnector : public BaseSolitaireObjectUIConnector {
  public:
    void Init(BaseSolitaireObject* container) override;
    Spread CurrentSpread() const override;
    Vector2 PlaceIn(const Spread& spread, int cardPositionInContainer) const override;
    Vector2 GetNextTopCardAnchoredPosition() const override;
    void ChangeOpacity(float alphaValue) override;

    Ref<Image> image;
    // In journey levels whose deck ends below the king: the rank that may lie on the empty pile.
    Ref<Object> specialHighestRankGO;
    Ref<Text> specialHighestRankText;

  protected:
    void Build() override;

  private:
    void ShowHighestRank();
};
