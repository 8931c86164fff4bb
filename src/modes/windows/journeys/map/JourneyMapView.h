// What the map of a journey looks like, without its path and the popups over it.
#pragma once

#include "modes/journeys/JourneyDesign.h"
#include "ui/kit/Buttons.h"

class JourneyKeySlots;

struct JourneyMapView {
    static JourneyMapView Build(Object& window, const JourneyDesign& design, bool isPortrait);

    Ref<Group> map;  // all of it
    Ref<Object> viewport;
    float barHeight = 0;  // of the viewport's lower part that lies behind the buttons
    Ref<Text> title, countdown;
    Ref<Object> postcardPlace;
    Ref<Group> keyCount;
    Ref<Button> keyCountButton;
    Ref<Image> keyCountGlow;
    Ref<JourneyKeySlots> keySlots;
    kit::TextButton play;
    kit::IconButton home, menu;
    Ref<Image> menuGlow;
    Ref<Group> notice;
    Ref<Text> noticeText;
    Ref<Object> flights;    // for what flies over the map
    Ref<Image> blackPanel;  // behind every popup; hidden when there is none
};

// Where THING is, in FRAME's own space.
Vector2 PlaceIn(const Object& frame, const Object& thing);
// Moves THING to another place in its parent, while it takes another size and turns upright.
Routine Fly(Ref<Object> thing, float duration, Vector2 place, Vector2 size);
