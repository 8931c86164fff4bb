// Somebody who does anything at any moment, and watches whether the game stays sound. Everything follows from
// the seed, so a fault can be repeated.
#pragma once

#include <deque>

#include "play/World.h"

// How often each window came up.
struct Visits {
    std::map<WindowType, int> byChance, led;

    bool Has(WindowType window) const { return byChance.contains(window) || led.contains(window); }
};

class RandomPlayer {
  public:
    // Ends a life. Its text says what is wrong and what was done last.
    struct Fault : std::runtime_error {
        using std::runtime_error::runtime_error;
    };

    // Installs the game and launches it: the first frame is still to come.
    RandomPlayer(unsigned seed, Visits& visits);
    ~RandomPlayer();

    // Does that many actions of any kind.
    void Play(int steps);
    // Does only actions that leave the open windows alone: turns, suspensions, languages, the calendar.
    void Disturb(int steps);
    // Goes to the table and from there to that window, by the route in Errands.h.
    void GoTo(WindowType window);
    // Leaves every window with the back key and buttons, and checks that the table is alive.
    void ReturnToTable();
    // Plays, goes to windows and returns to the table, in turn.
    void Live(int rounds);

    TestGame& Game() { return _game; }

    bool draws = false;  // a real picture now and then, which takes time

  private:
    struct Action {
        int onTable, inWindow;  // how often it is chosen
        bool leavesWindowsAlone;
        void (RandomPlayer::*act)();
    };
    static const Action ACTIONS[];

    void Step(bool mustLeaveWindowsAlone);
    void ShowAnyScene();
    void Lead(const std::string& where, const std::function<void()>& go);
    void Do(void (RandomPlayer::*act)());
    void Wait(double seconds);
    void TryToGoTo(WindowType window);

    // --- Fingers and keys (RandomPlayerHands.cpp)
    void PressButton();
    void TapAnywhere();
    void TapTwiceInOneFrame();
    void DragAnywhere();
    void MoveHeldFinger();
    void LiftHeldFinger();
    void TurnWheel();
    void PressKey();
    void TypeText();
    void MoveCard();
    runtime::Vector2 AnyPlace();
    runtime::Vector2 PlaceOfAnyTarget();

    // --- What else happens (RandomPlayer.cpp)
    bool AwaitOrdinaryGame();
    void NearlyWin();
    void Win();
    void TakeWandsBack();
    void DealAnyGame();
    void ChangeOption();
    void ChangeLanguage();
    void Resize();
    void Suspend();
    void Restart();
    void JumpInCalendar();
    void ChangeNetwork();
    void Idle();
    void Draw();

    // --- Watching (RandomPlayerChecks.cpp)
    void Check();
    void CountWindows();
    bool IsAtTable() const;
    void LeaveWindows();
    bool ComesToRest();
    void CheckThatCardsMove(bool mayWait = true);
    void CheckThatNewGameStarts();
    std::string Where() const;
    void Tell(const std::string& action);
    [[noreturn]] void Fail(const std::string& what);

    const unsigned _seed;
    const bool _tellsEveryStep = std::getenv("CHANCE_TELL");
    World _world;
    TestGame& _game;
    Luck _luck;
    Visits& _visits;

    // Each player has habits, since a fault often needs much of one thing and none of another.
    std::vector<int> _likings;            // a factor for each action
    double _patience = 1;                 // a factor for the pauses
    std::map<std::string, int> _presses;  // by window and button
    std::optional<runtime::Vector2> _heldFinger;
    bool _isLed = false;

    std::vector<WindowType> _open;
    std::deque<std::string> _lastActions;
    int _actions = 0;
    std::string _misplaced;
    double _misplacedSince = 0;
};
