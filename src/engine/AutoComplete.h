// A game that plays itself to its end: its steps and the pauses between them.
#pragma once

class BaseGameController;

enum class AutoCompleteKind { GENERAL, KLONDIKE, SPIDER, SCORPION };

class AutoComplete {
  public:
    explicit AutoComplete(AutoCompleteKind kind);

    // Seconds until the next step.
    float Pause() const { return _pause; }
    // What is left of the pause at this time of the game.
    float PauseLeft(float time) const { return std::max(0.0f, _lastStep + _pause - time); }
    // Whether the next step waits for the cards of this one instead. They take about as long as the pause.
    bool WaitsForCards() const;
    void PlayStep(BaseGameController& game);

  private:
    AutoCompleteKind _kind;
    float _pause;
    float _pauseAfterMove;
    float _lastStep = 0;  // its time in the game
};
