// The whole game in a window that nobody sees, drawn without a graphics processor.
#pragma once

#include <SDL.h>

#include "harness/TestGame.h"
#include "runtime/draw/canvas/Canvases.h"

// A base of its own, so that the window outlives the game.
class UnseenWindow {
  protected:
    UnseenWindow(int width, int height) {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        _window.reset(SDL_CreateWindow("table", 0, 0, width, height, 0));
    }
    std::unique_ptr<SDL_Window, decltype(&SDL_DestroyWindow)> _window{nullptr, &SDL_DestroyWindow};
};

class DrawnGame : private UnseenWindow, public TestGame {
  public:
    DrawnGame(int width, int height)
        : UnseenWindow(width, height), TestGame({.width = width, .height = height, .makeCanvas = [this] {
                                                     return runtime::MakeWindowCanvas(_window.get());
                                                 }}) {}
};
