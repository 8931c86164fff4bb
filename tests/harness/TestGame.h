// The whole real game without a screen, on a clock that moves only when told to, played as by a person:
//
//     TestGame game;
//     game.Start();
//     game.Deal(SolitaireType::KLONDIKE_1_CARD, 5);
//     game.Tap(game.CardNamed("QC"));
//     game.Drag(game.CardNamed("JD"), game.ContainerNamed("pile 3"));
//     game.Press("Undo");
//     game.Settle();
//
// Only what lies outside is replaced: time, chance, device, network, sound. Whatever the player does goes in
// as pointer and key events at the place where the thing is drawn, each served in a frame of its own; those
// calls throw CannotDo with a reason when the thing can't be reached.
#pragma once

#include <filesystem>

#include "core/ApplicationType.h"
#include "core/GameStartupData.h"
#include "harness/TestNetwork.h"
#include "harness/TestScreen.h"
#include "runtime/device/Device.h"
#include "runtime/input/Input.h"
#include "runtime/sound/Audio.h"
#include "runtime/time/Clock.h"

class BaseGameController;
class BaseSolitaireObject;
class Card;
class GameManager;
class UiManager;
class WindowManager;
enum class Language : int;
enum class SolitaireType : int;
enum class WindowType : int;

class CannotDo : public std::runtime_error {
  public:
    using std::runtime_error::runtime_error;
};

class TestGame {
  public:
    static constexpr double FRAME = 1.0 / 60;
    // The length of a frame in everything that is done "quickly".
    static constexpr double LONG_FRAME = 0.25;

    struct Setup {
        ApplicationType edition = ApplicationType::ANDROID_MARISEL;
        std::filesystem::path folder{};  // of the player's data; empty: a new one that is deleted at the end
        int width = 1074, height = 1905;
        uint64_t chance = 1;                           // the same number, the same run
        TestScreen::CanvasMaker makeCanvas{};          // for benchmarks of drawing
        std::shared_ptr<runtime::SteppedTime> time{};  // null: a new clock, at noon on 5 January 2026
    };
    TestGame() : TestGame(Setup{}) {}
    explicit TestGame(Setup setup);
    ~TestGame();
    TestGame(const TestGame&) = delete;

    // --- The program

    // Before the start: overrides a setting of the edition. The address of a server on this machine
    // switches on the real HTTP client, whose replies arrive in the next frame; see LocalServer.h.
    void Setting(const std::string& name, const std::string& value);
    // Start runs the program until the first game is dealt. What a newcomer is shown unasked (welcome, rules,
    // a question about the language) is closed, unless FirstRun::AS_IT_COMES is given.
    enum class FirstRun { CLOSED, AS_IT_COMES };
    void Start(FirstRun firstRun = FirstRun::CLOSED);
    // Only builds the scene: the first frame is still to come.
    void Launch();
    // Leaves as a player would: suspended, then ended. Start() goes on with the same data.
    void Stop();
    bool IsRunning() const { return _program != nullptr; }
    void Suspend();
    void Resume();
    void Resize(int width, int height);
    // A picture of the screen, as a PNG file.
    std::vector<uint8_t> Picture();

    // --- Time

    void Frame(double seconds = FRAME);
    void Advance(double seconds, double frame = FRAME);
    // Runs frames until nothing moves any more.
    void Settle();
    // False if it didn't happen within that many seconds.
    bool StepUntil(const std::function<bool()>& happened, double seconds, double frame = FRAME);
    bool IsMoving() const;
    // The calendar clock jumps, in local time, even before the start. No game time passes and no frame runs.
    void SetCalendar(runtime::DateTime local);
    void MoveCalendar(double seconds);

    // --- Games. These three wait until the cards lie on the table and close whatever opened over them.

    void Deal(SolitaireType type, int number);
    // A game with exactly this board; see BoardText.h.
    void Load(SolitaireType type, const std::string& board);
    // Any game, in few frames: DealQuickly(GameStartupData::SetDailyChallenge(...)).
    void DealQuickly(GameStartupDataPtr data);
    // Whether cards lie on the table.
    bool IsDealt() const;
    BaseGameController& Game() const;
    Card* CardNamed(std::string_view name) const;
    BaseSolitaireObject* ContainerNamed(std::string_view name) const;
    std::string Board() const;

    // --- Winning (TestGameWin.cpp), from wherever the cards lie, by real moves that the deal search finds.
    // They take SECONDS on the game's clock, which runs on while the last cards fly. Throws CannotDo when the
    // search finds no win.

    // Waits until the cards have flown and the result is shown, or another window has opened.
    void Win(double seconds = 60);
    // Wins in a dozen long frames, and returns when the window has opened: its cards are still to fly.
    void WinQuickly(double seconds = 60);
    // Plays only up to the last move: its cards have not even begun to fly.
    void PlayWinningMoves(double seconds);
    // Deals ordinary new games of that type and wins them quickly. The last one's window stays open.
    void WinGames(SolitaireType type, int count = 1, double seconds = 60);

    // --- The player

    void TapAt(runtime::Vector2 screen);
    void Tap(const Card* card);
    // Taps the container's top card, or its empty place.
    void Tap(const BaseSolitaireObject* container);
    // Drags the card with those that lie on it.
    void Drag(const Card* card, const BaseSolitaireObject* to);
    void DragAt(runtime::Vector2 from, runtime::Vector2 to);
    // Presses the topmost button of that name or text, scrolled into view first. Of several with one name,
    // "Row#2" is the second in the order of Buttons().
    void Press(std::string_view name);
    // Types into the input field that has the focus, or else into the topmost one.
    void Type(const std::string& text);
    void ChooseLanguage(Language language);
    void PressKey(runtime::Key key);
    void CloseWindows();
    // Presses the magic wand and waits until it has finished.
    void Wand();
    // Closes all windows and opens this one with real data, as its room's file in scenes/ says.
    void Open(WindowType window);

    // --- What is seen

    // Every visible text, in the order of drawing.
    std::vector<std::string> Texts() const;
    // Whether a visible text holds these words.
    bool Shows(std::string_view words) const;
    // Everything that can be pressed now, scrolled out of view or not, by names that Press takes.
    std::vector<std::string> Buttons() const;
    // A line for each fault of a text on the screen; see Misfits.h. Let windows come to rest first.
    std::vector<std::string> Misfits() const;
    // Key and text of every fixed text of the current language.
    std::vector<std::pair<std::string, std::string>> Wordings() const;
    // The open windows, from bottom to top.
    std::vector<WindowType> OpenWindows() const;
    // Where a pointer reaches the thing; none when it is covered or not on the screen.
    std::optional<runtime::Vector2> PlaceToTouch(const runtime::Object& thing) const;

    bool CanTouch(const Card* card) const { return PlaceToTouch(ViewOf(card)).has_value(); }

    runtime::Program& Program() const;
    GameManager& Manager() const;
    UiManager& Screen() const;
    WindowManager& Windows() const;

    std::shared_ptr<runtime::SteppedTime> time;
    std::shared_ptr<runtime::TestDevice> device;
    std::shared_ptr<TestNetwork> network;
    // For benchmarks: is handed each frame, to time it or to split it into shorter ones.
    std::function<void(double seconds, const std::function<void(double seconds)>& frame)> runFrame;
    runtime::RecordingAudio* audio = nullptr;  // null while nothing runs
    const std::filesystem::path folder;
    std::vector<std::string> warnings, errors;  // what the game has logged

  private:
    void OneFrame(double seconds);
    void Finish();
    void Begin(SolitaireType type, const std::function<void()>& request);
    void Request(SolitaireType type, const std::function<void()>& request, double frame);
    void ServeInput();
    void AdmitWrittenBoard() const;
    const runtime::Object& ViewOf(const Card* card) const;
    const runtime::Object& ViewOf(const BaseSolitaireObject* container) const;
    runtime::Vector2 Reach(const runtime::Object& thing, const std::string& name) const;

    Setup _setup;
    bool _ownsFolder;
    TestScreen* _screen = nullptr;
    std::unique_ptr<runtime::Program> _program;
    int _starts = 0;
    std::weak_ptr<BaseGameController> _ended;  // its last screen has been waited for
};
