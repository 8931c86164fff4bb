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

// The two triangles of a quad whose corners are upper left, upper right, lower left, lower right.
inline constexpr int QUAD[] = {0, 1, 3, 3, 2, 0};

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
    // Colours are not premultiplied. If RGBA is empty, the pixels are undefined until updated.
    virtual TexturePtr MakeTexture(int width, int height, std::span<const uint8_t> rgba) = 0;
    // Replaces a part of a texture.
    virtual void UpdateTexture(Texture& texture, int x, int y, int width, int height,
                               std::span<const uint8_t> rgba) = 0;
    virtual void Begin(Color background) = 0;
    // Goes on with the last picture, of which only PART is cleared; false when it isn't kept.
    virtual bool BeginPart(Color, const Area& /*part*/) { return false; }
    // Triangles, three indices each, cut off at CLIP.
    virtual void Triangles(Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices,
                           const Area& clip) = 0;
    virtual void End() = 0;
    // The finished picture as rows from top to bottom, four bytes a pixel; empty when this back end draws
    // nothing.
    virtual std::vector<uint8_t> Capture() = 0;
    // When this is false, everything is accepted and nothing shown, so that nobody needs to prepare pixels.
    virtual bool Draws() const { return true; }
};

class Atlas;
class GlyphCache;
class SpriteCache;

// Gathers a frame; Flush() hands it to the back end. Missing sprites are drawn then, on several threads.
class Painter {
  public:
    explicit Painter(std::unique_ptr<Canvas2D> canvas);
    ~Painter();

    Canvas2D& Target() { return *canvas_; }
    // The state for the drawable that is being drawn.
    const DrawState& State() const { return state_; }
    void SetState(const DrawState& state);
    // Pixels per unit of the present drawable's own space, along its longer axis.
    float PixelsPerUnit() const { return scale_; }

    // Draws an area of the drawable's own space with a sprite (null: plain colour); PART is the part of the
    // sprite, as fractions from its lower left corner. Corners: upper left, upper right, lower left, lower
    // right. CHANGING: its size on the screen is about to change again, so a picture at hand will do.
    void Quad(const Area& area, const SpritePtr& sprite, const Color (&corners)[4],
              const Area& part = {0, 0, 1, 1}, bool changing = false);
    // Any triangles of one texture, in the drawable's own space. The texture must last until Flush().
    void Mesh(Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices);
    // The same with positions that are already screen pixels.
    void ScreenMesh(Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices);

    SpriteCache& Sprites() { return *sprites_; }
    GlyphCache& Glyphs() { return *glyphs_; }
    // Drops what has been gathered for this frame and lies wholly within an area of the screen.
    void Discard(const Area& hidden);
    // Ends the frame.
    void Flush();
    // Called after the back end has lost its textures.
    void ForgetTextures();

  private:
    struct Batch {
        Texture* texture;
        Area clip;
        size_t firstVertex, firstIndex;
    };
    // Gives the number that the next vertex has in the batch of this texture.
    int Open(Texture* texture);
    void StartAfresh();
    void PlainQuad(const Vector2 (&points)[4], const Color (&corners)[4]);

    std::unique_ptr<Canvas2D> canvas_;
    std::unique_ptr<Atlas> atlas_;
    std::unique_ptr<SpriteCache> sprites_;
    std::unique_ptr<GlyphCache> glyphs_;
    DrawState state_;
    float scale_ = 1;
    bool upright_ = true;  // neither turned nor mirrored
    bool squeezed_ = false;
    std::vector<Batch> batches_;
    std::vector<Vertex> vertices_;
    std::vector<int> indices_;
};

// PNG file of a picture as Capture() gives it.
std::vector<uint8_t> EncodePng(int width, int height, std::span<const uint8_t> rgba);

struct Pixels {
    int width = 0, height = 0;
    std::vector<uint8_t> rgba;  // not premultiplied
};
// Throws std::runtime_error on anything but a PNG file.
Pixels DecodePng(std::span<const uint8_t> file);

}  // namespace runtime
