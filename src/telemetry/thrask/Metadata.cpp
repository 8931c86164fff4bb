// Builds the record that describes the installation.
#include "ads/ConsentManager.h"
#include "core/AppData.h"
#include "core/ErrorSource.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "runtime/base/Encoding.h"
#include "storage/SaveLoadManager.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/AttData.h"
#include "telemetry/Reporting.h"
#include "telemetry/thrask/ThraskManager.h"
#include "telemetry/thrask/ThraskMetadataJsonDataV4.h"
#include "telemetry/thrask/ThraskMetadataSendReason.h"
#include "ui/device/MobileTechManager.h"
#include "ui/hub/UiManager.h"

using namespace reporting;

namespace {

constexpr int THRASK_METADATA_VERSION = 4;

// Keeps the start of a text: with a length of 2, "de-DE" becomes "de".
std::string AtMost(int length, const std::string& text) { return Substring(text, 0, length); }

void DescribePlayer(ThraskMetadataJsonDataV4& record) {
    const GameManagerData& player = Player();
    record.m1 = player._playerId;
    record.m2 = InstallationDay();
    record.m3 = player._origInternalVersionNumber;
    record.m4 = AppData::InternalVersionNumber;
    record.m5 = CorvelCommon::CurrentEpochDayForUtc();
    record.m6 = Registry().GameManager->PlayerDay;
    record.m7 = AbTestNumber();
    record.m8 = AtMost(2, CorvelCommon::GetIsoLanguageCode(Registry().OptionsManager->Language));
    // "xx" takes the place of a missing culture, so the field isn't left blank.
    record.m9 = AtMost(2, TextOr(Culture(), "xx"));
    record.m10 = player._totalDealsSinceInstall;
    record.m11 = -1;
    record.m12 = Registry().ThraskManager->GetCountry();
    record.m14 = Counters()._origCardFrontId;
    record.r1 = player._numberOfThraskPulls > 0;
}

void DescribeDevice(ThraskMetadataJsonDataV4& record) {
    const MobileTechManager& phone = *Registry().MobileTechManager;
    const auto [frames, seconds] = Device::Current().RefreshRate();
    record.t1 = static_cast<int>(phone.GetMobileDeviceType());
    record.t2 = AtMost(100, CorvelCommon::GetBase64DeviceModelName());
    record.t3 = 1;
    record.t4 = phone.AndroidApiLevel();
    record.t5 = phone.IsDeviceUsingAndroidQGestures();
    // One call supplies both sides, so they describe the same state of the screen.
    std::tie(record.t6, record.t7) = ScreenSides();
    record.t8 = RoundToInteger(Device::Current().DotsPerInch());
    // The rate arrives as a fraction, 120 over 2 being 60. A denominator of 0 gives 0 instead of a
    // division by zero.
    record.t9 = seconds > 0 ? frames / seconds : 0;
    record.t10 = Registry().UIManager->ShouldSetAppDefaultToFullScreenOnFirstOpen();
}

void DescribeOrigin(ThraskMetadataJsonDataV4& record, const AttData& origin) {
    using enum ThraskAttIsPaid;
    record.a1 = origin._isAttFailed;
    // A failed attribution goes first: it gives UNKNOWN whatever _isOrganic says. Otherwise an
    // organic installation is NO and any other YES.
    record.a2 = static_cast<int>(origin._isAttFailed ? UNKNOWN : origin._isOrganic ? NO : YES);
    record.a3 = AtMost(150, origin._attMediaSource);
    record.a4 = AtMost(100, origin._attCampaign);
    record.a5 = AtMost(100, origin._attCampaignId);
    record.a6 = AtMost(100, origin._attAdGroup);
    record.a7 = AtMost(100, origin._attAdSet);
    record.a8 = AtMost(100, origin._attAdSetId);
    record.a9 = AtMost(100, origin._attNetwork);
    record.a10 = AtMost(100, origin._attChannel);
    record.a11 = AtMost(100, origin._attAd);
    record.a12 = AtMost(100, origin._attAdId);
    record.a13 = AtMost(50, origin._attAdType);
    record.a14 = origin._attCpi;
    record.a15 = origin._attCostValue;
    record.a16 = origin._attCostCentUsd;
}

// Without consent the answer is NOT_OBTAINED, even when the two texts are filled. With it, both
// texts are needed for YES: a TC string with no purposes gives NO.
ThraskGDPRIsRequired GetIsGdprRequired(const ConsentManager& consent) {
    using enum ThraskGDPRIsRequired;
    if (!consent.GdprConsentObtained) return NOT_OBTAINED;
    return consent.GdprTcString.empty() || consent.GdprPurposeConsents.empty() ? NO : YES;
}

}  // namespace

// Takes a snapshot of player, device, origin and consent, and keeps it according to the reason for
// sending. The first one ever has a member to itself, so records made for other reasons don't
// replace it; those are saved and take the place of the previous last one.
void ThraskManager::PrepareThraskMetadata(ThraskMetadataSendReason sendReason) {
    try {
        // Filled completely before a member points to it: if a step throws, both members keep
        // their earlier records.
        const auto record = std::make_shared<ThraskMetadataJsonDataV4>();
        record->int1 = THRASK_METADATA_VERSION;
        record->pid = Player()._longPlayerId;
        record->sr = static_cast<int>(sendReason);
        DescribePlayer(*record);
        DescribeDevice(*record);
        DescribeOrigin(*record, Origin());
        const ConsentManager& consent = *Registry().ConsentManager;
        record->g1 = static_cast<int>(GetIsGdprRequired(consent));
        record->g2 = AtMost(12, consent.GdprPurposeConsents);
        if (sendReason == ThraskMetadataSendReason::FIRST_SEND_EVER) {
            FirstEverMetadataEvent = record;
        } else {
            // Saved before it becomes the last record, so a save that throws leaves
            // LastMetadataEvent as it was.
            Registry().SaveLoadManager->SaveThraskMetadataEvent(*record);
            LastMetadataEvent = record;
        }
    } catch (const std::exception& failure) {
        // The exception ends here; the caller isn't told that no record was made.
        CorvelCommon::LogException(ErrorSource::THRASK_MANAGER, failure);
    }
}
