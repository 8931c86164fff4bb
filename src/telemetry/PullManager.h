// Fetches the remote configuration.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class PullManager : public Component {
  public:
    void Woken() override;

    void PerformPull();
};
