// The album screen and the collectibles, and their further states.
#include "harness/scenes/AlbumScenes.h"

#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/conductor/GameManager.h"
#include "modes/journeys/JourneyProgress.h"
#include "modes/journeys/JourneySetup.h"
#include "rewards/RewardsManager.h"
#include "rewards/albums/CollectiblesTabToFocus.h"
#include "rewards/albums/SolStoriesSavedData.h"
#include "storage/SaveLoadManager.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

void CollectStories(int album, int card, int pieces, int newStoriesIntroCounter) {
    std::vector<SolStoriesAlbumTitle> completed;
    for (int i = 0; i < album; ++i) completed.push_back(static_cast<SolStoriesAlbumTitle>(i));
    Registry().SaveLoadManager->SaveCollectibleCardsData(completed, static_cast<SolStoriesAlbumTitle>(album),
                                                         card, pieces, newStoriesIntroCounter);
    Registry().RewardsManager->Debug_ReloadSolStories(true);
}

void WinToResult(TestGame& game) {
    game.WinGames(SolitaireType::KLONDIKE_1_CARD);
    const auto offers = [&](const char* button) { return std::ranges::count(game.Buttons(), button) > 0; };
    game.StepUntil(
        [&] {
            if (game.Windows().GetTopWindow() != WindowType::END_GAME) {
                game.Windows().CloseTopWindow();
            } else if (offers("TapToSkip")) {
                game.Press("TapToSkip");
            }
            return offers("Stories");
        },
        30, TestGame::LONG_FRAME);
}

void CollectPostcards(const std::vector<int>& badges) {
    SaveLoadManager& storage = *Registry().SaveLoadManager;
    storage.DeleteJourneyProgress();
    for (size_t i = 0; i < badges.size(); ++i) {
        JourneyProgress progress(JourneySetup::All()[i].JourneyId);
        progress.LevelSolved(0, 1, badges[i]);
    }
    Registry().GameManager->CreateJourneysManager();
}

namespace {

void OpenAlbum(TestGame& game) {
    WinToResult(game);
    game.Press("Stories");
    game.Advance(3, TestGame::LONG_FRAME);
}

Showing Album(const std::string& name, int album, int card, int pieces, const std::string& button = "") {
    return {name, [=](TestGame& game) {
                CollectStories(album, card, pieces);
                OpenAlbum(game);
                if (button.empty()) return;
                game.Press(button);
                game.Advance(button == "AddToAlbum" ? 10 : 0.5, TestGame::LONG_FRAME);
            }};
}

Showing Collectibles(const std::string& name, CollectiblesTabToFocus tab, std::function<void()> collect) {
    return {name, [=](TestGame& game) {
                collect();
                game.Screen().DisplayCollectibles(tab);
            }};
}

}  // namespace

Showings AlbumScenes() {
    using enum CollectiblesTabToFocus;
    return {
        Album("SOL_STORIES_END_GAME", 0, 2, 3),
        Album("SOL_STORIES_COMPLETE_CARD", 2, 3, 5),
        Album("SOL_STORIES_FAREWELL", 19, 5, 5, "AddToAlbum"),
        {"SOL_STORIES_INTRODUCTION",
         [](TestGame& game) {
             CollectStories(0, 0, 0);
             Registry().RewardsManager->Debug_ReloadSolStories(false);
             OpenAlbum(game);
         }},
        {"END_GAME_NEW_STORIES",
         [](TestGame& game) {
             CollectStories(11, 0, 0, 0);
             WinToResult(game);
             game.Advance(4, TestGame::LONG_FRAME);
         }},
        Collectibles("COLLECTIBLES", SOL_STORIES, [] { CollectStories(3, 4, 3); }),
        Collectibles("COLLECTIBLES_ALL_STORIES", SOL_STORIES, [] { CollectStories(19, 5, 6); }),
        Collectibles("COLLECTIBLES_NO_STORIES", SOL_STORIES, [] { CollectStories(0, 0, 0); }),
        Collectibles("COLLECTIBLES_POSTCARDS", JOURNEY,
                     [] {
                         CollectPostcards({3, 3, 2, 3, 1});
                     }),
        Collectibles("COLLECTIBLES_NO_POSTCARDS", JOURNEY, [] { CollectPostcards({}); }),
        Collectibles("COLLECTIBLES_NEXT_JOURNEY", JOURNEY, [] { CollectPostcards({0}); }),
    };
}
