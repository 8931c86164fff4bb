/*
 * Replaces the forOld defaults of the listed settings with the forNew ones for a new player.
 */
#include "storage/options/Options.h"

#include "core/Constants.h"

void Options::Initialize(std::vector<::SolitaireTypeOptions> solitaireTypeOptions) {
#define OPTION(type, name, stored, forNew, forOld) name = forNew;
#include "storage/options/Options.inc"
    SolitaireTypeOptions = std::move(solitaireTypeOptions);
}
