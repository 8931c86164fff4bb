// What the developer windows are made of. Their texts are English in every language.
#pragma once

#include "ui/kit/Sheet.h"

namespace dev {

kit::Sheet AddSheet(Object& parent, const std::string& title, bool isPortrait);
void AddHeading(Object& column, const std::string& text);
// A small button, named after its label.
kit::TextButton AddButton(Object& row, const std::string& label, std::function<void()> handler,
                          kit::ButtonKind kind = kit::ButtonKind::WHITE);
// A field with its label in front. The hint shows while nothing is typed.
TextInput& AddField(Object& parent, const std::string& label, const std::string& hint = "");

// A text of any length on a plate, where it scrolls. It is shown as it is: tags mean nothing.
struct LongText {
    // Shows the content from its beginning.
    void Show(const std::string& content) const;
    void CopyToClipboard() const;

    Ref<Text> text;
    Ref<ScrollView> scroll;
};
LongText AddLongText(Object& column);

// A sheet with a long text and a button that copies it. It lies hidden over a window until it is opened.
struct Output {
    void Open(const std::string& content) const;

    kit::Sheet sheet;
    LongText text;
};
Output AddOutput(Object& window, const std::string& title, bool isPortrait);

}  // namespace dev
