// A small board as it is written down: where its cards lie and what is done with them.
// assets/Tutorials/boards.txt explains the notation. All operations throw std::invalid_argument on a slip in
// it.
#pragma once

#include "engine/cards/Rank.h"
#include "runtime/Standard.h"

enum class Suit : int;

struct BoardScript {
    struct Card {
        int id = 0;
        std::string name;  // "QC"; empty for one that is never seen
        bool isFaceUp = false;
    };
    enum class Verb {
        MOVE,
        REFUSE,
        COLLECT,
        DEAL,
        REDEAL,
        SPENT,
        TURN,
        FLIP,
        VANISH,
        MARK,
        SCORE,
        REVEAL,
        LIFT,
        PLACE,
        FINISH,
        STACK
    };
    struct Step {
        Verb verb{};
        std::vector<std::string> words;
    };
    struct Spot {
        std::string place;
        size_t index = 0;  // from the bottom
    };
    enum class Shape { NONE, PYRAMID, PEAKS, GRID };
    // Words that stand for a card, or with an empty name for none.
    using Aliases = std::map<std::string, std::string>;

    static BoardScript Load(const std::string& name, const Aliases& aliases = {});
    static std::string NameOf(Suit suit, Rank rank);
    static std::pair<Suit, Rank> CardNamed(const std::string& name);

    // Finds a card by a name like "QC" or "P2:QC".
    Spot Find(const std::string& card) const;
    Spot Find(int id) const;
    const Card& At(const Spot& spot) const { return places.at(spot.place).at(spot.index); }
    // Changes the places as the step says, and returns the ids of the cards that it moved, turned or removed.
    std::vector<int> Apply(const Step& step);

    std::vector<std::string> rows;       // above the piles, a letter for each column
    std::vector<std::string> lowerRows;  // below the piles and the cells
    std::string foundationSign = "A";    // the picture of an empty foundation
    Shape shape = Shape::NONE;
    std::map<std::string, std::vector<Card>> places;  // "P0", "F0", "C0", "S", "W"; cards from the bottom up
    std::vector<Step> steps;
};
