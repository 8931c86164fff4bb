/*
 * Dresses the kit's plain controls for the developer windows, fixing their sizes, fonts and
 * English texts, and joins them into larger pieces. A sheet gives the frame, and headings, buttons
 * and fields go into its columns and rows. AddOutput puts a long text and a copy button on a sheet
 * of their own, which is hidden at once and comes up through Open. Its close button empties and
 * hides that sheet instead of removing it, so the same one serves again.
 */
#include "devtools/windows/DevPieces.h"

#include "runtime/device/Device.h"
#include "ui/kit/Controls.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/widgets/WayBack.h"

namespace dev {

using namespace kit;

// Shared by the row buttons and the close button, so that both kinds look alike.
constexpr float BUTTON_TEXT = 31;

// The kit:: in the first line is needed: inside this namespace the bare name means this very
// function, which would call itself without end. Both texts are set after the kit has made the
// sheet, so whatever it wrote there gives way to plain English.
Sheet AddSheet(Object& parent, const std::string& title, bool isPortrait) {
    const Sheet sheet = kit::AddSheet(parent, title, isPortrait);
    sheet.title->SetText(title);
    sheet.close.text->SetText("Close");
    sheet.close.text->SetFontSize(BUTTON_TEXT);
    Wants(*sheet.close.object, {0, look::TOUCH}, {1, 0});
    return sheet;
}

void AddHeading(Object& column, const std::string& text) {
    Object& line = Wants(Filling(column, "Heading"), {0, 72}, {1, 0});
    Text& label = AddLabel(line, "Text", 34, look::GREEN, HorizontalAlign::LEFT);
    label.Rect().Fill({12, 12, 20, 0});
    label.SetText(text);
}

// The width is a share of the row rather than a fixed size, so a long label may wrap within its
// margins.
TextButton AddButton(Object& row, const std::string& label, std::function<void()> handler, ButtonKind kind) {
    const TextButton button = kit::AddButton(row, label, kind);
    Wants(*button.object, {0, look::TOUCH}, {1, 0});
    button.text->Rect().Fill({18, 18, 8, 8});
    button.text->SetFontSize(BUTTON_TEXT);
    button.text->SetWrapping(true);
    button.text->SetText(label);
    button.button->AddHandler(std::move(handler));
    return button;
}

// Returns the input alone; the line that holds label and input is its object's parent, which
// callers use to size the whole field.
TextInput& AddField(Object& parent, const std::string& label, const std::string& hint) {
    Object& line = Row(parent, "Field", 16);
    Text& name = AddLabel(line, "Label", 32, look::TEXT, HorizontalAlign::LEFT);
    name.SetText(label);
    Wants(name.GetObject(), {300, look::TOUCH});
    const InputField field = AddInputField(line, label);
    Wants(*field.object, {0, look::TOUCH}, {1, 0});
    Text& shownHint = AddLabel(*field.object, "Hint", 34, look::QUIET_TEXT.WithAlpha(0.7f));
    shownHint.SetMarkup(false);
    shownHint.SetText(hint);
    // With "7" typed the text is no longer empty and the hint disappears; clearing the field
    // brings it back.
    field.input->changed = [shown = Ref(&shownHint)](const std::string& typed) {
        shown->GetObject().SetActive(typed.empty());
    };
    return *field.input;
}

void LongText::Show(const std::string& content) const {
    text->SetText(content);
    // The list hangs from its upper edge, so y = 0 is its beginning even before the new text has been laid
    // out.
    scroll->Content().Rect().SetY(0);
}

void LongText::CopyToClipboard() const { Device::Current().CopyText(text->GetText()); }

LongText AddLongText(Object& column) {
    Object& plate = Wants(Column(column, "Plate", 0, {28, 28, 20, 20}), {0, 0}, {1, 1});
    AddPlate(plate);
    const List list = AddList(plate, "Output", 16, look::WHITE);
    Text& text = AddLabel(*list.content, "Text", 28, look::TEXT);
    // A long text has to keep its font size and grow downwards, or there would be nothing to
    // scroll.
    text.SetAutoSizeOff();
    text.SetAlign(HorizontalAlign::LEFT, VerticalAlign::TOP);
    text.SetWrapping(true);
    // Replies and dumps may contain angle brackets, which must appear as written.
    // DevToolsPullManager turns markup on for its loading text and off again for the reply.
    text.SetMarkup(false);
    return {text, list.scroll};
}

void Output::Open(const std::string& content) const {
    sheet.window->SetActive(true);
    text.Show(content);
}

Output AddOutput(Object& window, const std::string& title, bool isPortrait) {
    const Sheet sheet = dev::AddSheet(window, title, isPortrait);
    const LongText text = AddLongText(*sheet.body);
    AddButton(*sheet.foot, "Copy", [text] { text.CopyToClipboard(); });
    // Copy has just been added, so the close button moves behind it to stay at the end.
    sheet.close.object->MoveLast();
    sheet.close.button->AddHandler([text, shown = sheet.window] {
        // The emptied text also serves as a sign: DevToolsUiManager::TakeOverFrom takes an empty
        // save result for one that needn't be shown again.
        text.Show("");
        shown->SetActive(false);
    });
    sheet.close.button->GetObject().Add<WayBack>();
    sheet.window->SetActive(false);
    return {sheet, text};
}

}  // namespace dev
