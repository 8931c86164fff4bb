// A player on the ladder of themes, with a network, and what gets reported.
#pragma once

#include "ads/Ads.h"
#include "rewards/themes/ThemesRewardsManager.h"
#include "services/analytics/ScriptedAnalytics.h"
#include "storage/options/OptionsManager.h"
#include "ui/windowing/WindowType.h"

struct Listening {
    ScriptedAnalytics analytics;
};

struct Climber : Listening, AdPlayer {
    using AdPlayer::AdPlayer;
    using Names = std::vector<std::string>;
    using Open = std::vector<WindowType>;
    ~Climber() { EXPECT_EQ(game.errors, Names{}); }

    static ThemesRewardsManager& Ladder() { return *Rewards().ThemesRewardsManager; }
    static OptionsManager& Settings() { return *Registry().OptionsManager; }
    static void SetWins(int wins) { Ladder().Debug_SetNumberOfWinsAndRecalculateCurrentLevel(wins); }
    static std::string StoredClaims() { return Preferences::GetText("SAVED_CLAIMED_REWARDS_NUMBERS", ""); }

    void Press(const std::string& button, double wait = 0.5) {
        game.Press(button);
        Pass(wait);
    }
    void OpenThemes(ThemesItemType tab = ThemesItemType::BACKGROUND) {
        game.Screen().DisplayThemes(tab);
        game.Frame();
    }
    // Wins, and waits until the reward's popup takes taps.
    void WinReward() {
        game.WinGames(SolitaireType::KLONDIKE_1_CARD);
        const auto isOffered = [&] { return IsOpen(WindowType::THEMES_REWARD_UNLOCKED_FROM_END_GAME); };
        ASSERT_TRUE(game.StepUntil(isOffered, 20, TestGame::LONG_FRAME));
        Pass(3);
    }
    bool Offers(const std::string& button) const { return std::ranges::count(game.Buttons(), button) > 0; }
    // The reward events since the last call.
    Names RewardEvents() {
        Names names = analytics.Names();
        std::erase_if(names, [](const std::string& name) { return !name.starts_with("reward_"); });
        analytics.events.clear();
        return names;
    }
};
