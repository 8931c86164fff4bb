// The welcome screen and the guided first games, played as by a newcomer.
#include <gtest/gtest.h>

#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/conductor/GameManager.h"
#include "endgame/InGameStatistics.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/BoardText.h"
#include "harness/TestGame.h"
#include "localization/Language.h"
#include "runtime/base/Chance.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Object.h"
#include "tutorials/onboarding/OnboardingScript.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowType.h"

namespace {

using Windows = std::vector<WindowType>;

void StartAsNewcomer(TestGame& game) { game.Start(TestGame::FirstRun::AS_IT_COMES); }

void StartChapter(TestGame& game, int chapter) {
    game.Manager().StartGameRequested(
        GameStartupData::SetOnboardingMode(SolitaireType::KLONDIKE_1_CARD, chapter));
    game.Advance(1);
    game.Settle();
}

bool IsWon(const TestGame& game) { return game.Game().GameState == SolitaireGameState::GAME_FINISHED; }

// The card or the stock that the hand points at now.
const Object* Pointed(const TestGame& game) {
    for (const Image* image : game.Program().GetScene().Root().GetAllBelow<Image>()) {
        const Object& object = image->GetObject();
        if (object.Name() == "Hand" && object.IsActive()) return object.Parent();
    }
    return nullptr;
}

void FollowTheHand(TestGame& game, int chapter) {
    for (int moves = 0; moves < 100 && !IsWon(game); ++moves) {
        ASSERT_TRUE(game.StepUntil([&] { return Pointed(game); }, 8)) << "no hand in\n" << game.Board();
        const OnboardingHint hint = OnboardingScript(game.Game(), -1, 0).Next(chapter);
        if (hint.hand == OnboardingHint::Hand::STOCK) {
            game.Tap(game.Game().Stock);
        } else {
            ASSERT_TRUE(hint.card && hint.destination) << game.Board();
            EXPECT_EQ(Pointed(game)->Get<CardUIConnector>()->Card, hint.card->Container->TopCard());
            game.Drag(hint.card, hint.destination);
        }
        game.Advance(0.6);
    }
    EXPECT_TRUE(IsWon(game)) << game.Board();
}

TEST(Welcome, StaysUntilAGameIsChosenAndNeverComesBack) {
    TestGame game;
    StartAsNewcomer(game);
    game.PressKey(runtime::Key::ESCAPE);
    game.Stop();
    StartAsNewcomer(game);
    ASSERT_EQ(game.OpenWindows(), Windows{WindowType::WELCOME_SCREEN});
    game.Press("PlaySpider");
    game.Advance(4);
    EXPECT_EQ(game.Game().SolitaireType, SolitaireType::SPIDER_SUIT1);
    game.Stop();
    StartAsNewcomer(game);
    EXPECT_EQ(std::ranges::count(game.OpenWindows(), WindowType::WELCOME_SCREEN), 0);
}

struct Onboarding : testing::Test {
    // Plays a little, without finding the ace.
    void GetLost() {
        StartAsNewcomer(game);
        game.Press("PlayKlondike");
        game.Settle();
        game.CloseWindows();
        game.Tap(game.Game().Stock);
        ASSERT_TRUE(
            game.StepUntil([this] { return game.OpenWindows() == Windows{WindowType::ONBOARDING}; }, 20));
        game.Advance(0.5);
    }
    void TearDown() override { EXPECT_EQ(game.errors, std::vector<std::string>{}); }

    TestGame game;
};

TEST_F(Onboarding, AnOfferThatIsNotAnsweredGoesAway) {
    GetLost();
    game.Advance(15);
    EXPECT_EQ(game.OpenWindows(), Windows{});
    EXPECT_FALSE(game.Manager().OnboardingActive());
}

TEST_F(Onboarding, FollowingTheHandWinsAllChapters) {
    GetLost();
    game.Press("Sure");
    for (int chapter = 1; chapter <= 4; ++chapter) {
        game.Advance(3);
        ASSERT_EQ(game.Game().OnboardingChapterNumber(), chapter);
        FollowTheHand(game, chapter);
        game.Advance(3);
        EXPECT_TRUE(game.Shows(chapter == 2 ? "Great!" : "Nice Job!"));
        EXPECT_EQ(game.Misfits(), std::vector<std::string>{});
        game.Press(chapter < 4 ? "Continue" : "Play");
    }
    game.Advance(3);
    EXPECT_EQ(game.Manager().CurrentGameData->StartGameOrigin, StartGameOrigin::ONBOARDING_WON);
    EXPECT_TRUE(game.Manager().GameManagerSnapshotData._onboardingWon);
}

TEST(OnboardingScript, AsksOnlyForMovesThatTheGameAllows) {
    int silent = 0, positions = 0;
    for (int round = 0; round < 80; ++round) {
        const int chapter = round % OnboardingScript::LAST_CHAPTER + 1;
        const auto game = BaseGameController::Create(SolitaireType::KLONDIKE_1_CARD);
        game->New(*GameStartupData::SetOnboardingMode(SolitaireType::KLONDIKE_1_CARD, chapter));
        for (int moves = 0; moves < 30 && game->GameState == SolitaireGameState::DURING_GAME; ++moves) {
            const OnboardingHint hint = OnboardingScript(*game, -1, 0).Next(chapter);
            ++positions;
            silent += hint.hand == OnboardingHint::Hand::NONE;
            if (hint.hand == OnboardingHint::Hand::CARD) {
                ASSERT_TRUE(hint.card && hint.destination);
                ASSERT_EQ(std::ranges::count(game->GetDropZones(hint.card), hint.destination), 1)
                    << WriteBoardInOneLine(*game);
            }
            std::vector<std::pair<Card*, BaseSolitaireObject*>> allowed;
            for (Card* card : game->GetAllDraggableCards()) {
                for (BaseSolitaireObject* zone : game->GetDropZones(card)) allowed.emplace_back(card, zone);
            }
            if (allowed.empty()) {
                game->StockClicked();
            } else {
                const auto& [card, zone] =
                    allowed[static_cast<size_t>(Chance::Integer(0, static_cast<int>(allowed.size())))];
                card->Container == game->Stock ? game->CardClicked(card)
                                               : game->MoveCardToContainer(zone, card);
            }
        }
    }
    EXPECT_LT(silent, positions / 10);
}

TEST_F(Onboarding, TheClockStandsOnceAChapterIsWon) {
    game.Start();
    StartChapter(game, 1);
    FollowTheHand(game, 1);
    game.Advance(2);
    const int seconds = game.Game().InGameStats->Timer;
    EXPECT_GT(seconds, 0);
    game.Advance(5);
    EXPECT_EQ(game.Game().InGameStats->Timer, seconds);
}

TEST_F(Onboarding, EveryChapterCanBeWonWithoutTheHand) {
    game.Start();
    for (int chapter = 1; chapter <= 4; ++chapter) {
        StartChapter(game, chapter);
        // Sends home whatever can go, else uncovers a card, else turns the stock.
        for (int moves = 0; moves < 200 && !IsWon(game); ++moves) {
            std::pair<Card*, BaseSolitaireObject*> best{};
            for (Card* card : game.Game().GetAllDraggableCards()) {
                if (card->ContainerType() == ContainerType::FOUNDATION ||
                    card->ContainerType() == ContainerType::STOCK)
                    continue;
                const Card* below = card->Position > 0 ? card->Container->Cards[card->Position - 1] : nullptr;
                const bool helps =
                    card->ContainerType() == ContainerType::WASTE || (below && !below->IsFacingFront);
                for (BaseSolitaireObject* zone : game.Game().GetDropZones(card)) {
                    if (zone->ContainerType == ContainerType::FOUNDATION || (helps && !best.first))
                        best = {card, zone};
                }
            }
            best.first ? game.Drag(best.first, best.second) : game.Tap(game.Game().Stock);
            game.Advance(0.6);
        }
        game.Advance(3);
        EXPECT_EQ(game.Manager().GameManagerSnapshotData._onboardingChapterFinished, chapter) << game.Board();
    }
}

TEST_F(Onboarding, AChapterOutlivesATurnALanguageAndARestart) {
    GetLost();
    StartChapter(game, 2);
    game.Drag(game.CardNamed("3H"), game.ContainerNamed("pile 5"));
    game.Advance(4);
    game.Resize(1905, 1074);
    game.Advance(4);
    game.Manager().ChangeLanguage(Language::HEBREW, LanguageChangeOrigin{});
    game.Advance(4);
    game.Stop();
    game.Start();
    ASSERT_EQ(game.OpenWindows(), Windows{WindowType::ONBOARDING});
    FollowTheHand(game, 2);
    game.Advance(3);
    game.Resize(1074, 1905);
    game.Advance(3);
    game.Press("NextChapter");
    game.Advance(3);
    EXPECT_EQ(game.Game().OnboardingChapterNumber(), 3);
}

TEST_F(Onboarding, WhoLeavesAfterAWonChapterFindsAGameToGoOnWith) {
    GetLost();
    game.Resize(1905, 1074);
    game.Advance(1);
    game.Press("Sure");
    game.Advance(3);
    FollowTheHand(game, 1);
    game.Advance(2);
    game.Stop();
    StartAsNewcomer(game);
    game.Advance(3, TestGame::LONG_FRAME);
    EXPECT_FALSE(game.Manager().OnboardingActive());
    EXPECT_EQ(game.OpenWindows(), Windows{});
    EXPECT_EQ(game.Game().GameState, SolitaireGameState::DURING_GAME);
}

TEST_F(Onboarding, StaysBelowTheOptionsWhenTheLanguageChanges) {
    game.Start();
    StartChapter(game, 1);
    for (const char* button : {"Menu", "Options", "Language", "Deutsch"}) {
        game.Press(button);
        game.Advance(0.5);
    }
    EXPECT_EQ(game.OpenWindows(), (Windows{WindowType::ONBOARDING, WindowType::OPTIONS}));
}

TEST_F(Onboarding, BackAsksBeforeTheLessonEnds) {
    game.Start();
    StartChapter(game, 1);
    game.PressKey(runtime::Key::ESCAPE);
    game.Frame();
    game.Press("No");
    EXPECT_TRUE(game.StepUntil([this] { return Pointed(game); }, 5));
    game.Press("Skip Tutorial");
    game.Frame();
    game.Press("Yes");
    game.Advance(2);
    EXPECT_EQ(game.Manager().CurrentGameData->StartGameOrigin, StartGameOrigin::ONBOARDING_SKIP);
    EXPECT_EQ(game.OpenWindows(), Windows{});
}

}  // namespace
