// A person with a phone, who presses what is on the screen and notes in the ledger what came of it. Any
// unexpected turn of events throws CannotDo. Only the moves that win a game are not made by hand.
#pragma once

#include "harness/TestGame.h"
#include "month/Ledger.h"
#include "month/Servers.h"
#include "services/ads/ScriptedAdmob.h"
#include "services/ads/ScriptedLevelPlay.h"

enum class WindowType : int;

// What the game finds when it starts: both advertising and servers, or neither.
enum class World { ALONE, CONNECTED };

class Player {
  public:
    Player(ApplicationType edition, std::vector<ThemeReward> ladder);

    // --- The phone (Player.cpp)

    void SetClock(runtime::DateTime local);
    void UnpackPhone();
    // Starts the game, or comes back to it.
    void Open();
    void PutAside();
    void PutAsideFor(double minutes);
    void Quit();
    // Ends the game without warning.
    void Kill();
    void TurnPhone();
    void Think(double seconds);

    // --- The table (PlayerGames.cpp)

    // CHOICE is for the editions that ask which game to begin with.
    void AnswerWelcome(SolitaireType choice);
    // Deals another game of the same type.
    void NewGame();
    void Choose(SolitaireType type);
    void Restart();
    void MakeMoves(int count);
    void Undo(int count = 1);
    void AskForHint();
    // Without wands this fetches new ones, or finds that they are not due yet.
    void PressWand();
    void SaveGame();
    void LoadGame();
    // Ends in front of the result, after collecting everything that the win brought.
    void Win(double seconds = 70);
    // Ends as the cards begin to fly, for a player in a hurry.
    void WinWithoutLooking(double seconds = 70);

    // --- The other ways to play (PlayerModes.cpp). Each deals a game and leaves it to be played.

    // Unlike the others, this one also plays its games: all the lessons.
    void GetLostAndTakeLessons();
    void ChooseNumberedGame(int number);
    void ChooseDailyChallenge(int challenge, int daysAgo = 0);
    void NextDailyChallenge();
    void LookAtLeaderboard();
    // A challenge of the Masters Way level that the window opens on.
    void ChooseMastersChallenge(int challenge);
    // To the map of the journey with that id.
    void OpenJourney(int id);
    void ChooseNextLevel();
    void WinLevel();
    // Ends in the same level, dealt again.
    void LoseLevelAndTryAgain();
    void LearnThatJourneyIsOver();

    // --- Menus and rewards (PlayerMenus.cpp)

    void LookAtRecords();
    void ToggleSolvableDeals();
    void SwitchStreakWarningOn();
    void SwitchSoundOff();
    void ToggleDarkMode();
    void ChooseLanguage(Language language);
    // Claims it first if it hasn't been claimed yet.
    void UseTheme(int item);
    void SendProgress();
    void FetchProgress();

    TestGame& Game() { return *_game; }
    // What is open and what could be pressed, for a test that has failed.
    std::string Situation();

    Ledger ledger;
    const std::shared_ptr<Servers> servers = std::make_shared<Servers>();
    World world = World::ALONE;
    bool claimsThemesAtOnce = true;
    bool cutsNextAdShort = false;

  private:
    // Player.cpp
    void Launch();
    void NoteArrival();
    void NoteFarewell();
    void NoteWhatIsLeft();
    void Step();
    void Wait(double seconds);
    void WaitFor(const std::string& what, const std::function<bool()>& happened);
    void WaitFor(WindowType window);
    // Touch presses as soon as the button is there. Press also gives the screen a moment afterwards.
    void Touch(const std::string& button);
    void Press(const std::string& button);
    void Back();
    std::optional<WindowType> TopWindow() const;
    runtime::DateTime Now() const;
    int64_t Epoch() const;
    int DayOfPhone() const;
    Phone& ThisPhone() { return ledger.phones.back(); }
    GameManagerSnapshotData& Usage() { return ThisPhone().usage; }
    PlayedGame& OnTable() { return ledger.games.back(); }

    // PlayerGames.cpp
    void OpenWaysToPlay();
    void GoToTable();
    // Presses the button that starts that game, and waits until it can be played.
    void StartGame(const std::string& button, PlayedGame next, Ending ofRunningGame = Ending::GIVEN_UP);
    void NoteGameStart();
    void NoteDeal(PlayedGame game);
    void NoteFirstMove();
    void NoteFigures(const BaseGameController& game);
    void NoteEnd(const BaseGameController& game, Ending ending);
    void WaitForCards();
    void CloseExplanations();
    bool DragSomeCard();
    void GiveName();
    void WaitForResult();

    // PlayerModes.cpp
    void FollowLesson(int chapter);
    void NoteLevelFailed(int& counter);
    void StartLevel(const std::string& button);

    // PlayerMenus.cpp
    void OpenMenu();
    void OpenFromMenu(const std::string& entry, int& counter);
    void CloseMenus();
    void AnswerThemeReward();
    void LookAfterAlbum();

    // PlayerAds.cpp
    int AdPause();
    void AvoidEdgeOfAdPause();
    void MeetInterstitial(const PlayedGame& left);
    // After the press that asks for it. False when the reward was not earned.
    bool EarnReward(RewardAdType reward);
    AdChance ChanceOf(AdType kind, const PlayedGame& game);
    void Watch(AdChance& chance);
    void LetBannerPay();

    const ApplicationType _edition;
    const std::shared_ptr<runtime::SteppedTime> _time;
    std::optional<ScriptedAdmob> _admob;
    std::optional<ScriptedLevelPlay> _levelPlay;
    std::optional<TestGame> _game;
    bool _isPortrait = true;

    int64_t _arrival = 0, _farewell = 0;                   // epochs
    int GameManagerSnapshotData::*_exitCounter = nullptr;  // of the way in which the game was last left
    struct StoredGame {
        PlayedGame entry;
        std::string board;
    };
    std::optional<StoredGame> _leftOnTable, _saved;
    double _lastAd = 0;  // on the frame clock
    size_t _paidBanners = 0;
    int64_t _lastWand = 0;
    std::set<std::pair<int, int>> _journeyDays, _failedLevels;  // of this phone, each with its journey
};
