// Asks for the name that the leaderboards show: from the options, or between a won challenge and its result.
#pragma once

#include "ui/kit/Controls.h"
#include "ui/kit/Panels.h"
#include "ui/windowing/AbstractUiWindow.h"
#include "ui/windowing/WindowType.h"

class ChangeNameUiManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Group> canvasGroup;
        Ref<Text> message, invalidInputMessageText;
        Ref<TextInput> playerNameInputField;
        Ref<Object> invalidNamePopup;
        kit::TextButton update, close, closeInvalidName;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit ChangeNameUiManager(View view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;
    void CloseSelf() override;

  private:
    bool IsAfterAGame() const { return _windowType == WindowType::CHANGE_PLAYER_NAME_AFTER_END_GAME; }
    static std::string NameOf(const std::string& typed);
    static std::optional<std::string> FaultOf(const std::string& typed);
    void Refuse(const std::string& fault);
    void UpdateClicked();

    View _view;
};
