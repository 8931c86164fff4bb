// All that texts need to know about the running game. Since they ask only here, the packs can be tested
// without a game.
#pragma once

#include "runtime/Standard.h"

enum class ApplicationType : int;
struct JourneyLevel;

struct Surroundings {
    bool isPortrait = false;
    std::string statsTextColor;
    std::shared_ptr<const JourneyLevel> journeyLevel;  // the one being played
    ApplicationType edition{};
    std::string supportAddress, privacyAddress, shareLink;

    static Surroundings Now();
};
