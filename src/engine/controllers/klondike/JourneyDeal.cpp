/*
 * Turns the text of a level into lists of card ids in one pass from left to right: stock, waste,
 * piles, foundations. The reader holds the position and marks each card it hands out, so no card
 * can be dealt twice. Text that ends early, has no number where one is due or names a card that
 * isn't left throws, and Read turns that into an empty result; too many piles or foundations give
 * the same.
 */
#include "engine/controllers/klondike/JourneyDeal.h"

namespace {

// Stock, waste and piles hold tokens of a character and two digits; "w", "p" and "f" end them.
class Reader {
  public:
    // The deck is kept by reference and has to outlive the reader.
    Reader(std::string_view text, const std::vector<std::pair<Suit, Rank>>& deck)
        : _text(text), _deck(deck), _isTaken(deck.size()) {}

    char Next() const { return At(_position); }
    bool IsAtEnd() const { return _position >= _text.size(); }
    // May step beyond the end; the next read through At then throws.
    void Skip(size_t characters) { _position += characters; }

    // Always two digits, so seven is written "07". OFFSET counts from the current position, which
    // doesn't move.
    int Number(size_t offset = 0) const {
        const char tens = At(_position + offset);
        const char ones = At(_position + offset + 1);
        if (tens < '0' || tens > '9' || ones < '0' || ones > '9') throw std::invalid_argument("no number");
        return (tens - '0') * 10 + (ones - '0');
    }

    int TakeCard(int id) {
        if (id < 0 || static_cast<size_t>(id) >= _deck.size() || _isTaken[static_cast<size_t>(id)])
            throw std::invalid_argument("no such card left");
        _isTaken[static_cast<size_t>(id)] = true;
        return id;
    }

    int TakeCard(Suit suit, Rank rank) {
        // With two packs a card occurs twice in the deck; this takes the first copy that hasn't
        // been used.
        for (size_t id = 0; id < _deck.size(); ++id) {
            if (!_isTaken[id] && _deck[id] == std::pair(suit, rank)) return TakeCard(static_cast<int>(id));
        }
        throw std::invalid_argument("no such card left");
    }

    JourneyDeal::Cards Section(char end, bool isFacingFront) {
        JourneyDeal::Cards cards;
        while (Next() != end) {
            // In "a07" the digits are the id. The leading character isn't evaluated here, because
            // the whole section faces the same way.
            cards.push_back({TakeCard(Number(1)), isFacingFront});
            Skip(3);
        }
        Skip(1);
        return cards;
    }

  private:
    char At(size_t position) const {
        if (position >= _text.size()) throw std::invalid_argument("the text ends too early");
        return _text[position];
    }

    std::string_view _text;
    const std::vector<std::pair<Suit, Rank>>& _deck;
    std::vector<bool> _isTaken;
    size_t _position = 0;
};

}  // namespace

std::optional<JourneyDeal> JourneyDeal::Read(std::string_view text,
                                             const std::vector<std::pair<Suit, Rank>>& deck,
                                             size_t pilesAmount, size_t foundationsAmount) {
    try {
        Reader reader(text, deck);
        JourneyDeal deal;
        deal.stock = reader.Section('w', false);
        deal.waste = reader.Section('p', true);
        while (reader.Next() != 'f') {
            // One pile too many voids the text; fewer are accepted, and the remaining piles get no
            // cards.
            if (deal.piles.size() == pilesAmount) return std::nullopt;
            Cards& pile = deal.piles.emplace_back();
            // A pile starts with the number of its cards: "02b15a07" is card 15 face down with
            // card 7 face up on top of it.
            int left = reader.Number();
            for (reader.Skip(2); left > 0; --left) {
                const bool isFacingFront = reader.Next() == 'a';
                pile.push_back({reader.TakeCard(reader.Number(1)), isFacingFront});
                reader.Skip(3);
            }
        }
        // Passes the "f" and the character after it.
        for (reader.Skip(2); !reader.IsAtEnd();) {
            // The position in "hcds" becomes the suit, so it has to follow the order of Suit. Any
            // other character is passed over.
            const size_t suit = std::string_view("hcds").find(reader.Next());
            if (suit == std::string_view::npos) {
                reader.Skip(1);
                continue;
            }
            // The number is 52 higher than the count: "h55" means three cards, ace to three of
            // hearts. "h52" is an empty foundation that still takes up a place.
            const int cards = reader.Number(1) - 52;
            if (cards < 0 || cards > 13 || deal.foundations.size() == foundationsAmount) return std::nullopt;
            Cards& foundation = deal.foundations.emplace_back();
            for (int rank = 0; rank < cards; ++rank) {
                foundation.push_back(
                    {reader.TakeCard(static_cast<Suit>(suit), static_cast<Rank>(rank)), true});
            }
            // The letter, two digits and one character that isn't read. If the text ends before
            // that one, the position lies beyond the end and the loop stops.
            reader.Skip(4);
        }
        return deal;
    } catch (const std::invalid_argument&) {
        return std::nullopt;
    }
}
