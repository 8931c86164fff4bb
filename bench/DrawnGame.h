// The whole game in a window that nobody sees, drawn without a graphics processor.
#pragma once

#include <SDL.h>

#include "harness/TestGame.h"
#include "runtime/draw/canvas/Canvases.h"

// It must outlive its game.
class UnseenWindow {
  public:
    UnseenWindow(int width, int height) {
        // Both hints come first, since SDL picks its video driver during initialization and its
        // render driver when a renderer is created.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "software");
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        _window.reset(SDL_CreateWindow("table", 0, 0, width, height, 0));
    }

    TestGame::Setup GameSetup() const {
        // The lambda keeps a pointer to this object, which must therefore stay where it is while a
        // canvas can still be made.
        TestGame::Setup setup{.makeCanvas = [this] { return runtime::MakeWindowCanvas(_window.get()); }};
        SDL_GetWindowSize(_window.get(), &setup.width, &setup.height);
        return setup;
    }

    void Resize(TestGame& game, int width, int height) const {
        SDL_SetWindowSize(_window.get(), width, height);
        game.Resize(width, height);
    }

  private:
    std::unique_ptr<SDL_Window, decltype(&SDL_DestroyWindow)> _window{nullptr, &SDL_DestroyWindow};
};

// The order of the bases matters: the window is built before GameSetup() reads it, and is
// destroyed after the game.
class DrawnGame : private UnseenWindow, public TestGame {
  public:
    DrawnGame(int width, int height) : UnseenWindow(width, height), TestGame(GameSetup()) {}
};
