// Boards as text: one container a line, its cards from the bottom to the top, face-down ones in brackets.
//
//     stock: (2D) (7D)
//     waste: 9C
//     foundation 0: AH 2H
//     pile 0: (KD) QC JD
//     pile 1: -
//
// Of cards that look alike, QC#2 is the second one in the order of the lines.
#pragma once

#include "engine/controllers/BaseGameController.h"
#include "storage/SavedGame.h"

std::string WriteCard(const AbstractCard& card);                   // "QC", "(QC)"
std::string WriteContainer(const BaseSolitaireObject& container);  // "pile 3"
std::string WriteBoard(const BaseGameController& game);
// The game's containers in the order of the lines.
std::vector<BaseSolitaireObject*> ContainersInOrder(const BaseGameController& game);

// All these throw std::invalid_argument with a reason.
Card* FindCard(const BaseGameController& game, std::string_view name);
BaseSolitaireObject* FindContainer(const BaseGameController& game, std::string_view name);
// A game of that type with exactly this board, as if it had been saved. Containers not named are empty.
std::shared_ptr<SavedGame> ReadBoard(SolitaireType type, const std::string& text);
// Whether it was written by hand, perhaps with a part of the cards only.
bool IsWrittenBoard(const SavedGame& game);
