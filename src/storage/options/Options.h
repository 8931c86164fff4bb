// Every setting that the player can change, as it is stored. They are listed in Options.inc; only
// OptionsManager changes them.
#pragma once

#include "localization/Language.h"
#include "runtime/Standard.h"
#include "storage/options/CompactMenuMode.h"
#include "storage/options/OrientationMode.h"
#include "storage/options/SolitaireTypeOptions.h"

struct Options {
#define OPTION(type, name, stored, forNew, forOld) type name = forOld;
#include "storage/options/Options.inc"

    // The values of a new player.
    void Initialize(std::vector<::SolitaireTypeOptions> solitaireTypeOptions);

    template <class V>
    void Fields(V&& visit) {
#define OPTION(type, name, stored, forNew, forOld) visit(#stored, name);
#include "storage/options/Options.inc"
    }
};
