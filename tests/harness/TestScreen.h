// A screen in memory that takes the trouble to draw only while somebody looks.
#pragma once

#include "runtime/program/Program.h"

class TestScreen : public runtime::Display {
  public:
    using CanvasMaker = std::function<std::unique_ptr<runtime::Canvas2D>()>;
    // With a canvas of its own every frame is drawn.
    TestScreen(int width, int height, CanvasMaker makeCanvas = {})
        : isWatched(static_cast<bool>(makeCanvas)), _makeCanvas(std::move(makeCanvas)) {
        Resize(width, height);
    }

    std::unique_ptr<runtime::Canvas2D> MakeCanvas() override;
    void Poll(runtime::Program& program, double wait) override {
        if (sleep) sleep(wait);
        program.ScreenResized();
    }
    void Resize(int width, int height) { _size = {static_cast<float>(width), static_cast<float>(height)}; }

    bool isWatched;
    // Set when there is something new to draw, watched or not.
    bool hasChanged = false;
    // Replaces the wait for events in benchmarks that run the program's own loop.
    std::function<void(double seconds)> sleep;

  private:
    CanvasMaker _makeCanvas;
    runtime::Vector2 _size;
};
