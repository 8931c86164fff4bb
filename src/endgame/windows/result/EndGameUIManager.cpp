#include "endgame/windows/result/EndGameUIManager.h"

#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "endgame/EndGameUiData.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Panels.h"
#include "ui/kit/Places.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/windowing/WindowTexts.h"

AbstractUiWindow& EndGameUIManager::Build(Object& parent, bool isPortrait) {
    const kit::Panel popup = kit::AddPopup(parent, isPortrait ? "EndGamePortrait" : "EndGameLandscape", true);
    View view;
    view.screen = popup.window;
    view.title = popup.title;
    view.gameName = kit::AddText(*popup.body, "GameName", kit::Role::HEADLINE);
    Object& result = kit::Row(*popup.body, "Result", 20);
    const auto add = [&](const char* name, Ref<Text>& header, Ref<Text>& value) {
        Object& slot = kit::Column(result, name, 6, {16, 16, 24, 26});
        kit::AddShape(slot, "plate", kit::look::ROW);
        slot.Add<LayoutElement>(Vector2{0, -1}).flexible = {1, 0};
        header = kit::AddText(slot, "Header", kit::Role::QUIET);
        value = kit::AddText(slot, "Value", kit::Role::HEADLINE);
        value->SetWrapping(false);
        header->SetWrapping(false);
    };
    add("Score", view.scoreHeader, view.score);
    add("Time", view.timeHeader, view.time);
    add("Moves", view.movesHeader, view.moves);
    Object& buttons = kit::AddButtonRow(*popup.body);
    const kit::TextButton change = kit::AddButton(buttons, "ChangeGame", kit::ButtonKind::WHITE);
    const kit::TextButton next = kit::AddButton(buttons, "NewGame", kit::ButtonKind::GOLDEN);
    view.changeGame = change.button;
    view.changeGameText = change.text;
    view.newGame = next.button;
    view.newGameText = next.text;
    return popup.window->Add<EndGameUIManager>(view);
}

EndGameUIManager::EndGameUIManager(View view) : _view(std::move(view)) {
    _view.newGame->AddHandler([this] { ContinueClicked(); });
    _view.changeGame->AddHandler([] { Singletons::Instance()->InspectorData->MoreGamesClicked(); });
}

void EndGameUIManager::Initialize(WindowType) {
    Singletons* registry = Singletons::Instance();
    registry->EndGameUIManager = this;
    ShowResult();
    EndGameUiData* data = registry->UIManager->EndGameUiData.get();
    const bool isFirst = data && std::exchange(data->IsFirstDisplay, false);
    registry->GameCanvasUIManager->ShowOrHideStatsAndMenuBarsIfNeeded(
        isFirst ? InGameUiAction::END_GAME_FIRST_DISPLAY : InGameUiAction::END_GAME_NOT_FIRST_DISPLAY);
}

void EndGameUIManager::ChangeLanguage() {
    const BaseLocalization& texts = *CurrentLocalization();
    const auto set = [](const Ref<Text>& field, const std::string& text) {
        CorvelCommon::SetAlignText(field);
        CorvelCommon::SetTextField(field, {text, FontType::PRIMARY});
    };
    set(_view.title, texts.YouWon);
    set(_view.scoreHeader, texts.Score);
    set(_view.timeHeader, texts.Time);
    set(_view.movesHeader, texts.Moves);
    set(_view.newGameText, texts.NewGame);
    set(_view.changeGameText, texts.AllGames);
    for (const Ref<Text>& field : {_view.gameName, _view.score, _view.time, _view.moves}) set(field, "");
    ShowResult();
}

void EndGameUIManager::ShowResult() {
    const EndGameUiData* data = Singletons::Instance()->UIManager->EndGameUiData.get();
    if (!data) return;
    const BaseLocalization& texts = *CurrentLocalization();
    _view.gameName->SetText(
        CorvelCommon::CorrectLetters(texts.LongGameNameText(data->SolitaireType, true), true));
    _view.score->SetText(texts.NumbersFormat(data->TotalScore));
    _view.time->SetText(CorvelCommon::ConvertTimeFromSecondsToMMSS(static_cast<float>(data->Time)));
    _view.moves->SetText(texts.NumbersFormat(data->Moves));
}

void EndGameUIManager::ContinueClicked() {
    Singletons::Instance()->GameManager->StartNextGameFromEndGameContinueClicked(false);
}
