// One step of the undo history.
#pragma once

class BaseGameController;
class BaseSolitaireObject;
class Card;
struct SavedUndo;
enum class ScoreableAction : int;

struct UndoRecord {
    // Only whether Numerator is 0 matters: such a record opened its action, and taking it back ends the undo.
    bool IsEndOfSequence() const { return Numerator == 0; }
    SavedUndo ToSaveFormat() const;

    BaseSolitaireObject* OriginContainer = nullptr;
    ::Card* Card = nullptr;                          // for a run, its lowest card
    std::optional<bool> WasPreviousCardFacingFront;  // the card below it; none when there was none
    bool WasStockRedealed = false;
    std::optional<ScoreableAction> ScoreableActions;
    int Numerator = 0;
    BaseSolitaireObject* DestinationContainer = nullptr;
    std::vector<::Card*> CardsMoved;
    int CardOriginPosition = 0;
    bool IsMagicWandMove = false;
    bool CardOriginallyFacingFront = true;
    // The cards of this magic-wand record go back without closing the movement sequence.
    bool ShouldNotWaitForEndOfSequenceToAddCardToTop = false;
};
