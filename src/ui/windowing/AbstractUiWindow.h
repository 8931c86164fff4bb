// Base of every window's script. Its view is built before it; see WindowTable.h for how a window is
// registered.
#pragma once

#include "localization/letters/FontType.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"
#include "runtime/scene/Object.h"

enum class WindowType : int;

namespace kit {
struct IconButton;
struct TextButton;
}  // namespace kit

class AbstractUiWindow : public Component {
  public:
    // The window has just been opened (or, for a part of the scene, shown) and is the top one. It may close
    // itself here.
    virtual void Initialize(WindowType) {}
    // A new layout has rebuilt this window, which goes on where its predecessor was: the script takes over
    // its steps and choices. What was typed, scrolled and unfolded follows automatically. A window that is a
    // part of the scene may be its own predecessor.
    virtual void TakeOverFrom(const AbstractUiWindow&) {}
    // The player closed the window that lay above this one.
    virtual void OnTopAgain() {}
    // The language changed: fill in the texts again.
    virtual void ChangeLanguage() {}
    // Closes the window with its sound; the game goes on when it was the last one.
    virtual void CloseSelf();
    // The back button, for windows with a behaviour of their own.
    virtual void BackClicked() {}

  protected:
    // True during Initialize and TakeOverFrom when a new layout rebuilds the window. The player already knows
    // it, so nothing slides in, makes a sound or scrolls into place again.
    bool IsRebuilt() const { return _isRebuilt; }
    // For Initialize: GROUP appears after DELAY seconds.
    void FadeIn(const Ref<Group>& group, float seconds, float delay = 0);
    // For Initialize: gives a question its two answers, which close the window. "Yes" does nothing until the
    // player had time to read the question.
    void BindAnswers(const kit::TextButton& no, const kit::TextButton& yes, std::function<void()> confirmed);

    WindowType _windowType{};  // set by the window manager before Initialize

  private:
    friend class WindowManager;
    bool _isRebuilt = false;
};

// Gives a button its text and its one handler, in place of what it had.
void Bind(const kit::TextButton& button, const std::string& text, std::function<void()> handler,
          FontType fontType = FontType::PRIMARY_INSTANTIATED);
// The same for buttons without a text.
void Bind(const kit::IconButton& button, std::function<void()> handler);
void Bind(const Ref<Button>& button, std::function<void()> handler);
