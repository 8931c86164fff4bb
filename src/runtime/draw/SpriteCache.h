// Sprites as pixels, at the sizes at which they are shown. Drawing one can take longer than a frame, so a
// frame waits only for those that it can't do without; workers draw the others in the background.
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

    // The sprite at this size in pixels. While it grows or shrinks, and until this size has been drawn, the
    // size that the last frame showed stands in. NEARLY: it is known to be growing or shrinking.
    Picture Find(const SpritePtr& sprite, int width, int height, bool nearly = false);
    // The sprite at this size, or else the largest there is; nothing gets drawn for it.
    std::optional<Picture> AtHand(const SpritePtr& sprite, int width, int height);
    // Has the sprite drawn in the background. An order that a frame doesn't repeat is dropped.
    void Order(const SpritePtr& sprite, int width, int height);
    // Ends the frame: draws what it needs, on several threads.
    void DrawMissing();
    // Whether the last frame did without something, so that the next one will look better.
    bool WasMakingDo() const { return wasMakingDo_; }
    void Clear();

  private:
    using Size = std::pair<int, int>;
    struct Missing {
        SpritePtr sprite;
        Picture picture;
    };
    struct Kept {
        Picture picture;
        unsigned drawn, shown;  // frames: the one that asked for it, the last that showed it
    };
    struct Sizes {
        SpritePtr sprite;  // keeps its address from being used again
        std::vector<Kept> kept;
    };
    struct Ordered;
    using Wish = std::pair<const Sprite*, Size>;

    // The best of the sprite's pictures by RATING, which gives 0 for those of no use.
    template <class Rating>
    Kept* Best(const SpritePtr& sprite, Rating rating);
    Picture Show(Kept& kept);
    Picture Reserve(int width, int height);
    void Keep(const SpritePtr& sprite, const Picture& picture, unsigned frame);
    void Fill(const Picture& picture, int firstRow, int rows, std::vector<uint8_t> rgba);
    // Once a frame, before its first picture is looked for.
    void TakeInOrders();

    Canvas2D& canvas_;
    Atlas& atlas_;
    std::unordered_map<const Sprite*, Sizes> sprites_;
    std::vector<Missing> missing_;
    std::vector<std::shared_ptr<Ordered>> orders_;
    std::vector<Wish> unmet_, unmetBefore_;  // for which another size stood in: in this frame, in the last
    unsigned frame_ = 1, takenIn_ = 0;
    bool wasMakingDo_ = false;
    size_t sweepAt_ = 512;
};

}  // namespace runtime
