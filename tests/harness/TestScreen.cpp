#include "harness/TestScreen.h"

#include "runtime/draw/canvas/Canvases.h"

using namespace runtime;

namespace {

class WatchedCanvas : public Canvas2D {
  public:
    WatchedCanvas(std::unique_ptr<Canvas2D> canvas, const bool& isWatched)
        : _canvas(std::move(canvas)), _isWatched(isWatched) {}

    Vector2 Size() const override { return _canvas->Size(); }
    TexturePtr MakeTexture(int width, int height, std::span<const uint8_t> rgba) override {
        return _canvas->MakeTexture(width, height, rgba);
    }
    void UpdateTexture(Texture& texture, int x, int y, int width, int height,
                       std::span<const uint8_t> rgba) override {
        _canvas->UpdateTexture(texture, x, y, width, height, rgba);
    }
    void Begin(Color background) override { _canvas->Begin(background); }
    void Triangles(Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices,
                   const Area& clip) override {
        _canvas->Triangles(texture, vertices, indices, clip);
    }
    void End() override { _canvas->End(); }
    std::vector<uint8_t> Capture() override {
        if (_isWatched) return _canvas->Capture();
        // Nothing was drawn, but a game that takes a picture of itself must get one.
        return std::vector<uint8_t>(static_cast<size_t>(Size().x) * static_cast<size_t>(Size().y) * 4, 255);
    }
    bool Draws() const override { return _isWatched; }

  private:
    std::unique_ptr<Canvas2D> _canvas;
    const bool& _isWatched;
};

}  // namespace

std::unique_ptr<Canvas2D> TestScreen::MakeCanvas() {
    if (_makeCanvas) return _makeCanvas();
    return std::make_unique<WatchedCanvas>(MakePictureCanvas([this] { return _size; }), isWatched);
}
