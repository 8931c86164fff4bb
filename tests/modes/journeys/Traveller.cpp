#include "modes/journeys/Traveller.h"

#include "engine/cards/Stock.h"
#include "ui/windowing/WindowType.h"

using enum WindowType;

Traveller::Traveller() {
    game.Start();
    game.DealQuickly(GameStartupData::SetNewGame(StartGameOrigin::DEVTOOLS, SolitaireType::KLONDIKE_1_CARD));
}

int Traveller::TimesReported(const std::string& event) const {
    return static_cast<int>(std::ranges::count(analytics.Names(), event));
}

void Traveller::Press(const std::string& button) {
    game.StepUntil([&] { return std::ranges::count(game.Buttons(), button) > 0; }, 15, TestGame::LONG_FRAME);
    game.Press(button);
    game.Frame();
}

void Traveller::Restart() {
    game.Stop();
    game.Start();
    game.CloseWindows();
}

void Traveller::OpenJourney() {
    const bool isNew = Journeys().ShouldShowJourneyTutorial();
    Journeys().DisplayJourney(game.Game().SolitaireType);
    Wait(1);
    for (int part = 0; isNew && part < 2; ++part) {
        Press("Continue");
        Wait(1);
    }
}

void Traveller::AwaitLevel() {
    ASSERT_TRUE(game.StepUntil(
        [&] {
            return game.IsDealt() && game.Game().GameState == SolitaireGameState::DURING_GAME &&
                   !game.IsMoving();
        },
        10, TestGame::LONG_FRAME));
    ASSERT_EQ(game.Game().PlayMode(), PlayMode::JOURNEY);
    Wait(0.5);
    if (game.Windows().IsWindowOpen(JOURNEY_OBJECTIVE_EXPLANATION)) Press("Play");
}

void Traveller::Play(int level) {
    if (level > 0) Journeys().SetCurrentJourneyLevel(level);
    Wait(0.5);
    game.Press("PlayLevel");
    AwaitLevel();
}

void Traveller::Win() {
    game.WinQuickly(20);
    ASSERT_TRUE(
        game.StepUntil([&] { return IsOnTop(JOURNEY_MAP) || IsOnTop(PREVIOUS_JOURNEY_IS_OVER); }, 40, 1))
        << "after level " << Level().JourneyGeneratorId;
}

void Traveller::Lose() {
    BaseGameController& level = game.Game();
    level.MoveWasAttempted();
    if (Level().Objective.RestrictingTime) game.Frame(Level().Objective.MaxTimeAllowed);
    // Each undo uses up a move, too.
    while (Level().Objective.RestrictingMoves && level.GameState == SolitaireGameState::DURING_GAME) {
        level.CardClicked(level.Stock->TopCard());
        level.PerformUndo();
    }
    Wait(3);
}
