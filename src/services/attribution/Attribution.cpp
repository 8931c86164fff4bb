#include "services/attribution/Attribution.h"

#include "runtime/program/Tasks.h"

namespace {

class LocalAttribution : public Attribution {
  public:
    void Initialize(const Setup&, Listener listener) override { _listener = std::move(listener); }
    void Start(const Identity&) override {
        runtime::MainThread::Enqueue(
            [answer = std::exchange(_listener, {}).conversionData] { answer(R"({"af_status":"Organic"})"); });
    }
    void MeasureUninstalls() override {}
    bool IsReady() override { return true; }
    std::string InstallationId() override { return {}; }
    std::string Version() override { return "local"; }
    void SendEvent(const std::string&) override {}
    void LogAdRevenue(const AdRevenue&) override {}

  private:
    Listener _listener;
};

}  // namespace

Attribution& Attribution::Local() {
    static LocalAttribution local;
    return local;
}
