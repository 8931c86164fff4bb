#include "core/conductor/GameHelper.h"

#include "core/Singletons.h"
#include "engine/AutoCompleteSteps.h"
#include "ui/hub/UiManager.h"

namespace {

constexpr float FIRST_WAIT = 0.11f;
constexpr float SHORTEST_WAIT = 0.04f;

std::shared_ptr<BaseGameController> GameOnTheTable() { return Registry().Game; }

// The routine may outlive its game when nobody stops it, so it asks whether that game is over.
bool IsOver(BaseGameController& game) {
    return !game.IsCurrentGame() || game.GameState != SolitaireGameState::AUTO_COMPLETE || game.IsGameWon();
}

}  // namespace

void GameHelper::Woken() { Registry().GameHelper = this; }

void GameHelper::RunGeneralAutocomplete() {
    _general.Stop();
    if (auto game = GameOnTheTable()) _general = Start(GeneralAutocomplete(std::move(game)));
}

void GameHelper::RunKlondikeAutoComplete() {
    _klondike.Stop();
    if (auto game = GameOnTheTable()) _klondike = Start(KlondikeAutoComplete(std::move(game)));
}

void GameHelper::RunSpiderAutoComplete() {
    _spider.Stop();
    if (auto game = GameOnTheTable())
        _spider = Start(PacedAutoComplete(std::move(game), AutoCompleteKind::SPIDER));
}

void GameHelper::RunScorpionAutoComplete() {
    _scorpion.Stop();
    if (auto game = GameOnTheTable())
        _scorpion = Start(PacedAutoComplete(std::move(game), AutoCompleteKind::SCORPION));
}

void GameHelper::StopAllAutocompleteRoutines() {
    for (Running* routine : {&_general, &_klondike, &_spider, &_scorpion}) routine->Stop();
}

Routine GameHelper::GeneralAutocomplete(std::shared_ptr<BaseGameController> game) {
    float wait = FIRST_WAIT;
    while (!IsOver(*game)) {
        co_await Seconds(wait);
        wait = std::max(wait - 0.003f, SHORTEST_WAIT);
        if (IsOver(*game)) co_return;
        PlayAutoCompleteStep(*game, AutoCompleteKind::GENERAL);
    }
}

Routine GameHelper::KlondikeAutoComplete(std::shared_ptr<BaseGameController> game) {
    float wait = FIRST_WAIT;
    float lastWait = FIRST_WAIT;  // the last wait that was above 0
    while (!IsOver(*game)) {
        co_await Seconds(wait);
        if (wait > 0) lastWait = wait;
        if (IsOver(*game)) co_return;
        switch (PlayAutoCompleteStep(*game, AutoCompleteKind::KLONDIKE)) {
            case AutoCompleteStep::CARD_MOVED:
            case AutoCompleteStep::STOCK_TURNED:
                wait = std::max(lastWait - 0.0025f, SHORTEST_WAIT);
                break;
            case AutoCompleteStep::STOCK_DEALT:
                wait = 0;
                break;
            case AutoCompleteStep::NOTHING:
                break;
        }
    }
}

Routine GameHelper::PacedAutoComplete(std::shared_ptr<BaseGameController> game, AutoCompleteKind kind) {
    while (!IsOver(*game)) {
        const auto* screen = Registry().UIManager.get();
        if (!screen || !screen->IsMovementInProcess()) PlayAutoCompleteStep(*game, kind);
        // Waits even when no move was found, or the loop would never let the frame end.
        co_await EndOfFrame();
    }
}
