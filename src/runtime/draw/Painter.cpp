/*
 * Collects triangles in drawing order and hands them to the canvas in batches, one for each run
 * with the same texture and clip. SetState comes before the drawing calls, which use its
 * transform, clip and alpha. Quad and the meshes append to shared lists of vertices and indices,
 * Open decides whether the last batch can go on, and Discard takes out what a later cover hides.
 * Flush sends the batches, empties the lists and starts the atlas's next frame.
 */
#include "runtime/draw/Painter.h"

#include "runtime/draw/Atlas.h"
#include "runtime/draw/SpriteCache.h"
#include "runtime/text/GlyphCache.h"

namespace runtime {

namespace {
// Nobody misses anything this faint for a frame or two: it is beginning to fade in, or a mere shimmer.
constexpr float FAINT = 0.35f;
// Up to this size even a faint picture is drawn at once.
constexpr int QUICKLY_DRAWN = 64 * 64;  // pixels
}  // namespace

Painter::Painter(std::unique_ptr<Canvas2D> canvas)
    : canvas_(std::move(canvas)),
      atlas_(std::make_unique<Atlas>(*canvas_)),
      sprites_(std::make_unique<SpriteCache>(*canvas_, *atlas_)),
      glyphs_(std::make_unique<GlyphCache>(*canvas_, *atlas_)) {
    const Vector2 size = canvas_->Size();
    state_.clip = {0, 0, size.x, size.y};
}

// Defined here, where the classes behind the unique_ptrs are complete and can be destroyed.
Painter::~Painter() = default;

void Painter::SetState(const DrawState& state) {
    state_ = state;
    const Transform& t = state.world;
    const float across = std::hypot(t.xx, t.yx), along = std::hypot(t.xy, t.yy);
    // The lengths of one unit across and one unit up on the screen, whatever the rotation. With 3
    // and 2 the scale is 3 and the state counts as squeezed; differences up to a thousandth are
    // taken for rounding errors.
    scale_ = std::max(across, along);
    squeezed_ = std::abs(across - along) > 0.001f * scale_;
    upright_ = t.xy == 0 && t.yx == 0 && t.xx > 0 && t.yy > 0;
}

int Painter::Open(Texture* texture) {
    if (batches_.empty() || batches_.back().texture != texture || !(batches_.back().clip == state_.clip)) {
        batches_.push_back({texture, state_.clip, vertices_.size(), indices_.size()});
    }
    // Indices count from the first vertex of their batch: if it starts at vertex 40 and 48 are
    // stored, the next one is 8. So Open has to be called before the new vertices are added.
    return static_cast<int>(vertices_.size() - batches_.back().firstVertex);
}

void Painter::PlainQuad(const Vector2 (&points)[4], const Color (&corners)[4]) {
    Vector2 white;
    Texture* texture = batches_.empty() ? nullptr : batches_.back().texture;
    // Takes the white spot from the page in use if it has one, so that a plain rectangle between
    // two sprites doesn't break the batch.
    if (!texture || !atlas_->White(texture, white)) {
        texture = atlas_->AnyPage();
        atlas_->White(texture, white);
    }
    const int first = Open(texture);
    for (int i = 0; i < 4; ++i) {
        // All four corners point at the same white spot, which leaves just the vertex colour.
        vertices_.push_back({points[i], corners[i].WithAlpha(corners[i].a * state_.alpha), white});
    }
    for (const int i : QUAD) indices_.push_back(first + i);
}

void Painter::Quad(const Area& area, const SpritePtr& sprite, const Color (&corners)[4], const Area& part,
                   bool changing) {
    if (area.width <= 0 || area.height <= 0 || part.width <= 0 || part.height <= 0 || scale_ <= 0) return;
    if (state_.alpha <= 0 ||
        (corners[0].a <= 0 && corners[1].a <= 0 && corners[2].a <= 0 && corners[3].a <= 0))
        return;
    const Transform& world = state_.world;
    Vector2 points[4] = {world * Vector2{area.x, area.Top()}, world * Vector2{area.Right(), area.Top()},
                         world * Vector2{area.x, area.y}, world * Vector2{area.Right(), area.y}};
    const auto [left, right] = std::minmax({points[0].x, points[1].x, points[2].x, points[3].x});
    const auto [low, high] = std::minmax({points[0].y, points[1].y, points[2].y, points[3].y});
    const Area& clip = state_.clip;
    // What lies wholly outside the clip is dropped before a picture is looked up for it.
    if (right < clip.x || left > clip.Right() || high < clip.y || low > clip.Top()) return;

    if (!sprite) {
        if (upright_) {
            for (Vector2& point : points) point = {std::round(point.x), std::round(point.y)};
            // However thin, a line stays visible.
            if (points[0].x == points[1].x) points[1].x = points[3].x = points[0].x + 1;
            // Edges at 10.2 and 10.4 both round to 10; the upper one is then moved to 11.
            if (points[0].y == points[2].y) points[0].y = points[1].y = points[2].y + 1;
        }
        PlainQuad(points, corners);
        return;
    }

    // The size of the whole sprite, of which this quad may show only a part.
    const Vector2 whole{area.width / part.width, area.height / part.height};
    // A squeezed sprite is drawn in its own proportions at the larger scale and squeezed by the
    // quad: 100 by 50 units at scales 3 and 2 ask for a picture of 300 by 150, shown as 300 by
    // 100.
    const float across = squeezed_ ? scale_ : std::hypot(world.xx, world.yx);
    const float along = squeezed_ ? scale_ : std::hypot(world.xy, world.yy);
    const int width = std::max(1, static_cast<int>(std::lround(whole.x * across)));
    const int height = std::max(1, static_cast<int>(std::lround(whole.y * along)));
    const float opacity = state_.alpha * std::max({corners[0].a, corners[1].a, corners[2].a, corners[3].a});
    // A large faint sprite without a picture at hand is ordered and left out this time, so the
    // frame doesn't wait for it. The product is taken in 64 bits because it may not fit an int.
    if (opacity < FAINT && !changing && int64_t{width} * height > QUICKLY_DRAWN && canvas_->Draws()) {
        const auto atHand = sprites_->AtHand(sprite, width, height);
        if (!atHand) return sprites_->Order(sprite, width, height);
    }
    const SpriteCache::Picture picture = sprites_->Find(sprite, width, height, changing);

    Vector2 from{part.x, part.y}, to{part.Right(), part.Top()};  // in the sprite, from its lower left corner
    if (upright_ && picture.width == width && picture.height == height && !squeezed_) {
        // Here each pixel of the picture lands exactly on a pixel of the screen.
        const Vector2 corner = world * Vector2{area.x - part.x * whole.x, area.y - part.y * whole.y};
        const Vector2 start{std::round(corner.x), std::round(corner.y)};
        const Vector2 size{static_cast<float>(width), static_cast<float>(height)};
        const Vector2 lowest = start + from * size, highest = start + to * size;
        points[0] = {lowest.x, highest.y};
        points[1] = highest;
        points[2] = lowest;
        points[3] = {highest.x, lowest.y};
    } else {
        // Half of the transparent margin is drawn too: it makes slanting edges smooth.
        const Vector2 margin{0.5f / static_cast<float>(picture.width),
                             0.5f / static_cast<float>(picture.height)};
        Area wider = area;
        // Widens the quad and the texture part by the same half texel, so the scale stays as it
        // was. Only sides where the part reaches the sprite's own edge are widened; an edge cut by
        // a fill stays where it is. For a picture 100 pixels wide that shows 50 units, it adds
        // 0.005 of the sprite, or 0.25 units.
        const auto widen = [](float& start, float& length, float& first, float& last, float by, float unit) {
            if (first <= 0) first -= by, start -= by * unit, length += by * unit;
            if (last >= 1) last += by, length += by * unit;
        };
        widen(wider.x, wider.width, from.x, to.x, margin.x, whole.x);
        widen(wider.y, wider.height, from.y, to.y, margin.y, whole.y);
        points[0] = world * Vector2{wider.x, wider.Top()};
        points[1] = world * Vector2{wider.Right(), wider.Top()};
        points[2] = world * Vector2{wider.x, wider.y};
        points[3] = world * Vector2{wider.Right(), wider.y};
    }
    const Vector2 lowerLeft = picture.InTexture(from), upperRight = picture.InTexture(to);
    const Vector2 places[4] = {
        {lowerLeft.x, upperRight.y}, upperRight, lowerLeft, {upperRight.x, lowerLeft.y}};
    const int first = Open(picture.place.texture);
    for (int i = 0; i < 4; ++i) {
        vertices_.push_back({points[i], corners[i].WithAlpha(corners[i].a * state_.alpha), places[i]});
    }
    for (const int i : QUAD) indices_.push_back(first + i);
}

void Painter::Mesh(Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices) {
    if (state_.alpha <= 0) return;
    // Remembered first, so that only the vertices added by this call are moved to the screen.
    const size_t start = vertices_.size();
    ScreenMesh(texture, vertices, indices);
    for (size_t i = start; i < vertices_.size(); ++i)
        vertices_[i].position = state_.world * vertices_[i].position;
}

void Painter::ScreenMesh(Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices) {
    if (state_.alpha <= 0) return;
    Vector2 white;
    if (!texture) {
        texture = atlas_->AnyPage();
        atlas_->White(texture, white);
    }
    const int first = Open(texture);
    for (const Vertex& vertex : vertices) {
        vertices_.push_back(vertex);
        vertices_.back().color.a *= state_.alpha;
        // The spot lies to the right of 0, so a positive x means that the mesh has no texture; its
        // own texture places are then replaced.
        if (white.x > 0) vertices_.back().texture = white;
    }
    for (const int i : indices) indices_.push_back(first + i);
}

// HIDDEN is in screen pixels. A triangle goes only if the box around it, cut by the clip, lies
// wholly inside. The indices that stay move forward in the same list; the vertices remain, since
// other triangles may use them.
void Painter::Discard(const Area& hidden) {
    size_t kept = 0;
    for (size_t number = 0; number < batches_.size(); ++number) {
        Batch& batch = batches_[number];
        const size_t end = number + 1 < batches_.size() ? batches_[number + 1].firstIndex : indices_.size();
        // The batch's new start is set while its old one is still needed for reading. If the first
        // batch has 12 indices and loses two triangles, the second now starts at 6. Writing never
        // overtakes reading, as KEPT is at most FIRST.
        for (size_t first = std::exchange(batch.firstIndex, kept); first + 2 < end; first += 3) {
            Bounds whole;
            for (size_t i = first; i < first + 3; ++i)
                whole.Add(vertices_[batch.firstVertex + static_cast<size_t>(indices_[i])].position);
            const Bounds seen = whole.Within(batch.clip);
            if (seen.left >= hidden.x && seen.right <= hidden.Right() && seen.low >= hidden.y &&
                seen.high <= hidden.Top())
                continue;
            for (size_t i = first; i < first + 3; ++i) indices_[kept++] = indices_[i];
        }
    }
    indices_.resize(kept);
}

void Painter::StartAfresh() {
    batches_.clear();
    vertices_.clear();
    indices_.clear();
}

void Painter::Flush() {
    // Comes before the batches are handed over, as they may show these pictures.
    sprites_->DrawMissing();
    for (size_t i = 0; i < batches_.size(); ++i) {
        const Batch& batch = batches_[i];
        const bool last = i + 1 == batches_.size();
        const size_t vertexEnd = last ? vertices_.size() : batches_[i + 1].firstVertex;
        const size_t indexEnd = last ? indices_.size() : batches_[i + 1].firstIndex;
        // Discard may have left a batch without triangles.
        if (indexEnd == batch.firstIndex) continue;
        canvas_->Triangles(
            batch.texture, std::span(vertices_).subspan(batch.firstVertex, vertexEnd - batch.firstVertex),
            std::span(indices_).subspan(batch.firstIndex, indexEnd - batch.firstIndex), batch.clip);
    }
    StartAfresh();
    // Last, because it may clear the pages, and the batches that point to their textures must be
    // gone by then.
    atlas_->NextFrame();
}

void Painter::ForgetTextures() {
    sprites_->Clear();
    glyphs_->Clear();
    atlas_->Clear();
    // The batches hold bare pointers to the textures given up above, so they go too, and what was
    // collected for this frame is lost.
    StartAfresh();
}

}  // namespace runtime
