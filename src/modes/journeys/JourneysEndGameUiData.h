// What follows the flight of the cards after a journey level.
#pragma once

struct JourneysEndGameUiData {
    bool DisplayWon = false;
    bool DisplayLostWindow = false;
};
