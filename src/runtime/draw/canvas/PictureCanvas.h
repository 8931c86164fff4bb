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
    void End() override {}
    std::vector<uint8_t> Capture() override;

  protected:
    // Rows run from top to bottom; right and bottom are excluded.
    struct Box {
        int left, top, right, bottom;
    };

    int width_ = 0, height_ = 0;
    std::vector<pixel_rows::Pixel> picture_;
    Box drawn_{};  // what the present frame draws anew

  private:
    Box InPixels(const Area& area) const;
    void Clear(Color background, const Box& box);
    void Triangle(const pixel_rows::Picture* texture, Vertex a, Vertex b, Vertex c, const Box& clip);
    // The texels that a run of pixels shows.
    const pixel_rows::Pixel* Texels(const pixel_rows::Picture& texture, Vector2 from, Vector2 step,
                                    int length);

    std::function<Vector2()> size_;
    std::vector<pixel_rows::Pixel> row_;
};

}  // namespace runtime
