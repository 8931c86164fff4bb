/*
 * Builds and runs the main developer window from the table of DevToolsButtons. A button leads to
 * Press, which remembers it, logs its line, runs its action on this window and closes the window
 * if the entry says so. Questions, the layout text and the save result lie hidden over the window
 * until an action opens them. When a new window replaces this one, TakeOverFrom carries over what
 * was open, partly by running the remembered action again.
 */
#include "devtools/windows/DevToolsUiManager.h"

#include "board/layouts/BaseLayoutManager.h"
#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "devtools/windows/DevToolsButtons.h"
#include "runtime/base/Log.h"
#include "runtime/widgets/TextInput.h"
#include "storage/SaveLoadManager.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/widgets/GamesDropdownListUIConnector.h"
#include "ui/widgets/WayBack.h"

namespace {

// The markers are kept in no member: hiding finds them by these names below the safe area, so both
// sides must use the same ones.
constexpr const char* SAFE_AREA_MARKER_GO_NAME = "CorvelDebugSafeAreaMarker";
constexpr const char* BOARD_AREA_MARKER_GO_NAME = "CorvelDebugBoardAreaMarker";
constexpr float SPACING = 14;
constexpr float QUESTION_MARGIN = 300;  // from its middle to the edge of the screen

Object& SafeArea() { return *Registry().InspectorData->safeAreaRT; }

Object& AddMarker(const char* name, Color color) {
    Object& marker = kit::Filling(SafeArea(), name);
    // The outline covers the playing area, so it has to let taps through to the game.
    kit::AddOutline(marker, 4, 4, color).SetTakesTaps(false);
    return marker;
}

}  // namespace

AbstractUiWindow& DevToolsUiManager::Build(Object& parent, bool isPortrait) {
    const kit::Sheet sheet = dev::AddSheet(parent, "Dev Tools", isPortrait);
    auto& script = sheet.window->Add<DevToolsUiManager>();
    script._games = GamesDropdownListUIConnector::Build(*sheet.head, isPortrait ? 1000 : 600);
    script.AddButtons(*kit::AddList(*sheet.body, "Buttons", SPACING).content, isPortrait ? 2 : 4);
    Bind(sheet.close.button, [&script] { script.CloseSelf(); });
    // Used for every number. Its submit button gets its handler in ShowInputWindow, whereas the
    // game id question has a single purpose and is bound here.
    script._number = script.AddQuestion("Number", "Submit");
    script._gameId = script.AddQuestion("Game id", "Load");
    script._gameId.popup.title->SetText("Load game from server");
    Bind(script._gameId.submit.button, [&script] { script.LoadGameFromServer(); });
    script._output = dev::AddOutput(*sheet.window, "Layout", isPortrait);
    script._saveResult = dev::AddOutput(*sheet.window, "Game on the server", isPortrait);
    return script;
}

void DevToolsUiManager::AddButtons(Object& column, size_t across) {
    for (const DevSection& section : DevToolsButtons()) {
        dev::AddHeading(column, section.title);
        for (size_t first = 0; first < section.buttons.size(); first += across) {
            Object& row = kit::Row(column, "Row", SPACING);
            for (size_t i = first; i < first + across; ++i) {
                // Gaps fill up the last row so that its buttons keep the width of those above.
                // With six buttons and four across, the second row gets two buttons and two gaps.
                if (i >= section.buttons.size()) {
                    kit::Wants(row.CreateChild("Gap"), {0, 0}, {1, 0});
                    continue;
                }
                const DevButton& button = section.buttons[i];
                // The entry belongs to the static table and the row to this window, so both
                // references outlive the loop.
                dev::AddButton(row, button.label, [this, &button, &row] { Press(button, row); });
            }
        }
    }
}

DevToolsUiManager::Question DevToolsUiManager::AddQuestion(const std::string& label,
                                                           const std::string& submit) {
    const kit::Panel popup = kit::AddPopup(GetObject(), label + " popup", true);
    TextInput& input = dev::AddField(*popup.body, label);
    Object& buttons = kit::AddButtonRow(*popup.body);
    dev::AddButton(buttons, "Cancel", [window = popup.window] { window->SetActive(false); })
        .button->GetObject()
        .Add<WayBack>();
    // The handler is empty because what submitting means is bound later.
    const kit::TextButton button = dev::AddButton(
        buttons, submit, [] {}, kit::ButtonKind::GOLDEN);
    popup.window->SetActive(false);
    return {popup, input, button};
}

void DevToolsUiManager::Initialize(WindowType) {
    const std::vector<SolitaireType>& all = AppData::ApplicationParameters->AllGames;
    const auto& running = Registry().GameManager->CurrentGameData;
    // Offers the type of the running game first, or else the first of all games, so that list must
    // not be empty.
    _solitaireTypeForLoadFinishedGame = running ? running->SolitaireType : all.front();
    _games->Initialize(_solitaireTypeForLoadFinishedGame, all,
                       [this](SolitaireType type) { _solitaireTypeForLoadFinishedGame = type; });
}

void DevToolsUiManager::TakeOverFrom(const AbstractUiWindow& predecessor) {
    const auto& before = static_cast<const DevToolsUiManager&>(predecessor);
    _gameId.popup.window->SetActive(before._gameId.popup.window->IsSelfActive());
    // A reply that is still to come won't find this window.
    const std::string& saveResult = before._saveResult.text.text->GetText();
    // An empty text means there is nothing to show, and the saving text would stay forever, as its
    // reply is lost. Only a finished result is opened again.
    if (!saveResult.empty() && saveResult != SAVING) _saveResult.Open(saveResult);
    if (!before._number.popup.window->IsSelfActive() && !before._output.sheet.window->IsSelfActive()) return;
    // These two only ask or show something, so the button that opened them can be pressed again.
    _pressed = before._pressed;
    _pressedAt = before._pressedAt;
    // Calls the action directly, since Press would log the line a second time and take a new
    // position. Button and position must be copied before this, because ShowInputWindow reads
    // them. An open question or layout text implies an earlier press, so the pointer is set.
    _pressed->action(*this);
}

void DevToolsUiManager::Press(const DevButton& button, const Object& pressed) {
    // Stored ahead of the action, which may ask a question that takes its title and height from
    // here.
    _pressed = &button;
    _pressedAt = pressed.Rect().WorldPosition();
    if (*button.infoLine) CorvelCommon::LogInfo(button.infoLine);
    button.action(*this);
    if (button.closes) CloseSelf();
}

void DevToolsUiManager::ShowInputWindow(const progress_controls::NumberEntry& entry) {
    const Rectangle& window = _number.popup.window->Rect();
    // How far the question may move from the middle. A window 1920 high gives 960 - 300 = 660, so
    // the panel stays between -660 and 660. At a height of 500 the result would be -50; the zero
    // keeps the panel centered and the bounds of std::clamp in order.
    const float reach = std::max(0.0f, window.Height() / 2 - QUESTION_MARGIN);
    _number.popup.window->SetActive(true);
    _number.popup.title->SetText(_pressed->label);
    _number.popup.panel->Rect().SetY(std::clamp(window.FromWorld(_pressedAt).y, -reach, reach));
    _number.input->Set(entry.current ? std::to_string(*entry.current) : "");
    // Bound anew for each question. The entry is copied, since the one passed in may end with this
    // call while the answer comes later.
    Bind(_number.submit.button, [this, entry] {
        entry.Submit(_number.input->Get());
        CloseSelf();
    });
}

void DevToolsUiManager::ShowLayoutParams() {
    const std::string text = Registry().LayoutManager->Debug_GetLayoutParams();
    Log::Information(text);
    CorvelCommon::LogInfoInParts(text);
    _output.Open(text);
}

void DevToolsUiManager::ShowGameAreaMarker() {
    const BaseLayoutManager& layout = *Registry().LayoutManager;
    const float margin = layout.Debug_GetBoardAreaVerticalMargin();
    AddMarker(SAFE_AREA_MARKER_GO_NAME, Color::Hex(0xFF4D4D));
    // The margin counts from both the lower and the upper edge: 0.1 makes the gold frame reach
    // from 0.1 to 0.9 of the safe area's height.
    AddMarker(BOARD_AREA_MARKER_GO_NAME, kit::look::GOLD)
        .Rect()
        .SetAnchors({layout.Debug_GetBoardAreaMinAnchorX(), margin},
                    {layout.Debug_GetBoardAreaMaxAnchorX(), 1 - margin});
}

void DevToolsUiManager::HideGameAreaMarker() {
    for (const char* name : {SAFE_AREA_MARKER_GO_NAME, BOARD_AREA_MARKER_GO_NAME}) {
        // Without markers nothing is found and nothing happens.
        if (Object* marker = SafeArea().Find(name)) marker->Destroy();
    }
}

void DevToolsUiManager::LoadFinishedGame() {
    Registry().SaveLoadManager->Debug_SaveGame();
    CloseAndOfferToLoad();
}

void DevToolsUiManager::LoadFinishedGameForSolitaireType() {
    CorvelCommon::LogInfo("Saved game stored, fileName=" +
                          SaveLoadManager::Debug_EndGameName(_solitaireTypeForLoadFinishedGame));
    // Works on the type chosen in the list at the head, which need not be that of the running
    // game.
    Registry().SaveLoadManager->Debug_SaveGame(_solitaireTypeForLoadFinishedGame);
    CloseAndOfferToLoad();
}

// The question would open inside the top window, so this window has to close first.
void DevToolsUiManager::CloseAndOfferToLoad() {
    CloseSelf();
    // Goes through the registry and touches no member, as this window has already been told to
    // close.
    Registry().GameManager->UserRequestedToLoadGame();
}
