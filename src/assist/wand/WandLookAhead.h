// Judges the wand's candidates by the best position that can be reached from each in a few ordinary moves. A
// position counts only when the way to it includes a move that the board did not offer without the wand.
#pragma once

#include <bitset>

#include "assist/wand/WandBoard.h"
#include "assist/wand/WandFamily.h"

class WandLookAhead {
  public:
    // Without LIFTSWHOLERUN, a run is judged as if only its lowest card moved.
    static WandFamily::Search Prepare(std::shared_ptr<WandLookAhead> lookAhead,
                                      const std::vector<MWMove>& moves, bool liftsWholeRun = true);
    virtual ~WandLookAhead() = default;

  protected:
    using Cards = WandBoard::Cards;

    // DEPTH is the number of moves that follow the wand's; the unchanged board is searched one move deeper.
    WandLookAhead(const BaseGameController& game, int depth) : _board(game), _depthAfterWand(depth) {}

    // The score of the present position; lower is better.
    virtual float Score() const = 0;
    // Decides among equal scores at equal depth; higher is better.
    virtual int TieBreak() const;
    // Calls Explore for every move of the position, in the family's order.
    virtual void ExploreMoves() = 0;
    // Whether a run that begins with CARD may lie on TOP.
    virtual bool Fits(WandCard card, WandCard top) const = 0;

    void Explore(Cards& from, size_t index, Cards& to, bool topFirst = false);
    // Goes by Fits; only a king goes to an empty pile, and not from the bottom of another.
    bool CanGoToPile(const Cards& from, size_t index, const Cards& pile) const;
    void ExploreToPiles(Cards& from, size_t index);
    // Tries moving the top card to a foundation, followed by those below it down to INDEX.
    void ExploreToFoundations(Cards& from, size_t index);
    // Tries playing the top of the waste, a deal and a redeal.
    void ExploreStockAndWaste();

    int CountBreaks(bool (WandCard::*leads)(WandCard) const) const;
    int CountFaceDown() const;
    int CountPilesWithoutKing() const;

    WandBoard _board;

  private:
    struct Evaluation {
        bool IsBetterThan(const Evaluation& other) const {
            return std::tie(score, depth, other.tieBreak) < std::tie(other.score, other.depth, tieBreak);
        }
        float score;
        int depth, tieBreak;
    };
    struct Candidate {
        ContainerType originType, destinationType;
        size_t originId, destinationId;
        std::ptrdiff_t position, count;
    };

    size_t FindBest(const std::vector<Candidate>& candidates, int maxTimeInMilliseconds);
    Evaluation MagicMoveScore(const Candidate& candidate);
    Evaluation Evaluate();
    bool IsPile(const Cards& cards) const;

    const int _depthAfterWand;
    std::optional<int> _wandCardId;           // none while the unchanged board is searched
    std::bitset<2 * 256> _basePossibleMoves;  // by card, and by whether it left the waste
    int _depth = 0, _newMoves = 0;            // on the way to the present position
    Evaluation _best{};                       // of the present position and what follows it
};
