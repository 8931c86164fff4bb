/*
 * Builds two plain text reports, one on the device and the screen, the other on advertising,
 * consent and attribution. Each public function fills its own Report from top to bottom, so the
 * order of the calls is the order of the text. Values at hand go through Line, and questions that
 * may fail go through Ask, which keeps one failure from ending the whole report. Both functions
 * dereference managers from the registry without checking them, so those must have been created
 * first.
 */
#include "devtools/StateReports.h"

#include <charconv>

#include "ads/ConsentManager.h"
#include "ads/MediationProduct.h"
#include "ads/MonetizationManager.h"
#include "board/movement/MovementManager.h"
#include "core/AppData.h"
#include "core/EnumName.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Lists.h"
#include "core/conductor/GameManager.h"
#include "devtools/TimeMachine.h"
#include "engine/controllers/BaseGameController.h"
#include "rewards/RewardsManager.h"
#include "runtime/device/Device.h"
#include "runtime/files/Folders.h"
#include "runtime/program/Program.h"
#include "services/CorvelAndroidUtils.h"
#include "services/attribution/Attribution.h"
#include "storage/SaveLoadManager.h"
#include "telemetry/AttData.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "ui/device/MobileTechManager.h"
#include "ui/device/NavigationBarPosition.h"
#include "ui/hub/UiManager.h"

namespace {

// Picks the conversion at compile time. The bool case must precede the arithmetic one, because
// bool is an arithmetic type as well and is meant to read True or False. What reaches the last
// branch must convert to std::string, as string literals do.
template <class T>
std::string Shown(const T& value) {
    if constexpr (std::is_same_v<T, bool>) {
        return value ? "True" : "False";
    } else if constexpr (std::is_enum_v<T>) {
        return EnumName(value);
    } else if constexpr (std::is_arithmetic_v<T>) {
        // Large enough for a 64-bit integer (20 characters at most) or the shortest form of a
        // double (24). std::to_chars writes no terminating zero, so the string is built from the
        // start of the buffer up to the returned end.
        char digits[32];
        return std::string(digits, std::to_chars(digits, std::end(digits), value).ptr);
    } else {
        return value;
    }
}

// Collects the text of one report. Labels bring their own colon and space, and Line without
// arguments adds an empty line.
struct Report {
    template <class T>
    void Line(const char* label, const T& value) {
        text += label + Shown(value) + "\n";
    }
    // Adds a line for a value that may throw: it comes from the platform or a service, or its owner may be
    // missing.
    void Ask(const char* label, const auto& question) {
        // The question is passed as a callable so that it runs inside this try; a value worked out
        // by the caller would throw before Ask began. The text is appended after the answer is
        // known, so a failure leaves no half-written line. Exceptions not derived from
        // std::exception still pass through.
        try {
            Line(label, question());
        } catch (const std::exception&) {
            Line(label, "n/a");
        }
    }
    void Line(const std::string& line = "") { text += line + "\n"; }

    std::string text;
};

// Turns a null pointer into an exception, which Ask shows as "n/a". Call it inside a question
// given to Ask; elsewhere the exception would end the report.
template <class T>
const T& Existing(const std::shared_ptr<T>& pointer) {
    if (!pointer) throw std::runtime_error("there is none yet");
    return *pointer;
}

// Widened before the subtraction, so the difference is computed in 64 bits. A moment in the future
// gives a negative result, and an epoch of 0 gives the whole current epoch.
int64_t SecondsSince(int epoch) { return int64_t{CorvelCommon::CurrentEpochForUtc()} - epoch; }

void AddPlayer(Report& report, const GameManager& manager) {
    const GameManagerData& player = manager.GameManagerData;
    report.Line("AppId: ", AppData::ApplicationType);
    report.Line("Long PID: ", player._longPlayerId);
    report.Line("Country: ", player._cachedRegion);
    report.Line("Player Day ( _gm.PlayerDay): ", manager.PlayerDay);
    report.Line("TotalDealsSinceInstall: ", player._totalDealsSinceInstall);
    report.Line("Time machine hours offset: ", manager.DebugTimeMachineHoursOffset);
    report.Line("DateTimeNow(): ", CorvelCommon::DateTimeNow().Format(DEVELOPER_TIME_FORMAT));
    report.Line("Seconds since start: ", static_cast<float>(Clock::Now()));
    report.Line("Active Monetization Config ID: ", player._monetizationConfigId);
    // Rounds down to whole hours: 5400 seconds are 1.5 hours and show as 1. A pull time half an
    // hour ahead gives -0.5 and shows as -1, where the cast alone would give 0.
    report.Line(
        "Hours from last pull: ",
        static_cast<int>(std::floor(static_cast<double>(SecondsSince(player._lastPullSuccessEpoch)) / 3600)));
    report.Line();
}

void AddMediation(Report& report, const MonetizationManager& ads) {
    report.Line("IsAdsSdkInitalized(): ", ads.IsAdsSdkInitalized());
    // Without a mediation product there is no name, code or version to show, so a single "null"
    // line replaces them.
    if (const auto product = ads.GetWhichMediation()) {
        report.Line("Active Ad Manager: ",
                    EnumName(*product) + " (enum code " + Shown(static_cast<int>(*product)) + ")");
        report.Ask("Ad manager version: ", [&] { return ads.Debug_GetMediationPluginVersion(); });
    } else {
        report.Line("Active Ad Manager: null");
    }
    report.Line("ShouldUseIronSource(): ", ads.ShouldUseIronSource());
    report.Line("Devtools force IS: ", Registry().SaveLoadManager->IsForceIronsourceDebugExists());
    report.Line();
}

void AddKindsOfAds(Report& report, const MonetizationManager& ads) {
    const std::string intervals = CommaSeparated(ads.ActiveConfig.interIntervals);
    report.Ask("IsInterstitialAdReady(): ", [&] { return ads.Debug_IsInterstitialAdReady(); });
    report.Ask("ShouldShowInterstitialAd(): ", [&] { return ads.ShouldShowInterstitialAd(false); });
    report.Line("SecondSincePreviousAd(): ", ads.SecondsSincePreviousAd());
    report.Line("GetInterstitialAdInterval(): ", intervals);
    report.Line("GetInterstitialUnitId(): ", ads.ActiveConfig.interUnit);
    report.Line();
    report.Line("GetCurrentGameBannerAdMode(): ", ads.GetCurrentGameBannerAdMode());
    report.Line("SetupBannerShortGames: ", ads.GetSetupBannerAdModeShortGames());
    report.Line("SetupBannerLongGames: ", ads.GetSetupBannerAdModeLongGames());
    report.Ask("CalcBannerPosition(): ", [&] {
        // Both coordinates form one answer, so a failure replaces the pair as a whole. For x = 0
        // and y = 50 the line ends in "(0, 50)".
        const auto [x, y] = ads.CalcBannerPosition();
        return "(" + Shown(x) + ", " + Shown(y) + ")";
    });
    report.Line("BannerView == null?: ", ads.Debug_IsBannerViewNull());
    report.Line();
    report.Ask("IsRewardedAdReady(): ", [&] { return ads.IsRewardedAdReady(); });
    report.Ask("PlayerNotCapableOfLoadingRewardAd(): ",
               [&] { return ads.PlayerNotCapableOfLoadingRewardAd(); });
    report.Ask("RewardsManager.ShouldPreloadRewardAd(): ",
               [] { return Registry().RewardsManager->ShouldPreloadRewardAd(); });
    report.Line();
}

void AddConfigs(Report& report, const char* heading, const std::vector<MonetizationConfig>& configs) {
    report.Line(heading);
    // The added line break, together with the one from Line, leaves an empty line after each
    // configuration. An empty list leaves just the heading.
    for (const MonetizationConfig& config : configs) report.Line(config.DebugToString() + "\n");
}

void AddAttributionAndConsent(Report& report, const GameManager& manager) {
    report.Line("Att Data:");
    // AttData may be null, so the check is repeated in each question: every one of these four
    // lines then reads "n/a" and the consent part still follows.
    report.Ask("IsAttDataSet: ", [&] { return Existing(manager.AttData)._isAttDataSet; });
    report.Ask("IsAttFailed: ", [&] { return Existing(manager.AttData)._isAttFailed; });
    report.Ask("IsOrganic: ", [&] { return Existing(manager.AttData)._isOrganic; });
    report.Ask("MediaSource: ", [&] { return Existing(manager.AttData)._attMediaSource; });
    report.Line();
    const ConsentManager& consent = *Registry().ConsentManager;
    const int obtained = manager.GameManagerData._cmpSuccessEpoch;
    report.Line("Consent Data:");
    report.Line("Consent Obtained: ", consent.GdprConsentObtained);
    report.Ask("CanServePersonalizedAds(): ", [&] { return consent.CanServePersonalizedAds(); });
    // Shows the stored epoch and its age: 1000 stored, read at 1060, gives "1000, 60 sec. ago". A
    // stored 0 gives an age equal to the current epoch.
    report.Line("CmpSuccessEpoch: ", Shown(obtained) + ", " + Shown(SecondsSince(obtained)) + " sec. ago");
    report.Line("TCString: ", consent.GdprTcString);
    report.Line("Purposes: ", consent.GdprPurposeConsents);
    report.Line("ShouldShowGdprSettingInOptions: ", consent.ShouldShowGdprSettingInOptions);
    report.Line();
}

void AddAdapters(Report& report, const char* heading, const std::vector<std::string>& adapters) {
    report.Line(heading);
    for (const std::string& adapter : adapters) report.Line(adapter);
    // Makes an empty list visible, so the heading isn't left standing without an answer.
    if (adapters.empty()) report.Line("None");
    report.Line();
}

}  // namespace

// The lambdas capture local references, which is fine because Ask runs them before it returns.
std::string DeviceReport() {
    const Singletons& registry = Registry();
    UiManager& screen = *registry.UIManager;
    const MobileTechManager& phone = *registry.MobileTechManager;
    Device& device = Device::Current();
    Report report;
    report.Line("Long Player Id: ", registry.GameManager->LongPlayerId());
    report.Line("IsDragInProcess: ", screen.IsDragInProcess());
    report.Line("IsMovementInProcess: ", screen.IsMovementInProcess());
    report.Line("AreAllMovesCompleted: ", registry.MovementManager->Debug_AreAllMovesCompleted());
    // There may be no game yet; Existing then throws and the line reads "n/a".
    report.Ask("Singletons.Instance.Game.GameState: ", [&] { return Existing(registry.Game).GameState; });
    report.Line("Moves: ", registry.MovementManager->Debug_PrintMovesData());
    report.Line();
    report.Line("A/B Test Id: ", registry.GameManager->GameManagerData._cachedAbTestId);
    report.Ask("Device Model: ", [&] { return device.Model(); });
    report.Ask("CorvelCommon.IsTablet(): ", CorvelCommon::IsTablet);
    report.Line("Target frame rate: ", Program::Current()->TargetFrameRate());
    // The rate comes as a fraction: 60 over 1 shows as 60. A zero denominator shows as 0 instead
    // of being divided by.
    report.Ask("Display refresh rate: ", [&] {
        const auto [numerator, denominator] = device.RefreshRate();
        return denominator == 0 ? 0 : numerator / denominator;
    });
    report.Line("uiManager.AspectRatioType: ", screen.AspectRatioType);
    report.Line("uiManager.AspectRatio: ", screen.AspectRatio);
    report.Ask("Screen width: ", [&] { return device.ScreenSize().x; });
    report.Ask("Screen height: ", [&] { return device.ScreenSize().y; });
    report.Ask("Screen dpi: ", [&] { return device.DotsPerInch(); });
    report.Ask("ShouldLeaveMoreSpacingBetweenCards(): ",
               [&] { return screen.ShouldLeaveMoreSpacingBetweenCards(); });
    report.Ask("ShouldLeaveLessSpacingBetweenCards(): ",
               [&] { return screen.ShouldLeaveLessSpacingBetweenCards(); });
    report.Line();
    report.Line("Android API Level: ", phone.AndroidApiLevel());
    report.Line("IsDeviceUsingAndroidQGestures: ", phone.IsDeviceUsingAndroidQGestures());
    report.Ask("GetNavigationBarPosition(): ", [&] { return phone.GetNavigationBarPosition(); });
    report.Ask("First open default to full screen: ",
               [&] { return screen.ShouldSetAppDefaultToFullScreenOnFirstOpen(); });
    report.Line();
    report.Ask("Firebase Version: ", [&] { return registry.AnalyticsManager->Debug_GetVersion(); });
    // Current() is called inside the question too, so an exception while getting the object is
    // caught as well as one from Version().
    report.Ask("Appsflyer Version: ", [] { return Attribution::Current().Version(); });
    report.Ask("Data folder: ", [] { return Folders::Data().string(); });
    report.Ask("CorvelAndroidUtils Version: ", [] { return CorvelAndroidUtils::Current().GetOurVersion(); });
    return report.text;
}

// The helpers for the player, mediation, kinds of ads, attribution and adapters end with their own
// empty line; the parts written here have to add theirs.
std::string AdvertisingReport() {
    const GameManager& manager = *Registry().GameManager;
    const MonetizationManager& ads = *Registry().MonetizationManager;
    Report report;
    AddPlayer(report, manager);
    AddMediation(report, ads);
    AddKindsOfAds(report, ads);
    report.Line("Active Monetization Config: ", ads.ActiveConfig.DebugToString());
    report.Line();
    // These lists come from the player's data, while the active configuration above comes from the
    // monetization manager.
    AddConfigs(report, "Available (Personalized and Default) Monetization Configs:",
               manager.GameManagerData._monetizationConfigs);
    AddConfigs(report, "Available Non Personalized Monetization Configs:",
               manager.GameManagerData._monetizationConfigsNonPer);
    report.Line();
    AddAttributionAndConsent(report, manager);
    AddAdapters(report, "Failed Adapters (only for admob):", ads.GetOurSdkFailedAdaptersDebugData());
    AddAdapters(report, "Initialized Adapters (only for admob):", ads.GetOurSdkSuccessAdaptersDebugData());
    return report.text;
}
