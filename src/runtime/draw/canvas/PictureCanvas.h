// Draws into a picture in memory, without a graphics processor: for tests, and for windows on machines that
// lack one. SDL's software renderer neither smooths what is turned nor survives large triangles.
#pragma once

#include <functional>

#include "runtime/draw/Painter.h"
#include "runtime/draw/canvas/PixelRows.h"

namespace runtime {

class PictureCanvas : public Canvas2D {
  public:
    explicit PictureCanvas(std::function<Vector2()> size) : size_(std::move(size)) {}

    Vector2 Size() const override { return size_(); }
    TexturePtr MakeTexture(int width, int height, std::span<const uint8_t> rgba) override;
    void UpdateTexture(Texture& texture, int x, int y, int width, int height,
                       std::span<const uint8_t> rgba) override;
    void Begin(Color background) override;
    bool BeginPart(Color background, const Area& part) override;
    void Triangles(Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices,
                   const Area& clip) override;
    // Only now is anything drawn: band by band, and by several threads when there is much to draw.
    void End() override;
    std::vector<uint8_t> Capture() override;

  protected:
    // Rows run from top to bottom; right and bottom are excluded.
    struct Box {
        int left, top, right, bottom;
    };

    int width_ = 0, height_ = 0;
    std::vector<pixel_rows::Pixel> picture_;
    Box drawn_{};  // what the present frame redraws

  private:
    // In pixels and texels, its corners from top to bottom.
    struct Triangle {
        pixel_rows::Picture texture;  // without pixels: plain colour
        Vertex a, b, c;
        Box clip;
    };
    class Band;

    Box InPixels(const Area& area) const;
    void Clear(Color background, const Box& box);

    std::function<Vector2()> size_;
    pixel_rows::Pixel background_ = 0;
    std::vector<Triangle> triangles_;
    float work_ = 0;  // an estimate
};

}  // namespace runtime
