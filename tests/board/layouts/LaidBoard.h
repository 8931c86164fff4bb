// A game's board laid out on a screen, without any views.
#pragma once

#include "board/layouts/BaseLayoutManager.h"
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/device/Device.h"
#include "runtime/scene/Scene.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/UiManager.h"

enum class SolitaireType : int;

// Type and screen are fixed for the life of a board, while Lay may be repeated. Call Lay before
// reading positions, as the constructor only initializes the layout.
class LaidBoard {
  public:
    // SCREEN in pixels; wide ones are landscape.
    LaidBoard(SolitaireType type, Vector2 screen, bool isTablet = false);
    ~LaidBoard();

    void Lay(int zoomLevel = 0, bool isRightHanded = true);

    BaseLayoutManager* operator->() const { return _layout.get(); }
    bool IsPortrait() const { return _isPortrait; }
    Object& Pile() const { return *_pile; }

    std::shared_ptr<BaseGameController> Game;
    ::GameManager GameManager;

  private:
    // A square screen counts as landscape.
    bool _isPortrait;
    Scene _scene;
    // Empty until the constructor's body has installed the device and begun the new run.
    std::optional<OptionsManager> _options;
    std::optional<UiManager> _hub;
    std::unique_ptr<BaseLayoutManager> _layout;
    // Belongs to the scene.
    Object* _pile = nullptr;
};
