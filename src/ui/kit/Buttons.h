// Things to press.
#pragma once

#include "runtime/Use.h"
#include "runtime/widgets/Button.h"
#include "ui/kit/Shapes.h"
#include "ui/kit/Texts.h"

namespace kit {

// GOLDEN is the one that calls for attention: at most one on a screen.
enum class ButtonKind { GOLDEN, WHITE, ON_TABLE };

struct TextButton {
    Ref<Object> object;
    Ref<Button> button;
    Ref<Image> background;
    Ref<Text> text;
    Ref<Image> icon;  // empty if there is none
};
// Buttons that stand in one row all get the same width.
TextButton AddButton(Object& parent, const std::string& name, ButtonKind kind, const std::string& icon = "");

struct IconButton {
    Ref<Object> object;
    Ref<Button> button;
    Ref<Image> icon;
};
// An icon without a background, large enough for a finger.
IconButton AddIconButton(Object& parent, const std::string& name, const std::string& icon, Color tint,
                         float size = 60);

}  // namespace kit
