// The public service that tells which advertisement led to an installation, and counts what came of it.
#pragma once

#include "runtime/Standard.h"
#include "services/Service.h"

class Attribution : public Service<Attribution> {
  public:
    // Answers arrive on the main thread: data as the text of a JSON object, failures as their reason.
    struct Listener {
        std::function<void(const std::string&)> conversionData, conversionFailed, openedByLink, linkFailed;
    };
    struct Setup {
        std::string key;
        bool writesDebugLog = false;
        bool collectsConsentData = false;
    };
    struct Identity {
        std::string customerUserId;
        bool collectsAndroidId = false;
        bool collectsImei = false;
    };
    enum class Mediation { GOOGLE_ADMOB, IRONSOURCE };
    struct AdRevenue {
        std::string network;
        Mediation mediation{};
        std::string currency;
        double revenue = 0;
        std::vector<std::pair<std::string, std::string>> parameters;
    };

    // The local back end is ready at once, answers "organic" and keeps nothing.
    static Attribution& Local();

    virtual void Initialize(const Setup& setup, Listener listener) = 0;
    virtual void Start(const Identity& identity) = 0;
    // From now on the service gets every new push token, by which it notices that the game was removed.
    virtual void MeasureUninstalls() = 0;
    // Whether it has finished its start and hasn't been stopped.
    virtual bool IsReady() = 0;
    virtual std::string InstallationId() = 0;
    virtual std::string Version() = 0;

    virtual void SendEvent(const std::string& name) = 0;
    virtual void LogAdRevenue(const AdRevenue& revenue) = 0;
};
