#include "assist/wand/WandLookAhead.h"

#include "engine/cards/BaseSolitaireObject.h"
#include "engine/cards/ContainerType.h"
#include "runtime/time/Clock.h"

WandFamily::Search WandLookAhead::Prepare(std::shared_ptr<WandLookAhead> lookAhead,
                                          const std::vector<MWMove>& moves, bool liftsWholeRun) {
    std::vector<Candidate> candidates;
    for (const MWMove& move : moves) {
        const Card& first = *move.CardsToMove.front();
        candidates.push_back({first.ContainerType(),
                              move.MoveType == MWMoveType::MOVE_TO_FOUNDATION ? ContainerType::FOUNDATION
                                                                              : ContainerType::PILE,
                              static_cast<size_t>(first.ContainerId()),
                              static_cast<size_t>(move.DestinationId), first.Position,
                              liftsWholeRun ? std::ssize(move.CardsToMove) : 1});
    }
    return
        [lookAhead, candidates](int milliseconds) { return lookAhead->FindBest(candidates, milliseconds); };
}

size_t WandLookAhead::FindBest(const std::vector<Candidate>& candidates, int maxTimeInMilliseconds) {
    Evaluate();  // this first look notes the moves that need no wand
    const int64_t start = Clock::Milliseconds();
    size_t best = 0;
    Evaluation bestEvaluation{std::numeric_limits<float>::max(), 0, 0};
    for (size_t i = 0; i < candidates.size() && Clock::Milliseconds() - start < maxTimeInMilliseconds; ++i) {
        const Evaluation evaluation = MagicMoveScore(candidates[i]);
        if (!evaluation.IsBetterThan(bestEvaluation)) continue;
        bestEvaluation = evaluation;
        best = i;
    }
    return best;
}

WandLookAhead::Evaluation WandLookAhead::MagicMoveScore(const Candidate& candidate) {
    Cards& origin = _board.Container(candidate.originType, candidate.originId);
    Cards& destination = _board.Container(candidate.destinationType, candidate.destinationId);
    const Cards originBefore = origin, destinationBefore = destination;
    const auto first = origin.begin() + candidate.position;
    Cards lifted(first, first + candidate.count);
    origin.erase(first, first + candidate.count);
    if (!origin.empty()) origin.back().isFacingFront = true;
    for (WandCard& card : lifted) card.isFacingFront = true;
    destination.insert(destination.end(), lifted.begin(), lifted.end());
    _wandCardId = lifted.front().id;
    const Evaluation evaluation = Evaluate();
    origin = originBefore;
    destination = destinationBefore;
    return evaluation;
}

WandLookAhead::Evaluation WandLookAhead::Evaluate() {
    const Evaluation outer = std::exchange(_best, {Score(), _depth, TieBreak()});
    if (_depth < _depthAfterWand + !_wandCardId) ExploreMoves();
    return std::exchange(_best, outer);
}

void WandLookAhead::Explore(Cards& from, size_t index, Cards& to, bool topFirst) {
    bool isNew = false;
    // Deals and redeals aren't moves of a card.
    if (&to != &_board.stock && &to != &_board.waste) {
        const int id = (topFirst ? from.back() : from[index]).id;
        const size_t key = static_cast<size_t>(2 * id + (&from == &_board.waste));
        if (!_wandCardId) _basePossibleMoves.set(key);
        isNew = id != _wandCardId && !_basePossibleMoves[key];
    }
    _newMoves += isNew;
    ++_depth;
    WandBoard::Try(from, index, to, topFirst, [this] {
        const Evaluation evaluation = Evaluate();
        if (_newMoves > 0 && evaluation.IsBetterThan(_best)) _best = evaluation;
    });
    --_depth;
    _newMoves -= isNew;
}

bool WandLookAhead::IsPile(const Cards& cards) const {
    return std::ranges::any_of(_board.piles, [&](const Cards& pile) { return &pile == &cards; });
}

bool WandLookAhead::CanGoToPile(const Cards& from, size_t index, const Cards& pile) const {
    if (&pile == &from) return false;
    if (!pile.empty()) return Fits(from[index], pile.back());
    return from[index].rank == WandCard::KING && (index > 0 || !IsPile(from));
}

void WandLookAhead::ExploreToPiles(Cards& from, size_t index) {
    for (Cards& pile : _board.piles) {
        if (CanGoToPile(from, index, pile)) Explore(from, index, pile);
    }
}

void WandLookAhead::ExploreToFoundations(Cards& from, size_t index) {
    for (Cards& foundation : _board.foundations) {
        if (WandBoard::FoundationAccepts(foundation, from.back())) Explore(from, index, foundation, true);
    }
}

void WandLookAhead::ExploreStockAndWaste() {
    Cards &stock = _board.stock, &waste = _board.waste;
    if (!waste.empty()) {
        ExploreToPiles(waste, waste.size() - 1);
        ExploreToFoundations(waste, waste.size() - 1);
    }
    if (!stock.empty()) {
        Explore(stock, stock.size() - std::min(_board.dealSize, stock.size()), waste, true);
    } else if (!waste.empty() && _board.hasRedeal) {
        Explore(waste, 0, stock, true);
    }
}

int WandLookAhead::TieBreak() const {
    size_t cards = 0;
    for (const Cards& foundation : _board.foundations) cards += foundation.size();
    return static_cast<int>(cards);
}

int WandLookAhead::CountBreaks(bool (WandCard::*leads)(WandCard) const) const {
    int breaks = 0;
    for (const Cards& pile : _board.piles) {
        for (size_t i = 1; i < pile.size(); ++i)
            breaks += !pile[i - 1].isFacingFront || !(pile[i - 1].*leads)(pile[i]);
    }
    return breaks;
}

int WandLookAhead::CountFaceDown() const {
    int count = 0;
    for (const Cards& pile : _board.piles) {
        for (const WandCard card : pile) count += !card.isFacingFront;
    }
    return count;
}

int WandLookAhead::CountPilesWithoutKing() const {
    return static_cast<int>(std::ranges::count_if(_board.piles, [](const Cards& pile) {
        return !pile.empty() && pile.front().rank != WandCard::KING;
    }));
}
