#include "runtime/draw/Drawable.h"
#include "ui/hub/Table.h"
#include "ui/screen/LoadingUiManager.h"

class LoadingTest : public testing::Test {
  protected:
    LoadingUiManager& Layer() { return *game.Windows().loadingCanvasUiManager; }
    TestGame game;
};

TEST_F(LoadingTest, CoversTheStartAndGoes) {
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
