// Where the installation came from.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class OurAppsflyerManager : public Component {
  public:
    void Woken() override;

    void InitalizeAppsflyer();
};
