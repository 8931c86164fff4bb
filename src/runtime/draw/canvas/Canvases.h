// The back ends.
#pragma once

#include <functional>
#include <memory>

#include "runtime/draw/Painter.h"

struct SDL_Window;

namespace runtime {

// Draws in a window, with the graphics processor where there is one. The window must outlive it.
std::unique_ptr<Canvas2D> MakeWindowCanvas(SDL_Window* window);
// Draws into a picture in memory; needs no screen. SIZE is asked for at the start of each frame.
std::unique_ptr<Canvas2D> MakePictureCanvas(std::function<Vector2()> size);
// Draws nothing.
std::unique_ptr<Canvas2D> MakeBlankCanvas(std::function<Vector2()> size);

}  // namespace runtime
