// For tests: says nothing until the test calls the listener, and remembers what it gets.
#pragma once

#include "services/attribution/Attribution.h"

class ScriptedAttribution : public Scripted<Attribution> {
  public:
    void Initialize(const Setup&, Listener given) override { listener = std::move(given); }
    void Start(const Identity& given) override { identity = given; }
    void MeasureUninstalls() override {}
    bool IsReady() override { return isReady; }
    std::string InstallationId() override { return installationId; }
    std::string Version() override { return "scripted"; }
    void SendEvent(const std::string& name) override { events.push_back(name); }
    void LogAdRevenue(const AdRevenue& revenue) override { revenues.push_back(revenue); }

    bool isReady = true;
    std::string installationId = "installation-1";
    Listener listener;
    Identity identity;
    std::vector<std::string> events;
    std::vector<AdRevenue> revenues;
};
