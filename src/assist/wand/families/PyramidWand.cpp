// Pyramid: one more pass through the stock.
#include "assist/wand/WandFamily.h"
#include "board/views/StockUIConnector.h"
#include "endgame/InGameStatistics.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/layout/Rectangle.h"
#include "ui/hub/UiManager.h"
#include "ui/screen/NotificationType.h"

namespace {

Routine ShowRedeal(std::shared_ptr<BaseGameController> game) {
    co_await Seconds(WandFamily::MW_FLY_TIME_IN_SECONDS);
    if (!game->IsCurrentGame() || game->GameState != SolitaireGameState::DURING_GAME) co_return;
    static_cast<StockUIConnector*>(game->Stock->UIConnector())->HighlightSelf();
    game->Screen()->ShowNotification(NotificationType::MAGIC_WAND_ADDED_STOCK_REDEALS);
}

class PyramidWand : public WandFamily {
  public:
    using WandFamily::WandFamily;

    Moves GetPossibleMagicWandMoves() override { return {{{}, MWMoveType::ADD_STOCK_REDEAL, 0}}; }

    Vector2 PerformBestMagicWandMoveInternal(const MWMove&) override {
        _game.InGameStats->IncreaseAllowedStockRedeals();
        _game.Screen()->Start(ShowRedeal(_game.shared_from_this()));
        return _game.Stock->UIConnector()->Rect().WorldPosition();
    }
};

}  // namespace

std::unique_ptr<WandFamily> MakePyramidWand(BaseGameController& game) {
    return std::make_unique<PyramidWand>(game);
}
