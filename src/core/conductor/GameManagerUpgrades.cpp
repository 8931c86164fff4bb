// Brings the records of older builds up to date. Every step may be made twice: when the program dies on the
// way, the next start begins again.
#include "ads/MediationProduct.h"
#include "assist/MagicWandMode.h"
#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/Constants.h"
#include "core/EnumName.h"
#include "core/ExitReason.h"
#include "core/OnboardingReason.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Lists.h"
#include "core/conductor/GameManager.h"
#include "endgame/statistics/StatisticsManager.h"
#include "runtime/base/Chance.h"
#include "storage/SaveLoadManager.h"
#include "storage/options/OptionType.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/thrask/ThraskMetadataSendReason.h"

namespace {

// The internal versions at which stored data changed.
constexpr int FIRST_INTERNAL_VERSION_OF_LEVELING_SYSTEM = 38;
constexpr int FIRST_INTERNAL_VERSION_OF_THRASK_PULL_MONETIZATION = 102;
constexpr int FIRST_INTERNAL_VERSION_OF_CARD_SET_19_AS_DEFAULT = 145;
constexpr int FIRST_INTERNAL_VERSION_OF_WENDLE = 155;
constexpr int FIRST_INTERNAL_VERSION_OF_FIX_IN_SHOW_AUTOCOMPLETE_OPTION = 165;
constexpr int FIRST_INTERNAL_VERSION_169 = 169;
constexpr int FIRST_INTERNAL_VERSION_OF_WELCOME_SCREEN = 171;
constexpr int FIRST_INTERNAL_VERSION_OF_ZOOM = 175;
constexpr int FIRST_INTERNAL_VERSION_OF_MAGIC_WAND = 180;

constexpr int FIRST_THEME_CARD_FRONTS[] = {20, 21};  // replaced by the new default
constexpr int LAST_METADATA_VERSION_WITHOUT_REASON = 3;
constexpr int OLD_SPANISH = 32;

// The values without repetitions, in the order in which they first appear.
template <class T>
std::vector<T> Distinct(const std::vector<T>& all) {
    std::vector<T> distinct;
    for (const T& one : all) {
        AddOnce(distinct, one);
    }
    return distinct;
}

}  // namespace

// The record keeps its old version until the last step of an upgrade has been made.
bool GameManager::IsUpgradeTo(int internalVersion) const {
    const int last = GameManagerData._prevInternalVersionNumber;
    return last != AppData::InternalVersionNumber && last < internalVersion;
}

void GameManager::PerformVersionUpgradesBeforeStatsIfNeeded() {
    auto& player = GameManagerData;
    if (player._cachedRegion.empty()) {
        CorvelCommon::LogInfo("Updating game data for 1.19");
        player._cachedRegion = Constants::DEFAULT_PLAYER_REGION_CONFIG;
    }
    if (player._cachedAbTestId.empty()) {
        CorvelCommon::LogInfo("Updating game data for 1.20");
        player._cachedAbTestId = Constants::DEFAULT_AB_TEST_ID_CONFIG;
    }
    if (IsUpgradeTo(FIRST_INTERNAL_VERSION_OF_LEVELING_SYSTEM)) {
        CorvelCommon::LogInfo("Updating game data for 1.26");
        player._gamesWinCountForRewards = 0;
        GameManagerSnapshotData._rewardFirstOfferDay = -1;
        GameManagerSnapshotData._journeyFirstTryDay = -1;
        player._themesRewardReU = 0;
        SaveGameManagerAndSnapshotData();
        _optionsManager->UpgradeThemesToV126();
    }
    if (IsUpgradeTo(FIRST_INTERNAL_VERSION_OF_THRASK_PULL_MONETIZATION))
        player._thraskMediationProduct = MediationProduct::ADMOB;
    if (IsUpgradeTo(FIRST_INTERNAL_VERSION_OF_CARD_SET_19_AS_DEFAULT) &&
        std::count(std::begin(FIRST_THEME_CARD_FRONTS), std::end(FIRST_THEME_CARD_FRONTS),
                   _optionsManager->CardFrontId))
        _optionsManager->ChangeVisualOption(OptionType::CARD_FRONT, Constants::DEFAULT_CARD_FRONT_ID);
    if (player._reviewOfferDays.empty()) {
        CorvelCommon::LogInfo("Updating game data for 1.56");
        const auto& days = Constants::DEFAULT_IN_APP_REVIEW_DAYS;
        player._reviewOfferDays.assign(days.begin(), days.end());
        player._dayOfPreviousReviewOffer = 0;
        SaveGameManagerAndSnapshotData();
    }
    if (IsUpgradeTo(FIRST_INTERNAL_VERSION_169)) _saveLoadManager->UpgradeToV174();
    if (IsUpgradeTo(FIRST_INTERNAL_VERSION_OF_WELCOME_SCREEN)) {
        // Somebody who has played before doesn't get the welcome screen.
        player._firstWelcomeGameType = static_cast<int>(AppData::ApplicationParameters->DefaultGame);
        SaveGameManagerAndSnapshotData();
    }
    if (IsUpgradeTo(FIRST_INTERNAL_VERSION_OF_MAGIC_WAND)) {
        _optionsManager->UpgradeToV179();
        player._mwMode = player._mwModeAtGameStart = MagicWandMode::OFF;
        player._mwStandaloneNumberAvailable = Constants::MW_STANDALONE_NUMBER_TO_START_WITH;
        player._mwStandaloneRefillAmount = Constants::MW_STANDALONE_DEFAULT_REFILL_AMOUNT;
        player._mwMenuBarNumberAvailable = Constants::MW_MENU_BAR_NUMBER_TO_START_WITH;
        player._mwMenuBarRefillAmount = Constants::MW_MENU_BAR_DEFAULT_REFILL_AMOUNT;
        SaveGameManagerAndSnapshotData();
    }
}

void GameManager::PerformVersionUpgradesAfterStatsIfNeeded() {
    auto& player = GameManagerData;
    auto& counters = GameManagerSnapshotData;
    if (player._puuid.empty()) UpgradeRecordFromBefore115();
    if (player._lastGameStartEpoch == 0) {
        CorvelCommon::LogInfo("Updating game data for 1.17");
        player._lastGameStartEpoch = CorvelCommon::CurrentEpochForUtc();
        player._rewardReU = player._rewardReE = player._rewardReX = 0;
        counters._originalShowStatusBar = _optionsManager->IsToShowStatusBar;
        counters._onboardingSuggestedReason = OnboardingReason::NOT_SUGGESTED;
        counters._numberOfMediationInitTimeout = 0;
    }
    if (player._longPlayerId == 0) {
        player._longPlayerId = int64_t{player._playerId} * 1000;
        SaveGameManagerAndSnapshotData();
    }
    if (player._originalLongPlayerId == 0) {
        player._originalLongPlayerId = player._longPlayerId;
        SaveGameManagerAndSnapshotData();
    }
    if (counters._numberOfRewardWatched < counters._numberOfRewardGranted) {
        counters._numberOfRewardWatched = counters._numberOfRewardGranted;
        SaveGameManagerAndSnapshotData();
    }
    if (!IsEnumMember(_optionsManager->Language)) {
        _optionsManager->ChangeLanguageOption(static_cast<int>(_optionsManager->Language) == OLD_SPANISH
                                                  ? Language::SPANISH
                                                  : Language::ENGLISH);
    }
    if (player._thraskLastSentMetadataVersion <= LAST_METADATA_VERSION_WITHOUT_REASON) {
        player._shouldSendThraskMetadata = true;
        player._thraskLastMetadataSendReason =
            player._thraskLastSentMetadataVersion != 0
                ? ThraskMetadataSendReason::UPGRADE
                : ThraskMetadataSendReason::FIRST_APP_RUN_AFTER_GETTING_DATA;
    }
    if (IsUpgradeTo(FIRST_INTERNAL_VERSION_OF_WENDLE)) {
        StartNewSession();
        player._cachedIsWendleActive = true;
        player._wendleEventBufferSize = Constants::DEFAULT_WENDLE_EVENT_BUFFER_SIZE;
        player._cachedSubRegion = Constants::DEFAULT_PLAYER_REGION_CONFIG;
        player._wendleMaxSendsPerDay = Constants::DEFAULT_WENDLE_MAX_SENDS_PER_DAY;
        player._monetizationConfigsNonPer.clear();
        for (MonetizationConfig& config : player._monetizationConfigs)
            config.bannerModeShort = config.bannerModeShortWithConsent;
        NameGenericAdNetworks();
        _statisticsManager->UpgradeStatsToV166();
    }
    if (IsUpgradeTo(FIRST_INTERNAL_VERSION_OF_FIX_IN_SHOW_AUTOCOMPLETE_OPTION))
        _optionsManager->UpgradeToV171();
    if (IsUpgradeTo(FIRST_INTERNAL_VERSION_OF_ZOOM)) {
        _optionsManager->UpgradeToV176();
        _showZoomIntroAfterUpgrade = true;
    }

    if (player._prevInternalVersionNumber == AppData::InternalVersionNumber) return;
    player._prevInternalVersionNumber = AppData::InternalVersionNumber;
    SaveGameManagerAndSnapshotData();
}

void GameManager::UpgradeRecordFromBefore115() {
    CorvelCommon::LogInfo("Updating game data for 1.15");
    auto& player = GameManagerData;
    auto& counters = GameManagerSnapshotData;
    player._puuid = Chance::Guid();
    player._origAppVersion = "0";
    player._origInternalVersionNumber = 0;
    player._playerRatedApp = player._wasApplicationRated;
    player._totalDealsSinceInstall = _statisticsManager->GetTotalNumberOfDealsForV115Upgrade();
    player._lastExitReason = ExitReason::UNKNOWN;
    player._lastFocusLostEpoch = CorvelCommon::CurrentEpochForUtc();
    player._distinctUsageDays = 1;
    player._numberOfSessions = 1;
    counters._totalOpenTime = _statisticsManager->GetTotalPlayTimeSoFar().Total;
    counters._interstitialFailReason.clear();
    counters._rewardFailReason.clear();
    counters._mediationFailReason.clear();
    _optionsManager->ChangeCompactLandscapeMenuFromDefault(_optionsManager->CompactLandscapeMenu);
    counters._originalCompactMenuMode = _optionsManager->CompactLandscapeMenu;
    player._solitaireTypesWhereTutorialWasShown = Distinct(player._solitaireTypesWhereTutorialWasShown);
}

// Early versions counted three advertising networks without their names.
void GameManager::NameGenericAdNetworks() {
    auto& counters = GameManagerSnapshotData;
    const auto move = [](auto& from, auto& to) { to += std::exchange(from, 0); };
#define MOVE_NETWORK(FROM, TO)                                                                \
    move(counters._interWatched##FROM##Total, counters._interWatched##TO##Total);             \
    move(counters._interWatchedShort##FROM##Total, counters._interWatchedShort##TO##Total);   \
    move(counters._interWatchedMedium##FROM##Total, counters._interWatchedMedium##TO##Total); \
    move(counters._interWatchedLong##FROM##Total, counters._interWatchedLong##TO##Total);     \
    move(counters._interRev##FROM##Total, counters._interRev##TO##Total);                     \
    move(counters._interTime##FROM##Total, counters._interTime##TO##Total)

    if (GameManagerData._thraskMediationProduct != MediationProduct::ADMOB) {
        MOVE_NETWORK(Network1, Yandex);
    } else {
        MOVE_NETWORK(Network1, Hyprmx);
    }
    MOVE_NETWORK(Network2, Pangle);
    MOVE_NETWORK(Network3, Moloco);
#undef MOVE_NETWORK
}

void GameManager::PatchImportedDeviceData(int64_t longPlayerId, int numberOfSessions,
                                          const std::string& playerName, int gamesWinCountForRewards) {
    GameManagerData._originalLongPlayerId = longPlayerId;
    GameManagerData._playerName = playerName;
    GameManagerData._numberOfSessions = numberOfSessions;
    GameManagerData._gamesWinCountForRewards = gamesWinCountForRewards;
    GameManagerData._devMigrationIntVersion = AppData::InternalVersionNumber;
    SaveGameManagerAndSnapshotData();
}
