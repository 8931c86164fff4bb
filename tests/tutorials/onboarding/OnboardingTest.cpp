// The welcome screen and the guided first games, played as by a newcomer.
#include <gtest/gtest.h>

#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "endgame/InGameStatistics.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/BoardText.h"
#include "harness/TestGame.h"
#include "localization/BaseLocalization.h"
#include "localization/CurrentLocalization.h"
#include "localization/Language.h"
#include "runtime/base/Chance.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Object.h"
#include "storage/options/OptionType.h"
#include "storage/options/OptionsManager.h"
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
        const OnboardingHint hint = OnboardingScript(game.Game()).Next(chapter);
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

// What an English text asks for, and whether the hand shows just that on this board. Rules ask for nothing.
bool DoesWhatItSays(const BaseGameController& game, const OnboardingHint& hint, const std::string& text) {
    const auto says = [&](const char* words) { return text.find(words) != text.npos; };
    if (text.empty() || says("rule")) return true;
    const bool isStock = hint.hand == OnboardingHint::Hand::STOCK;
    if (says("tock") != isStock) return false;
    constexpr const char* RANKS[] = {"Ace",   "Two",  "Three", "Four", "Five",  "Six", "Seven",
                                     "Eight", "Nine", "Ten",   "Jack", "Queen", "King"};
    constexpr const char* SUITS[] = {"Hearts", "Clubs", "Diamonds", "Spades"};
    const bool namesCard = std::ranges::any_of(SUITS, says);
    const auto nameOf = [&](const Card* card) {
        return RANKS[static_cast<int>(card->Rank)] + std::string(" of ") +
               SUITS[static_cast<int>(card->Suit)];
    };
    if (isStock) {
        const auto isThere = [&](const Card* card) { return says(nameOf(card).c_str()); };
        return !namesCard || std::ranges::any_of(game.Stock->Cards, isThere) ||
               std::ranges::any_of(game.Waste->Cards, isThere);
    }
    if (says("foundation") != (hint.destination->ContainerType == ContainerType::FOUNDATION)) return false;
    if (says(" over the "))
        return says((nameOf(hint.card) + " over the " + nameOf(hint.destination->TopCard())).c_str());
    if (namesCard) return says((nameOf(hint.card) + " to").c_str());
    return !(says("the Ace to") || says("the Two")) || says(RANKS[static_cast<int>(hint.card->Rank)]);
}

// Any move that the game allows now. Without a card it is a tap on the stock.
std::pair<Card*, BaseSolitaireObject*> AnyMove(BaseGameController& game) {
    std::vector<std::pair<Card*, BaseSolitaireObject*>> allowed(1);
    for (Card* card : game.GetAllDraggableCards()) {
        if (card->Container == game.Stock) continue;
        for (BaseSolitaireObject* zone : game.GetDropZones(card)) allowed.emplace_back(card, zone);
    }
    return allowed[static_cast<size_t>(Chance::Integer(0, static_cast<int>(allowed.size())))];
}

TEST(OnboardingScript, LeadsOnWhateverThePlayerDoes) {
    const BaseLocalization texts(Language::ENGLISH);
    for (int round = 0; round < 600; ++round) {
        const int chapter = round % OnboardingScript::LAST_CHAPTER + 1;
        const auto game = BaseGameController::Create(SolitaireType::KLONDIKE_1_CARD);
        game->New(*GameStartupData::SetOnboardingMode(SolitaireType::KLONDIKE_1_CARD, chapter));
        OnboardingText bubble = OnboardingScript::FirstText(chapter);
        const int haste = Chance::Integer(1, 6);
        for (int moves = 0; moves < 60 && game->GameState == SolitaireGameState::DURING_GAME; ++moves) {
            // A quick player sees only some of the hints.
            if (Chance::Integer(0, haste) == 0) {
                const OnboardingHint hint = OnboardingScript(*game, bubble, 5).Next(chapter);
                ASSERT_NE(hint.hand, OnboardingHint::Hand::NONE) << WriteBoardInOneLine(*game);
                if (hint.hand == OnboardingHint::Hand::CARD) {
                    ASSERT_TRUE(hint.card && hint.destination);
                    ASSERT_EQ(std::ranges::count(game->GetDropZones(hint.card), hint.destination), 1)
                        << WriteBoardInOneLine(*game);
                }
                bubble = hint.says;
                const std::string text = bubble ? texts.*bubble : "";
                ASSERT_TRUE(DoesWhatItSays(*game, hint, text)) << text << "\n" << WriteBoardInOneLine(*game);
            }
            const auto [card, zone] = AnyMove(*game);
            if (card)
                game->MoveCardToContainer(zone, card);
            else if (game->Stock->NotEmpty())
                game->CardClicked(game->Stock->TopCard());
            else
                game->StockClicked();
        }
    }
}

TEST_F(Onboarding, TheBubbleSaysWhatTheHandShowsHoweverFastThePlayerIs) {
    game.Start();
    Registry().OptionsManager->ChangeOption(OptionType::RIGHT_HANDED);
    for (int round = 0; round < 12; ++round) {
        const int chapter = round % OnboardingScript::LAST_CHAPTER + 1;
        StartChapter(game, chapter);
        for (int moves = 0; moves < 24 && !IsWon(game); ++moves) {
            const OnboardingHint hint = OnboardingScript(game.Game()).Next(chapter);
            // Every other move is the one that the hand would show.
            const auto [card, zone] = hint.card && Chance::Integer(0, 2)
                                          ? std::pair(hint.card, hint.destination)
                                          : AnyMove(game.Game());
            card ? game.Drag(card, zone) : game.Tap(game.Game().Stock);
            game.Advance(0.6);
            if (IsWon(game) || Chance::Integer(0, 4)) continue;
            ASSERT_TRUE(game.StepUntil([&] { return Pointed(game); }, 8)) << "no hand in\n" << game.Board();
            game.Advance(1.5);
            const OnboardingText says = OnboardingScript(game.Game()).Next(chapter).says;
            std::string text = says ? (*CurrentLocalization()).*says : "";
            std::ranges::replace(text, '\n', ' ');
            EXPECT_TRUE(text.find('<') != text.npos || game.Shows(text)) << text << "\n" << game.Board();
        }
        game.Advance(2);
    }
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

TEST_F(Onboarding, GoesOnWhereverItWasLeftBetweenTwoChapters) {
    GetLost();
    game.Press("Sure");
    for (const auto& [chapter, secondsAfterContinue] : {std::pair(1, 0.0), {2, 0.5}, {3, 1.15}}) {
        SCOPED_TRACE(chapter);
        game.Advance(3);
        ASSERT_EQ(game.Game().OnboardingChapterNumber(), chapter);
        FollowTheHand(game, chapter);
        game.Advance(2);
        if (secondsAfterContinue > 0) game.Press("Continue");
        game.Advance(secondsAfterContinue);
        game.Stop();
        StartAsNewcomer(game);
        game.Advance(2);
        ASSERT_EQ(game.OpenWindows(), Windows{WindowType::ONBOARDING});
        EXPECT_TRUE(game.Shows("Let's play the next mini-game!"));
        game.Press("Continue");
    }
    game.Advance(3);
    FollowTheHand(game, 4);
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

TEST_F(Onboarding, AsksBeforeItEndsForAnotherGame) {
    game.Start();
    StartChapter(game, 1);
    const std::pair<std::vector<const char*>, StartGameOrigin> ways[] = {
        {{}, StartGameOrigin::ONBOARDING_SKIP},
        {{"Skip Tutorial"}, StartGameOrigin::ONBOARDING_SKIP},
        {{"New", "NewGame"}, StartGameOrigin::NEW_MENU_NEW},
    };
    for (const char* answer : {"No", "Yes"}) {
        for (const auto& [buttons, origin] : ways) {
            if (buttons.empty()) game.PressKey(runtime::Key::ESCAPE);
            for (const char* button : buttons) {
                game.Press(button);
                game.Advance(0.5);
            }
            game.Advance(0.8);
            ASSERT_TRUE(game.Shows("This will end the tutorial"));
            game.Press(answer);
            game.Advance(2);
            if (answer == std::string("No")) {
                EXPECT_TRUE(game.Manager().OnboardingActive());
                while (game.OpenWindows().size() > 1) {
                    game.PressKey(runtime::Key::ESCAPE);
                    game.Advance(1);
                }
                EXPECT_TRUE(game.StepUntil([this] { return Pointed(game); }, 5));
            } else {
                EXPECT_EQ(game.Manager().CurrentGameData->StartGameOrigin, origin);
                EXPECT_EQ(game.OpenWindows(), Windows{});
                StartChapter(game, 1);
            }
        }
    }
}

}  // namespace
