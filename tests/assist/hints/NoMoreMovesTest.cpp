// Plays every game type by its hints and checks "no move is left" with a plain search of all legal moves.
#include <gtest/gtest.h>

#include <random>

#include "assist/hints/BaseHintManager.h"
#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "core/common/GameFamily.h"
#include "endgame/InGameStatistics.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/base/Chance.h"
#include "support/Board.h"

namespace {

using Action = std::function<void()>;

std::vector<Action> LegalActions(BaseGameController* game) {
    std::vector<Action> actions;
    for (Card* card : game->GetAllDraggableCards()) {
        for (BaseSolitaireObject* zone : game->GetDropZones(card))
            actions.push_back([=] { game->MoveCardToContainer(zone, card); });
    }
    if (game->Stock && game->Stock->NotEmpty())
        actions.push_back([=] { game->CardClicked(game->Stock->TopCard()); });
    else if (game->Waste && game->Waste->NotEmpty() &&
             game->InGameStats->StockRedeals < game->NumberOfAllowedRestocks())
        actions.push_back([=] { game->StockClicked(); });
    return actions;
}

// Counts cards at home and cards turned up, which moving back and forth doesn't change.
int Progress(const BaseGameController& game) {
    int progress = game.HowManyCardsInFoundations();
    for (const Pile* pile : game.Piles) {
        for (const Card* card : pile->Cards) progress -= !card->IsFacingFront;
    }
    return progress;
}

// Whether this many moves in a row can get the game further.
bool CanGetFurther(BaseGameController& game, int moves, int start) {
    for (const Action& action : LegalActions(&game)) {
        action();
        const bool isFurther = game.GameState == SolitaireGameState::GAME_FINISHED ||
                               Progress(game) > start || (moves > 1 && CanGetFurther(game, moves - 1, start));
        game.GameState = SolitaireGameState::DURING_GAME;
        game.PerformUndo();
        if (isFurther) return true;
    }
    return false;
}

class NoMoreMoves : public testing::TestWithParam<SolitaireType> {};

TEST_P(NoMoreMoves, IsTrue) {
    const SolitaireType type = GetParam();
    // The hints of Yukon and Alaska leave out moves between equal cards, although a few would open the way
    // for a second move.
    const bool isYukon = type == SolitaireType::CLASSIC_YUKON || type == SolitaireType::ALASKA_SOLITAIRE;
    const int moves = isYukon ? 1 : 2;
    constexpr int DEALS = 12;
    constexpr int STEPS = 300;
    for (int deal = 1; deal <= DEALS; ++deal) {
        std::mt19937 random(static_cast<unsigned>(deal));
        Chance::SetSeed(static_cast<uint64_t>(deal));
        auto game = DealtGame(type, deal);
        for (int step = 0; step < STEPS && game->GameState == SolitaireGameState::DURING_GAME; ++step) {
            SCOPED_TRACE("deal " + std::to_string(deal) + "\n" + WriteBoardInOneLine(*game));
            const auto hint = game->HintManager()->SuggestHints(true);
            const auto actions = LegalActions(game.get());
            if (FamilyOf(type) == SolitaireFamily::MEMORY) {
                ASSERT_TRUE(hint && !hint->Card);
                break;
            }
            if (!hint) {
                ASSERT_TRUE(game->IsAutoCompletePossible() || !CanGetFurther(*game, moves, Progress(*game)));
                break;
            }
            ASSERT_FALSE(actions.empty()) << "a hint where nothing can be done";
            const bool isMove = hint->Card && hint->Origin != game->Stock;
            if (isMove) {
                const auto zones = game->GetDropZones(hint->Card);
                ASSERT_TRUE(std::find(zones.begin(), zones.end(), hint->DropZone) != zones.end());
            }
            if (isMove && random() % 10 < 8)
                game->MoveCardToContainer(hint->DropZone, hint->Card);
            else
                actions[random() % actions.size()]();
            game->FinishPending();
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Types, NoMoreMoves, testing::ValuesIn(EnumMembers<SolitaireType>()),
                         [](const auto& type) { return EnumName(type.param); });

}  // namespace
