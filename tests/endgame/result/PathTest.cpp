#include <gtest/gtest.h>

#include "endgame/flight/EndGamePath.h"

namespace {

// In an area of 1000 with cards 100 high, one percent is 9 units.
EndGamePath Prepared(const std::string& text) {
    EndGamePath path(10, 5, 52, text);
    path.PreparePath(1000, 100);
    return path;
}

TEST(Outline, IsWalkedByLengthWithinItsMargins) {
    const struct {
        const char* text;
        float percent;
        Vector2 expected;
    } cases[] = {
        {"M 0 0 L 100 100", 0, {50, 950}},      {"M 100 100", 0.7f, {950, 50}},
        {"M 0 0 H 10 V 30", 0.25f, {140, 950}}, {"M 0 0 H 10 V 30", 0.5f, {140, 860}},
        {"m 10 0 l 20 0", 0.5f, {185, 950}},    {"M 0 100 C 0 0 100 0 100 100", 0.5f, {500, 725}},
    };
    for (const auto& [text, percent, expected] : cases)
        EXPECT_LT((Prepared(text).GetPosForPercent(percent) - expected).Length(), 0.01f)
            << text << " at " << percent;
}

TEST(Outline, ACurveIsMeasuredAlongItself) {
    EXPECT_NEAR(Prepared("M 0 0 C 10 0 20 0 30 0").Curves[0].Length, 270, 0.01);
    const float quarterCircle = 900 * 3.14159f / 2;
    EXPECT_NEAR(Prepared("M 100 0 C 100 55.23 55.23 100 0 100").Curves[0].Length, quarterCircle, 8);
}

TEST(Outline, ABrokenTextIsRejected) {
    for (const char* text :
         {"", "M 1", "L 1 2", "M 1 2 L 3", "M 1 2 L 3 x", "M 1 2  L 3 4", "M 1 2 Z", "M 1,5 2"})
        EXPECT_THROW(EndGamePathCurve::CurvesFromSVG(text), std::invalid_argument) << text;
}

}  // namespace
