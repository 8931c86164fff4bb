// Boards laid and read as text, to try single moves:
//
//     P0 kd 9S 8H | P3 K..2S | F1 AC | C0 5D | S 2h 3h | W 7S
//
// P pile, F foundation, C cell, S stock, W waste; cards from the bottom up, in small letters while face down;
// K..2S is a whole run. Places without cards are left out.
#pragma once

#include "engine/controllers/BaseGameController.h"

class Board {
  public:
    Board(SolitaireType type, const std::string& text, PlayMode mode = PlayMode::RANDOM);

    BaseSolitaireObject* At(const std::string& place) const;
    // "P3" is the top card of pile 3, "P3.0" its lowest.
    Card* CardAt(const std::string& place) const;

    // As a drop and as a tap of the player. Everything that follows is done on return.
    void Move(const std::string& from, const std::string& to);
    void Tap(const std::string& place);
    void Undo() { Game->PerformUndo(); }

    // Where the card may go, like "P1 F0", and which of these a tap takes ("" for none).
    std::string Zones(const std::string& place) const;
    std::string Choice(const std::string& place) const;
    std::string Text() const;
    bool IsWon() const { return Game->GameState == SolitaireGameState::GAME_FINISHED; }

    std::shared_ptr<BaseGameController> Game;

  private:
    std::vector<std::unique_ptr<Card>> _cards;
};

std::string CardText(const Card* card);
std::string PlaceName(const BaseSolitaireObject* place);
BaseSolitaireObject* FindPlace(const BaseGameController& game, const std::string& name);
std::string BoardText(const BaseGameController& game);
std::shared_ptr<BaseGameController> DealtGame(SolitaireType type, int number);
