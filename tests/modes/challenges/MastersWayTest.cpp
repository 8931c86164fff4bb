#include "Challenger.h"
#include "endgame/EndGameNotificationData.h"
#include "modes/masters/MastersWayEndGameUiData.h"
#include "modes/masters/MastersWayManager.h"
#include "modes/masters/MastersWayUiData.h"
#include "storage/SaveLoadManager.h"
#include "ui/windowing/WindowType.h"

namespace {

using enum EndGameNotificationType;

struct MastersWay : Challenger {
    static MastersWayManager& Manager() { return *Registry().MastersWayManager; }
    const MastersWayUiData& Shown() const { return *game.Screen().MastersWayUiData; }
    // Books a win without playing it.
    static EndGameNotificationType Book(int level, int challenge) {
        return Manager()
            .GameWon(
                GameStartupData::SetMastersWayChallenge(StartGameOrigin::MASTERS_WAY, TYPE, level, challenge))
            ->EndGameNotificationType;
    }
};

TEST_F(MastersWay, TheHelpComesOnceAndThreeWinsCompleteALevel) {
    Start();
    Manager().DisplayMastersWayScreen(TYPE, false);
    Wait(2);
    EXPECT_EQ(game.OpenWindows(), (Open{WindowType::MASTERS_WAY, WindowType::MASTERS_WAY_HELP}));
    Press("Close");
    EXPECT_FALSE(CanPress("PreviousLevel"));
    Press("ForwardTen", 0.25);
    Press("NextLevel");
    EXPECT_TRUE(game.Shows("Level 12"));
    EXPECT_EQ(std::ranges::count(game.Texts(), "Play"), 4) << "the pages that slid by are gone";

    EXPECT_EQ(Book(11, 0), MASTERS_WAY_GAME_SOLVED);
    EXPECT_EQ(Book(11, 0), MASTERS_WAY_GAME_SOLVED);
    EXPECT_EQ(Book(11, 3), MASTERS_WAY_GAME_SOLVED);
    Play("Challenge2");
    EXPECT_EQ(Result().MastersWayEndGameUiData->SolvedChallengesIds, (std::array{true, false, true, true}));
    SkipToResult();
    EXPECT_TRUE(game.Shows("Level complete!"));
    Press("NextChallenge");
    EXPECT_EQ(game.OpenWindows().back(), WindowType::MASTERS_WAY);
    EXPECT_TRUE(game.Shows("Level 12"));

    Restart();
    Manager().DisplayMastersWayScreen(TYPE, false);
    EXPECT_EQ(game.OpenWindows(), Open{WindowType::MASTERS_WAY});
    EXPECT_EQ(Shown().DisplayedLevel.LevelId, 12);
    EXPECT_EQ(game.errors, std::vector<std::string>{});
}

TEST_F(MastersWay, BonusLevelsOpenOneByOne) {
    Start();
    Book(345, 0);
    game.Open(WindowType::MASTERS_WAY);
    Press("ForwardTen");
    Press("NextLevel");
    EXPECT_TRUE(game.Shows("Level 350"));
    EXPECT_TRUE(game.Shows("Solve 3 games"));
    Wait(5);
    EXPECT_FALSE(game.Shows("Solve 3 games"));
    Press("NextLevelLock");
    EXPECT_EQ(game.OpenWindows().back(), WindowType::MASTERS_WAY_LOCKED_LEVEL_EXPLANATION);

    Book(349, 0);
    Book(349, 1);
    EXPECT_EQ(Book(349, 2), MASTERS_WAY_FIRST_BONUS_LEVEL_UNLOCKED);
    game.Open(WindowType::MASTERS_WAY);
    EXPECT_EQ(Shown().AllLevels.size(), 351U);
    EXPECT_TRUE(game.Shows("Level 351"));

    Manager().Debug_UnlockAllBonusLevelsForCurrentSolitaireType(TYPE);
    EXPECT_EQ(Book(499, 0), MASTERS_WAY_ALL_LEVELS_COMPLETED);
    game.Open(WindowType::MASTERS_WAY);
    EXPECT_TRUE(game.Shows("Level 500"));
    EXPECT_FALSE(CanPress("NextLevel"));
}

TEST_F(MastersWay, EasyFreecellHasAFixedShare) {
    Start();
    Manager().HelpScreenWasShown();
    Manager().DisplayMastersWayScreen(SolitaireType::EASY_FREECELL, false);
    Wait(1);
    EXPECT_TRUE(game.Shows("90% of all players"));
    Press("GamesDropdown");
    Press("Solitaire 1 Card");
    EXPECT_TRUE(game.Shows("99% of all players"));
    EXPECT_EQ(game.Manager().GameManagerSnapshotData._timesGameSwitchFromMaster, 1);
}

TEST_F(MastersWay, BothOldKeysHideNoProgress) {
    Start();
    Preferences::SetText("SAVED_MASTERS_WAY_DATA", "{}");
    Preferences::SetText("SAVED_MASTERS_WAY_DATA_110",
                         R"({"solvedLevelsForSolitaireTypes":[{"solitaireType":)" +
                             std::to_string(static_cast<int>(TYPE)) +
                             R"(,"solvedLevels":[{"levelId":7,"solvedChallenges":[true,true]}]}]})");
    Restart();
    Restart();  // no win has stored anything
    EXPECT_EQ(Book(7, 3), MASTERS_WAY_LEVEL_COMPLETED);
    EXPECT_FALSE(Preferences::Has("SAVED_MASTERS_WAY_DATA") ||
                 Preferences::Has("SAVED_MASTERS_WAY_DATA_110"));
    Restart();
    EXPECT_EQ(Manager().GetSolvedLevelsDataForSolitaireType(TYPE)->solvedLevels.at(0).solvedChallenges,
              (std::vector{true, true, false, true}));
}

TEST_F(MastersWay, AnUnreadableFileIsMovedAside) {
    Damage("masters");
    Start();
    EXPECT_EQ(Book(0, 0), MASTERS_WAY_GAME_SOLVED);
    EXPECT_TRUE(std::filesystem::exists(game.folder / "masters.damaged1"));
}

}  // namespace
