// Shapes and icons of the interface.
#pragma once

#include "runtime/Use.h"
#include "runtime/draw/Image.h"

namespace kit {

// A shape of the generated art/ui folder, by name; it stretches as its line in art/ui/sizes.txt says.
struct Shape {
    SpritePtr sprite;
    Edges borders;
    float margin = 0;  // how far it reaches beyond the thing it belongs to
};
const Shape& FindShape(const std::string& name);

// Shows the shape on the object itself.
Image& AddShape(Object& object, const std::string& name, Color tint = {});
void SetShape(Image& image, const std::string& name);
// A soft shadow as the first child: for objects whose own picture is a child too.
Object& AddShadow(Object& object, const std::string& shape = "soft_shadow");
// A shape with transparent margins at both ends; its borders grow by them.
SpritePtr WithSideMargins(const std::string& name, float margin);

SpritePtr Icon(const std::string& name);
// A line icon as a child of a group or in the middle of its parent.
Image& AddIcon(Object& parent, const std::string& icon, Color tint, float size);
// Adds an invisible image that takes taps.
Image& AddTouchArea(Object& object);

}  // namespace kit
