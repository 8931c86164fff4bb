// The first screen: a fan of cards on the table, and three games to choose from.
#pragma once

#include "ui/kit/Buttons.h"

struct WelcomeView {
    struct Game {
        Ref<Text> name;
        kit::TextButton play;
        Ref<Button> tile;  // the area round that button
    };
    static WelcomeView Build(Object& parent, bool isPortrait);

    bool isPortrait = true;
    Ref<Object> window;
    Ref<Text> welcome, chooseYourFirstGame, tapGamesToSwitchGameType;
    std::array<Game, 3> games;  // Klondike, Spider, FreeCell
};
