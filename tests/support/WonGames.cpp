#include "support/WonGames.h"

#include <fstream>
#include <iterator>

#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "harness/SourceTree.h"

std::vector<WonGame> ReadWonGames() {
    std::vector<WonGame> games;
    std::ifstream file(SourceTree() / "tests/support/won-games.txt");
    for (std::string line; std::getline(file, line);) {
        std::istringstream words(line);
        std::string name;
        int number = 0;
        words >> name >> number;
        const std::vector<std::string> steps{std::istream_iterator<std::string>(words), {}};
        games.push_back({EnumValue<SolitaireType>(name).value(), number, steps});
    }
    return games;
}

std::pair<Card*, BaseSolitaireObject*> ReadStep(const BaseGameController& game, const std::string& step) {
    const size_t arrow = step.find('>');
    if (arrow == std::string::npos) return {nullptr, nullptr};
    return {FindCardAt(game, step.substr(0, arrow)), FindPlace(game, step.substr(arrow + 1))};
}

void PlayStep(BaseGameController& game, const std::string& step) {
    const auto [card, destination] = ReadStep(game, step);
    if (card)
        game.MoveCardToContainer(destination, card);
    else if (step == "S")
        game.CardClicked(FindPlace(game, "S")->TopCard());
    else
        game.StockClicked();
}

std::map<Rank, std::vector<Card*>> TopCardsByRank(BaseGameController& game) {
    std::map<Rank, std::vector<Card*>> ranks;
    for (const auto* place : game.AllContainers()) {
        if (Card* card = place->TopCard()) ranks[card->Rank].push_back(card);
    }
    return ranks;
}
