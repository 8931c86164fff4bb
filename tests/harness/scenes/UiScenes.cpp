// How the windows of this room are shown with real data, and the table of every game.
#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "harness/scenes/Scenes.h"
#include "ui/hub/UiManager.h"

Showings UiScenes() {
    Showings scenes = {
        {"IN_GAME", [](TestGame&) {}},
        {"IN_GAME_MENU", [](TestGame& game) { game.Screen().DisplayInGameMenu(); }},
    };
    for (const SolitaireType type : EnumMembers<SolitaireType>()) {
        scenes.push_back({"BOARD_" + EnumName(type), [type](TestGame& game) {
                              game.DealQuickly(GameStartupData::SetAchievement(StartGameOrigin::DEVTOOLS,
                                                                               type, PlayMode::NUMBERED, 1));
                              game.Advance(3, TestGame::LONG_FRAME);  // the notice at the start disappears
                          }});
    }
    return scenes;
}
