// The one banner: made, loaded, placed, hidden and destroyed.
#include "ads/MonetizationManager.h"
#include "ads/OnMainThread.h"
#include "ads/history/PaidReportFiles.h"
#include "ads/mediation/AdmobAdsManager.h"
#include "core/EnumName.h"
#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "runtime/device/Device.h"
#include "ui/device/MobileTechManager.h"
#include "ui/hub/UiManager.h"

namespace {

constexpr int BANNER_AD_LOAD_FAIL_COOLDOWN_IN_SECONDS = 180;
constexpr float LEAST_SECONDS_BETWEEN_REQUESTS = 2;

int WholePixels(float pixels) { return static_cast<int>(std::ceil(pixels)); }

}  // namespace

void AdmobAdsManager::LoadAndShowBannerAd() {
    const int now = CorvelCommon::CurrentEpochForUtc();
    if (Now() - _timeOfPreviousBannerAdRequest < LEAST_SECONDS_BETWEEN_REQUESTS ||
        now - _timeOfPreviousBannerLoadFail < BANNER_AD_LOAD_FAIL_COOLDOWN_IN_SECONDS || !SdkInitalized ||
        IsBannerAlive())
        return;
    _timeOfPreviousBannerAdRequest = Now();
    _loadedBannerMode = Registry().GameManager->CurrentGameBannerAdMode;
    if (_loadedBannerMode == BannerAdMode::NONE) return;

    ErrorSource step = ErrorSource::AD_REQUEST_CREATE;
    try {
        _bannerView =
            AdmobService::Current().CreateBanner(_bannerAdUnitId, _loadedBannerMode == BannerAdMode::TOP);
        step = ErrorSource::AD_LOAD_FAILED;
        CorvelCommon::LogDebug("LoadAndShowBannerAd(): Trying to Get AM Ad");
        Breadcrumb("Trying to get AM banner");
        _bannerView->Load(BannerListener());
    } catch (const std::exception& failure) {
        _timeOfPreviousBannerLoadFail = now;
        CorvelCommon::LogException(step, failure, EnumName(AdType::BANNER));
    }
}

AdmobService::Banner::Listener AdmobAdsManager::BannerListener() {
    const auto isInUse = [this, view = std::weak_ptr(_bannerView)] {
        return view.lock() == _bannerView && IsBannerAlive();
    };
    const auto revenue = std::make_shared<PaidReportWriter>(AdType::BANNER);
    OnPaidData unmatched;  // which banner paid can only be looked up on the main thread
    unmatched.AdType = AdType::BANNER;
    revenue->Expect(unmatched);
    const auto count = OnMainThread(
        this, [this](const std::optional<AdmobService::AdValue>& value) { OnBannerPaidEventHandler(value); });
    return {
        .loaded = OnMainThread(this,
                               [this, isInUse] {
                                   if (isInUse()) BannerAdLoaded();
                               }),
        .failedToLoad = OnMainThread(this,
                                     [this, isInUse](const std::optional<AdError>& error) {
                                         if (isInUse()) BannerAdLoadFailed(error);
                                     }),
        .paid =
            [revenue, count](const std::optional<AdmobService::AdValue>& value) {
                if (value) revenue->Write(value->micros, value->currency, value->precision);
                count(value);
            },
    };
}

void AdmobAdsManager::BannerAdLoaded() {
    const Singletons& registry = Registry();
    const auto view = _bannerView;
    IsBannerAdShown = true;
    const int heightInPx = WholePixels(view->HeightInPixels());
    _monetizationManager.ShowOrHideAdsBanner();
    // A game without room for it may have begun while it was loading.
    if (registry.GameManager->CurrentGameBannerAdMode == BannerAdMode::NONE) HideBannerAd();

    if (registry.UIManager->GetAdaptiveBannerHeightOffsetInPx() < heightInPx)
        registry.UIManager->MarkRebildLayoutForAdaptiveAd();
    registry.GameManager->SetAdapativeBannerPortraitHeightInPx(heightInPx);
    SetBannerPosition();
    _history.UpdateBannerLoaded(view->UnitId(), ExtractResponseInfo([&] { return view->GetResponse(); }));
}

// The banner's view stays alive, so no other banner is requested until the end of the game destroys it.
void AdmobAdsManager::BannerAdLoadFailed(const std::optional<AdError>& error) {
    _timeOfPreviousBannerLoadFail = CorvelCommon::CurrentEpochForUtc();
    HideBannerAd();
    AdFailedToLoad(error, AdType::BANNER);
}

void AdmobAdsManager::OnBannerPaidEventHandler(const std::optional<AdmobService::AdValue>& adValue) {
    if (!adValue) return;
    try {
        OnPaidData onPaid = _monetizationManager.InitNewOnPaidData(AdType::BANNER);
        onPaid.Currency = adValue->currency;
        onPaid.Value = adValue->micros;
        onPaid.Precision = adValue->precision;
        onPaid.EventTime = CorvelCommon::CurrentEpochForUtc();
        PaidReportFiles(AdType::BANNER).CountInPlaceOfFresh([&] {
            _monetizationManager.BannerAdClosed(onPaid);
        });
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::AM_ON_PAID, failure, "ban");
    }
}

void AdmobAdsManager::ShowBannerAd() {
    try {
        if (IsBannerAlive() && _loadedBannerMode == Registry().UIManager->CurrentGameLayoutBannerAdMode) {
            if (!IsBannerAdShown) _bannerView->SetVisible(true);
            IsBannerAdShown = true;
            return;
        }
        DestroyBannerAd();
        _monetizationManager.GetBannerAdAfterShortDelay();
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::AD_LOAD_FAILED, failure, EnumName(AdType::BANNER));
    }
}

void AdmobAdsManager::HideBannerAd() {
    if (!IsBannerAdShown || !IsBannerAlive()) return;
    _bannerView->SetVisible(false);
    IsBannerAdShown = false;
}

void AdmobAdsManager::DestroyBannerAd() {
    if (!IsBannerAlive()) return;
    Breadcrumb("Destroy AM banner");
    _bannerView->Destroy();
    IsBannerAdShown = false;
}

std::pair<int, int> AdmobAdsManager::CalcBannerPosition() {
    const UiManager& screen = *Registry().UIManager;
    if (!IsBannerAlive() || !screen.IsPortraitOrientation()) return {0, 0};
    const int screenHeight = screen.DeviceHeightResolutionInPx;
    const int belowTopInset = screenHeight - screen.GetTopInset();
    const int gap = std::max(0, belowTopInset - static_cast<int>(Device::Current().SafeArea().height));
    const int upperEdge = _loadedBannerMode == BannerAdMode::TOP
                              ? belowTopInset
                              : gap + WholePixels(_bannerView->HeightInPixels());
    return Registry().MobileTechManager->CalcBannerPosition(
        upperEdge, WholePixels(_bannerView->WidthInPixels()), screenHeight);
}

void AdmobAdsManager::SetBannerPosition() {
    if (!_bannerView) return;
    // On a desktop the banner grows and shrinks with the window.
    if (IsBannerAdShown && IsBannerAlive())
        Manager().SetAdapativeBannerPortraitHeightInPx(WholePixels(_bannerView->HeightInPixels()));
    const auto [x, y] = CalcBannerPosition();
    _bannerView->MoveTo(x, y);
}

void AdmobAdsManager::Debug_SwitchToBannerTestAdId() {
    DestroyBannerAd();
    _debug_useBunnerTestAdId = true;
    _timeOfPreviousBannerLoadFail = 0;
    SetUnitIds();
    LoadAndShowBannerAd();
}
