// A move worth suggesting. A hint without a card says that something other than moving a card can be done.
#pragma once

#include "core/common/Lists.h"
#include "engine/cards/Card.h"
#include "runtime/Standard.h"

class BaseSolitaireObject;
class Move;
enum class HintFilter : int;

class HintData {
  public:
    HintData() = default;
    HintData(::Card* card, std::vector<std::shared_ptr<Move>> moves, BaseSolitaireObject* dropZone,
             std::vector<HintFilter> filters)
        : Card(card),
          Origin(card ? card->Container : nullptr),
          DropZone(dropZone),
          Filters(std::move(filters)),
          Moves(std::move(moves)) {}

    bool HasFilter(HintFilter hintFilter) const { return Contains(Filters, hintFilter); }

    ::Card* Card = nullptr;
    BaseSolitaireObject* Origin = nullptr;  // where the card lay when the hint was found
    BaseSolitaireObject* DropZone = nullptr;
    std::vector<HintFilter> Filters;           // in the order in which they were found
    std::vector<std::shared_ptr<Move>> Moves;  // only for hints that are shown
};
