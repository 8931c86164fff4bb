/*
 * Paints surfaces and ornaments, mostly by writing small white SVG images and letting the image's
 * colour tint them, so one drawing serves any colour. Surfaces are sliced so that they stretch
 * without distorting their corners; ornaments are placed outside their parent's layout and let
 * taps through. The last part mirrors places, alignments and drawings for the reading direction.
 * That direction is looked up at each call, so objects already built don't follow a later change
 * of language.
 */
#include "ui/kit/Paint.h"

#include "localization/BaseLocalization.h"
#include "localization/CurrentLocalization.h"
#include "ui/kit/Look.h"
#include "ui/kit/Places.h"
#include "ui/kit/Shapes.h"
#include "ui/kit/Texts.h"

namespace kit {
namespace {

constexpr Color PLATE_SHADOW = Color::Hex(0x4A3A10, 0.07f);
constexpr Color SPARKLE = Color::Hex(0xFFF3C4);
constexpr int RAYS = 18;
constexpr float LARGE_WORDS = 46;  // from this size on, a label is as heavy as a title

// Starts with a space, so calls can be chained inside a tag. to_string writes six decimals: 34
// becomes "34.000000".
std::string Attribute(const char* name, float value) {
    return std::string(" ") + name + "=\"" + std::to_string(value) + "\"";
}

// White art in a square round the origin.
SpritePtr Square(float side, const std::string& content) {
    // The view box starts at minus half the side, so content is drawn round 0,0: a side of 200
    // spans -100 to 100.
    const std::string corner = std::to_string(-side / 2) + " ", length = std::to_string(side);
    return Sprite::FromSvg("<svg xmlns=\"http://www.w3.org/2000/svg\"" + Attribute("width", side) +
                           Attribute("height", side) + " viewBox=\"" + corner + corner + length + " " +
                           length + "\" fill=\"#fff\">" + content + "</svg>");
}

std::string Box(float x, float y, float width, float height, float radius, const std::string& more = "") {
    return "<rect" + Attribute("x", x) + Attribute("y", y) + Attribute("width", width) +
           Attribute("height", height) + Attribute("rx", radius) + more + "/>";
}

// The corners keep their size; the strip between them stretches.
Image& AddSliced(Object& object, float border, const std::string& content, Color color) {
    // The 4 extra units are the strip that stretches. A border of 34 gives a square of 72: 34 + 4
    // + 34.
    Image& image = object.Add<Image>(Square(2 * border + 4, content), color);
    image.SetSliced({border, border, border, border});
    return image;
}

Image& Untouchable(Image& image) {
    image.SetTakesTaps(false);
    return image;
}

Image& AddOrnament(Object& parent, const char* name, Vector2 position, float size, SpritePtr sprite,
                   Color color) {
    Object& object = Outside(Pinned(parent, name, {0.5f, 0.5f}, position, {size, size}));
    return Untouchable(object.Add<Image>(std::move(sprite), color));
}

}  // namespace

Image& AddRounded(Object& object, float radius, Color color, Corners corners) {
    const float half = radius + 2;
    std::string content = Box(-half, -half, 2 * half, 2 * half, radius);
    if (corners != Corners::ALL)
        content += Box(-half, corners == Corners::TOP ? 0 : -half, 2 * half, half, 0);
    return AddSliced(object, radius, content, color);
}

Image& AddDisc(Object& object, Color color) {
    return object.Add<Image>(Square(200, "<circle r=\"100\"/>"), color);
}

Image& Shade(Image& surface, Color top, Color bottom) {
    Object& object = surface.GetObject();
    // Reuses a tint that is already there, so repeated calls replace the colours and don't pile up
    // components.
    Tint* tint = object.Get<Tint>();
    (tint ? *tint : object.Add<Tint>()).SetLinear(bottom, top, 90);
    return surface;
}

Image& AddOutline(Object& object, float radius, float thickness, Color color) {
    // A stroke lies half on each side of its path, so the path moves in by half the thickness.
    // With radius 34 and thickness 4 the path is at 34, and the line covers 32 to 36, up to the
    // square's edge.
    const float half = radius + 2 - thickness / 2;
    const std::string line = Box(-half, -half, 2 * half, 2 * half, radius - thickness / 2,
                                 R"( fill="none" stroke="#fff")" + Attribute("stroke-width", thickness));
    return Untouchable(AddSliced(Outside(Filling(object, "Outline")), radius, line, color));
}

Image& AddPlate(Object& object, float radius) {
    Object& surface = Outside(Filling(object, "Plate"));
    // Reaches 2 units out at the sides and 6 below, which is where the shadow shows.
    Object& shadow = Outside(Filling(object, "Shadow", {-2, -2, 0, -6}));
    surface.MoveFirst();
    // The order matters: the shadow moves to the front of the children after the surface did, so
    // it is drawn first, with the surface over it and the content over both.
    shadow.MoveFirst();
    Untouchable(AddRounded(shadow, radius + 2, PLATE_SHADOW));
    return AddRounded(surface, radius, look::WHITE);
}

Image& AddPicture(Object& parent, const std::string& path, Vector2 size) {
    Image& image =
        Wants(Pinned(parent, "Picture", {0.5f, 0.5f}, {}, size), size).Add<Image>(Sprite::Load(path));
    image.SetKeepsAspect(true);
    return Untouchable(image);
}

Image& AddEmblem(Object& parent, const std::string& name, float size) {
    return AddPicture(parent, "emblems/" + name + ".svg", {size, size});
}

Image& AddRays(Object& parent, float diameter, Color color) {
    std::string rays = R"(<radialGradient id="fade" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="100">)"
                       R"(<stop stop-color="#fff"/><stop offset=".4" stop-color="#fff" stop-opacity=".7"/>)"
                       R"(<stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>)";
    for (int ray = 0; ray < RAYS; ++ray) {
        // The rays are 360 / 18 = 20 degrees apart, from 5 to 345, and each wedge is a little
        // under 10 degrees wide. The svg delimiter is needed because the text itself contains a
        // bracket followed by a quote, which would end a plain raw string.
        rays += R"svg(<path fill="url(#fade)" d="M0 0L100 0 98.6 16.7Z" transform="rotate()svg" +
                std::to_string(5 + ray * 360 / RAYS) + ")\"/>";
    }
    return AddOrnament(parent, "Rays", {}, diameter, Square(200, rays), color);
}

Image& AddGlow(Object& parent, float diameter, Color color) {
    return AddOrnament(parent, "Glow", {}, diameter, FindShape("glow").sprite, color);
}

Image& AddSparkle(Object& parent, Vector2 position, float size) {
    return AddOrnament(parent, "Sparkle", position, size, FindShape("sparkle").sprite, SPARKLE);
}

void AddSuits(Object& head) {
    Object& backdrop = Outside(Filling(head, "Suits"));
    backdrop.Add<Mask>();
    const SpritePtr suits = FindShape("suits").sprite;
    // Moved down by half its height, the pattern touches the head's top edge at its own size; the
    // mask cuts off what reaches beyond the head.
    Untouchable(
        Pinned(backdrop, "Pattern", {0.5f, 1}, {0, -suits->Size().y / 2}, suits->Size()).Add<Image>(suits));
}

Text& AddLabel(Object& parent, const std::string& name, float size, Color color, HorizontalAlign align) {
    // The role brings font and weight, so it is chosen by size: 45 is a menu label, 46 a title.
    // Size, colour and alignment are set afterwards to override the role's own.
    Text& text = AddText(parent, name, size < LARGE_WORDS ? Role::MENU_LABEL : Role::TITLE);
    text.SetFontSize(size);
    text.SetColor(color);
    text.SetAlign(align);
    return text;
}

// The windows that are parts of the scene are built before there is a language.
bool ReadsFromLeft() { return !CurrentLocalization() || CurrentLocalization()->LanguageSetup.IsLeftToRight; }

HorizontalAlign ReadingStart() { return ReadsFromLeft() ? HorizontalAlign::LEFT : HorizontalAlign::RIGHT; }

HorizontalAlign ReadingEnd() { return ReadsFromLeft() ? HorizontalAlign::RIGHT : HorizontalAlign::LEFT; }

float AlongReading(float x) { return ReadsFromLeft() ? x : -x; }

Vector2 AlongReading(Vector2 place) { return {AlongReading(place.x), place.y}; }

// Works on the values the child has now, so call it once, after placing; a second call would undo
// the first.
Object& AlongReading(Object& child) {
    if (ReadsFromLeft()) return child;
    Rectangle& rect = child.Rect();
    const Vector2 low = rect.AnchorMin(), high = rect.AnchorMax(), pivot = rect.Pivot(),
                  position = rect.Position();
    // The anchors swap roles as they are mirrored, so that the minimum stays below the maximum: 0
    // to 0.25 becomes 0.75 to 1.
    rect.SetAnchors({1 - high.x, low.y}, {1 - low.x, high.y});
    rect.SetPivot({1 - pivot.x, pivot.y});
    rect.SetPosition({-position.x, position.y});
    return child;
}

// Negates the horizontal scale, so this too must run once per object.
Object& FlippedForReading(Object& object) {
    const Vector3 scale = object.Rect().Scale();
    object.Rect().SetScale({AlongReading(scale.x), scale.y, scale.z});
    return object;
}

Object& ReadingRow(Object& parent, const std::string& name, float spacing, Edges margins) {
    return Row(parent, name, spacing, margins, Align::MIDDLE_LEFT);
}

}  // namespace kit
