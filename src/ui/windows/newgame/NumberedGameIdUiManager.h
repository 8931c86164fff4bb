// Asks for the number of a deal. After a game it also offers an ordinary one.
#pragma once

#include "runtime/widgets/TextInput.h"
#include "ui/kit/Buttons.h"
#include "ui/windowing/AbstractUiWindow.h"

class NumberedGameIdUiManager : public AbstractUiWindow {
  public:
    struct View {
        kit::IconButton close;
        Ref<Object> RT;  // the panel
        Ref<Text> enterANumberedGameText;
        Ref<Object> seperator;  // may be missing
        Ref<Text> notAllGamesAreSolvableText;
        Ref<TextInput> inputField;
        kit::TextButton start;
        kit::TextButton classicGame;  // may be missing
    };
    static AbstractUiWindow& BuildFromOptions(Object& parent, bool isPortrait);
    static AbstractUiWindow& BuildFromEndGame(Object& parent, bool isPortrait);

    explicit NumberedGameIdUiManager(View view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;
    void OnTopAgain() override;
    void PlayClicked();
    void ClassicGameClicked();

  private:
    static AbstractUiWindow& Build(Object& parent, bool isFromEndGame);
    View _view;
};
