// Puts the player's progress into states that would take a long time to reach by playing.
#pragma once

#include "runtime/Standard.h"

namespace progress_controls {

// --- Story albums

void ResetAlbums();
// Puts the player at that card of the first album, with no album completed.
void SetFirstAlbumAt(int card, int pieces);
// Puts the player at the last card of the last album; with its sixth piece that album counts as completed
// too.
void SetLastAlbumAt(int pieces);

// --- Masters Way

void UnlockBonusLevelsOfAllGames();

// --- The ladder of themes

// Does nothing for a level that the ladder doesn't have.
void SetOneWinBefore(int level);
void SetLadderLevel(int level);

// --- Magic wand

void EndWandCooldown();

// --- Numbers that are typed in

struct NumberEntry {
    // Applies the text when it is a number within the limits, and logs what came of it.
    void Submit(const std::string& text) const;

    int lowest = 0, highest = 0;
    std::function<void(int)> apply;
    std::string refusal;
    std::string lastLine = {};
    // What the field shows at first.
    std::optional<int> current = {};
};
NumberEntry JourneyLevel();
NumberEntry LadderLevel();
NumberEntry WandsNumber();
NumberEntry WandsMode();
NumberEntry WandsRefillAmount();
NumberEntry WandsRefillTimes();
NumberEntry WandsRefillCooldown();
NumberEntry AbTestId();

}  // namespace progress_controls
