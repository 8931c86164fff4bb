// The second mediation: one object for each kind of ad, loaded again and again; no banners. Every call may
// throw, and every callback may come on any thread.
#pragma once

#include "runtime/Standard.h"
#include "services/Service.h"
#include "services/ads/AdError.h"

class LevelPlayService : public Service<LevelPlayService> {
  public:
    struct AdInfo {
        std::string network, auctionId;
        std::optional<std::string> unitId;
    };
    struct Impression {
        std::optional<double> dollars;
        std::string format, precision;
    };
    static constexpr const char* REWARDED_FORMAT = "rewarded_video";

    struct Listener {
        std::function<void()> started;
        std::function<void(std::optional<Impression>)> impression;
    };

    class Ad {
      public:
        struct Listener {
            std::function<void(std::optional<AdInfo>)> loaded;
            std::function<void(std::optional<AdError>)> failedToLoad, failedToShow;
            std::function<void()> opened, earned, closed;
        };
        virtual ~Ad() = default;
        virtual void Load() = 0;
        virtual bool IsReady() = 0;
        // An ad that isn't ready answers with failedToShow.
        virtual void Show() = 0;
    };

    // Shows placeholders where the settings name units; otherwise Listen throws AdsNotSetUp.
    static LevelPlayService& Local();

    virtual bool IsSetUp() = 0;
    virtual void Listen(Listener listener) = 0;
    virtual void Start(const std::string& appKey) = 0;
    virtual std::shared_ptr<Ad> CreateInterstitial(const std::string& unitId, Ad::Listener listener) = 0;
    virtual std::shared_ptr<Ad> CreateRewarded(const std::string& unitId, Ad::Listener listener) = 0;
    virtual bool IsAdOnScreen() = 0;
    virtual std::string Version() = 0;
};
