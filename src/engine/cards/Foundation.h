// Where finished cards go.
#pragma once

#include "engine/cards/BaseSolitaireObject.h"

class FoundationUIConnector;

// Adds only the view; cards are put on and taken off by the base class's own methods.
class Foundation : public BaseSolitaireObject {
  public:
    explicit Foundation(int id = 0);

    BaseSolitaireObjectUIConnector* UIConnector() const override;

  private:
    Ref<FoundationUIConnector> _foundationUIConnector;
};
