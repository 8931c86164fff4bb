/*
 * Supplies the building pieces of the journey windows: pictures, postcards and a panel with head,
 * body and buttons. AddPanel makes the frame, and the methods of the Panel it returns then add
 * texts, sections and buttons to it. The Follow functions fit a finished field or column to the
 * current language by comparing its layout value with the default one, so a language that keeps
 * the defaults changes nothing.
 */
#include "modes/windows/journeys/JourneyPieces.h"

#include "core/common/CorvelCommon.h"
#include "modes/journeys/JourneySetup.h"
#include "runtime/layout/Layout.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"

namespace journey {
namespace {

constexpr float RADIUS = 44;
constexpr float BESIDE_TITLE = 140;  // the scenery in the corners of the head
constexpr float POSTCARD_IN_LINE = 244;
constexpr float SECTION_GAP = 24, SMALLEST_GAP = 12;
constexpr float UNIT_OF_GAPS = 0.4f;  // the languages' gaps are meant for larger letters than ours

// The defaults of LayoutValues serve as the yardstick. They are built once, at the first call.
float Usual(LanguageValue value) {
    static const LayoutValues usual;
    return usual.*value;
}

float Wanted(LanguageValue value) { return (*CurrentLocalization()).*value; }

// Adds a picture that is stretched between two corners, given as fractions of the parent.
Object& AddStretched(Object& parent, const std::string& name, SpritePtr sprite, Vector2 lowest,
                     Vector2 highest) {
    Object& object = AddSprite(parent, name, std::move(sprite)).GetObject();
    object.Rect().SetAnchors(lowest, highest);
    // With no edges left, the anchors alone decide the size, and the sprite's own size given by
    // AddSprite no longer counts.
    object.Rect().SetEdges({});
    return object;
}

}  // namespace

Image& AddSprite(Object& parent, const std::string& name, SpritePtr sprite, Vector2 position,
                 Vector2 anchor) {
    Object& object = kit::Pinned(parent, name, anchor, position, sprite->Size());
    Image& image = object.Add<Image>(std::move(sprite));
    // Pictures let taps through, so one that lies over a button does not block it.
    image.SetTakesTaps(false);
    return image;
}

void FollowFontSize(Text& field, LanguageValue size) {
    // The size changes in proportion: a field of 48 with 90 wanted against a usual 100 becomes
    // 43.2. Set the field's own size first, and call this once, as a second call would scale it
    // again.
    field.SetFontSize(field.FontSize() * Wanted(size) / Usual(size));
    kit::KeepLarge(field);
}

void FollowLineSpacing(Text& field, LanguageValue spacing) {
    // This replaces the spacing instead of adding to it, so it may be called again.
    field.SetLineSpacing(Wanted(spacing) - Usual(spacing));
}

void FollowGap(Object& column, LanguageValue gap) {
    LayoutGroup& group = *column.Get<LayoutGroup>();
    // A gap of 24 with a language value 20 below the usual becomes 24 - 8 = 16. At 40 below it
    // would be 8, and the lower limit makes it 12. The result builds on the present spacing, so
    // repeated calls add up.
    group.spacing.y = std::max(SMALLEST_GAP, group.spacing.y + UNIT_OF_GAPS * (Wanted(gap) - Usual(gap)));
    // The spacing was written straight into the field, so the group has to be told of it.
    group.Changed();
}

void AlignVertically(Text& field, VerticalAlign align) { field.SetAlign(field.Horizontal(), align); }

std::string OnOneLine(std::string words) {
    std::ranges::replace(words, '\n', ' ');
    return words;
}

void SetOutlinedText(Text& field, const std::string& text) {
    CorvelCommon::SetTextField(
        field, {text, FontType::PRIMARY_INSTANTIATED, FontMaterialType::STRONG_OUTLINE_STATS_BAR});
}

Object& AddPostcard(Object& parent, const JourneyDesign& design, JourneyBadgeType badge, float width,
                    bool hasMedal) {
    const SpritePtr frame = JourneyDesign::PostcardFrame(badge), picture = design.Postcard(badge);
    // The height follows from the wanted width in the frame's proportions. The border is half of
    // what the frame is larger than the picture on each axis.
    const Vector2 whole = frame->Size(), size = whole * (width / whole.x),
                  border = (whole - picture->Size()) / 2;
    // As a fraction, the border scales with the postcard: a frame 400 wide around a picture of 360
    // has a border of 20, which is 0.05 at any size.
    const Vector2 inset{border.x / whole.x, border.y / whole.y};
    Object& postcard = kit::Wants(kit::Pinned(parent, "Postcard", {0.5f, 0.5f}, {}, size), size);
    AddStretched(postcard, "Frame", frame, {0, 0}, {1, 1});
    AddStretched(postcard, "Picture", picture, inset, Vector2{1, 1} - inset);
    if (!hasMedal) return postcard;
    Object& medal =
        AddStretched(postcard, "Medal", JourneyDesign::Medal(badge), {0.8f, -0.08f}, {1.02f, 0.24f});
    AddStretched(medal, "Icon", design.BadgeIcon(badge, true), {0.22f, 0.22f}, {0.78f, 0.78f});
    return postcard;
}

Object& AddPostcardLine(Object& parent, const JourneyDesign& design, int badges) {
    Object& line = kit::Row(parent, "Postcards", 24, {0, 0, 0, 12});
    // Badges are shown from the first one on and never beyond the number of stages. Zero or less
    // gives an empty line.
    for (int badge = 0; badge < std::min(badges, JourneyKeys::STAGES); ++badge)
        AddPostcard(line, design, static_cast<JourneyBadgeType>(badge), POSTCARD_IN_LINE);
    return line;
}

Panel AddPanel(Object& parent, const std::string& name, const JourneyDesign* design, bool isPortrait,
               const std::string& title) {
    // Callers may pass the result of a failed search: the first journey's design then stands in,
    // which needs at least one journey to be set up.
    if (!design) design = JourneyDesign::Find(JourneySetup::All().front().JourneyId);
    const SpritePtr scenery = design->Own(isPortrait ? "head" : "head_wide");
    Panel made;
    made.design = design;
    made.isPortrait = isPortrait;
    Object& panel = kit::Column(parent, name);
    panel.Rect().SetAnchor({0.5f, 0.5f});
    panel.Rect().SetPosition({});
    // The scenery sets the width of the whole panel, while the height follows the contents.
    panel.Rect().SetWidth(scenery->Size().x);
    kit::Fitted(panel, false, true);
    kit::AddShadow(panel, "panel_shadow");
    made.object = panel;
    made.group = panel.Add<Group>();

    made.head = kit::Wants(kit::Filling(panel, "Head"), scenery->Size());
    made.head->Add<Image>(scenery);
    made.title = kit::AddText(*made.head, "Title", kit::Role::HEADLINE);
    made.title->SetColor(kit::look::WHITE);
    made.title->Rect().Fill({BESIDE_TITLE, BESIDE_TITLE, 20, 40});
    SetOutlinedText(*made.title, title);

    const float gap = isPortrait ? 36 : 24;
    // In portrait this puts 44 between body and buttons, and in landscape 32, to save height.
    Object& lower = kit::Column(panel, "Lower", gap + 8, {56, 56, gap + 8, gap + 16});
    kit::Shade(kit::AddRounded(lower, RADIUS, kit::look::WHITE, kit::Corners::BOTTOM), design->OverlayColor(),
               design->DarkColor());
    made.body = kit::Column(lower, "Body", gap);
    made.buttons = isPortrait ? kit::Column(lower, "Buttons", 24) : kit::Row(lower, "Buttons", 24);
    // The golden one comes first, and stands where reading ends.
    if (!isPortrait) made.buttons->Get<LayoutGroup>()->reversed = kit::ReadsFromLeft();
    return made;
}

Text& Panel::AddText(const std::string& name, const std::string& text, float size) const {
    Text& field = kit::AddText(*body, name, kit::Role::NOTICE);
    field.SetFontSize(size);
    WindowTexts::SetText(field, text);
    return field;
}

Panel Panel::AddSection(const std::string& name, LanguageValue gap) const {
    // The copy shares head, buttons and design with this panel and differs only in its body, so
    // texts added to the section land in its own column while its buttons still join the common
    // ones.
    Panel section = *this;
    section.body = kit::Column(*body, name, SECTION_GAP);
    FollowGap(*section.body, gap);
    return section;
}

kit::TextButton Panel::AddButton(const std::string& name, bool isGolden) {
    const kit::TextButton made =
        kit::AddButton(*buttons, name, isGolden ? kit::ButtonKind::GOLDEN : kit::ButtonKind::ON_TABLE);
    // Buttons are wide where they are stacked in portrait, and about half as wide where they stand
    // side by side.
    const Vector2 size{isPortrait ? 788.0f : 412.0f, kit::look::BUTTON_HEIGHT};
    made.object->Rect().SetAnchor({0.5f, 0.5f});
    // The size is given both as a wish to the layout and to the object directly, so it already
    // holds before the layout runs.
    kit::Wants(*made.object, size).Rect().SetSize(size);
    return made;
}

}  // namespace journey
