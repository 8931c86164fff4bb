// What the events about a game, and about an advertisement in one, begin with.
#pragma once

#include "core/GameStartupData.h"
#include "telemetry/wendle/WendleEventData.h"

struct AdData;

struct WendleGameProps {
    explicit WendleGameProps(const GameStartupData& game);
    // The values of the game that the advertisement belongs to.
    explicit WendleGameProps(const AdData& ad);

    // A new event with these values, and with the screen, the options and the wands of this moment.
    WendleEventData Event(const char* eventType) const;

    std::string uuid;
    SolitaireType type{};
    int seed = 0;
    PlayMode mode{};
    bool isLoaded = false;  // from the manual slot
};
