/*
 * Gives a pile its view and measures the face-up run on its top.
 */
#include "engine/cards/Pile.h"

#include "board/views/PileUIConnector.h"
#include "engine/CurrentScreen.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Runs.h"
#include "ui/hub/UiManager.h"

Pile::Pile(int id) : BaseSolitaireObject(::ContainerType::PILE, id) {
    if (UiManager* screen = CurrentScreen()) _pileUIConnector = screen->CreateUIPile(this);
}

BaseSolitaireObjectUIConnector* Pile::UIConnector() const { return _pileUIConnector.get(); }

int Pile::NumberOfRevealedCardsOrderedBySuit() const {
    if (Cards.empty() || !Cards.back()->IsFacingFront) return 0;
    int count = 1;
    // Walks down from the top: a nine, seven, six and five of hearts, all face up, count 3,
    // because the nine breaks the run.
    for (size_t i = Cards.size() - 1; i > 0; --i, ++count) {
        if (!Cards[i - 1]->IsFacingFront || !LiesInOrder(Cards[i - 1], Cards[i])) break;
    }
    return count;
}
