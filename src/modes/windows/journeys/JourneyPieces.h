// What the windows of the journeys are made of.
#pragma once

#include "modes/journeys/JourneyDesign.h"
#include "ui/kit/Buttons.h"

namespace journey {

// A picture in its natural size. Taps go through it.
Image& AddSprite(Object& parent, const std::string& name, SpritePtr sprite, Vector2 position = {},
                 Vector2 anchor = {0.5f, 0.5f});

// The postcard of a badge in its metal frame, with the medal on its corner or without. All parts follow its
// size.
Object& AddPostcard(Object& parent, const JourneyDesign& design, JourneyBadgeType badge, float width,
                    bool hasMedal = true);
// A row of the postcards that so many badges have earned.
Object& AddPostcardLine(Object& parent, const JourneyDesign& design, int badges);

// A popup in the journey's colours, whose head shows its scenery. It lies in the middle of PARENT and is as
// high as its content.
struct Panel {
    Text& AddText(const std::string& name, const std::string& text, float size = 42) const;
    // Below each other in portrait, side by side in landscape.
    kit::TextButton AddButton(const std::string& name, bool isGolden);

    Ref<Object> object;
    Ref<Group> group;
    Ref<Object> head;
    Ref<Text> title;
    Ref<Object> body;  // a column
    Ref<Object> buttons;
    bool isPortrait = true;
};
// Without a design it has that of the first journey.
Panel AddPanel(Object& parent, const std::string& name, const JourneyDesign* design, bool isPortrait,
               const std::string& title);

}  // namespace journey
