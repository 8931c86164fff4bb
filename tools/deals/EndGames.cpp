/*
 * Finds the first deal of a type, counting from 1, that the search wins and a real game confirms,
 * and saves it as it stood shortly before the win. The solver gives the steps, Replay plays them
 * while a snapshot is taken at each callback, and one of the last snapshots is written as JSON
 * among the assets.
 */
#include "EndGames.h"

#include <cstdio>

#include "core/EnumName.h"
#include "core/PlayMode.h"
#include "core/SolitaireType.h"
#include "endgame/InGameStatistics.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/SourceTree.h"
#include "runtime/files/Json.h"
#include "search/Replay.h"
#include "search/Solver.h"
#include "storage/SaveLoadManager.h"
#include "storage/SavedGame.h"
#include "storage/SavedStats.h"
#include "storage/SavedUndos.h"

namespace {

// An even number, so that no card of a Memory game lies face up.
constexpr size_t ACTIONS_LEFT = 4;
constexpr int SECONDS_PLAYED = 60;

SavedGame Saved(const BaseGameController& game, int deal) {
    SavedStats stats = game.InGameStats->ToSaveFormat();
    stats.wasGamePlayed = true;
    stats.time = SECONDS_PLAYED;
    SavedGame saved("", PlayMode::RANDOM, game.SolitaireType, 0, "",
                    SaveLoadManager::PrepareCardsForSave(game), ToJson(stats), ToJson(SavedUndos{}), "", deal,
                    -1, -1, -1, -1, -1);
    saved.timestamp = 0;  // every run writes the same files
    return saved;
}

// There is no upper limit, so this goes on until a deal is won both in the search and in the
// replay. Of 100 snapshots it returns index 95, four before the last. With fewer than five the
// index wraps round and at() throws.
SavedGame NearItsWin(SolitaireType type, Solver& solver) {
    for (int deal = 1;; ++deal) {
        const SearchResult result = solver.Solve(type, deal);
        if (!result.isWon) continue;
        const auto game = Deal(type, deal);
        std::vector<SavedGame> states;
        if (Replay(*game, result.steps, [&] { states.push_back(Saved(*game, deal)); }))
            return states.at(states.size() - 1 - ACTIONS_LEFT);
    }
}

}  // namespace

void WriteEndGame(SolitaireType type) {
    Solver solver;
    const SavedGame saved = NearItsWin(type, solver);
    WriteFileSafely(SourceTree() / "assets" / (SaveLoadManager::Debug_EndGameName(type) + ".txt"),
                    ToJson(saved));
    std::printf("%s: deal %d\n", EnumName(type).c_str(), saved.seedNumber);
}
