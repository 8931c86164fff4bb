// Where everything of the running game's board stands. One subclass for each kind of board.
#pragma once

#include "runtime/Use.h"

class BaseLayoutManager : public Referable {
  public:
    // The second step of its creation.
    virtual void Initialize();
    virtual bool AreCellsVisible() const;
};

// Makes the board's layout; its set-up follows.
using LayoutFactory = std::unique_ptr<BaseLayoutManager> (*)();
