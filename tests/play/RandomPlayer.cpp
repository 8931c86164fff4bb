#include "play/RandomPlayer.h"

#include "assist/MagicWandMode.h"
#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/EnumName.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/BoardText.h"
#include "harness/scenes/Scenes.h"
#include "play/Errands.h"
#include "search/Replay.h"
#include "search/Solver.h"
#include "storage/options/OptionType.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowTable.h"

namespace {

constexpr double HOUR = 3600, DAY = 24 * HOUR;
// A game that takes a longer search is not won.
constexpr int MOST_POSITIONS = 5000;

SolitaireType AnyGame(Luck& luck) { return luck.Among(AppData::ApplicationParameters->AllGames); }

SearchResult SearchBriefly(const BaseGameController& game) {
    static Solver solver;  // static, so that its memory is reused
    SearchPlan plan = PlanFor(game.SolitaireType);
    plan.limit = std::min(plan.limit, MOST_POSITIONS);
    return solver.Solve(game, plan);
}

}  // namespace

// clang-format off
const RandomPlayer::Action RandomPlayer::ACTIONS[] = {
    {50, 150, false, &RandomPlayer::PressButton},
    {20,  15, false, &RandomPlayer::TapAnywhere},
    {20,  25, false, &RandomPlayer::TapTwiceInOneFrame},
    {15,  10, false, &RandomPlayer::DragAnywhere},
    {15,   8, false, &RandomPlayer::MoveHeldFinger},
    { 1,   6, true,  &RandomPlayer::TurnWheel},
    {25,  15, false, &RandomPlayer::PressKey},
    { 1,  10, true,  &RandomPlayer::TypeText},
    {70,  10, false, &RandomPlayer::MoveCard},
    {10,   0, false, &RandomPlayer::Win},
    { 6,   0, false, &RandomPlayer::NearlyWin},
    { 4,   0, false, &RandomPlayer::TakeWandsBack},
    { 2,   0, false, &RandomPlayer::DealAnyGame},
    { 2,   0, false, &RandomPlayer::ChangeOption},
    { 1,   2, true,  &RandomPlayer::ChangeLanguage},
    { 6,   8, true,  &RandomPlayer::Resize},
    { 5,   5, true,  &RandomPlayer::Suspend},
    { 2,   1, false, &RandomPlayer::Restart},
    { 2,   2, true,  &RandomPlayer::JumpInCalendar},
    { 1,   1, true,  &RandomPlayer::ChangeNetwork},
    { 3,   5, true,  &RandomPlayer::Idle},
    { 0,   1, true,  &RandomPlayer::Draw},
};
// clang-format on

RandomPlayer::RandomPlayer(unsigned seed, Visits& visits)
    : _seed(seed), _world(seed), _game(_world.game), _luck(~seed), _visits(visits) {
    for (const Action& action : ACTIONS) {
        const bool isNeeded = action.act == &RandomPlayer::PressButton || action.act == &RandomPlayer::Resize;
        _likings.push_back(isNeeded ? _luck.Among({1, 1, 3}) : _luck.Among({0, 1, 1, 1, 2, 6}));
    }
    _patience = _luck.Among({0.2, 0.5, 1.0, 1.0});
    _game.Launch();
}

RandomPlayer::~RandomPlayer() { _game.Stop(); }

void RandomPlayer::Play(int steps) {
    for (int i = 0; i < steps; ++i) Step(false);
}

void RandomPlayer::Disturb(int steps) {
    for (int i = 0; i < steps; ++i) Step(true);
}

void RandomPlayer::Live(int rounds) {
    // Some faults lie deep in one window.
    using enum WindowType;
    const WindowType favourite = _luck.Among(
        {DEV_TOOLS, DEV_TOOLS, DEV_TOOLS_TIME_MACHINE, DEV_TOOLS_THRASK, DEVICE_MIGRATION, JOURNEY_MAP,
         JOURNEY_LEVEL_LOSS, NEW_GAME_IN_JOURNEYS, PREVIOUS_JOURNEY_IS_OVER, SOL_STORIES_END_GAME, ONBOARDING,
         SHOULD_QUIT_ONBOARDING, THEMES_REWARD_UNLOCKED_FROM_END_GAME, CHANGE_PLAYER_NAME_AFTER_END_GAME,
         NUMBERED_GAME_FROM_END_GAME, REWARD_AD_WATCH_TILL_END, OPTIONS, DAILY_CHALLENGE});
    for (int round = 0; round < rounds; ++round) {
        Play(5 + _luck.Below(_luck.OneIn(3) ? 100 : 20));
        if (_luck.OneIn(6)) continue;
        if (_luck.OneIn(4)) {
            ShowAnyScene();
        } else {
            TryToGoTo(_luck.OneIn(2) ? favourite : _luck.Among(WindowTable()).WindowType);
        }
        Disturb(_luck.Below(3));
        if (_luck.OneIn(5)) ReturnToTable();
    }
    ReturnToTable();
    Restart();
    ReturnToTable();
}

void RandomPlayer::GoTo(WindowType window) {
    TryToGoTo(window);
    if (std::ranges::count(_open, window) == 0) Fail(EnumName(window) + " was not reached");
}

void RandomPlayer::TryToGoTo(WindowType window) {
    Lead("go to " + EnumName(window), [&] { RunErrand(_world, window); });
}

void RandomPlayer::Lead(const std::string& where, const std::function<void()>& go) {
    ReturnToTable();
    Tell(where);
    _isLed = true;
    try {
        go();
    } catch (const CannotDo& reason) {
        Tell(std::string("can't: ") + reason.what());
    }
    Check();
    _isLed = false;
}

// The further states of the windows: late albums, ends of journeys, rewards.
void RandomPlayer::ShowAnyScene() {
    std::vector<std::string> names;
    for (const Showing& scene : AllScenes()) {
        if (!EnumValue<WindowType>(scene.name) && !scene.name.starts_with("BOARD_"))
            names.push_back(scene.name);
    }
    const std::string name = _luck.Among(names);
    Lead("show " + name, [&] { StageScene(_world, name); });
}

void RandomPlayer::Step(bool mustLeaveWindowsAlone) {
    const bool isAtTable = IsAtTable();
    std::vector<const Action*> lots;
    for (size_t i = 0; const Action& action : ACTIONS) {
        const int count = _likings[i++] * (isAtTable ? action.onTable : action.inWindow);
        if (action.leavesWindowsAlone || !mustLeaveWindowsAlone)
            lots.insert(lots.end(), static_cast<size_t>(count), &action);
    }
    Do(_luck.Among(lots)->act);
    // Most actions come while the last one is still being shown.
    Wait(_patience * _luck.Among({0.0, 0.0, 0.02, 0.05, 0.1, 0.2, 0.4, 0.7, 1.5}));
}

void RandomPlayer::Do(void (RandomPlayer::*act)()) {
    try {
        (this->*act)();
    } catch (const CannotDo& reason) {
        Tell(std::string("can't: ") + reason.what());
    }
}

void RandomPlayer::Wait(double seconds) {
    Check();
    const double frame = seconds <= 0.1 ? TestGame::FRAME : seconds <= 1.5 ? 0.05 : TestGame::LONG_FRAME;
    _game.Advance(seconds, frame);
    Check();
}

// --- Short cuts to what chance alone would hardly bring about

bool RandomPlayer::AwaitOrdinaryGame() {
    if (!_game.IsDealt() || _game.Manager().OnboardingActive() || _heldFinger) return false;
    _game.StepUntil([this] { return !_game.IsMoving(); }, 10, TestGame::LONG_FRAME);
    return IsAtTable() && !_game.IsMoving() && _game.Game().GameState == SolitaireGameState::DURING_GAME;
}

// Leaves the last moves to the player, or to the button that completes the game.
void RandomPlayer::NearlyWin() {
    if (!AwaitOrdinaryGame() || _game.Game().CurrentJourneyLevel()) return;
    // Moves that the game makes automatically would upset the plan.
    const OptionsManager& options = *Registry().OptionsManager;
    if (options.IsAutoplayObviousMovesOn || options.IsAutoMoveFromWasteToEmptyPileInFortyThieves) return;
    std::vector<::Step> steps = SearchBriefly(_game.Game()).steps;
    const size_t left = _luck.Among({1U, 2U, 6U, 15U});
    if (steps.size() <= left) return;
    steps.resize(steps.size() - left);
    Tell("play all but " + std::to_string(left) + " moves");
    _game.Game().MoveWasAttempted();
    Replay(_game.Game(), steps, [this] { _game.StepUntil([this] { return !_game.IsMoving(); }, 20, 1); });
}

void RandomPlayer::Win() {
    if (!AwaitOrdinaryGame()) return;
    if (_game.Game().CurrentJourneyLevel() || SearchBriefly(_game.Game()).isWon) {
        Tell("win");
        _game.PlayWinningMoves(_luck.Among({1, 60, 400}));
    } else if (!_world.hasAds) {
        const SolitaireType type = AnyGame(_luck);
        Tell("win an easy deal of " + EnumName(type));
        _game.WinGames(type);
    }
}

// Wands pull cards out from between others. A tap soon after the undo meets piles that are still closing up.
void RandomPlayer::TakeWandsBack() {
    if (!AwaitOrdinaryGame() || !_game.Manager().IsMagicWandAvailable(MagicWandMode::MENU_BAR)) return;
    const int wands = _luck.Among({1, 2, 10});
    Tell("take " + std::to_string(wands) + " wands back");
    int& left = _game.Manager().GameManagerData._mwMenuBarNumberAvailable;
    left = std::max(left, wands);
    for (int i = 0; i < wands && AwaitOrdinaryGame(); ++i) _game.Wand();
    for (int i = 0; i < wands && AwaitOrdinaryGame(); ++i) {
        _game.PressKey(Key::U);
        _game.Advance(_luck.Among({0.0, 0.05, 0.1, 0.2}));
        std::vector<Card*> cards;
        for (const BaseSolitaireObject* place : _game.Game().AllContainers())
            std::ranges::copy_if(place->Cards, std::back_inserter(cards), &Card::IsFacingFront);
        std::erase_if(cards, [this](const Card* card) { return !_game.CanTouch(card); });
        if (cards.empty()) continue;
        const Card* card = _luck.Among(cards);
        Tell("tap " + WriteCard(*card));
        _game.Tap(card);
        Wait(_luck.Among({0.4, 2.0}));
    }
}

void RandomPlayer::DealAnyGame() {
    if (!_game.IsDealt() || _game.Screen().IsDragInProcess()) return;
    const SolitaireType type = AnyGame(_luck);
    Tell("deal " + EnumName(type));
    _game.Manager().StartGameRequested(GameStartupData::SetNewGame(StartGameOrigin::NEW_MENU_NEW, type));
}

// Options are changed in a window, so never while a card is held.
void RandomPlayer::ChangeOption() {
    if (!_game.IsDealt() || _game.Screen().IsDragInProcess()) return;
    OptionsManager& options = *Registry().OptionsManager;
    using enum OptionType;
    const OptionType option =
        _luck.Among({SHOW_STATUS_BAR, SHOW_TIME, SHOW_SCORE, MARK_DRAGGABLE_CARDS, SHOW_DROP_ZONES, DARK_MODE,
                     MAGIC_WAND, LOCK_BOTTOM_MENU, RIGHT_HANDED, DISABLE_TAP, CARD_FRONT, CARD_BACK});
    Tell("option " + EnumName(option));
    if (option == CARD_FRONT) return options.ChangeVisualOption(option, _luck.Among({19, 20}));
    if (option == CARD_BACK) return options.ChangeVisualOption(option, _luck.Among({300, 317}));
    options.ChangeOption(option);
}

void RandomPlayer::ChangeLanguage() {
    if (!_game.IsDealt() || _game.Screen().IsDragInProcess()) return;
    const Language language = _luck.Among(EnumMembers<Language>());
    Tell("language " + EnumName(language));
    _game.ChooseLanguage(language);
}

// --- The device

void RandomPlayer::Resize() {
    const Vector2 size = _game.Program().ScreenSize();
    const int width = _luck.OneIn(3) ? 320 + _luck.Below(2000) : static_cast<int>(size.y);
    const int height = _luck.OneIn(3) ? 320 + _luck.Below(2000) : static_cast<int>(size.x);
    Tell("resize " + std::to_string(width) + " " + std::to_string(height));
    _game.Resize(width, height);
}

void RandomPlayer::Suspend() {
    Tell("suspend");
    _game.Suspend();
    _heldFinger.reset();
    if (_luck.OneIn(4)) Resize();
    if (_luck.OneIn(3)) JumpInCalendar();
    _game.Frame(_luck.Among({0, 1, 100, 4000}));
    _game.Resume();
}

void RandomPlayer::Restart() {
    Tell("stop and start");
    // A journey may have moved on by the next start, Memory turns a single card back, the cards of a game
    // that was given up are gone while an ad is shown, and a scene may have dealt a game that the edition
    // lacks.
    const bool isResumed = _game.IsDealt() && _game.Game().GameState == SolitaireGameState::DURING_GAME &&
                           !IsJourneyPlayed() && !IsWonByLooking(_game.Game()) &&
                           !_game.Screen().CardsUIConnectors.empty() &&
                           AppData::ApplicationParameters->HasGame(CurrentType());
    const std::string board = isResumed ? _game.Board() : "";
    _game.Stop();
    if (_luck.OneIn(3)) JumpInCalendar();
    if (!isResumed || _luck.OneIn(2)) return;
    Check();
    if (_game.StepUntil([this] { return _game.IsDealt(); }, 10) && _game.Board() != board)
        Fail("another board than this came back:\n" + board);
}

void RandomPlayer::JumpInCalendar() {
    const double length = _luck.Among({HOUR, 13 * HOUR, DAY, DAY, 3 * DAY, 8 * DAY, 32 * DAY, 370 * DAY});
    // Moments are stored and sent as seconds in 32 bits, which end in January 2038.
    const bool isBack = _luck.OneIn(3) || _game.time->UtcNow().Year() >= 2036;
    const double jump = isBack ? -length : length;
    Tell("calendar " + std::to_string(std::lround(jump / HOUR)) + " hours");
    _game.MoveCalendar(jump);
}

void RandomPlayer::ChangeNetwork() {
    const bool isOnline = !_luck.OneIn(3);
    Tell(isOnline ? "network on" : "network off");
    _world.SetOnline(isOnline);
}

void RandomPlayer::Idle() {
    const int seconds = _luck.Among({3, 3, 6, 6, 16});
    Tell("wait " + std::to_string(seconds));
    Wait(seconds);
    // Long enough for the next ad, or for a level's time to run out.
    if (_luck.OneIn(4)) _game.Frame(700);
}

void RandomPlayer::Draw() {
    if (!draws || !_luck.OneIn(4)) return;
    Tell("draw");
    _game.Picture();
}
