#include "runtime/program/WindowShape.h"

#include <SDL_syswm.h>

#include <algorithm>

#include "runtime/base/Log.h"

namespace runtime {
namespace {

SDL_Point SizeOf(SDL_Window* window) {
    SDL_Point size{};
    SDL_GetWindowSize(window, &size.x, &size.y);
    return size;
}

SDL_Point Scaled(SDL_Point size, double factor) {
    return {static_cast<int>(size.x * factor), static_cast<int>(size.y * factor)};
}

bool AreEqual(SDL_Point a, SDL_Point b) { return a.x == b.x && a.y == b.y; }

// Without a manager nobody enlarges the window, though SDL believes so.
bool HasManager(SDL_Window* window) {
#ifdef SDL_VIDEO_DRIVER_X11
    SDL_SysWMinfo info;
    SDL_VERSION(&info.version);
    if (SDL_GetWindowWMInfo(window, &info) && info.subsystem == SDL_SYSWM_X11) {
        Display* const display = info.info.x11.display;
        XWindowAttributes desktop{};
        XGetWindowAttributes(display, DefaultRootWindow(display), &desktop);
        return desktop.all_event_masks & SubstructureRedirectMask;
    }
#endif
    return true;
}

int ScreenOf(SDL_Window* window) { return std::max(SDL_GetWindowDisplayIndex(window), 0); }

void MoveOntoScreen(SDL_Window* window) {
    SDL_Rect room{};
    if (SDL_GetDisplayUsableBounds(ScreenOf(window), &room) != 0) return;
    SDL_Point place{};
    SDL_GetWindowPosition(window, &place.x, &place.y);
    const SDL_Point size = SizeOf(window);
    int top = 0, left = 0, bottom = 0, right = 0;
    SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
    const int x = std::max(std::min(place.x, room.x + room.w - size.x - right), room.x + left);
    const int y = std::max(std::min(place.y, room.y + room.h - size.y - bottom), room.y + top);
    if (x != place.x || y != place.y) SDL_SetWindowPosition(window, x, y);
}

}  // namespace

void WindowShape::GrowWith(int screen) {
    constexpr double LEAST_SHARE = 0.8;  // of the desktop's height
    SDL_Rect room{};
    if (SDL_GetDisplayUsableBounds(screen, &room) != 0) return;
    wished_ = Scaled(wished_, std::max(1.0, LEAST_SHARE * room.h / wished_.y));
}

SDL_Point WindowShape::Fitting(int screen) {
    // Some room is left for the frame, whose size is unknown before the window is seen.
    constexpr double SHARE = 0.94;
    fitted_ = wished_;
    SDL_Rect room{};
    if (SDL_GetDisplayUsableBounds(screen, &room) != 0 || room.w <= 0 || room.h <= 0) return fitted_;
    const double fit = std::min({1.0, SHARE * room.w / wished_.x, SHARE * room.h / wished_.y});
    fitted_ = Scaled(wished_, fit);
    return fitted_;
}

void WindowShape::Allow(SDL_Window* window, bool upright, bool wide) {
    upright_ = upright;
    wide_ = wide;
    waits_ = SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN;
    if (!waits_) Turn(window, SizeOf(window));
}

void WindowShape::SetFullScreen(SDL_Window* window, bool fullScreen) {
    const Uint32 flags = SDL_GetWindowFlags(window);
    const bool wasFullScreen = flags & SDL_WINDOW_FULLSCREEN;
    if (fullScreen == wasFullScreen || (fullScreen && !HasManager(window))) return;
    if (fullScreen) {
        beforeFullScreen_ = SizeOf(window);
        wasMaximized_ = flags & SDL_WINDOW_MAXIMIZED;
    }
    // The screen's mode is not changed, so that other windows stay as they are.
    if (SDL_SetWindowFullscreen(window, fullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0) != 0)
        Log::Warning(std::string("full screen: ") + SDL_GetError());
    if (fullScreen) return;
    if (std::exchange(waits_, false) && !Allows(beforeFullScreen_)) return Turn(window, beforeFullScreen_);
    if (wasMaximized_) return SDL_MaximizeWindow(window);
    // The screen that it was on may be gone.
    if (!AreEqual(beforeFullScreen_, fitted_)) wished_ = fitted_ = beforeFullScreen_;
    expectsAnswer_ = true;
}

bool WindowShape::Allows(SDL_Point size) const { return size.x > size.y ? wide_ : upright_; }

void WindowShape::Turn(SDL_Window* window, SDL_Point size) {
    if (Allows(size)) return;
    // A window that had to shrink when it was turned is as large as before when it is turned back.
    if (!AreEqual(size, fitted_)) wished_ = size;
    std::swap(wished_.x, wished_.y);
    const SDL_Point turned = Fitting(ScreenOf(window));
    // The manager keeps the size of a maximised window.
    if (SDL_GetWindowFlags(window) & SDL_WINDOW_MAXIMIZED) SDL_RestoreWindow(window);
    expectsAnswer_ = true;
    SDL_SetWindowSize(window, turned.x, turned.y);
}

void WindowShape::Hear(const SDL_SysWMEvent& event) {
#ifdef SDL_VIDEO_DRIVER_X11
    const SDL_SysWMmsg& message = *event.msg;
    if (!expectsAnswer_ || message.subsystem != SDL_SYSWM_X11 ||
        message.msg.x11.event.type != ConfigureNotify)
        return;
    const XConfigureEvent& answer = message.msg.x11.event.xconfigure;
    said_ = {answer.width, answer.height};
#endif
}

void WindowShape::Settle(SDL_Window* window) {
    if (said_.x == 0) return;
    const SDL_Point real = std::exchange(said_, {}), believed = SizeOf(window);
    // A window that filled the screen or was maximised first takes its former size.
    if (AreEqual(real, believed) && !AreEqual(real, fitted_)) return;
    expectsAnswer_ = false;
    // A manager may refuse a size, as tiling ones do. SDL misses that, so the game would draw at the wrong
    // size.
    if (!AreEqual(real, believed)) SDL_SetWindowSize(window, real.x, real.y);
    MoveOntoScreen(window);
}

}  // namespace runtime
