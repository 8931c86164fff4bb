// One row for each edition.
#include "core/ApplicationType.h"
#include "core/EditionSettings.h"
#include "core/SolitaireType.h"
#include "core/tables/Dictionaries.h"

namespace {

using Games = std::vector<SolitaireType>;

Games KlondikeGames() {
    using enum SolitaireType;
    return {KLONDIKE_1_CARD, KLONDIKE_3_CARDS, DOUBLE_KLONDIKE_1_CARD, DOUBLE_KLONDIKE_3_CARDS, VEGAS_1_CARD,
            VEGAS_3_CARDS,   EASTHAVEN};
}

Games SpiderGames() {
    using enum SolitaireType;
    return {SPIDER_SUIT1, SPIDER_SUIT2, SPIDER_SUIT4, EASY_SPIDERETTE, SIMPLE_SIMON, SCORPION, EASY_SCORPION};
}

Games FreecellGames() {
    using enum SolitaireType;
    return {CLASSIC_FREECELL, MEDIUM_FREECELL, EASY_FREECELL, EIGHTOFF, EASY_EIGHTOFF};
}

Games AllGamesEndingWith(SolitaireType nextToLast, SolitaireType last) {
    using enum SolitaireType;
    return {KLONDIKE_1_CARD,
            KLONDIKE_3_CARDS,
            DOUBLE_KLONDIKE_1_CARD,
            DOUBLE_KLONDIKE_3_CARDS,
            VEGAS_1_CARD,
            VEGAS_3_CARDS,
            EASTHAVEN,
            SPIDER_SUIT1,
            SPIDER_SUIT2,
            SPIDER_SUIT4,
            EASY_SPIDERETTE,
            SIMPLE_SIMON,
            CLASSIC_FREECELL,
            MEDIUM_FREECELL,
            EASY_FREECELL,
            CLASSIC_PYRAMID,
            MEDIUM_PYRAMID,
            EASY_PYRAMID,
            EASY_TRIPEAKS,
            EASY_HIDDEN_TRIPEAKS,
            CLASSIC_GOLF,
            EASY_GOLF,
            CLASSIC_YUKON,
            RUSSIAN_SOLITAIRE,
            ALASKA_SOLITAIRE,
            FORTY_THIEVES,
            JOSEPHINE,
            SCORPION,
            EASY_SCORPION,
            EIGHTOFF,
            EASY_EIGHTOFF,
            nextToLast,
            last};
}

std::pair<ApplicationType, ApplicationParameters> Row(ApplicationType edition, SolitaireType defaultGame,
                                                      Games games, const char* leaderboardPlatform,
                                                      int themesRewards, const char* wendleAppName) {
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
             .AppsflyerAppKey = settings.AppsflyerAppKey}};
}

using Editions = Table<ApplicationType, ApplicationParameters>;

Editions MakeTable() {
    using enum ApplicationType;
    using enum SolitaireType;
    return Editions({
        Row(ANDROID_MARISEL, KLONDIKE_1_CARD, AllGamesEndingWith(EASY_MEMORY, MEMORY), "0", 50, "APP0"),
        Row(IOS_MARISEL, KLONDIKE_1_CARD, AllGamesEndingWith(MEMORY, EASY_MEMORY), "1", 50, "APP1"),
        Row(ANDROID_DREVIK, SPIDER_SUIT2, SpiderGames(), "0", 50, "APP2"),
        Row(ANDROID_KELMAR, CLASSIC_FREECELL, FreecellGames(), "0", 37, "APP3"),
        Row(ANDROID_TRESSEN, KLONDIKE_1_CARD, KlondikeGames(), "0", 50, "APP4"),
        Row(ANDROID_ALT_MARISEL, KLONDIKE_1_CARD, AllGamesEndingWith(EASY_MEMORY, MEMORY), "0", 50, "APP5"),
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
