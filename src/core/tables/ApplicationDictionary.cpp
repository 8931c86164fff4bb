// One row for each edition.
#include "core/ApplicationType.h"
#include "core/Constants.h"
#include "core/EditionSettings.h"
#include "core/SolitaireType.h"
#include "core/tables/Dictionaries.h"

namespace {

using Games = std::vector<SolitaireType>;

Games Join(std::initializer_list<Games> groups) {
    Games all;
    for (const Games& group : groups) all.insert(all.end(), group.begin(), group.end());
    return all;
}

std::pair<ApplicationType, ApplicationParameters> Row(ApplicationType edition, SolitaireType defaultGame,
                                                      Games games, const char* leaderboardPlatform,
                                                      int themesRewards, const char* wendleAppName,
                                                      std::optional<SolitaireType> fourColorGame) {
    const EditionSettings& settings = EditionSettings::Of(edition);
    return {edition,
            {.DefaultGame = defaultGame,
             .AllGames = std::move(games),
             .PlatformAppId = settings.PlatformAppId,
             .PlatformCodeForLeaderboardServer = leaderboardPlatform,
             .ServerScriptsFolderPrefix = settings.ServerScriptsFolderPrefix,
             .AdmobDefaultInterstitialAdId = settings.AdmobDefaultInterstitialAdId,
             .AdmobDefaultRewardedAdId = settings.AdmobDefaultRewardedAdId,
             .AdmobDefaultBannerAdId = settings.AdmobDefaultBannerAdId,
             .IronSourceAppKey = settings.IronSourceAppKey,
             .IronsourceDefaultInterstitialAdId = settings.IronsourceDefaultInterstitialAdId,
             .IronsourceDefaultRewardedAdId = settings.IronsourceDefaultRewardedAdId,
             .NumberOfThemesRewards = themesRewards,
             .WendleAppName = wendleAppName,
             .FourColorGame = fourColorGame,
             .AppsflyerAppKey = settings.AppsflyerAppKey}};
}

using Editions = Table<ApplicationType, ApplicationParameters>;

Editions MakeTable() {
    using enum ApplicationType;
    using enum SolitaireType;
    // Lists of games show them in this order.
    const Games klondike = {
        KLONDIKE_1_CARD, KLONDIKE_3_CARDS, DOUBLE_KLONDIKE_1_CARD, DOUBLE_KLONDIKE_3_CARDS, VEGAS_1_CARD,
        VEGAS_3_CARDS,   EASTHAVEN};
    const Games spider = {SPIDER_SUIT1, SPIDER_SUIT2, SPIDER_SUIT4, EASY_SPIDERETTE, SIMPLE_SIMON};
    const Games freecell = {CLASSIC_FREECELL, MEDIUM_FREECELL, EASY_FREECELL};
    const Games others = {CLASSIC_PYRAMID,      MEDIUM_PYRAMID,   EASY_PYRAMID,  EASY_TRIPEAKS,
                          EASY_HIDDEN_TRIPEAKS, CLASSIC_GOLF,     EASY_GOLF,     CLASSIC_YUKON,
                          RUSSIAN_SOLITAIRE,    ALASKA_SOLITAIRE, FORTY_THIEVES, JOSEPHINE};
    const Games scorpion = {SCORPION, EASY_SCORPION};
    const Games eightOff = {EIGHTOFF, EASY_EIGHTOFF};
    const Games allButMemory = Join({klondike, spider, freecell, others, scorpion, eightOff});
    const Games all = Join({allButMemory, {EASY_MEMORY, MEMORY}});
    const int rewards = std::size(Constants::DEFAULT_REWARDS_ORDER),
              withoutCardBacks = std::size(Constants::DEFAULT_REWARDS_ORDER_KELMAR_APP);
    return Editions({
        Row(ANDROID_MARISEL, KLONDIKE_1_CARD, all, "0", rewards, "APP0", SCORPION),
        Row(IOS_MARISEL, KLONDIKE_1_CARD, Join({allButMemory, {MEMORY, EASY_MEMORY}}), "1", rewards, "APP1",
            SCORPION),
        Row(ANDROID_DREVIK, SPIDER_SUIT2, Join({spider, scorpion}), "0", rewards, "APP2", SCORPION),
        Row(ANDROID_KELMAR, CLASSIC_FREECELL, Join({freecell, eightOff}), "0", withoutCardBacks, "APP3",
            EIGHTOFF),
        Row(ANDROID_TRESSEN, KLONDIKE_1_CARD, klondike, "0", rewards, "APP4", std::nullopt),
        Row(ANDROID_ALT_MARISEL, KLONDIKE_1_CARD, all, "0", rewards, "APP5", SCORPION),
    });
}

}  // namespace

const Editions& Dictionaries::ApplicationDictionary() {
    // The rows hold copies of settings, so each revision of the settings gets its own table.
    static std::mutex lock;
    static std::map<int, Editions> tables;
    const int revision = EditionSettings::Revision();
    const std::lock_guard guard(lock);
    if (!tables.contains(revision)) tables.emplace(revision, MakeTable());
    return tables.at(revision);
}
