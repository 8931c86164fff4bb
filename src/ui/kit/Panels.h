// The frames of windows.
#pragma once

#include "runtime/Use.h"
#include "runtime/widgets/ScrollView.h"
#include "ui/kit/Buttons.h"
#include "ui/kit/Look.h"

namespace kit {

struct Panel {
    Ref<Object> window;  // fills the parent, dims and blocks what lies below
    Ref<Group> dimmer;
    Ref<Object> panel;
    Ref<Text> title;    // empty if there is no header
    Ref<Image> emblem;  // empty if there is none
    Ref<Object> body;   // a column
};

// A message in the middle of the screen, as high as its content.
Panel AddPopup(Object& parent, const std::string& name, bool hasHeader = false, float width = 900);
// The same for a message that has no title: an emblem in the header shows what it is about.
Panel AddEmblemPopup(Object& parent, const std::string& name, float width = 900);
void SetEmblem(Image& emblem, const std::string& name);
// Only the dimmed background: for windows with a shape of their own.
Panel AddDimmer(Object& parent, const std::string& name);

// Buttons side by side, all of one width.
Object& AddButtonRow(Object& parent);
// The one button of a popup; a wide popup doesn't stretch it.
TextButton AddCloseButton(const Panel& popup, bool isPortrait, ButtonKind kind = ButtonKind::WHITE);
// Buttons of which the first is the main one: at the top of a column, or where reading ends in a row.
Object& AddChoices(Object& parent, bool isPortrait);

struct List {
    Ref<ScrollView> scroll;
    Ref<Object> viewport;
    Ref<Object> content;  // a column, as high as its lines
};
// Lines that can be scrolled. The list takes the room that is left in a column; wherever it goes on beyond
// its edge, the lines there fade into GROUND.
List AddList(Object& parent, const std::string& name, float spacing = 16, Color ground = look::PANEL);

}  // namespace kit
