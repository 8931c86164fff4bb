/*
 * Supplies a won game for each type that needs one and replays it step by step. Games come from a
 * list file, and a type missing there is solved by search, its steps being taken from the undo
 * history of a replay. Both sources give the same short texts, which are turned back into cards
 * and places on the current board. Steps therefore have to be played in order, each read only when
 * its turn comes.
 */
#include "support/WonGames.h"

#include <fstream>
#include <iterator>

#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "core/common/GameFamily.h"
#include "engine/UndoManager.h"
#include "engine/cards/ContainerType.h"
#include "harness/SourceTree.h"
#include "search/Replay.h"
#include "search/Solver.h"

namespace {

// Played in the real game, whose undo history then says which steps it took.
WonGame FindWonGame(SolitaireType type) {
    Solver solver;
    SearchResult result;
    // The number is raised before each search, so deals are tried from 1 upwards. There is no
    // upper limit: a type that the solver never wins would keep the loop running.
    WonGame won{type, 0, {}};
    while (!result.isWon) result = solver.Solve(type, ++won.number);
    const auto game = DealtGame(type, won.number);
    Replay(*game, result.steps);
    for (const UndoRecord& record : game->UndoManager->UndoRecords) {
        // One step of the player can leave several records, and only the one that ends the
        // sequence is written down.
        if (!record.IsEndOfSequence()) continue;
        if (record.WasStockRedealed)
            won.steps.emplace_back("R");
        else if (record.OriginContainer->ContainerType == ContainerType::STOCK)
            won.steps.emplace_back("S");
        else
            won.steps.push_back(PlaceName(record.OriginContainer) + "." +
                                std::to_string(record.CardOriginPosition) + ">" +
                                PlaceName(record.DestinationContainer));
    }
    return won;
}

}  // namespace

std::vector<WonGame> ReadWonGames() {
    std::vector<WonGame> games;
    // If the file cannot be opened no line is read, and every type but Memory is searched for,
    // which gives the same kind of result more slowly.
    std::ifstream file(SourceTree() / "tests/support/won-games.txt");
    for (std::string line; std::getline(file, line);) {
        std::istringstream words(line);
        std::string name;
        int number = 0;
        // A line holds the type, the number of the deal and then the steps, separated by blanks.
        words >> name >> number;
        const std::vector<std::string> steps{std::istream_iterator<std::string>(words), {}};
        games.push_back({EnumValue<SolitaireType>(name).value(), number, steps});
    }
    for (const SolitaireType type : EnumMembers<SolitaireType>()) {
        const bool isListed = std::ranges::find(games, type, &WonGame::type) != games.end();
        if (!isListed && FamilyOf(type) != SolitaireFamily::MEMORY) games.push_back(FindWonGame(type));
    }
    return games;
}

// In P3.2>F0 the arrow is at index 4, so P3.2 names the card and F0 the destination. S and R have
// no arrow and give two nulls.
std::pair<Card*, BaseSolitaireObject*> ReadStep(const BaseGameController& game, const std::string& step) {
    const size_t arrow = step.find('>');
    if (arrow == std::string::npos) return {nullptr, nullptr};
    return {FindCardAt(game, step.substr(0, arrow)), FindPlace(game, step.substr(arrow + 1))};
}

// S needs a card on the stock. Any other text without an arrow is played as a tap on the empty
// stock.
void PlayStep(BaseGameController& game, const std::string& step) {
    const auto [card, destination] = ReadStep(game, step);
    if (card)
        game.MoveCardToContainer(destination, card);
    else if (step == "S")
        game.CardClicked(FindPlace(game, "S")->TopCard());
    else
        game.StockClicked();
}

// Empty places are skipped, and cards of one rank stay in the order of their containers.
std::map<Rank, std::vector<Card*>> TopCardsByRank(BaseGameController& game) {
    std::map<Rank, std::vector<Card*>> ranks;
    for (const auto* place : game.AllContainers()) {
        if (Card* card = place->TopCard()) ranks[card->Rank].push_back(card);
    }
    return ranks;
}
