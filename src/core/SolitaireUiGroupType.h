// The groups of games in the lists of games.
#pragma once

enum class SolitaireUiGroupType : int {
    KLONDIKE = 0,
    SPIDER = 1,
    FREECELL = 2,
    FORTY_THIEVES = 4,
    YUKON = 5,
    GOLF = 6,
    PYRAMID = 7,
    MEMORY = 8,
    TRIPEAKS = 9,
    EIGHTOFF = 10,
    SCORPION_MARISEL = 11,
    MORE_SOLITAIRE = 12,
    MORE_SPIDER = 13,
    VEGAS = 14,
    SCORPION_DREVIK_APP = 15,
};
