// Winning by real moves.
#include "LevelSolver.h"
#include "board/movement/MovementManager.h"
#include "core/Singletons.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/TestGame.h"
#include "modes/journeys/JourneysManager.h"
#include "search/Replay.h"
#include "search/Solver.h"
#include "storage/SaveLoadManager.h"
#include "storage/options/OptionsManager.h"

namespace {

constexpr int MOST_POSITIONS = 1'000'000;
constexpr double LONGEST_WAIT = 30;

// Of the first deals of each type, the one that the search wins with the least effort. A type that isn't
// listed gets the first of its winnable deals.
int EasiestDeal(SolitaireType type) {
    using enum SolitaireType;
    static const std::map<SolitaireType, int> DEALS = {
        {KLONDIKE_1_CARD, 131},
        {KLONDIKE_3_CARDS, 27},
        {DOUBLE_KLONDIKE_1_CARD, 109},
        {DOUBLE_KLONDIKE_3_CARDS, 6},
        {SPIDER_SUIT1, 148},
        {SPIDER_SUIT2, 99},
        {SPIDER_SUIT4, 10},
        {SCORPION, 139},
        {EASY_SCORPION, 11},
        {CLASSIC_FREECELL, 58},
        {EIGHTOFF, 130},
        {EASY_EIGHTOFF, 130},
        {CLASSIC_YUKON, 58},
        {RUSSIAN_SOLITAIRE, 98},
        {FORTY_THIEVES, 87},
        {EASTHAVEN, 135},
        {CLASSIC_GOLF, 12},
        {EASY_GOLF, 121},
        {CLASSIC_PYRAMID, 109},
        {MEDIUM_PYRAMID, 41},
        {ALASKA_SOLITAIRE, 78},
        {VEGAS_1_CARD, 35},
        {VEGAS_3_CARDS, 108},
        {EASY_TRIPEAKS, 113},
        {SIMPLE_SIMON, 85},
        {MEMORY, 1},
        {EASY_FREECELL, 78},
        {MEDIUM_FREECELL, 33},
        {JOSEPHINE, 53},
        {EASY_SPIDERETTE, 62},
        {EASY_MEMORY, 1},
        {EASY_PYRAMID, 25},
        {EASY_HIDDEN_TRIPEAKS, 113},
    };
    if (const auto listed = DEALS.find(type); listed != DEALS.end()) return listed->second;
    return Registry().SaveLoadManager->GetPremadeGames(PlayMode::SOLVABLE, type).value().front();
}

std::vector<Step> FindWin(const BaseGameController& game) {
    if (game.CurrentJourneyLevel()) {
        if (auto steps = SolveLevel(game)) return *steps;
        throw CannotDo("the search finds no way to the level's goal");
    }
    static Solver solver;  // static, so that its memory is reused
    SearchPlan plan = PlanFor(game.SolitaireType);
    SearchResult result = solver.Solve(game, plan);
    if (!result.isWon && result.positions >= plan.limit) {
        plan.limit = MOST_POSITIONS;
        result = Solver().Solve(game, plan);
    }
    if (!result.isWon) throw CannotDo("the search finds no win");
    return result.steps;
}

// Keeps an option off for a while. Its manager would store, sound and report the change.
class SwitchedOff {
  public:
    explicit SwitchedOff(const bool& option)
        : _option(const_cast<bool&>(option)), _before(std::exchange(_option, false)) {}
    SwitchedOff(const SwitchedOff&) = delete;
    ~SwitchedOff() { _option = _before; }

  private:
    bool& _option;
    bool _before;
};

}  // namespace

void TestGame::PlayWinningMoves(double seconds) {
    StepUntil([this] { return IsDealt() && !IsMoving(); }, LONGEST_WAIT, LONG_FRAME);
    const std::shared_ptr<BaseGameController> game = Game().shared_from_this();
    if (game->GameState != SolitaireGameState::DURING_GAME) throw CannotDo("the game is over");
    const std::vector<Step> steps = FindWin(*game);

    // Moves that the game makes automatically would upset the plan.
    const Singletons& registry = Registry();
    const SwitchedOff autoplay(registry.OptionsManager->IsAutoplayObviousMovesOn);
    const SwitchedOff refill(registry.OptionsManager->IsAutoMoveFromWasteToEmptyPileInFortyThieves);
    CloseWindows();
    game->MoveWasAttempted();
    if (const JourneyLevel* level = game->CurrentJourneyLevel(); level && level->Objective.RestrictingTime)
        seconds = std::min(seconds, registry.JourneysManager->GetCurrentJourneyLevelLeftTimeOrMoves() / 2.0);
    Frame(seconds);
    CloseWindows();
    // Only the last flights are seen, since the end of a game waits for them.
    const bool isWon = Replay(*game, steps, [&] {
        if (game->GameState == SolitaireGameState::DURING_GAME)
            registry.MovementManager->TerminateAllMovement();
    });
    if (!isWon) throw CannotDo("the moves that the search found don't win");
}

void TestGame::Win(double seconds) {
    PlayWinningMoves(seconds);
    Settle();
}

void TestGame::WinQuickly(double seconds) {
    PlayWinningMoves(seconds);
    _ended = Game().shared_from_this();
    StepUntil([this] { return !OpenWindows().empty(); }, LONGEST_WAIT, LONG_FRAME);
}

void TestGame::WinGames(SolitaireType type, int count, double seconds) {
    for (int i = 0; i < count; ++i) {
        GameStartupData data = *GameStartupData::SetNewGame(StartGameOrigin::NEW_MENU_NEW, type);
        data.SeedNumber = EasiestDeal(type);
        DealQuickly(std::make_shared<GameStartupData>(data));
        WinQuickly(seconds);
    }
}
