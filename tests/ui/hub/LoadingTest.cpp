#include "core/SolitaireType.h"
#include "runtime/draw/Drawable.h"
#include "ui/hub/Table.h"
#include "ui/screen/LoadingUiManager.h"
#include "ui/windowing/WindowType.h"

class LoadingTest : public testing::Test {
  protected:
    LoadingUiManager& Layer() { return *game.Windows().loadingCanvasUiManager; }
    TestGame game;
};

TEST_F(LoadingTest, CoversTheStartAndGoes) {
    game.Start();
    game.Manager().GameChosenFromWelcomeScreen(SolitaireType::KLONDIKE_1_CARD);
    game.Stop();
    game.Launch();
    game.Frame();
    LoadingUiManager& layer = Layer();
    EXPECT_TRUE(layer.IsActive());
    EXPECT_EQ(layer.canvasGroup->Alpha(), 1);
    ASSERT_TRUE(game.StepUntil([&] { return !layer.canvasGroup->TakesTaps(); }, 10));
    // Whatever lies below the loading screen takes taps before the screen has faded.
    EXPECT_EQ(layer.canvasGroup->Alpha(), 1);
    ASSERT_TRUE(game.StepUntil([&] { return layer.canvasGroup->Alpha() < 1; }, 1));
    int frames = 0;
    ASSERT_TRUE(game.StepUntil([&] { return ++frames, !layer.GetObject().IsActive(); }, 5));
    EXPECT_NEAR(frames, 50, 2);
}

TEST_F(LoadingTest, ANewPlayerChoosesNoGameBeforeTheChoiceIsSeen) {
    game.Launch();
    const auto isAsked = [&] { return game.Windows().IsWindowOpen(WindowType::WELCOME_SCREEN); };
    ASSERT_TRUE(game.StepUntil(isAsked, 10));
    const auto tap = [&] { game.TapAt(game.Program().ScreenSize() / 2 - Vector2{0, 300}); };
    ASSERT_TRUE(game.StepUntil([&] { return !Layer().IsActive() || (tap(), false); }, 5));
    EXPECT_TRUE(isAsked());
    tap();
    EXPECT_TRUE(game.StepUntil([&] { return game.Game().SolitaireType == SolitaireType::SPIDER_SUIT1; }, 5));
}

TEST_F(LoadingTest, CurtainBetweenChapters) {
    game.Start();
    game.Advance(1);
    LoadingUiManager& layer = Layer();
    layer.GetObject().SetActive(true);
    layer.FadeInOutOnboarding();
    game.Advance(1.2);
    EXPECT_EQ(layer.canvasGroup->Alpha(), 1);
    EXPECT_FALSE(layer.rectTransform->IsActive());
    game.Advance(2);
    EXPECT_FALSE(layer.GetObject().IsActive());
}
