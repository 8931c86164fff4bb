/*
 * Records each card step before it happens and reverts whole actions from the newest record
 * backwards. RevertCards gathers cards in _cardsToUndo, and PutCardsBack returns them to the
 * origin of the group's first record once a record with another origin, a joined wand record, a
 * flip or the start of the action is reached. _previousUndoMove and _currentUndoMove point into
 * UndoRecords, so that vector must not grow or shrink until ForgetRecords ends the undo. Histories
 * from saved games are rebuilt by ReadRecord and accepted only as a whole.
 */
#include "engine/UndoManager.h"

#include "board/SoundableActions.h"
#include "board/movement/Move.h"
#include "core/ErrorSource.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Lists.h"
#include "endgame/InGameStatistics.h"
#include "engine/CurrentOptions.h"
#include "engine/LiftedByWand.h"
#include "engine/cards/Cell.h"
#include "engine/cards/ContainerType.h"
#include "engine/controllers/BaseGameController.h"
#include "engine/rules/ScoreableAction.h"
#include "storage/SavedUndos.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/UiManager.h"

namespace {

// Whether the record's cards go back together with those of the next record.
bool IsJoined(const UndoRecord& record) {
    // The record that opens the action is not joined, so the shared movement sequence is closed
    // there at the latest.
    return record.IsMagicWandMove && record.ShouldNotWaitForEndOfSequenceToAddCardToTop &&
           !record.IsEndOfSequence();
}

// Checks a stored history by following its cards back. Undoing a wand move takes its cards from wherever they
// lie, so they must be distinct and lie in one container; and no card that the undo already has in hand may
// be taken.
bool CanBeTakenBack(const std::vector<UndoRecord>& records) {
    // Where each card would lie once the later records are undone. A card not listed here is still
    // in its present container.
    std::unordered_map<const Card*, const BaseSolitaireObject*> moved;
    const auto placeOf = [&](const Card* card) {
        return moved.contains(card) ? moved[card] : card->Container;
    };
    // Stands for _cardsToUndo in the real undo: cards picked up but not yet put back.
    std::set<const Card*> inHand;
    const UndoRecord* later = nullptr;
    for (auto record = records.rbegin(); record != records.rend(); later = &*record++) {
        const bool isFlip = record->ScoreableActions == ScoreableAction::FLIP;
        // These are the points at which RevertFlip, RevertCards or the end of an action would put
        // the cards back, so the hand is empty again. The conditions must stay in step with those
        // methods.
        if (isFlip || !later || later->IsEndOfSequence() ||
            later->OriginContainer != record->OriginContainer || IsJoined(*later) || IsJoined(*record))
            inHand.clear();
        if (isFlip) continue;
        const std::vector<Card*>& cards = record->CardsMoved;
        if (record->IsMagicWandMove && !cards.empty()) {
            if (!Contains(cards, record->Card)) return false;
            for (const Card* card : cards)
                if (placeOf(card) != placeOf(record->Card) || !inHand.insert(card).second) return false;
        } else if (!inHand.insert(record->Card).second) {
            return false;
        }
        // Undoing this record sends its cards to its origin, which is where the next older record
        // has to find them. Flips never get here, since they move nothing.
        for (const Card* card : cards) moved[card] = record->OriginContainer;
    }
    return true;
}

}  // namespace

// --- Recording

UndoRecord& UndoManager::Push(Card* card, bool isNewSequence) {
    UndoRecord& record = UndoRecords.emplace_back();
    // Reuses a list given back by ForgetRecords, which is empty but keeps its memory.
    if (!_spareLists.empty()) {
        record.CardsMoved = std::move(_spareLists.back());
        _spareLists.pop_back();
    }
    // Container and position are read from the card itself, which is why recording must come
    // before the move.
    record.OriginContainer = card->Container;
    record.Card = card;
    record.CardOriginPosition = card->Position;
    // An action of three records is numbered 0, 1, 2. The undo meets 2, then 1, and stops after 0.
    // The counter is static, so all managers share it, but a record that opens no action gets at
    // least 1 in any case.
    record.Numerator = _sequencesNumerator = isNewSequence ? 0 : _sequencesNumerator + 1;
    return record;
}

void UndoManager::RecordUndo(BaseSolitaireObject* destination, Card* card, bool isNewSequence,
                             std::optional<ScoreableAction> scoreableActions, const LiftedByWand* lifted) {
    UndoRecord& record = Push(card, isNewSequence);
    const std::vector<Card*>& cards = card->Container->Cards;
    record.DestinationContainer = destination;
    // Only the opening record carries the mark, so a redeal of many cards is counted once when it
    // is undone.
    record.WasStockRedealed =
        destination && isNewSequence && destination->ContainerType == ContainerType::STOCK;
    // The bottom card has none below it, and the optional stays empty rather than false.
    if (card->Position > 0)
        record.WasPreviousCardFacingFront = cards[static_cast<size_t>(card->Position) - 1]->IsFacingFront;
    record.ScoreableActions = scoreableActions;
    if (lifted) {
        record.IsMagicWandMove = true;
        record.CardOriginallyFacingFront = lifted->wasFacingFront;
        record.ShouldNotWaitForEndOfSequenceToAddCardToTop = lifted->isPartOfSuit;
    }
    // Without a list from the wand, the card and all above it are recorded: from position 4 in a
    // pile of 7, those at 4, 5 and 6.
    if (lifted && !lifted->cards.empty())
        record.CardsMoved.assign(lifted->cards.begin(), lifted->cards.end());
    else
        record.CardsMoved.assign(cards.begin() + card->Position, cards.end());
}

// The card stays where it is, so origin and destination are the same; the FLIP action is what
// sends this record to RevertFlip.
void UndoManager::RecordFlipUndo(Card* card, bool isNewSequence) {
    UndoRecord& record = Push(card, isNewSequence);
    record.DestinationContainer = card->Container;
    record.ScoreableActions = ScoreableAction::FLIP;
    record.CardsMoved.assign(1, card);
}

// --- Taking back

void UndoManager::PerformUndo() {
    // With nothing to take back, only the sound is played and the statistics stay as they are.
    if (UndoRecords.empty()) {
        _game->PlaySFX(SoundableActions::UNDO_MOVE_UNAVAILABLE);
        return;
    }
    _game->PlaySFX(SoundableActions::UNDO_MOVE);
    _game->InGameStats->RecordUndoRequested();
    RevertRecords();
    // Recording a move does this too, but cards that only turn face down again are not recorded as moves.
    _game->InGameStats->NullifyNegativeScoreIfNeeded();
}

void UndoManager::RevertRecords() {
    // The records stay in their places until the end, since the steps look back at each other.
    size_t left = UndoRecords.size();
    try {
        bool isOver = false;
        while (left > 0 && !isOver) {
            // The count drops before the record is reverted, so if that throws, the catch block
            // forgets this record along with the later ones.
            const UndoRecord& record = UndoRecords[--left];
            if (record.ScoreableActions == ScoreableAction::FLIP)
                RevertFlip(record);
            else
                RevertCards(record);
            isOver = record.IsEndOfSequence();
        }
        // A record that opens an action has already emptied the hand, so cards remain here only if
        // the history ran out before such a record.
        if (!_cardsToUndo.empty()) PutCardsBack(*_currentUndoMove);
    } catch (...) {
        // The screen has failed. That must not lose any card, and the next undo goes on from here.
        BaseSolitaireObject* home = _previousUndoMove ? _previousUndoMove->OriginContainer : nullptr;
        // Removed cards still name their old container, so one missing from that container's list
        // is in nobody's list and goes on top of the home pile. There is a home whenever cards are
        // in hand, since RevertCards sets _previousUndoMove before it takes any.
        for (Card* card : _cardsToUndo) {
            if (Contains(card->Container->Cards, card)) continue;
            home->AddCardToPosition(card, home->CardsCount());
            if (home->ContainerType == ContainerType::STOCK) card->Flip(false, false);
        }
        ForgetRecords(left);
        throw;
    }
    ForgetRecords(left);
}

// Drops the pointers into the records before the vector shrinks, as they would dangle otherwise.
void UndoManager::ForgetRecords(size_t left) {
    _cardsToUndo.clear();
    _previousUndoMove = _currentUndoMove = nullptr;
    for (size_t i = left; i < UndoRecords.size(); ++i) {
        UndoRecords[i].CardsMoved.clear();
        _spareLists.push_back(std::move(UndoRecords[i].CardsMoved));
    }
    UndoRecords.resize(left);
}

void UndoManager::RevertFlip(const UndoRecord& record) {
    // Cards that the undo still has in hand lay on the board before this card was turned, so they go back
    // first.
    if (!_cardsToUndo.empty()) PutCardsBack(*_currentUndoMove);
    // The next card record starts a new group with its own origin.
    _previousUndoMove = nullptr;
    // An ordinary flip turns whatever card is now on top, and does nothing on an empty pile; a
    // wand record names its card.
    Card* card = record.IsMagicWandMove ? record.Card : record.OriginContainer->TopCard();
    if (!card) return;
    TurnFaceDown(card, ShouldHighlightFlippedCard(), record.IsMagicWandMove);
    if (record.IsMagicWandMove) _game->FlushMovement();
}

void UndoManager::RevertCards(const UndoRecord& record) {
    // The first record of a group decides where the whole group goes. For origins A, A, B, newest
    // first, the cards of both A records return together when B is reached, before B's cards are
    // taken.
    if (!_previousUndoMove) _previousUndoMove = &record;
    if (record.OriginContainer != _previousUndoMove->OriginContainer || IsJoined(record) ||
        IsJoined(*_previousUndoMove))
        PutCardsBack(record);
    _currentUndoMove = &record;
    // Read before the card leaves its container, since the flight needs the place it starts from.
    _cardToUndoOrigPostion = record.Card->Position;
    if (record.IsMagicWandMove && !record.CardsMoved.empty()) {
        for (Card* card : record.CardsMoved) {
            // The card may already have been picked up with a run, and must not go back twice.
            if (!Contains(_cardsToUndo, card)) _cardsToUndo.push_back(card->Container->RemoveCard(card));
        }
    } else {
        // Cards a, b, c drawn one by one from a pile come into the hand as c, b, a, which is their
        // old order from the bottom up.
        record.Card->Container->RemoveCardsFromTop(record.Card, _cardsToUndo);
    }
    if (!record.IsEndOfSequence()) return;
    PutCardsBack(record);
    if (record.WasStockRedealed) _game->InGameStats->RecordUndoForStockRedeal();
}

// CURRENT is the record that caused the return, while the cards go to the origin of
// _previousUndoMove. The two are the same record when an action consists of a single one.
void UndoManager::PutCardsBack(const UndoRecord& current) {
    const UndoRecord& previous = *_previousUndoMove;
    BaseSolitaireObject* home = previous.OriginContainer;
    // Pairs and full suits that left by themselves were not counted as moves.
    bool isCounted = current.IsEndOfSequence() &&
                     (!previous.ScoreableActions || previous.ScoreableActions == ScoreableAction::FLIP);
    // The exchange passes the flag to the first card only, so a run of five cards counts as one
    // move.
    for (Card* card : _cardsToUndo)
        _game->InGameStats->RecordMove(home, card, std::exchange(isCounted, false));

    BaseSolitaireObject* origin = current.OriginContainer;
    // The cards in the cells that this one overlaps turn face down before the card returns to
    // cover them.
    if (_game->Rules->AreCoveredCellsFaceDown && origin->ContainerType == ContainerType::CELL) {
        for (const int covered : _game->Rules->PyramidStructure->OverlappedCells(origin->Id)) {
            Card* card = _game->Cells[static_cast<size_t>(covered)]->TopCard();
            if (card && card->IsFacingFront) TurnFaceDown(card, true, false);
        }
    }
    const Flight flight{
        .isUndo = true, .isMagicWandMove = current.IsMagicWandMove, .originPosition = _cardToUndoOrigPostion};
    const bool shouldHighlight = ShouldHighlightFlippedCard();
    // Has to run before the cards are added, while the card that lay below them is still on top.
    // An empty optional is not equal to false, so nothing turns when no card lay below.
    if (!current.IsMagicWandMove && origin->NotEmpty() && origin->TopCard()->IsFacingFront &&
        current.WasPreviousCardFacingFront == false)
        TurnFaceDown(origin->TopCard(), shouldHighlight, false);
    if (previous.IsMagicWandMove) {
        const int position = previous.CardOriginPosition;
        // Wand cards may come from the middle of a pile: for position 5 the card below is
        // Cards[4]. The check keeps the index inside the pile if it now holds fewer cards.
        if (position >= 1 && position <= home->CardsCount() && previous.WasPreviousCardFacingFront == false) {
            Card* below = home->Cards[static_cast<size_t>(position) - 1];
            if (below->IsFacingFront) TurnFaceDown(below, shouldHighlight, false);
        }
        if (!previous.CardOriginallyFacingFront && previous.Card->IsFacingFront)
            TurnFaceDown(previous.Card, shouldHighlight, false);
        _game->AddCardsToPosition(home, previous.CardOriginPosition, _cardsToUndo, flight);
    } else {
        _game->AddCardsToTop(home, _cardsToUndo, flight);
    }
    // Joined records leave the sequence open, so that the cards of the next one move along with
    // them.
    if (!IsJoined(previous)) _game->FlushMovement();
    _previousUndoMove = &current;
    // Emptied last, so that after a failure further up RevertRecords can still find the cards that
    // have no place.
    _cardsToUndo.clear();
}

// The card's state changes at once, while its picture waits for the flip move added here.
void UndoManager::TurnFaceDown(Card* card, bool shouldHighlight, bool isMagicWandMove) {
    card->Flip(false, false);
    _game->AddFlipMove(card, {.isUndo = true, .isMagicWandMove = isMagicWandMove}, shouldHighlight);
}

// True if draggable cards are not marked, be it by the rules or by the player's choice; rules that
// force the marking override the option. Without options the answer is true.
bool UndoManager::ShouldHighlightFlippedCard() const {
    const BaseGameRules& rules = *_game->Rules;
    if (!rules.ShouldMarkDraggableCards) return true;
    if (rules.ShouldForceMarkedDraggableCards) return false;
    const OptionsManager* options = CurrentOptions();
    return !options || !options->IsToMarkDraggableCards;
}

// --- Saved games

SavedUndos UndoManager::ToSaveFormat() const {
    SavedUndos saved;
    for (const UndoRecord& record : UndoRecords) saved.savedUndos.push_back(record.ToSaveFormat());
    return saved;
}

// An unknown card, a missing origin or a negative position makes the record unusable. A missing
// destination is accepted and stays null.
std::optional<UndoRecord> UndoManager::ReadRecord(const SavedUndo& saved,
                                                  const std::unordered_map<int, Card*>& cards) const {
    const auto cardOf = [&](int id) {
        const auto found = cards.find(id);
        return found == cards.end() ? nullptr : found->second;
    };
    const auto containerOf = [&](int type, int id) {
        return _game->GetCardContainerObject(static_cast<ContainerType>(type), id);
    };
    UndoRecord record;
    record.Card = cardOf(saved.cardId);
    record.OriginContainer = containerOf(saved.container, saved.containerId);
    record.DestinationContainer = containerOf(saved.destContainer, saved.destContainerId);
    if (!record.Card || !record.OriginContainer || saved.cardOriginPosition < 0) return std::nullopt;
    for (const int id : saved.cardsMovedIds) {
        Card* card = cardOf(id);
        if (!card) return std::nullopt;
        record.CardsMoved.push_back(card);
    }
    record.WasStockRedealed = saved._wasStockRedealed;
    // Any number outside the range, such as the -1 written for no action, leaves the optional
    // empty.
    if (saved.scoreableActions >= 0 &&
        saved.scoreableActions <= static_cast<int>(ScoreableAction::FULL_SUIT_TO_FOUNDATION))
        record.ScoreableActions = static_cast<ScoreableAction>(saved.scoreableActions);
    record.Numerator = saved.numerator;
    if (saved.wasPreviousCardFacingFront == 'T') record.WasPreviousCardFacingFront = true;
    if (saved.wasPreviousCardFacingFront == 'F') record.WasPreviousCardFacingFront = false;
    record.IsMagicWandMove = saved.isMagicWandMove;
    record.CardOriginPosition = saved.cardOriginPosition;
    record.CardOriginallyFacingFront = saved.cardOriginallyFacingFront;
    record.ShouldNotWaitForEndOfSequenceToAddCardToTop = saved.shouldNotWaitForEndOfSequenceToAddCardToTop;
    return record;
}

void UndoManager::PopulateFromLoad(const SavedUndos& savedData, const std::vector<Card*>& loadedCards) {
    std::unordered_map<int, Card*> cards;
    for (Card* card : loadedCards) cards[card->Id] = card;
    std::vector<UndoRecord> records;
    for (const SavedUndo& saved : savedData.savedUndos) {
        std::optional<UndoRecord> record = ReadRecord(saved, cards);
        // The oldest record must open an action, or the undo would run out of records before
        // reaching a start.
        if (!record || (records.empty() && !record->IsEndOfSequence())) break;
        records.push_back(std::move(*record));
    }
    // A single bad record stops the loop early and leaves fewer records than were saved, which
    // rejects the whole history; nothing is assigned then.
    if (records.size() < savedData.savedUndos.size() || !CanBeTakenBack(records)) {
        CorvelCommon::LogError(ErrorSource::LOAD_GAME, "the saved undo history doesn't fit the cards");
        return;
    }
    UndoRecords = std::move(records);
}
