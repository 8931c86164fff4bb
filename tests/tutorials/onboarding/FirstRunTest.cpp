// Where each edition leads a newcomer unasked.
#include <gtest/gtest.h>

#include "core/SolitaireType.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/TestGame.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

using enum ApplicationType;
using enum SolitaireType;
using enum WindowType;
using Windows = std::vector<WindowType>;

Windows After(TestGame& game, double seconds) {
    game.Advance(seconds, TestGame::LONG_FRAME);
    return game.OpenWindows();
}

Windows AtStart(TestGame& game) {
    game.Start(TestGame::FirstRun::AS_IT_COMES);
    return After(game, 1.5);
}

TEST(FirstRun, EveryEditionGreetsInItsOwnWayAndOnlyOnce) {
    struct Case {
        ApplicationType edition;
        const char* choice;  // on the welcome screen
        SolitaireType game;
        Windows greeting;
        bool offersGuidedGames;
    };
    const Case cases[] = {
        {ANDROID_MARISEL, "PlayKlondike", KLONDIKE_1_CARD, {WELCOME_SCREEN}, true},
        {IOS_MARISEL, "PlaySpider", SPIDER_SUIT1, {WELCOME_SCREEN}, false},
        {ANDROID_ALT_MARISEL, "PlayFreecell", CLASSIC_FREECELL, {WELCOME_SCREEN}, false},
        {ANDROID_DREVIK, nullptr, SPIDER_SUIT2, {TUTORIAL}, false},
        {ANDROID_KELMAR, nullptr, CLASSIC_FREECELL, {TUTORIAL}, false},
        {ANDROID_TRESSEN, nullptr, KLONDIKE_1_CARD, {}, true},
    };
    for (const Case& run : cases) {
        SCOPED_TRACE(static_cast<int>(run.edition));
        TestGame game({.edition = run.edition});
        ASSERT_EQ(AtStart(game), run.greeting);
        if (!run.greeting.empty()) {
            game.Press(run.choice ? run.choice : "Close");
            ASSERT_EQ(After(game, 5), Windows{USER_INTERFACE_TUTORIAL});
            game.Press("Close");
            ASSERT_EQ(After(game, 1), Windows{});
        }
        EXPECT_EQ(game.Game().SolitaireType, run.game);
        // One touch starts the clock, and then the newcomer hesitates.
        game.Game().MoveWasAttempted();
        EXPECT_EQ(After(game, 12), run.offersGuidedGames ? Windows{ONBOARDING} : Windows{});
        game.Stop();
        EXPECT_EQ(AtStart(game), Windows{});
        EXPECT_EQ(game.errors, std::vector<std::string>{});
    }
}

TEST(FirstRun, TheWelcomeFollowsTheQuestionForTheLanguageHoweverThatIsClosed) {
    for (const bool withBack : {false, true}) {
        TestGame game;
        game.device->language = "bs";
        ASSERT_EQ(AtStart(game), Windows{CHOOSE_SERBIAN_OR_CROATIAN});
        withBack ? game.PressKey(runtime::Key::ESCAPE) : game.Press("Close");
        ASSERT_EQ(After(game, 1), Windows{WELCOME_SCREEN}) << withBack;
        // The zoom is not introduced in a language without its texts.
        game.Press("PlayKlondike");
        EXPECT_EQ(After(game, 2), Windows{});
    }
}

TEST(FirstRun, RulesThatTheQuestionForTheLanguageHeldBackComeWithTheNextDeal) {
    TestGame game({.edition = ANDROID_KELMAR});
    game.device->language = "bs";
    ASSERT_EQ(AtStart(game), Windows{CHOOSE_SERBIAN_OR_CROATIAN});
    game.PressKey(runtime::Key::ESCAPE);
    ASSERT_EQ(After(game, 2), Windows{});
    game.Manager().StartGameRequested(GameStartupData::SetNewGame(StartGameOrigin{}, CLASSIC_FREECELL));
    EXPECT_EQ(After(game, 5), Windows{TUTORIAL});
}

}  // namespace
