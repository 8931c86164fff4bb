#include "engine/cards/Deck.h"

#include <gtest/gtest.h>

#include "engine/cards/Suit.h"
#include "engine/rules/DeckRules.h"

namespace {

std::vector<int> Ids(const std::vector<Card*>& cards, size_t count) {
    std::vector<int> ids;
    for (size_t i = 0; i < count; ++i) ids.push_back(cards.at(i)->Id);
    return ids;
}

std::string Names(const std::vector<Card*>& cards, size_t count) {
    std::string names;
    for (size_t i = 0; i < count; ++i) {
        names += std::string(i ? " " : "") + "A23456789TJQK"[static_cast<size_t>(cards.at(i)->Rank)] +
                 "HCDS"[static_cast<size_t>(cards.at(i)->Suit)];
    }
    return names;
}

TEST(Deck, TheFirstDealIsTheKnownOne) {
    DeckRules rules;
    rules.DeckShuffleType = DeckShuffleType::CLASSIC_FREECELL;
    Deck freecell(rules, 1);
    EXPECT_EQ(Names(freecell.DrawAllCards(), 16), "JD 2D 9H JC 5D 7H 7C 5H KD KC 9S 5S AD QC KH 3H");

    // A deck in another order is shuffled to the same ids, which stand for other cards there.
    Deck suitBySuit(DeckRules{}, 1);
    const auto cards = suitBySuit.DrawAllCards();
    EXPECT_EQ(Ids(cards, 8), (std::vector{42, 6, 32, 41, 18, 24, 25, 16}));
    EXPECT_EQ(Names(cards, 8), "4S 7H 7D 3S 6C QC KC 4C");
}

TEST(Deck, NegativeNumbersDealToo) {
    Deck deck(DeckRules{}, -5);
    const auto cards = deck.DrawAllCards();
    EXPECT_EQ(std::set<Card*>(cards.begin(), cards.end()).size(), 52u);
}

TEST(Deck, HoldsWhatTheRulesSay) {
    DeckRules tens;
    tens.RankTenCap = true;
    DeckRules spider;
    spider.PacksAmount = 4;
    spider.DeckShuffleType = DeckShuffleType::SPIDER_SUIT2;
    DeckRules hearts;
    hearts.PacksAmount = 8;
    hearts.IsWithClubs = hearts.IsWithDiamonds = hearts.IsWithSpades = false;
    EXPECT_EQ(Deck(tens, 3).CardsLeft(), 40);
    EXPECT_EQ(Deck(hearts, 3).CardsLeft(), 104);
    EXPECT_EQ(Deck(DeckRules{}, 3, true, Rank::NINE).CardsLeft(), 36);
    Deck twoSuits(spider, 3);
    for (const Card* card : twoSuits.DrawAllCards())
        ASSERT_EQ(card->Suit, card->Id < 52 ? Suit::HEART : Suit::SPADE) << card->ToString();
}

TEST(Deck, GivesSingleCards) {
    Deck deck(DeckRules{}, 1);
    const Card* ace = deck.DrawSpecificCard(Suit::SPADE, Rank::ACE, true);
    ASSERT_TRUE(ace);
    EXPECT_TRUE(ace->IsFacingFront);
    EXPECT_EQ(ace->ToString(), "39~0♠1");
    EXPECT_FALSE(deck.DrawSpecificCardById(39, true)) << "it was taken";
    const Card* next = deck.DrawTopCard(false);
    EXPECT_EQ(next->ToString(), "/42~0♠4/");
    EXPECT_FALSE(deck.DrawSpecificCardById(42, true));
    EXPECT_EQ(deck.DrawAllCards().size(), 50u);
    EXPECT_TRUE(deck.DrawAllCards().empty());
    EXPECT_THROW(deck.DrawTopCard(true), std::out_of_range);
}

}  // namespace
