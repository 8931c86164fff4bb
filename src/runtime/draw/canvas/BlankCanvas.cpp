#include "runtime/draw/canvas/Canvases.h"

namespace runtime {

namespace {
class BlankCanvas final : public Canvas2D {
  public:
    explicit BlankCanvas(std::function<Vector2()> size) : size_(std::move(size)) {}
    Vector2 Size() const override { return size_(); }
    TexturePtr MakeTexture(int width, int height, std::span<const uint8_t>) override {
        auto texture = std::make_shared<Texture>();
        texture->width = width;
        texture->height = height;
        return texture;
    }
    void UpdateTexture(Texture&, int, int, int, int, std::span<const uint8_t>) override {}
    void Begin(Color) override {}
    void Triangles(Texture*, std::span<const Vertex>, std::span<const int>, const Area&) override {}
    void End() override {}
    std::vector<uint8_t> Capture() override { return {}; }
    bool Draws() const override { return false; }

  private:
    std::function<Vector2()> size_;
};
}  // namespace

std::unique_ptr<Canvas2D> MakeBlankCanvas(std::function<Vector2()> size) {
    return std::make_unique<BlankCanvas>(std::move(size));
}

}  // namespace runtime
