// Surfaces and ornaments in any colour. Those that take an object paint the object itself, below its
// children.
#pragma once

#include "runtime/Use.h"
#include "runtime/draw/Image.h"
#include "runtime/text/Text.h"

namespace kit {

// --- Surfaces. They take taps, so that a button needs nothing else.

enum class Corners { ALL, TOP, BOTTOM };
Image& AddRounded(Object& object, float radius, Color color, Corners corners = Corners::ALL);
Image& AddDisc(Object& object, Color color);
// Makes a white surface run from one colour at its top to another at its bottom; may be called again.
Image& Shade(Image& surface, Color top, Color bottom);
// A line along the inside of the object's edge, as its last child.
Image& AddOutline(Object& object, float radius, float thickness, Color color);
// The white plate on which a sheet's content lies, with a faint shadow. Both become the object's first
// children, and a row or column on it leaves them alone. Returns the plate's surface.
Image& AddPlate(Object& object, float radius = 34);

// --- Pictures, as a child of a group or in the middle of their parent. Taps go through them.

// Loads a picture by its path below the art folder; it keeps its proportions within SIZE.
Image& AddPicture(Object& parent, const std::string& path, Vector2 size);
// A small colourful picture that decorates: "trophy", "fire".
Image& AddEmblem(Object& parent, const std::string& name, float size);

// --- Ornaments, in the middle of their parent and left alone by its group

// Rays mean a prize. They are large: keep them still, or every frame draws all that lies under them.
Image& AddRays(Object& parent, float diameter, Color color);
Image& AddGlow(Object& parent, float diameter, Color color);
Image& AddSparkle(Object& parent, Vector2 position, float size);
// The faint pattern of a dark head. It fills HEAD.
void AddSuits(Object& head);

// --- Texts that have no role of their own. They shrink to fit; the language gives font and weight.

// The text stays on one line, unless SetWrapping allows more.
Text& AddLabel(Object& parent, const std::string& name, float size, Color color,
               HorizontalAlign align = HorizontalAlign::CENTER);

// --- The direction of reading. A design is written for reading from the left. Where reading begins on the
// right, rows, grids, the kit's own pieces and icons that point are mirrored automatically.

bool ReadsFromLeft();
// The side on which reading begins, and the other.
HorizontalAlign ReadingStart();
HorizontalAlign ReadingEnd();
// A place or a distance of the design, mirrored where reading begins on the right.
float AlongReading(float x);
Vector2 AlongReading(Vector2 place);
// The same for a child that was placed in its parent by hand. Its own children stay as they are.
Object& AlongReading(Object& child);
// Where reading begins on the right, mirrors the drawing of the object and its children: for bars that fill
// up, not for texts.
Object& FlippedForReading(Object& object);
// A row whose children begin where reading begins.
Object& ReadingRow(Object& parent, const std::string& name, float spacing = 0, Edges margins = {});

}  // namespace kit
