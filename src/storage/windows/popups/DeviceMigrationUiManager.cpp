#include "storage/windows/popups/DeviceMigrationUiManager.h"

#include "core/EditionSettings.h"
#include "core/Singletons.h"
#include "runtime/base/Encoding.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"

namespace {

using Self = DeviceMigrationUiManager;

const BaseLocalization& Texts() { return *CurrentLocalization(); }

// Only where there is a server can the player's connection be to blame.
const std::string& WithoutReply(const std::string& failure, const std::string& failureAndAdvice) {
    return EditionSettings::Current().HasMigrations() ? failureAndAdvice : failure;
}

}  // namespace

AbstractUiWindow& DeviceMigrationUiManager::Build(Object& parent, bool isPortrait) {
    const kit::Panel popup = kit::AddPopup(parent, "DeviceMigration", true, isPortrait ? 900 : 1500);
    View view;
    view.headerText = popup.title;
    const float phone = isPortrait ? 160 : 110;
    Object& picture = kit::Row(*popup.body, "Picture", 30);
    kit::AddEmblem(picture, "mobile-phone", 0.8f * phone);
    kit::AddIcon(picture, "arrow-right", kit::look::QUIET_TEXT, 64);
    kit::AddEmblem(picture, "mobile-phone", phone);
    view.picture = picture;
    view.message = kit::AddText(*popup.body, "Message", kit::Role::BODY);
    view.code = kit::AddLabel(*popup.body, "Code", 120, kit::look::GREEN);
    view.code->SetMarkup(false);
    view.code->SetCharacterSpacing(12);
    view.codeInput = kit::AddInputField(*popup.body, "CodeInput");
    view.codeInput.input->SetLimit(12);
    view.remark = kit::AddText(*popup.body, "Remark", kit::Role::QUIET);
    Object& buttons = kit::AddChoices(*popup.body, isPortrait);
    view.first = kit::AddButton(buttons, "First", kit::ButtonKind::GOLDEN);
    view.second = kit::AddButton(buttons, "Second", kit::ButtonKind::WHITE);
    view.close = kit::AddButton(buttons, "Close", kit::ButtonKind::WHITE);
    if (!isPortrait) {
        for (Object* button : buttons.Children()) kit::Wants(*button, {436, kit::look::BUTTON_HEIGHT});
    }
    return popup.window->Add<Self>(view);
}

void DeviceMigrationUiManager::Initialize(WindowType) {
    WindowTexts::SetText(_view.headerText, Texts().DevMigMoveStatsBetweenDevices);
    Bind(_view.close, Texts().Close, [this] { CloseSelf(); });
    Say(Texts().DevMigYouCanMoveYourStatistics);
    Offer(_view.first, Texts().DevMigThisIsTheOldPhone, &Self::OldPhoneButtonClicked);
    Offer(_view.second, Texts().DevMigThisIsTheNewPhone, &Self::NewPhoneButtonClicked);
}

void DeviceMigrationUiManager::TakeOverFrom(const AbstractUiWindow& predecessor) {
    const auto& before = static_cast<const Self&>(predecessor);
    _listener = before._listener;
    *_listener = this;
    if (before._step) before._step(*this);
}

void DeviceMigrationUiManager::Say(const std::string& message) {
    WindowTexts::SetText(_view.message, message);
    _view.message->SetAlign(HorizontalAlign::CENTER);
    for (const Ref<Object>& part : {_view.first.object, _view.second.object, _view.codeInput.object})
        part->SetActive(false);
    for (const Ref<Text>& part : {_view.code, _view.remark}) part->GetObject().SetActive(false);
}

void DeviceMigrationUiManager::Load() {
    _step = &Self::Load;
    Say(Texts().Loading);
}

void DeviceMigrationUiManager::Offer(const kit::TextButton& button, const std::string& text,
                                     void (Self::*handler)()) {
    button.object->SetActive(true);
    Bind(button, text, std::bind_front(handler, this));
}

void DeviceMigrationUiManager::Remark(const std::string& text) {
    _view.remark->GetObject().SetActive(true);
    WindowTexts::SetText(_view.remark, text);
}

// --- The old device

void DeviceMigrationUiManager::OldPhoneButtonClicked() {
    _step = &Self::OldPhoneButtonClicked;
    Say(Texts().DevMigExportInstructions);
    _view.message->SetAlign(kit::ReadingStart());
    Offer(_view.first, Texts().DevMigGenerateCode, &Self::Export1ButtonClicked);
}

void DeviceMigrationUiManager::Export1ButtonClicked() {
    Load();
    Registry().DeviceMigrationManager->ExportDataToServer(
        [listener = _listener](DeviceMigrationExportStatus status, const std::string& code) {
            if (*listener) (*listener)->UpdateExportIdAfterExportComplete(status, code);
        });
}

void DeviceMigrationUiManager::UpdateExportIdAfterExportComplete(DeviceMigrationExportStatus status,
                                                                 const std::string& exportId) {
    using enum DeviceMigrationExportStatus;
    _step = [status, exportId](Self& next) { next.UpdateExportIdAfterExportComplete(status, exportId); };
    if (status == SERVER_RESPONSE_ERROR) return Say(Texts().DevMigErrorReturnedFromServer);
    if (status == SERVER_CONNECTION_ERROR)
        return Say(WithoutReply(Texts().DevMigCodeNotCreated, Texts().DevMigCouldNotGenerateCode));
    if (status != SUCCESS) return Say(Texts().DevMigInternalErrorPleaseContactUs);
    Say(Texts().DevMigPleaseOpenTheAppInTheNewDevice);
    _view.picture->SetActive(false);  // a low screen has no room for both
    _view.code->GetObject().SetActive(true);
    _view.code->SetText(exportId);  // its field runs from the left in every language
    Remark(Texts().DevMigTheDataWillBeAutomaticallyDeleted);
}

// --- The new device

void DeviceMigrationUiManager::NewPhoneButtonClicked() {
    _step = &Self::NewPhoneButtonClicked;
    Say(Texts().DevMigPleaseEnterTheCodeYouGot);
    _view.codeInput.object->SetActive(true);
    _view.codeInput.input->confirmed = [this] { Import1ButtonClicked(); };
    _view.codeInput.input->SelectAll();
    Offer(_view.first, Texts().DevMigTransferData, &Self::Import1ButtonClicked);
}

void DeviceMigrationUiManager::Refuse(const std::string& reason) {
    Remark(reason);
    _view.codeInput.input->SelectAll();
    _step = [reason](Self& next) {
        next.NewPhoneButtonClicked();
        next.Refuse(reason);
    };
}

void DeviceMigrationUiManager::Import1ButtonClicked() {
    std::string code(WithoutBlanks(_view.codeInput.input->Get()));
    if (TextLength(code) != DeviceMigrationManager::CODE_LENGTH)
        return Refuse(Texts().DevMigTheCodeMustBe5Characters);
    for (char& letter : code) {
        if (letter >= 'a' && letter <= 'z') letter = static_cast<char>(letter - 'a' + 'A');
        if ((letter < 'A' || letter > 'Z') && (letter < '0' || letter > '9'))
            return Refuse(Texts().InvalidCode());
    }
    Load();
    Registry().DeviceMigrationManager->ImportDataFromServer(
        code, [listener = _listener](DeviceMigrationImportStatus status) {
            if (*listener) (*listener)->UpdateResultAfterImportComplete(status);
        });
}

void DeviceMigrationUiManager::UpdateResultAfterImportComplete(DeviceMigrationImportStatus status) {
    using enum DeviceMigrationImportStatus;
    _step = [status](Self& next) { next.UpdateResultAfterImportComplete(status); };
    switch (status) {
        case SUCCESS:
            return Say(Texts().DevMigGameStatsMovedSuccessfully);
        case SERVER_CONNECTION_ERROR:
            return Say(
                WithoutReply(Texts().DevMigTransferNotCompleted, Texts().DevMigCouldNotCompleteTheTransfer));
        case MIGRATION_CODE_NOT_FOUND:
            return Say(Texts().DevMigTheCodeWasNotFoundOrExpired);
        case NEED_TO_UPDATE_OLD_APP:
            return Say(Texts().DevMigPleaseUpdateTheOldPhonesApp);
        case NEED_TO_UPDATE_NEW_APP:
            return Say(Texts().DevMigPleaseUpdateTheAppToTheNewest);
        case SERVER_RESPONSE_ERROR:
        case MIGRATION_CODE_DUPLICATE:
            return Say(Texts().DevMigErrorReturnedFromServer);
        default:
            return Say(Texts().DevMigInternalErrorPleaseContactUs);
    }
}
