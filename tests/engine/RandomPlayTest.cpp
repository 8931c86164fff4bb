// Plays every game type at random, by the rules, and looks at the whole board after each step. A failure
// names the type, the deal number and the step; the same numbers give the same game.
#include <gtest/gtest.h>

#include <random>

#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "core/common/CorvelCommon.h"
#include "endgame/InGameStatistics.h"
#include "engine/UndoManager.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/base/Chance.h"
#include "support/Board.h"

namespace {

constexpr int DEALS = 6;
constexpr int STEPS = 500;

// Every card in its place with its face: container by container, -1 between them.
using Snapshot = std::vector<int>;

class Player {
  public:
    Player(SolitaireType type, int deal)
        : _random(static_cast<unsigned>(deal) * 1000 + static_cast<unsigned>(type)) {
        Chance::SetSeed(static_cast<uint64_t>(deal));
        _game = DealtGame(type, deal);
        _before.push_back(Look());
        for (const int card : _before.front()) _cards += card >= 0;
    }

    int CardsAmount() const { return _cards; }
    bool IsOver() const { return _game->GameState == SolitaireGameState::GAME_FINISHED; }

    // One action or undo. False when nothing can be done any more.
    bool Step() {
        if (_game->ShouldShowAutoComplete() && Pick(4) == 0) {
            _game->StartAutoComplete();
            _game->FinishPending();
            EXPECT_TRUE(IsOver()) << "an offered autocomplete didn't reach the end";
            return false;
        }
        const bool canUndo = _before.size() > 1;
        if (canUndo && Pick(6) == 0) {
            Undo();
            return true;
        }
        const auto actions = FindActions();
        if (actions.empty()) {
            if (canUndo) Undo();
            return canUndo;
        }
        const size_t records = _game->UndoManager->UndoRecords.size();
        const int moves = _game->InGameStats->Moves;
        actions[Pick(actions.size())]();
        _game->FinishPending();
        if (_game->UndoManager->UndoRecords.size() == records) return true;
        EXPECT_EQ(_game->InGameStats->Moves, moves + 1) << "an action counts as one move";
        _before.push_back(Look());
        return true;
    }

    void UndoEverything() {
        while (_before.size() > 1 && !testing::Test::HasFailure()) Undo();
        EXPECT_TRUE(_game->UndoManager->UndoRecords.empty());
    }

    void CheckBoard() const {
        std::set<int> seen;
        for (const BaseSolitaireObject* container : _game->AllContainers()) {
            for (int position = 0; position < container->CardsCount(); ++position) {
                const Card* card = container->Cards[static_cast<size_t>(position)];
                ASSERT_TRUE(seen.insert(card->Id).second) << "twice on the board: " << card->ToString();
                ASSERT_EQ(card->Position, position) << card->ToString();
                ASSERT_EQ(card->Container, container) << card->ToString();
                ASSERT_TRUE(container != _game->Stock || !card->IsFacingFront) << card->ToString();
                ASSERT_TRUE(container != _game->Waste || card->IsFacingFront) << card->ToString();
            }
            ASSERT_TRUE(container->ContainerType != ContainerType::PILE || container->IsEmpty() ||
                        container->TopCard()->IsFacingFront)
                << "pile " << container->Id;
        }
        ASSERT_EQ(static_cast<int>(seen.size()), _cards) << "cards got lost";
    }

  private:
    using Action = std::function<void()>;

    size_t Pick(size_t limit) { return _random() % limit; }

    Snapshot Look() const {
        Snapshot board;
        for (const BaseSolitaireObject* container : _game->AllContainers()) {
            for (const Card* card : container->Cards) board.push_back(card->Id * 2 + card->IsFacingFront);
            board.push_back(-1);
        }
        return board;
    }

    void Undo() {
        const int redeals = _game->InGameStats->StockRedeals;
        _game->PerformUndo();
        _game->FinishPending();
        _before.pop_back();
        ASSERT_EQ(Look(), _before.back()) << "an undo gave another board";
        ASSERT_LE(_game->InGameStats->StockRedeals, redeals);
    }

    // Good moves are more likely, so that random play gets far enough for runs to leave and games to end.
    static size_t Worth(const Card* card, const BaseSolitaireObject* zone) {
        if (card->ContainerType() == ContainerType::FOUNDATION) return 1;
        if (zone->ContainerType == ContainerType::FOUNDATION) return 40;
        const Card* below = CorvelCommon::PreviousCardInContainer(card);
        if (below && below->IsFacingFront && below->Suit == card->Suit &&
            RankDifference(below->Rank, card->Rank) == 1)
            return 1;
        if (zone->NotEmpty() && zone->TopCard()->Suit == card->Suit) return 40;
        return zone->NotEmpty() ? 5 : 2;
    }

    std::vector<Action> FindActions() {
        std::vector<Action> actions;
        BaseGameController* game = _game.get();
        for (Card* card : game->GetAllDraggableCards()) {
            for (BaseSolitaireObject* zone : game->GetDropZones(card)) {
                actions.insert(actions.end(), Worth(card, zone),
                               [=] { game->MoveCardToContainer(zone, card); });
            }
        }
        if (game->Stock && game->Stock->NotEmpty()) {
            actions.insert(actions.end(), actions.size() / 8 + 1,
                           [=] { game->CardClicked(game->Stock->TopCard()); });
        } else if (game->Waste && game->Waste->NotEmpty() &&
                   game->InGameStats->StockRedeals < game->NumberOfAllowedRestocks()) {
            actions.push_back([=] { game->StockClicked(); });
        }
        // Memory is played by taps alone.
        if (game->Rules->MovingCardToFoundationRule == MovingCardToFoundationRule::PAIR_OF_SAME_RANK) {
            for (const BaseSolitaireObject* container : game->AllContainers()) {
                Card* card = container->TopCard();
                if (card && container->ContainerType == ContainerType::CELL)
                    actions.push_back([=] { game->CardClicked(card); });
            }
        }
        return actions;
    }

    std::shared_ptr<BaseGameController> _game;
    std::vector<Snapshot> _before;  // the deal, then the board after each action that can be taken back
    int _cards = 0;
    std::mt19937 _random;
};

class RandomPlayTest : public testing::TestWithParam<SolitaireType> {};

TEST_P(RandomPlayTest, BoardStaysWholeAndUndoGivesTheDealBack) {
    for (int deal = 1; deal <= DEALS && !HasFailure(); ++deal) {
        SCOPED_TRACE(EnumName(GetParam()) + ", deal " + std::to_string(deal));
        Player player(GetParam(), deal);
        player.CheckBoard();
        for (int step = 0; step < STEPS && !HasFailure() && !player.IsOver(); ++step) {
            SCOPED_TRACE("step " + std::to_string(step));
            if (!player.Step()) break;
            player.CheckBoard();
        }
        // A finished game can't be taken back.
        if (!HasFailure() && !player.IsOver()) player.UndoEverything();
    }
}

INSTANTIATE_TEST_SUITE_P(AllTypes, RandomPlayTest, testing::ValuesIn(EnumMembers<SolitaireType>()),
                         [](const auto& tested) { return EnumName(tested.param); });

}  // namespace
