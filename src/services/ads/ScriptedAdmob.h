// For tests: the first mediation, told what to do through ScriptedAds.
#pragma once

#include "services/ads/AdmobService.h"
#include "services/ads/ScriptedAds.h"

// Plays the first mediation for a test, which becomes the current one by making this object. A
// load records a request, and filling that request gives the game an ad that shares it. The ad's
// Listen copies the game's callbacks into the request, so the test can open, earn, close or pay
// through it. Showing only records the ad and marks the screen as taken; the callbacks that follow
// are the test's to call. Banners are kept in a list of their own and are driven through their
// listeners.
class ScriptedAdmob : public Scripted<AdmobService>, public ScriptedAds {
  public:
    // Loads only when the test calls its listener.
    struct ScriptedBanner : Banner {
        void Load(Listener given) override { listener = std::move(given); }
        void SetVisible(bool visible) override { isVisible = visible; }
        void MoveTo(int x, int y) override { place = {x, y}; }
        void Destroy() override { isDestroyed = true; }
        bool IsDestroyed() override { return isDestroyed; }
        float WidthInPixels() override { return 1074; }
        float HeightInPixels() override { return height; }
        std::string UnitId() override { return unitId; }
        std::optional<Response> GetResponse() override { return std::nullopt; }

        Listener listener;
        std::string unitId;
        float height = 150;
        // isVisible is the last wish of the game and starts as true, whether or not the test has
        // reported a load.
        bool isAtTop = false, isVisible = true, isDestroyed = false;
        std::pair<int, int> place;
    };

    bool IsSetUp() override { return true; }
    void SetAdapterConsent(Adapter adapter, bool hasConsent) override { consents[adapter] = hasConsent; }
    void Start(std::function<void(AdapterStatuses)> started) override {
        // The adapters are read when the start finishes, so a test that holds the start back can
        // still change them until it calls finishStart.
        Starts([this, started] { started(adapters); });
    }
    void SetSound(bool muted, float given) override { sound = {muted, given}; }
    void LoadInterstitial(const std::string& unitId, Loaded loaded) override { Load(false, unitId, loaded); }
    void LoadRewarded(const std::string& unitId, Loaded loaded) override { Load(true, unitId, loaded); }
    bool IsAdOnScreen() override { return isAdOnScreen; }
    std::shared_ptr<Banner> CreateBanner(const std::string& unitId, bool isAtTop) override {
        // The list shares the banner with the game, so a test can still examine it after the game
        // has let go of it.
        const auto banner = banners.emplace_back(std::make_shared<ScriptedBanner>());
        banner->unitId = unitId;
        banner->isAtTop = isAtTop;
        return banner;
    }
    std::string Version() override { return "scripted"; }
    void OpenInspector(std::function<void(std::optional<std::string>)> closed) override {
        closed(std::nullopt);
    }

    AdapterStatuses adapters;
    std::optional<Response> response = Response{"response", "some.facebook.Adapter", std::nullopt, {}};
    std::map<Adapter, bool> consents;
    std::pair<bool, float> sound;  // muted, volume
    std::vector<std::shared_ptr<ScriptedBanner>> banners;

  private:
    struct ScriptedAd : Ad {
        // The response is copied when the request is filled; changing the service's response
        // affects only ads filled later.
        ScriptedAd(ScriptedAdmob& service, RequestPtr request)
            : service(service), request(std::move(request)), response(service.response) {}
        void Listen(Listener listener) override {
            request->open = listener.opened;
            request->earn = listener.earned;
            request->close = listener.closed;
            request->failToShow = listener.failedToShow;
            // The test chooses amount and currency, while the precision is fixed. The callback is
            // copied and doesn't depend on the ad.
            request->pay = [paid = listener.paid](int64_t micros, const std::string& currency) {
                paid(AdValue{micros, currency, "Precise"});
            };
        }
        // Shows clears isReady, so an ad that has been shown can't be shown again unless the test
        // fills its request once more.
        bool CanBeShown() override { return request->isReady && !request->isDestroyed; }
        std::optional<Response> GetResponse() override { return response; }
        void Show() override { service.Shows(request); }
        // The mark is kept in the request, where the test can see it even when the ad itself is
        // gone.
        void Destroy() override { request->isDestroyed = true; }

        ScriptedAdmob& service;
        const RequestPtr request;
        const std::optional<Response> response;
    };

    void Load(bool isRewarded, const std::string& unitId, const Loaded& loaded) {
        const RequestPtr request = NewRequest(isRewarded, unitId);
        // The lambda owns a copy of loaded, because the test may answer long after the caller's
        // argument is gone. It also keeps its own request alive until ~ScriptedAds clears it. The
        // request is ready before loaded runs, so the game may show the ad from within that
        // callback.
        request->fill = [this, request, loaded] {
            request->isReady = true;
            loaded(std::make_shared<ScriptedAd>(*this, request), std::nullopt);
        };
        request->failToLoad = [loaded](std::optional<AdError> error) { loaded(nullptr, error); };
        // By default the game has its ad before the load call returns. With fillsAtOnce off, the
        // test finds the request through Newest and calls fill or failToLoad.
        if (fillsAtOnce) request->fill();
    }
};
