/*
 * The view of a foundation, whose sign follows the game's rule and whose colour follows dark mode.
 */
#pragma once

#include "board/views/BaseSolitaireObjectUIConnector.h"

class FoundationUIConnector : public BaseSolitaireObjectUIConnector {
  public:
    void Init(BaseSolitaireObject* container) override;
    void AdjustToLayout() override;
    void ChangeOpacity(float alphaValue) override;
    void AdjustToDarkMode();

    Ref<Image> image;

  protected:
    void Build() override;
};
