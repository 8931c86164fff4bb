/*
 * Builds the objects of the onboarding window and hands them back as references in an
 * OnboardingView; it contains no behaviour. Build picks the portrait or landscape measures and
 * adds Zid, the bubble, the buttons and the success panel in that order, with the panel last so
 * that it lies above the rest. Controls of both modes are always created, and the window's manager
 * switches on those it needs.
 */
#include "tutorials/windows/onboarding/OnboardingView.h"

#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/showpieces/Hand.h"

namespace {

using kit::Filling;
using kit::Pinned;
namespace look = kit::look;

constexpr Vector2 MIDDLE{0.5f, 0.5f}, FOOT{0.5f, 0};
constexpr float RING = 236;
constexpr float BUTTON_HEIGHT = 104;
constexpr Color SKY = Color::Hex(0xBFDDD2), SUNLIGHT = Color::Hex(0xFFE9A0);

// Measured from the middle of the lower edge, above the menu bar. The bubble grows upward from its corner
// next to Zid.
struct Places {
    Vector2 zid, bubbleCorner;
    float bubbleWidth;
    Vector2 yes, no, skip;
    float buttonWidth;
};
// The start and next-chapter buttons share a place, and so do refusing and skipping, exactly in
// landscape and nearly in portrait. This works because the two modes never show both of a pair.
constexpr Places PORTRAIT{{-388, 450}, {-236, 372}, 740, {326, 296}, {-58, 296}, {-48, 296}, 356};
constexpr Places LANDSCAPE{{-770, 250}, {-620, 140}, 978, {700, 254}, {700, 130}, {700, 130}, 340};

// Wraps the kit's button with what the buttons over the board have in common: anchored to the
// lower edge, of equal height, with the same margins round the text.
kit::TextButton AddButton(Object& parent, const char* name, kit::ButtonKind kind, Vector2 place,
                          float width) {
    const kit::TextButton made = kit::AddButton(parent, name, kind);
    made.object->Rect().SetAnchor(FOOT);
    made.object->Rect().SetSize({width, BUTTON_HEIGHT});
    made.object->Rect().SetPosition(kit::AlongReading(place));
    made.text->Rect().Fill({16, 16, 8, 8});
    return made;
}

void AddZid(OnboardingView& view, Vector2 place) {
    Object& zid = Pinned(*view.window, "Zid", FOOT, kit::AlongReading(place), {RING, RING});
    // Zid and his ring lie over the board, so they must let taps through to the cards beneath.
    zid.Add<Group>().SetTakesTaps(false);
    view.onboardingSolImage = zid;
    view.tutorialRays = kit::AddRays(zid, 560, SUNLIGHT);
    // Even when fully faded in, the rays must leave the counter legible.
    kit::Shade(*view.tutorialRays, look::WHITE.WithAlpha(0.45f), look::WHITE.WithAlpha(0.45f));
    // The discs are stacked from back to front. The dark track shows wherever the gold ring isn't
    // filled yet, and the sky, inset by 16 on each side, covers the middle: 236 - 2 * 16 = 204
    // across, leaving a band 16 wide.
    kit::AddDisc(Filling(zid, "Track"), look::DARK_GREEN);
    view.radialImage = kit::AddDisc(Filling(zid, "Ring"), look::GOLD);
    kit::AddDisc(Filling(zid, "Sky", {16, 16, 16, 16}), SKY);
    view.zid = kit::AddPicture(zid, "zid/hello.svg", {190, 209});
    view.zid->Rect().SetPosition({-6, 10});
    view.onboardingProgressText =
        kit::AddLabel(Pinned(zid, "Counter", FOOT, {0, -36}, {RING, 56}), "Text", 38, look::WHITE);
}

void AddBubble(OnboardingView& view, const Places& places) {
    Object& bubble = kit::Column(*view.window, "Bubble", 0,
                                 view.isPortrait ? Edges{40, 40, 36, 40} : Edges{32, 32, 22, 26});
    bubble.Rect().SetAnchor(FOOT);
    // With the pivot in the corner and only the height fitted to the content, a longer text pushes
    // the upper edge up while the lower edge stays above the buttons.
    bubble.Rect().SetPivot({0, 0});
    bubble.Rect().SetWidth(places.bubbleWidth);
    bubble.Rect().SetPosition(places.bubbleCorner);
    kit::AlongReading(bubble);
    kit::Fitted(bubble, false, true);
    Object& tail = kit::Outside(kit::AlongReading(Pinned(bubble, "Tail", {0, 0}, {-12, 56}, {48, 26})));
    kit::AddShape(tail, "tooltip_arrow");
    tail.Rect().SetAngle(kit::AlongReading(-90));
    kit::AddPlate(bubble, 36);
    // One object serves as the rectangle that FadeInOutMessage widens and as the group it fades,
    // so the tail and plate change together with the text.
    view.onboardingMainTextRT = bubble;
    view.mainTextCanvasGroup = bubble.Add<Group>();
    view.mainTextCanvasGroup->SetTakesTaps(false);
    view.onboardingMainText = kit::AddText(bubble, "Text", kit::Role::BODY);
    if (!view.isPortrait) view.onboardingMainText->SetFontSize(34);
    view.onboardingMainText->SetAlign(kit::ReadingStart(),
                                      view.isPortrait ? VerticalAlign::TOP : VerticalAlign::MIDLINE);
}

void AddSuccessPanel(OnboardingView& view) {
    // Negative insets make the dimmer reach 600 past the window on each side, so it also covers
    // the strips that FitToScreen leaves free for ad banners.
    constexpr float BEYOND = -600;
    view.blackPanel =
        Filling(*view.window, "Dimmer", {BEYOND, BEYOND, BEYOND, BEYOND}).Add<Image>(look::DIMMER);
    Object& panel = kit::Column(*view.window, "Success", 32, {58, 58, 90, 58});
    panel.Rect().SetAnchor(MIDDLE);
    panel.Rect().SetWidth(look::POPUP_WIDTH);
    panel.Rect().SetPosition({0, -150});
    kit::Fitted(panel, false, true);
    view.successCanvasGroup = panel.Add<Group>();
    // An object without size at the top edge, serving as the centre round which the rays and
    // sparkles are placed.
    Object& light = kit::Outside(Pinned(panel, "Light", {0.5f, 1}, {0, 120}, {}));
    kit::AddRays(light, 1100, SUNLIGHT.WithAlpha(0.5f));
    kit::AddSparkle(light, {-290, 70}, 60);
    kit::AddSparkle(light, {270, 140}, 44);
    kit::AddSparkle(light, {350, -10}, 28);
    kit::AddRounded(kit::Outside(Filling(panel, "Plate")), 44, look::PANEL);
    kit::AddPicture(kit::Outside(Pinned(panel, "Zid", {0.5f, 1}, {0, 120}, {})), "zid/cheer.svg", {340, 374});
    view.successTitleText = kit::AddText(panel, "Title", kit::Role::HEADLINE);
    view.successBodyText = kit::AddText(panel, "Body", kit::Role::BODY);
    view.success = kit::AddButton(panel, "Play", kit::ButtonKind::GOLDEN);
    // Dimmer and panel start hidden; ShowSuccessPanel switches them on after the last chapter.
    view.blackPanel->GetObject().SetActive(false);
    panel.SetActive(false);
}

}  // namespace

OnboardingView OnboardingView::Build(Object& parent, bool isPortrait) {
    using enum kit::ButtonKind;
    const Places& places = isPortrait ? PORTRAIT : LANDSCAPE;
    Object& window = Filling(parent, "Onboarding");
    OnboardingView view;
    view.isPortrait = isPortrait;
    view.window = window;
    // Sits on the window itself, so fading this one group brings in the whole offer together.
    view.rootCanvasGroup = window.Add<Group>();
    AddZid(view, places.zid);
    AddBubble(view, places);
    view.start = AddButton(window, "Start", GOLDEN, places.yes, places.buttonWidth);
    view.dontStart = AddButton(window, "DontStart", ON_TABLE, places.no, places.buttonWidth);
    view.skip = AddButton(window, "SkipTutorial", ON_TABLE, places.skip, places.buttonWidth);
    view.skip.text->SetFontSize(34);
    // Narrower in portrait to keep its distance from the skip button, which stands 10 further
    // right than the refusing one. Skipping ends at -48 + 178 = 130 and this button, 336 wide,
    // begins at 326 - 168 = 158, a gap of 28 just as between the two answers.
    view.nextChapter =
        AddButton(window, "NextChapter", GOLDEN, places.yes, places.buttonWidth - (isPortrait ? 20 : 0));
    AddSuccessPanel(view);
    return view;
}

// The hand is sized by what it points at: on a card 200 wide it gets 180.
Image& AddPointingHand(Object& parent) { return kit::AddHand(parent, parent.Rect().Local().width * 0.9f); }
