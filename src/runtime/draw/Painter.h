// What drawables draw with: textured and coloured quads in screen pixels, gathered into few calls.
#pragma once

#include <memory>
#include <span>
#include <vector>

#include "runtime/draw/Sprite.h"
#include "runtime/layout/Geometry.h"
#include "runtime/layout/Rectangle.h"

namespace runtime {

// A texture of a back end.
class Texture {
  public:
    virtual ~Texture() = default;
    int width = 0, height = 0;
};
using TexturePtr = std::shared_ptr<Texture>;

struct Vertex {
    Vector2 position;  // pixels, y up
    Color color;
    Vector2 texture;  // fractions, from the upper left corner
};

// What the present drawable inherits: where it lies, how opaque it is, what cuts it off.
struct DrawState {
    Transform world;
    float alpha = 1;
    Area clip;  // screen pixels
};

// A back end: a window's renderer, a picture in memory, or one that draws nothing.
class Canvas2D {
  public:
    virtual ~Canvas2D() = default;
    virtual Vector2 Size() const = 0;
    virtual TexturePtr MakeTexture(int width, int height, std::span<const uint8_t> rgba) = 0;
    // Replaces a part of a texture.
    virtual void UpdateTexture(Texture& texture, int x, int y, int width, int height,
                               std::span<const uint8_t> rgba) = 0;
    virtual void Begin(Color background) = 0;
    // Triangles, three indices each, cut off at CLIP.
    virtual void Triangles(Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices,
                           const Area& clip) = 0;
    virtual void End() = 0;
    // The finished picture as rows from top to bottom, four bytes a pixel; empty when this back end draws
    // nothing.
    virtual std::vector<uint8_t> Capture() = 0;
};

class SpriteCache;
class GlyphCache;

class Painter {
  public:
    explicit Painter(std::unique_ptr<Canvas2D> canvas);
    ~Painter();

    Canvas2D& Target() { return *canvas_; }
    // Of the drawable that is being drawn.
    const DrawState& State() const { return state_; }
    void SetState(const DrawState& state);

    // Draws an area of the drawable's own space with a sprite (null: plain colour); PART is the part of the
    // sprite, as fractions from its lower left corner.
    void Quad(const Area& area, const SpritePtr& sprite, const Color (&corners)[4],
              const Area& part = {0, 0, 1, 1});
    // Any triangles of one texture, in own space.
    void Mesh(Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices);

    SpriteCache& Sprites() { return *sprites_; }
    GlyphCache& Glyphs() { return *glyphs_; }
    void Flush();

  private:
    std::unique_ptr<Canvas2D> canvas_;
    std::unique_ptr<SpriteCache> sprites_;
    std::unique_ptr<GlyphCache> glyphs_;
    DrawState state_;
    Texture* texture_ = nullptr;
    TexturePtr white_;
    std::vector<Vertex> vertices_;
    std::vector<int> indices_;
};

// PNG file of a picture as Capture() gives it.
std::vector<uint8_t> EncodePng(int width, int height, std::span<const uint8_t> rgba);

}  // namespace runtime
