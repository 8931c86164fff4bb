#include "harness/TestScreen.h"

#include "runtime/draw/Canvases.h"

using namespace runtime;

namespace {

class WatchedCanvas : public Canvas2D {
  public:
    WatchedCanvas(std::unique_ptr<Canvas2D> canvas, const bool& isWatched)
        : canvas_(std::move(canvas)), isWatched_(isWatched) {}

    Vector2 Size() const override { return canvas_->Size(); }
    TexturePtr MakeTexture(int width, int height, std::span<const uint8_t> rgba) override {
        return canvas_->MakeTexture(width, height, rgba);
    }
    void UpdateTexture(Texture& texture, int x, int y, int width, int height,
                       std::span<const uint8_t> rgba) override {
        canvas_->UpdateTexture(texture, x, y, width, height, rgba);
    }
    void Begin(Color background) override { canvas_->Begin(background); }
    void Triangles(Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices,
                   const Area& clip) override {
        canvas_->Triangles(texture, vertices, indices, clip);
    }
    void End() override { canvas_->End(); }
    std::vector<uint8_t> Capture() override { return canvas_->Capture(); }
    bool Draws() const override { return isWatched_; }

  private:
    std::unique_ptr<Canvas2D> canvas_;
    const bool& isWatched_;
};

}  // namespace

std::unique_ptr<Canvas2D> TestScreen::MakeCanvas() {
    if (makeCanvas_) return makeCanvas_();
    return std::make_unique<WatchedCanvas>(MakePictureCanvas([this] { return size_; }), isWatched);
}
