// The testers' window. Its buttons are listed in DevToolsButtons.cpp; here is what they need the window for.
#pragma once

#include "devtools/ProgressControls.h"
#include "devtools/windows/DevPieces.h"
#include "ui/windowing/AbstractUiWindow.h"

class GamesDropdownListUIConnector;
struct DevButton;
enum class SolitaireType : int;

class DevToolsUiManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);
    void Initialize(WindowType windowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;

    // Asks for a number, at the height of the button that was pressed. Submitting it closes the window.
    void ShowInputWindow(const progress_controls::NumberEntry& entry);

    // --- The screen

    void ShowLayoutParams();
    // Frames round the safe area and the board. Each call adds or removes one pair.
    void ShowGameAreaMarker();
    void HideGameAreaMarker();

    // --- Games a few moves from a win. Both close the window and ask whether to load the game.

    void LoadFinishedGame();
    void LoadFinishedGameForSolitaireType();

    // --- Games on the server (DevToolsServerGames.cpp). Only the reply to the latest request counts.

    void SaveGameToServer();
    void OpenLoadGameFromServerWindow();

  private:
    static constexpr const char* SAVING = "Saving...";
    // A popup with one field.
    struct Question {
        kit::Panel popup;
        Ref<TextInput> input;
        kit::TextButton submit;
    };
    Question AddQuestion(const std::string& label, const std::string& submit);
    void AddButtons(Object& column, size_t across);
    void Press(const DevButton& button, const Object& pressed);
    void CloseAndOfferToLoad();
    void LoadGameFromServer();

    Ref<GamesDropdownListUIConnector> _games;
    Question _number, _gameId;
    dev::Output _output, _saveResult;
    const DevButton* _pressed = nullptr;
    Vector2 _pressedAt;  // a point on the screen
    SolitaireType _solitaireTypeForLoadFinishedGame{};
    int _saves = 0, _loads = 0;
};
