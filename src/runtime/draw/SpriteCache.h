// Sprites as pixels, at the sizes at which they are shown.
#pragma once

#include <unordered_map>
#include <vector>

#include "runtime/draw/Atlas.h"
#include "runtime/draw/Sprite.h"

namespace runtime {

class SpriteCache {
  public:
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
    Canvas2D& canvas_;
    Atlas& atlas_;
    std::unordered_map<const Sprite*, Sizes> sprites_;
    std::vector<Missing> missing_;
    size_t sweepAt_ = 512;
};

}  // namespace runtime
