/*
 * Shows whatever picture of the sprite is at hand and orders the right size when that one is
 * missing. Draw does nothing until the image comes into view, so art that is out of sight isn't
 * ordered. It then asks the cache, decides whether to order, and draws a single quad.
 */
#include "runtime/draw/LateImage.h"

#include "runtime/draw/Painter.h"
#include "runtime/draw/SpriteCache.h"
#include "runtime/scene/Object.h"

namespace runtime {

namespace {
bool Overlap(const Area& a, const Area& b) {
    return a.x < b.Right() && b.x < a.Right() && a.y < b.Top() && b.y < a.Top();
}
}  // namespace

void LateImage::Draw(Painter& painter) {
    const SpritePtr& sprite = GetSprite();
    const Area world = Rect().WorldArea();
    if (!sprite || !painter.Target().Draws() || !Overlap(world, painter.State().clip)) return;

    const Area area = Rect().Local();
    const auto pixels = [&](float units) {
        return std::clamp(static_cast<int>(std::lround(units * painter.PixelsPerUnit())), 1,
                          SpriteCache::LARGEST);
    };
    const int width = pixels(area.width), height = pixels(area.height);
    const bool isChanging = steadySize_.IsChanging(painter.PixelsPerUnit());
    if (isChanging) Touch();
    const auto picture = painter.Sprites().AtHand(sprite, width, height);
    // A picture of another size is shown stretched meanwhile.
    const bool isExact = picture && picture->width == width && picture->height == height;
    // An image that is changing size keeps its first order, or it would never get a picture.
    if (!isChanging || !ordered_.first) ordered_ = {width, height};
    // While the size changes, a picture of any size will do, and only an image without one places
    // an order.
    if (!isExact && (!picture || !isChanging))
        painter.Sprites().Order(sprite, ordered_.first, ordered_.second);
    if (!picture) return;

    const Transform& toScreen = painter.State().world;
    // Only an upright image with equal scales can be laid pixel on pixel: it starts at a whole
    // pixel and takes the picture's own size. Otherwise the corners go through the transform
    // unrounded.
    const bool isOnPixels = isExact && toScreen.xy == 0 && toScreen.yx == 0 && toScreen.xx > 0 &&
                            std::abs(toScreen.xx - toScreen.yy) < 0.001f * toScreen.xx;
    const Vector2 start{std::round(world.x), std::round(world.y)},
        size{static_cast<float>(width), static_cast<float>(height)};
    std::vector<Vertex> vertices;
    for (const Vector2 corner : {Vector2{0, 1}, Vector2{1, 1}, Vector2{0, 0}, Vector2{1, 0}}) {
        const Vector2 own{area.x + corner.x * area.width, area.y + corner.y * area.height};
        vertices.push_back(
            {isOnPixels ? start + corner * size : toScreen * own, GetColor(), picture->InTexture(corner)});
    }
    painter.ScreenMesh(picture->place.texture, vertices, QUAD);
}

}  // namespace runtime
