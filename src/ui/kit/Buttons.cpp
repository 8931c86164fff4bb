/*
 * Builds pressable objects and returns references to their parts, through which callers set
 * wording and behaviour. A text button takes shape, text role and icon tint from one table, chosen
 * by kind. An icon button keeps the size it draws apart from the size it presses.
 */
#include "ui/kit/Buttons.h"

#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"

namespace kit {

TextButton AddButton(Object& parent, const std::string& name, ButtonKind kind, const std::string& icon) {
    struct Style {
        const char* shape;
        Role role;
        Color tint;
    };
    static const std::map<ButtonKind, Style> styles = {
        {ButtonKind::GOLDEN, {"button", Role::GOLDEN_BUTTON, look::ON_GOLD}},
        {ButtonKind::WHITE, {"button_second", Role::BUTTON, look::GREEN}},
        {ButtonKind::ON_TABLE, {"button_table", Role::TABLE_BUTTON, look::WHITE}},
    };
    // A kind without an entry makes at() throw, so a new ButtonKind needs a row in the table.
    const Style& style = styles.at(kind);
    Object& object = Wants(Filling(parent, name), {0, look::BUTTON_HEIGHT}, {1, 0});
    TextButton made;
    made.object = object;
    made.background = AddShape(object, style.shape);
    made.button = object.Add<Button>();
    Edges margins{look::BUTTON_PADDING, look::BUTTON_PADDING, 12, 12};
    if (!icon.empty()) {
        Image& image = AddIcon(object, icon, style.tint, look::ICON);
        image.Rect().SetAnchor({0, 0.5f});
        image.Rect().SetPosition({look::BUTTON_PADDING + look::ICON / 2 + 6, 0});
        // Mirrors the anchor and position just set, so it must come after them.
        AlongReading(image.GetObject());
        made.icon = image;
        // Both sides give way, so the text stays centred and fits whichever side the icon is on.
        // The icon covers 36 to 96 and the text starts at 30 + 60 + 18 = 108.
        margins.left = margins.right = look::BUTTON_PADDING + look::ICON + 18;
    }
    Text& text = AddText(object, "Text", style.role);
    text.Rect().Fill(margins);
    made.text = text;
    return made;
}

IconButton AddIconButton(Object& parent, const std::string& name, const std::string& icon, Color tint,
                         float size) {
    // A drawn size of 60 still gets a touch area of 104; a size above 104 is its own touch area.
    const float touch = std::max(size, look::TOUCH);
    Object& object = Wants(Pinned(parent, name, {0.5f, 0.5f}, {}, {touch, touch}), {touch, touch});
    AddTouchArea(object);
    IconButton made;
    made.object = object;
    made.button = object.Add<Button>();
    made.icon = AddIcon(object, icon, tint, size);
    return made;
}

}  // namespace kit
