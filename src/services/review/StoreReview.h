// The store's own dialog that asks for a review. What it shows, and whether it shows anything, is up to it.
#pragma once

#include <functional>
#include <string>

#include "services/Service.h"

class StoreReview : public Service<StoreReview> {
  public:
    struct Answer {
        std::string error{};       // its name; empty for success
        std::string reviewInfo{};  // of a request: what the launch needs
    };
    // Runs on the main thread, at once or later.
    using Done = std::function<void(const Answer&)>;

    // A computer has no store: it shows nothing and answers "done".
    static StoreReview& Local();

    // Throws when the store can't be reached.
    virtual void CreateClient() = 0;
    virtual void RequestReviewFlow(Done done) = 0;
    virtual void LaunchReviewFlow(const std::string& reviewInfo, Done done) = 0;
};
