// For tests: what both mediations have in common. Unless told otherwise they start and load at once; the rest
// waits for the test.
#pragma once

#include "runtime/Standard.h"
#include "services/ads/AdError.h"

class ScriptedAds {
  public:
    // An ad that the game has asked to load. The callbacks may be called from any thread, any number of
    // times.
    struct Request {
        bool isRewarded = false;
        std::string unitId;
        // These two answer the request to load. Call them on the main thread.
        std::function<void()> fill;
        std::function<void(std::optional<AdError>)> failToLoad;
        // These exist once the game has seen that it was filled.
        std::function<void()> open, earn, close;
        std::function<void(std::optional<AdError>)> failToShow;
        std::function<void(int64_t micros, const std::string& currency)> pay;

        bool isReady = false, isDestroyed = false;
    };
    using RequestPtr = std::shared_ptr<Request>;

    // The newest request of that kind; null when there was none.
    RequestPtr Newest(bool isRewarded) const {
        const auto found = std::find_if(requests.rbegin(), requests.rend(), [&](const RequestPtr& request) {
            return request->isRewarded == isRewarded;
        });
        return found == requests.rend() ? nullptr : *found;
    }

    bool startThrows = false, loadThrows = false, showThrows = false;
    bool startsAtOnce = true, fillsAtOnce = true;
    bool isAdOnScreen = false;          // set by a show; the test takes the ad away
    std::function<void()> finishStart;  // once the game has asked for the start
    std::vector<RequestPtr> requests, shown;

  protected:
    // Requests and their callbacks refer to each other, so the cycles are broken here.
    ~ScriptedAds() {
        for (const RequestPtr& request : requests) *request = {};
    }

    void Starts(std::function<void()> started) {
        if (startThrows) throw std::runtime_error("scripted start");
        finishStart = std::move(started);
        if (startsAtOnce) finishStart();
    }
    RequestPtr NewRequest(bool isRewarded, const std::string& unitId) {
        if (loadThrows) throw std::runtime_error("scripted load");
        const RequestPtr request = requests.emplace_back(std::make_shared<Request>());
        request->isRewarded = isRewarded;
        request->unitId = unitId;
        return request;
    }
    void Shows(const RequestPtr& request) {
        if (showThrows) throw std::runtime_error("scripted show");
        if (!std::exchange(request->isReady, false)) return request->failToShow(AdError{1, "not ready"});
        shown.push_back(request);
        isAdOnScreen = true;
    }
};
