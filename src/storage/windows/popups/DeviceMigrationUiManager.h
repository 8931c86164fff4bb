// Asks which device this is; shows the code on the old one and takes it on the new one.
#pragma once

#include "storage/migration/DeviceMigrationManager.h"
#include "ui/kit/Controls.h"
#include "ui/kit/Panels.h"
#include "ui/windowing/AbstractUiWindow.h"

class DeviceMigrationUiManager : public AbstractUiWindow {
  public:
    // Every step shows some of these, and Close.
    struct View {
        Ref<Object> picture;
        Ref<Text> headerText, message, code, remark;
        kit::InputField codeInput;
        kit::TextButton first, second, close;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit DeviceMigrationUiManager(View view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;

    // The server has answered.
    void UpdateExportIdAfterExportComplete(DeviceMigrationExportStatus status, const std::string& exportId);
    void UpdateResultAfterImportComplete(DeviceMigrationImportStatus status);

  private:
    // Begins a step: hides all but the message.
    void Say(const std::string& message);
    // The step that lasts until the server answers.
    void Load();
    void Offer(const kit::TextButton& button, const std::string& text,
               void (DeviceMigrationUiManager::*handler)());
    void Remark(const std::string& text);

    void OldPhoneButtonClicked();
    void Export1ButtonClicked();
    void NewPhoneButtonClicked();
    void Import1ButtonClicked();
    void Refuse(const std::string& reason);

    View _view;
    std::function<void(DeviceMigrationUiManager&)> _step;  // shows the present step again
    // Shows the server's answer: this window, or the one that took its place.
    std::shared_ptr<Ref<DeviceMigrationUiManager>> _listener =
        std::make_shared<Ref<DeviceMigrationUiManager>>(this);
};
