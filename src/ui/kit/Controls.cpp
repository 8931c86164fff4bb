/*
 * Assembles settings controls from shapes, texts and runtime widgets. What a control shows is kept
 * apart from its value: switches and sliders have a show function that moves their parts, and the
 * widget holds it. Those functions keep references to the parts they move. Whatever has a
 * direction is mirrored once, when it is built, so the functions can calculate as if reading began
 * on the left.
 */
#include "ui/kit/Controls.h"

#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"

namespace kit {

constexpr Vector2 TRACK{104, 60};

std::function<void(bool)> AddSwitch(Object& row) {
    // The centre lies 36 + 52 = 88 units in from the row's end, which leaves a gap of 36 beside
    // the track.
    Object& track = Wants(Pinned(row, "Switch", {1, 0.5f}, {-36 - TRACK.x / 2, 0}, TRACK), TRACK);
    // First the track moves to the other end of the row, then its drawing is flipped, so that the
    // knob also slides the other way.
    FlippedForReading(AlongReading(track));
    const Ref<Image> back = AddShape(track, "switch_off");
    Object& knob = Pinned(track, "Knob", {0, 0.5f}, {}, {52, 56});
    AddShape(knob, "switch_knob");
    return [back, place = Ref<Object>(knob)](bool isOn) {
        SetShape(*back, isOn ? "switch_on" : "switch_off");
        // The knob is 52 wide and keeps 4 units from the track's ends: its centre is at 74 when on
        // and at 30 when off.
        place->Rect().SetX(isOn ? 104 - 4 - 26 : 4 + 26);
    };
}

SwitchLine AddSwitchLine(Object& parent, const std::string& name) {
    Object& line = Wants(Filling(parent, name), {0, look::ROW_HEIGHT}, {1, 0});
    AddShape(line, "plate", look::ROW);
    SwitchLine made;
    made.object = line;
    Text& text = AddText(line, "Text", Role::ROW);
    // The wide margin, 36 + 104 + 24 = 164, keeps the text clear of the switch. AlongReading then
    // swaps the sides together with the switch.
    text.Rect().Fill({36, 36 + TRACK.x + 24, 8, 8});
    AlongReading(text.GetObject());
    made.text = text;
    Toggle& toggle = line.Add<Toggle>();
    toggle.show = AddSwitch(line);
    // AddSwitch leaves the knob centred on the track's edge; this first call puts it in its place.
    toggle.show(false);
    made.toggle = toggle;
    return made;
}

// Starts unticked and keeps no state: whoever handles the button's press also changes the image.
CheckBox AddCheckBox(Object& parent, const std::string& name) {
    CheckBox made;
    Object& line = Row(parent, name, 22);
    AddTouchArea(line);
    Object& box = Wants(line.CreateChild("Box"), {look::CHECK_BOX, look::CHECK_BOX});
    made.object = line;
    made.image = AddShape(box, "check_off");
    made.text = AddText(line, "Text", Role::QUIET);
    made.text->SetAlign(ReadingStart());
    made.button = line.Add<Button>();
    made.button->SetPressScale(1);
    return made;
}

Slider& AddSlider(Object& area, float lowest, float highest, bool wholeSteps) {
    AddTouchArea(FlippedForReading(area));
    Object& track = Pinned(area, "Track", {0.5f, 0.5f}, {}, {0, 20});
    track.Rect().SetAnchors({0, 0.5f}, {1, 0.5f});
    // The track ends 30 units inside the area on both sides, half the knob's width, so the knob
    // stays within the area at either extreme.
    track.Rect().SetExtraSize({-60, 20});
    AddShape(track, "slider_track").SetTakesTaps(false);
    Object& fill = Filling(track, "Fill");
    AddShape(fill, "slider_fill").SetTakesTaps(false);
    Object& knob = Pinned(track, "Knob", {0, 0.5f}, {}, {60, 64});
    AddShape(knob, "slider_knob").SetTakesTaps(false);
    Slider& slider = area.Add<Slider>(lowest, highest, wholeSteps);
    // Ignores the value passed in and asks the slider for its fraction. At 0.25 the fill covers
    // the first quarter of the track and the knob stands at its end.
    slider.show = [&slider, done = Ref<Object>(fill), place = Ref<Object>(knob)](float) {
        const float fraction = slider.Fraction();
        done->Rect().SetAnchors({0, 0}, {fraction, 1});
        place->Rect().SetAnchor({fraction, 0.5f});
    };
    slider.show(lowest);
    return slider;
}

InputField AddInputField(Object& parent, const std::string& name) {
    InputField made;
    Object& field = Wants(Filling(parent, name), {0, 112}, {1, 0});
    AddShape(field, "field");
    Text& text = AddText(field, "Text", Role::BODY);
    text.Rect().Fill({34, 34, 10, 10});
    text.SetWrapping(false);
    // Typed angle brackets must appear as characters and not act as tags.
    text.SetMarkup(false);
    text.GetObject().Add<Mask>();  // a long text is scrolled
    made.object = field;
    made.text = text;
    made.input = field.Add<TextInput>(&text);
    return made;
}

Tooltip AddTooltip(Object& parent, const std::string& name, float width) {
    Tooltip made;
    Object& tip = Outside(Column(parent, name, 0, {34, 34, 26, 26}));
    tip.Rect().SetAnchor({0.5f, 0.5f});
    // With the pivot at the bottom, a longer text makes the box grow upwards while the arrow's end
    // stays in place.
    tip.Rect().SetPivot({0.5f, 0});
    tip.Rect().SetPosition({});
    tip.Rect().SetWidth(width);
    Fitted(tip, false, true);
    AddShape(Outside(Filling(tip, "Back")), "tooltip");
    AddShadow(tip);
    AddShape(Outside(Pinned(tip, "Arrow", {0.5f, 0}, {0, -12}, {48, 26})), "tooltip_arrow")
        .SetTakesTaps(false);
    made.object = tip;
    made.text = AddText(tip, "Text", Role::QUIET);
    return made;
}

}  // namespace kit
