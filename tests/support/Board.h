// A game without a screen whose board is laid from a text (harness/BoardText.h), to try single moves. Its
// cards need not come from one deck.
//
// Moves name a container by its first letter and its number: P3, F0, C1, S, W.
#pragma once

#include "core/PlayMode.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/BoardText.h"

std::string PlaceName(const BaseSolitaireObject* place);
BaseSolitaireObject* FindPlace(const BaseGameController& game, const std::string& name);
// "P3" is the top card of pile 3, "P3.0" its lowest.
Card* FindCardAt(const BaseGameController& game, const std::string& place);
std::shared_ptr<BaseGameController> DealtGame(SolitaireType type, int number);

class Board {
  public:
    Board(SolitaireType type, const std::string& text, PlayMode mode = PlayMode::RANDOM);

    BaseSolitaireObject* At(const std::string& place) const;
    Card* CardAt(const std::string& place) const { return FindCardAt(*Game, place); }

    // Like a drop and a tap by the player. Everything that follows is done on return.
    void Move(const std::string& from, const std::string& to);
    void Tap(const std::string& place);
    void Undo() { Game->PerformUndo(); }

    // Where the card may go, like "P1 F0", and which of these a tap takes ("" for none).
    std::string Zones(const std::string& place) const;
    std::string Choice(const std::string& place) const;
    std::string Text() const { return WriteBoardInOneLine(*Game); }
    bool IsWon() const { return Game->GameState == SolitaireGameState::GAME_FINISHED; }

    std::shared_ptr<BaseGameController> Game;

  private:
    std::vector<std::unique_ptr<Card>> _cards;
};
