// How large a window of the desktop is, and whether it is upright or wide.
#pragma once

#include <SDL.h>

namespace runtime {

class WindowShape {
  public:
    WindowShape(int width, int height) : wished_{width, height} {}

    // Wishes for a larger size of the same proportions where the wished one would look lost.
    void GrowWith(int screen);
    // The wished size; a smaller one of the same proportions where the desktop has no room for it.
    SDL_Point Fitting(int screen);
    // Turns a window whose shape isn't allowed. One that fills the whole screen is turned when it leaves it.
    void Allow(SDL_Window* window, bool upright, bool wide);
    void SetFullScreen(SDL_Window* window, bool fullScreen);

    // The window manager's answer to a turn: first its messages, then, after all other events, what follows.
    void Hear(const SDL_SysWMEvent& event);
    void Settle(SDL_Window* window);

  private:
    bool Allows(SDL_Point size) const;
    void Turn(SDL_Window* window, SDL_Point size);

    SDL_Point wished_, fitted_{}, said_{}, beforeFullScreen_{};
    bool upright_ = true, wide_ = true, waits_ = false, wasMaximized_ = false;
    bool expectsAnswer_ = true;  // to the window's first appearance
};

}  // namespace runtime
