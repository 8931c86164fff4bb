// Times every frame of a game, on the main thread.
#pragma once

#include "harness/TestGame.h"

// Milliseconds: on the clock, and of the main thread's processor time. Only the first grows on a busy
// machine, or while waiting for the disk or for helping threads.
struct Cost {
    double clock = 0, processor = 0;

    static Cost Now();
    Cost operator-(Cost other) const { return {clock - other.clock, processor - other.processor}; }
};

class FrameWatch {
  public:
    struct Frame {
        Cost cost;
        // Whether it is the first picture of a window or a deal, or answers the pointer. Its cost then counts
        // from the request.
        bool isAnswer;
        std::string window;  // the one on top
    };

    // From now on the harness's long frames are played as the frames that a player would see.
    explicit FrameWatch(TestGame& game);
    ~FrameWatch();
    FrameWatch(const FrameWatch&) = delete;

    // The frames since the last call.
    std::vector<Frame> Take() { return std::exchange(_frames, {}); }

  private:
    void Time(double seconds, const std::function<void(double)>& frame);

    TestGame& _game;
    std::vector<Frame> _frames;
    Cost _lastEnd = Cost::Now();
    std::vector<WindowType> _windows;
    const BaseGameController* _deal;
};
