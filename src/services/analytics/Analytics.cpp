#include "services/analytics/Analytics.h"

#include "runtime/program/Tasks.h"

namespace {

class LocalAnalytics : public Analytics {
  public:
    void CheckDependencies(std::function<void(const std::string&)> done) override {
        runtime::MainThread::Enqueue([done = std::move(done)] { done(AVAILABLE); });
    }
    void SetConsent(const Consent&) override {}
    void ReportUncaughtExceptionsAsFatal() override {}
    void EnableCollection() override {}
    std::string ApplicationId() override { return "local"; }
    void LogEvent(const std::string&, const Parameters&) override {}
    void SetCrashUserId(const std::string&) override {}
    void SetCrashKey(const std::string&, const std::string&) override {}
    void AddBreadcrumb(const std::string&) override {}
    void RecordException(const std::exception&) override {}
};

}  // namespace

Analytics& Analytics::Local() {
    static LocalAnalytics local;
    return local;
}
