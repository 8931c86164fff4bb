// The running program: one scene, its loop, the screen and the outside world.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "runtime/base/Event.h"
#include "runtime/draw/Painter.h"
#include "runtime/input/Input.h"
#include "runtime/scene/Scene.h"

namespace runtime {

// A window of the desktop, or a stand-in (tests): where pictures go and raw events come from.
class Display {
  public:
    virtual ~Display() = default;
    virtual std::unique_ptr<Canvas2D> MakeCanvas() = 0;
    // Hands PROGRAM what has happened since the last call. WAIT: sleeps up to that many seconds for the first
    // event.
    virtual void Poll(class Program& program, double wait) = 0;
    // Which shapes the picture may have. A window takes another one when its own isn't allowed.
    virtual void AllowOrientations(bool, bool) {}
    // Whether the game covers the bars of the system.
    virtual void SetFullScreen(bool) {}
    virtual void SetTitle(const std::string&) {}
    // For good: the program is ending, and only work under way keeps it running.
    virtual void Disappear() {}
    // Ends the sleep of Poll, from any thread.
    virtual void Wake() {}
    // Whether text is being typed, and where: for on-screen keyboards and input methods.
    virtual void SetTyping(bool, const Area&) {}
};
// TITLE names the window, ICON is a path below the art folder. One that GROWS is larger on a large screen.
// Throws when there is no screen.
std::unique_ptr<Display> OpenWindow(const std::string& title, const std::string& icon, int width, int height,
                                    bool grows);

class Program {
  public:
    explicit Program(std::unique_ptr<Display> display);
    ~Program();
    // The one that is running; null if there is none.
    static Program* Current();

    Scene& GetScene() { return *scene_; }
    Input& GetInput() { return *input_; }
    Display& GetDisplay() { return *display_; }
    Vector2 ScreenSize() const;  // pixels

    // One frame. Skips drawing when nothing changed.
    void Frame();
    // Runs frames until Quit, sleeping while there is nothing to do.
    void Run();
    void Quit();
    bool IsQuitting() const { return quitting_; }

    // Called by the display. A desktop window counts as suspended when it has lost the keyboard, is
    // minimised, hidden or closing.
    void ScreenResized();
    void Suspend();
    void Resume();
    bool IsSuspended() const { return suspended_; }

    Event<> resized;
    Event<bool> suspended;  // true: suspended, false: back
    Event<> quitting;       // last chance to store things; afterwards the program waits for all files

    // The picture of the last frame, upright, as PNG; redraws it if needed. Call after a frame or at its end.
    std::vector<uint8_t> CapturePng();

    int TargetFrameRate() const { return frameRate_; }
    void SetTargetFrameRate(int framesPerSecond) { frameRate_ = framesPerSecond; }
    // What is seen where nothing is drawn.
    void SetBackground(Color color);
    // Called when the back end has lost its textures.
    void PicturesLost();

  private:
    void RunFrame();
    void Draw();
    // Counts a leap of the calendar as a suspension that is over.
    void ReportSleep();
    void End();
    // Lets what is under way finish: workers always, requests until that moment.
    static void FinishAndStore(double lastMomentForReplies);
    // How long the loop may sleep before the next frame.
    double TimeToSleep() const;

    std::unique_ptr<Display> display_;
    std::unique_ptr<Painter> painter_;
    std::unique_ptr<Scene> scene_;
    std::unique_ptr<Input> input_;
    bool quitting_ = false, suspended_ = false, inFrame_ = false, ended_ = false, typing_ = false;
    int frameRate_ = 60;
    Color background_{0, 0, 0, 1};
    double frameStart_ = 0;       // real seconds
    double lastLively_ = 0;       // when something was last touched or drawn
    double calendarLead_ = 0;     // as it was last seen
    double secondsToAdjust_ = 0;  // to a new size; even a suspended program does that
};

}  // namespace runtime
