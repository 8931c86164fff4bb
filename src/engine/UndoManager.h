// The undo history of a game: one record per card step, taken back one whole action at a time.
#pragma once

#include "engine/UndoRecord.h"

struct LiftedByWand;
struct SavedUndos;

class UndoManager {
  public:
    explicit UndoManager(BaseGameController* game) : _game(game) {}

    // Both are called before anything changes. A record that opens no action belongs to the one before it.
    void RecordUndo(BaseSolitaireObject* destination, Card* card, bool isNewSequence,
                    std::optional<ScoreableAction> scoreableActions, const LiftedByWand* lifted = nullptr);
    void RecordFlipUndo(Card* card, bool isNewSequence);

    // Takes the newest action back.
    void PerformUndo();

    SavedUndos ToSaveFormat() const;
    // Restores a saved history; one that doesn't fit the cards gives an empty one.
    void PopulateFromLoad(const SavedUndos& savedData, const std::vector<Card*>& loadedCards);

    std::vector<UndoRecord> UndoRecords;  // newest last

  private:
    UndoRecord& Push(Card* card, bool isNewSequence);
    void RevertRecords();
    // Forgets all but the first LEFT; ends the undo.
    void ForgetRecords(size_t left);
    void RevertFlip(const UndoRecord& record);
    void RevertCards(const UndoRecord& record);
    void PutCardsBack(const UndoRecord& current);
    void TurnFaceDown(Card* card, bool shouldHighlight, bool isMagicWandMove);
    bool ShouldHighlightFlippedCard() const;
    std::optional<UndoRecord> ReadRecord(const struct SavedUndo& saved,
                                         const std::unordered_map<int, Card*>& cards) const;

    BaseGameController* _game;
    // During an undo: the cards taken off the board and not yet put back, the record whose origin will
    // receive them, and the last one whose cards were taken.
    std::vector<Card*> _cardsToUndo;
    int _cardToUndoOrigPostion = 0;
    const UndoRecord* _previousUndoMove = nullptr;
    const UndoRecord* _currentUndoMove = nullptr;
    std::vector<std::vector<Card*>> _spareLists;  // of records taken back, for the next ones

    static inline int _sequencesNumerator = 0;
};
