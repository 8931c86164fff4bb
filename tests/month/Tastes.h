// What differs in the month from edition to edition.
#pragma once

#include "month/Ledger.h"

enum class ApplicationType : int;

struct Tastes {
    bool Has(PlayMode mode) const { return modes.contains(mode); }

    ApplicationType edition;
    std::set<PlayMode> modes;  // all that the edition offers
    std::vector<ThemeReward> ladder;
    SolitaireType favourite, second;  // both have challenges; the second also has solvable deals
    SolitaireType withWand;           // in which the wand finds a move from the start
    // The other games that the player tries, a few at a time. Between them the editions try every game.
    std::vector<SolitaireType> won, lost;
    Language leftToRight, rightToLeft;
    bool completesJourney = false;  // which takes as long as half the month
};

const std::vector<Tastes>& TastesOfAllEditions();
