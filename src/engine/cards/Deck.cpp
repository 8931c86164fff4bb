/*
 * Builds the cards of a deal and shuffles them repeatably from the deal number. The constructor
 * lists the kinds with CardsOf, makes a card for each with ids from 0 up, and lets Order rearrange
 * the pointers. Drawing from the top advances _next, while drawing a chosen card erases its
 * pointer; the cards themselves stay in _all.
 */
#include "engine/cards/Deck.h"

#include "engine/cards/Suit.h"
#include "engine/rules/DeckRules.h"

Deck::Deck(const DeckRules& rules, int currentSeed, bool isSpecialHighestRank,
           std::optional<Rank> highestRank)
    : _currentSeed(currentSeed) {
    const Rank lastRank = isSpecialHighestRank && highestRank ? *highestRank
                          : rules.RankTenCap                  ? Rank::TEN
                                                              : Rank::KING;
    const auto kinds = CardsOf(rules, lastRank);
    _cards.reserve(kinds.size());
    for (const auto& [suit, rank] : kinds) {
        // A deque doesn't move its elements when it grows at the end, so the pointers kept in
        // _cards stay valid.
        _cards.push_back(&_all.emplace_back(_cardsNumerator, suit, rank));
        ++_cardsNumerator;
    }
    Order();
}

std::vector<std::pair<Suit, Rank>> Deck::CardsOf(const DeckRules& rules, Rank highestRank) {
    std::vector<std::pair<Suit, Rank>> cards;
    cards.reserve(static_cast<size_t>(rules.PacksAmount) * 52);
    const auto addSuit = [&](Suit suit) {
        for (int rank = 0; rank <= static_cast<int>(highestRank); ++rank)
            cards.emplace_back(suit, static_cast<Rank>(rank));
    };
    switch (rules.DeckShuffleType) {
        case DeckShuffleType::CLASSIC_FREECELL:
            // Rank by rank here: ids 0 to 3 are the four aces and id 4 is the two of hearts. The
            // other cases go suit by suit.
            for (int pack = 0; pack < rules.PacksAmount; ++pack) {
                for (int rank = 0; rank <= static_cast<int>(Rank::KING); ++rank) {
                    for (int suit = 0; suit < 4; ++suit)
                        cards.emplace_back(static_cast<Suit>(suit), static_cast<Rank>(rank));
                }
            }
            break;
        case DeckShuffleType::SPIDER_SUIT2:
            for (int pack = 0; pack < rules.PacksAmount; ++pack) addSuit(Suit::HEART);
            for (int pack = 0; pack < rules.PacksAmount; ++pack) addSuit(Suit::SPADE);
            break;
        case DeckShuffleType::DEFAULT:
            for (int pack = 0; pack < rules.PacksAmount; ++pack) {
                if (rules.IsWithHearts) addSuit(Suit::HEART);
                if (rules.IsWithClubs) addSuit(Suit::CLUB);
                if (rules.IsWithDiamonds) addSuit(Suit::DIAMOND);
                if (rules.IsWithSpades) addSuit(Suit::SPADE);
            }
            break;
    }
    return cards;
}

void Deck::Order() {
    std::vector<Card*> left;
    left.reserve(_cards.size());
    // Each four cards are taken in the order 1, 2, 0, 3, so ids 0 to 3 become 1, 2, 0, 3. Only
    // full fours are taken.
    for (size_t i = 0; i + 3 < _cards.size(); i += 4) {
        for (const size_t next : {1, 2, 0, 3}) left.push_back(_cards[i + next]);
    }
    _cards.clear();
    while (!left.empty()) {
        const size_t drawn = static_cast<size_t>(NextSeed()) % left.size();
        _cards.push_back(left[drawn]);
        // The last card fills the gap. This changes the order of those left, so erasing the drawn
        // card instead would give other deals for the same numbers.
        left[drawn] = left.back();
        left.pop_back();
    }
}

// Computed unsigned, so overflow wraps as defined. From 1 the state becomes 214013 + 2531011 =
// 2745024, and its bits from 16 up give 41; with 52 cards left, Order draws index 41.
int Deck::NextSeed() {
    const uint32_t next = static_cast<uint32_t>(_currentSeed) * 214013u + 2531011u;
    _currentSeed = static_cast<int>(next & 0x7FFFFFFFu);
    return static_cast<int>(next >> 16 & 0x7FFFu);
}

Card* Deck::DrawTopCard(bool shouldDealTheCardRevealed) {
    if (CardsLeft() == 0) throw std::out_of_range("the deck is empty");
    Card* card = _cards[_next++];
    card->Flip(shouldDealTheCardRevealed, true);
    return card;
}

// The search starts at _next, so a card already dealt gives null. What is erased lies at or after
// _next, which therefore stays right.
Card* Deck::DrawCard(Card* card, bool shouldDealTheCardRevealed) {
    const auto found = std::find(_cards.begin() + static_cast<std::ptrdiff_t>(_next), _cards.end(), card);
    if (!card || found == _cards.end()) return nullptr;
    card->Flip(shouldDealTheCardRevealed, true);
    _cards.erase(found);
    return card;
}

Card* Deck::DrawSpecificCard(Suit suit, Rank rank, bool shouldDealTheCardRevealed) {
    for (size_t i = _next; i < _cards.size(); ++i) {
        if (_cards[i]->Suit == suit && _cards[i]->Rank == rank)
            return DrawCard(_cards[i], shouldDealTheCardRevealed);
    }
    return nullptr;
}

Card* Deck::DrawSpecificCardById(int id, bool shouldDealTheCardRevealed) {
    for (size_t i = _next; i < _cards.size(); ++i) {
        if (_cards[i]->Id == id) return DrawCard(_cards[i], shouldDealTheCardRevealed);
    }
    return nullptr;
}

std::vector<Card*> Deck::DrawAllCards() {
    std::vector<Card*> drawn(_cards.begin() + static_cast<std::ptrdiff_t>(_next), _cards.end());
    _next = _cards.size();
    return drawn;
}
