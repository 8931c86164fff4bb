// The undo history of a saved game, the oldest record first.
#pragma once

#include "runtime/Standard.h"

// A number that is missing in a stored text reads as 0, even in the fields where -1 stands for none.
struct SavedUndo {
    int cardId = 0;
    int container = 0;  // ContainerType
    int containerId = 0;
    char wasPreviousCardFacingFront = 'N';  // T, F, or N for none
    bool _wasStockRedealed = false;
    int scoreableActions = 0;  // ScoreableAction, -1 for none
    int numerator = 0;
    int destContainer = 0;    // ContainerType, 0 for none
    int destContainerId = 0;  // -1 for none
    std::vector<int> cardsMovedIds;
    bool isMagicWandMove = false;
    int cardOriginPosition = 0;
    bool cardOriginallyFacingFront = false;
    bool shouldNotWaitForEndOfSequenceToAddCardToTop = false;

    template <class V>
    void Fields(V&& visit) {
        visit("cardId", cardId);
        visit("container", container);
        visit("containerId", containerId);
        visit("wasPreviousCardFacingFront", wasPreviousCardFacingFront);
        visit("_wasStockRedealed", _wasStockRedealed);
        visit("scoreableActions", scoreableActions);
        visit("numerator", numerator);
        visit("destContainer", destContainer);
        visit("destContainerId", destContainerId);
        visit("cardsMovedIds", cardsMovedIds);
        visit("isMagicWandMove", isMagicWandMove);
        visit("cardOriginPosition", cardOriginPosition);
        visit("cardOriginallyFacingFront", cardOriginallyFacingFront);
        visit("shouldNotWaitForEndOfSequenceToAddCardToTop", shouldNotWaitForEndOfSequenceToAddCardToTop);
    }
};

struct SavedUndos {
    std::vector<SavedUndo> savedUndos;

    template <class V>
    void Fields(V&& visit) {
        visit("savedUndos", savedUndos);
    }
};
