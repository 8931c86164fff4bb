// Sets up the scenes of Scenes.h, each in a game of its own, so that none depends on the one before.
#pragma once

#include "harness/scenes/Scenes.h"
#include "localization/Language.h"

// Plays for some weeks, as a regular player would, and leaves the data in FOLDER. Fewer days save time.
void PlayForWeeks(const std::filesystem::path& folder, int days = 20);

struct Staging {
    std::filesystem::path weeksOfPlay;  // the folder that PlayForWeeks filled; it stays as it is
    bool isPortrait = true;
    Language language = Language::ENGLISH;
    bool isDark = false;
    TestGame::Setup upright{};  // its width and height change places in landscape
};

// A running game with cards on the table.
std::unique_ptr<TestGame> StartStage(const Staging& staging, bool isForNewPlayer);
// A running game that shows the scene. Only one can exist at a time.
std::unique_ptr<TestGame> Stage(const Showing& scene, const Staging& staging);
