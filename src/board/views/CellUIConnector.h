#pragma once

#include "board/views/BaseSolitaireObjectUIConnector.h"

class CellUIConnector : public BaseSolitaireObjectUIConnector {
  public:
    void Init(BaseSolitaireObject* container) override;
    void ChangeOpacity(float alphaValue) override;

    Ref<Image> image;

  protected:
    void Build() override;
};
