// What a player can see and touch in the tree of objects.
#pragma once

#include "runtime/Use.h"
#include "runtime/program/Program.h"
#include "runtime/text/Text.h"

struct ShownText {
    const runtime::Text* field;
    std::string line;  // what is read, without markup and line breaks
    bool isInView;     // false: only scrolling brings it onto the screen
    bool isCut;        // a mask or the screen's edge hides a part of it, however far one scrolls
};

// In the order of drawing. Texts under a window count; those that are faded out or wholly hidden don't.
std::vector<ShownText> ShownTexts(runtime::Program& program);

// The nearest thing at or above an element that answers taps or drags; null when there is none.
const runtime::Object* Answering(const runtime::Object* element);
