// Autocomplete, win and loss, and the point where no move is left.
#include "assist/hints/BaseHintManager.h"
#include "assist/hints/HintData.h"
#include "board/movement/Move.h"
#include "board/views/StockUIConnector.h"
#include "core/Singletons.h"
#include "core/conductor/GameHelper.h"
#include "core/conductor/GameManager.h"
#include "endgame/InGameStatistics.h"
#include "engine/UndoManager.h"
#include "engine/cards/Cell.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/scene/Guarded.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "ui/hub/UiManager.h"

// --- Autocomplete

bool BaseGameController::ShouldShowAutoComplete() { return IsAutoCompletePossible(); }

// A missing stock or waste counts as an empty one. Cards in cells don't stand in the way, as they
// aren't looked at. Once the state is AUTO_COMPLETE the answer is false, so this tells whether
// autocomplete can begin, not whether it is running.
bool BaseGameController::IsAutoCompletePossible() {
    return GameState == SolitaireGameState::DURING_GAME && Rules->IsAutoCompleteAllowed &&
           _playMode != ::PlayMode::ONBOARDING && (!Stock || Stock->IsEmpty()) &&
           (!Waste || Waste->IsEmpty()) && AreAllCardsInPilesRevealedAndInDescendingOrder();
}

// Suits and colours don't matter, and equal ranks may follow each other: 9, 9, 5 from the bottom
// up passes, 5, 9 doesn't. Empty piles and piles of one card pass without a comparison.
bool BaseGameController::AreAllCardsInPilesRevealedAndInDescendingOrder() const {
    for (const Pile* pile : Piles) {
        for (size_t i = 1; i < pile->Cards.size(); ++i) {
            const Card* below = pile->Cards[i - 1];
            if (!below->IsFacingFront || below->Rank < pile->Cards[i]->Rank) return false;
        }
    }
    return true;
}

// May be called again while autocomplete is already running. It doesn't ask
// IsAutoCompletePossible() itself, so that question belongs to the caller.
void BaseGameController::StartAutoComplete() {
    if (GameState != SolitaireGameState::DURING_GAME && GameState != SolitaireGameState::AUTO_COMPLETE)
        return;
    // Autocomplete would move cards on the board that the wand is still working with.
    if (IsMagicWandInProcess()) return;
    InGameStats->RecordAutocompleteStarted();
    // Set before the first step, because FinishPending() plays steps in this state alone, and the
    // foundation sound and the autoplay of obvious moves depend on it too.
    GameState = SolitaireGameState::AUTO_COMPLETE;
    if (Stock) {
        // The cast gives null both for a stock without a view and for a view of another kind, and
        // then there is no click to disable.
        if (auto* view = dynamic_cast<StockUIConnector*>(Stock->UIConnector())) view->DisableClick();
    }
    RunAutoComplete();
}

// A subclass can override this one to run another kind through the protected overload.
void BaseGameController::RunAutoComplete() { RunAutoComplete(AutoCompleteKind::GENERAL); }

// Each start gets a fresh AutoComplete, so nothing is carried over from an earlier run. Without a
// registry or helper no one drives the steps, and FinishPending() has to play them.
void BaseGameController::RunAutoComplete(AutoCompleteKind kind) {
    AutoComplete = ::AutoComplete(kind);
    const auto* registry = Singletons::Instance();
    GameHelper* helper = registry ? registry->GameHelper.get() : nullptr;
    if (helper) helper->StartAutoComplete(shared_from_this());
}

// Several flights may still land after the winning one. GameWon() leaves AUTO_COMPLETE, so they
// fail the first test and the win is declared once.
void BaseGameController::AutoCompleteMoveCompleted() {
    if (GameState == SolitaireGameState::AUTO_COMPLETE && IsGameWon()) GameWon();
}

// Takes the first foundation that accepts the card. On false the board is unchanged, so a caller
// can go on to another attempt.
bool BaseGameController::AttemptToMoveCardToFoundation(Card* card) {
    const auto foundations = GetFoundationsDropZonesForCard(card, false);
    if (foundations.empty()) return false;
    MoveCardToContainer(foundations.front(), card,
                        {.path = CardsMovementType::UPWARDS_ARC, .isWaitedFor = false});
    return true;
}

bool BaseGameController::AttemptToMoveCardToSameSuitPile(Card* card) {
    for (BaseSolitaireObject* zone : GetDropZones(card)) {
        // The test for emptiness comes first because an empty zone has no top card to compare
        // suits with.
        if (zone->IsEmpty() || zone->TopCard()->Suit != card->Suit) continue;
        MoveCardToContainer(zone, card);
        return true;
    }
    return false;
}

// Takes the first empty drop zone in the family's order, whatever its kind, so an empty cell or
// foundation among the zones would do as well as a pile.
bool BaseGameController::AttemptToMoveCardToEmptyPile(Card* card) {
    for (BaseSolitaireObject* zone : GetDropZones(card)) {
        if (zone->NotEmpty()) continue;
        MoveCardToContainer(zone, card);
        return true;
    }
    return false;
}

// --- Win and loss

bool BaseGameController::IsGameWon() {
    // In these two modes the goal of the chapter or level replaces the winning condition of the
    // rules. The base answers false to both questions, so a family that offers such a mode has to
    // override them.
    if (_playMode == ::PlayMode::ONBOARDING) return IsOnboardingChapterWon();
    if (_playMode == ::PlayMode::JOURNEY) return IsJourneyLevelWon();
    const auto isEmpty = [](const BaseSolitaireObject* container) { return container->IsEmpty(); };
    switch (Rules->WinningCondition) {
        case WinningCondition::ALL_CARDS_IN_FOUNDATIONS:
            return HowManyCardsInFoundations() == Rules->DeckRules.NumberOfCardsInDeck;
        case WinningCondition::ALL_PILES_ARE_EMPTY:
            // all_of is true for an empty list, so this condition suits only a board that has
            // piles. The same holds for the cells below.
            return std::all_of(Piles.begin(), Piles.end(), isEmpty);
        case WinningCondition::THE_PYRAMID_IS_EMPTY:
            return std::all_of(Cells.begin(), Cells.end(), isEmpty);
    }
    return false;
}

// The state changes before the manager hears of the win, so whatever it calls back already finds a
// finished game, and a further CheckIfGameWonOrLost() does nothing.
void BaseGameController::GameWon() {
    GameState = SolitaireGameState::GAME_FINISHED;
    if (_playMode == ::PlayMode::JOURNEY) _wasJourneyLevelWon = true;
    if (GameManager* manager = _gameManager.get()) manager->GameWon();
}

void BaseGameController::GameLost() { GameState = SolitaireGameState::GAME_FINISHED; }

void BaseGameController::JourneyLevelLost() {
    if (UiManager* screen = Screen()) {
        screen->UpdateAfterMoveCompleted(false);
        // The countdown stops with the game, which ends before the last move's card has landed.
        screen->UpdateJourneyLevelTimeAndMovesLeft();
    }
    // The result and the state are both set before the manager is told, so it can read them at
    // once.
    _wasJourneyLevelWon = false;
    GameState = SolitaireGameState::GAME_FINISHED;
    if (GameManager* manager = _gameManager.get()) manager->JourneyLevelLost();
}

// The win is tested first, so a move that reaches the goal and also meets a condition for losing
// counts as won. A finished game is left alone, which keeps its outcome from being declared twice
// or replaced.
void BaseGameController::CheckIfGameWonOrLost() {
    if (GameState != SolitaireGameState::DURING_GAME && GameState != SolitaireGameState::AUTO_COMPLETE)
        return;
    if (IsGameWon())
        GameWon();
    else if (IsJourneyLevelLost())
        JourneyLevelLost();
}

void BaseGameController::CheckIfJourneyGameWonOrLost() {
    if (_playMode == ::PlayMode::JOURNEY) CheckIfGameWonOrLost();
}

// --- Hints

std::shared_ptr<HintData> BaseGameController::CheckIfThereAreHints(bool sendNoMoreMovesEventEvenIfWasSent) {
    std::shared_ptr<HintData> hint = _hintManager->SuggestHints(true);
    // The state is read after the search. In these two states a hint that was found is dropped,
    // and finding none isn't recorded as the end of the moves.
    if (GameState == SolitaireGameState::AUTO_COMPLETE || GameState == SolitaireGameState::GAME_FINISHED)
        return nullptr;
    // A possible autocomplete is a way forward even without a hint. The event isn't repeated once
    // the statistics show that this point was reached, unless the caller asks for it with true.
    if (!hint && !IsAutoCompletePossible() &&
        (!InGameStats->ReachedNoMoreMoves || sendNoMoreMovesEventEvenIfWasSent)) {
        InGameStats->RecordNoMoreMoves();
        Guarded("no more moves", [this] {
            if (auto* events = Registry().WendleEventManager.get())
                events->SendNoMoreMovesEvent(*InGameStats);
        });
        if (UiManager* screen = Screen()) screen->ShowMagicWandStandaloneButtonIfShouldShow();
    }
    return hint;
}

void BaseGameController::ShowHints() {
    if (IsMagicWandInProcess()) return;
    // Stays set until ActionCompleted() ends the player's next action. An undo doesn't clear it,
    // since it doesn't go through there.
    HintWasUsedBeforeThisMove = true;
    _hintManager->SuggestHints(false);
}
