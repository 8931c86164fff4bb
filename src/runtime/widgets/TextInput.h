// One line of typed text, with composed input. While it has the focus, no key but Escape reaches the game.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "runtime/input/Input.h"
#include "runtime/scene/Component.h"

namespace runtime {

class Text;

class TextInput : public Component, public ClickHandler {
  public:
    explicit TextInput(Text* field);
    // At most this many 16-bit units; 0: any.
    void SetLimit(int units) { limit_ = units; }
    // Which characters may be typed; empty: all.
    std::function<bool(char32_t)> accepts;
    // Gives the form in which the field draws a text that is read from the right; none for any other text.
    std::function<std::optional<std::string>(const std::string&)> formFromTheRight;
    // Gives what such a text has to the left of the caret that stands before this byte.
    std::function<std::string(const std::string&, size_t)> leftOfCaret;
    std::function<void(const std::string&)> changed;
    std::function<void(const std::string&)> finished;
    std::function<void()> confirmed;  // by the Enter key

    void Set(std::string text);
    const std::string& Get() const { return text_; }
    // The whole number that was typed, in the digits of any script.
    std::optional<int> GetNumber() const;
    // What was typed, and what the next key does.
    struct State {
        std::string text, composed;
        size_t caret;
        bool isFocused, isSelected;
    };
    State GetState() const { return {text_, composed_, caret_, focused_, selected_}; }
    // Continues where another field left off.
    void GoOn(const State& state);
    void Focus();
    // Gives the field the focus; what is typed next replaces the whole text.
    void SelectAll();
    void Leave();
    bool HasFocus() const { return focused_; }
    bool IsComposing() const { return !composed_.empty(); }

    void Clicked(const Pointer& pointer) override;
    void SwitchedOff() override;
    void Typed(const std::string& text);
    void Composing(const std::string& text);
    void KeyPressed(Key key);

  private:
    void Change(std::string text, size_t caret);
    void MoveCaret(bool toTheRight);
    void Show();
    // What is drawn to the left of a caret before this byte.
    std::string LeftOf(size_t caret) const;
    // Also scrolls a text that is longer than its field.
    void PlaceCaret();
    Routine Blink();
    Ref<Text> field_;
    std::string text_, composed_;
    size_t caret_ = 0;
    int limit_ = 0;
    bool focused_ = false, selected_ = false;
    float scroll_ = 0;  // to the right; part of the field's margins
    Ref<Object> caretMark_;
};

}  // namespace runtime
