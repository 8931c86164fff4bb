// The frame of the large windows: a dark head with title and tabs, the content, and Close at the foot.
#pragma once

#include "ui/kit/Panels.h"

namespace kit {

struct SheetStyle {
    Color headTop = Color::Hex(0x14594F), headBottom = Color::Hex(0x1B7062);
    Color bodyTop = Color::Hex(0xFBF7EE), bodyBottom = Color::Hex(0xFBF7EE);
    bool hasSuits = true;  // the faint pattern in the head
    ButtonKind closeKind = ButtonKind::WHITE;
    float landscapeWidth = 1720;  // it is narrower where the screen is
};

struct Sheet {
    Ref<Object> window;  // fills the parent, dims and blocks what lies below
    Ref<Object> panel;
    Ref<Object> head;      // a column, as high as what it holds; the title's line comes first
    Ref<Object> backdrop;  // fills the head behind all of that, for pictures; cuts off what reaches beyond
    Ref<Object> titleLine;
    Ref<Text> title;
    Ref<Object> body;  // a column that takes the room left
    Ref<Object> foot;  // a row
    TextButton close;
};
Sheet AddSheet(Object& parent, const std::string& name, bool isPortrait, const SheetStyle& style = {});

// An icon on a pale disc, for dark ground.
IconButton AddRoundButton(Object& parent, const std::string& name, const std::string& icon);
// The same in a corner of the head, beside the title: where reading begins or where it ends.
enum class Side { START, END };
IconButton AddHeadButton(const Sheet& sheet, const std::string& name, const std::string& icon, Side side);

// Buttons side by side, of which one is shown as chosen.
struct Tabs {
    // DARK lies in the head; LIGHT lies on the body and underlines the chosen one.
    enum class Kind { DARK, LIGHT };

    // Puts the mark below the words of that tab, or lets it slide there.
    void Choose(size_t index, bool slides = false) const;

    Kind kind{};
    Ref<Object> object;
    Ref<Image> mark;
    std::vector<TextButton> buttons;

  private:
    // Where a tab begins, as a fraction of the row from the left.
    float LeftOf(size_t index) const;
    void MarkFrom(float left) const;
    static Routine Slide(Tabs tabs, float to);
};
// ICONS: one for each name, or none.
Tabs AddTabs(Object& parent, Tabs::Kind kind, const std::vector<std::string>& names,
             const std::vector<std::string>& icons = {});

}  // namespace kit
