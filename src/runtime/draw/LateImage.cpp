#include "runtime/draw/LateImage.h"

#include "runtime/base/Log.h"
#include "runtime/draw/Painter.h"
#include "runtime/draw/SpriteCache.h"
#include "runtime/draw/canvas/Rasterizer.h"
#include "runtime/program/Tasks.h"
#include "runtime/scene/Object.h"

namespace runtime {

struct LateImage::Order {
    SpritePtr sprite;
    int width = 0, height = 0;
    std::vector<uint8_t> rgba{};  // the worker's until the order is done; empty after a failure
    bool isDone = false;
};

namespace {
bool Overlap(const Area& a, const Area& b) {
    return a.x < b.Right() && b.x < a.Right() && a.y < b.Top() && b.y < a.Top();
}
}  // namespace

std::unique_ptr<Component> LateImage::Copy() const {
    auto copy = std::make_unique<LateImage>(*this);
    copy->order_ = nullptr;
    return copy;
}

void LateImage::Place(int width, int height) {
    order_ = std::make_shared<Order>(Order{GetSprite(), width, height});
    const std::weak_ptr<Order> wanted = order_;
    Workers::Run(
        [wanted] {
            const auto order = wanted.lock();
            if (!order) return;
            try {
                order->rgba = Rasterize(*order->sprite, order->width, order->height, -1, order->height + 1);
            } catch (const std::exception& failure) {
                Log::Failure("drawing " + order->sprite->Name(), failure);
            }
        },
        [wanted, image = Ref<LateImage>(this)](std::exception_ptr) {
            const auto order = wanted.lock();
            if (!order || !image) return;
            order->isDone = true;
            image->Touch();
        });
}

void LateImage::Draw(Painter& painter) {
    if (!painter.Target().Draws()) return;
    if (order_ && order_->isDone) {
        if (order_->rgba.empty()) {
            failed_ = order_->sprite;
        } else {
            painter.Sprites().Keep(order_->sprite, order_->width, order_->height, order_->rgba);
        }
        order_ = nullptr;
    }
    const SpritePtr& sprite = GetSprite();
    const Area world = Rect().WorldArea();
    if (!sprite || sprite == failed_ || !Overlap(world, painter.State().clip)) {
        order_ = nullptr;
        return;
    }

    const Area area = Rect().Local();
    const auto pixels = [&](float units) {
        return std::clamp(static_cast<int>(std::lround(units * painter.PixelsPerUnit())), 1,
                          SpriteCache::LARGEST);
    };
    const int width = pixels(area.width), height = pixels(area.height);
    const bool isChanging = steadySize_.IsChanging(painter.PixelsPerUnit());
    if (isChanging) Touch();
    const auto picture = painter.Sprites().AtHand(sprite, width, height);
    const bool isExact = picture && picture->width == width && picture->height == height;
    if (!isExact && !order_ && (!picture || !isChanging)) Place(width, height);
    if (!picture) return;

    const Transform& toScreen = painter.State().world;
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
