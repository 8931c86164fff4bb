#include "ui/windows/RewardErrorUiManager.h"

#include "ads/MonetizationManager.h"
#include "core/Singletons.h"
#include "rewards/RewardsManager.h"
#include "rewards/themes/ThemesRewardsManager.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Panels.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr int TIME_IN_SECONDS_OF_AD_MESSAGE = 6;

struct Message {
    const char* emblem;
    std::string text;
};

Message MessageOf(WindowType windowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    switch (windowType) {
        case WindowType::THEMES_REWARD_AD_NO_INTERNET_END_GAME:
            return {"satellite-antenna", texts.NoInternetYouCanClaimTheRewardLaterFromThemesScreen()};
        case WindowType::THEMES_REWARD_AD_NO_INTERNET_THEMES:
            return {"satellite-antenna", texts.ClaimRewardFailedInThemesScreenNoInternet};
        case WindowType::REWARD_AD_WATCH_TILL_END:
            return {"clapper-board", texts.PleaseWatchTheEntireAdToUnlockTheReward};
        case WindowType::THEMES_REWARD_CAN_BE_CLAIMED_IN_THEMES:
            return {"wrapped-gift", texts.YouCanClaimTheRewardAtAnyTimeYouWantFromThemesScreen};
        default:
            return {"hourglass-not-done", ""};
    }
}

}  // namespace

AbstractUiWindow& RewardErrorUiManager::Build(Object& parent, bool) {
    const kit::Panel popup = kit::AddEmblemPopup(parent, "RewardMessage");
    View view;
    view.emblem = popup.emblem;
    view.errorMessage = kit::AddText(*popup.body, "ErrorMessage", kit::Role::BODY);
    // Its width is measured once, so that the text stands still while the dots come and go.
    Object& row = kit::Wants(kit::Filling(*popup.body, "Loading"), {0, 80}, {1, 0});
    view.loadingMessage = kit::AddText(row, "LoadingMessage", kit::Role::BODY);
    Object& message = view.loadingMessage->GetObject();
    message.Rect().SetAnchor({0.5f, 0.5f});
    message.Rect().SetPosition({});
    message.Rect().SetSize({400, 80});
    view.loadingMessageContentSizeFitter = message.Add<SizeFitter>(true, false);
    view.loadingMessageRT = row;
    view.close = kit::AddButton(kit::AddButtonRow(*popup.body), "Close", kit::ButtonKind::WHITE);
    return popup.window->Add<RewardErrorUiManager>(view);
}

void RewardErrorUiManager::Initialize(WindowType windowType) {
    Registry().RewardAdErrorUiManager = this;
    Bind(_view.close, CurrentLocalization()->Close, [this] { CloseClicked(); });
    const bool isLoading = windowType == WindowType::REWARD_AD_LOADING;
    _view.errorMessage->GetObject().SetActive(!isLoading);
    _view.loadingMessageRT->SetActive(isLoading);
    const Message message = MessageOf(windowType);
    kit::SetEmblem(*_view.emblem, message.emblem);
    WindowTexts::SetText(_view.errorMessage, message.text);
    _view.errorMessage->SetCharacterSpacing(CurrentLocalization()->MessageCharacterSpacing);
    if (!isLoading) return;
    WindowTexts::SetText(_view.loadingMessage, "");
    ShowLoadingWithCountdown(Registry().RewardsManager->LastRewardAdType);
}

void RewardErrorUiManager::TakeOverFrom(const AbstractUiWindow& predecessor) {
    _counted = static_cast<const RewardErrorUiManager&>(predecessor)._counted;
}

void RewardErrorUiManager::ShowLoadingWithCountdown(RewardAdType rewardAdType) {
    _counted = 0;
    _countdown.Stop();
    _countdown = Start(Countdown(rewardAdType));
}

Routine RewardErrorUiManager::Countdown(RewardAdType rewardAdType) {
    const Ref<Text> message = _view.loadingMessage;
    message->SetAlpha(0);
    _view.loadingMessageContentSizeFitter->SetOn(true);
    message->SetText(CurrentLocalization()->LoadingAdWithDots(3));
    message->SetAlign(kit::ReadingStart());
    co_await EndOfFrame();
    _view.loadingMessageContentSizeFitter->SetOn(false);
    message->SetAlpha(1);
    const Singletons& registry = Registry();
    for (; _counted < TIME_IN_SECONDS_OF_AD_MESSAGE && !registry.MonetizationManager->IsRewardedAdReady();
         ++_counted) {
        message->SetText(CurrentLocalization()->LoadingAdWithDots(_counted % 3 + 1));
        co_await Seconds(1);
    }
    co_await Seconds(0.5);
    registry.RewardsManager->LoadingRewardAdCountdownEnded(rewardAdType);
}

void RewardErrorUiManager::CloseClicked() {
    if (_windowType == WindowType::REWARD_AD_LOADING) {
        Registry().RewardsManager->ThemesRewardsManager->RewardLoadingAdPopupClosed();
    }
    CloseSelf();
}
