// The history in words: for reports, for a player's complaint about an ad, and for developers.
#include "ads/AdEligibility.h"
#include "ads/MediationProduct.h"
#include "ads/history/MonetizationHistory.h"
#include "core/EnumName.h"
#include "core/common/CorvelCommon.h"
#include "runtime/time/Clock.h"

namespace {

// Three days, or 259,200 seconds, measured from the creation of the record.
constexpr int SECONDS_THAT_A_COMPLAINT_LOOKS_BACK = 3 * 86'400;

// Goes back from the newest record and stops at the first one that is too old, so the rest of the
// list isn't read. Records that are neither COMPLETED nor CHURN are passed over. The result has
// the form network:response id, or "none".
std::string LastPaidAd(const std::vector<AdData>& records) {
    const int earliest = CorvelCommon::CurrentEpochForUtc() - SECONDS_THAT_A_COMPLAINT_LOOKS_BACK;
    for (auto record = records.rbegin(); record != records.rend() && record->creationEpoch >= earliest;
         ++record) {
        if (record->status == AdStatus::COMPLETED || record->status == AdStatus::CHURN)
            return EnumName(record->source) + ":" + record->respId;
    }
    return "none";
}

// The order of the branches matters. A bool also converts to int64_t, so it is tested first;
// otherwise it would appear as 1 or 0. Enums are written by name, and whatever is left must be
// text that can be appended to a string.
template <class T>
std::string Field(const char* name, const T& value) {
    const std::string label = std::string(name) + ": ";
    if constexpr (std::is_same_v<T, bool>)
        return label + (value ? "True" : "False");
    else if constexpr (std::is_enum_v<T>)
        return label + EnumName(value);
    else if constexpr (std::is_convertible_v<T, int64_t>)
        return label + std::to_string(value);
    else
        return label + value;
}

// Gives the raw epoch first and then the same moment in local time, so the stored number stays
// readable beside the date.
std::string Moment(const char* name, int epoch, const char* pattern = "%d-%m %H:%M:%S") {
    return Field(name, epoch) + ", " +
           Clock::ToLocal(CorvelCommon::ConvertEpochToDateTime(epoch)).Format(pattern);
}

std::vector<std::string> LinesOf(const AdData& ad) {
    return {Moment("creation", ad.creationEpoch, "%d/%m %H:%M:%S"),
            Field("status", ad.status),
            Field("opportunityUuid", ad.oppUuid),
            Field("adType", ad.adType) + " | " + Field("intVer", ad.intVersion),
            Moment("statusEpoch", ad.statusEpoch),
            Field("loadStartSess", ad.loadStartTimeSess),
            Field("loadEndSess", ad.loadEndTimeSess),
            Field("showStartSess", ad.showStartTimeSess),
            Field("showSessionUuid", ad.showSessionUuid),
            Moment("showStart", ad.showStartTimeEpoch),
            Moment("showClose", ad.showCloseTimeEpoch),
            Field("playerDay", ad.playerDay) + " | " + Field("mediation", ad.mediation),
            Field("eligibility", ad.eligibility) + " | " + Field("geo", ad.geo),
            Field("showPersonal", ad.personalized) + " | " + Field("soundOn", ad.soundOn),
            Field("reason", ad.reason),
            Field("errorMessage", ad.errMsg),
            Field("source", ad.source),
            Field("mediationGroup", ad.mediationGroup),
            Field("instanceName", ad.instanceName),
            Field("instanceId", ad.instanceId),
            Field("revMicro", ad.revMicro) + " | " + Field("precision", ad.precision),
            Field("currency", ad.ccy),
            Field("adResponseId", ad.respId),
            Field("unitId", ad.unitId),
            Field("rewardAdType", ad.rewardType),
            Field("trigger", ad.trigger),
            Field("solitaireType", ad.solType),
            Field("playMode", ad.playMode),
            Field("gameUuid", ad.gameUuid),
            Field("seedNumber", ad.seed) + " | " + Field("gameLoaded", ad.gameLoaded),
            Field("storedOnpaid", ad.storedOnpaid)};
}

std::vector<std::string> LinesOf(MonetizationSessionData session) {
    std::vector<std::string> lines = {
        Moment("epoch", session.startEpoch, "%d/%m %H:%M:%S"), Field("sessUuid", session.sessionUuid),
        Field("playerDay", session.playerDay) + " | " + Field("intVersion", session.intVersion),
        Field("duration", session.duration), Field("exitReason", session.exitReason)};
    bool isCounter = false;
    session.Fields([&](const char* name, const auto& value) {
        // The flag stays set once "interRev" has been visited, so that field and all after it are
        // printed. The order in Fields therefore matters: a counter placed before "interRev" would
        // not show up here, and the fields listed by hand above would appear twice if they came
        // after it.
        isCounter = isCounter || std::string_view(name) == "interRev";
        if (isCounter) lines.push_back(Field(name, value));
    });
    return lines;
}

template <class Record>
std::string NewestFirst(const std::vector<Record>& records) {
    std::string text;
    // The index is unsigned, so it is compared before it is decreased, and the body never sees a
    // wrapped value. Three records give items 2, 1 and 0.
    for (size_t index = records.size(); index-- > 0;) {
        text += Field("item #", index) + "\n";
        // The record type selects the overload of LinesOf.
        for (const std::string& line : LinesOf(records[index])) text += line + "\n";
        // Separates the items and leaves out the line after the last one, which is index 0.
        if (index > 0) text += "---\n\n";
    }
    return text;
}

}  // namespace

std::tuple<std::string, std::string, std::string> MonetizationHistory::GetDataForSessionEndEvent(
    AdType adType) {
    const AdData* record = Newest(adType);
    // Without a record, all three texts are empty.
    if (!record) return {};
    return {record->oppUuid, EnumName(record->source), record->instanceName};
}

// The order is fixed as interstitial, rewarded, banner. Each place is filled, if need be with
// "none", so the position tells the type.
std::string MonetizationHistory::GetLastAdDataForFeedback() {
    return LastPaidAd(_adHistory.inter) + ", " + LastPaidAd(_adHistory.rewarded) + ", " +
           LastPaidAd(_adHistory.banner);
}

// The item numbers are positions in the stored list, so the newest record has the highest number.
std::string MonetizationHistory::Debug_GetHistoryEntries(AdType adType) {
    return NewestFirst(_adHistory.ListOf(adType));
}

std::string MonetizationHistory::Debug_GetHistorySessionList() const {
    return NewestFirst(_adHistory.sessData);
}
