/*
 * Widens the landscape row by 0.7 of a card over the parent's 2.5, as a fan of three cards needs
 * two extra steps of 0.4.
 */
#include "board/layouts/klondike/DoubleKlondike3CardsLayoutManager.h"

#include "engine/rules/BaseGameRules.h"

void DoubleKlondike3CardsLayoutManager::SetSolitaireTypeDependentParameters() {
    DoubleKlondike1CardLayoutManager::SetSolitaireTypeDependentParameters();
    _horizontalNumberOfElements = _isPortrait ? static_cast<float>(Rules().PilesAmount)
                                              : static_cast<float>(Rules().FoundationsAmount) + 3.2f;
}
