// The first values of every event about a game, or about an advertisement in one.
#pragma once

#include "core/GameStartupData.h"
#include "telemetry/wendle/WendleEventData.h"

struct AdData;

struct WendleGameProps {
    explicit WendleGameProps(const GameStartupData& game);
    // The values of the game that the advertisement belongs to.
    explicit WendleGameProps(const AdData& ad);

    // A new event with these values, and with the current screen, options and wands.
    WendleEventData Event(const char* eventType) const;

    std::string uuid;
    SolitaireType type{};
    int seed = 0;
    PlayMode mode{};
    bool isLoaded = false;  // from the manual slot
};
