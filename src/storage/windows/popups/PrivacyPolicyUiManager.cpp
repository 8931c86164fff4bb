#include "storage/windows/popups/PrivacyPolicyUiManager.h"

#include "ads/ConsentManager.h"
#include "core/EditionSettings.h"
#include "core/Singletons.h"
#include "modes/leaderboards/ServerCommunication.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"

namespace {

std::string PageAddress() {
    return EditionSettings::Current().PRIVACY_POLICY_URL_PREFIX + "app-privacy-" +
           CurrentLocalization()->PrivacyPolicyURLSuffix;
}

}  // namespace

AbstractUiWindow& PrivacyPolicyUiManager::Build(Object& parent, bool isPortrait) {
    const kit::Panel popup = kit::AddPopup(parent, "Privacy", true, isPortrait ? 900 : 1300);
    View view;
    view.headerText = popup.title;
    kit::AddEmblem(*popup.body, "locked-with-key", isPortrait ? 150 : 110);
    view.messageGeneralText = kit::AddText(*popup.body, "Message", kit::Role::BODY);
    view.address = kit::AddLabel(*popup.body, "Address", 38, kit::look::GREEN);
    view.address->GetObject().SetActive(false);
    Object& buttons = kit::AddChoices(*popup.body, isPortrait);
    view.privacyPolicy = kit::AddButton(buttons, "PrivacyPolicy", kit::ButtonKind::GOLDEN);
    view.personalizedAds = kit::AddButton(buttons, "PersonalizedAds", kit::ButtonKind::WHITE);
    view.close = kit::AddButton(buttons, "Close", kit::ButtonKind::WHITE);
    return popup.window->Add<PrivacyPolicyUiManager>(view);
}

void PrivacyPolicyUiManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    WindowTexts::SetText(_view.headerText, texts.PrivacyPolicy);
    WindowTexts::SetText(_view.messageGeneralText, texts.ContactForPrivacyIssues);
    Bind(_view.privacyPolicy, texts.PrivacyPolicy, [this] { PrivacyPolicyClicked(); });
    Bind(_view.personalizedAds, texts.PersonalizedAdsSettings,
         [] { Registry().ConsentManager->ShowConsentFormFromPrivacyOptions(); });
    _view.personalizedAds.object->SetActive(Registry().ConsentManager->ShouldShowGdprSettingInOptions);
    Bind(_view.close, texts.Close, [this] { CloseSelf(); });
}

void PrivacyPolicyUiManager::TakeOverFrom(const AbstractUiWindow& predecessor) {
    const auto& before = static_cast<const PrivacyPolicyUiManager&>(predecessor);
    if (before._view.address->GetObject().IsSelfActive()) ShowAddress();
}

void PrivacyPolicyUiManager::PrivacyPolicyClicked() {
    if (!Registry().ServerCommunication->OpenURL(PageAddress())) ShowAddress();
}

void PrivacyPolicyUiManager::ShowAddress() {
    _view.privacyPolicy.object->SetActive(false);
    _view.address->GetObject().SetActive(true);
    _view.address->SetText(PageAddress());
}
