// What the rest of the game knows of a game type.
#pragma once

#include "board/layouts/LayoutFactory.h"
#include "engine/controllers/ControllerFactory.h"
#include "engine/rules/RulesFactory.h"
#include "runtime/Standard.h"

enum class SolitaireFamily : int;

struct SolitaireGameParameters {
    ::SolitaireFamily SolitaireFamily{};

    // The classes that play it.
    LayoutFactory LayoutManager = nullptr;
    ControllerFactory GameController = nullptr;
    RulesFactory RulesSet = nullptr;

    bool ShowAmountOfCardsInStockInAutoMode = false;
    bool HasDailyChallengesMode = false;
    bool HasMastersWayMode = false;

    // Deal numbers that introduce the game to a new player, in their order.
    std::vector<int> EasyIntroductionGamesSeeds;
    // Names of the lists of deal numbers; empty for none.
    std::string SolvableGamesFileName;
    std::string DailyChallengeFileName;
    std::string MastersWayFileName;

    // A result that beats any one of these three limits may enter the leaderboard.
    int MinScoreForLeaderboard = 0;
    int MaxMovesForLeaderboard = 0;
    int MaxTimeForLeaderboard = 0;       // seconds
    int MinimumTimeThatAwardsBonus = 0;  // seconds
    int MinimumMovesThatAwardsBonus = 0;
    int MaxPlayTimeForWendleInSeconds = 0;

    bool HasSolvableGames() const { return !SolvableGamesFileName.empty(); }
};
