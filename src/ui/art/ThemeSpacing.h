// How closely the cards of a deck may lie, as fractions of the card's height.
#pragma once

struct ThemeSpacing {
    float marginBetweenRevealedCard = 0.32f;
    float minMarginBetweenHiddenCards = 0;
    float minMarginBetweenVisibleUndraggableCards = 0;
    float marginInPiramidBetweenCardsRows = 0.33f;
    float marginInTripeaksBetweenCardsRows = 0.37f;

    template <class V>
    void Fields(V&& visit) {
        visit("marginBetweenRevealedCard", marginBetweenRevealedCard);
        visit("minMarginBetweenHiddenCards", minMarginBetweenHiddenCards);
        visit("minMarginBetweenVisibleUndraggableCards", minMarginBetweenVisibleUndraggableCards);
        visit("marginInPiramidBetweenCardsRows", marginInPiramidBetweenCardsRows);
        visit("marginInTripeaksBetweenCardsRows", marginInTripeaksBetweenCardsRows);
    }
};
