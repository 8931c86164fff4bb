/*
 * Builds the fallback advertising rules and prints a rule for the log. Both defaults come from
 * ForEveryDay and differ in mediation service, ad unit and interval: 120 seconds for AdMob, 600
 * for ironSource.
 */
#include "ads/MonetizationConfig.h"

#include "ads/BannerAdMode.h"
#include "ads/MediationProduct.h"
#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/EnumName.h"
#include "core/common/Lists.h"

namespace {

constexpr int MONETIZATION_CONFIG_MAX_VALUE = 999999;
constexpr int DEFAULT_INTERVAL_BETWEEN_ADS_IN_SECONDS = 120;
constexpr int DEFAULT_INTERVAL_BETWEEN_ADS_IN_SECONDS_RUSSIAN = 600;

// The lower bounds stay 0, so Covers holds for days 0 to 999,998. Banner modes keep their zero
// value, NONE, and the single interval applies however many ads were watched.
MonetizationConfig ForEveryDay(MediationProduct product, int interval, const std::string& unit) {
    MonetizationConfig config;
    config.dHigh = config.cHigh = MONETIZATION_CONFIG_MAX_VALUE;
    config.mediationProduct = product;
    config.interIntervals = {interval};
    config.interUnit = unit;
    return config;
}

}  // namespace

MonetizationConfig MonetizationConfig::GetAdmobDefault() {
    return ForEveryDay(MediationProduct::ADMOB, DEFAULT_INTERVAL_BETWEEN_ADS_IN_SECONDS,
                       AppData::ApplicationParameters->AdmobDefaultInterstitialAdId);
}

MonetizationConfig MonetizationConfig::GetIronsourceDefault() {
    return ForEveryDay(MediationProduct::IS, DEFAULT_INTERVAL_BETWEEN_ADS_IN_SECONDS_RUSSIAN,
                       AppData::ApplicationParameters->IronsourceDefaultInterstitialAdId);
}

// Leaves out the two banner fields that only old records have.
std::string MonetizationConfig::DebugToString() const {
    const std::string intervals = CommaSeparated(interIntervals);
    return "DayLow=" + std::to_string(dLow) + ", DayHigh=" + std::to_string(dHigh) +
           ", cpmLow=" + std::to_string(cLow) + ", cpmHigh=" + std::to_string(cHigh) +
           ", mediation=" + EnumName(mediationProduct) + ", banShort=" + EnumName(bannerModeShort) +
           ", banLong=" + EnumName(bannerModeLong) + ", intervals=" + intervals + ", adUnit=" + interUnit;
}
