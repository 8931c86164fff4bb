/*
 * Builds the options list from top to bottom inside one content object. A category sets the colour
 * and ends the current plate; the next line then starts a new plate, and later ones join it below
 * a thin rule. Buttons, switches and the orientation choice share the same line and add their own
 * control to it. Pressing a control only runs its action: what it shows changes through the
 * function handed back to the caller.
 */
#include "storage/windows/options/OptionsList.h"

#include "storage/options/OrientationMode.h"
#include "ui/kit/Controls.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/windowing/AbstractUiWindow.h"
#include "ui/windowing/WindowTexts.h"

namespace {

namespace look = kit::look;

// Both also give the inset of the rule between lines, so it starts where the words do, past the
// icon.
constexpr float SIDE = 24, GAP = 26;
constexpr Color ON = Color::Hex(0x1F7A6B);

Text& AddWords(Object& parent, const char* name, const std::string& words, float size, Color color,
               FontType font) {
    Text& text = kit::AddLabel(parent, name, size, color, kit::ReadingStart());
    text.SetWrapping(true);
    WindowTexts::SetText(text, words, font);
    return text;
}

}  // namespace

void OptionsList::AddCategory(const std::string& title, kit::Hue hue, bool shouldLowerTheText) {
    _hue = hue;
    // Without this the next line would join the plate of the category before.
    _plate = nullptr;
    Object& line = kit::Wants(kit::Filling(_content, "Category"), {0, 70});
    Text& text = AddWords(line, "Text", title, 34, hue.bottom, FontType::PRIMARY_INSTANTIATED);
    // The last two insets add up to 10 in both cases, so the text moves down by 10 and keeps its
    // height.
    text.Rect().Fill({16, 16, shouldLowerTheText ? 20.0f : 10, shouldLowerTheText ? -10.0f : 0});
}

Object& OptionsList::AddLine(const Label& label, std::function<void()> action) {
    if (_plate) {
        // Drawn before each line but the first of a plate, so three lines get two rules.
        Object& rule = kit::Wants(kit::Filling(*_plate, "Rule"), {0, 2});
        const float inset = SIDE + kit::ICON_TILE + GAP;
        kit::AlongReading(kit::Filling(rule, "Line", {inset, SIDE, 0, 0})).Add<Image>(look::ROW);
    } else {
        _plate = &kit::Column(_content, "Plate", 0, {0, 0, 4, 4});
        kit::AddPlate(*_plate);
    }
    Object& line = kit::ReadingRow(*_plate, label.name, GAP, {SIDE, SIDE + 6, 22, 22});
    // An empty action leaves the line itself without a button, as the orientation line needs: its
    // choices have their own.
    if (action) {
        kit::AddTouchArea(line);
        line.Add<Button>(std::move(action)).SetPressScale(0.985f);
    }
    kit::AddIconTile(line, label.icon, _hue);
    Object& words = kit::Wants(kit::Column(line, "Words", 12), {0, -1}, {1, 0});
    const Text& title = AddWords(words, "Title", label.title, 38, look::TEXT, FontType::PRIMARY_INSTANTIATED);
    if (label.description.empty()) return line;
    // With equal font factors the limit below is 0.84 * 38 = 31.92 and the 29 stays; a factor of
    // 1.2 for this font alone would give 34.8, which is cut to 31.92.
    Text& description = AddWords(words, "Description", label.description, 29, look::QUIET_TEXT,
                                 FontType::SECONDARY_INSTANTIATED);
    // The two fonts have factors of their own, which would make some descriptions as large as their titles.
    description.SetFontSize(std::min(description.FontSize(), 0.84f * title.FontSize()));
    return line;
}

void OptionsList::AddButton(const Label& label, std::function<void()> action) {
    kit::AddIcon(AddLine(label, std::move(action)), "chevron-right", look::QUIET_TEXT, 44);
}

std::function<void(bool)> OptionsList::AddSwitch(const Label& label, std::function<void()> action) {
    return kit::AddSwitch(AddLine(label, std::move(action)));
}

std::function<void(OrientationMode)> OptionsList::AddOrientation(
    const Label& label, const std::string& automatic, std::function<void(OrientationMode)> action) {
    using enum OrientationMode;
    struct Choice {
        OrientationMode mode;
        Ref<Image> ground;
        Ref<Drawable> sign;
    };
    // The widths fill the frame exactly: 112 + 112 + 166 = 390, plus 5 on either side makes 400.
    Object& choices = kit::Wants(kit::Row(AddLine(label, {}), "Choices", 0, {5, 5, 5, 5}), {400, 84});
    kit::AddRounded(choices, 26, look::ROW);
    std::vector<Choice> all;
    for (const auto& [mode, name] :
         {std::pair{PORTRAIT_LOCK, "Portrait"}, {LANDSCAPE_LOCK, "Landscape"}, {AUTO_ROTATE, "AutoRotate"}}) {
        Object& choice = kit::Wants(kit::Filling(choices, name), {mode == AUTO_ROTATE ? 166.0f : 112, 74});
        // The action is copied, not moved, because three buttons need it.
        choice.Add<Button>(std::bind_front(action, mode));
        // This reference holds only until the next emplace_back, which may move the elements, so
        // it is used within this pass alone.
        Choice& made = all.emplace_back(Choice{mode, kit::AddRounded(choice, 22, ON), {}});
        if (mode == AUTO_ROTATE) {
            Text& text = kit::AddLabel(choice, "Text", 30, look::WHITE);
            WindowTexts::SetLabel(text, automatic);
            made.sign = text;
        } else {
            made.sign = kit::AddIcon(choice, "smartphone", look::WHITE, 44);
            if (mode == LANDSCAPE_LOCK) made.sign->Rect().SetAngle(90);
        }
    }
    // Captures the choices by value, since the local vector ends with this method. The caller has
    // to call it once for the first state.
    return [all](OrientationMode active) {
        for (const Choice& choice : all) {
            choice.ground->SetAlpha(choice.mode == active ? 1 : 0);
            choice.sign->SetColor(choice.mode == active ? look::WHITE : look::QUIET_TEXT);
        }
    };
}

Text& OptionsList::AddVersionLine() {
    return kit::AddLabel(kit::Wants(kit::Filling(_content, "Version"), {0, 76}), "Text", 28,
                         look::QUIET_TEXT);
}
