#include "LevelMaker.h"

#include "CalmPlayer.h"
#include "LevelSolver.h"
#include "engine/cards/Card.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/base/Encoding.h"
#include "search/Replay.h"

namespace {

constexpr int DEALS_OF_AN_ORDER = 10'000;  // each order has its own stretch of deal numbers
constexpr int CALM_GAMES = 40;
constexpr int SHORTEST_SOLUTION = 6;
// How many of the calm player's games should be won, by difficulty. People do better: they plan and undo.
constexpr int WANTED_PERCENT[] = {0, 100, 95, 88, 80, 72, 64, 56, 48, 40, 33};
// After every this many deals without success, the tolerance grows by a point.
constexpr int DEALS_PER_CONCESSION = 40;
constexpr int FIRST_TOLERANCE = 5;

int RoundUp(int number, int step) { return (number + step - 1) / step * step; }

// As JourneyDeal reads it.
std::string DescribeBoard(const BaseGameController& game) {
    const auto cardsOf = [](const BaseSolitaireObject* container) {
        std::string text;
        for (const Card* card : container->Cards)
            text += (card->IsFacingFront ? "a" : "b") + runtime::Padded(card->Id, 2);
        return text;
    };
    std::string text = cardsOf(game.Stock) + "w" + cardsOf(game.Waste) + "p";
    for (const Pile* pile : game.Piles) text += runtime::Padded(pile->CardsCount(), 2) + cardsOf(pile);
    text += "f-";
    for (const Foundation* foundation : game.Foundations) {
        if (const Card* top = foundation->TopCard())
            text +=
                "hcds"[static_cast<int>(top->Suit)] + runtime::Padded(52 + foundation->CardsCount(), 2) + "-";
    }
    return text;
}

// Lets the calm player begin the game. False when it doesn't get far enough.
bool BeginInTheMiddle(JourneyLevel& level, int difficulty, Dice& dice) {
    const auto game = DealLevel(level);
    const GoalBoard board(*game, 0);
    GoalBoard::Position position = board.Start();
    std::vector<Step> opening;
    for (const Step& step : PlayCalmly(board, dice).steps) {
        board.Play(position, step);
        opening.push_back(step);
        int hidden = 0;
        for (const int cards : position.table.hidden) hidden += cards;
        if (hidden > 7 + difficulty / 2 || position.table.finished < 5) continue;
        Replay(*game, opening);
        level.IsFromHash = true;
        level.HashString = DescribeBoard(*game);
        return hidden >= 4;
    }
    return false;
}

JourneyLevel Draft(const LevelOrder& order, int attempt, Dice& dice) {
    using enum JourneyLevelObjectiveType;
    const Goal& goal = order.goal;
    JourneyLevel level;
    level.JourneyGeneratorId = order.id;
    level.LevelDifficulty = order.difficulty;
    level.SeedNumber = (order.number + 1) * DEALS_OF_AN_ORDER + attempt;
    level.DealFacingFront = goal.type == FINISH_GAME_ALL_CARD_FACE_FRONT;
    JourneyLevelObjective& objective = level.Objective;
    objective.ObjectiveType = goal.type;
    if (goal.type == FINISH_GAME_KING_NOT_HIGHEST_RANK) {
        level.KingNotTheHighestRank = true;
        level.HighestRank =
            static_cast<Rank>(static_cast<int>(Rank::SEVEN) + (order.difficulty + dice.Roll(2)) / 2);
    }
    if (goal.family == GoalFamily::LIFT)
        objective.RelevantRank =
            static_cast<Rank>(1 + (order.difficulty * 3 + dice.Roll(8)) / 4 - goal.cards / 3);
    else if (goal.family == GoalFamily::REVEAL || goal.family == GoalFamily::MOVE)
        objective.RelevantRank = static_cast<Rank>(static_cast<int>(Rank::FOUR) + dice.Roll(10));
    objective.RelevantSuits = {Suit{0}, Suit{1}, Suit{2}, Suit{3}};
    while (goal.namesSuits && static_cast<int>(objective.RelevantSuits.size()) > goal.cards) {
        auto& suits = objective.RelevantSuits;
        suits.erase(suits.begin() + dice.Roll(static_cast<int>(suits.size())));
    }
    return level;
}

// The moves of the games that the calm player wins, fewest first. Returns none as soon as it is clear that
// they will be too few.
std::vector<int> CalmWins(const GoalBoard& board, int neededWins, Dice& dice) {
    std::vector<int> wins;
    for (int played = 1; played <= CALM_GAMES; ++played) {
        if (const CalmGame game = PlayCalmly(board, dice); game.isWon) wins.push_back(game.moves);
        const int lost = played - static_cast<int>(wins.size());
        if (lost > CALM_GAMES - neededWins || (wins.empty() && lost == 8)) return {};
    }
    std::ranges::sort(wins);
    return wins;
}

// A level must be long enough to be worth starting, and an easy one must be over soon.
bool HasGoodLength(const LevelOrder& order, int usualMoves, int tolerance) {
    if (usualMoves < 14 + 3 * std::min(order.difficulty, order.goal.hardest) - tolerance) return false;
    const int longest =
        order.goal.family == GoalFamily::FINISH ? 135 + 8 * order.difficulty : 18 + 12 * order.difficulty;
    return usualMoves <= longest + 2 * tolerance;
}

// Returns the moves that fit into the limit.
int SetLimit(JourneyLevelObjective& objective, const LevelOrder& order, int calmMoves, int solution) {
    // The easy levels forgive a few moves more than even the calm player needs.
    const int moves = RoundUp(
        std::max(calmMoves + calmMoves * std::max(4 - order.difficulty, 0) / 8, FairMoves(solution)), 5);
    objective.RestrictingMoves = order.limit == Limit::MOVES;
    objective.RestrictingTime = order.limit == Limit::TIME;
    if (objective.RestrictingMoves) objective.MaxMovesAllowed = moves;
    if (objective.RestrictingTime)
        objective.MaxTimeAllowed =
            static_cast<float>(RoundUp(std::max(moves * 5 / 2 + 20, FairSeconds(solution)), 15));
    return order.limit == Limit::NONE ? std::numeric_limits<int>::max() : moves;
}

}  // namespace

MadeLevel MakeLevel(const LevelOrder& order) {
    Dice dice(Mix(static_cast<uint64_t>(order.number), 1));
    const int wanted = WANTED_PERCENT[order.difficulty];
    for (int attempt = 0; attempt < DEALS_OF_AN_ORDER; ++attempt) {
        const int tolerance = FIRST_TOLERANCE + attempt / DEALS_PER_CONCESSION;
        JourneyLevel level = Draft(order, attempt, dice);
        if (order.goal.type == JourneyLevelObjectiveType::SOLVE_GAME_FROM_MIDDLE &&
            !BeginInTheMiddle(level, order.difficulty, dice))
            continue;
        const GoalBoard board(*DealLevel(level), 0);
        const int neededWins = wanted * CALM_GAMES / 100;
        const std::vector<int> wins = CalmWins(board, neededWins, dice);
        if (wins.empty() || wins.front() < SHORTEST_SOLUTION ||
            !HasGoodLength(order, wins[wins.size() / 2], tolerance))
            continue;
        const std::optional<int> solution = ProveLevel(level);
        // A solution that is longer than the calm player's would make the limit meaningless.
        if (!solution || *solution < SHORTEST_SOLUTION || *solution > wins[wins.size() / 2]) continue;

        const int allowed =
            SetLimit(level.Objective, order, wins[static_cast<size_t>(neededWins - 1)], *solution);
        const int percent =
            static_cast<int>(std::ranges::upper_bound(wins, allowed) - wins.begin()) * 100 / CALM_GAMES;
        if (percent > wanted + tolerance || ProveLevel(level) != solution) continue;
        return {level, *solution, percent};
    }
    throw std::runtime_error("no deal suits the level " + order.id);
}
