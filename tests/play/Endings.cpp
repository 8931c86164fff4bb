/*
 * Builds a board close to its end by dealing a recorded win and playing all but its last few
 * steps, then writes down the rest as moves of named cards to named containers. A type without
 * recorded steps gets a board with only the last rank left, and no moves.
 */
#include "play/Endings.h"

#include "harness/BoardText.h"
#include "support/WonGames.h"

namespace {

constexpr size_t MOVES_LEFT = 3;

// Deal 1, without steps, for a type that has none.
WonGame WonGameOf(SolitaireType type) {
    for (const WonGame& won : ReadWonGames()) {
        if (won.type == type) return won;
    }
    return {type, 1, {}};
}

// The card must be on the board, or the search never ends. If name#1 finds its twin, name#2 is
// tried next.
std::string NameOf(const BaseGameController& game, const Card* card) {
    std::string name = WriteCard(*card);
    for (int number = 1;; ++number) {
        const std::string numbered = name + "#" + std::to_string(number);
        if (FindCard(game, numbered) == card) return numbered;
    }
}

}  // namespace

Ending EndingOf(SolitaireType type) {
    const WonGame won = WonGameOf(type);
    const auto game = DealtGame(type, won.number);
    Ending ending;
    if (won.steps.empty()) {
        // Memory: all pairs but two are gone.
        const auto ranks = TopCardsByRank(*game);
        for (const auto& [rank, cards] : ranks) {
            if (rank == ranks.rbegin()->first) break;
            for (Card* card : cards) game->CardClicked(card);
        }
        ending.board = WriteBoard(*game);
        return ending;
    }
    // The min keeps the unsigned subtraction from wrapping: 10 steps give 7 played, 2 steps give
    // 0.
    const size_t played = won.steps.size() - std::min(won.steps.size(), MOVES_LEFT);
    for (size_t i = 0; i < played; ++i) PlayStep(*game, won.steps[i]);
    ending.board = WriteBoard(*game);
    for (size_t i = played; i < won.steps.size(); ++i) {
        const auto [card, destination] = ReadStep(*game, won.steps[i]);
        // A card is named as the board shows it at that moment.
        ending.moves.push_back(card ? Ending::Move{NameOf(*game, card), WriteContainer(*destination)}
                                    : Ending::Move{});
        PlayStep(*game, won.steps[i]);
    }
    return ending;
}
