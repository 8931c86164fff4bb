// For tests: starts as it is told and remembers what it gets.
#pragma once

#include "runtime/program/Tasks.h"
#include "services/analytics/Analytics.h"

class ScriptedAnalytics : public Scripted<Analytics> {
  public:
    struct Logged {
        std::string name;
        Parameters parameters;
        bool operator==(const Logged&) const = default;
    };

    void CheckDependencies(std::function<void(const std::string&)> done) override {
        runtime::MainThread::Enqueue([done = std::move(done), answer = status] { done(answer); });
    }
    void SetConsent(const Consent& given) override { consent = given; }
    void ReportUncaughtExceptionsAsFatal() override {}
    void EnableCollection() override {}
    std::string ApplicationId() override { return "scripted"; }
    void LogEvent(const std::string& name, const Parameters& parameters) override {
        events.push_back({name, parameters});
    }
    void SetCrashUserId(const std::string& id) override { userId = id; }
    void SetCrashKey(const std::string& key, const std::string& value) override { keys[key] = value; }
    void AddBreadcrumb(const std::string& text) override {
        const std::lock_guard guard(_lock);
        breadcrumbs.push_back(text);
    }
    void RecordException(const std::exception& exception) override {
        const std::lock_guard guard(_lock);
        exceptions.emplace_back(exception.what());
    }

    // The names of the events so far, in their order.
    std::vector<std::string> Names() const {
        std::vector<std::string> names;
        for (const Logged& event : events) names.push_back(event.name);
        return names;
    }

    std::string status = AVAILABLE;
    std::optional<Consent> consent;
    std::vector<Logged> events;
    std::string userId;
    std::map<std::string, std::string> keys;
    std::vector<std::string> breadcrumbs, exceptions;

  private:
    std::mutex _lock;
};
