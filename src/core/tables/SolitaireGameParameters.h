// What the rest of the game knows of a game type.
#pragma once

#include "board/layouts/LayoutFactory.h"
#include "runtime/Standard.h"

class BaseGameController;
class BaseGameRules;
enum class SolitaireFamily : int;
enum class SolitaireType : int;

struct SolitaireGameParameters {
    ::SolitaireFamily SolitaireFamily{};

    // Make the objects that play it. BaseGameController::Create completes the bare controller.
    std::unique_ptr<BaseGameRules> (*RulesSet)() = nullptr;
    std::shared_ptr<BaseGameController> (*GameController)(SolitaireType) = nullptr;
    LayoutFactory LayoutManager = nullptr;

    bool ShowAmountOfCardsInStockInAutoMode = false;
    bool HasDailyChallengesMode = false;
    bool HasMastersWayMode = false;
    bool HasOfferAutocompleteOption = false;
    bool HasLongPiles = false;  // they reach down to where the autocomplete button usually stands
    bool IsLongGame = false;    // the banner has a rule of its own for these

    // Names of the lists of deal numbers; empty for none.
    std::string SolvableGamesFileName;
    std::string DailyChallengeFileName;
    std::string MastersWayFileName;

    int MinimumTimeThatAwardsBonus = 0;  // seconds
    int MinimumMovesThatAwardsBonus = 0;
    // A result that beats any one of these three limits may enter the leaderboard.
    int MinScoreForLeaderboard = 0;
    int MaxMovesForLeaderboard = 0;
    int MaxTimeForLeaderboard = 0;  // seconds
    int MaxPlayTimeForWendleInSeconds = 0;

    // Deal numbers that introduce the game to a new player, in their order.
    std::vector<int> EasyIntroductionGamesSeeds;

    bool HasSolvableGames() const { return !SolvableGamesFileName.empty(); }
};
