// The whole real game without a screen, on a clock that moves only when told to, played like by a person:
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
// as pointer and key events at the place where the thing is drawn; those calls take no time, and throw
// CannotDo with a reason when the thing can't be reached.
#pragma once

#include <filesystem>

#include "core/ApplicationType.h"
#include "core/SolitaireType.h"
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
enum class WindowType : int;

class CannotDo : public std::runtime_error {
  public:
    using std::runtime_error::runtime_error;
};

class TestGame {
  public:
    static constexpr double FRAME = 1.0 / 60;

    struct Setup {
        ApplicationType edition = ApplicationType::ANDROID_MARISEL;
        std::filesystem::path folder{};  // of the player's data; empty: a new one that is deleted at the end
        int width = 1074, height = 1905;
        uint64_t chance = 1;                   // the same number, the same run
        TestScreen::CanvasMaker makeCanvas{};  // for benchmarks of drawing
    };
    TestGame() : TestGame(Setup{}) {}
    explicit TestGame(Setup setup);
    ~TestGame();
    TestGame(const TestGame&) = delete;

    // --- The program

    // Runs it until the first game is dealt.
    void Start();
    // Only builds the scene: the first frame is still to come.
    void Launch();
    // Leaves as a player would: suspended, then ended. Start() goes on with the same data.
    void Stop();
    bool IsRunning() const { return _program != nullptr; }
    void Suspend();
    void Resume();
    void Resize(int width, int height);
    // As PNG.
    std::vector<uint8_t> Picture();

    // --- Time

    void Frame(double seconds = FRAME);
    void Advance(double seconds);
    // Until nothing moves any more.
    void Settle();
    // False when it didn't happen within so many seconds.
    bool StepUntil(const std::function<bool()>& happened, double seconds);
    bool IsMoving() const;

    // --- Games. Both wait until the cards lie on the table and close what opened by itself over them.

    void Deal(SolitaireType type, int number);
    // A game with exactly this board; see BoardText.h.
    void Load(SolitaireType type, const std::string& board);
    // Whether cards lie on the table.
    bool IsDealt() const;
    BaseGameController& Game() const;
    Card* CardNamed(std::string_view name) const;
    BaseSolitaireObject* ContainerNamed(std::string_view name) const;
    std::string Board() const;

    // --- The player

    void TapAt(runtime::Vector2 screen);
    void Tap(const Card* card);
    // Its top card, or its empty place.
    void Tap(const BaseSolitaireObject* container);
    // With the cards that lie on it.
    void Drag(const Card* card, const BaseSolitaireObject* to);
    void DragAt(runtime::Vector2 from, runtime::Vector2 to);
    // The topmost button of that name or text.
    void Press(std::string_view name);
    void PressKey(runtime::Key key);
    void CloseWindows();

    // --- What is seen

    // Every visible text, as they are drawn.
    std::vector<std::string> Texts() const;
    // From bottom to top.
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
    runtime::RecordingAudio* audio = nullptr;  // null while nothing runs
    const std::filesystem::path folder;
    std::vector<std::string> warnings, errors;  // what the game has logged

  private:
    void Finish();
    void Begin(SolitaireType type, const std::function<void()>& request);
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
    bool _wasTouched = false;
    std::weak_ptr<BaseGameController> _ended;  // its last screen was waited for
};
