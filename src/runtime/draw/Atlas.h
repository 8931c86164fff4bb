// Textures that many small pictures share, so that they can be drawn in one call.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "runtime/draw/Painter.h"

namespace runtime {

class Atlas {
  public:
    // Where a picture is. Stale once its page has been given to others.
    struct Place {
        Texture* texture = nullptr;
        int x = 0, y = 0;  // from the upper left corner
        int page = -1;
        unsigned generation = 0;
    };

    explicit Atlas(Canvas2D& canvas) : canvas_(canvas) {}

    Place Reserve(int width, int height);
    void Fill(const Place& place, int width, int height, std::span<const uint8_t> rgba);
    // Whether the picture at that place can still be drawn; asking counts as a use in this frame.
    bool Use(const Place& place);
    // A white spot on the page of this texture, as texture fractions; false when it has none.
    bool White(const Texture* texture, Vector2& at) const;
    // Any page with a white spot.
    Texture* AnyPage();

    void NextFrame();
    void Clear();

  private:
    struct Shelf {
        int y, height, used;
    };
    struct Page {
        TexturePtr texture;
        std::vector<Shelf> shelves;
        int used = 0;  // height given to shelves
        bool shared = true;
        unsigned generation = 0;
        unsigned lastUse = 0;
    };
    Place Put(int page, int width, int height);
    int AddPage(int width, int height, bool shared);

    Canvas2D& canvas_;
    std::vector<Page> pages_;
    std::vector<Page> givenUp_;  // until the next frame needs a page
    unsigned frame_ = 1;
    unsigned generations_ = 0;
    bool crowded_ = false;
    unsigned cleared_ = 0;  // the frame in which all pages were last given up
};

}  // namespace runtime
