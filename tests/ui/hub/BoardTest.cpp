/*
 * Plays real games on the table and checks what the hub draws for them: card views, sprites,
 * dimming, spacing, explanations and themes. The tests deal or load a game through the harness,
 * let time pass, and then compare the game's own state with the views and options. Timing matters
 * in several of them, since a new game is requested while cards of the old one may still be under
 * way. The fixture's helpers pick cards from the current game and count the pictures left on the
 * table.
 */
#include "board/views/FoundationUIConnector.h"
#include "core/SolitaireType.h"
#include "engine/cards/Suit.h"
#include "localization/CurrentLocalization.h"
#include "rewards/themes/ThemesItemUiData.h"
#include "runtime/draw/Image.h"
#include "storage/options/OptionType.h"
#include "storage/options/OptionsManager.h"
#include "ui/art/CardBacksSetup.h"
#include "ui/hub/Table.h"
#include "ui/windowing/WindowType.h"

class BoardTest : public Table {
  protected:
    // Pictures of cards on the table, whoever they belong to.
    size_t CardsInSight() {
        // Searches the board area instead of the hub's list, so a view left over from an ended
        // game is counted too. Comparing this number with the active views in the hub's list
        // reveals such leftovers.
        const auto views = Registry().InspectorData->boardAreaRT->GetAllBelow<CardUIConnector>(false);
        return static_cast<size_t>(std::count_if(
            views.begin(), views.end(), [](const CardUIConnector* view) { return view->IsActive(); }));
    }
    std::vector<Card*> FaceDownCards() {
        std::vector<Card*> cards;
        for (const CardUIConnector* view : Hub().CardsUIConnectors) {
            if (!view->Card->IsFacingFront) cards.push_back(view->Card);
        }
        return cards;
    }
    // Two cards of the same rank and colour, or two that don't match.
    std::pair<Card*, Card*> TwoCards(bool isPair) {
        // Only face-down cards are candidates, so a card that has been turned is not picked again.
        const auto cards = FaceDownCards();
        for (Card* first : cards) {
            for (Card* second : cards) {
                if (first == second) continue;
                // Asking for no pair accepts a difference in rank or in colour: 5H and 5D are a
                // pair, 5H and 5S are not. Without the check above, a card would pair with itself.
                if ((first->Rank == second->Rank && Game().AreCardsWithSameColor(first, second)) == isPair) {
                    return {first, second};
                }
            }
        }
        throw std::runtime_error("no such cards");
    }
};

TEST_F(BoardTest, AWrongPairInMemoryLeavesTheNextGameAlone) {
    game.Deal(SolitaireType::EASY_MEMORY, 1);
    const auto [first, second] = TwoCards(false);
    game.Tap(first);
    game.Advance(0.4);
    game.Tap(second);
    // The next game is requested only 0.1 seconds after the wrong pair is complete, while its
    // turning back may still be due. The 4 seconds that follow give a late effect time to reach
    // the new cards.
    game.Advance(0.1);
    game.Manager().StartGameRequested(GameStartupData::SetAchievement(
        StartGameOrigin::DEVTOOLS, SolitaireType::EASY_MEMORY, PlayMode::NUMBERED, 2));
    game.Advance(4);
    ASSERT_EQ(Game().GameState, SolitaireGameState::DURING_GAME);
    EXPECT_EQ(FaceDownCards().size(), Hub().CardsUIConnectors.size());
    // The state of the cards and their pictures are checked separately, since a card could count
    // as face down and still show its front.
    const SpritePtr back = Hub().GetCardSprite(Suit::CLUB, Rank::ACE, false);
    for (const CardUIConnector* view : Hub().CardsUIConnectors) EXPECT_EQ(view->image->GetSprite(), back);
}

TEST_F(BoardTest, PairsThatVanishAtOnceLeaveNothingBehind) {
    // Runs once with the pairs left to vanish in peace and once with a new game requested right
    // after the second pair.
    for (const bool interrupts : {false, true}) {
        game.Deal(SolitaireType::EASY_MEMORY, 1);
        // The second pair is turned 0.3 seconds after the first is complete, so that the two can
        // overlap on their way out.
        for (int pair = 0; pair < 2; ++pair) {
            const auto [first, second] = TwoCards(true);
            game.Tap(first);
            game.Advance(0.3);
            game.Tap(second);
            game.Advance(0.3);
        }
        if (interrupts) {
            game.Manager().StartGameRequested(GameStartupData::SetAchievement(
                StartGameOrigin::DEVTOOLS, SolitaireType::EASY_MEMORY, PlayMode::NUMBERED, 2));
        }
        game.Advance(5);
        size_t cardsOfGame = 0;
        for (const CardUIConnector* view : Hub().CardsUIConnectors) cardsOfGame += view->IsActive();
        EXPECT_EQ(CardsInSight(), cardsOfGame);
    }
}

TEST_F(BoardTest, AGameEndsWithItsViews) {
    game.Deal(SolitaireType::SPIDER_SUIT4, 1);
    // Two decks of 52 cards. The single deck dealt next must replace these views, not add to them.
    EXPECT_EQ(CardsInSight(), 104u);
    game.Deal(SolitaireType::CLASSIC_FREECELL, 1);
    EXPECT_EQ(CardsInSight(), 52u);
    // Four foundations, eight piles and four cells, with no containers left from the Spider game.
    EXPECT_EQ(Hub().GetAllSolitaireUiConnectors().size(), 4u + 8 + 4);
    Hub().DestroyCurrentGame();
    game.Frame();
    EXPECT_EQ(CardsInSight(), 0u);
    EXPECT_TRUE(Hub().GetAllSolitaireUiConnectors().empty());
}

TEST_F(BoardTest, FreecellTellsWhyTooManyCardsStay) {
    // Three of the four cells are full and no pile is empty, so one free cell allows 1 + 1 = 2
    // cards. The run from 8H to 4H would fit on 9S, but it has five cards. The explanation must
    // therefore name both 2 and 5.
    game.Load(
        SolitaireType::CLASSIC_FREECELL,
        "cell 0: 2C\ncell 1: 3C\ncell 2: 4C\npile 0: KC 8H 7S 6H 5S 4H\npile 1: 9S\npile 2: AD\npile 3: 2D\n"
        "pile 4: 3D\npile 5: 4D\npile 6: 5D\npile 7: 6D\n");
    const std::string before = game.Board();
    game.Drag(game.CardNamed("8H"), game.ContainerNamed("pile 1"));
    game.Settle();
    EXPECT_EQ(game.Board(), before);
    const auto& texts = CurrentLocalization();
    EXPECT_NE(Hub().FreecellExplanationText.find(texts->FreecellExplanationYouCanMoveMultipleCards(2, false)),
              std::string::npos)
        << Hub().FreecellExplanationText;
    EXPECT_NE(Hub().FreecellExplanationText.find("5"), std::string::npos);
}

TEST_F(BoardTest, TheEndOfAGameIsShownAfterTheLastCardLies) {
    // Only KS is missing from the foundations, so a single tap wins the game.
    game.Load(SolitaireType::KLONDIKE_1_CARD,
              "foundation 0: AH 2H 3H 4H 5H 6H 7H 8H 9H TH JH QH KH\n"
              "foundation 1: AC 2C 3C 4C 5C 6C 7C 8C 9C TC JC QC KC\n"
              "foundation 2: AD 2D 3D 4D 5D 6D 7D 8D 9D TD JD QD KD\n"
              "foundation 3: AS 2S 3S 4S 5S 6S 7S 8S 9S TS JS QS\npile 0: KS\n");
    game.Tap(game.CardNamed("KS"));
    double rest = 0;
    ASSERT_TRUE(game.StepUntil(
        [&] {
            // Measures how long the table has been still: movement sets the time back to 0, and a
            // quiet frame adds its length. When the end window opens, this must have reached 0.3
            // seconds.
            rest = Hub().IsMovementInProcess() ? 0 : rest + TestGame::FRAME;
            return Windows().IsWindowOpen(WindowType::END_GAME);
        },
        20));
    EXPECT_GE(rest, 0.3);
}

TEST_F(BoardTest, WinsAreCelebratedInTurn) {
    std::set<EndGameAnimationName> first;
    auto& wins = game.Manager().GameManagerData._dailyChallengeWinsForRank;
    // The counter is a reference into the manager's data, so the loop sets the number of wins that
    // the hub reads. The first seven wins must bring seven different animations, and the counter
    // is left at 8 for the picks below.
    for (wins = 1; wins <= 7; ++wins) first.insert(Hub().GetEndGameAnimation());
    EXPECT_EQ(first.size(), 7u);
    for (int i = 0; i < 50; ++i) {
        // A copy, taken before the call because the call updates the list. The new animation must
        // not be among those remembered, and the list has to stay at five entries however many
        // wins follow.
        const auto shown = Hub().ShownEndGameAnimations;
        const auto next = Hub().GetEndGameAnimation();
        EXPECT_EQ(std::count(shown.begin(), shown.end(), next), 0);
        EXPECT_EQ(Hub().ShownEndGameAnimations.size(), 5u);
    }
}

TEST_F(BoardTest, CardsThatCantMoveAreDimmedInSomeGames) {
    game.Deal(SolitaireType::SPIDER_SUIT4, 1);
    const auto colorOf = [](const Card* card) { return card->CardUIConnector->image->GetColor(); };
    const Color dimmed = Hub().GetCardHighlightColor(false), full = Hub().GetCardHighlightColor(true);
    // If both colours were equal, the comparisons below would pass without showing anything.
    ASSERT_NE(dimmed, full);
    for (const Pile* pile : Game().Piles) {
        EXPECT_EQ(colorOf(pile->TopCard()), full);
        EXPECT_EQ(colorOf(pile->BottomCard()), dimmed);
    }
    // Switches the marking off. The card must get its full colour back at once, without a frame in
    // between.
    Registry().OptionsManager->ChangeOption(OptionType::MARK_DRAGGABLE_CARDS);
    EXPECT_EQ(colorOf(Game().Piles[0]->BottomCard()), full);
}

// --- Themes

TEST_F(BoardTest, UnknownThemesGiveWayToTheStandardOnes) {
    // No theme has this id. The fallback must also be stored in the options, not just drawn.
    Hub().SetCardsFront(12345);
    Hub().SetCardBack(12345);
    Hub().SetBackground(12345);
    const OptionsManager& options = *Registry().OptionsManager;
    EXPECT_EQ(options.CardFrontId, 19);
    EXPECT_EQ(options.CardBackId, 300);
    EXPECT_EQ(options.BackgroundId, 629);
    EXPECT_TRUE(Hub().IsPatternTypeBackground());
    EXPECT_EQ(Hub().StatsTextColor(), "#A9D6CC");
}

TEST_F(BoardTest, FourColoursOnlyWhereTheRulesAllowThem) {
    // Asks for the sprite anew at each call, since the answer depends on the game being played as
    // well as on the chosen front.
    const auto club = [this] { return Hub().GetCardSprite(Suit::CLUB, Rank::KING, true)->Name(); };
    Registry().OptionsManager->ChangeVisualOption(OptionType::CARD_FRONT, 20);
    game.Deal(SolitaireType::SPIDER_SUIT4, 1);
    EXPECT_EQ(club(), "cards/fronts/20/KC.svg#more");
    game.Deal(SolitaireType::KLONDIKE_1_CARD, 1);
    EXPECT_EQ(club(), "cards/fronts/19/KC.svg");
    // Klondike draws front 19 in place of the chosen one, but the choice itself stays stored, so a
    // later game that allows it can use it again.
    EXPECT_EQ(Registry().OptionsManager->CardFrontId, 20);
    EXPECT_EQ(Hub().GetCardSprite(Suit::HEART, Rank::ACE, true)->Name(), "cards/fronts/19/AH.svg");
}

TEST_F(BoardTest, CardsAreSpacedForTheGameAndTheScreen) {
    constexpr float MORE = 0.38f, USUAL = 0.32f, LESS = 0.22f;
    const std::tuple<SolitaireType, float, float> CASES[] = {{SolitaireType::SPIDER_SUIT1, MORE, LESS},
                                                             {SolitaireType::CLASSIC_FREECELL, USUAL, USUAL},
                                                             {SolitaireType::SCORPION, USUAL, LESS}};
    for (const auto& [type, upright, onItsSide] : CASES) {
        game.Deal(type, 1);
        // The size changes after the deal, so the spacing has to follow the screen in a running
        // game. Spider goes from 0.38 upright to 0.22 on its side, while Freecell keeps 0.32 in
        // both.
        game.Resize(1074, 1905);
        game.Advance(1, TestGame::LONG_FRAME);
        EXPECT_FLOAT_EQ(Hub().MarginInPileBetweenRevealedCard, upright);
        game.Resize(1905, 1074);
        game.Advance(1, TestGame::LONG_FRAME);
        EXPECT_FLOAT_EQ(Hub().MarginInPileBetweenRevealedCard, onItsSide);
    }
}

TEST_F(BoardTest, PreviewsOfThemes) {
    const auto preview = [this](ThemesItemType type, int id, ThemesRewardState state) {
        ThemesItemUiData item(1, state, {id, type, ThemesItemMode::REWARD, false});
        // The same item is filled twice, as when the window is opened again. Sprites that were
        // appended instead of replaced would give ten names for a card front, not five.
        for (int opening = 0; opening < 2; ++opening)
            Hub().SetThemesItemPreviewUiData(item, CardBacksSetup::Load().cardBackSetups);
        std::vector<std::string> names;
        for (const SpritePtr& sprite : item.PreviewSprites) names.push_back(sprite->Name());
        return names;
    };
    using Names = std::vector<std::string>;
    using enum ThemesRewardState;
    EXPECT_EQ(preview(ThemesItemType::CARD_FRONT, 19, CLAIMED),
              (Names{"cards/fronts/19/9S.svg", "cards/fronts/19/TH.svg", "cards/fronts/19/JS.svg",
                     "cards/fronts/19/QD.svg", "cards/fronts/19/KC.svg"}));
    EXPECT_EQ(preview(ThemesItemType::CARD_FRONT, 19, LOCKED), Names{});
    // A locked card back still shows its picture, unlike a locked front or background.
    EXPECT_EQ(preview(ThemesItemType::CARD_BACK, 300, LOCKED), Names{"cards/backs/300.svg"});
    EXPECT_EQ(preview(ThemesItemType::BACKGROUND, 629, UNLOCKED), Names{"backgrounds/629.svg"});
    EXPECT_EQ(preview(ThemesItemType::BACKGROUND, 629, LOCKED), Names{});
}
