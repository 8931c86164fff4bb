// One won game of every type, from the deal to the end.
#include <gtest/gtest.h>

#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "core/common/Lists.h"
#include "endgame/InGameStatistics.h"
#include "engine/UndoManager.h"
#include "support/WonGames.h"

namespace {

// Plays the step only if a player could.
void Play(BaseGameController& game, const std::string& step) {
    ASSERT_EQ(game.GameState, SolitaireGameState::DURING_GAME);
    if (const auto [card, destination] = ReadStep(game, step); card) {
        ASSERT_TRUE(game.IsDraggable(card)) << WriteBoardInOneLine(game);
        ASSERT_TRUE(Contains(game.GetDropZones(card), destination)) << WriteBoardInOneLine(game);
    }
    PlayStep(game, step);
}

TEST(WonGames, ThereIsOneOfEveryTypeThatCanBeUndone) {
    std::set<SolitaireType> won;
    for (const auto& [type, number, steps] : ReadWonGames()) {
        SCOPED_TRACE(EnumName(type) + ", deal " + std::to_string(number));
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
        for (const auto& [rank, cards] : TopCardsByRank(*game)) {
            for (Card* card : cards) game->CardClicked(card);
        }
        EXPECT_EQ(game->GameState, SolitaireGameState::GAME_FINISHED);
        EXPECT_EQ(game->InGameStats->Moves, 0);
        won.insert(type);
    }
    EXPECT_EQ(won.size(), EnumMembers<SolitaireType>().size());
}

}  // namespace
