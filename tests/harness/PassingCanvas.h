// Base of canvases that watch the drawing: passes on every call that a canvas must answer.
#pragma once

#include "runtime/draw/canvas/Canvases.h"

namespace runtime {

class PassingCanvas : public Canvas2D {
  public:
    explicit PassingCanvas(std::unique_ptr<Canvas2D> canvas) : _canvas(std::move(canvas)) {}
    // Onto a canvas that shows nothing.
    explicit PassingCanvas(Vector2 size) : PassingCanvas(MakeBlankCanvas([size] { return size; })) {}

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
    std::vector<uint8_t> Capture() override { return _canvas->Capture(); }

  protected:
    std::unique_ptr<Canvas2D> _canvas;
};

}  // namespace runtime
