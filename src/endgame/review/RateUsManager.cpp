#include "endgame/review/RateUsManager.h"

#include "core/AppData.h"
#include "core/ApplicationType.h"
#include "core/Constants.h"
#include "core/EnumName.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "endgame/ReviewPopupType.h"
#include "endgame/statistics/StatisticsManager.h"
#include "runtime/net/Http.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "telemetry/wendle/WendleFeatureCategory.h"
#include "telemetry/wendle/WendleFeatureRateUs.h"

namespace {

constexpr int MAXIMUM_TIMES_TO_SUGGEST_TO_RATE_US = 3;
constexpr int NUMBER_OF_DAYS_BEFORE_SECOND_RATE_US_SUGGESTION = 3;
constexpr int NUMBER_OF_DAYS_BEFORE_THIRD_RATE_US_SUGGESTION = 7;
constexpr int NUMBER_OF_DAYS_BEFORE_FORTH_RATE_US_SUGGESTION = 16;
// The days to wait after the first, the second and the third dismissal.
constexpr std::array<int, MAXIMUM_TIMES_TO_SUGGEST_TO_RATE_US> DAYS_OF_PEACE = {
    NUMBER_OF_DAYS_BEFORE_SECOND_RATE_US_SUGGESTION, NUMBER_OF_DAYS_BEFORE_THIRD_RATE_US_SUGGESTION,
    NUMBER_OF_DAYS_BEFORE_FORTH_RATE_US_SUGGESTION};

void Save() { Manager().SaveGameManagerAndSnapshotData(); }

float DayNumberIn(int days) {
    return static_cast<float>(CorvelCommon::ConvertToJulianDate(CorvelCommon::DateTimeNow().AddDays(days)));
}

void Report(WendleFeatureRateUs prompt, const char* result) {
    Registry().WendleEventManager->SendFeatureUse(WendleFeatureCategory::RATE_US, EnumName(prompt), result);
}

bool IsStoreReviewDue() {
    if (AppData::ApplicationType == ApplicationType::ANDROID_ALT_MARISEL) return false;
    return std::ranges::any_of(Player()._reviewOfferDays, [](int day) {
        return Player()._dayOfPreviousReviewOffer < day && day <= Manager().PlayerDay;
    });
}

bool WasDismissedTooOften() {
    return Player()._applicationRateSuggestionsCounter > MAXIMUM_TIMES_TO_SUGGEST_TO_RATE_US;
}

}  // namespace

RateUsManager::RateUsManager() { Registry().RateUsManager = this; }

ReviewPopupType RateUsManager::ShouldShowRateUsSuggestion() {
    if (!CorvelCommon::HasStorePage() || !Http::Current().IsNetworkReachable() ||
        Registry().StatisticsManager->TotalWins() < Constants::MINIMUM_WINS_BEFORE_RATE_US)
        return ReviewPopupType::DONT_SHOW;
    if (IsStoreReviewDue()) {
        Player()._dayOfPreviousReviewOffer = Manager().PlayerDay;
        Save();
        return ReviewPopupType::STORE_BUILT_IN_POPUP;
    }
    if (Player()._playerRatedApp || WasDismissedTooOften()) return ReviewPopupType::DONT_SHOW;
    return Player()._julianDateToSuggestToRateTheApp <= DayNumberIn(0) ? ReviewPopupType::CORVEL_REVIEW_POPUP
                                                                       : ReviewPopupType::DONT_SHOW;
}

void RateUsManager::RateUsRequested() {
    Player()._wasApplicationRated = Player()._playerRatedApp = true;
    Report(WendleFeatureRateUs::OUR_RATE_US, "CLICK");
    Save();
    DuringReview = true;
    CorvelCommon::OpenStorePage();
}

void RateUsManager::PlayerDidntUseRateUsOption() {
    Report(WendleFeatureRateUs::OUR_RATE_US, "DISMISS");
    const int earlier = std::max(0, Player()._applicationRateSuggestionsCounter++);
    if (WasDismissedTooOften()) {
        Player()._wasApplicationRated = true;
    } else {
        Player()._julianDateToSuggestToRateTheApp = DayNumberIn(DAYS_OF_PEACE[static_cast<size_t>(earlier)]);
    }
    Save();
}

void RateUsManager::InAppReviewPopupWasShown() {
    Player()._wasApplicationRated = Player()._playerRatedApp = true;
    Save();
    Report(WendleFeatureRateUs::GOOGLE_PLAY, "OPEN");
}
