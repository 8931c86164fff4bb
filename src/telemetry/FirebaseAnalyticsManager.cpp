#include "telemetry/FirebaseAnalyticsManager.h"

#include "ads/AdNetwork.h"
#include "ads/ConsentManager.h"
#include "ads/MediationProduct.h"
#include "ads/MonetizationManager.h"
#include "core/AppData.h"
#include "core/EnumName.h"
#include "core/ErrorSource.h"
#include "core/SolitaireType.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManagerData.h"
#include "endgame/achievements/AchievementType.h"
#include "services/analytics/Analytics.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/Reporting.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "telemetry/wendle/WendleTechTimeEventSource.h"
#include "ui/hub/UiManager.h"

using namespace reporting;

namespace {

using Parameter = Analytics::Parameters::value_type;

// Numbers are sent as texts.
Parameter Number(const char* name, int number) { return {name, std::to_string(number)}; }
Parameter GameType(SolitaireType type) { return {"solitaire_type", EnumName(type)}; }
Parameter RewardLevel(int level) { return Number("reward_level", level); }
Parameter RewardId(int id) { return Number("reward_id", id); }
Parameter Journey(int journeyId) { return Number("journey_id", journeyId + 1); }
Parameter PreviousChapterTime(int seconds) { return {"onboarding_prev_time", int64_t{seconds}}; }

Analytics::Parameters JourneyLevelParameters(int journeyId, int levelNumber, const std::string& generatorId) {
    return {Number("journey_level_number", journeyId * 100 + levelNumber + 1),
            {"journey_level_id", generatorId}};
}

void LogEvent(const std::string& name, const Analytics::Parameters& parameters = {}) {
    if (Registry().AnalyticsManager->IsReady()) Analytics::Current().LogEvent(name, parameters);
}

void SetKey(const char* key, const std::string& value) { Analytics::Current().SetCrashKey(key, value); }

std::string Dimensions() {
    const Vector2 size = Device::Current().ScreenSize();
    return std::to_string(static_cast<int>(size.y)) + "x" + std::to_string(static_cast<int>(size.x)) +
           (Registry().UIManager->IsPortraitOrientation() ? " P" : " L");
}

}  // namespace

FirebaseAnalyticsManager::FirebaseAnalyticsManager() { Registry().AnalyticsManager = this; }

void FirebaseAnalyticsManager::InitalizeFirebase() {
    Analytics::Current().CheckDependencies([self = Ref(this)](const std::string& status) {
        if (self) self->DependenciesChecked(status);
    });
}

void FirebaseAnalyticsManager::DependenciesChecked(const std::string& status) {
    const bool isAvailable = status == Analytics::AVAILABLE;
    if (isAvailable) {
        ProcessConsent();
        Analytics::Current().ReportUncaughtExceptionsAsFatal();
        Analytics::Current().EnableCollection();
    } else {
        CorvelCommon::LogError(ErrorSource::FIREBASE_INITIALIZATION, status);
    }
    wasInitializedSuccessfully = isAvailable;
    UpdateCrashlyticsUserKeys();
    UpdateGameLayoutDimensions();
    Registry().WendleEventManager->SendTechTimeEvent(WendleTechTimeEventSource::FIREBASE,
                                                     isAvailable ? "OK" : "ERROR");
}

void FirebaseAnalyticsManager::ProcessConsent() {
    const ConsentManager& consent = *Registry().ConsentManager;
    // One digit for each purpose of the consent framework, purpose 1 first.
    const std::string purposes = consent.GdprPurposeConsents;
    if (consent.GdprTcString.empty()) return;
    if (purposes == "0") {
        Analytics::Current().SetConsent({});
    } else if (purposes.size() >= 4) {
        Analytics::Current().SetConsent({.adStorage = purposes[0] == '1',
                                         .analyticsStorage = purposes[0] == '1',
                                         .adUserData = purposes[3] == '1',
                                         .adPersonalization = purposes[2] == '1'});
    }
}

std::string FirebaseAnalyticsManager::Debug_GetVersion() const {
    return Analytics::Current().ApplicationId();
}

// --- Crash reports

void FirebaseAnalyticsManager::LogCrashlytics(const std::string& text) {
    if (!IsReady()) return;
    CorvelCommon::LogDebug(text);
    Analytics::Current().AddBreadcrumb(text);
}

void FirebaseAnalyticsManager::RecordException(const std::exception& exception) {
    if (IsReady()) Analytics::Current().RecordException(exception);
}

void FirebaseAnalyticsManager::UpdateCrashlyticsUserKeys() {
    if (!IsReady()) return;
    const std::string playerId = std::to_string(Player()._longPlayerId);
    Analytics::Current().SetCrashUserId(playerId);
    SetKey("first_open", playerId);
    if (const OptionsManager* options = Registry().OptionsManager.get())
        SetKey("u_lang", EnumName(options->Language));
    SetKey("u_region", Player()._cachedRegion);
    SetKey("u_ab", Player()._cachedAbTestId);
}

void FirebaseAnalyticsManager::UpdateCrashlyticsGame(const std::string& gameId) {
    if (IsReady()) SetKey("curr_game", gameId);
}

void FirebaseAnalyticsManager::UpdateGameLayoutDimensions() {
    if (IsReady()) SetKey("game_layout_dim", Dimensions());
}

void FirebaseAnalyticsManager::UpdateCrashlyticsCurrDimensions() {
    if (IsReady()) SetKey("curr_dim", Dimensions());
}

void FirebaseAnalyticsManager::SetCrashlyticsAdData(const std::string& responseId,
                                                    const std::string& adapterClass,
                                                    const std::string& adUnitId) {
    if (!IsReady()) return;
    const auto mediation = Registry().MonetizationManager->GetWhichMediation();
    SetKey("ad_mediation", mediation ? EnumName(*mediation) : "null");
    SetKey("ad_response_id", TextOr(responseId, "null"));
    SetKey("ad_adapter", TextOr(adapterClass, "null"));
    SetKey("ad_unit", TextOr(adUnitId, "null"));
    SetKey("ad_orientation", Registry().UIManager->IsPortraitOrientation() ? "portrait" : "landscape");
}

// --- Achievements, goals, first steps, advertising

void FirebaseAnalyticsManager::SendAchievementEvent(AchievementType achievementType) {
    LogEvent("unlock_achievement", {{"achievement_id", EnumName(achievementType)}});
}

void FirebaseAnalyticsManager::SendTargetGoalAchievedEvent(const std::string& targetGoalEventName) {
    LogEvent(targetGoalEventName);
}

void FirebaseAnalyticsManager::SendOnboardingDismissed(SolitaireType solitaireType) {
    LogEvent("onboarding_dismissed", {GameType(solitaireType)});
}

void FirebaseAnalyticsManager::SendOnboardingChapterStarted(SolitaireType solitaireType, int chapter,
                                                            int previousChapterSeconds) {
    LogEvent("onboarding_chapter_started", {GameType(solitaireType), Number("onboarding_chapter", chapter),
                                            PreviousChapterTime(previousChapterSeconds)});
}

void FirebaseAnalyticsManager::SendOnboardingCompleted(SolitaireType solitaireType,
                                                       int previousChapterSeconds) {
    LogEvent("onboarding_completed", {GameType(solitaireType), PreviousChapterTime(previousChapterSeconds)});
}

void FirebaseAnalyticsManager::SendPaidAdEvent(uint64_t microAdValue, const std::string& currencyCode,
                                               const std::string& precision, const std::string& adUnitId,
                                               AdNetwork adSource) {
    LogEvent("custom_ad_impression", {{"value", static_cast<double>(microAdValue) / MICROS},
                                      {"currency", currencyCode},
                                      {"precision", precision},
                                      {"adunitid", adUnitId},
                                      {"network", EnumName(adSource)}});
}

// --- Rewards

void FirebaseAnalyticsManager::SendPlayerAskedToClaimReward(int level, int rewardId) {
    LogEvent("reward_popup_claimed", {GameType(CurrentType()), RewardLevel(level), RewardId(rewardId)});
}

void FirebaseAnalyticsManager::SendPlayerAskedNotToClaimReward(int level, int rewardId) {
    LogEvent("reward_popup_not_claimed", {GameType(CurrentType()), RewardLevel(level), RewardId(rewardId)});
}

void FirebaseAnalyticsManager::SendRewardClaimedFromThemes(int rewardId, int currentLevel, int rewardLevel) {
    LogEvent("reward_claimed_from_themes",
             {GameType(CurrentType()), RewardLevel(currentLevel),
              Number("original_reward_level", rewardLevel), RewardId(rewardId)});
}

void FirebaseAnalyticsManager::SendFirstRewardEquippedAfterClaimFromThemes(int rewardId) {
    LogEvent("reward_equip_after_claim_first", {GameType(CurrentType()), RewardId(rewardId)});
}

void FirebaseAnalyticsManager::SendSecondRewardEquippedAfterClaimFromThemes(int rewardId) {
    LogEvent("reward_equip_after_claim_second", {GameType(CurrentType()), RewardId(rewardId)});
}

void FirebaseAnalyticsManager::SendThirdRewardEquippedAfterClaimFromThemes(int rewardId) {
    LogEvent("reward_equip_after_claim_third", {GameType(CurrentType()), RewardId(rewardId)});
}

void FirebaseAnalyticsManager::SendAllRewardsUnlockedEvent() { LogEvent("reward_all_unlocked"); }

void FirebaseAnalyticsManager::SendAllRewardsUnlockedSomeRecentlyClaimedEvent() {
    LogEvent("reward_all_unlocked_recent_claim");
}

void FirebaseAnalyticsManager::SendAllRewardsClaimedEvent() { LogEvent("reward_all_claimed"); }

void FirebaseAnalyticsManager::SendAllSolStoriesCollectedEvent() {
    LogEvent("sol_stories_all_collected", {Number("internal_version", AppData::InternalVersionNumber)});
}

// --- Journeys

void FirebaseAnalyticsManager::SendFirstTimePlayingSpecificJourney(int journeyId) {
    LogEvent("journey_first_time_played_specific", {Journey(journeyId)});
}

void FirebaseAnalyticsManager::SendFirstTimePlayingAnyJourney(int journeyId) {
    LogEvent("journey_first_time_played_any", {Journey(journeyId)});
}

void FirebaseAnalyticsManager::SendJourneyLevelWonEvent(int journeyId, int levelNumber,
                                                        const std::string& generatorId) {
    LogEvent("journey_level_won", JourneyLevelParameters(journeyId, levelNumber, generatorId));
}

void FirebaseAnalyticsManager::SendJourneyDifferentDealLevelWonEvent(int journeyId, int levelNumber,
                                                                     const std::string& generatorId) {
    LogEvent("journey_different_deal_level_won", JourneyLevelParameters(journeyId, levelNumber, generatorId));
}

void FirebaseAnalyticsManager::SendJourneyLevelLostEvent(int journeyId, int levelNumber,
                                                         const std::string& generatorId) {
    LogEvent("journey_level_lost", JourneyLevelParameters(journeyId, levelNumber, generatorId));
}

void FirebaseAnalyticsManager::SendJourneyLevelQuitEvent(int journeyId, int levelNumber,
                                                         const std::string& generatorId) {
    LogEvent("journey_level_quit", JourneyLevelParameters(journeyId, levelNumber, generatorId));
}

void FirebaseAnalyticsManager::SendJourneyDifferentDealClickedEvent(int journeyId, int levelNumber,
                                                                    const std::string& generatorId) {
    LogEvent("journey_different_deal_clicked", JourneyLevelParameters(journeyId, levelNumber, generatorId));
}

void FirebaseAnalyticsManager::SendJourneyFirstTokenAchievedEvent(int journeyId) {
    LogEvent("journey_first_token_achieved", {Journey(journeyId)});
}

void FirebaseAnalyticsManager::SendJourneySecondTokenAchievedEvent(int journeyId) {
    LogEvent("journey_second_token_achieved", {Journey(journeyId)});
}

void FirebaseAnalyticsManager::SendJourneyThirdTokenAchievedEvent(int journeyId) {
    LogEvent("journey_third_token_achieved", {Journey(journeyId)});
}

void FirebaseAnalyticsManager::SendJourneyTimeEndedWhilePlayingEvent(int journeyId) {
    LogEvent("journey_time_ended_while_playing", {Journey(journeyId)});
}

void FirebaseAnalyticsManager::SendOutOfJourneysEvent() { LogEvent("journey_out_of_journeys"); }
