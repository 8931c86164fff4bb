#include "storage/windows/popups/FeedbackUiManager.h"

#include "core/Singletons.h"
#include "runtime/time/Clock.h"
#include "storage/SaveLoadManager.h"
#include "ui/kit/Paint.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

AbstractUiWindow& FeedbackUiManager::Build(Object& parent, bool isPortrait) {
    const MailView view = MailView::Build(parent, "Feedback", "love-letter", isPortrait);
    return view.popup.window->Add<FeedbackUiManager>(view,
                                                     kit::AddCheckBox(*view.sendArea, "DiagnosticData"));
}

void FeedbackUiManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    WindowTexts::SetText(_view.popup.title, texts.SendFeedback);
    WindowTexts::SetText(_view.sendFeedbackText, texts.SendFeedbackHeader);
    WindowTexts::SetText(_view.contactDetailsGeneralText, texts.ContactForFeedBack);
    WindowTexts::SetText(_box.text, texts.AddDiagnosticData);
    kit::SetShape(*_box.image, "check_on");
    Bind(_box.button, [this] { ShouldSendDiagnosticDataToggle(); });
    Bind(_view.send, texts.Send,
         [this] { _view.Send(CurrentLocalization()->SendFeedback, _shouldAddDiagnosticData); });
    Bind(_view.close, texts.Close, [this] { CloseSelf(); });
    _view.popup.title->GetObject()
        .Parent()
        ->Add<Button>([this] { _lastHeaderTap = Clock::Now(); })
        .SetPressScale(1);
}

void FeedbackUiManager::TakeOverFrom(const AbstractUiWindow& predecessor) {
    const auto& before = static_cast<const FeedbackUiManager&>(predecessor);
    AddDiagnosticData(before._shouldAddDiagnosticData);
    if (before._view.ShowsAddress()) _view.ShowAddress();
}

void FeedbackUiManager::AddDiagnosticData(bool isWanted) {
    _shouldAddDiagnosticData = isWanted;
    kit::SetShape(*_box.image, isWanted ? "check_on" : "check_off");
}

void FeedbackUiManager::ShouldSendDiagnosticDataToggle() {
    AddDiagnosticData(!_shouldAddDiagnosticData);
    const double now = Clock::Now();
    const std::optional<double> last = std::exchange(_lastToggle, now);
    if (!last || now - *last > LONGEST_PAUSE_BETWEEN_QUICK_TAPS) {
        _quickTaps = 0;
    } else if (_quickTaps++ == QUICK_TAPS && _lastHeaderTap &&
               now - *_lastHeaderTap <= SECONDS_AFTER_HEADER_TAP) {
        TurnDeveloperModeOn();
    }
}

void FeedbackUiManager::TurnDeveloperModeOn() {
    const Singletons& registry = Registry();
    registry.SaveLoadManager->SaveDevModeData(1);
    registry.SaveLoadManager->Debug_SaveGame();
    CloseSelf();
    registry.WindowManager->ReplaceWindow(WindowType::OPTIONS, WindowType::OPTIONS, false);
}
