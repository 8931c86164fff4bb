#include "runtime/draw/Sprite.h"

#include <gtest/gtest.h>

#include "runtime/draw/Painter.h"

namespace runtime {

TEST(Sprite, ReadsItsNaturalSize) {
    const std::pair<const char*, Vector2> cases[] = {
        {"<svg width='24' height=\"48px\" viewBox='0 0 5 5'/>", {24, 48}},
        {"<?xml version='1.0'?><!-- > --><svg viewBox='0 0 30 60'><g width='7'/></svg>", {30, 60}},
        {"<svg viewBox='0,0,30,60' stroke-width='9' width='60'/>", {60, 120}},
        {"<svg width='100%' height='100%' viewBox='0 0 8 4'/>", {8, 4}},
    };
    for (const auto& [svg, size] : cases) EXPECT_EQ(Sprite::FromSvg(svg)->Size(), size) << svg;
    EXPECT_THROW(Sprite::FromSvg("<html/>"), std::runtime_error);
}

TEST(Sprite, SameSourceGivesSameSprite) {
    const SpritePtr card = Sprite::Load("cards/fronts/19/QC.svg");
    EXPECT_EQ(card, Sprite::Load("cards/fronts/19/QC.svg"));
    EXPECT_EQ(card->Size(), (Vector2{240, 336}));
    const SpritePtr composed = Sprite::FromSvg("<svg width='1' height='1'/>");
    EXPECT_EQ(composed, Sprite::FromSvg("<svg width='1' height='1'/>"));
    EXPECT_THROW(Sprite::Load("cards/none.svg"), std::runtime_error);
    EXPECT_THROW(Sprite::FromPixels(2, 2, {1, 2, 3}), std::runtime_error);
}

TEST(Png, GivesBackWhatWasWritten) {
    for (const uint8_t alpha : {255, 0}) {
        const std::vector<uint8_t> rgba{255, 0, 0, 255, 1, 2, 3, 255, 9, 200, 7, 255,
                                        0,   0, 0, 255, 8, 8, 8, 255, 0, 0,   0, alpha};
        const Pixels read = DecodePng(EncodePng(3, 2, rgba));
        EXPECT_EQ(read.width, 3);
        EXPECT_EQ(read.height, 2);
        EXPECT_EQ(read.rgba, rgba);
    }
    EXPECT_THROW(DecodePng(std::vector<uint8_t>{1, 2, 3}), std::runtime_error);
    EXPECT_THROW(EncodePng(0, 0, {}), std::runtime_error);
}

}  // namespace runtime
