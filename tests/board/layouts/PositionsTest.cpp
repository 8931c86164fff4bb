// Where things are on some boards, worked out independently of the code.
#include <gtest/gtest.h>

#include "board/layouts/LaidBoard.h"
#include "core/EnumName.h"
#include "core/GameStartupData.h"
#include "engine/cards/ContainerType.h"
#include "modes/journeys/JourneysManager.h"

namespace {

using enum SolitaireType;
using enum ContainerType;

// As large as the canvas, so that a pixel is a unit.
constexpr Vector2 PORTRAIT{1074, 1905}, LANDSCAPE{1905, 1074};
constexpr bool RIGHT = true, LEFT = false, TABLET = true, PHONE = false;

}  // namespace

// Compares the place of a container with a fixed number for a mix of games, screens, zoom levels
// and hands. A change to the layout that moves a container on purpose needs new numbers here.
TEST(Positions, Containers) {
    const struct {
        SolitaireType type;
        Vector2 screen;
        int zoom;
        // Two flags side by side, which is why the rows use the named constants: swapped values
        // would still compile.
        bool hand, isTablet;
        ContainerType container;
        int id;
        // Measured from the upper left corner of the board area, with y negative downward. It is
        // the middle of the card's upper edge, so pile 3 of EASTHAVEN, the middle one of seven,
        // has x = 537, half of 1074.
        Vector2 position;
    } cases[] = {
        // clang-format off
        {KLONDIKE_3_CARDS,        PORTRAIT,   0, RIGHT, PHONE,  STOCK,       0, { 980.35f,   -22.89f}},
        {KLONDIKE_3_CARDS,        PORTRAIT,   0, RIGHT, PHONE,  PILE,        6, { 980.35f,  -259.18f}},
        {KLONDIKE_3_CARDS,        PORTRAIT,   3, LEFT,  PHONE,  FOUNDATION,  2, { 834.65f,   -22.89f}},
        {KLONDIKE_1_CARD,         LANDSCAPE,  0, RIGHT, PHONE,  WASTE,       0, {1517.91f,   -55.12f}},
        {DOUBLE_KLONDIKE_1_CARD,  PORTRAIT,   2, RIGHT, TABLET, PILE,        0, {  73.03f,  -360.50f}},
        {DOUBLE_KLONDIKE_3_CARDS, LANDSCAPE,  0, LEFT,  PHONE,  FOUNDATION,  7, { 667.17f,   -55.12f}},
        {EASTHAVEN,               PORTRAIT,   0, RIGHT, PHONE,  PILE,        3, { 537.00f,  -325.39f}},
        {EASTHAVEN,               LANDSCAPE, -1, LEFT,  PHONE,  FOUNDATION,  3, {1646.60f,  -688.79f}},
        {CLASSIC_YUKON,           LANDSCAPE,  0, RIGHT, PHONE,  FOUNDATION,  0, { 353.40f,   -41.63f}},
        {CLASSIC_YUKON,           PORTRAIT,   1, LEFT,  PHONE,  FOUNDATION,  3, { 537.00f,     0.00f}},
        {FORTY_THIEVES,           LANDSCAPE,  1, RIGHT, PHONE,  WASTE,       0, {1554.06f,   -55.12f}},
        {FORTY_THIEVES,           LANDSCAPE,  1, RIGHT, TABLET, WASTE,       0, {1586.22f,   -55.12f}},
        {CLASSIC_FREECELL,        PORTRAIT,   0, RIGHT, PHONE,  CELL,        1, { 736.05f,   -22.89f}},
        {CLASSIC_FREECELL,        LANDSCAPE,  0, RIGHT, PHONE,  CELL,        0, {1735.23f,   -43.63f}},
        {EIGHTOFF,                PORTRAIT,   0, LEFT,  PHONE,  FOUNDATION,  1, { 736.05f,     0.00f}},
        {EIGHTOFF,                LANDSCAPE,  0, LEFT,  PHONE,  CELL,        6, { 308.75f,  -430.02f}},
        {SPIDER_SUIT4,            PORTRAIT,   0, LEFT,  PHONE,  FOUNDATION,  7, {1003.83f,     0.00f}},
        {SPIDER_SUIT4,            LANDSCAPE,  0, RIGHT, PHONE,  STOCK,       0, {1727.53f,  -686.84f}},
        {SCORPION,                LANDSCAPE, -1, LEFT,  PHONE,  PILE,        0, { 615.83f,   -55.12f}},
        {SCORPION,                PORTRAIT,   0, LEFT,  PHONE,  FOUNDATION,  3, { 537.00f,     0.00f}},
        {SIMPLE_SIMON,            PORTRAIT,   0, LEFT,  PHONE,  FOUNDATION,  3, { 381.39f,     0.00f}},
        {EASY_SPIDERETTE,         PORTRAIT,   0, LEFT,  PHONE,  FOUNDATION,  3, { 990.12f,     0.00f}},
        {CLASSIC_GOLF,            LANDSCAPE,  1, RIGHT, PHONE,  STOCK,       0, {1331.20f,  -636.83f}},
        {CLASSIC_GOLF,            PORTRAIT,   0, LEFT,  PHONE,  FOUNDATION,  0, { 407.45f,  -905.04f}},
        {EASY_TRIPEAKS,           PORTRAIT,   0, RIGHT, PHONE,  CELL,        7, { 795.07f,  -487.15f}},
        {EASY_TRIPEAKS,           LANDSCAPE,  0, LEFT,  PHONE,  FOUNDATION,  0, { 709.86f,  -598.26f}},
        {CLASSIC_PYRAMID,         LANDSCAPE,  0, RIGHT, PHONE,  CELL,       27, {1399.64f,  -427.24f}},
        {CLASSIC_PYRAMID,         PORTRAIT,   0, LEFT,  PHONE,  WASTE,       0, { 551.53f,  -935.56f}},
        {MEMORY,                  PORTRAIT,   0, RIGHT, PHONE,  CELL,       51, { 661.16f, -1263.52f}},
        {EASY_MEMORY,             LANDSCAPE,  1, RIGHT, PHONE,  CELL,       39, {1579.24f,  -640.12f}},
        // clang-format on
    };
    for (const auto& one : cases) {
        // Type, screen and kind of device are fixed when a board is built, so each row needs its
        // own.
        LaidBoard board(one.type, one.screen, one.isTablet);
        board.Lay(one.zoom, one.hand);
        const Vector2 position = board->GetPosition(one.container, one.id);
        // The table is rounded to two decimals, so a small distance is allowed, taken over both
        // axes at once.
        EXPECT_LT((position - one.position).Length(), 0.02f)
            << EnumName(one.type) << ' ' << EnumName(one.container) << ' ' << one.id << " at " << position.x
            << ' ' << position.y;
    }
}

// Steps in card widths or heights.
TEST(Positions, CardsInTheirContainers) {
    const struct {
        SolitaireType type;
        Vector2 screen;
        bool hand;
        ContainerType container;
        // CARD counts from 0 at the bottom. Only the waste uses COUNT, because its fan depends on
        // how many cards lie there. For the right hand, card 7 of 9 is one below the top and lies
        // 0.4 widths to the left, and card 2, under the fan, 0.8. For the left hand a single card
        // is at 0.8, card 7 at 0.4 and card 2 at 0.
        int card, count;
        // In the stock, cards that are dealt together share a step of 0.1 card heights. EASTHAVEN
        // deals seven, so card 13 is one step down and card 14 two; SPIDER_SUIT1 deals ten, so
        // card 49 is four steps down. In landscape the steps go up instead.
        Vector2 offset;
    } cases[] = {
        // clang-format off
        {KLONDIKE_1_CARD,         PORTRAIT,  RIGHT, WASTE,       0,  3, { 0,      0}},
        {KLONDIKE_3_CARDS,        PORTRAIT,  RIGHT, WASTE,       0,  1, { 0,      0}},
        {KLONDIKE_3_CARDS,        PORTRAIT,  LEFT,  WASTE,       0,  1, { 0.8f,   0}},
        {KLONDIKE_3_CARDS,        PORTRAIT,  RIGHT, WASTE,       2,  9, {-0.8f,   0}},
        {KLONDIKE_3_CARDS,        PORTRAIT,  RIGHT, WASTE,       7,  9, {-0.4f,   0}},
        {KLONDIKE_3_CARDS,        PORTRAIT,  LEFT,  WASTE,       7,  9, { 0.4f,   0}},
        {KLONDIKE_3_CARDS,        PORTRAIT,  LEFT,  WASTE,       2,  9, { 0,      0}},
        {DOUBLE_KLONDIKE_3_CARDS, PORTRAIT,  RIGHT, WASTE,       0,  2, {-0.5f,   0}},
        {EASTHAVEN,               PORTRAIT,  RIGHT, STOCK,      13, 31, { 0,  -0.1f}},
        {EASTHAVEN,               PORTRAIT,  RIGHT, STOCK,      14, 31, { 0,  -0.2f}},
        {SPIDER_SUIT1,            PORTRAIT,  RIGHT, STOCK,      49, 50, { 0,  -0.4f}},
        {SPIDER_SUIT1,            LANDSCAPE, RIGHT, STOCK,      20, 50, { 0,   0.2f}},
        {CLASSIC_GOLF,            PORTRAIT,  RIGHT, FOUNDATION, 10, 11, {-0.77f,  0}},
        {EASY_TRIPEAKS,           PORTRAIT,  LEFT,  FOUNDATION, 10, 11, { 1.2f,   0}},
        {CLASSIC_YUKON,           PORTRAIT,  RIGHT, FOUNDATION,  5,  6, { 0,      0}},
        // clang-format on
    };
    for (const auto& one : cases) {
        LaidBoard board(one.type, one.screen);
        board.Lay(0, one.hand);
        const Vector2 offset = one.container == WASTE ? board->GetCardPositionInWaste(one.card, one.count)
                                                      : board->GetCardPosition(one.container, one.card);
        // Dividing by the scaled card size makes the expected fractions independent of screen and
        // zoom.
        EXPECT_NEAR(offset.x / board->CardWidthWithScale, one.offset.x, 1e-4f)
            << EnumName(one.type) << one.card;
        EXPECT_NEAR(offset.y / board->CardHeightWithScale, one.offset.y, 1e-4f)
            << EnumName(one.type) << one.card;
    }
}

// The known levels run from -3 to 3. Laying level 3 in between changes the scale, so the last
// check shows that level 4 really goes back to the default and doesn't just keep the scale before
// it.
TEST(Positions, AnUnknownZoomLevelIsTheDefaultOne) {
    LaidBoard board(KLONDIKE_1_CARD, PORTRAIT);
    board.Lay(0);
    const float scale = board->Scale;
    board.Lay(3);
    EXPECT_GT(board->Scale, scale);
    board.Lay(4);
    EXPECT_EQ(board->Scale, scale);
}

TEST(Positions, TheBoardKeepsClearOfBarsAndNotches) {
    LaidBoard portrait(KLONDIKE_1_CARD, PORTRAIT);
    // The insets have to be set before Lay, which works out the board area from them. They take 10
    // + 20 = 30 from the width and 60 + 40 = 100 from the height.
    dynamic_cast<TestDevice&>(Device::Current()).insets = {.left = 10, .right = 20, .top = 60, .bottom = 40};
    portrait.Lay();
    EXPECT_FLOAT_EQ(portrait->GetBoardAreaWidth(), 1074 - 30);
    // 1426 units remain. The journey below replaces the 159 by 150, while the insets and the 220
    // stay.
    EXPECT_FLOAT_EQ(portrait->GetBoardAreaHeight(), 1905 - 100 - 159 - 220);

    GameStartupData journey;
    journey.PlayMode = PlayMode::JOURNEY;
    // The constructor has registered this very GameManager, so the play mode set here reaches the
    // layout.
    portrait.GameManager.CurrentGameData = std::make_shared<GameStartupData>(journey);
    JourneysManager journeys;
    journeys.CurrentJourneyLevel = std::make_shared<JourneyLevel>();
    portrait.Lay();
    EXPECT_FLOAT_EQ(portrait->GetBoardAreaHeight(), 1905 - 100 - 150 - 220);
    // Changes the level already in use; the board area follows at the next Lay. The time limit
    // takes 80 units more from the height, 230 instead of 150.
    journeys.CurrentJourneyLevel->Objective.RestrictingTime = true;
    portrait.Lay();
    EXPECT_FLOAT_EQ(portrait->GetBoardAreaHeight(), 1905 - 100 - 230 - 220);
}

TEST(Positions, ACompactMenuLeavesMoreRoom) {
    LaidBoard board(KLONDIKE_1_CARD, LANDSCAPE);
    board.Lay();
    EXPECT_FLOAT_EQ(board->GetBoardAreaHeight(), 1074 - 185);
    // The height grows by 35 units, from 889 to 924, but only once the board is laid again.
    Registry().OptionsManager->ChangeCompactLandscapeMenuFromDefault(CompactMenuMode::COMPACT_ON);
    board.Lay();
    EXPECT_FLOAT_EQ(board->GetBoardAreaHeight(), 1074 - 150);
}
