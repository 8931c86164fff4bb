// For tests: keeps the callbacks, and answers when the test calls them.
#pragma once

#include <stdexcept>
#include <vector>

#include "services/review/StoreReview.h"

class ScriptedStoreReview : public Scripted<StoreReview> {
  public:
    void CreateClient() override {
        if (!hasClient) throw std::runtime_error("the store has no review client");
    }
    void RequestReviewFlow(Done done) override { requests.push_back(std::move(done)); }
    void LaunchReviewFlow(const std::string& reviewInfo, Done done) override {
        launchedInfo = reviewInfo;
        launches.push_back(std::move(done));
    }

    bool hasClient = true;
    std::vector<Done> requests, launches;
    std::string launchedInfo;
};
