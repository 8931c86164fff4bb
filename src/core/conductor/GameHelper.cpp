#include "core/conductor/GameHelper.h"

#include "core/Singletons.h"
#include "engine/controllers/BaseGameController.h"
#include "ui/hub/UiManager.h"

namespace {

// The routine may outlive its game when nobody stops it, so it asks whether that game is over.
bool IsOver(BaseGameController& game) {
    return !game.IsCurrentGame() || game.GameState != SolitaireGameState::AUTO_COMPLETE || game.IsGameWon();
}

}  // namespace

void GameHelper::Woken() { Registry().GameHelper = this; }

void GameHelper::StartAutoComplete(std::shared_ptr<BaseGameController> game) {
    _autoComplete.Stop();
    _autoComplete = Start(PlayToTheEnd(std::move(game)));
}

Routine GameHelper::PlayToTheEnd(std::shared_ptr<BaseGameController> game) {
    while (!IsOver(*game)) {
        if (!game->AutoComplete.WaitsForCards()) {
            co_await Seconds(game->AutoComplete.Pause());
            if (!IsOver(*game)) game->AutoComplete.PlayStep(*game);
            continue;
        }
        const auto* screen = Registry().UIManager.get();
        if (!screen || !screen->IsMovementInProcess()) game->AutoComplete.PlayStep(*game);
        // Waits even when no move was found, or the loop would never let the frame end.
        co_await EndOfFrame();
    }
}
