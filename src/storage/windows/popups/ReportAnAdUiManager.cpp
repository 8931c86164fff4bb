#include "storage/windows/popups/ReportAnAdUiManager.h"

#include "ads/MonetizationManager.h"
#include "core/Singletons.h"
#include "localization/Language.h"
#include "ui/windowing/WindowTexts.h"

AbstractUiWindow& ReportAnAdUiManager::Build(Object& parent, bool isPortrait) {
    const MailView view = MailView::Build(parent, "ReportAnAd", "triangular-flag", isPortrait);
    return view.popup.window->Add<ReportAnAdUiManager>(view);
}

void ReportAnAdUiManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    std::string first = texts.ReportAnAdBody, second = texts.ReportAnAdBody2;
    if (texts.Language == Language::ARABIC) std::swap(first, second);  // its lines are stored last first
    WindowTexts::SetText(_view.popup.title, texts.ReportAnAdHeader);
    WindowTexts::SetText(_view.sendFeedbackText, first + "\n\n" + second);
    WindowTexts::SetText(_view.contactDetailsGeneralText, texts.ReportAnAdEmailError);
    Bind(_view.close, texts.Close, [this] { CloseSelf(); });
    Bind(_view.send, texts.Send, [this] {
        const std::string ads = Singletons::Instance()->MonetizationManager->GetLastAdDataForFeedback();
        _view.Send(CurrentLocalization()->ReportAnAdEmailHeader + " " + ads, false);
    });
}
