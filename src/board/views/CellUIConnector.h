/*
 * The view of a cell, which also knows the cells lying over it in a pyramid.
 */
#pragma once

#include "board/views/BaseSolitaireObjectUIConnector.h"

class CellUIConnector : public BaseSolitaireObjectUIConnector {
  public:
    void Init(BaseSolitaireObject* container) override;
    void AdjustToLayout() override;
    void ChangeOpacity(float alphaValue) override;
    std::span<const BaseSolitaireObject* const> Covers() const override { return _covers; }

    Ref<Image> image;

  protected:
    void Build() override;

  private:
    /* AdjustToLayout refills this, which makes spans taken from Covers() earlier invalid. */
    std::vector<const BaseSolitaireObject*> _covers;
};
