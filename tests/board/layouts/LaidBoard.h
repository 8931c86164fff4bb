// A game's board laid out on a screen, without any views.
#pragma once

#include "board/layouts/BaseLayoutManager.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/conductor/GameManager.h"
#include "engine/cards/ContainerType.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/device/Device.h"
#include "runtime/scene/Scene.h"
#include "storage/OptionsManager.h"
#include "ui/hub/UiManager.h"

class LaidBoard {
  public:
    // SCREEN in pixels; wide ones are landscape.
    LaidBoard(SolitaireType type, Vector2 screen, bool isTablet = false);
    ~LaidBoard();

    void Lay(int zoomLevel = 0, bool isRightHanded = true);

    BaseLayoutManager* operator->() const { return layout_.get(); }
    bool IsPortrait() const { return isPortrait_; }
    Object& Pile() const { return *pile_; }

    std::shared_ptr<BaseGameController> Game;
    ::GameManager GameManager;

  private:
    bool isPortrait_;
    Scene scene_;
    std::optional<OptionsManager> options_;
    std::optional<UiManager> hub_;
    std::unique_ptr<BaseLayoutManager> layout_;
    Object* pile_ = nullptr;
};
