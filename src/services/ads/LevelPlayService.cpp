/*
 * Stands in for the second mediation on a computer, with ads that the current Placeholders draws.
 * Listen must come before Start and before an ad is created, because Start calls the stored
 * listener and each new ad copies its impression callback. An ad is then loaded and shown in turn,
 * as often as wanted, with the same object and listener.
 */
#include "services/ads/LevelPlayService.h"

#include "runtime/base/Chance.h"
#include "runtime/program/Tasks.h"
#include "services/ads/Placeholders.h"

namespace {

using Impression = LevelPlayService::Impression;

class LocalAd : public LevelPlayService::Ad {
  public:
    LocalAd(bool isRewarded, std::string unitId, Listener listener, std::function<void(Impression)> paid)
        : _isRewarded(isRewarded),
          _unitId(std::move(unitId)),
          _listener(std::move(listener)),
          _paid(std::move(paid)) {}

    void Load() override {
        // Set before the callback, so that a handler may show the ad straight away. Every load
        // reports a new auction id, though the object stays the same.
        _isReady = true;
        _listener.loaded(LevelPlayService::AdInfo{"placeholder", runtime::Chance::Guid(), _unitId});
    }
    bool IsReady() override { return _isReady; }

    void Show() override {
        // Showing uses up the load: the next Show fails with code 1 until Load has been called
        // again.
        if (!std::exchange(_isReady, false)) return _listener.failedToShow(AdError{1, "No ad is loaded."});
        if (_isRewarded)
            Placeholders::Current().ShowRewarded(_listener.earned, _listener.closed);
        else
            Placeholders::Current().ShowInterstitial(_listener.closed);
        _listener.opened();
        // The amount is a present zero, not a missing value, so the receiver gets an impression
        // with a known price.
        const Impression noMoney{0, _isRewarded ? LevelPlayService::REWARDED_FORMAT : "interstitial", "BID"};
        // The task has its own copies and may run after the ad is gone.
        runtime::Workers::Run([paid = _paid, noMoney] { paid(noMoney); });
    }

  private:
    const bool _isRewarded;
    const std::string _unitId;
    const Listener _listener;
    const std::function<void(Impression)> _paid;
    bool _isReady = false;
};

class LocalLevelPlay : public LevelPlayService {
  public:
    bool IsSetUp() override { return Placeholders::Current().HasLevelPlayUnits(); }
    // The wrapper survives a start that merely fails, so a game without ad units has to be refused here.
    void Listen(Listener listener) override {
        if (!IsSetUp()) throw AdsNotSetUp();
        _listener = std::move(listener);
    }
    void Start(const std::string&) override { _listener.started(); }
    std::shared_ptr<Ad> CreateInterstitial(const std::string& unitId, Ad::Listener listener) override {
        // The impression callback is copied now; a later Listen reaches only the ads created after
        // it.
        return std::make_shared<LocalAd>(false, unitId, std::move(listener), _listener.impression);
    }
    std::shared_ptr<Ad> CreateRewarded(const std::string& unitId, Ad::Listener listener) override {
        return std::make_shared<LocalAd>(true, unitId, std::move(listener), _listener.impression);
    }
    bool IsAdOnScreen() override { return Placeholders::Current().IsAdOnScreen(); }
    std::string Version() override { return "local"; }

  private:
    Listener _listener;
};

}  // namespace

LevelPlayService& LevelPlayService::Local() {
    static LocalLevelPlay local;
    return local;
}
