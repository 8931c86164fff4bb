// The magic wand of one game: searches a good move and plays it.
#pragma once

#include "assist/MagicWandMode.h"
#include "runtime/Use.h"
#include "runtime/program/Tasks.h"

struct MWMove;

class MagicWandController : public Referable {
  public:
    // Ends with whether a move was played.
    std::shared_ptr<Workers::Task<bool>> UseMagicWandRequested(MagicWandMode magicWandMode,
                                                               Cancellation cancellationToken);
    void MagicWandRefillRequested(MagicWandMode magicWandMode, const std::vector<MWMove>& possibleMoves);
    // A search runs, or its animation plays.
    bool IsMagicWandInProgress() const;
};
