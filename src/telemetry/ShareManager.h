// Sharing the game with friends.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class ShareManager : public Component {
  public:
    void Woken() override;

    bool DuringShare = false;
};
