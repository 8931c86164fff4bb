#include "ui/windows/MessagePopupUiManager.h"

#include "ui/kit/Panels.h"
#include "ui/windowing/WindowTexts.h"

namespace {

std::string MessageOf(WindowType windowType) {
    static const std::map<WindowType, std::string LocalizedTexts::*> messages = {
        {WindowType::INVALID_NUMBERED_GAME, &LocalizedTexts::EnterNumberedGame},
        {WindowType::GENERAL_INTERNAL_ERROR, &LocalizedTexts::InternalError},
        {WindowType::THIRD_CHALLENGE_LOCKED_POPUP,
         &LocalizedTexts::CompletePreviousChallengesToUnlockThisChallenge},
        {WindowType::MASTERS_WAY_NOT_AVIABLE_FOR_THIS_GAME, &LocalizedTexts::MastersWayNotAvaibleForThisGame},
        {WindowType::NO_GAME_TO_LOAD, &LocalizedTexts::NoSavedGameToLoad},
        {WindowType::CANT_SAVE_DAILY_CHALLENGE_GAME, &LocalizedTexts::DailyChallengeSaveNotAllowed},
        {WindowType::MASTERS_WAY_LOCKED_LEVEL_EXPLANATION,
         &LocalizedTexts::MastersWayCompleteThreeGamesToUnlockLevel},
        {WindowType::CANT_SAVE_DURING_THIS_GAME, &LocalizedTexts::SavingIsNotAllowed},
        {WindowType::CANT_SAVE_DURING_JOURNEY, &LocalizedTexts::JourneySaveIsNotAllowed},
        {WindowType::CANT_SAVE_FINISHED_GAME, &LocalizedTexts::FinishedGameSaveIsNotAllowed},
        {WindowType::GENERAL_NO_INTERNET, &LocalizedTexts::NoInternetError},
    };
    const auto found = messages.find(windowType);
    return found == messages.end() ? "" : (*CurrentLocalization()).*found->second;
}

}  // namespace

AbstractUiWindow& MessagePopupUiManager::Build(Object& parent, bool) {
    const kit::Panel popup = kit::AddPopup(parent, "MessagePopup");
    Text& message = kit::AddText(*popup.body, "Message", kit::Role::BODY);
    const kit::TextButton close =
        kit::AddButton(kit::AddButtonRow(*popup.body), "Close", kit::ButtonKind::WHITE);
    return popup.window->Add<MessagePopupUiManager>(message, close);
}

MessagePopupUiManager::MessagePopupUiManager(Text& message, kit::TextButton close)
    : _message(message), _close(std::move(close)) {}

void MessagePopupUiManager::Initialize(WindowType windowType) {
    WindowTexts::SetText(_message, MessageOf(windowType));
    Bind(_close, CurrentLocalization()->Close, [this] { CloseSelf(); });
    WindowTexts::SetSpacing(_message);
}
