// Sprites as pixels, at the sizes at which they are shown.
#pragma once

#include <optional>
#include <unordered_map>
#include <vector>

#include "runtime/draw/Atlas.h"
#include "runtime/draw/Sprite.h"

namespace runtime {

class SpriteCache {
  public:
    static constexpr int LARGEST = 4094;  // pixels of a side

    struct Picture {
        Atlas::Place place;  // of the picture itself, which has a transparent margin of a pixel round it
        int width = 0, height = 0;

        // Where a point of it, as fractions from its lower left corner, lies in the texture.
        Vector2 InTexture(Vector2 fraction) const {
            const Texture& texture = *place.texture;
            return {(static_cast<float>(place.x) + fraction.x * static_cast<float>(width)) /
                        static_cast<float>(texture.width),
                    (static_cast<float>(place.y) + (1 - fraction.y) * static_cast<float>(height)) /
                        static_cast<float>(texture.height)};
        }
    };

    SpriteCache(Canvas2D& canvas, Atlas& atlas) : canvas_(canvas), atlas_(atlas) {}

    // The sprite at this size in pixels. NEARLY: one at hand that is a little larger will do.
    Picture Find(const SpritePtr& sprite, int width, int height, bool nearly = false);
    // The sprite at this size, or else the largest there is; nothing gets drawn for it.
    std::optional<Picture> AtHand(const SpritePtr& sprite, int width, int height);
    // Takes a picture that was drawn elsewhere, with its margin as Rasterize gives it.
    void Keep(const SpritePtr& sprite, int width, int height, std::span<const uint8_t> rgba);
    // Draws what was asked for and is missing, on several threads.
    void DrawMissing();
    void Clear();

  private:
    struct Missing {
        SpritePtr sprite;
        Picture picture;
    };
    struct Sizes {
        SpritePtr sprite;  // keeps its address from being used again
        std::vector<Picture> pictures;
    };
    Picture Reserve(const SpritePtr& sprite, int width, int height);

    Canvas2D& canvas_;
    Atlas& atlas_;
    std::unordered_map<const Sprite*, Sizes> sprites_;
    std::vector<Missing> missing_;
    size_t sweepAt_ = 512;
};

}  // namespace runtime
