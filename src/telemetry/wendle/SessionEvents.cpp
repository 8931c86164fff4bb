// The events about the application as a whole: sessions, the device, milestones, the use of features.
#include "ads/AdEligibility.h"
#include "ads/AdType.h"
#include "ads/MonetizationManager.h"
#include "core/AppData.h"
#include "core/ExitReason.h"
#include "core/SolitaireType.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "runtime/base/Encoding.h"
#include "runtime/net/Http.h"
#include "runtime/time/Clock.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/AttData.h"
#include "telemetry/Reporting.h"
#include "telemetry/thrask/ThraskDeviceType.h"
#include "telemetry/thrask/ThraskManager.h"
#include "telemetry/wendle/FtueStep.h"
#include "telemetry/wendle/WendleEventData.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "telemetry/wendle/WendleFeatureCategory.h"
#include "telemetry/wendle/WendleFeatureNames.h"
#include "telemetry/wendle/WendleTechEventCategory.h"
#include "telemetry/wendle/WendleTechTimeEventSource.h"
#include "ui/device/MobileTechManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

using namespace reporting;

namespace {

// Idle presses of the wand within this time are dropped, not put off.
constexpr int SECONDS_BETWEEN_IDLE_WANDS = 2;

#if defined(__ANDROID__)
// Compilers for Android define __linux__ as well, so this test has to come first; the other way
// round, a phone would report LINUX.
constexpr const char* PLATFORM = "ANDROID";
#elif defined(__linux__)
constexpr const char* PLATFORM = "LINUX";
#else
constexpr const char* PLATFORM = WendleEventManager::UNKNOWN;
#endif

// Most of the texts are held in Base64 and are decoded here. The id, the two flags, the status and
// the two times are held plain, so a new value must be added in the form in which AttData keeps
// it.
void AddAttribution(WendleEventData& event, const AttData& origin) {
    event.Add("appsflyer_id", origin._attAfId)
        .Add("af_is_att_failed", origin._isAttFailed)
        .Add("af_is_first_launch", origin._attIsFirstLaunch)
        .Add("af_status", origin._attAfStatus)
        .Add("af_media_source", FromBase64(origin._attMediaSource))
        .Add("af_campaign", FromBase64(origin._attCampaign))
        .Add("af_campaign_id", FromBase64(origin._attCampaignId))
        .Add("af_ad_group", FromBase64(origin._attAdGroup))
        .Add("af_ad_group_id", FromBase64(origin._attAdGroupId))
        .Add("af_adset", FromBase64(origin._attAdSet))
        .Add("af_adset_id", FromBase64(origin._attAdSetId))
        .Add("af_ad", FromBase64(origin._attAd))
        .Add("af_ad_id", FromBase64(origin._attAdId))
        .Add("af_ad_type", FromBase64(origin._attAdType))
        .Add("af_network", FromBase64(origin._attNetwork))
        .Add("af_channel", FromBase64(origin._attChannel))
        .Add("af_install_time", origin._attInstallTime)
        .Add("af_click_time", origin._attClickTime)
        .Add("af_message", FromBase64(origin._attMessage));
}

void AddDevice(WendleEventData& event) {
    constexpr const char* UNKNOWN = WendleEventManager::UNKNOWN;
    // Must be registered by now, unlike the ThraskManager, without which player_props can still be
    // built.
    const MobileTechManager& phone = *Registry().MobileTechManager;
    const std::string model = Device::Current().Model();
    const auto [shorter, longer] = ScreenSides();
    // The shorter side is tested before it divides, so a screen without a size gives UNKNOWN and
    // no division by zero. Sides of 1080 and 2400 give a ratio of about 2.222, and the longer one
    // goes out as screen_res_x however the device is held.
    event.Add("device_type", phone.GetMobileDeviceType())
        .Add("device_model", model == "n/a" ? UNKNOWN : TextOr(model, UNKNOWN))
        .Add("screen_ratio", shorter < 1
                                 ? UNKNOWN
                                 : FormatNumber(static_cast<float>(longer) / static_cast<float>(shorter), 3))
        .Add("screen_res_x", std::to_string(longer))
        .Add("screen_res_y", std::to_string(shorter))
        .Add("operating_system", PLATFORM)
        .Add("os_version", Device::Current().OsText())
        .Add("system_lang", TextOr(Culture(), "WW"))
        .Add("android_q_gestures", phone.IsDeviceUsingAndroidQGestures());
}

// The opportunity, the network and the instance of the advertisement during which the player left.
std::tuple<std::string, std::string, std::string> AdAtExit(ExitReason reason) {
    // Other reasons give three empty texts, so session_end still has its keys exit_details, source
    // and ad_instance_name, but without content. Past this line just two reasons are left, which
    // is why the choice below needs no third case.
    if (reason != ExitReason::DURING_INTER_AD && reason != ExitReason::DURING_REWARD_AD) return {};
    return Registry().MonetizationManager->GetDataForSessionEndEvent(
        reason == ExitReason::DURING_INTER_AD ? AdType::INTERSTITIAL : AdType::REWARDED);
}

}  // namespace

void WendleEventManager::SendAppLaunchEvent() {
    // The launch has no values of its own: the time, the player and the version are in the
    // envelope that CreateNewEvent adds.
    Report([] { return Batch{WendleEventData("app_launch")}; });
}

void WendleEventManager::SendSessionStartEvent() {
    // Captures this object for _apiLevel and _timeZoneDetails. Init sets them once, so a change of
    // time zone while the program runs does not show here.
    Report([&] {
        const OptionsManager& options = *Registry().OptionsManager;
        WendleEventData event("session_start");
        // The options hold the opposite of what is reported, hence the negations: IsRightHanded
        // false becomes is_left_handed true. The network type tells only whether the network can
        // be reached, so WIFI stands for every kind of connection.
        event.Add("ab_test_id", Player()._cachedAbTestId)
            .Add("is_left_handed", !options.IsRightHanded)
            .Add("is_full_screen", !options.IsToShowStatusBar)
            .Add("api_level", _apiLevel)
            .Add("network_type", Http::Current().IsNetworkReachable() ? "WIFI" : "NONE")
            .Add("sub_name", "NONE")
            .Add("app_lang", UpperCase(CorvelCommon::GetIsoLanguageCode(options.Language)))
            .Add("geo_timezone", _timeZoneDetails)
            .Add("appsflyer_id", Origin()._attAfId)
            .Add("state", Player()._cachedSubRegion)
            .Add("eligibility", Player()._cachedEligibility);
        return Batch{event};
    });
}

void WendleEventManager::SendSessionEndEvent() {
    const auto build = [] {
        // The exit reason and the session time are read from the player's data, so both must be
        // noted there before this event is sent.
        const auto [opportunity, network, instance] = AdAtExit(Player()._lastExitReason);
        const WindowManager* windows = Registry().WindowManager.get();
        // With no window manager, or with no window open, exit_window becomes an empty text and
        // the event still goes out.
        const std::optional<WindowType> top = windows ? windows->GetTopWindow() : std::nullopt;
        WendleEventData event("session_end");
        event.Add("sess_duration", Player()._sessionTimeUntilFocusOut)
            .Add("exit_reason", Player()._lastExitReason)
            .Add("exit_details", opportunity)
            .Add("exit_window", top ? EnumName(*top) : "")
            .Add("source", network)
            .Add("ad_instance_name", instance);
        return Batch{event};
    };
    // Forcing skips the wait for a full buffer and the pause between tries. The day's limit still
    // holds: beyond it, a forced event may just be queued.
    Report(build, true);
}

void WendleEventManager::SendPlayerPropertiesEvent() {
    const auto build = [] {
        // May be null, and the eligibility is then UNKNOWN. This one is asked for afresh, while
        // session_start sends the value cached with the player.
        const ThraskManager* days = Registry().ThraskManager.get();
        WendleEventData event("player_props");
        AddAttribution(event, Origin());
        AddDevice(event);
        event.Add("is_first_launch", Registry().GameManager->IsFirstAppOpen)
            .Add("install_int_version", Player()._origInternalVersionNumber)
            .Add("eligibility", days ? EnumName(days->GetUserAdEligibilityEnum()) : UNKNOWN)
            .Add("att_status", UNKNOWN);
        return Batch{event};
    };
    Report(build, true);
}

void WendleEventManager::SendTechTimeEvent(WendleTechTimeEventSource source, const std::string& result) {
    Report([&] {
        WendleEventData event("tech_time");
        // The duration is the clock's reading itself, not a difference between two times, so it
        // counts from the clock's own zero.
        return Batch{event.Add("type", source)
                         .Add("duration", static_cast<float>(Clock::Now()))
                         .Add("result", result)};
    });
}

void WendleEventManager::SendTechEvent(WendleTechEventCategory category, const std::string& subCategory,
                                       const std::string& result) {
    Report([&] {
        WendleEventData event("tech_event");
        return Batch{event.Add("category", category).Add("sub_category", subCategory).Add("result", result)};
    });
}

void WendleEventManager::SendFtueStep(int order, FtueStepName stepName, FtueType type,
                                      const std::string& result, float duration) {
    Report([&] {
        WendleEventData event("ftue_step");
        // The version goes out as text, the order as a number, and the step and its type by the
        // names of their enumeration members.
        event.Add("ftue_version", std::to_string(AppData::FtueVersion))
            .Add("step", order)
            .Add("step_name", stepName)
            .Add("type", type)
            .Add("result", result)
            .Add("duration", duration);
        return Batch{event};
    });
}

// Holds back idle wands, then passes the rest on with the type of the current game.
void WendleEventManager::SendFeatureUse(WendleFeatureCategory category, const std::string& subCategory,
                                        const std::string& result) {
    // A player who finds no move tends to press the wand again and again.
    const bool isWand = subCategory == EnumName(WendleFeatureNames::MW_MENU_BAR) ||
                        subCategory == EnumName(WendleFeatureNames::MW_STANDALONE);
    // All three conditions are needed: a wand that finds a move is reported however soon it
    // follows, and leaves the time of the last idle one untouched.
    if (category == WendleFeatureCategory::FEATURE && isWand && result == "NO_ACTION") {
        if (!HavePassed(SECONDS_BETWEEN_IDLE_WANDS, _prevMwFeatureSentEpoch)) return;
        // Noted only for a press that is sent. Idle presses at seconds 100, 101 and 103 thus send
        // the first and the third; were the time noted for each press, steady pressing could
        // silence the event for good.
        _prevMwFeatureSentEpoch = CorvelCommon::CurrentEpochForUtc();
    }
    SendFeatureUse(category, subCategory, result, CurrentType());
}

// Does no holding back of its own, so a caller that gives the type itself gets an event for each
// call.
void WendleEventManager::SendFeatureUse(WendleFeatureCategory category, const std::string& subCategory,
                                        const std::string& result, SolitaireType solitaireType) {
    Report([&] {
        // Features are used outside a game too, so a missing game gives an empty uuid and does not
        // stop the event.
        const GameStartupDataPtr game = CurrentGame();
        WendleEventData event("feature_use");
        event.Add("category", category)
            .Add("sub_category", subCategory)
            .Add("result", result)
            .Add("game_uuid", game ? game->Uuid : "")
            .Add("game_type", solitaireType);
        return Batch{event};
    });
}
