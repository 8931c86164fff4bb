#include "runtime/program/HeldKeys.h"

#include <SDL_syswm.h>

#include <algorithm>

namespace runtime {

int HeldKeys::IsHeard(void*, SDL_Event* event) {
    if (event->type != SDL_SYSWMEVENT) return 1;
#ifdef SDL_VIDEO_DRIVER_X11
    const SDL_SysWMmsg& message = *event->syswm.msg;
    const int type = message.subsystem == SDL_SYSWM_X11 ? message.msg.x11.event.type : 0;
    return type == KeymapNotify || type == KeyPress || type == KeyRelease || type == ConfigureNotify;
#else
    return 0;
#endif
}

void HeldKeys::Hear(const SDL_SysWMEvent& event) {
#ifdef SDL_VIDEO_DRIVER_X11
    if (event.msg->subsystem != SDL_SYSWM_X11) return;
    const XEvent& message = event.msg->msg.x11.event;
    // Comes whenever the window gets the keyboard.
    if (message.type == KeymapNotify) std::ranges::copy(message.xkeymap.key_vector, held_);
    if (message.type != KeyPress && message.type != KeyRelease) return;
    char& eight = held_[message.xkey.keycode / 8];
    const int bit = 1 << message.xkey.keycode % 8;
    isRepeating_ = eight & bit;
    if (message.type == KeyRelease) eight = static_cast<char>(eight & ~bit);
#endif
}

}  // namespace runtime
