// A real window that nobody sees.
#include <SDL.h>
#include <gtest/gtest.h>

#include "runtime/draw/canvas/Canvases.h"

namespace runtime {
namespace {

class WindowCanvasTest : public testing::Test {
  protected:
    void SetUp() override {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "software");
        ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0) << SDL_GetError();
        window_ = SDL_CreateWindow("", 0, 0, SIZE, SIZE, SDL_WINDOW_HIDDEN);
        ASSERT_TRUE(window_) << SDL_GetError();
    }
    void TearDown() override {
        if (window_) SDL_DestroyWindow(window_);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
    static constexpr int SIZE = 300;
    SDL_Window* window_ = nullptr;
};

TEST_F(WindowCanvasTest, StretchedPictureFillsTheNarrowestPartThatIsDrawnAnew) {
    const auto canvas = MakeWindowCanvas(window_);
    const std::vector<uint8_t> white(4 * 8 * 8, 255);
    const TexturePtr picture = canvas->MakeTexture(8, 8, white);
    const Color color{1, 1, 1, 1};
    const Vertex corners[] = {{{20, 280}, color, {0, 0}},
                              {{280, 280}, color, {0.25f, 0}},
                              {{20, 20}, color, {0, 0.25f}},
                              {{280, 20}, color, {0.25f, 0.25f}}};
    for (const int height : {1, 3, 40, 150}) {
        canvas->Begin({0, 0, 0, 1});
        canvas->Triangles(picture.get(), corners, QUAD, {100, 100, 30, static_cast<float>(height)});
        canvas->End();
        const std::vector<uint8_t> seen = canvas->Capture();
        int lit = 0;
        for (size_t i = 0; i < seen.size(); i += 4) lit += seen[i] == 255;
        EXPECT_EQ(lit, 30 * height);
    }
}

TEST_F(WindowCanvasTest, AWindowThatChangedItsSizeTwiceIsDrawnAnew) {
    const auto canvas = MakeWindowCanvas(window_);
    canvas->Begin({});
    canvas->End();
    EXPECT_TRUE(canvas->BeginPart({}, {0, 0, 10, 10}));
    canvas->End();
    SDL_SetWindowSize(window_, SIZE / 2, SIZE / 2);
    SDL_SetWindowSize(window_, SIZE, SIZE);
    EXPECT_FALSE(canvas->BeginPart({}, {0, 0, 10, 10}));
}

}  // namespace
}  // namespace runtime
