// A game that is one tap from its end, and a test's say in what the win brought.
#pragma once

#include <gtest/gtest.h>

#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "endgame/EndGameUiData.h"
#include "harness/TestGame.h"
#include "rewards/themes/ThemesRewardsEndGameUiData.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

class Won : public testing::Test {
  protected:
    using Open = std::vector<WindowType>;

    void SetUp() override { game.Start(); }
    void TearDown() override { EXPECT_EQ(game.errors, std::vector<std::string>{}); }

    // Wins and returns as the end-of-game window opens. CHANGE may edit the data of that plain win first.
    void Win(const std::function<void(EndGameUiData&)>& change = {}) {
        const auto earlier = game.Screen().EndGameUiData;
        std::string board = "pile 0: KS\n";
        for (int suit = 0; suit < 4; ++suit) {
            board += "foundation " + std::to_string(suit) + ":";
            for (const char rank : std::string_view("A23456789TJQK", suit < 3 ? 13 : 12))
                board += {' ', rank, "HCDS"[suit]};
            board += "\n";
        }
        game.Load(SolitaireType::KLONDIKE_1_CARD, board);
        game.Tap(game.CardNamed("KS"));
        ASSERT_TRUE(game.StepUntil([&] { return game.Screen().EndGameUiData != earlier; }, 10));
        Data().Notifications.clear();
        Data().LevelsEndGameUiData = nullptr;
        Data().SolStoriesEndGameUiData = nullptr;
        Data().Time = 168;
        Data().Streak = 7;
        Data().TotalScore = 4310;
        if (change) change(Data());
        ASSERT_TRUE(game.StepUntil([&] { return game.Windows().IsWindowOpen(WindowType::END_GAME); }, 10));
    }
    void SkipToResult() {
        ASSERT_TRUE(WaitFor("Tap to skip", 2));
        game.Press("TapToSkip");
        ASSERT_TRUE(WaitFor("You Won!", 1));
    }
    // The win reaches level 13 of the themes, whose reward is this item.
    void UnlockReward(ThemesItemType type, int id) {
        auto item = std::make_shared<ThemesItemUiData>(
            13, ThemesRewardState::UNLOCKED, ThemesItemSetup{id, type, ThemesItemMode::REWARD, false});
        game.Screen().SetThemesItemPreviewUiDataForNewLevel(*item);
        Data().LevelsEndGameUiData = std::make_shared<ThemesRewardsEndGameUiData>(
            ThemesRewardsEndGameUiData{true, true, 12, 13, 20, 20, item});
    }
    void Turn() {
        const bool wasPortrait = game.Screen().IsPortraitOrientation();
        game.Resize(wasPortrait ? 1905 : 1074, wasPortrait ? 1074 : 1905);
        ASSERT_TRUE(game.StepUntil([&] { return game.Screen().IsPortraitOrientation() != wasPortrait; }, 2));
    }

    EndGameUiData& Data() { return *game.Screen().EndGameUiData; }
    bool WaitFor(const std::string& words, double seconds) {
        return game.StepUntil([&] { return game.Shows(words); }, seconds);
    }
    int TimesPlayed(const std::string& clip) const {
        return static_cast<int>(std::ranges::count(game.audio->played, clip));
    }

    TestGame game;
};
