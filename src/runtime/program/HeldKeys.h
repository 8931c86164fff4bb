// Under X, a key that was held before the window got the keyboard repeats there like a new press.
#pragma once

#include <SDL.h>

namespace runtime {

class HeldKeys {
  public:
    // An event filter for SDL. Of the messages of X it passes only those that this class or WindowShape
    // hears: the others come with every movement of the mouse, and would wake the program each time.
    static int IsHeard(void*, SDL_Event* event);
    void Hear(const SDL_SysWMEvent& event);
    // Whether the press that SDL reports next is no new one.
    bool IsRepeating() const { return isRepeating_; }

  private:
    char held_[32] = {};  // a bit for each key
    bool isRepeating_ = false;
};

}  // namespace runtime
