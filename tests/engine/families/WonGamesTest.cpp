// One won game of every type, from the deal to the end.
#include <gtest/gtest.h>

#include <fstream>

#include "core/EnumName.h"
#include "endgame/InGameStatistics.h"
#include "engine/UndoManager.h"
#include "harness/SourceTree.h"
#include "support/Board.h"

namespace {

// S taps the stock, R the empty one, P3.2>F0 moves a card with those on it.
void Play(BaseGameController& game, const std::string& step) {
    ASSERT_EQ(game.GameState, SolitaireGameState::DURING_GAME);
    if (step == "S") {
        game.CardClicked(FindPlace(game, "S")->TopCard());
    } else if (step == "R") {
        game.StockClicked();
    } else {
        const size_t arrow = step.find('>');
        Card* card = FindCardAt(game, step.substr(0, arrow));
        BaseSolitaireObject* destination = FindPlace(game, step.substr(arrow + 1));
        const auto zones = game.GetDropZones(card);
        ASSERT_TRUE(game.IsDraggable(card)) << WriteBoardInOneLine(game);
        ASSERT_NE(std::find(zones.begin(), zones.end(), destination), zones.end())
            << WriteBoardInOneLine(game);
        game.MoveCardToContainer(destination, card, true, false);
    }
}

TEST(WonGames, ThereIsOneOfEveryTypeThatCanBeUndone) {
    std::ifstream file(SourceTree() / "tests/support/won-games.txt");
    std::set<SolitaireType> won;
    for (std::string line; std::getline(file, line);) {
        std::istringstream words(line);
        std::string name;
        int number = 0;
        words >> name >> number;
        SCOPED_TRACE(name + ", deal " + std::to_string(number));
        const SolitaireType type = EnumValue<SolitaireType>(name).value();
        const std::vector<std::string> steps{std::istream_iterator<std::string>(words), {}};

        const auto game = DealtGame(type, number);
        const std::string deal = WriteBoardInOneLine(*game);
        for (size_t i = 0; i + 1 < steps.size() && !HasFailure(); ++i) {
            SCOPED_TRACE("step " + std::to_string(i) + ": " + steps[i]);
            Play(*game, steps[i]);
        }
        while (!game->UndoManager->UndoRecords.empty()) game->PerformUndo();
        EXPECT_EQ(WriteBoardInOneLine(*game), deal);
        for (size_t i = 0; i < steps.size() && !HasFailure(); ++i) Play(*game, steps[i]);
        EXPECT_EQ(game->GameState, SolitaireGameState::GAME_FINISHED);
        won.insert(type);
    }
    // Memory needs no search: the test looks at the hidden cards.
    for (const SolitaireType type : {SolitaireType::MEMORY, SolitaireType::EASY_MEMORY}) {
        const auto game = DealtGame(type, 1);
        std::map<Rank, std::vector<Card*>> ranks;
        for (const auto* place : game->AllContainers()) {
            if (Card* card = place->TopCard()) ranks[card->Rank].push_back(card);
        }
        for (const auto& [rank, cards] : ranks) {
            for (Card* card : cards) game->CardClicked(card);
        }
        EXPECT_EQ(game->GameState, SolitaireGameState::GAME_FINISHED);
        EXPECT_EQ(game->InGameStats->Moves, 0);
        won.insert(type);
    }
    EXPECT_EQ(won.size(), EnumMembers<SolitaireType>().size());
}

}  // namespace
