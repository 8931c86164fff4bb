#include "ui/windows/MessagePopupUiManager.h"

#include "ui/kit/Panels.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

namespace {

using enum WindowType;
using T = LocalizedTexts;

struct Message {
    WindowType window;
    const char* emblem;
    std::string T::*text;
};

// clang-format off
constexpr Message MESSAGES[] = {
    {INVALID_NUMBERED_GAME,                 "input-numbers",     &T::EnterNumberedGame},
    {GENERAL_INTERNAL_ERROR,                "warning",           &T::InternalError},
    {GENERAL_NO_INTERNET,                   "satellite-antenna", &T::NoInternetError},
    {THIRD_CHALLENGE_LOCKED_POPUP,          "locked",            &T::CompletePreviousChallengesToUnlockThisChallenge},
    {MASTERS_WAY_NOT_AVIABLE_FOR_THIS_GAME, "crown",             &T::MastersWayNotAvaibleForThisGame},
    {MASTERS_WAY_LOCKED_LEVEL_EXPLANATION,  "locked",            &T::MastersWayCompleteThreeGamesToUnlockLevel},
    {NO_GAME_TO_LOAD,                       "open-file-folder",  &T::NoSavedGameToLoad},
    {CANT_SAVE_DAILY_CHALLENGE_GAME,        "floppy-disk",       &T::DailyChallengeSaveNotAllowed},
    {CANT_SAVE_DURING_THIS_GAME,            "floppy-disk",       &T::SavingIsNotAllowed},
    {CANT_SAVE_DURING_JOURNEY,              "floppy-disk",       &T::JourneySaveIsNotAllowed},
    {CANT_SAVE_FINISHED_GAME,               "floppy-disk",       &T::FinishedGameSaveIsNotAllowed},
    {PROGRESS_CANT_BE_SAVED,                "floppy-disk",       &T::ProgressCantBeSaved},
    {INVITATION_COPIED,                     "clipboard",         &T::InvitationWasCopied},
};
// clang-format on

}  // namespace

AbstractUiWindow& MessagePopupUiManager::Build(Object& parent, bool) {
    const kit::Panel popup = kit::AddEmblemPopup(parent, "MessagePopup");
    Text& message = kit::AddText(*popup.body, "Message", kit::Role::BODY);
    const kit::TextButton close =
        kit::AddButton(kit::AddButtonRow(*popup.body), "Close", kit::ButtonKind::WHITE);
    return popup.window->Add<MessagePopupUiManager>(*popup.emblem, message, close);
}

MessagePopupUiManager::MessagePopupUiManager(Image& emblem, Text& message, kit::TextButton close)
    : _emblem(emblem), _message(message), _close(std::move(close)) {}

void MessagePopupUiManager::Initialize(WindowType windowType) {
    const auto* found = std::ranges::find(MESSAGES, windowType, &Message::window);
    const bool isKnown = found != std::end(MESSAGES);
    kit::SetEmblem(*_emblem, isKnown ? found->emblem : "warning");
    WindowTexts::SetText(_message, isKnown ? (*CurrentLocalization()).*found->text : "");
    Bind(_close, CurrentLocalization()->Close, [this] { CloseSelf(); });
    _message->SetCharacterSpacing(CurrentLocalization()->MessageCharacterSpacing);
}
