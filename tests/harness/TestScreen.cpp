#include "harness/TestScreen.h"

#include "harness/PassingCanvas.h"
#include "runtime/draw/canvas/Canvases.h"

using namespace runtime;

namespace {

class WatchedCanvas : public PassingCanvas {
  public:
    WatchedCanvas(std::unique_ptr<Canvas2D> canvas, TestScreen& screen)
        : PassingCanvas(std::move(canvas)), _screen(screen) {}

    std::vector<uint8_t> Capture() override {
        if (_screen.isWatched) return _canvas->Capture();
        // Nothing was drawn, but a game that takes a picture of itself must get one.
        return std::vector<uint8_t>(static_cast<size_t>(Size().x) * static_cast<size_t>(Size().y) * 4, 255);
    }
    // The program asks before it draws a frame.
    bool Draws() const override {
        _screen.hasChanged = true;
        return _screen.isWatched && _canvas->Draws();
    }

  private:
    TestScreen& _screen;
};

}  // namespace

std::unique_ptr<Canvas2D> TestScreen::MakeCanvas() {
    return std::make_unique<WatchedCanvas>(
        _makeCanvas ? _makeCanvas() : MakePictureCanvas([this] { return _size; }), *this);
}
