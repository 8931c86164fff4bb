// The public analytics service and its crash reporter.
#pragma once

#include "runtime/Standard.h"
#include "services/Service.h"

class Analytics : public Service<Analytics> {
  public:
    using Value = std::variant<std::string, int64_t, double>;
    using Parameters = std::vector<std::pair<std::string, Value>>;
    struct Consent {
        bool adStorage = false, analyticsStorage = false, adUserData = false, adPersonalization = false;
        bool operator==(const Consent&) const = default;
    };
    static constexpr const char* AVAILABLE = "Available";

    // The local back end is ready at once and keeps nothing.
    static Analytics& Local();

    // DONE gets the name of the status, later and on the main thread.
    virtual void CheckDependencies(std::function<void(const std::string& status)> done) = 0;
    virtual void SetConsent(const Consent& consent) = 0;
    virtual void ReportUncaughtExceptionsAsFatal() = 0;
    virtual void EnableCollection() = 0;
    virtual std::string ApplicationId() = 0;

    virtual void LogEvent(const std::string& name, const Parameters& parameters) = 0;

    virtual void SetCrashUserId(const std::string& id) = 0;
    virtual void SetCrashKey(const std::string& key, const std::string& value) = 0;
    // These two may be called from any thread.
    virtual void AddBreadcrumb(const std::string& text) = 0;
    virtual void RecordException(const std::exception& exception) = 0;
};
