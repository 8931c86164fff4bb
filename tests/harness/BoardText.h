// Boards as text: one container per line, its cards from the bottom to the top, face-down ones in brackets.
//
//     stock: (2D) (7D)
//     waste: 9C
//     foundation 0: AH 2H
//     pile 0: (KD) QC JD
//     pile 1: -
//
// A | ends a line too, K..2S is a whole run and (K..2S) the same face down, so that a board fits into a row
// of a table: "stock: (2D) (7D) | pile 0: (KD) Q..9C".
//
// Of cards that look alike, QC#2 is the second one in the order of the lines.
#pragma once

#include "engine/controllers/BaseGameController.h"
#include "storage/SavedGame.h"

// One line of such a text.
struct WrittenContainer {
    struct Card {
        ::Suit suit;
        ::Rank rank;
        bool isFaceUp;
        auto operator<=>(const Card&) const = default;
    };
    std::string name;
    ContainerType type;
    int id;
    std::vector<Card> cards;
};

std::string WriteCard(const AbstractCard& card);                   // "QC", "(QC)"
std::string WriteContainer(const BaseSolitaireObject& container);  // "pile 3"
std::string WriteBoard(const BaseGameController& game);
// Without the empty containers.
std::string WriteBoardInOneLine(const BaseGameController& game);
// The game's containers in the order of the lines.
std::vector<BaseSolitaireObject*> ContainersInOrder(const BaseGameController& game);

// All of these throw std::invalid_argument with a reason.
Card* FindCard(const BaseGameController& game, std::string_view name);
BaseSolitaireObject* FindContainer(const BaseGameController& game, std::string_view name);
std::vector<WrittenContainer> ReadContainers(std::string text);
// A game of that type with exactly this board, as if it had been saved. Containers not named are empty.
std::shared_ptr<SavedGame> ReadBoard(SolitaireType type, const std::string& text);
// Whether it was written by hand, perhaps with only some of the cards.
bool IsWrittenBoard(const SavedGame& game);
