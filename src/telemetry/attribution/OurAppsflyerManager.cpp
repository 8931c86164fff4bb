#include "telemetry/attribution/OurAppsflyerManager.h"

#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/ErrorSource.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "runtime/base/Encoding.h"
#include "services/attribution/Attribution.h"
#include "storage/SaveLoadManager.h"
#include "telemetry/AttData.h"
#include "telemetry/Reporting.h"
#include "telemetry/thrask/ThraskMetadataSendReason.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "telemetry/wendle/WendleTechTimeEventSource.h"

using namespace reporting;

namespace {

void ReportAnswer(const std::string& result) {
    Registry().WendleEventManager->SendTechTimeEvent(WendleTechTimeEventSource::APPSFLYER_ATT, result);
}

// The values of an answer as texts, by their keys in lower case.
std::map<std::string, std::string> ReadTags(const std::string& answer) {
    const JsonValue record = JsonValue::Parse(answer);
    if (record.kind != JsonValue::Kind::RECORD) throw JsonError("no record");
    std::map<std::string, std::string> tags;
    for (const auto& [key, value] : record.fields) {
        const bool isBoolean = value.kind == JsonValue::Kind::BOOLEAN;
        tags[LowerCase(key)] = isBoolean ? (value.boolean ? "True" : "False") : value.text;
    }
    return tags;
}

// The cost is computed in single precision, like those already on the servers, and saturates on overflow.
int Cost(const std::string& text, float factor) {
    constexpr double LARGEST = 1e12;
    return RoundToInteger(static_cast<float>(std::clamp(ParseNumber(text).value_or(0), -LARGEST, LARGEST)) *
                          factor);
}

// Fills in the values that show whether an answer is new.
void ReadOrigin(std::map<std::string, std::string>& tags, AttData& data) {
    const auto either = [&](const char* first, const char* second) {
        return ToBase64(tags[first].empty() || tags[first] == "null" ? tags[second] : tags[first]);
    };
    data._isAttFailed = false;
    data._attAfId = Attribution::Current().InstallationId();
    data._attAfStatus = tags["af_status"];
    data._attInstallTime = tags["install_time"];
    data._attClickTime = tags["click_time"];
    data._attMessage = ToBase64(tags["af_message"]);
    data._attMediaSource = ToBase64(tags["media_source"]);
    data._attCampaign = ToBase64(tags[tags["campaign"].empty() ? "campaign_id" : "campaign"]);
    data._attCampaignId = ToBase64(tags["campaign_id"]);
    data._attAdGroup = either("adgroup", "adgroup_name");
    data._attAdGroupId = ToBase64(tags["adgroup_id"]);
    data._attAdSet = either("adset", "af_adset");
    data._attAdSetId = either("adset_id", "af_adset_id");
    data._attNetwork = ToBase64(tags["network"]);
    data._attChannel = ToBase64(tags["af_channel"]);
    data._attAd = ToBase64(tags["af_ad"]);
    data._attAdId = ToBase64(tags["af_ad_id"]);
    data._attAdType = ToBase64(tags["af_ad_type"]);
    data._prevOsVersion = Device::Current().OsText();
}

}  // namespace

void OurAppsflyerManager::Woken() { Registry().OurAppsflyerManager = this; }

void OurAppsflyerManager::InitalizeAppsflyer() {
    using Self = OurAppsflyerManager;
    const auto call = [this](void (Self::*handler)(const std::string&)) {
        return [self = Ref(this), handler](const std::string& text) {
            if (self) (self.get()->*handler)(text);
        };
    };
    Attribution& service = Attribution::Current();
    const std::string key(WithoutBlanks(AppData::ApplicationParameters->AppsflyerAppKey));
    service.Initialize({.key = key, .writesDebugLog = false, .collectsConsentData = true},
                       {call(&Self::onConversionDataSuccess), call(&Self::onConversionDataFail),
                        call(&Self::onAppOpenAttribution), call(&Self::onAppOpenAttributionFailure)});
    try {
        service.Start({.customerUserId = std::to_string(Player()._longPlayerId),
                       .collectsAndroidId = false,
                       .collectsImei = false});
        Origin()._attAfId = service.InstallationId();
        service.MeasureUninstalls();
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::APPSFLYER_START_SDK, failure);
    }
}

void OurAppsflyerManager::onConversionDataSuccess(const std::string& conversionData) {
    try {
        OurParser(conversionData);
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::APPSFLYER_PARSER, failure, "onConvData");
        ReportAnswer("Exception: " + TextOr(failure.what(), "null"));
    }
}

void OurAppsflyerManager::onAppOpenAttribution(const std::string& attributionData) {
    try {
        OurParser(attributionData);
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::APPSFLYER_PARSER, failure, "onAppOpen");
    }
}

void OurAppsflyerManager::onConversionDataFail(const std::string& error) {
    onAppOpenAttributionFailure(error);
    ReportAnswer("ERROR");
}

void OurAppsflyerManager::onAppOpenAttributionFailure(const std::string& error) {
    Origin()._isAttFailed = true;
    Origin()._attFailReason = error;
    Registry().SaveLoadManager->SaveAttData();
    CorvelCommon::LogError(ErrorSource::APPSFLYER_CONV_DATA, error);
}

void OurAppsflyerManager::OurParser(const std::string& answer) {
    if (_alreadyParsedOnAppLaunch) return;
    std::map<std::string, std::string> tags = ReadTags(answer);
    AttData data = Origin();
    ReadOrigin(tags, data);
    if (ToJson(data) != ToJson(Origin())) {
        data._lastAttChangeEpoch = CorvelCommon::CurrentEpochForUtc();
        data._isAttDataSet = true;
        data._isOrganic = LowerCase(data._attAfStatus) == "organic";
        data._attIsFirstLaunch = tags["is_first_launch"];
        data._attCpi = Cost(tags["af_cpi"], 1'000'000);
        data._attCostValue = Cost(tags["af_cost_value"], 1'000'000);
        data._attCostCentUsd = Cost(tags["cost_cents_usd"], 10'000);
        Origin() = std::move(data);
        Registry().SaveLoadManager->SaveAttData();
        Player()._shouldSendThraskMetadata = true;
        Player()._thraskLastMetadataSendReason = ThraskMetadataSendReason::ATTRIBUTION_CHANGE;
        Registry().WendleEventManager->SendPlayerPropertiesEvent();
    }
    _alreadyParsedOnAppLaunch = true;
    ReportAnswer("OK");
}
