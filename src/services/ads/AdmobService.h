// The first mediation: a new object for every ad that is loaded, and banners. Every call may throw, and every
// callback may come on any thread.
#pragma once

#include "runtime/Standard.h"
#include "services/Service.h"
#include "services/ads/AdError.h"

class AdmobService : public Service<AdmobService> {
  public:
    enum class Adapter { APPLOVIN, LIFTOFF, MINTEGRAL, UNITY };
    struct AdapterStatus {
        bool isReady = false;
        std::optional<std::string> description;
    };
    // By the adapter's class name.
    using AdapterStatuses = std::vector<std::pair<std::string, std::optional<AdapterStatus>>>;

    struct AdValue {
        int64_t micros = 0;
        std::string currency, precision;
    };
    struct AdSource {
        std::string id, instanceName, instanceId;
    };
    struct Response {
        std::optional<std::string> id;
        std::string adapterClassName;
        std::optional<AdSource> source;
        std::map<std::string, std::string> extras;
    };

    // An interstitial or a rewarded ad; it can be shown once.
    class Ad {
      public:
        struct Listener {
            std::function<void()> opened, earned, closed;
            std::function<void(std::optional<AdError>)> failedToShow;
            std::function<void(std::optional<AdValue>)> paid;
        };
        virtual ~Ad() = default;
        virtual void Listen(Listener listener) = 0;
        virtual bool CanBeShown() = 0;
        virtual std::optional<Response> GetResponse() = 0;
        virtual void Show() = 0;
        virtual void Destroy() = 0;
    };
    using Loaded = std::function<void(std::shared_ptr<Ad>, std::optional<AdError>)>;

    // As wide as an upright screen. It shows itself when it has loaded.
    class Banner {
      public:
        struct Listener {
            std::function<void()> loaded;
            std::function<void(std::optional<AdError>)> failedToLoad;
            std::function<void(std::optional<AdValue>)> paid;
        };
        virtual ~Banner() = default;
        virtual void Load(Listener listener) = 0;
        virtual void SetVisible(bool isVisible) = 0;
        // Its upper left corner, in 160ths of an inch from that of the screen.
        virtual void MoveTo(int x, int y) = 0;
        virtual void Destroy() = 0;
        virtual bool IsDestroyed() = 0;
        virtual float WidthInPixels() = 0;
        virtual float HeightInPixels() = 0;
        virtual std::string UnitId() = 0;
        virtual std::optional<Response> GetResponse() = 0;
    };

    // Shows placeholders where the settings name units; otherwise its start throws AdsNotSetUp.
    static AdmobService& Local();

    virtual bool IsSetUp() = 0;
    virtual void SetAdapterConsent(Adapter adapter, bool hasConsent) = 0;
    virtual void Start(std::function<void(AdapterStatuses)> started) = 0;
    virtual void SetSound(bool isMuted, float volume) = 0;

    virtual void LoadInterstitial(const std::string& unitId, Loaded loaded) = 0;
    virtual void LoadRewarded(const std::string& unitId, Loaded loaded) = 0;
    virtual bool IsAdOnScreen() = 0;
    virtual std::shared_ptr<Banner> CreateBanner(const std::string& unitId, bool isAtTop) = 0;

    virtual std::string Version() = 0;
    // CLOSED gets the name of an error, if there was one.
    virtual void OpenInspector(std::function<void(std::optional<std::string>)> closed) = 0;
};
