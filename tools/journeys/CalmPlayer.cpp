/*
 * Plays one game greedily: each move on offer is tried on a copy of the position and scored by
 * Liking plus some chance, and the best one is then played for real. The game ends when it is won,
 * lost, out of moves or at the step cap.
 */
#include "CalmPlayer.h"

#include <optional>

namespace {

constexpr size_t MOST_STEPS = 160;
constexpr int OVERLOOKED_PERCENT = 10;

int Liking(const GoalBoard& board, const GoalBoard::Position& before, const GoalBoard::Position& after,
           const Step& step) {
    if (board.IsLost(after)) return -10'000;
    const int gain = board.Remaining(before) - board.Remaining(after);
    // The stock's cards are only seen one by one, so the nearest one that fits is played.
    int liking = step.draws == 0 ? 100 : -100 * step.draws;
    liking += step.from == Place::PILE ? 20 : 0;
    liking += gain > 0 ? 60 : gain < 0 ? -1500 : 0;
    if (step.to == Place::FOUNDATION) liking += board.Family() == GoalFamily::STACK ? -30 : 15;
    return liking;
}

}  // namespace

CalmGame PlayCalmly(const GoalBoard& board, Dice& dice) {
    CalmGame game;
    GoalBoard::Position position = board.Start();
    while (!board.IsWon(position) && !board.IsLost(position) && game.steps.size() < MOST_STEPS) {
        // Empty until a move is scored, so that even one far below zero can be chosen.
        std::optional<int> most;
        Step chosen;
        board.ForEachMove(position, [&](const Step& step) {
            GoalBoard::Position next = position;
            board.Play(next, step);
            int liking = Liking(board, position, next, step) + dice.Roll(40);
            // A winning move is never overlooked. Any other only drops by 1000, so it is still
            // played when nothing better is left.
            if (!board.IsWon(next) && dice.Roll(100) < OVERLOOKED_PERCENT) liking -= 1000;
            if (most && liking <= *most) return;
            most = liking;
            chosen = step;
        });
        if (!most) break;
        board.Play(position, chosen);
        game.steps.push_back(chosen);
    }
    game.isWon = board.IsWon(position);
    game.moves = position.moves;
    return game;
}
