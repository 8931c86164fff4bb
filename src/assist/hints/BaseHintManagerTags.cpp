// What a move achieves, and whether that makes it a hint.
#include "assist/hints/BaseHintManager.h"
#include "assist/hints/HintFilter.h"
#include "core/SolitaireType.h"
#include "core/common/CorvelCommon.h"
#include "engine/UndoManager.h"
#include "engine/cards/Cell.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Runs.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneyLevel.h"

using enum HintFilter;

// Only describes the move by collecting tags; ShouldAddDropZoneToHints weighs them later. The list
// of moves stays empty here.
BaseHintManager::Hint BaseHintManager::CreateHintData(Card* card, BaseSolitaireObject* dropZone,
                                                      bool hintIsPartOfLoweringFromFoundationProcess) {
    const ContainerType place = card->ContainerType();
    Tags tags;
    const auto append = [&tags](const Tags& more) { tags.insert(tags.end(), more.begin(), more.end()); };

    AddDestinationTags(card, dropZone, tags);
    if (place == ContainerType::FOUNDATION) {
        if (_isKlondike && _inTheProcessOfLoweringFromFoundation && hintIsPartOfLoweringFromFoundationProcess)
            tags.push_back(LOWERING_FROM_FOUNDATION_PROCESS);
        AddLoweringTags(card, dropZone, tags);
    }
    if (place == ContainerType::WASTE) tags.push_back(MOVE_FROM_WASTE);
    // A card at position 0 takes the whole pile with it, so the move leaves the pile empty.
    if (place == ContainerType::PILE && card->Position == 0 && _isPileWorthEmptying)
        tags.push_back(WILL_FREE_PILE);
    if (place == ContainerType::CELL && card->Position == 0) tags.push_back(WILL_FREE_CELL);
    if (place == ContainerType::PILE) {
        AddSameSuitTags(card, dropZone, tags);
        // At position 0 there is no card beneath, and AddBeneathTags uses that card without a null
        // test, so this condition must stay.
        if (card->Position > 0) AddBeneathTags(card, dropZone, tags);
    }
    if (WillHintCompleteFullSuitStreakInPile(card, dropZone))
        tags.push_back(WILL_COMPLETE_FULL_SUIT_STREAK_IN_PILE);
    if (_hasSuits && _game->SolitaireFamily == SolitaireFamily::SPIDER &&
        WillHintCompleteFullSuitStreakInPileAfterTwoMoves(card, dropZone))
        tags.push_back(WILL_COMPLETE_FULL_SUIT_STREAK_IN_PILE_IN_THE_NEXT_MOVE);
    if (_game->SolitaireFamily == SolitaireFamily::PYRAMID) AddPyramidTags(card, dropZone, tags);
    if (_isFreecell && place == ContainerType::CELL) append(MoveFromCellFiltersForFreecell(card));
    return std::make_shared<HintData>(card, std::vector<std::shared_ptr<Move>>(), dropZone, std::move(tags));
}

void BaseHintManager::AddDestinationTags(Card* card, BaseSolitaireObject* dropZone, Tags& tags) {
    if (dropZone->ContainerType == ContainerType::FOUNDATION) {
        // A move from one foundation to another gets no tag here, since it brings no new card up.
        if (card->ContainerType() != ContainerType::FOUNDATION) {
            tags.push_back(MOVE_TO_FOUNDATION);
            if (card->Rank == Rank::KING) tags.push_back(KING_GOING_TO_FOUNDATION);
        }
    } else {
        if (_isAutoCompletePossible) tags.push_back(MOVE_NOT_TO_FOUNDATION_WHEN_AUTOCOMPLETE_POSSIBLE);
        if (card->Rank == Rank::ACE) tags.push_back(ACE_MOVE_NOT_TO_FOUNDATION);
    }
    // What follows is about empty places only.
    if (dropZone->NotEmpty()) return;
    if (dropZone->ContainerType == ContainerType::PILE) tags.push_back(MOVE_TO_EMPTY_PILE);
    if (dropZone->ContainerType == ContainerType::CELL) {
        Tags more;
        // Freecell may describe the move to a cell more precisely. The general tag is added only
        // when it has nothing to say, so the two never appear together from here.
        if (_isFreecell) more = MoveToCellFiltersForFreecell(card);
        if (more.empty()) more.push_back(MOVE_TO_EMPTY_CELL);
        tags.insert(tags.end(), more.begin(), more.end());
    }
}

// --- Down from a foundation --------------------------------------------------------------------------------

void BaseHintManager::AddLoweringTags(Card* card, const BaseSolitaireObject* dropZone, Tags& tags) {
    // An ace or a two gets this tag alone. The early return keeps it from also earning a tag that
    // speaks for lowering it.
    if (card->Rank <= Rank::TWO) {
        tags.push_back(MOVE_FROM_FOUNDATION_OF_ACE_AND_TWO);
        return;
    }
    // One pile that gains from the lowered card is enough, so the search stops at the first. The
    // drop zone is left out, because the card is going to lie there itself.
    for (const Pile* pile : _game->Piles) {
        if (pile == dropZone || pile->IsEmpty()) continue;
        if (const auto tag = LoweringTagForPile(card, pile)) {
            tags.push_back(*tag);
            break;
        }
    }
    // A cell gains if its card could then be laid on the lowered one.
    const auto helps = [&](const Cell* cell) {
        return cell != dropZone && cell->NotEmpty() && _game->IsDraggable(cell->TopCard()) &&
               _game->CanMoveCardOverAnotherInNonEmptyPile(card, cell->TopCard());
    };
    if (std::any_of(_game->Cells.begin(), _game->Cells.end(), helps))
        tags.push_back(MOVE_FROM_FOUNDATION_TO_ALLOW_MOVE_FROM_ANOTHER_CELL);
}

// Expects a pile with cards. First asks whether the whole draggable run could move onto the
// lowered card, then whether the top card alone could. The lowest draggable card may be null,
// hence the test before it is used.
std::optional<HintFilter> BaseHintManager::LoweringTagForPile(const Card* card, const Pile* pile) {
    Card* lowest = BottomDraggableCard(pile);
    // Emptying a pile gains nothing once every king has its place.
    const bool isGain = lowest != pile->BottomCard() || _isRoomForKings;
    if (_isKlondike && lowest && isGain && _game->CanMoveCardOverAnotherInNonEmptyPile(card, lowest))
        return MOVE_FROM_FOUNDATION_TO_ALLOW_MOVE_FROM_ANOTHER_PILE_BOTTOM_DRAGGABLE_CARD;

    Card* top = pile->TopCard();
    if (!_game->IsDraggable(top) || !_game->CanMoveCardOverAnotherInNonEmptyPile(card, top)) return {};
    // The run is a single card, so taking the top card away splits nothing. In Klondike, with a
    // black eight on a red nine as the run, lowering another red nine for the eight alone would
    // only break the run up, and no tag is given.
    const bool isAlone = lowest == top;
    bool isUseful = true;
    if (_isFreecell)
        isUseful = isAlone && _emptyCells == 0;
    else if (_isKlondike || _isClassicYukon)
        isUseful = isAlone && isGain;
    else if (_isEasthaven)
        isUseful = isAlone;
    if (!isUseful) return {};
    return MOVE_FROM_FOUNDATION_TO_ALLOW_MOVE_FROM_ANOTHER_PILE_TOP_CARD;
}

// --- From a pile -------------------------------------------------------------------------------------------

void BaseHintManager::AddSameSuitTags(Card* card, const BaseSolitaireObject* dropZone, Tags& tags) {
    // An empty drop zone has no top card and so no suit to match.
    const Card* top = dropZone->TopCard();
    if (dropZone->ContainerType != ContainerType::PILE || !top || !top->IsFacingFront ||
        top->Suit != card->Suit)
        return;
    tags.push_back(MOVE_TO_SAME_SUIT_PILE);
    Card* beneath = CorvelCommon::PreviousCardInContainer(card);
    // Nothing lies beneath, so the pile becomes empty, and the tags about the card beneath don't
    // apply.
    if (!beneath) {
        if (_isPileWorthEmptying) tags.push_back(MOVE_TO_SAME_SUIT_PILE_WILL_FREE_PILE);
        return;
    }
    if (!_game->IsDraggable(beneath)) tags.push_back(MOVE_TO_SAME_SUIT_PILE_WILL_FREE_CARD);
    if (!beneath->IsFacingFront)
        tags.push_back(MOVE_TO_SAME_SUIT_PILE_WILL_REVEAL_CARD);
    else if (LiesInOrder(beneath, card))
        tags.push_back(MOVE_TO_SAME_SUIT_PILE_FROM_ORDERED_SET);
}

// Judges the move by what it uncovers and by what it lands on. The card must have another beneath
// it in its pile.
void BaseHintManager::AddBeneathTags(Card* card, BaseSolitaireObject* dropZone, Tags& tags) {
    Card* beneath = CorvelCommon::PreviousCardInContainer(card);
    const auto append = [&tags](const Tags& more) { tags.insert(tags.end(), more.begin(), more.end()); };

    const std::vector<Card*>& pile = card->Container->Cards;
    // The move changes nothing if the cards left behind match the drop zone. For a card at
    // position 3, the three cards beneath it are compared with a drop zone of exactly three;
    // comparing the counts first spares building the list for the others.
    if (dropZone->CardsCount() == card->Position &&
        CorvelCommon::AreTwoCardsListsIdentical({pile.begin(), pile.begin() + card->Position},
                                                dropZone->Cards))
        tags.push_back(MOVE_BETWEEN_IDENTICAL_PILES);
    if (dropZone->NotEmpty()) {
        // If even the bottom card can be dragged, the whole target pile is one movable run.
        if (_game->IsDraggable(dropZone->BottomCard()))
            tags.push_back(MOVE_TO_PILE_WHERE_ALL_CARDS_ARE_DRAGGABLE);
        AddRankTags(card, beneath, dropZone, tags);
    }

    // For a hidden card only the turning up is noted. Its rank and its chances on a foundation are
    // left out, so these tags don't give away what it is.
    if (!beneath->IsFacingFront) {
        tags.push_back(WILL_REVEAL_CARD);
    } else {
        if (beneath->Rank == Rank::ACE) tags.push_back(WILL_FREE_ACE);
        const auto foundations = _game->GetFoundationsDropZonesForCard(beneath, false);
        if (!foundations.empty()) {
            // The distance counts only in Klondike and Freecell. Elsewhere a card freed for a
            // foundation gets the plain tag however far ahead that foundation is.
            const bool isFar =
                (_isKlondike || _isFreecell) &&
                DistanceFromTheSmallestFoundation(foundations.front()) > SMALL_DIFFERENCE_BETWEEN_FOUNDATIONS;
            tags.push_back(isFar ? WILL_FREE_CARD_TO_GO_TO_FOUNDATION_HIGH_DISTANCE
                                 : WILL_FREE_CARD_TO_GO_TO_FOUNDATION);
            if (beneath->Rank == Rank::TWO) tags.push_back(WILL_FREE_TWO_TO_GO_TO_FOUNDATION);
        }
    }
    if (!_game->IsDraggable(beneath)) tags.push_back(WILL_FREE_CARD);

    if (_isFreecell) append(SetUnderneathMovingFiltersForFreecell(card, dropZone));
    if (_hasSuits) append(SetUnderneathMovingFiltersForSpider(card, dropZone));
    if (_isAlaska) append(SetUnderneathMovingFiltersForAlaska(card));

    // Compares the ordered streak that the card leaves with the one it would join. Equal lengths
    // get the tag as well, as nothing is won by the change.
    if (dropZone->ContainerType == ContainerType::PILE &&
        NumberOfOrderedSameSuitCards(card->Container, card, false) >=
            NumberOfOrderedSameSuitCards(dropZone, dropZone->TopCard(), true))
        tags.push_back(MOVE_TO_SHORTER_STREAK);
}

// Compares the card beneath with the target's top card. The drop zone must not be empty, since its
// top card is used without a null test.
void BaseHintManager::AddRankTags(const Card* card, Card* beneath, const BaseSolitaireObject* dropZone,
                                  Tags& tags) {
    if (!beneath->IsFacingFront) return;
    const JourneyLevel* level = _game->CurrentJourneyLevel();
    const bool isFacingFrontLevel =
        level && level->Objective.ObjectiveType == JourneyLevelObjectiveType::FINISH_GAME_ALL_CARD_FACE_FRONT;
    // In these games the comparison says something only if the card beneath could itself be
    // dragged.
    if ((_isEasthaven || _isFreecell || isFacingFrontLevel) && !_game->IsDraggable(beneath)) return;

    const Card* top = dropZone->TopCard();
    if (beneath->Rank != top->Rank)
        tags.push_back(DIFFERENT_RANK_PILE);
    else if (!_isClassicYukon || !_game->AreCardsWithSameColor(beneath, card) ||
             _game->AreCardsWithSameColor(top, card))
        tags.push_back(MOVE_TO_SAME_RANK_PILE);
    if (card->Rank < top->Rank) tags.push_back(MOVE_TO_HIGHER_RANK_PILE);
}

void BaseHintManager::AddPyramidTags(const Card* card, const BaseSolitaireObject* dropZone,
                                     Tags& tags) const {
    const Card* other = dropZone->TopCard();
    // A pair can be found from either of its cards. Whichever is found second sees the first in
    // _cardsHints and is marked, so the tag depends on hints being added there as they are found.
    if (std::any_of(_cardsHints.begin(), _cardsHints.end(), [=](const Hint& hint) {
            return hint->DropZone->TopCard() == card && hint->Card == other;
        }))
        tags.push_back(SAME_PAIRS);
    const auto [cards, cells] = CorvelCommon::NumberOfCellsAndCardsMoveCanFreeInPyramid(card, dropZone);
    // The index is the count less one, so three freed cards pick the third entry. A count of zero
    // or above four gets no tag, which also keeps the index within the array.
    constexpr std::array FREED_CARDS = {FREES_ONE_CARD_IN_PYRAMID, FREES_TWO_CARDS_IN_PYRAMID,
                                        FREES_THREE_CARDS_IN_PYRAMID, FREES_FOUR_CARDS_IN_PYRAMID};
    constexpr std::array FREED_CELLS = {FREES_ONE_CELL_IN_PYRAMID, FREES_TWO_CELLS_IN_PYRAMID,
                                        FREES_THREE_CELLS_IN_PYRAMID, FREES_FOUR_CELLS_IN_PYRAMID};
    if (cards >= 1 && cards <= 4) tags.push_back(FREED_CARDS[static_cast<size_t>(cards) - 1]);
    if (cells >= 1 && cells <= 4) tags.push_back(FREED_CELLS[static_cast<size_t>(cells) - 1]);
}

// --- Worth showing? ----------------------------------------------------------------------------------------

bool BaseHintManager::ShouldAddDropZoneToHints(const HintData& hint) {
    // One unnecessary tag is enough to drop the hint. Only a move to an empty pile can be excused,
    // by any tag that the rules list for it, and that excuse doesn't cover a second unnecessary
    // tag.
    const HintRules& rules = _game->Rules->HintRules;
    const auto has = [&hint](HintFilter tag) { return hint.HasFilter(tag); };
    for (const HintFilter tag : rules.UnnecessaryHints) {
        if (has(tag) && (tag != MOVE_TO_EMPTY_PILE || std::none_of(rules.EmptyPileHintFilters.begin(),
                                                                   rules.EmptyPileHintFilters.end(), has)))
            return false;
    }
    // Where only kings may go to empty piles, a king isn't brought down from a foundation just to
    // fill one.
    if (_game->SolitaireFamily == SolitaireFamily::EIGHTOFF &&
        _game->Rules->MovingCardToEmptyPileRule == MovingCardToEmptyPileRule::KINGS_ONLY &&
        has(MOVE_TO_EMPTY_PILE) && hint.Origin->ContainerType == ContainerType::FOUNDATION)
        return false;
    if (_isFreecell && IsRejectedForFreecell(hint)) return false;
    // While cards are being lowered, a pile move that feeds a foundation, directly or by freeing a
    // card for it, would work against the lowering.
    if (_isKlondike && _inTheProcessOfLoweringFromFoundation &&
        hint.Origin->ContainerType == ContainerType::PILE &&
        (has(MOVE_TO_FOUNDATION) || has(WILL_FREE_CARD_TO_GO_TO_FOUNDATION) ||
         has(WILL_FREE_CARD_TO_GO_TO_FOUNDATION_HIGH_DISTANCE)))
        return false;
    if (_hasSuits && _game->SolitaireFamily == SolitaireFamily::SPIDER &&
        !_game->UndoManager->UndoRecords.empty()) {
        // Don't advise moving a card straight back when the player has just followed a hint.
        const UndoRecord& latest = _game->UndoManager->UndoRecords.back();
        // The move back is still allowed if it frees a set underneath or joins its own suit,
        // because then it achieves something new.
        if (Holds(_lastHints, latest.Card, latest.DestinationContainer) && hint.Card == latest.Card &&
            hint.DropZone == latest.OriginContainer && !has(WILL_ENABLE_TO_MOVE_SET_UNDERNEATH) &&
            !has(MOVE_TO_SAME_SUIT_PILE))
            return false;
    }
    return true;
}

// Most of the checks compare the hint with the previous two rounds, so that advice doesn't go
// round in circles.
bool BaseHintManager::IsRejectedForFreecell(const HintData& hint) {
    const auto freesForFoundation = [](const HintData& any) {
        return any.HasFilter(WILL_FREE_CARD_TO_GO_TO_FOUNDATION) ||
               any.HasFilter(WILL_FREE_CARD_TO_GO_TO_FOUNDATION_HIGH_DISTANCE);
    };
    // Freeing a foundation card by putting another on an empty place is refused if that card isn't
    // the lowest of its draggable run, as the run would be split. Kings are exempt.
    if (freesForFoundation(hint) && !hint.HasFilter(MOVE_TO_FOUNDATION) && hint.DropZone->IsEmpty() &&
        hint.Card->Rank != Rank::KING && BottomDraggableCard(hint.Origin) != hint.Card)
        return true;

    // Either may be null, for a card at the bottom or for an empty drop zone, so the tests below
    // check before use.
    Card* beneath = CorvelCommon::PreviousCardInContainer(hint.Card);
    const Card* top = hint.DropZone->TopCard();
    for (const Hint& last : _lastHints) {
        if (last->Card != hint.Card) continue;
        // The card was advised to come here after the card beneath had been lowered from a
        // foundation to make a place. Moving it on would waste both steps.
        if (last->DropZone == hint.Origin &&
            std::any_of(_secondToLastHints.begin(), _secondToLastHints.end(), [beneath](const Hint& older) {
                return beneath && older->Card == beneath &&
                       older->HasFilter(MOVE_FROM_FOUNDATION_TO_ALLOW_MOVE_FROM_ANOTHER_PILE_TOP_CARD);
            }))
            return true;
        // The last hint moved this card to let the set beneath it go. Another place on a card of
        // the same rank as the present one brings nothing while the card beneath can be dragged.
        if (last->HasFilter(WILL_ENABLE_TO_MOVE_SET_UNDERNEATH) && top && beneath &&
            top->Rank == beneath->Rank && _game->IsDraggable(beneath))
            return true;
        // The card was moved away to free one for a foundation, and going back would cover that
        // card again.
        if (freesForFoundation(*last) && last->Origin == hint.DropZone) return true;
    }
    return false;
}
