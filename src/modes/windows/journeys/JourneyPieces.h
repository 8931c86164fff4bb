// What the windows of the journeys are made of.
#pragma once

#include "localization/LayoutValues.h"
#include "modes/journeys/JourneyDesign.h"
#include "ui/kit/Buttons.h"

namespace journey {

// A picture at its natural size. Taps go through it.
Image& AddSprite(Object& parent, const std::string& name, SpritePtr sprite, Vector2 position = {},
                 Vector2 anchor = {0.5f, 0.5f});

// Languages ask for sizes and spacings of their own. The Follow functions change a field as much as the
// language's value differs from the usual one.
using LanguageValue = float LayoutValues::*;
void FollowFontSize(Text& field, LanguageValue size);
void FollowLineSpacing(Text& field, LanguageValue spacing);
void FollowGap(Object& column, LanguageValue gap);
void AlignVertically(Text& field, VerticalAlign align);
// The words of a button as one line. Some languages break them to fit a narrower button.
std::string OnOneLine(std::string words);
// For a text on top of scenery.
void SetOutlinedText(Text& field, const std::string& text);

// The postcard of a badge in its metal frame, with or without the medal on its corner. All parts follow its
// size.
Object& AddPostcard(Object& parent, const JourneyDesign& design, JourneyBadgeType badge, float width,
                    bool hasMedal = true);
// A row of the postcards that this number of badges has earned.
Object& AddPostcardLine(Object& parent, const JourneyDesign& design, int badges);

// A popup in the journey's colours, whose head shows its scenery. It lies in the middle of PARENT and is as
// high as its content.
struct Panel {
    Text& AddText(const std::string& name, const std::string& text, float size = 42) const;
    // The same panel, but its body is a new section of the old one, with the lines closer together.
    Panel AddSection(const std::string& name, LanguageValue gap) const;
    // The buttons stand one below the other in portrait, side by side in landscape.
    kit::TextButton AddButton(const std::string& name, bool isGolden);

    Ref<Object> object;
    Ref<Group> group;
    Ref<Object> head;
    Ref<Text> title;
    Ref<Object> body;  // a column
    Ref<Object> buttons;
    const JourneyDesign* design = nullptr;  // never null once built
    bool isPortrait = true;
};
// Without a DESIGN the panel has that of the first journey.
Panel AddPanel(Object& parent, const std::string& name, const JourneyDesign* design, bool isPortrait,
               const std::string& title);

}  // namespace journey
