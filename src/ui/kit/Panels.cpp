#include "ui/kit/Panels.h"

#include "ui/kit/Look.h"
#include "ui/kit/Places.h"

namespace kit {
namespace {

// The cover reaches beyond the safe area, up to the edges of any screen.
constexpr float BEYOND = -600;

void AddHeader(Panel& made, Object& column, bool hasClose) {
    Object& header = Wants(Filling(column, "Header"), {0, look::HEADER_HEIGHT});
    AddShape(header, "header");
    Text& title = AddText(header, "Title", Role::TITLE);
    const float margin = hasClose ? look::TOUCH + 16 : look::BUTTON_PADDING;
    title.Rect().Fill({margin, margin, 8, 8});
    made.title = title;
    if (!hasClose) return;
    const IconButton close = AddIconButton(header, "Close", "x", look::WHITE, 56);
    close.object->Rect().SetAnchor({1, 0.5f});
    close.object->Rect().SetPosition({-12 - look::TOUCH / 2, 0});
    made.close = close.button;
}

Object& AddBody(Object& column, bool hasHeader, Edges margins) {
    Object& body = Column(column, "Body", look::PANEL_SPACING, margins);
    AddShape(body, hasHeader ? "body" : "panel");
    return body;
}

}  // namespace

Panel AddDimmer(Object& parent, const std::string& name) {
    Panel made;
    Object& window = Filling(parent, name);
    Object& dimmer = Filling(window, "Dimmer", {BEYOND, BEYOND, BEYOND, BEYOND});
    dimmer.Add<Image>(look::DIMMER);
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
    if (hasHeader) AddHeader(made, panel, false);
    made.panel = panel;
    made.body = AddBody(panel, hasHeader,
                        {look::PANEL_MARGIN, look::PANEL_MARGIN, look::PANEL_MARGIN_TOP, look::PANEL_MARGIN});
    return made;
}

Panel AddScreen(Object& parent, const std::string& name, bool isPortrait) {
    Panel made = AddDimmer(parent, name);
    const float side = isPortrait ? look::SCREEN_MARGIN : 190;
    Object& panel = Filling(*made.window, "Panel",
                            {side, side, isPortrait ? 110.0f : 36.0f, isPortrait ? 110.0f : 36.0f});
    LayoutGroup& group = panel.Add<LayoutGroup>(LayoutGroup::Kind::VERTICAL);
    group.controlsWidth = group.controlsHeight = group.expandsWidth = true;
    AddShadow(panel, "panel_shadow");
    AddHeader(made, panel, true);
    made.panel = panel;
    made.body = Wants(AddBody(panel, true, {36, 36, 36, 36}), {0, 0}, {1, 1});
    return made;
}

Object& AddButtonRow(Object& parent) { return Row(parent, "Buttons", look::BUTTON_SPACING, {0, 0, 24, 0}); }

List AddList(Object& parent, const std::string& name, float spacing) {
    List made;
    Object& viewport = Wants(Filling(parent, name), {0, 0}, {1, 1});
    viewport.Add<Mask>();
    AddTouchArea(viewport);
    Object& content = Column(viewport, "Content", spacing);
    content.Rect().SetAnchors({0, 1}, {1, 1});
    content.Rect().SetPivot({0.5f, 1});
    content.Rect().SetPosition({});
    content.Rect().SetExtraSize({});
    Fitted(content, false, true);
    made.viewport = viewport;
    made.content = content;
    made.scroll = viewport.Add<ScrollView>(content, viewport, false, true);
    return made;
}

}  // namespace kit
