// How cards move on the screen. A caller names only what is unusual:
//
//     AddCardsToTop(pile, cards, {.delay = 0.1f, .isUndo = true});
#pragma once

enum class CardsMovementType : int;

struct Flight {
    bool hasSound = false;      // the first card makes the sound of its destination
    float delay = 0;            // seconds before the first card
    std::vector<float> gaps{};  // seconds after each card; the last one holds for all that follow
    CardsMovementType path{};   // straight
    bool isWaitedFor = true;    // no later sequence begins before the cards have landed
    bool isFollowUp = false;    // the game moves them automatically
    bool isUndo = false;
    bool isMagicWandMove = false;
    int originPosition = 0;  // of the first card in the container that it leaves, for the wand's drawing
};
