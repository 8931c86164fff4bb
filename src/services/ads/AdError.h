// How the services of advertising and consent fail.
#pragma once

#include "runtime/Standard.h"

struct AdError {
    int code = 0;
    std::optional<std::string> message;
};

// Thrown at the start of a mediation for which the settings name no units: the game then runs without ads.
struct AdsNotSetUp : std::runtime_error {
    AdsNotSetUp() : std::runtime_error("the settings name no ad units") {}
};
