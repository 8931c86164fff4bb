// The story albums.
#pragma once

#include "runtime/Use.h"

struct SolStoriesEndGameUiData;

class SolStoriesManager : public Referable {
  public:
    SolStoriesManager();

    std::shared_ptr<SolStoriesEndGameUiData> GameWon();
};
