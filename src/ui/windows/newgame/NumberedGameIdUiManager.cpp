#include "ui/windows/newgame/NumberedGameIdUiManager.h"

#include "core/Constants.h"
#include "core/Singletons.h"
#include "core/common/GameFamily.h"
#include "core/conductor/GameManager.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Controls.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Panels.h"
#include "ui/kit/Places.h"
#include "ui/kit/Sheet.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

AbstractUiWindow& NumberedGameIdUiManager::Build(Object& parent, bool isFromEndGame) {
    const kit::Panel popup = kit::AddPopup(parent, "NumberedGame", true);
    WindowTexts::SetText(popup.title, CurrentLocalization()->NumberedGame);
    View view;
    view.RT = popup.panel;
    popup.title->Rect().Fill({kit::look::TOUCH + 24, kit::look::TOUCH + 24, 8, 8});
    view.close = kit::AddRoundButton(*popup.title->GetObject().Parent(), "Close", "x");
    view.close.object->Rect().SetAnchor({1, 0.5f});
    view.close.object->Rect().SetPosition({-66, 0});
    kit::AlongReading(*view.close.object);
    view.enterANumberedGameText = kit::AddText(*popup.body, "EnterANumberedGame", kit::Role::BODY);
    const kit::InputField field = kit::AddInputField(*popup.body, "InputField");
    field.input->SetLimit(12);
    view.inputField = field.input;
    view.notAllGamesAreSolvableText = kit::AddText(*popup.body, "NotAllGamesAreSolvable", kit::Role::QUIET);
    Object& line = kit::Wants(kit::Filling(*popup.body, "Separator"), {0, 3}, {1, 0});
    line.Add<Image>(kit::look::ROW);
    view.seperator = line;
    Object& buttons = kit::AddButtonRow(*popup.body);
    if (isFromEndGame) view.classicGame = kit::AddButton(buttons, "ClassicGame", kit::ButtonKind::WHITE);
    view.start = kit::AddButton(buttons, "Start", kit::ButtonKind::GOLDEN);
    return popup.window->Add<NumberedGameIdUiManager>(view);
}

AbstractUiWindow& NumberedGameIdUiManager::BuildFromOptions(Object& parent, bool) {
    return Build(parent, false);
}
AbstractUiWindow& NumberedGameIdUiManager::BuildFromEndGame(Object& parent, bool) {
    return Build(parent, true);
}

void NumberedGameIdUiManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    const Singletons& registry = Registry();
    WindowTexts::SetText(_view.enterANumberedGameText, texts.EnterNumberedGame);
    _view.enterANumberedGameText->SetLineSpacing(texts.EnterNumberedGameLineSpacing);
    _view.RT->Rect().SetPosition({0, registry.UIManager->IsPortraitOrientation() ? 40.0f : 0.0f});
    Bind(_view.close, [this] { CloseSelf(); });
    Bind(_view.start, texts.PlayButton, [this] { PlayClicked(); });
    if (_view.classicGame.object)
        Bind(_view.classicGame, texts.ClassicGame, [this] { ClassicGameClicked(); });

    const auto& current = registry.GameManager->CurrentGameData;
    const bool isAlwaysSolvable = current && IsAlwaysSolvable(current->SolitaireType);
    if (_view.seperator) _view.seperator->SetActive(isAlwaysSolvable);
    _view.notAllGamesAreSolvableText->GetObject().SetActive(!isAlwaysSolvable);
    if (!isAlwaysSolvable) {
        WindowTexts::SetText(_view.notAllGamesAreSolvableText, texts.NotAllNumberedGamesAreSolvable);
    }
    _view.inputField->Set(std::to_string(registry.GameManager->GameManagerData._nextNumberedGameIdToPlay));
    _view.inputField->confirmed = [this] { PlayClicked(); };
    _view.inputField->SelectAll();
    registry.GameManager->SaveGameManagerAndSnapshotData();
}

void NumberedGameIdUiManager::OnTopAgain() { _view.inputField->SelectAll(); }

void NumberedGameIdUiManager::PlayClicked() {
    const std::optional<int> number = _view.inputField->GetNumber();
    const Singletons& registry = Registry();
    if (!number || *number < 1 || *number > Constants::MAXIMUM_SEED_NUMBER) {
        registry.WindowManager->OpenWindow(WindowType::INVALID_NUMBERED_GAME, true);
        return;
    }
    registry.GameManager->StartGameRequested(
        GameStartupData::SetNumberedGame(StartGameOrigin::NUMBERED_GAME_POPUP, *number));
}

void NumberedGameIdUiManager::ClassicGameClicked() {
    const auto& manager = Registry().GameManager;
    manager->StartGameRequested(GameStartupData::SetNewGame(StartGameOrigin::NUMBERED_GAME_POPUP,
                                                            manager->CurrentGameData->SolitaireType));
}
