// What differs between the editions.
#pragma once

#include "core/common/Lists.h"
#include "runtime/Standard.h"

enum class SolitaireType : int;

struct ApplicationParameters {
    bool HasGame(SolitaireType type) const { return Contains(AllGames, type); }

    SolitaireType DefaultGame{};
    std::vector<SolitaireType> AllGames;  // in the order in which lists show them
    std::string PlatformAppId;
    std::string PlatformCodeForLeaderboardServer;
    std::string ServerScriptsFolderPrefix;
    std::string AdmobDefaultInterstitialAdId;
    std::string AdmobDefaultRewardedAdId;
    std::string AdmobDefaultBannerAdId;
    std::string IronSourceAppKey;
    std::string IronsourceDefaultInterstitialAdId;
    std::string IronsourceDefaultRewardedAdId;
    int NumberOfThemesRewards = 0;
    std::string WendleAppName;
    // One that can be played with cards in four colours, as an example for players; none if no game can.
    std::optional<SolitaireType> FourColorGame;
    std::string AppsflyerAppKey;
};
