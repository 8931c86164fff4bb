#pragma once

#include "board/layouts/MarginFactors.h"
#include "board/views/BaseSolitaireObjectUIConnector.h"

class PileUIConnector : public BaseSolitaireObjectUIConnector {
  public:
    void Init(BaseSolitaireObject* container) override;
    Vector2 GetAnchoredPositionForCard(int cardPositionInContainer) const override;
    // Cards with flights still to come stay where they are.
    void Redraw(float animationDuration) override;
    Vector2 GetNextTopCardAnchoredPosition() const override;
    void ChangeOpacity(float alphaValue) override;

    // Works out anew how tightly the cards lie, which depends on their faces and on which can be dragged.
    void CalculateMarginFactors();
    std::vector<bool> GetAreCardsFacingFront() const;
    std::vector<bool> GetAreCardsDraggable() const;

    Ref<Image> image;
    // In journey levels whose deck ends below the king: the rank that may lie on the empty pile.
    Ref<Object> specialHighestRankGO;
    Ref<Text> specialHighestRankText;

  protected:
    void Build() override;

  private:
    void ShowHighestRank();

    std::vector<bool> _currentAreCardsFacingFront, _currentAreCardsDraggable;
    MarginFactors _currentMarginFactors{1, 1, 1};
};
