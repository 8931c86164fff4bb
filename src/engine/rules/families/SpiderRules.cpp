/*
 * Sets the rule values of the Spider games, Spiderette, Simple Simon and Scorpion. Constructors
 * run from base to derived, so each one states just what differs from its parent, and the last
 * assignment stands. A hint list assigned further down replaces the inherited list whole; nothing
 * is merged. The two helpers at the top fill in the deck, whose size has to agree with the suits
 * left in play.
 */
#include "engine/rules/families/SpiderRules.h"

#include "assist/hints/HintFilter.h"

namespace {

// Switches three suits off and does not touch hearts, so it relies on hearts still being in the
// deck rules.
void SetHeartsOnly(DeckRules& deck) {
    deck.IsWithClubs = false;
    deck.IsWithDiamonds = false;
    deck.IsWithSpades = false;
}

// The numbers depend on each other and are not checked here: cards = packs × suits in play × 13,
// and kings = packs × suits. Two packs of four suits give 2 × 4 × 13 = 104 cards and 8 kings.
void SetCards(DeckRules& deck, int packs, int cards, int kings) {
    deck.PacksAmount = packs;
    deck.NumberOfCardsInDeck = cards;
    deck.HowManyKingsInDeck = kings;
}

}  // namespace

BaseSpiderRules::BaseSpiderRules() {
    using enum HintFilter;
    StocksAmount = 1;
    StockDealDestination = StockDealDestination::PILES;
    StockRedealRule = StockRedealRule::NO_REDEALS;
    // One foundation for each full suit run: 104 / 13 = 8. Games here with 52 cards lower it to 4.
    FoundationsAmount = 8;
    PilesAmount = 10;
    MovingCardToFoundationRule = MovingCardToFoundationRule::AUTO;
    OrderedSetInPile = OrderedSetInPile::BY_SUIT;
    MovingCardFromPileRule = MovingCardFromPileRule::ONLY_ORDERED_SET;
    ShouldMarkDraggableCards = true;
    CanUseFourColorCards = true;
    CanUseMagicWand = true;

    HintRules.HintsOrderForSameFilter = HintsOrderForSameFilter::HIGHER_RANK_FIRST;
    HintRules.UnnecessaryHints = {MOVE_TO_EMPTY_PILE, MOVE_BETWEEN_IDENTICAL_PILES, MOVE_TO_SHORTER_STREAK};
    HintRules.HintsOrderSetup = {WILL_COMPLETE_FULL_SUIT_STREAK_IN_PILE,
                                 WILL_COMPLETE_FULL_SUIT_STREAK_IN_PILE_IN_THE_NEXT_MOVE,
                                 WILL_ENABLE_TO_COMPLETE_STREAK_WITH_SET_UNDERNEATH,
                                 MOVE_TO_SAME_SUIT_PILE_WILL_FREE_PILE,
                                 MOVE_TO_SAME_SUIT_PILE_WILL_REVEAL_CARD,
                                 MOVE_TO_SAME_SUIT_PILE_WILL_FREE_CARD,
                                 WILL_ENABLE_TO_MOVE_SET_ON_TOP_AND_EMPTY_PILE_SAME_SUIT,
                                 WILL_ENABLE_TO_MOVE_SET_UNDERNEATH_AND_EMPTY_PILE_SAME_SUIT,
                                 WILL_FREE_PILE,
                                 WILL_ENABLE_TO_MOVE_SET_UNDERNEATH_SAME_SUIT,
                                 WILL_ENABLE_TO_MOVE_SET_ON_TOP_SAME_SUIT,
                                 WILL_REVEAL_CARD,
                                 WILL_ENABLE_TO_MOVE_SET_UNDERNEATH_AND_EMPTY_PILE,
                                 WILL_ENABLE_TO_MOVE_SET_ON_TOP_AND_EMPTY_PILE,
                                 WILL_ENABLE_TO_MOVE_SET_UNDERNEATH,
                                 WILL_ENABLE_TO_MOVE_SET_ON_TOP,
                                 WILL_FREE_CARD};
}

Spider1SuitRules::Spider1SuitRules() {
    using enum HintFilter;
    // With one suit left, 8 packs × 13 ranks make the 104 cards.
    SetCards(DeckRules, 8, 104, 8);
    SetHeartsOnly(DeckRules);
    HintRules.UnnecessaryHints = {MOVE_TO_EMPTY_PILE, MOVE_TO_SHORTER_STREAK};
    // The same-suit filters of the base list would tell nothing apart when all cards are hearts,
    // so this shorter list replaces it.
    HintRules.HintsOrderSetup = {WILL_COMPLETE_FULL_SUIT_STREAK_IN_PILE, WILL_FREE_PILE, WILL_REVEAL_CARD,
                                 WILL_FREE_CARD};
}

Spider2SuitRules::Spider2SuitRules() {
    SetCards(DeckRules, 4, 104, 8);
    // Hearts and spades remain, so 4 packs × 2 suits × 13 ranks = 104.
    DeckRules.IsWithClubs = false;
    DeckRules.IsWithDiamonds = false;
    DeckRules.DeckShuffleType = DeckShuffleType::SPIDER_SUIT2;
}

Spider4SuitRules::Spider4SuitRules() { SetCards(DeckRules, 2, 104, 8); }

BaseSpideretteRules::BaseSpideretteRules() {
    SetCards(DeckRules, 4, 52, 4);
    SetHeartsOnly(DeckRules);
    FoundationsAmount = 4;
    PilesAmount = 8;
}

// No suit is switched off here, so one pack gives all 52 cards. The 10 piles come from the base,
// and with no stock the inherited dealing rules have nothing to deal.
SimpleSimonSuitRules::SimpleSimonSuitRules() {
    SetCards(DeckRules, 1, 52, 4);
    StocksAmount = 0;
    FoundationsAmount = 4;
}

// Does not call SetCards, so the deck stays as BaseGameRules sets it up.
BaseScorpionRules::BaseScorpionRules() {
    using enum HintFilter;
    FoundationsAmount = 4;
    PilesAmount = 7;
    MovingCardFromPileRule = MovingCardFromPileRule::ANY_REVEALED_CARD;
    HintRules.HintsOrderSetup = {WILL_COMPLETE_FULL_SUIT_STREAK_IN_PILE, WILL_REVEAL_CARD, WILL_FREE_PILE,
                                 WILL_FREE_CARD};
}

ClassicScorpionRules::ClassicScorpionRules() {
    MovingCardToEmptyPileRule = MovingCardToEmptyPileRule::KINGS_ONLY;
    // Clears the three filters inherited from Spider, so moves to an empty pile are no longer
    // listed as unnecessary.
    HintRules.UnnecessaryHints = {};
}

EasyScorpionRules::EasyScorpionRules() {
    MovingCardToEmptyPileRule = MovingCardToEmptyPileRule::ANY_SEQUENCE;
    HintRules.UnnecessaryHints = {HintFilter::MOVE_TO_EMPTY_PILE};
}
