/*
 * Sets the values for Klondike, Vegas and Easthaven. BaseKlondikeRules holds what the Klondike and
 * Vegas games share, and their own constructors then add the size of the tableau, the packs and
 * the scores through the helpers. Easthaven starts from the plain defaults and sets its own
 * values. The Klondike base also reads the journey level being played, so its result depends on
 * when the rules are created.
 */
#include "engine/rules/families/KlondikeRules.h"

#include "assist/hints/HintFilter.h"
#include "core/Singletons.h"
#include "core/common/Shortcuts.h"
#include "modes/journeys/JourneysManager.h"

namespace {

// Levels that deal every card face up are only readable when the cards that can't move are dimmed.
bool IsJourneyLevelWithAllCardsFacingFront() {
    if (!IsJourneyPlayed()) return false;
    // Both pointers are only borrowed, and either may be null; no manager or no current level
    // simply means false.
    const JourneysManager* journeys = Registry().JourneysManager.get();
    const JourneyLevel* level = journeys ? journeys->CurrentJourneyLevel.get() : nullptr;
    return level &&
           level->Objective.ObjectiveType == JourneyLevelObjectiveType::FINISH_GAME_ALL_CARD_FACE_FRONT;
}

// Sets the three values that BaseKlondikeRules leaves at 0.
void SetTableau(BaseGameRules& rules, int foundations, int piles, int cardsToDeal) {
    rules.FoundationsAmount = foundations;
    rules.PilesAmount = piles;
    rules.StockCardsAmountToDeal = cardsToDeal;
}

// Two packs hold 2 * 52 = 104 cards with 2 * 4 = 8 kings; the three values must change together.
void SetTwoPacks(DeckRules& deck) {
    deck.PacksAmount = 2;
    deck.NumberOfCardsInDeck = 104;
    deck.HowManyKingsInDeck = 8;
}

void SetVegasScores(ScoreRules& scores) {
    // The player pays one point for each of the 52 cards and earns 5 for each one brought to a
    // foundation. Ten cards give -52 + 50 = -2, eleven give 3.
    scores.StartingScore = -52;
    scores.AnyMoveScore = 0;
    scores.ScoreForMoveToFoundation = 5;
    scores.ScoreForUndo = 0;
    scores.ScoreForStockRedeal = 0;
    // Needed because the score starts below zero.
    scores.IsNegativeScoreAllowed = true;
}

}  // namespace

BaseKlondikeRules::BaseKlondikeRules() {
    using enum HintFilter;
    StocksAmount = 1;
    WastesAmount = 1;
    StockDealDestination = StockDealDestination::WASTE;
    // NumberOfStockRedeals() turns this into MAXIMUM_REDEALS_POSSIBLE. The Vegas rules replace it
    // with a limit.
    StockRedealRule = StockRedealRule::UNLIMITED_REDEALS;
    OrderedSetInPile = OrderedSetInPile::BY_OPPOSITE_COLOR;
    MovingCardFromPileRule = MovingCardFromPileRule::ONLY_ORDERED_SET;
    MovingCardToEmptyPileRule = MovingCardToEmptyPileRule::KINGS_ONLY;
    AutoplayRule = AutoplayRule::MOVE_ALL_CARDS_TO_FOUNDATION_TWO_RANK_DIFF_BETWEEN_COLORS;
    AreCardsInFoundationMoveable = true;
    CanUseMagicWand = true;
    // Decided once, when the rules are created; a level chosen later needs new rules.
    ShouldMarkDraggableCards = IsJourneyLevelWithAllCardsFacingFront();
    ShouldForceMarkedDraggableCards = ShouldMarkDraggableCards;

    HintRules.HintsOrderForSameFilter = HintsOrderForSameFilter::LOWER_RANK_FIRST;
    // MOVE_TO_EMPTY_PILE isn't listed, as only kings may go to an empty pile here.
    HintRules.UnnecessaryHints = {MOVE_FROM_FOUNDATION_OF_ACE_AND_TWO, ACE_MOVE_NOT_TO_FOUNDATION,
                                  MOVE_NOT_TO_FOUNDATION_WHEN_AUTOCOMPLETE_POSSIBLE};
    HintRules.HintsOrderSetup = {MOVE_TO_FOUNDATION,
                                 WILL_REVEAL_CARD,
                                 WILL_FREE_PILE,
                                 WILL_FREE_CARD,
                                 MOVE_FROM_WASTE,
                                 WILL_FREE_TWO_TO_GO_TO_FOUNDATION,
                                 MOVE_FROM_FOUNDATION_TO_ALLOW_MOVE_FROM_ANOTHER_PILE_TOP_CARD};
}

ClassicKlondike1CardRules::ClassicKlondike1CardRules() { SetTableau(*this, 4, 7, 1); }

ClassicKlondike3CardsRules::ClassicKlondike3CardsRules() { SetTableau(*this, 4, 7, 3); }

DoubleKlondike1CardRules::DoubleKlondike1CardRules() {
    // Eight foundations go with the two packs set below, one for each suit of each pack.
    SetTableau(*this, 8, 9, 1);
    SetTwoPacks(DeckRules);
}

DoubleKlondike3CardsRules::DoubleKlondike3CardsRules() {
    SetTableau(*this, 8, 9, 3);
    SetTwoPacks(DeckRules);
}

Vegas1CardRules::Vegas1CardRules() {
    SetTableau(*this, 4, 7, 1);
    // One pass through the stock, so each card is turned up once.
    StockRedealRule = StockRedealRule::ZERO_REDEALS;
    SetVegasScores(ScoreRules);
}

Vegas3CardsRules::Vegas3CardsRules() {
    SetTableau(*this, 4, 7, 3);
    // Two redeals make three passes through the stock.
    StockRedealRule = StockRedealRule::TWO_REDEALS;
    SetVegasScores(ScoreRules);
}

// Nothing is taken from BaseKlondikeRules, so shared values such as the order in piles are
// repeated here, and the magic wand stays off.
EasthavenRules::EasthavenRules() {
    using enum HintFilter;
    StocksAmount = 1;
    // Because the stock deals to the piles, DealsSeveralCards() is true although
    // StockCardsAmountToDeal stays 0. No waste is set either.
    StockDealDestination = StockDealDestination::PILES;
    StockRedealRule = StockRedealRule::NO_REDEALS;
    FoundationsAmount = 4;
    PilesAmount = 7;
    MovingCardToFoundationRule = MovingCardToFoundationRule::BY_HIGHER_RANK;
    OrderedSetInPile = OrderedSetInPile::BY_OPPOSITE_COLOR;
    MovingCardFromPileRule = MovingCardFromPileRule::ONLY_ORDERED_SET;
    MovingCardToEmptyPileRule = MovingCardToEmptyPileRule::ANY_SEQUENCE;
    AutoplayRule = AutoplayRule::MOVE_ALL_CARDS_TO_FOUNDATION_TWO_RANK_DIFF_BETWEEN_COLORS;
    ShouldMarkDraggableCards = true;
    AreCardsInFoundationMoveable = true;

    HintRules.HintsOrderForSameFilter = HintsOrderForSameFilter::LOWER_RANK_FIRST;
    // Any sequence may fill an empty pile here, so such moves count as unnecessary.
    // EmptyPileHintFilters stays empty, which leaves no tag to justify one.
    HintRules.UnnecessaryHints = {MOVE_FROM_FOUNDATION_OF_ACE_AND_TWO, ACE_MOVE_NOT_TO_FOUNDATION,
                                  MOVE_TO_EMPTY_PILE, MOVE_NOT_TO_FOUNDATION_WHEN_AUTOCOMPLETE_POSSIBLE};
    HintRules.HintsOrderSetup = {MOVE_TO_FOUNDATION,
                                 WILL_REVEAL_CARD,
                                 WILL_FREE_PILE,
                                 WILL_FREE_CARD,
                                 WILL_FREE_TWO_TO_GO_TO_FOUNDATION,
                                 MOVE_FROM_FOUNDATION_TO_ALLOW_MOVE_FROM_ANOTHER_PILE_TOP_CARD};
}
