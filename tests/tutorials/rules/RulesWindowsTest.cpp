// The windows that explain: when they open, what they hold, and how they close.
#include <gtest/gtest.h>

#include "core/SolitaireType.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/TestGame.h"
#include "harness/scenes/Scenes.h"
#include "localization/BaseLocalization.h"
#include "localization/CurrentLocalization.h"
#include "localization/Language.h"
#include "runtime/draw/Image.h"
#include "runtime/program/Program.h"
#include "runtime/scene/Scene.h"
#include "runtime/widgets/ScrollView.h"
#include "tutorials/boards/TutorialScreenshotUiManager.h"
#include "tutorials/rules/TutorialPageTable.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

using enum SolitaireType;
using enum WindowType;
using Windows = std::vector<WindowType>;

// The result of Find is dereferenced at once, so the name has to exist in the scene when this is
// called.
Object& Named(TestGame& game, const std::string& name) {
    return *game.Program().GetScene().Root().Find(name);
}

// The cards that are drawn, and where.
std::vector<std::pair<std::string, Vector2>> Cards(const Object& board) {
    std::vector<std::pair<std::string, Vector2>> cards;
    for (const Image* image : board.GetAllBelow<Image>(false)) {
        // Sprite name and position together make two lists equal only when the same cards are
        // drawn at the same spots, which is what the test of the repeating boards relies on.
        if (image->IsOn() && image->GetObject().Name().starts_with("Card"))
            cards.emplace_back(image->GetSprite()->Name(), image->Rect().Position());
    }
    return cards;
}

TEST(HowToPlay, OpensAtTheFirstDealOfATypeOnly) {
    TestGame game;
    game.Start();
    // The same deal is requested twice: the first time the tutorial must open, the second time no
    // window may. Closing the windows in between keeps the first tutorial from being counted in
    // the second round.
    for (const Windows& expected : {Windows{TUTORIAL}, Windows{}}) {
        game.Manager().StartGameRequested(GameStartupData::SetNewGame(StartGameOrigin{}, CLASSIC_PYRAMID));
        game.Advance(6, TestGame::LONG_FRAME);
        ASSERT_EQ(game.OpenWindows(), expected);
        EXPECT_EQ(game.Shows("clear the pyramid"), !expected.empty());
        game.CloseWindows();
    }
    EXPECT_TRUE(game.errors.empty());
}

TEST(HowToPlay, GreetsInASingleGameEditionAndLeadsOnToTheZoom) {
    TestGame game({.edition = ApplicationType::ANDROID_KELMAR});
    game.Start(TestGame::FirstRun::AS_IT_COMES);
    game.Advance(1.5);
    ASSERT_EQ(game.OpenWindows(), Windows{TUTORIAL});
    // Escape closes the greeting without a successor. The tutorial is therefore opened again by
    // hand, to follow the way through its button to the next window and from there to the zoom.
    game.PressKey(Key::ESCAPE);
    game.Advance(1.1);
    ASSERT_EQ(game.OpenWindows(), Windows{}) << "only the button leads on";
    game.Open(TUTORIAL);
    game.Press("Close");
    game.Advance(1.1);
    ASSERT_EQ(game.OpenWindows(), Windows{USER_INTERFACE_TUTORIAL});
    EXPECT_TRUE(game.Shows("Change Card Size"));
    game.Press("Zoom");
    game.Frame();
    EXPECT_EQ(game.OpenWindows(), Windows{ZOOM});

    // Once that way has been walked, closing the tutorial leaves no window open.
    game.Open(TUTORIAL);
    game.Press("Close");
    game.Frame();
    EXPECT_EQ(game.OpenWindows(), Windows{});
}

TEST(HowToPlay, NewFeaturesFadeOutOnceHoweverOftenTheyAreDismissed) {
    TestGame game;
    game.Start();
    game.Open(USER_INTERFACE_NEW_FEATURES_V176);
    EXPECT_TRUE(game.Shows("Added an option"));
    game.Press("Close");
    game.Advance(0.2);
    // The window is still open 0.2 seconds after the first press, so the fade takes longer than
    // that. If this second press started it afresh, it would last beyond 0.4 seconds, but the
    // window has to be gone after 0.35.
    game.Press("Close");
    EXPECT_FALSE(game.OpenWindows().empty());
    game.Advance(0.15);
    EXPECT_EQ(game.OpenWindows(), Windows{});
}

TEST(HowToPlay, BoardsRepeatFromTheirFirstPictureAndRestOutOfView) {
    TestGame game;
    game.Start();
    game.Windows().OpenWindow(TUTORIAL, false);
    game.Advance(0.1);
    const Object &first = Named(game, "classicKlondikeScreenshot1"),
                 &last = Named(game, "classicKlondikeScreenshot6");
    // The picture after the first 0.1 seconds is the reference. The board has to differ from it
    // after 3 more seconds and then match it exactly within another 6, looked at in steps of 0.1.
    const auto beginning = Cards(first);
    EXPECT_TRUE(Cards(last).empty());
    game.Advance(3, 0.1);
    EXPECT_NE(Cards(first), beginning);
    EXPECT_TRUE(game.StepUntil([&] { return Cards(first) == beginning; }, 6, 0.1));

    // Scrolling to the other end swaps the roles: the first board must stop drawing cards and the
    // last one must start.
    first.GetAbove<ScrollView>()->SetNormalizedPosition({0, 0});
    game.Advance(0.1);
    EXPECT_TRUE(Cards(first).empty());
    EXPECT_FALSE(Cards(last).empty());
    EXPECT_TRUE(game.errors.empty());
}

TEST(HowToPlay, OnlyArabicTurnsTheSentencesOfAPageRoundAndNoTip) {
    TestGame game;
    game.Start();
    for (const Language language : {Language::ARABIC, Language::HEBREW}) {
        game.ChooseLanguage(language);
        // Fetched anew in each round, after the language has been chosen, so that pages and
        // expected texts come from the same language.
        const BaseLocalization& texts = *CurrentLocalization();
        // In Arabic the page begins with the example, in Hebrew with the rule, although both are
        // written from right to left. The tip keeps its heading in front in both.
        const std::string golf = HowToPlayPages(CLASSIC_GOLF, texts).at(2).PageText;
        EXPECT_TRUE(golf.starts_with(language == Language::ARABIC ? texts.GolfMatchingRuleExampleText
                                                                  : texts.GolfMatchingRuleText));
        EXPECT_EQ(HowToPlayPages(KLONDIKE_1_CARD, texts).back().PageText,
                  texts.TipWithColon() + texts.FlipAllCardsTipText);
    }
}

TEST(MoveLimit, ARefusedMoveIsExplainedWithItsOwnNumbers) {
    TestGame game;
    game.Start();
    ShowScene(game, "FREECELL_EXPLANATION");
    ASSERT_EQ(game.OpenWindows(), Windows{FREECELL_EXPLANATION});
    EXPECT_TRUE(game.Shows("You tried to move 3 cards"));
    EXPECT_TRUE(game.Shows("How is the calculation done?"));
    EXPECT_EQ(MoveLimitPages(EASY_EIGHTOFF, *CurrentLocalization(), "").at(4).ScreenshotPrefab,
              "eightOffScreenshot5Prefab");

    game.ChooseLanguage(Language::NORWEGIAN);
    // The scene is shown again so that its explanation is put together in the new language.
    ShowScene(game, "FREECELL_EXPLANATION");
    const std::string cells = CurrentLocalization()->FreecellExplanationThereAreMultipleEmptyCells(1);
    // The sentence has to be followed by a space, or it would run into the next one. Where the
    // translation already ends in a space, none is added to the search.
    EXPECT_NE(game.Screen().FreecellExplanationText.find(cells.ends_with(' ') ? cells : cells + " "),
              std::string::npos);
}

}  // namespace
