#include "Collector.h"
#include "rewards/RewardsManager.h"
#include "rewards/albums/CollectiblesAlbumsUiData.h"
#include "ui/windowing/WindowType.h"

namespace {

using enum SolStoriesPhaseType;
using enum SolStoriesPieceRevealType;
using AlbumModel = Collector;

TEST_F(AlbumModel, EveryCardHasAnOrderOfAllItsPieces) {
    int row = 0;
    for (const SolStoriesAlbumSetup& album : SolStoriesAlbumSetup::All()) {
        EXPECT_EQ(static_cast<int>(album.AlbumTitle), row++);
        for (const auto& order : album.CardsPiecesRevealOrder)
            EXPECT_TRUE(std::ranges::is_permutation(order, std::array{0, 1, 2, 3, 4, 5})) << row;
    }
    EXPECT_EQ(row, 20);
}

TEST_F(AlbumModel, EveryCardHasAPictureOfItsOwn) {
    std::set<runtime::SpritePtr> pictures;
    for (const SolStoriesAlbumSetup& album : SolStoriesAlbumSetup::All()) {
        for (int card = 0; card < SolStoriesAlbumSetup::CARDS; ++card) {
            const runtime::SpritePtr picture = album.Picture(card);
            // Any other shape would be stretched in the frame.
            EXPECT_FLOAT_EQ(picture->Size().y, 1.5f * picture->Size().x);
            pictures.insert(picture);
        }
    }
    EXPECT_EQ(pictures.size(), 120u);
}

// The first card and the last are won on the table and added on the screen; the wins between are only
// counted.
TEST_F(AlbumModel, TheWholeRoadWithRestarts) {
    for (int win = 0; win < 2; ++win) EXPECT_EQ(Albums().GameWon()->CurrentlyRevealedPieceIndex, 1);
    EXPECT_EQ(Preferences::GetText(KEY), "");
    WinAndOpenAlbum();
    Pass(1);
    EXPECT_TRUE(game.Shows("Nice to meet you!"));
    game.Press("LetsStart");
    Pass(1);
    EXPECT_TRUE(game.Shows("A New Friend"));
    EXPECT_EQ(Covered(0), "012345");
    Pass(2);
    EXPECT_EQ(Covered(0), "02345");
    for (const char* left : {"0345", "035", "35", "5", ""}) {
        WinAndOpenAlbum();
        Pass(3);
        EXPECT_EQ(Covered(0), left);
    }
    game.Press("AddToAlbum");
    Pass(8);
    EXPECT_EQ(Covered(1), "01245");
    EXPECT_EQ(Counters()._storiesWinsFirstCardEnter, 1);
    EXPECT_EQ(Counters()._storiesWinsFirstCardClaim, 6);
    EXPECT_EQ(Counters()._storiesEndGameViewsFull, 1);
    EXPECT_EQ(Counters()._storiesEndGameViewsNotFull, 5);

    for (size_t card = 1; card < 120; ++card) {
        if (card % 40 == 1) {
            game.Stop();
            game.Start();
        }
        const auto& order = SolStoriesAlbumSetup::All()[card / 6].CardsPiecesRevealOrder[card % 6];
        ASSERT_EQ(Albums().HowManyCardsCollected(), static_cast<int>(card));
        for (int piece = 1; piece < 6; ++piece) {
            ASSERT_EQ(Albums().ShouldShowRewardAfterNextWin(), piece == 5);
            const auto win = Albums().GameWon();
            ASSERT_EQ(win->RevealedPiecesIds, std::vector(order.begin(), order.begin() + piece));
            ASSERT_EQ(win->CurrentlyRevealedPieceIndex, order[static_cast<size_t>(piece)]);
            ASSERT_EQ(win->CardDisplayType, piece == 5 ? REVEAL_LAST_PIECE : REVEAL_NOT_LAST_PIECE);
        }
        ASSERT_EQ(Albums().GameWon()->CardDisplayType, CARD_ALREADY_WAS_REVEALED);
        if (card < 119) Albums().AddCurrentCardToAlbum();
    }

    WinAndOpenAlbum();
    game.Press("AddToAlbum");
    Pass(8);
    EXPECT_TRUE(game.Shows("Congratulations!"));
    EXPECT_TRUE(game.Shows("YOU COLLECTED ALL THE STORIES") || game.Shows("You collected all the stories"));
    EXPECT_FALSE(Offers("Continue"));
    EXPECT_EQ(Albums().HowManyCardsCollected(), 120);
    WinAndOpenAlbum();
    EXPECT_EQ(game.Windows().GetTopWindow(), WindowType::COLLECTIBLES);
    EXPECT_EQ(game.errors, std::vector<std::string>{});
}

TEST_F(AlbumModel, AJourneysWinChangesNothing) {
    CollectStories(1, 2, 3);
    const std::string before = Preferences::GetText(KEY);
    game.Open(WindowType::JOURNEY_OBJECTIVE_EXPLANATION);
    game.WinQuickly(10);
    EXPECT_FALSE(Data().ShouldRevealPiece() || Data().ShouldShowAddToAlbumButton);
    EXPECT_EQ(Preferences::GetText(KEY), before);
    EXPECT_EQ(Data().RevealedPiecesIds.size(), 3);  // the album shows what was won before
}

TEST_F(AlbumModel, WhoSeesTheIntroductionAgainKeepsHisPieces) {
    for (const int pieces : {4, 6}) {
        CollectStories(1, 2, pieces);
        Registry().RewardsManager->CreateSolStoriesManager(false, false);
        const auto win = Albums().GameWon();
        EXPECT_EQ(win->PhaseType, SolStoriesPhaseType::INTRODUCTION);
        EXPECT_EQ(win->RevealedPiecesIds.size(), pieces);
        EXPECT_FALSE(win->ShouldRevealPiece());
        EXPECT_EQ(win->ShouldShowAddToAlbumButton, pieces == 6);
    }
}

TEST_F(AlbumModel, AStoredRecordIsChecked) {
    const auto record = [](const std::string& completed, int album, int card, int piece) {
        return R"({"completedAlbums":[)" + completed + R"(],"currentAlbumTitle":)" + std::to_string(album) +
               R"(,"currentCardIndex":)" + std::to_string(card) + R"(,"currentPieceIndex":)" +
               std::to_string(piece) + R"(,"newStoriesIntroCounter":-1})";
    };
    const std::pair<std::string, std::string> cases[] = {
        {record("0,1", 2, 3, 4), record("0,1", 2, 3, 5)},
        {record("0,0,77,-3,1", 2, 9, 99), record("0,1", 2, 5, 6)},
        {record("0", 1, -4, -1), record("0", 1, 0, 1)},
        {record("0,2", 3, 1, 1), record("0,2,1", 3, 1, 2)},
        {record("0,1", 20, 3, 3), record("0,1", 2, 0, 1)},
        {"{\"completedAlb", record("", 0, 0, 1)},
    };
    for (const auto& [stored, afterWin] : cases) {
        Preferences::SetText(KEY, stored);
        Registry().RewardsManager->Debug_ReloadSolStories(true);
        Albums().GameWon();
        EXPECT_EQ(Preferences::GetText(KEY), afterWin);
    }
}

TEST_F(AlbumModel, AnUpgradeAnnouncesTheLaterAlbumsToWhoeverHadFinished) {
    const auto upgrade = [](int album) {
        CollectStories(album, 5, 6);
        Registry().RewardsManager->CreateSolStoriesManager(true, true);
    };
    upgrade(10);
    EXPECT_EQ(Albums().SolStoriesPhase, ALBUM_VIEW);
    EXPECT_EQ(Albums().HowManyCardsCollected(), 65);

    upgrade(11);
    EXPECT_TRUE(Albums().GetCurrentAlbumData()->CurrentCardRevealedPiecesIds.empty());
    for (const auto phase : {NEW_STORIES_UNLOCKED, NEW_STORIES_UNLOCKED, ALBUM_VIEW})
        EXPECT_EQ(Albums().GameWon()->PhaseType, phase);

    upgrade(11);
    WinToResult(game);
    Pass(3);
    EXPECT_TRUE(game.Shows("New stories are available!"));
    game.Press("Stories");
    EXPECT_EQ(Albums().GameWon()->PhaseType, ALBUM_VIEW);
}

}  // namespace
