// Every text and builder of a language by its name, for tests that are driven by data.
#pragma once

#include "localization/BaseLocalization.h"
#include "localization/Surroundings.h"

using Arguments = std::vector<std::string>;

struct Wording {
    std::string name;
    bool isFixed;  // one of Texts.inc
    // Throws on arguments that don't fit.
    std::function<std::string(const BaseLocalization&, const Arguments&)> say;
    // Enough of them to reach every case of every language.
    std::vector<Arguments> samples;
};

const std::vector<Wording>& AllWordings();
const Wording& FindWording(const std::string& name);  // throws on an unknown name

// What this program has in place of a running game.
Surroundings& TestSurroundings();
void ResetSurroundings();
// "REVEAL_2 rank=KING suits=HEART+SPADE moves=40 time=90 highest=TEN"; all but the type may be left out.
void PlayJourneyLevel(const std::string& description);

std::vector<std::string> Split(const std::string& text, char separator);
