// Events for the attribution service.
#pragma once

#include "runtime/Use.h"

class MmpEventsManager : public Referable {
  public:
    MmpEventsManager();
};
