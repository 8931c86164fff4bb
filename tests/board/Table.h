// A real game on the stepped clock, with its MovementManager at hand.
#pragma once

#include <gtest/gtest.h>

#include "board/movement/Move.h"
#include "board/movement/MovementManager.h"
#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/TestGame.h"
#include "runtime/scene/Object.h"
#include "ui/hub/UiManager.h"

class Table : public testing::Test {
  protected:
    Table() { game.Start(); }

    MovementManager& Movement() const { return *Registry().MovementManager; }
    CardUIConnector& View(const char* card) const { return *game.CardNamed(card)->CardUIConnector; }
    BaseSolitaireObjectUIConnector* Place(const char* container) const {
        return game.ContainerNamed(container)->UIConnector();
    }
    // Where the model says that the card lies.
    static Vector2 Slot(const Card& card) {
        return card.Container->UIConnector()->GetAnchoredPositionForCard(card.Position);
    }
    static testing::AssertionResult IsAtHome(const Card& card) {
        const Vector2 place = card.CardUIConnector->Rect().Position(), slot = Slot(card);
        if ((place - slot).Length() < 0.01f) return testing::AssertionSuccess();
        return testing::AssertionFailure() << card.ToString() << " lies at " << place.x << ", " << place.y
                                           << " instead of " << slot.x << ", " << slot.y;
    }
    testing::AssertionResult IsAtHome(const char* card) const { return IsAtHome(*game.CardNamed(card)); }

    // A flight that changes nothing in the model.
    std::shared_ptr<Move> MoveOf(const char* card, const char* from, const char* to,
                                 Flight flight = {}) const {
        flight.isUndo = true;  // no follow-up move is tried
        return std::make_shared<Move>(MoveType::CHANGE_CONTAINER, &View(card), Place(from), Place(to),
                                      flight);
    }
    // Seconds until it begins to fly, and until it has landed.
    std::pair<double, double> TimesOf(const Move& move) {
        const double start = Clock::Now();
        game.StepUntil([&] { return move.IsExecuting || move.IsCompleted; }, 5);
        const double begun = Clock::Now() - start;
        game.StepUntil([&] { return move.IsCompleted; }, 5);
        return {begun, Clock::Now() - start};
    }

    TestGame game;
};
