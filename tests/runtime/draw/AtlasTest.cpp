#include "runtime/draw/Atlas.h"

#include <gtest/gtest.h>

#include "harness/PassingCanvas.h"
#include "runtime/draw/canvas/Canvases.h"

namespace runtime {

TEST(Atlas, PicturesNeverOverlap) {
    const auto canvas = MakeBlankCanvas([] { return Vector2{100, 100}; });
    Atlas atlas(*canvas);
    std::map<int, std::vector<std::array<int, 4>>> pages;
    for (int i = 0; i < 600; ++i) {
        const int width = 20 + i * 37 % 180, height = 10 + i * 53 % 230;
        const Atlas::Place place = atlas.Reserve(width, height);
        ASSERT_LE(place.x + width, place.texture->width);
        ASSERT_LE(place.y + height, place.texture->height);
        ASSERT_GE(place.y, 4) << "over the white spot";
        for (const auto& [x, y, w, h] : pages[place.page]) {
            ASSERT_FALSE(place.x < x + w && x < place.x + width && place.y < y + h && y < place.y + height)
                << i;
        }
        pages[place.page].push_back({place.x, place.y, width, height});
    }
    EXPECT_LE(pages.size(), 4u);
}

TEST(Atlas, GivesUpWhatIsNoLongerShown) {
    const auto canvas = MakeBlankCanvas([] { return Vector2{100, 100}; });
    Atlas atlas(*canvas);
    const Atlas::Place always = atlas.Reserve(2000, 2000), once = atlas.Reserve(2000, 2000);
    for (int i = 0; i < 20; ++i) {
        atlas.NextFrame();
        ASSERT_TRUE(atlas.Use(always)) << i;
        atlas.Reserve(2000, 2000);
    }
    EXPECT_FALSE(atlas.Use(once));
    // The atlas keeps everything that one frame needs, however much that is.
    std::vector<Atlas::Place> frame;
    for (int i = 0; i < 20; ++i) frame.push_back(atlas.Reserve(2000, 2000));
    for (const Atlas::Place& place : frame) EXPECT_TRUE(atlas.Use(place));
}

// Back ends may draw a frame after it was gathered.
TEST(Atlas, KeepsWhatTheLastFrameShowedWhenItStartsAfresh) {
    class Watching : public PassingCanvas {
      public:
        Watching() : PassingCanvas(Vector2{100, 100}) {}
        TexturePtr MakeTexture(int width, int height, std::span<const uint8_t> rgba) override {
            const TexturePtr texture = PassingCanvas::MakeTexture(width, height, rgba);
            made.push_back(texture);
            return texture;
        }
        std::vector<std::weak_ptr<Texture>> made;
    } canvas;
    Atlas atlas(canvas);
    for (int i = 0; i < 1000; ++i) atlas.NextFrame();
    std::vector<Atlas::Place> frame;
    for (int i = 0; i < 20; ++i) frame.push_back(atlas.Reserve(2000, 2000));
    atlas.NextFrame();
    ASSERT_FALSE(atlas.Use(frame[0])) << "too little to start afresh";
    for (const auto& texture : canvas.made) EXPECT_FALSE(texture.expired());
    atlas.Reserve(2000, 2000);
    EXPECT_TRUE(canvas.made[0].expired());
}

}  // namespace runtime
