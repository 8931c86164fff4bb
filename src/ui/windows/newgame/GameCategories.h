// The games of an edition in the groups in which the list of all games shows them.
#pragma once

#include "runtime/Standard.h"

enum class ApplicationType : int;
enum class SolitaireType : int;
enum class SolitaireUiGroupType : int;

struct GameCategory {
    SolitaireUiGroupType Group;
    std::vector<SolitaireType> Games;
};

const std::vector<GameCategory>& CategoriesOf(ApplicationType edition);
