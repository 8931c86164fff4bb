// Settings, numbers and small marks.
#pragma once

#include "runtime/Use.h"
#include "runtime/widgets/Slider.h"
#include "runtime/widgets/TextInput.h"
#include "runtime/widgets/Toggle.h"
#include "ui/kit/Buttons.h"

namespace kit {

// A switch as a child of a row; it takes no taps of its own. Returns the function that changes what it shows.
std::function<void(bool)> AddSwitch(Object& row);

// A text and a switch at the end of its line; the whole line takes taps.
struct SwitchLine {
    Ref<Object> object;
    Ref<Text> text;
    Ref<Toggle> toggle;
};
SwitchLine AddSwitchLine(Object& parent, const std::string& name);

// A box to tick, followed by its text; the whole line takes taps.
struct CheckBox {
    Ref<Object> object;  // a row
    Ref<Image> image;    // shapes "check_on", "check_off"
    Ref<Text> text;
    Ref<Button> button;
};
CheckBox AddCheckBox(Object& parent, const std::string& name);

// Makes AREA a line along which the player moves a value.
Slider& AddSlider(Object& area, float lowest, float highest, bool wholeSteps);

struct InputField {
    Ref<Object> object;
    Ref<Text> text;
    Ref<TextInput> input;
};
InputField AddInputField(Object& parent, const std::string& name);

// An explanation that points down at what it explains.
struct Tooltip {
    Ref<Object> object;
    Ref<Text> text;
};
Tooltip AddTooltip(Object& parent, const std::string& name, float width);

}  // namespace kit
