#include "endgame/review/OurReviewManager.h"

#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "endgame/review/RateUsManager.h"
#include "services/review/StoreReview.h"

namespace {

// Shared with the store, whose answer may come when nobody is waiting for it any more.
using PendingAnswer = std::shared_ptr<std::optional<StoreReview::Answer>>;

StoreReview::Done Into(PendingAnswer answer) {
    return [answer](const StoreReview::Answer& given) { *answer = given; };
}

bool LogIfFailed(const StoreReview::Answer& answer) {
    if (answer.error.empty()) return false;
    CorvelCommon::LogError(ErrorSource::PREPARE_FOR_REVIEW_POPUP, answer.error);
    return true;
}

}  // namespace

void OurReviewManager::Woken() { Registry().OurReviewManager = this; }

void OurReviewManager::Initialize() {
    try {
        StoreReview::Current().CreateClient();
        _wasInitialized = true;
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::REVIEW_MANAGER_INIT, failure);
    }
}

Routine OurReviewManager::Prepare() {
    if (!_wasInitialized) co_return;
    const auto answer = std::make_shared<PendingAnswer::element_type>();
    StoreReview::Current().RequestReviewFlow(Into(answer));
    while (!*answer) co_await NextFrame();
    _reviewInfo.reset();
    if (!LogIfFailed(**answer)) _reviewInfo = (*answer)->reviewInfo;
}

Routine OurReviewManager::Show() {
    if (!_wasInitialized || !_reviewInfo) co_return;
    DuringReview = true;
    Registry().RateUsManager->InAppReviewPopupWasShown();
    const auto answer = std::make_shared<PendingAnswer::element_type>();
    StoreReview::Current().LaunchReviewFlow(*_reviewInfo, Into(answer));
    while (!*answer) co_await NextFrame();
    _reviewInfo.reset();
    DuringReview = false;
    LogIfFailed(**answer);
}

Routine OurReviewManager::PrepareAndShow() {
    co_await Prepare();
    co_await Show();
}
