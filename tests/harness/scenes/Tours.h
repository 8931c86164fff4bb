// A scene shows a window with one set of data. A tour leads past all the texts that can appear in one place:
// the name and the rules of every game, every notice, every goal of a journey, every month, large numbers.
#pragma once

#include "harness/TestGame.h"

struct Tour {
    using Stop = std::function<void(const std::string& name)>;

    std::string name;
    // Once, with a game on the table. It leaves behind no text that the walk shows.
    std::function<void(TestGame&)> prepare;
    // Again for each language. Calls STOP whenever something is there to be looked at.
    std::function<void(TestGame&, const Stop& stop)> walk;
    bool isForNewPlayer = false;  // as with a scene
};

const std::vector<Tour>& AllTours();
