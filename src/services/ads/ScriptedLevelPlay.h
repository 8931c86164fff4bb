// For tests: the second mediation, told what to do through ScriptedAds.
#pragma once

#include "services/ads/LevelPlayService.h"
#include "services/ads/ScriptedAds.h"

// Plays the second mediation for a test, with ad objects that outlast their loads. Each Load
// records a new request and copies the ad's callbacks into it, so the test answers and drives that
// one load through its request. The game has to call Listen before Start and before loading, since
// both copy callbacks from the stored listener.
class ScriptedLevelPlay : public Scripted<LevelPlayService>, public ScriptedAds {
  public:
    bool IsSetUp() override { return true; }
    void Listen(Listener given) override { listener = std::move(given); }
    void Start(const std::string&) override { Starts(listener.started); }
    std::shared_ptr<Ad> CreateInterstitial(const std::string& unitId, Ad::Listener given) override {
        return std::make_shared<ScriptedAd>(*this, false, unitId, std::move(given));
    }
    std::shared_ptr<Ad> CreateRewarded(const std::string& unitId, Ad::Listener given) override {
        return std::make_shared<ScriptedAd>(*this, true, unitId, std::move(given));
    }
    bool IsAdOnScreen() override { return isAdOnScreen; }
    std::string Version() override { return "scripted"; }

    Listener listener;
    std::string network = "vungle";

  private:
    struct ScriptedAd : Ad {
        ScriptedAd(ScriptedLevelPlay& service, bool isRewarded, std::string unitId, Listener listener)
            : service(service),
              isRewarded(isRewarded),
              unitId(std::move(unitId)),
              listener(std::move(listener)) {}

        void Load() override {
            // Replaces the request of the previous load, so IsReady and Show heed only the newest
            // one. If NewRequest throws, the previous request stays in place.
            request = service.NewRequest(isRewarded, unitId);
            // The lambda names its own request rather than the ad's current one: filling an old
            // request late doesn't make a newer load ready. The network is fixed here too, so a
            // test sets it before the load.
            request->fill = [filled = request, loaded = listener.loaded,
                             info = AdInfo{service.network, "auction", unitId}] {
                filled->isReady = true;
                loaded(info);
            };
            request->failToLoad = listener.failedToLoad;
            request->open = listener.opened;
            request->earn = listener.earned;
            request->close = listener.closed;
            request->failToShow = listener.failedToShow;
            // The format differs in case from REWARDED_FORMAT, so only a comparison that ignores
            // case matches it; an interstitial has an empty one.
            request->pay = [paid = service.listener.impression, format = isRewarded ? "Rewarded_Video" : ""](
                               int64_t micros, const std::string&) {
                // The half keeps a conversion back to micros exact when it truncates: 1234 becomes
                // 0.0012345 dollars, which is 1234.5 micros and is cut to 1234 despite small
                // rounding errors.
                paid(Impression{(static_cast<double>(micros) + 0.5) / 1e6, format, "BID"});
            };
            if (service.fillsAtOnce) request->fill();
        }
        bool IsReady() override { return request && request->isReady; }
        // Before the first Load there is no request, and the failure comes without an error; a
        // request that isn't ready fails in Shows with code 1.
        void Show() override { request ? service.Shows(request) : listener.failedToShow(std::nullopt); }

        ScriptedLevelPlay& service;
        const bool isRewarded;
        const std::string unitId;
        const Listener listener;
        RequestPtr request;
    };
};
