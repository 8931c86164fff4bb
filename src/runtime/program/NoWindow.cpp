#include "runtime/draw/canvas/Canvases.h"
#include "runtime/program/Program.h"
#include "runtime/time/Clock.h"

namespace runtime {
namespace {

class NoWindow : public Display {
  public:
    NoWindow(int width, int height, bool draws) : draws_(draws) { NoWindow::Resize(width, height); }

    std::unique_ptr<Canvas2D> MakeCanvas() override {
        const auto size = [this] { return size_; };
        return draws_ ? MakePictureCanvas(size) : MakeBlankCanvas(size);
    }
    Vector2 Size() const override { return size_; }
    void Poll(Program& program, double wait) override {
        if (wait > 0) Clock::Source().Sleep(wait);
        program.ScreenResized();
    }
    void Resize(int width, int height) override {
        size_ = {static_cast<float>(width), static_cast<float>(height)};
    }

  private:
    Vector2 size_;
    bool draws_;
};

}  // namespace

std::unique_ptr<Display> OpenNoWindow(int width, int height, bool draws) {
    return std::make_unique<NoWindow>(width, height, draws);
}

}  // namespace runtime
