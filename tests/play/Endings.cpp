#include "play/Endings.h"

#include <fstream>
#include <iterator>

#include "core/EnumName.h"
#include "harness/BoardText.h"
#include "harness/SourceTree.h"
#include "support/Board.h"

namespace {

constexpr size_t MOVES_LEFT = 3;

struct Won {
    int number = 1;
    std::vector<std::string> steps;
};

Won ReadWonGame(SolitaireType type) {
    std::ifstream file(SourceTree() / "tests/support/won-games.txt");
    for (std::string line; std::getline(file, line);) {
        std::istringstream words(line);
        std::string name;
        Won won;
        words >> name >> won.number;
        if (name != EnumName(type)) continue;
        won.steps.assign(std::istream_iterator<std::string>(words), {});
        return won;
    }
    return {};
}

// The card that a step moves, and its destination: null for the stock.
std::pair<Card*, BaseSolitaireObject*> Read(const BaseGameController& game, const std::string& step) {
    const size_t arrow = step.find('>');
    if (arrow == std::string::npos) return {nullptr, nullptr};
    return {FindCardAt(game, step.substr(0, arrow)), FindPlace(game, step.substr(arrow + 1))};
}

void Play(BaseGameController& game, const std::string& step) {
    const auto [card, destination] = Read(game, step);
    if (card)
        game.MoveCardToContainer(destination, card, true, false);
    else if (step == "S")
        game.CardClicked(FindPlace(game, "S")->TopCard());
    else
        game.StockClicked();
}

std::string NameOf(const BaseGameController& game, const Card* card) {
    std::string name = WriteCard(*card);
    for (int number = 1;; ++number) {
        const std::string numbered = name + "#" + std::to_string(number);
        if (FindCard(game, numbered) == card) return numbered;
    }
}

}  // namespace

Ending EndingOf(SolitaireType type) {
    const Won won = ReadWonGame(type);
    const auto game = DealtGame(type, won.number);
    Ending ending;
    if (won.steps.empty()) {
        // Memory: all pairs but two are gone.
        std::map<Rank, std::vector<Card*>> ranks;
        for (const auto* place : game->AllContainers()) {
            if (Card* card = place->TopCard()) ranks[card->Rank].push_back(card);
        }
        for (const auto& [rank, cards] : ranks) {
            if (rank == ranks.rbegin()->first) break;
            for (Card* card : cards) game->CardClicked(card);
        }
        ending.board = WriteBoard(*game);
        return ending;
    }
    const size_t played = won.steps.size() - std::min(won.steps.size(), MOVES_LEFT);
    for (size_t i = 0; i < played; ++i) Play(*game, won.steps[i]);
    ending.board = WriteBoard(*game);
    for (size_t i = played; i < won.steps.size(); ++i) {
        const auto [card, destination] = Read(*game, won.steps[i]);
        // A card is named as the board shows it at that moment.
        ending.moves.push_back(card ? Ending::Move{NameOf(*game, card), WriteContainer(*destination)}
                                    : Ending::Move{});
        Play(*game, won.steps[i]);
    }
    return ending;
}
