/*
 * Stands in for the first mediation on a computer, with ads and banners that the current
 * Placeholders draws. A load succeeds at once and hands over a new ad, which takes its callbacks
 * through Listen and passes those for earning and closing on to the placeholder when shown.
 * Starting and loading call back before they return, so a caller must be ready for the answer when
 * it asks. Only the report of payment for a full-screen ad is handed to Workers.
 */
#include "services/ads/AdmobService.h"

#include "runtime/base/Chance.h"
#include "runtime/device/Device.h"
#include "runtime/program/Tasks.h"
#include "services/ads/Placeholders.h"

using namespace runtime;

namespace {

constexpr const char* ADAPTER = "Placeholder";
constexpr float BANNER_HEIGHT_BY_WIDTH = 50.0f / 360;
constexpr float MOST_BANNER_SHARE = 0.08f;  // of the screen's longer side

AdmobService::AdValue NoMoney() { return {0, "USD", "Precise"}; }

AdmobService::Response NewResponse() { return {Chance::Guid(), ADAPTER, std::nullopt, {}}; }

class LocalAd : public AdmobService::Ad {
  public:
    explicit LocalAd(bool isRewarded) : _isRewarded(isRewarded) {}

    void Listen(Listener listener) override { _listener = std::move(listener); }
    bool CanBeShown() override { return !_isSpent; }
    std::optional<AdmobService::Response> GetResponse() override { return _response; }
    // Shares the flag with Show, so a destroyed ad can't be shown either.
    void Destroy() override { _isSpent = true; }

    void Show() override {
        // The ad counts as used before anything is drawn, so a second Show, even one from within a
        // callback, ends in failedToShow. Listen must have come first, since calling an empty
        // std::function throws.
        if (std::exchange(_isSpent, true))
            return _listener.failedToShow(AdError{1, "The ad was used before."});
        if (_isRewarded)
            Placeholders::Current().ShowRewarded(_listener.earned, _listener.closed);
        else
            Placeholders::Current().ShowInterstitial(_listener.closed);
        _listener.opened();
        // The task holds its own copy of the callback and so doesn't need the ad to live until it
        // runs.
        Workers::Run([paid = _listener.paid] { paid(NoMoney()); });
    }

  private:
    const bool _isRewarded;
    // Made once with the ad, so GetResponse gives the same id however often it is asked.
    const AdmobService::Response _response = NewResponse();
    Listener _listener;
    bool _isSpent = false;
};

class LocalBanner : public AdmobService::Banner {
  public:
    LocalBanner(std::string unitId, bool isAtTop) : _unitId(std::move(unitId)), _isAtTop(isAtTop) {}

    // The banner is visible before loaded is called, so a handler that hides it has the last word.
    void Load(Listener listener) override {
        SetVisible(true);
        listener.loaded();
        listener.paid(NoMoney());
    }
    // MoveTo comes through here with the unchanged value, which gives a visible banner its height
    // anew after the window has changed its size.
    void SetVisible(bool isVisible) override {
        if (_isDestroyed) return;
        _isVisible = isVisible;
        if (isVisible)
            Placeholders::Current().ShowBanner(_isAtTop, HeightInPixels());
        else
            Placeholders::Current().HideBanner();
    }
    // A desktop's window may have no known density, and it changes its size: the banner keeps to its edge.
    void MoveTo(int, int) override { SetVisible(_isVisible); }
    void Destroy() override {
        // Hiding has to come first: once the flag is set, SetVisible does nothing and the
        // placeholder would stay on the screen. A second Destroy is harmless for the same reason.
        SetVisible(false);
        _isDestroyed = true;
    }
    bool IsDestroyed() override { return _isDestroyed; }
    float WidthInPixels() override {
        const Vector2 screen = Device::Current().ScreenSize();
        return std::min(screen.x, screen.y);
    }
    // In a window that is nearly square, the share of the width would cover the menu bar.
    float HeightInPixels() override {
        const Vector2 screen = Device::Current().ScreenSize();
        // The cap wins when the longer side is less than about 1.74 times the shorter. A screen of
        // 1000 by 2000 compares 138.9 with 160 and gets 139 pixels; one of 1000 by 1010 compares
        // 138.9 with 80.8 and gets 81.
        return std::ceil(std::min(WidthInPixels() * BANNER_HEIGHT_BY_WIDTH,
                                  std::max(screen.x, screen.y) * MOST_BANNER_SHARE));
    }
    std::string UnitId() override { return _unitId; }
    std::optional<AdmobService::Response> GetResponse() override { return _response; }

  private:
    const std::string _unitId;
    const AdmobService::Response _response = NewResponse();
    const bool _isAtTop;
    bool _isVisible = false, _isDestroyed = false;
};

class LocalAdmob : public AdmobService {
  public:
    bool IsSetUp() override { return Placeholders::Current().HasAdmobUnits(); }
    void SetAdapterConsent(Adapter, bool) override {}
    void Start(std::function<void(AdapterStatuses)> started) override {
        // Without units the caller gets an exception and started is never called.
        if (!IsSetUp()) throw AdsNotSetUp();
        started({{ADAPTER, AdapterStatus{true, std::nullopt}}});
    }
    void SetSound(bool, float) override {}
    void LoadInterstitial(const std::string&, Loaded loaded) override {
        loaded(std::make_shared<LocalAd>(false), std::nullopt);
    }
    void LoadRewarded(const std::string&, Loaded loaded) override {
        loaded(std::make_shared<LocalAd>(true), std::nullopt);
    }
    bool IsAdOnScreen() override { return Placeholders::Current().IsAdOnScreen(); }
    std::shared_ptr<Banner> CreateBanner(const std::string& unitId, bool isAtTop) override {
        return std::make_shared<LocalBanner>(unitId, isAtTop);
    }
    std::string Version() override { return "local"; }
    void OpenInspector(std::function<void(std::optional<std::string>)> closed) override {
        closed("Unavailable");
    }
};

}  // namespace

AdmobService& AdmobService::Local() {
    static LocalAdmob local;
    return local;
}
