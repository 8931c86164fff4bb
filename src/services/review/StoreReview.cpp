#include "services/review/StoreReview.h"

namespace {

class LocalStoreReview : public StoreReview {
  public:
    void CreateClient() override {}
    void RequestReviewFlow(Done done) override { done({}); }
    void LaunchReviewFlow(const std::string&, Done done) override { done({}); }
};

}  // namespace

StoreReview& StoreReview::Local() {
    static LocalStoreReview local;
    return local;
}
