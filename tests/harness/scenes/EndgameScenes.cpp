// How the windows of this room are shown with real data, and their further states.
#include "harness/scenes/Scenes.h"

Showings EndgameScenes() {
    return {
        {"END_GAME", [](TestGame& game) { game.WinGames(SolitaireType::KLONDIKE_1_CARD); }},
    };
}
