// A player of the story albums, and what a test can see of them.
#pragma once

#include <gtest/gtest.h>

#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "endgame/EndGameUiData.h"
#include "harness/scenes/AlbumScenes.h"
#include "rewards/albums/SolStoriesManager.h"
#include "rewards/windows/albums/SolStoriesEndGameUiManager.h"
#include "runtime/files/Preferences.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"

class Collector : public testing::Test {
  protected:
    static constexpr const char* KEY = "SAVED_COLLECTIBLE_CARDS_DATA";

    void SetUp() override { game.Start(); }

    static SolStoriesManager& Albums() { return *Registry().SolStoriesCardsManager; }
    static Object& AlbumScreen() { return Registry().SolStoriesEndGameUiManager->GetObject(); }
    SolStoriesEndGameUiData& Data() { return *game.Screen().EndGameUiData->SolStoriesEndGameUiData; }
    GameManagerSnapshotData& Counters() { return game.Manager().GameManagerSnapshotData; }

    void Pass(double seconds) { game.Advance(seconds, 0.05); }
    void WinAndOpenAlbum() {
        WinToResult(game);
        game.Press("Stories");
        game.Frame();
    }
    // The pieces of a card that still lie under a square.
    static std::string Covered(const Object& card) {
        std::string pieces;
        for (char piece = '0'; piece < '6'; ++piece) {
            if (card.Find(std::string("Square") + piece)) pieces += piece;
        }
        return pieces;
    }
    static std::string Covered(int card) {
        return Covered(*AlbumScreen().Find("Card" + std::to_string(card)));
    }
    bool Offers(const std::string& button) const { return std::ranges::count(game.Buttons(), button) > 0; }

    TestGame game;
};
