// Stands in front of a back end and draws only the part of the screen that differs from the last frame: a
// ticking clock costs its digits, a dragged card its own surroundings.
#pragma once

#include <memory>
#include <vector>

#include "runtime/draw/Painter.h"

namespace runtime {

class SparingCanvas : public Canvas2D {
  public:
    explicit SparingCanvas(std::unique_ptr<Canvas2D> canvas) : canvas_(std::move(canvas)) {}

    Vector2 Size() const override { return canvas_->Size(); }
    TexturePtr MakeTexture(int width, int height, std::span<const uint8_t> rgba) override;
    void UpdateTexture(Texture& texture, int x, int y, int width, int height,
                       std::span<const uint8_t> rgba) override;
    void Begin(Color background) override;
    void Triangles(Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices,
                   const Area& clip) override;
    void End() override;
    std::vector<uint8_t> Capture() override { return canvas_->Capture(); }
    bool Draws() const override { return canvas_->Draws(); }

  private:
    struct Batch {
        Texture* texture;
        Area clip;
        size_t firstVertex, vertices, firstIndex, indices;
    };
    struct Frame {
        Color background;
        Vector2 size;
        std::vector<Batch> batches;
        std::vector<Vertex> vertices;
        std::vector<int> indices;
        void Clear();
    };
    // Walks over the triangles of a frame, forward or backward.
    class Walk;

    // What differs between the two frames; none when everything may.
    std::optional<Area> Difference() const;
    bool ShowsUpdated() const;
    void Forward(const Area* part);

    struct Update {
        const Texture* texture;
        Area pixels;  // from the upper left corner
    };
    std::unique_ptr<Canvas2D> canvas_;
    Frame now_, last_;
    std::vector<Update> updates_;
    bool fresh_ = true;  // the last frame can't be compared, so everything is drawn
    std::vector<int> kept_;
};

}  // namespace runtime
