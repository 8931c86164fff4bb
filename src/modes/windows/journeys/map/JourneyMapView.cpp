/*
 * Builds the fixed parts of the map window and hands them out as references in a JourneyMapView,
 * so that the window and the path can fill, move and fade them. Build adds the parts from back to
 * front: the viewport, the head, the bar of buttons, the notice, the layer for flights and the
 * dark panel. The order matters, since later children are drawn above earlier ones. Each part has
 * one set of measures for portrait and one for landscape. PlaceIn and Fly serve the animations
 * that carry things from one part to another.
 */
#include "modes/windows/journeys/map/JourneyMapView.h"

#include "core/common/CorvelCommon.h"
#include "modes/windows/journeys/map/JourneyKeySlots.h"
#include "runtime/device/Device.h"
#include "runtime/draw/Cover.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/Sheet.h"

namespace {

using kit::Filling;
using kit::Pinned;
namespace look = kit::look;

constexpr Vector2 TOP{0.5f, 1}, BOTTOM{0.5f, 0}, MIDDLE{0.5f, 0.5f};
constexpr float HEAD_HEIGHT = 440, COLUMN_WIDTH = 620, RADIUS = 44;
constexpr float BAR_HEIGHT = 160, BAR_MARGIN = 30;
constexpr Vector2 KEY_COUNT{540, 172};
// Negative edges reach outwards, here 400 units past the parent on each side.
constexpr Edges BEYOND_NOTCH{-400, -400, -400, -400};
// Alpha 0 keeps both glows invisible until an animation fades them in.
constexpr Color GLOW = Color::Hex(0xFFE9A0, 0);

// The map keeps clear of a notch in the screen. This fills the strip beside the notch, where the table would
// show.
void CoverNotch(Object& map, const JourneyDesign& design) {
    Device& device = Device::Current();
    const Area safe = device.SafeArea();
    // On a screen without a notch the two areas are equal and no strip is needed.
    if (safe.width < device.ScreenSize().x || safe.height < device.ScreenSize().y)
        Filling(map, "Notch", BEYOND_NOTCH).Add<Image>(design.OverlayColor());
}

// The edges are given as left, right, top and bottom. In portrait the top edge is 440 - 44 = 396,
// so 44 units lie behind the head; in landscape the head's column of 620 is left free.
void AddViewport(JourneyMapView& view, Object& map, const JourneyDesign& design, bool isPortrait) {
    // In portrait the viewport reaches behind the round corners of the head.
    Object& viewport = Filling(
        map, "Viewport", isPortrait ? Edges{0, 0, HEAD_HEIGHT - RADIUS, 0} : Edges{COLUMN_WIDTH, 0, 0, 0});
    kit::AlongReading(viewport);
    viewport.Add<Image>(design.Own(isPortrait ? "sky_portrait" : "sky_landscape"));
    // Clips the path, which is much taller than the viewport and would scroll over the head.
    viewport.Add<Mask>();
    view.viewport = viewport;
    // In portrait 160 + 30 = 190 units of the viewport lie behind the bar, and the path centres
    // its levels above them. In landscape the bar stands in the head's column and covers nothing.
    view.barHeight = isPortrait ? BAR_HEIGHT + BAR_MARGIN : 0;
}

// In portrait the head lies across the top; in landscape it is a column where reading begins.
Object& AddHead(JourneyMapView& view, Object& map, const JourneyDesign& design, bool isPortrait) {
    Object& head = map.CreateChild("Head");
    // The head stretches along one side of the map, so SetExtraSize gives only the other measure:
    // the height in portrait, the width in landscape.
    head.Rect().SetAnchors(isPortrait ? Vector2{0, 1} : Vector2{0, 0},
                           isPortrait ? Vector2{1, 1} : Vector2{0, 1});
    head.Rect().SetPivot({0, 1});
    head.Rect().SetExtraSize(isPortrait ? Vector2{0, HEAD_HEIGHT} : Vector2{COLUMN_WIDTH, 0});
    kit::AlongReading(head);
    // In portrait the ground stops 44 units above the lower end. The hem, 2 * 44 = 88 high, covers
    // that gap and the ground's last 44 units, so the ground's square corners don't show beside
    // the round ones.
    Filling(head, "Ground", {0, 0, 0, isPortrait ? RADIUS : 0}).Add<Image>(design.Own("bar"));
    if (isPortrait)
        kit::AddRounded(Filling(head, "Hem", {0, 0, HEAD_HEIGHT - 2 * RADIUS, 0}), RADIUS,
                        design.OverlayColor(), kit::Corners::BOTTOM);

    const float width = isPortrait ? 980 : COLUMN_WIDTH - 60;
    view.title =
        kit::AddLabel(Pinned(head, "TitleLine", TOP, {0, -86}, {width, 90}), "Title", 60, look::WHITE);
    view.countdown = kit::AddLabel(Pinned(head, "CountdownLine", TOP, {0, -152}, {width, 48}), "Countdown",
                                   30, design.PaleColor());
    view.postcardPlace = isPortrait ? Pinned(head, "PostcardPlace", TOP, {-287, -308}, {330, 227})
                                    : Pinned(head, "PostcardPlace", MIDDLE, {0, 130}, {500, 344});
    kit::AlongReading(*view.postcardPlace).Rect().SetAngle(isPortrait ? 4 : 3);

    Object& keys = isPortrait ? Pinned(head, "KeyCount", TOP, {219, -312}, KEY_COUNT)
                              : Pinned(head, "KeyCount", MIDDLE, {0, -190}, KEY_COUNT);
    // A group, so that the slots, the keys and the glow fade as one.
    view.keyCount = kit::AlongReading(keys).Add<Group>();
    view.keyCountButton = keys.Add<Button>();
    view.keyCountGlow = kit::AddGlow(keys, 0, GLOW);
    view.keyCountGlow->Rect().SetSize(KEY_COUNT * 1.8f);
    view.keySlots = JourneyKeySlots::Build(keys, design);
    return head;
}

void AddBar(JourneyMapView& view, Object& parent, const JourneyDesign& design, bool isPortrait) {
    const float width = isPortrait ? 1014 : COLUMN_WIDTH - 20, side = isPortrait ? 86 : 62;
    // The position is that of the bar's centre: 30 + 160 / 2 = 110, so the bar reaches from 30 to
    // 190.
    Object& bar = Pinned(parent, "Bar", BOTTOM, {0, BAR_MARGIN + BAR_HEIGHT / 2}, {width, BAR_HEIGHT});
    if (isPortrait) {
        kit::AddRounded(bar, 42, design.DarkColor());
        kit::AddOutline(bar, 42, 2, look::WHITE.WithAlpha(0.14f));
    }
    view.home = kit::AddRoundButton(bar, "Home", "house");
    // In portrait this is 86 - 1014 / 2 = -421, and the menu button stands at 421 on the other
    // side.
    view.home.object->Rect().SetX(kit::AlongReading(side - width / 2));
    view.play = kit::AddButton(bar, "PlayLevel", kit::ButtonKind::GOLDEN);
    const float beside = isPortrait ? 197 : 124, above = (BAR_HEIGHT - look::BUTTON_HEIGHT) / 2;
    // Leaves 197 units on each side for the round buttons, so in portrait the button is 1014 - 2 *
    // 197 = 620 wide.
    view.play.object->Rect().Fill({beside, beside, above, above});
    view.menu = kit::AddRoundButton(bar, "Menu", "menu");
    view.menu.object->Rect().SetX(kit::AlongReading(width / 2 - side));
    view.menuGlow = kit::AddGlow(*view.menu.object, 280, GLOW);
}

void AddNotice(JourneyMapView& view, const JourneyDesign& design) {
    // Placed over the viewport but added to its parent, where the mask can't clip it and MoveLast
    // can lift it above a popup.
    Object& notice = Pinned(*view.viewport->Parent(), "Notice", MIDDLE,
                            PlaceIn(*view.viewport->Parent(), *view.viewport), {860, 140});
    kit::AddRounded(notice, 42, design.DarkColor().WithAlpha(0.96f));
    kit::AddOutline(notice, 42, 3, look::GOLD);
    view.noticeText = kit::AddText(notice, "Text", kit::Role::NOTICE);
    view.noticeText->Rect().Fill({36, 36, 12, 12});
    view.notice = notice.Add<Group>();
    // Taps go through to the levels beneath.
    view.notice->SetTakesTaps(false);
    notice.SetActive(false);
}

}  // namespace

JourneyMapView JourneyMapView::Build(Object& window, const JourneyDesign& design, bool isPortrait) {
    JourneyMapView view;
    Object& map = Filling(window, "Map");
    view.map = map.Add<Group>();
    // The table below is not drawn, since that would take as long as the map itself.
    map.Add<Cover>();
    CoverNotch(map, design);
    AddViewport(view, map, design, isPortrait);
    Object& head = AddHead(view, map, design, isPortrait);
    // In landscape the bar becomes a child of the head and moves with its column.
    AddBar(view, isPortrait ? map : head, design, isPortrait);
    AddNotice(view, design);
    view.flights = Filling(map, "Flights");
    view.blackPanel = Filling(map, "BlackPanel", BEYOND_NOTCH).Add<Image>(look::DIMMER);
    view.blackPanel->GetObject().SetActive(false);
    return view;
}

// Goes through world space, so the two may have different parents, as a button in the bar and the
// map do.
Vector2 PlaceIn(const Object& frame, const Object& thing) {
    return frame.Rect().FromWorld(thing.Rect().WorldPosition());
}

// THING is taken by value, so the routine keeps its own reference while it waits.
Routine Fly(Ref<Object> thing, float duration, Vector2 place, Vector2 size) {
    const Rectangle& rect = thing->Rect();
    const Vector3 angles = rect.Angles(), upright;
    co_await CorvelCommon::MoveObjectLocalPositionWhileChangingRectWidthAndHeightAndRotation(
        thing, duration, rect.LocalPosition().Flat(), place, rect.Width(), size.x, rect.Height(), size.y,
        angles, upright);
    // The thing may have been destroyed during the flight, for instance with its window.
    if (!thing) co_return;
    // Sets the exact end values, whatever the last frame of the animation left.
    thing->Rect().SetLocalPosition(place);
    thing->Rect().SetSize(size);
    thing->Rect().SetAngle(0);
}
