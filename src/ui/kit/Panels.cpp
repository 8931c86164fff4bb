/*
 * Builds windows and the lists and button rows that go in them. Each kind of popup extends the
 * simpler one: a dimmed window gets a panel with a body, and that gets a medallion. The Panel that
 * is returned fills up along the way, and parts that a kind lacks stay empty. Callers add their
 * content to the body, whose column makes the panel as tall as needed. Lists add a mask, scrolling
 * and fades at both ends.
 */
#include "ui/kit/Panels.h"

#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"

namespace kit {
namespace {

// The cover reaches beyond the safe area, up to the edges of any screen.
constexpr float BEYOND = -600;

constexpr float MEDALLION = 184, EMBLEM = 116;

// Lies over one end of a list, and shows only while lines reach beyond that end.
class EndFade : public Image {
  public:
    EndFade(Object& content, Color ground) : Image(ground), _content(content) { SetTakesTaps(false); }

    // Compares the content's edges with the viewport's at each drawing, so scrolling needs no
    // notice. The fade's own pivot tells which end it guards, and 2 units of tolerance keep it
    // hidden when the list rests at that end.
    void Draw(Painter& painter) override {
        const Area lines = _content->Rect().WorldArea(), view = _content->Parent()->Rect().WorldArea();
        const bool isAtTop = Rect().Pivot().y > 0;
        if (isAtTop ? lines.Top() > view.Top() + 2 : lines.y < view.y - 2) Image::Draw(painter);
    }

  private:
    Ref<Object> _content;
};

// END is 0 for the bottom and 1 for the top. It serves as anchor, pivot and opacity, so the strip
// lies inside the viewport, solid at the outer edge and clear towards the middle. The content must
// already be in its viewport.
void AddEndFade(Object& content, float end, Color ground) {
    Object& fade = Filling(*content.Parent(), "Fade");
    fade.Rect().SetAnchors({0, end}, {1, end});
    fade.Rect().SetPivot({0.5f, end});
    fade.Rect().SetPosition({});
    fade.Rect().SetExtraSize({0, look::LIST_FADE});
    Shade(fade.Add<EndFade>(content, ground), look::WHITE.WithAlpha(end), look::WHITE.WithAlpha(1 - end));
}

}  // namespace

Panel AddDimmer(Object& parent, const std::string& name) {
    Panel made;
    Object& window = Filling(parent, name);
    Object& dimmer = Filling(window, "Dimmer", {BEYOND, BEYOND, BEYOND, BEYOND});
    dimmer.Add<Image>(look::DIMMER);
    // The cover has a group of its own, so its opacity can change without the panel's.
    made.dimmer = dimmer.Add<Group>();
    made.window = window;
    return made;
}

Panel AddPopup(Object& parent, const std::string& name, bool hasHeader, float width) {
    Panel made = AddDimmer(parent, name);
    Object& panel = Column(*made.window, "Panel");
    panel.Rect().SetAnchor({0.5f, 0.5f});
    panel.Rect().SetPosition({});
    panel.Rect().SetWidth(width);
    Fitted(panel, false, true);
    AddShadow(panel, "panel_shadow");
    if (hasHeader) {
        Object& header = Wants(Filling(panel, "Header"), {0, look::HEADER_HEIGHT});
        AddShape(header, "header");
        made.title = AddText(header, "Title", Role::TITLE);
        made.title->Rect().Fill({look::BUTTON_PADDING, look::BUTTON_PADDING, 8, 8});
    }
    made.panel = panel;
    made.body = Column(panel, "Body", look::PANEL_SPACING,
                       {look::PANEL_MARGIN, look::PANEL_MARGIN, look::PANEL_MARGIN_TOP, look::PANEL_MARGIN});
    AddShape(*made.body, hasHeader ? "body" : "panel");
    return made;
}

Panel AddEmblemPopup(Object& parent, const std::string& name, float width) {
    Panel made = AddPopup(parent, name, true, width);
    // Needs the header, which is the title's parent; that is why the popup above is made with one.
    AddSuits(*made.title->GetObject().Parent());
    // The medallion's centre is 6 above the body's top edge, so it reaches 92 - 6 = 86 down into
    // the body. A margin of 92 + 8 = 100 leaves 14 units free below it.
    made.body->Get<LayoutGroup>()->margins.top = MEDALLION / 2 + 8;
    Object& disc = Outside(Pinned(*made.body, "Medallion", {0.5f, 1}, {0, 6}, {MEDALLION, MEDALLION}));
    AddDisc(disc, look::PANEL);
    // Has no sprite until SetEmblem gives it one.
    made.emblem = Pinned(disc, "Emblem", {0.5f, 0.5f}, {}, {EMBLEM, EMBLEM}).Add<Image>();
    return made;
}

void SetEmblem(Image& emblem, const std::string& name) {
    emblem.SetSprite(Sprite::Load("emblems/" + name + ".svg"));
}

Object& AddButtonRow(Object& parent) { return Row(parent, "Buttons", look::BUTTON_SPACING, {0, 0, 24, 0}); }

TextButton AddCloseButton(const Panel& popup, bool isPortrait, ButtonKind kind) {
    const TextButton made = AddButton(Row(*popup.body, "Buttons"), "Close", kind);
    if (!isPortrait) Wants(*made.object, {560, look::BUTTON_HEIGHT});
    return made;
}

Object& AddChoices(Object& parent, bool isPortrait) {
    if (isPortrait) return Column(parent, "Buttons", 24, {0, 0, 12, 0});
    Object& row = AddButtonRow(parent);
    bool& isReversed = row.Get<LayoutGroup>()->reversed;
    // Toggled, not set, because a row may already be reversed for reading from the right. Either
    // way the choices run against the row's usual order.
    isReversed = !isReversed;
    return row;
}

List AddList(Object& parent, const std::string& name, float spacing, Color ground) {
    List made;
    Object& viewport = Wants(Filling(parent, name), {0, 0}, {1, 1});
    viewport.Add<Mask>();
    AddTouchArea(viewport);
    Object& content = Column(viewport, "Content", spacing);
    content.Rect().SetAnchors({0, 1}, {1, 1});
    // Hung from the top edge, the content grows downwards as lines are added.
    content.Rect().SetPivot({0.5f, 1});
    content.Rect().SetPosition({});
    content.Rect().SetExtraSize({});
    Fitted(content, false, true);
    // Added after the content, so the fades are drawn over the lines.
    for (const float end : {0.0f, 1.0f}) AddEndFade(content, end, ground);
    made.viewport = viewport;
    made.content = content;
    made.scroll = viewport.Add<ScrollView>(content, viewport, false, true);
    return made;
}

}  // namespace kit
