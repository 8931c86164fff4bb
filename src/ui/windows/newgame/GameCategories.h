// The games of an edition in the groups in which the list of all games shows them.
#pragma once

#include "core/ApplicationType.h"
#include "core/SolitaireType.h"
#include "core/SolitaireUiGroupType.h"
#include "runtime/Standard.h"

struct GameCategory {
    SolitaireUiGroupType Group;
    std::vector<SolitaireType> Games;
};

const std::vector<GameCategory>& CategoriesOf(ApplicationType edition);
