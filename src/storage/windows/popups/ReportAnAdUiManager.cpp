#include "storage/windows/popups/ReportAnAdUiManager.h"

#include "ads/MonetizationManager.h"
#include "core/Singletons.h"
#include "ui/windowing/WindowTexts.h"

AbstractUiWindow& ReportAnAdUiManager::Build(Object& parent, bool isPortrait) {
    const MailView view = MailView::Build(parent, "ReportAnAd", "triangular-flag", isPortrait);
    return view.popup.window->Add<ReportAnAdUiManager>(view);
}

void ReportAnAdUiManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    WindowTexts::SetText(_view.popup.title, texts.ReportAnAdHeader);
    WindowTexts::SetText(_view.sendFeedbackText,
                         texts.InLines({texts.ReportAnAdBody, texts.ReportAnAdBody2}, "\n\n"));
    WindowTexts::SetText(_view.contactDetailsGeneralText, texts.ReportAnAdEmailError);
    Bind(_view.close, texts.Close, [this] { CloseSelf(); });
    Bind(_view.send, texts.Send, [this] {
        const std::string ads = Registry().MonetizationManager->GetLastAdDataForFeedback();
        _view.Send(CurrentLocalization()->ReportAnAdEmailHeader + " " + ads, false);
    });
}

void ReportAnAdUiManager::TakeOverFrom(const AbstractUiWindow& predecessor) {
    if (static_cast<const ReportAnAdUiManager&>(predecessor)._view.ShowsAddress()) _view.ShowAddress();
}
