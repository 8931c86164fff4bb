/*
 * Runs a whole program against a display that draws into a picture and a clock that moves when
 * told, so that frames, sleep and suspension are checked without waiting. Frame advances the time
 * by 0.1 seconds and runs one frame. Under Run it is Poll that adds the time the program asked to
 * wait, and that quits once end is reached. Drawing is checked by reading single pixels from a
 * captured picture.
 */
#include "runtime/program/Program.h"

#include "runtime/draw/Image.h"
#include "runtime/draw/canvas/Canvases.h"
#include "runtime/layout/Canvas.h"
#include "runtime/scene/Stage.h"

namespace runtime {

// Counts what the program asks of its display, and lets time pass while it sleeps.
class Watched : public Display {
  public:
    explicit Watched(std::shared_ptr<SteppedTime> time) : time(std::move(time)) {}
    std::unique_ptr<Canvas2D> MakeCanvas() override {
        // The size is read through this, so a test resizes the screen by writing size.
        return MakePictureCanvas([this] { return size; });
    }
    void Poll(Program& program, double wait) override {
        ++polls;
        longest = std::max(longest, wait);
        time->Advance(wait);
        program.ScreenResized();
        if (time->Seconds() >= end) program.Quit();
    }
    Vector2 size{100, 200};
    std::shared_ptr<SteppedTime> time;
    int polls = 0;
    double longest = 0, end = 1e9;
};

class ProgramTest : public testing::Test {
  protected:
    ProgramTest() {
        Clock::SetSource(time);
        auto watched = std::make_unique<Watched>(time);
        // The program takes over the display, so the plain pointer is kept first; it is good for
        // as long as the program lives.
        display = watched.get();
        program = std::make_unique<Program>(std::move(watched));
    }
    ~ProgramTest() override {
        // The program has to end while its clock is still in place.
        program.reset();
        Clock::SetSource(nullptr);
    }
    void Frame() {
        time->Advance(0.1);
        program->Frame();
    }
    Color Pixel(int x, int y) {
        const Pixels picture = DecodePng(program->CapturePng());
        // y counts from the bottom, but the rows of the picture from the top: at a height of 200,
        // y = 10 is row 189.
        const size_t row = static_cast<size_t>(picture.height - 1 - y);
        const uint8_t* at =
            &picture.rgba[(row * static_cast<size_t>(picture.width) + static_cast<size_t>(x)) * 4];
        // Rounds to tenths, so that half a colour compares equal whether it comes out as 127 or
        // 128.
        const auto part = [](uint8_t value) { return std::round(static_cast<float>(value) / 25.5f) / 10; };
        return {part(at[0]), part(at[1]), part(at[2]), part(at[3])};
    }
    Object& Plain(Object& parent, Area area, Color color) {
        Object& object = parent.CreateChild("plain");
        object.Rect().SetAnchor({0, 0});
        object.Rect().SetPivot({0, 0});
        object.Rect().SetPosition({area.x, area.y});
        object.Rect().SetSize({area.width, area.height});
        object.Add<Image>(color);
        return object;
    }

    std::shared_ptr<SteppedTime> time = std::make_shared<SteppedTime>();
    Watched* display = nullptr;
    std::unique_ptr<Program> program;
    const Color red{1, 0, 0, 1}, blue{0, 0, 1, 1}, black{0, 0, 0, 1};
};

TEST_F(ProgramTest, DrawsInOrderWithGroupsAndMasks) {
    Object& root = program->GetScene().Root();
    Object& below = Plain(root, {0, 0, 50, 50}, red);
    Object& above = Plain(root, {25, 25, 50, 50}, blue);
    Plain(above, {0, 0, 70, 10}, red);
    Frame();
    EXPECT_EQ(Pixel(10, 10), red);
    EXPECT_EQ(Pixel(40, 45), blue);
    // The red child reaches from x = 25 to 95, past its parent's edge at 75, where the mask added
    // next cuts it off.
    EXPECT_EQ(Pixel(90, 30), red);
    EXPECT_EQ(Pixel(10, 190), black);

    above.Add<Mask>();
    above.Add<Group>().SetAlpha(0.5f);
    Frame();
    EXPECT_EQ(Pixel(90, 30), black);
    EXPECT_EQ(Pixel(70, 70), (Color{0, 0, 0.5f, 1}));
    below.MoveLast();
    Frame();
    EXPECT_EQ(Pixel(40, 45), red);
    above.SetActive(false);
    Frame();
    EXPECT_EQ(Pixel(70, 70), black);
}

TEST_F(ProgramTest, AResizeIsOneChangeAndFitsAtOnce) {
    Object& object = program->GetScene().Root().CreateChild("canvas");
    Canvas& canvas = object.Add<Canvas>(Vector2{200, 400});
    int changes = 0;
    const Subscription listening = program->resized.Subscribe([&] {
        ++changes;
        // The width decides: 400 / 200 = 2 pixels per unit, which leaves 600 / 2 = 300 units of
        // height. The canvas must fit before listeners are told.
        EXPECT_EQ(canvas.PixelsPerUnit(), 2);
        EXPECT_EQ(object.Rect().Size().y, 300);
    });
    Frame();
    EXPECT_EQ(canvas.PixelsPerUnit(), 0.5f);
    display->size = {400, 600};
    Frame();
    Frame();
    EXPECT_EQ(changes, 1);
}

TEST_F(ProgramTest, NothingRunsWhileItIsSuspended) {
    Frame();
    Lines told;
    const Subscription listening =
        program->suspended.Subscribe([&](bool now) { told.push_back(now ? "away" : "back"); });
    const double now = Clock::Now();
    program->Suspend();
    program->Suspend();
    Frame();
    time->Advance(500);
    EXPECT_EQ(Clock::Now(), now);
    program->Resume();
    Frame();
    // The 500 seconds spent suspended must not arrive as one long step.
    EXPECT_LT(Clock::FrameTime(), 0.3f);
    EXPECT_EQ(told, (Lines{"away", "back"}));
}

// Asks for every frame without changing anything, as watchers do; once a second it changes a picture.
class Ticking : public Component {
  public:
    void EachFrame() override {
        ++frames;
        const int second = static_cast<int>(Clock::Now());
        GetObject().Get<Image>()->SetColor({second % 2 ? 1.0f : 0.0f, 0, 0, 1});
    }
    int frames = 0;
};

TEST_F(ProgramTest, AnIdleProgramSleeps) {
    Ticking& ticking = Plain(program->GetScene().Root(), {0, 0, 10, 10}, red).Add<Ticking>();
    display->end = 20;
    program->Run();
    // Setting the same colour again is no change, so the program may sleep about 0.1 seconds
    // between frames: at least 200 frames, but fewer than 300 polls, in 20 seconds.
    EXPECT_LT(display->polls, 20 * 15);
    EXPECT_GE(ticking.frames, 20 * 10);
    EXPECT_LE(display->longest, 0.11);
}

// The routine keeps references, so at and step must stay alive until it has run.
Routine NoteAt(double seconds, double& at, float& step) {
    co_await Seconds(seconds);
    at = Clock::Now();
    step = Clock::FrameTime();
}

TEST_F(ProgramTest, ItWakesForTimedWaitsAndSleepsLongWithoutAny) {
    class Actor : public Component {
      public:
        Actor() { LetProgramRest(); }
        void EachFrame() override {}
    };
    double at = 0;
    float step = 1;
    program->GetScene().Root().CreateChild("actor").Add<Actor>().Start(NoteAt(7.03, at, step));
    bool left = false;
    const Subscription listening = program->quitting.Subscribe([&] { left = program->IsSuspended(); });
    display->end = 100;
    program->Run();
    // The timed wait decides when the program wakes, so 7.03 is met although fewer than 40 polls
    // cover the 100 seconds.
    EXPECT_NEAR(at, 7.03, 0.001);
    EXPECT_LT(step, 0.1f) << "what begins now would be over at once";
    EXPECT_LT(display->polls, 40);
    // The program is already suspended when quitting is told.
    EXPECT_TRUE(left);
}

}  // namespace runtime
