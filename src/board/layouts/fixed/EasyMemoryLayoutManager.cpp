/*
 * Moves the last portrait line by one column, replacing the parent's two.
 */
#include "board/layouts/fixed/EasyMemoryLayoutManager.h"

void EasyMemoryLayoutManager::SetSolitaireTypeDependentParameters() {
    MemoryLayoutManager::SetSolitaireTypeDependentParameters();
    // Centres four cards in six columns; must follow the parent's call.
    _lastLineNumberOfCardsOffset = 1;
}
