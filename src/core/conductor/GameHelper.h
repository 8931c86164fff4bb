// Lets a game play itself to its end, at a pace that the player can watch.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class BaseGameController;

class GameHelper : public Component {
  public:
    void Woken() override;

    void StartAutoComplete(std::shared_ptr<BaseGameController> game);
    void StopAutoComplete() { _autoComplete.Stop(); }

  private:
    Routine PlayToTheEnd(std::shared_ptr<BaseGameController> game);

    Running _autoComplete;
};
