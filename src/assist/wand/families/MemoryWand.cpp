// Memory: a pair shows itself and leaves.
#include "assist/wand/WandFamily.h"
#include "engine/cards/Cell.h"
#include "engine/controllers/pairing/MemoryGameController.h"
#include "runtime/base/Chance.h"
#include "ui/hub/UiManager.h"

namespace {

Routine RevealPair(std::shared_ptr<BaseGameController> game, Card* first, Card* second, bool turnsFirstToo) {
    co_await Seconds(WandFamily::MW_FLY_TIME_IN_SECONDS);
    if (!game->IsCurrentGame() || game->GameState != SolitaireGameState::DURING_GAME) co_return;
    static_cast<MemoryGameController&>(*game).RemovePair(first, second, true, turnsFirstToo);
}

class MemoryWand : public WandFamily {
  public:
    using WandFamily::WandFamily;

    Moves GetPossibleMagicWandMoves() override {
        const Cards revealed = Revealed();
        Cards hidden;
        for (const Cell* cell : _game.Cells) {
            if (cell->NotEmpty() && !cell->BottomCard()->IsFacingFront) hidden.push_back(cell->BottomCard());
        }
        if (revealed.size() >= 2 || hidden.empty()) return {};
        Card* first = revealed.empty()
                          ? hidden[static_cast<size_t>(Chance::Integer(0, static_cast<int>(hidden.size())))]
                          : revealed.front();
        const auto partner = std::ranges::find_if(
            hidden, [first](const Card* card) { return card != first && card->Rank == first->Rank; });
        if (partner == hidden.end()) return {};
        return {{revealed.empty() ? Cards{first, *partner} : Cards{*partner}, MWMoveType::REVEAL_CARD, 0}};
    }

    Vector2 PerformBestMagicWandMoveInternal(const MWMove& bestMove) override {
        const Cards& cards = bestMove.CardsToMove;
        const bool turnsBoth = cards.size() == 2;
        if (turnsBoth) cards.front()->Flip(true, false);
        _game.Screen()->Start(
            RevealPair(_game.shared_from_this(), Revealed().front(), cards.back(), turnsBoth));
        return PlaceOf(cards.front());
    }

  private:
    Cards Revealed() const { return static_cast<MemoryGameController&>(_game).GetAllRevealedCards(); }
};

}  // namespace

std::unique_ptr<WandFamily> MakeMemoryWand(BaseGameController& game) {
    return std::make_unique<MemoryWand>(game);
}
