// Steps between the cards of a pile, and how a pile that is too long is pressed together.
#include <gtest/gtest.h>

#include "board/layouts/LaidBoard.h"
#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "engine/cards/ContainerType.h"
#include "runtime/layout/Rectangle.h"
#include "runtime/scene/Object.h"

namespace {

// A pile of 10 hidden, 5 revealed and 5 draggable cards.
class PilesTest : public testing::Test {
  protected:
    PilesTest() {
        board.Lay();
        for (int card = 0; card < 20; ++card) {
            front.push_back(card >= 10);
            draggable.push_back(card >= 15);
        }
        // Heights of whole groups, not single steps. The five draggable cards have the same
        // natural step as the five revealed ones, so REVEALED stands for either group.
        hidden = 10 * board->MarginFromHiddenCardInPile;
        revealed = 5 * board->MarginFromRevealedCardInPile;
        leastHidden = 10 * board->MinMarginBetweenHiddenCards;
        leastRevealed = 5 * board->MinMarginBetweenVisibleUndraggableCards;
    }

    // With ROOM units from the pile's top to the board's lower edge.
    MarginFactors Pressed(float room) {
        // Positions go down from the board's top as negative numbers. On a board 1400 high, a room
        // of 500 puts the pile at -900, which leaves 500 below it.
        board.Pile().Rect().SetPosition({100, room - board->GetBoardAreaHeight()});
        return board->CalculateMarginFactorsBetweenCardsInPile(board.Pile().Rect(), front, draggable);
    }

    LaidBoard board{SolitaireType::KLONDIKE_1_CARD, {1074, 1905}};
    std::vector<bool> front, draggable;
    float hidden, revealed, leastHidden, leastRevealed;
};

}  // namespace

TEST_F(PilesTest, HiddenCardsGiveWayFirstAndDraggableOnesLast) {
    // Twenty cards take twenty steps: 19 between them and one for the top card itself.
    const float natural = hidden + 2 * revealed;
    const float atLeast = leastHidden + 2 * leastRevealed;
    const float top = board->MinMarginBetweenVisibleUndraggableCards;
    // Once the hidden cards are at their least and the top card has its own step, the rest is
    // shared by nine steps: five on revealed cards and four on draggable ones. Dividing by the
    // natural step turns the share into a factor.
    const float shared = (atLeast / 2 - leastHidden - top) / 9 / (revealed / 5);
    // Each room is built from the factors it should give. Taking a quarter of HIDDEN away leaves
    // 0.75 for the hidden cards; 1.8 times REVEALED beside the least hidden height leaves 1 for
    // the draggable cards and 0.8 for the revealed ones.
    const struct {
        const char* what;
        float room;
        MarginFactors factors;
    } cases[] = {
        {"enough room", natural, {1, 1, 1}},
        {"within the tolerance", natural - 0.005f, {1, 1, 1}},
        {"hidden cards", natural - hidden / 4, {0.75f, 1, 1}},
        {"revealed cards", leastHidden + 1.8f * revealed, {leastHidden / hidden, 0.8f, 1}},
        {"draggable cards",
         leastHidden + leastRevealed + 0.9f * revealed,
         {leastHidden / hidden, leastRevealed / revealed, 0.9f}},
        {"revealed cards beyond their smallest step", atLeast / 2, {leastHidden / hidden, shared, shared}},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(one.what);
        const MarginFactors factors = Pressed(one.room);
        EXPECT_NEAR(factors.hiddenCardsMarginFactor, one.factors.hiddenCardsMarginFactor, 1e-3f);
        EXPECT_NEAR(factors.undraggableCardsMarginFactor, one.factors.undraggableCardsMarginFactor, 1e-3f);
        EXPECT_NEAR(factors.draggableCardsMarginFactor, one.factors.draggableCardsMarginFactor, 1e-3f);
        // The pile ends at the edge, with one step for the top card, which always shows its rank.
        const float step = std::max(factors.draggableCardsMarginFactor * revealed / 5, top);
        // Card 19 lies 19 steps down, so its own step completes the length of the pile.
        EXPECT_NEAR(-board->GetCardPositionInPile(19, factors, front, draggable).y + step, one.room, 0.1f);
    }
}

TEST(Piles, ShortOnesStayAsTheyAre) {
    const struct {
        SolitaireType type;
        Vector2 screen;
        size_t longestUnpressed;
    } cases[] = {{SolitaireType::KLONDIKE_1_CARD, {1074, 1905}, 5},
                 {SolitaireType::KLONDIKE_1_CARD, {1905, 1074}, 2},
                 {SolitaireType::FORTY_THIEVES, {1074, 1905}, 7},
                 {SolitaireType::FORTY_THIEVES, {1905, 1074}, 2}};
    for (const auto& one : cases) {
        LaidBoard low(one.type, one.screen);
        low.Lay();
        // The pile starts on the lower edge and has no room at all, so only the rule for short
        // piles can keep it from being pressed.
        low.Pile().Rect().SetPosition({0, -low->GetBoardAreaHeight()});
        for (const size_t cards : {one.longestUnpressed, one.longestUnpressed + 1}) {
            const std::vector<bool> all(cards, true);
            const MarginFactors factors =
                low->CalculateMarginFactorsBetweenCardsInPile(low.Pile().Rect(), all, all);
            // Checks both sides of the limit: in the first case 5 cards keep the default factors
            // and 6 don't.
            EXPECT_EQ(factors == MarginFactors(), cards == one.longestUnpressed) << cards;
        }
    }
}

// The depth of a card is the sum of the steps on the cards beneath it; its own kind doesn't
// matter. Here these steps are 0.5 of a hidden one, then 0.8 and 0.9 of a revealed one.
TEST_F(PilesTest, ACardDependsOnlyOnThoseBelowIt) {
    const MarginFactors factors{0.5f, 0.8f, 0.9f};
    const float hiddenStep = board->MarginFromHiddenCardInPile, step = board->MarginFromRevealedCardInPile;
    const std::vector<bool> isFront{false, true, true}, isDraggable{false, false, true};
    const float depths[] = {0, 0.5f * hiddenStep, 0.5f * hiddenStep + 0.8f * step,
                            0.5f * hiddenStep + 1.7f * step,
                            0.5f * hiddenStep + 2.6f * step};  // the last one lies on a card not yet listed
    // Cards 3 and 4 are past the end of both lists. Card 3 lies on the listed draggable card, at
    // 0.8 + 0.9 = 1.7 steps; card 4 lies on an unlisted one that counts as draggable too, which
    // makes 2.6.
    for (int card = 0; card < 5; ++card) {
        const Vector2 offset = board->GetCardPositionInPile(card, factors, isFront, isDraggable);
        EXPECT_EQ(offset.x, 0);
        EXPECT_NEAR(-offset.y, depths[card], 1e-3f) << card;
    }
}

TEST_F(PilesTest, OneMoreCardNeverSpreadsTheOthers) {
    // Only the ten hidden cards remain, and each pass adds a draggable one.
    front.resize(10);
    draggable.resize(10);
    MarginFactors before;
    for (int revealedCards = 1; revealedCards <= 20; ++revealedCards) {
        front.push_back(true);
        draggable.push_back(true);
        // The room stays the same while the pile grows from 11 to 30 cards, so a factor may stay
        // or fall but never rise.
        const MarginFactors factors = Pressed(hidden + revealed);
        EXPECT_LE(factors.hiddenCardsMarginFactor, before.hiddenCardsMarginFactor) << revealedCards;
        EXPECT_LE(factors.draggableCardsMarginFactor, before.draggableCardsMarginFactor) << revealedCards;
        before = factors;
    }
    // Makes sure that the loop went on into the range where draggable cards are closer than the
    // least step of revealed ones.
    EXPECT_LT(before.draggableCardsMarginFactor, leastRevealed / revealed);
}

TEST(Piles, LongOnesCanBeReadInWindowsFlatterThanAnyPhone) {
    using enum SolitaireType;
    const std::vector<bool> all(14, true);
    for (const SolitaireType type : {FORTY_THIEVES, SCORPION, SIMPLE_SIMON, SPIDER_SUIT4, CLASSIC_YUKON}) {
        // These are about 3.8 and 4.5 times as wide as high.
        for (const Vector2 window : {Vector2{1362, 362}, {1900, 420}}) {
            SCOPED_TRACE(EnumName(type) + " at " + std::to_string(window.x / window.y));
            LaidBoard board(type, window);
            board.Lay();
            Rectangle& pile = board.Pile().Rect();
            // The real place of a pile matters here, as the room is measured from its top down to
            // the board's edge.
            pile.SetPosition(board->GetPosition(ContainerType::PILE, 0));
            const float step =
                board->MarginFromRevealedCardInPile *
                board->CalculateMarginFactorsBetweenCardsInPile(pile, all, all).draggableCardsMarginFactor;
            // A smaller step would hide part of the index of the card below.
            EXPECT_GE(step, board->MinMarginBetweenVisibleUndraggableCards);
        }
    }
}

TEST(Piles, CardsShrinkSlowlyAsAWindowGetsFlatterThanAnyPhone) {
    for (const SolitaireType type : {SolitaireType::FORTY_THIEVES, SolitaireType::SPIDER_SUIT4}) {
        const auto cardWidth = [&](float height) {
            LaidBoard board(type, {1720, height});
            board.Lay();
            // Turns canvas units into pixels, as sizes in units can't be compared between windows.
            // All of these windows are flatter than the reference, so the height sets the scale:
            // at a height of 537 a unit is half a pixel.
            return board->CardWidthWithScale * height / 1074;
        };
        float before = cardWidth(720);  // the whole screen; the next one leaves room for title and taskbar
        for (const float height : {685.0f, 640.0f, 600.0f, 560.0f, 525.0f, 490.0f, 460.0f}) {
            const float width = cardWidth(height);
            EXPECT_LT(width, before) << height;
            // Rules out a sudden jump in size. From 685 to 640 the height falls by 6.6 percent,
            // and the card may lose less than 10.
            EXPECT_GT(width, 0.9f * before) << height;
            before = width;
        }
    }
}
