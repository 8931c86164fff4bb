/*
 * Runs real games on a stepped clock and checks what their views show, from the sign on the stock
 * to cards caught in the middle of a flight, a turn or a jump. A test loads a position written as
 * text, acts on it by taps, buttons or direct calls to a view, and moves time on itself. The
 * result is compared with the place that the model gives the card, or with the sprites, texts and
 * pixels shown. Checks made before time moves on concern the state in between, so the order of
 * acting, advancing and checking matters.
 */
#include "board/Table.h"
#include "board/views/PileUIConnector.h"
#include "board/views/StockUIConnector.h"
#include "core/SolitaireType.h"
#include "core/conductor/GameManager.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Suit.h"
#include "runtime/draw/Image.h"
#include "runtime/draw/Painter.h"
#include "runtime/text/Text.h"
#include "runtime/time/Clock.h"

namespace {

using enum SolitaireType;

// Cards in parentheses lie face down. JC can go onto QH and takes TD along, which uncovers 2D and
// makes it turn. Pile 3 stays empty.
constexpr const char* BOARD = "pile 0: KS QH\npile 1: (2D) JC TD\npile 2: 5D\nstock: (3C)";

TEST_F(Table, TheStockTellsHowManyDealsAreLeft) {
    auto& stock = dynamic_cast<StockUIConnector&>(*Place("stock"));
    struct Case {
        int deals;
        const char* number;
    };
    // A number appears for 3 and 1, but not for 4 or 100000, which look unlimited. Zero hides the
    // number too and changes the sprite.
    for (const Case& one : {Case{3, "3"}, {4, ""}, {1, "1"}, {0, ""}, {100000, ""}}) {
        stock.SetImage(one.deals);
        const bool isShown = stock.numberOfRedeals->GetObject().IsSelfActive();
        // A hidden label counts as no number, whatever text it still holds from the case before.
        EXPECT_EQ(isShown ? stock.numberOfRedeals->GetText() : "", one.number) << one.deals;
        EXPECT_EQ(stock.image->GetSprite(), one.deals ? stock.unlimitedDealSprite : stock.noDealsLeftSprite);
    }
}

TEST_F(Table, TheStocksSignFollowsFromItsCardsAndTheRedealsLeft) {
    // The stock is looked up at each call, so the lambda still works after another position is
    // loaded. The sprite for no deals is tested first and outweighs a number.
    const auto sign = [this] {
        const auto& stock = dynamic_cast<StockUIConnector&>(*Place("stock"));
        if (stock.image->GetSprite() == stock.noDealsLeftSprite) return std::string("closed");
        return stock.numberOfRedeals->GetObject().IsSelfActive() ? stock.numberOfRedeals->GetText() : "open";
    };
    // The wand can only use the card of the stock.
    game.Load(KLONDIKE_1_CARD,
              "stock: (4H)\npile 0: (KD) 5S\npile 1: (KC) 9S\npile 2: (KH) 9C\npile 3: (KS) 7C\n"
              "pile 4: (QD) 7S\npile 5: (QH) TC\npile 6: (QC) TS");
    game.Manager().GameManagerData._mwMenuBarNumberAvailable = 1;
    game.Wand();
    ASSERT_TRUE(game.Game().Stock->IsEmpty());
    EXPECT_EQ(sign(), "closed");
    game.Press("Undo");
    EXPECT_EQ(sign(), "open");
    game.Settle();
    game.Load(KLONDIKE_1_CARD, "pile 0: (2D) 4D");
    EXPECT_EQ(sign(), "closed");

    game.Load(VEGAS_3_CARDS, "pile 0: (2D) 4D\nwaste: 9C");
    // Each of the first two passes turns the waste back into the stock and deals 9C again, which
    // uses up one redeal: 2, then 1, then closed.
    for (const char* left : {"2", "1", "closed"}) {
        EXPECT_EQ(sign(), left);
        game.Tap(game.Game().Stock);
        game.Settle();
        // On the closed pass the stock should stay empty, and then there is no top card to tap.
        if (game.Game().Stock->NotEmpty()) game.Tap(game.Game().Stock->TopCard());
        game.Settle();
    }
}

TEST_F(Table, TheFaintSignsOfPlacesFadeFromWhereTheyAre) {
    game.Load(KLONDIKE_1_CARD, BOARD);
    const std::pair<const char*, Ref<Text>> signs[] = {
        {"stock", dynamic_cast<StockUIConnector&>(*Place("stock")).numberOfRedeals},
        {"pile 3", dynamic_cast<PileUIConnector&>(*Place("pile 3")).specialHighestRankText}};
    for (const auto& [place, sign] : signs) {
        // Opacity is a factor on the sign's own alpha: a sign at 0.2 has to go to 0.1, not to 0.5.
        const float alpha = sign->GetColor().a;
        Place(place)->ChangeOpacity(0.5f);
        EXPECT_FLOAT_EQ(sign->GetColor().a, alpha / 2) << place;
    }
}

// However little a pressed pile shows of a card, its suit is there down to the tip.
TEST_F(Table, CardsOfAPressedPileShowTheirWholeIndex) {
    // A flat window and 22 cards in one pile force the pile to be pressed. Both suits are red,
    // which the pixel test below relies on.
    game.Resize(1366, 705);
    game.Load(CLASSIC_FREECELL, "pile 0: K..AD K..5H");
    game.Settle();
    const runtime::Pixels picture = runtime::DecodePng(game.Picture());
    const auto& cards = game.ContainerNamed("pile 0")->Cards;
    for (size_t i = 0; i + 1 < cards.size(); ++i) {
        const Area card = cards[i]->CardUIConnector->Rect().WorldArea();
        const float edge = cards[i + 1]->CardUIConnector->Rect().WorldArea().Top();
        // World coordinates grow upward, so the visible strip of a card reaches from the next
        // card's top edge to its own. Without this check a roomy pile would pass and prove
        // nothing.
        ASSERT_LT(card.Top() - edge, 0.24f * card.height) << "the pile isn't pressed";
        // Counts the inked pixels of one row in the right part of the card. The picture's rows run
        // from the top while y runs from the bottom, hence the flip: in a picture 705 high, y = 0
        // is row 704.
        const auto widthOfSuit = [&](float y) {
            const auto* row = picture.rgba.data() +
                              size_t{4} * picture.width * (picture.height - 1 - static_cast<size_t>(y));
            int width = 0;
            for (int x = static_cast<int>(card.x + 0.65f * card.width); x < card.Right() - 3; ++x) {
                // Byte 1 of a pixel is green, which is low in red ink and high in white paper.
                if (row[4 * x + 1] < 120) ++width;
            }
            return width;
        };
        int widest = 0;
        for (float y = edge + 1.5f; y < card.Top() - 2; ++y) widest = std::max(widest, widthOfSuit(y));
        EXPECT_GT(widest, 10);
        // Just above the next card the suit has to be down to its tip. With a widest row of 20
        // pixels, at most 4 are allowed here; a suit cut off halfway would be wider.
        EXPECT_LT(widthOfSuit(edge + 1.5f), widest / 4) << cards[i]->ToString();
    }
}

TEST_F(Table, ARedrawnPileLeavesFlyingCardsAlone) {
    game.Load(KLONDIKE_1_CARD, BOARD);
    // Keeps JC in the air at the check 0.1 seconds after the tap.
    Movement().portraitMovementSettings.minimumDurationOfMovementAnimation = 0.3f;
    game.Tap(game.CardNamed("JC"));  // onto the queen, with the ten
    game.Advance(0.1);
    const Vector2 flying = View("JC").Rect().Position();
    Place("pile 0")->Redraw(0);
    EXPECT_EQ(View("JC").Rect().Position(), flying);
    EXPECT_TRUE(IsAtHome("QH"));
    game.Settle();
    for (const char* card : {"JC", "TD", "2D"}) EXPECT_TRUE(IsAtHome(card));
    EXPECT_TRUE(game.CardNamed("2D")->IsFacingFront);
    EXPECT_EQ(View("2D").image->GetSprite(), game.Screen().GetCardSprite(Suit::DIAMOND, Rank::TWO, true));
}

// Two redraws of one pile within a moment: the later one decides.
TEST_F(Table, TheLatestRedrawWins) {
    game.Load(KLONDIKE_1_CARD, BOARD);
    BaseSolitaireObjectUIConnector& pile = *Place("pile 0");
    const Vector2 home = pile.Rect().Position();
    pile.Rect().SetPosition(home + Vector2{50, 0});
    pile.Redraw(0.5f);
    game.Advance(0.1);
    pile.Rect().SetPosition(home);
    // This redraw ends 0.2 seconds after the first began, which would have run for 0.5. If the
    // first went on, it could still drag the cards aside afterwards, so the wait below outlasts
    // both.
    pile.Redraw(0.1f);
    game.Advance(1);
    EXPECT_TRUE(IsAtHome("KS"));
    EXPECT_TRUE(IsAtHome("QH"));
}

TEST_F(Table, ATurnCutShortLeavesNoTraceInTheNextGame) {
    game.Load(KLONDIKE_1_CARD, BOARD);
    game.Tap(game.CardNamed("JC"));
    CardUIConnector& view = View("2D");
    // The turn has to be under way, or there would be no leftover angle to clear.
    ASSERT_TRUE(game.StepUntil([&] { return view.Rect().Angles().y > 20; }, 1));
    // This is what the pool does when it takes the view back and lends it again.
    view.DisableGO();
    view.GetObject().SetActive(true);
    view.Init(view.Card);
    game.Settle();
    EXPECT_EQ(view.Rect().Angles(), Vector3());
}

TEST_F(Table, CardsOfAJourneyJumpInStepAndComeHome) {
    game.Load(KLONDIKE_1_CARD, BOARD);
    CardUIConnector &king = View("KS"), &five = View("5D");
    // The two cards lie in different piles, so each height is measured from the card's own slot.
    const auto height = [](const CardUIConnector& view) {
        return view.Rect().Position().y - Slot(*view.Card).y;
    };
    king.MakeCardJourneyJump();
    game.Advance(1.1);
    // The second card starts 1.1 seconds later and still has to move in step with the first, so
    // the jump can't simply count from its own start.
    five.MakeCardJourneyJump();
    game.Advance(1.6);
    float highest = 0;
    for (int i = 0; i < 100; ++i) {
        game.Frame();
        EXPECT_NEAR(height(king), height(five), 0.01);
        highest = std::max(highest, height(king));
    }
    // Two cards lying still would also be in step; this proves that they jump.
    EXPECT_GT(highest, 15);
    // A redraw interrupts the jump, then lets it go on.
    Place("pile 0")->Redraw(0.1f);
    EXPECT_FALSE(king.IsJourneyJumping);
    game.Advance(0.2);
    EXPECT_TRUE(king.IsJourneyJumping);
    // With either argument the card has to be home at once, as no time passes before the checks.
    king.StopCardJourneyJump(false);
    five.StopCardJourneyJump(true);
    EXPECT_TRUE(IsAtHome("KS"));
    EXPECT_TRUE(IsAtHome("5D"));

    king.MakeCardJourneyJumpLevelWon(true);
    EXPECT_TRUE(game.StepUntil([&] { return Movement().DidJourneyLevelWinningCardsFinishJumping; }, 5));
    EXPECT_TRUE(IsAtHome("KS"));
}

}  // namespace
