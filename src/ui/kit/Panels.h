// The frames of windows.
#pragma once

#include "runtime/Use.h"
#include "runtime/widgets/ScrollView.h"
#include "ui/kit/Buttons.h"

namespace kit {

struct Panel {
    Ref<Object> window;  // fills the parent, dims and blocks what lies below
    Ref<Group> dimmer;
    Ref<Object> panel;
    Ref<Text> title;    // empty without a header
    Ref<Button> close;  // empty without one
    Ref<Object> body;   // a column
};

// A message in the middle of the screen, as high as its content.
Panel AddPopup(Object& parent, const std::string& name, bool hasHeader = false, float width = 900);
// A window over nearly the whole screen with a title and a cross.
Panel AddScreen(Object& parent, const std::string& name, bool isPortrait);
// Only the dimmed background: for windows with a shape of their own.
Panel AddDimmer(Object& parent, const std::string& name);

// Buttons side by side, all of one width.
Object& AddButtonRow(Object& parent);

struct List {
    Ref<ScrollView> scroll;
    Ref<Object> viewport;
    Ref<Object> content;  // a column, as high as its lines
};
// Lines that can be scrolled; takes the room that is left in a column.
List AddList(Object& parent, const std::string& name, float spacing = 16);

}  // namespace kit
