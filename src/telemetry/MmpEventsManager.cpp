#include "telemetry/MmpEventsManager.h"

#include "ads/AdNetwork.h"
#include "ads/AdType.h"
#include "ads/MediationProduct.h"
#include "core/Constants.h"
#include "core/EnumName.h"
#include "core/ErrorSource.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManagerData.h"
#include "runtime/base/Encoding.h"
#include "services/attribution/Attribution.h"
#include "telemetry/Reporting.h"

using namespace reporting;

MmpEventsManager::MmpEventsManager() { Registry().MmpEventsManager = this; }

bool MmpEventsManager::IsReady() const { return Attribution::Current().IsReady(); }

void MmpEventsManager::SendTargetGoalAchievedEvent(const std::string& eventName) {
    try {
        if (IsReady()) Attribution::Current().SendEvent(eventName);
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::APPSFLYER_EVENT_SEND, failure, "tar");
    }
}

void MmpEventsManager::SendPaidAdEvent(MediationProduct mediationProduct, AdType adType, int64_t microAdValue,
                                       const std::string& currencyCode, const std::string& adUnit,
                                       AdNetwork adSource) {
    try {
        if (!IsReady()) return;
        // The part before the slash is the publisher's account.
        const size_t slash = adUnit.find('/');
        const std::string unit = slash == std::string::npos ? adUnit : adUnit.substr(slash + 1);
        Attribution::AdRevenue paid;
        paid.network = EnumName(adSource);
        paid.mediation = mediationProduct == MediationProduct::ADMOB ? Attribution::Mediation::GOOGLE_ADMOB
                                                                     : Attribution::Mediation::IRONSOURCE;
        paid.currency = currencyCode;
        paid.revenue = static_cast<double>(microAdValue) / MICROS;
        paid.parameters = {
            {"country", TextOr(Player()._cachedRegion, Constants::DEFAULT_PLAYER_REGION_CONFIG)},
            {"ad_unit", unit},
            {"placement", unit},
            {"ad_type", LowerCase(EnumName(adType))}};
        Attribution::Current().LogAdRevenue(paid);
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::APPSFLYER_REV_EVENT_SEND, failure);
    }
}
