// The counters of the running game: score, moves, undos, time. Everything that scores passes through here.
#pragma once

#include "engine/rules/ScoreRules.h"

class BaseSolitaireObject;
class Card;
struct SavedStats;
enum class ScoreableAction : int;
enum class SolitaireType : int;

class InGameStatistics {
  public:
    InGameStatistics(SolitaireType solitaireType, const ScoreRules& scoreRules);

    // Called before the card leaves its container.
    void RecordMove(const BaseSolitaireObject* destination, const Card* card, bool countAsMove);
    void RecordSingleMove();
    void RecordMultipleCardsGoingToFoundation(ScoreableAction scoreableAction, bool isUndo);
    void RecordStockRedeal();
    void RecordUndoForStockRedeal();
    void RecordUndoRequested();
    void RecordHintRequested() { ++Hints; }
    void RecordMagicWandRequested() { ++UsedMagicWands; }
    void RecordAutocompleteStarted() { UsedAutocomplete = true; }
    void RecordNoMoreMoves() { ReachedNoMoreMoves = true; }
    void IncreaseAllowedStockRedeals() { ++ExtraAllowedStockRedeals; }

    void UpdateTimer(int seconds) { Timer = seconds; }
    void UpdatePreciseTimer(float seconds) { PreciseTimer = seconds; }
    void TimerStarted() { MarkAsPlayed(); }

    void NullifyNegativeScoreIfNeeded();
    // The score including what earlier Vegas games left behind.
    int CumulativeScore() const;

    SavedStats ToSaveFormat() const;
    void PopulateFromLoad(const SavedStats& savedStats);

    int Score;
    int Moves = 0;
    int Hints = 0;
    int Undos = 0;
    int StockRedeals = 0;
    int ExtraAllowedStockRedeals = 0;  // granted during the game, on top of the rules' limit
    int StockRedealsBeforeAutocomplete = 0;
    float PreciseTimer = 0;  // seconds
    int Timer = 0;           // whole seconds
    bool WasGamePlayed;
    bool UsedAutocomplete = false;
    bool ReachedNoMoreMoves = false;
    int UsedMagicWands = 0;

  private:
    void MarkAsPlayed();
    // Shows what has changed, and has it stored.
    void GameChanged() const;

    SolitaireType _solitaireType;
    ScoreRules _scoreRules;
};
