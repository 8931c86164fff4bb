// The scenes that the gallery draws and `open` shows. Each room lists its own in one file of this folder.
//
// Every window is a scene under the name of its WindowType. One that the window manager can simply open needs
// no row; a row of that name says how the window gets its data. Rows of other names show further states.
#pragma once

#include "harness/TestGame.h"

struct Showing {
    std::string name;
    // Begins with a game on the table and no window open. The caller waits until all has come to rest.
    std::function<void(TestGame&)> show;
    // The gallery shows it to somebody who has just installed the game, not to a player with weeks of play.
    bool isForNewPlayer = false;
};
using Showings = std::vector<Showing>;

Showings UiScenes();
Showings StorageScenes();
Showings LocalizationScenes();
Showings AssistScenes();
Showings EndgameScenes();
Showings ModesScenes();
Showings JourneyScenes();
Showings AlbumScenes();
Showings ThemesScenes();
Showings TutorialsScenes();
Showings DevtoolsScenes();

// The rows of all rooms, and one for every window without a row.
const Showings& AllScenes();
// Closes all windows, shows the scene of that name, and waits for what fades in late.
void ShowScene(TestGame& game, std::string_view name);
