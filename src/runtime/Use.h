// For the rooms of the game: the runtime's names, declared and in scope.
#pragma once

#include "runtime/base/Ref.h"
#include "runtime/layout/Geometry.h"

namespace runtime {
class Button;
class Canvas;
class Chance;
class Clock;
class Component;
struct DateTime;
class Drawable;
struct FontAsset;
class Group;
class Image;
class Log;
class Mask;
class Object;
class OverlapBox;
struct Pointer;
class Rectangle;
class Routine;
class Running;
class Scene;
class ScrollView;
class Slider;
class Sprite;
class Text;
class TextInput;
struct TextMaterial;
class Tint;
class Toggle;
}  // namespace runtime

using namespace runtime;
