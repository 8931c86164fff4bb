#include "harness/TestScreen.h"

#include "harness/PassingCanvas.h"
#include "runtime/draw/canvas/Canvases.h"

using namespace runtime;

namespace {

class WatchedCanvas : public PassingCanvas {
  public:
    WatchedCanvas(std::unique_ptr<Canvas2D> canvas, const bool& isWatched)
        : PassingCanvas(std::move(canvas)), _isWatched(isWatched) {}

    std::vector<uint8_t> Capture() override {
        if (_isWatched) return _canvas->Capture();
        // Nothing was drawn, but a game that takes a picture of itself must get one.
        return std::vector<uint8_t>(static_cast<size_t>(Size().x) * static_cast<size_t>(Size().y) * 4, 255);
    }
    bool Draws() const override { return _isWatched; }

  private:
    const bool& _isWatched;
};

}  // namespace

std::unique_ptr<Canvas2D> TestScreen::MakeCanvas() {
    if (_makeCanvas) return _makeCanvas();
    return std::make_unique<WatchedCanvas>(MakePictureCanvas([this] { return _size; }), isWatched);
}
