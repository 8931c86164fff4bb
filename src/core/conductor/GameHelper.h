// Plays games to their end once the player has accepted the offer: one timed routine per kind of game.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class BaseGameController;
enum class AutoCompleteKind;

class GameHelper : public Component {
  public:
    void Woken() override;

    // Each of these restarts its routine if it is already running.
    void RunGeneralAutocomplete();
    void RunKlondikeAutoComplete();
    void RunSpiderAutoComplete();
    void RunScorpionAutoComplete();
    void StopAllAutocompleteRoutines();

  private:
    Routine GeneralAutocomplete(std::shared_ptr<BaseGameController> game);
    Routine KlondikeAutoComplete(std::shared_ptr<BaseGameController> game);
    // For Spider and Scorpion, which go at the pace of the cards' flights.
    Routine PacedAutoComplete(std::shared_ptr<BaseGameController> game, AutoCompleteKind kind);

    Running _general, _klondike, _spider, _scorpion;
};
