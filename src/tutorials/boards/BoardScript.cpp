/*
 * Reads small boards from a text file, lays out their cards by place, and carries out the written
 * steps on that layout. Load takes one board's lines from a map that is read once, expands them
 * into card words and gives each card an id. Apply looks cards up by name in the layout as it then
 * stands, so steps must run in their written order. Ids survive moves and turns, so a card can be
 * followed by id when its place changes.
 */
#include "tutorials/boards/BoardScript.h"

#include "core/EnumName.h"
#include "runtime/base/Encoding.h"
#include "runtime/files/Folders.h"

namespace {

using Words = std::vector<std::string>;
using Lines = std::map<std::string, std::string>;

// The index of a letter is the number of its Rank or Suit, so both strings must keep the order of
// those enums: K is 12, C is 1.
constexpr std::string_view RANKS = "A23456789TJQK", SUITS = "HCDS";

// Drops empty pieces, so repeated spaces do not matter. Split at '|', "a||b" gives two pieces but
// "a| |b" gives three, since a lone space is kept.
Words Split(const std::string& text, char separator = ' ') {
    Words words;
    std::istringstream stream(text);
    for (std::string word; std::getline(stream, word, separator);) {
        if (!word.empty()) words.push_back(word);
    }
    return words;
}

template <class T>
T MemberNamed(std::string word) {
    word = runtime::UpperCase(word);
    if (const auto member = EnumValue<T>(word)) return *member;
    throw std::invalid_argument("Unknown word on a small board: " + word);
}

std::map<std::string, Lines> ReadBoards() {
    std::map<std::string, Lines> boards;
    Lines* board = nullptr;
    for (const std::string& line : Split(runtime::Folders::ReadText("Tutorials/boards.txt").value(), '\n')) {
        const Words words = Split(line);
        if (words.empty() || line.starts_with('#')) continue;
        if (line.starts_with('[')) {
            // A heading like "[small] base" starts the board small with a copy of base's lines,
            // which its own lines then override. Base must stand earlier in the file, or at()
            // throws. The pointer stays valid while more boards are added, because a std::map does
            // not move its entries.
            board = &boards[words[0].substr(1, words[0].size() - 2)];
            for (size_t i = 1; i < words.size(); ++i) {
                for (const auto& [key, value] : boards.at(words[i])) (*board)[key] = value;
            }
        } else if (board) {
            // "pile 2 KH" is stored under "pile 2" with the value " KH". The value is cut off by
            // the key's length, so the key must open the line, with a single space inside it.
            const std::string key = words[0] == "pile" ? "pile " + words.at(1) : words[0];
            (*board)[key] = line.substr(key.size());
        }
    }
    return boards;
}

// Writes out runs, and replaces aliases with their cards.
Words Expand(const std::string& text, const BoardScript::Aliases& aliases) {
    Words words;
    for (const std::string& word : Split(text)) {
        const bool isHidden = word.starts_with('(');
        // Aliases are tried before the other forms and without their brackets, so "(a)" becomes
        // "(QC)" if a stands for QC, and is not read as a count. An alias with an empty name
        // leaves no word at all.
        const auto alias = aliases.find(isHidden ? word.substr(1, word.size() - 2) : word);
        if (alias != aliases.end()) {
            if (!alias->second.empty()) words.push_back(isHidden ? "(" + alias->second + ")" : alias->second);
        } else if (word.size() == 5 && word[1] == '.') {
            const size_t last = RANKS.find(word[3]);
            // Runs go up or down and include both ends: "5..2H" passes the indexes 4, 3, 2, 1 and
            // gives 5H 4H 3H 2H. An unknown rank makes at() throw.
            for (size_t rank = RANKS.find(word[0]);; rank = rank < last ? rank + 1 : rank - 1) {
                words.push_back({RANKS.at(rank), word[4]});
                if (rank == last) break;
            }
        } else if (isHidden && word.size() == 3) {
            // "(3)" gives three nameless cards that lie face down.
            words.insert(words.end(), static_cast<size_t>(std::stoi(word.substr(1))), "()");
        } else {
            words.push_back(word);
        }
    }
    return words;
}

}  // namespace

BoardScript BoardScript::Load(const std::string& name, const Aliases& aliases) {
    static const std::map<std::string, Lines> boards = ReadBoards();
    if (!boards.contains(name)) throw std::invalid_argument("No small board is called " + name);
    // A copy, because lines[] below adds an empty entry for a key that the board lacks.
    Lines lines = boards.at(name);

    BoardScript script;
    int cards = 0;
    const auto fill = [&](const std::string& place, const Words& words) {
        // Filling a place again replaces its cards but does not reuse their ids: after piles took
        // 0 to 2, two cards from "pile 1" get 3 and 4.
        std::vector<Card>& lying = script.places[place] = {};
        for (const std::string& word : words) {
            const bool isFaceUp = !word.starts_with('(');
            if (word != "-")
                lying.push_back({cards++, isFaceUp ? word : word.substr(1, word.size() - 2), isFaceUp});
        }
    };
    for (const auto& [key, letter] : {std::pair("piles", "P"), std::pair("foundations", "F")}) {
        int number = 0;
        for (const std::string& place : Split(lines[key], '|'))
            fill(letter + std::to_string(number++), Expand(place, aliases));
    }
    // Comes after piles, so that a numbered line has the last word on its pile.
    for (const auto& [key, value] : lines) {
        if (key.starts_with("pile ")) fill("P" + key.substr(5), Expand(value, aliases));
    }
    int cell = 0;
    for (const std::string& card : Expand(lines["cells"], aliases))
        fill("C" + std::to_string(cell++), {card});
    fill("S", Expand(lines["stock"], aliases));
    fill("W", Expand(lines["waste"], aliases));

    for (const std::string& top : Split(lines["top"])) script.rows = Split(top, '/');
    script.lowerRows = Split(lines["bottom"]);
    for (const std::string& sign : Split(lines["sign"])) script.foundationSign = sign;
    for (const std::string& shape : Split(lines["shape"])) script.shape = MemberNamed<Shape>(shape);
    for (const std::string& step : Split(lines["do"], ';')) {
        const Words words = Expand(step, aliases);
        script.steps.push_back({MemberNamed<Verb>(words.at(0)), Words(words.begin() + 1, words.end())});
    }
    return script;
}

std::string BoardScript::NameOf(Suit suit, Rank rank) {
    return {RANKS.at(static_cast<size_t>(rank)), SUITS.at(static_cast<size_t>(suit))};
}

std::pair<Suit, Rank> BoardScript::CardNamed(const std::string& name) {
    if (name.size() != 2 || RANKS.find(name[0]) == RANKS.npos || SUITS.find(name[1]) == SUITS.npos)
        throw std::invalid_argument("No card is called " + name);
    return {static_cast<Suit>(SUITS.find(name[1])), static_cast<Rank>(RANKS.find(name[0]))};
}

// Cards of the same name in different places need the place as well, as in "P2:QC"; the plain name
// then throws.
BoardScript::Spot BoardScript::Find(const std::string& card) const {
    std::vector<Spot> found;
    for (const auto& [place, cards] : places) {
        for (size_t i = 0; i < cards.size(); ++i) {
            if (card == cards[i].name || card == place + ":" + cards[i].name) found.push_back({place, i});
        }
    }
    if (found.size() != 1) throw std::invalid_argument("Not exactly one card of the board is " + card);
    return found.front();
}

BoardScript::Spot BoardScript::Find(int id) const {
    for (const auto& [place, cards] : places) {
        const auto card = std::ranges::find(cards, id, &Card::id);
        if (card != cards.end()) return {place, static_cast<size_t>(card - cards.begin())};
    }
    throw std::invalid_argument("The card has left the board");
}

std::vector<int> BoardScript::Apply(const Step& step) {
    std::vector<int> ids;
    const auto take = [&](const Spot& spot) {
        const Card card = At(spot);
        std::erase_if(places[spot.place], [&](const Card& other) { return other.id == card.id; });
        ids.push_back(card.id);
        return card;
    };
    const auto turnOver = [&](const std::string& from, const std::string& to) {
        // On an empty place the index wraps around to a huge number, and At throws.
        Card card = take({from, places[from].size() - 1});
        card.isFaceUp = !card.isFaceUp;
        places[to].push_back(card);
    };
    using enum Verb;
    switch (step.verb) {
        // A finished set leaves with its ace first, so that its king ends up on top.
        case COLLECT: {
            const Spot from = Find(step.words.at(0));
            while (places[from.place].size() > from.index)
                places[step.words.at(1)].push_back(take({from.place, places[from.place].size() - 1}));
            break;
        }
        case MOVE:
        case LIFT:
        case PLACE:
        case FINISH:
        case STACK: {
            // The index stays the same because the cards above drop down as each one leaves:
            // moving 4H from 5C 4H 3C takes index 1 twice and keeps the order. Gathering the cards
            // first lets the loop end even when they go back to the same place.
            const Spot from = Find(step.words.at(0));
            std::vector<Card> cards;
            while (places[from.place].size() > from.index) cards.push_back(take(from));
            std::ranges::copy(cards, std::back_inserter(places[step.words.at(1)]));
            break;
        }
        case DEAL:
            for (int i = 0; i < std::stoi(step.words.at(0)); ++i)
                turnOver("S", step.words.at(1) == "piles" ? "P" + std::to_string(i) : step.words[1]);
            break;
        // The top of the waste goes first and ends up lowest in the stock, so the next deal brings
        // the cards in their earlier order.
        case REDEAL:
            while (!places["W"].empty()) turnOver("W", "S");
            break;
        case TURN:
        case FLIP:
        case REVEAL:
            for (const std::string& word : step.words) {
                const Spot spot = Find(word);
                Card& card = places[spot.place][spot.index];
                card.isFaceUp = !card.isFaceUp;
                ids.push_back(card.id);
            }
            break;
        case VANISH:
            // Each card is looked up anew, since a removal shifts the indexes above it.
            for (const std::string& word : step.words) take(Find(word));
            break;
        case REFUSE:
        case SPENT:
        case MARK:
        case SCORE:
            break;
    }
    return ids;
}
