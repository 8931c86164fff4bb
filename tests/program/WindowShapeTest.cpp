#include "runtime/program/WindowShape.h"

#include <gtest/gtest.h>

// SDL's dummy screen is 1024 x 768.
TEST(WindowShape, AFirstWindowGrowsWithTheScreenAndKeepsItsProportions) {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0) << SDL_GetError();
    const struct {
        SDL_Point wished, first;
    } cases[] = {{{150, 300}, {307, 614}},   // four fifths of the height
                 {{340, 680}, {340, 680}},   // large enough
                 {{500, 1000}, {360, 721}},  // as large as fits
                 {{600, 300}, {962, 481}}};
    for (const auto& [wished, first] : cases) {
        runtime::WindowShape shape(wished.x, wished.y);
        shape.GrowWith(0);
        const SDL_Point size = shape.Fitting(0);
        EXPECT_EQ(std::pair(size.x, size.y), std::pair(first.x, first.y)) << wished.x << " x " << wished.y;
    }
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}
