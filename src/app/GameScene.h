// The whole game in one scene, the same for the program, the tests and the driver:
//
//     Program program(OpenWindow("Solitaire", "emblem.svg", 537, 952, true));
//     GameScene::Build(program);
//     while (...) program.Frame();
//
// Set the clock, the data folder and the device first.
#pragma once

#include "core/BuildSettings.h"
#include "runtime/program/Program.h"

class GameScene {
  public:
    // Everything wakes here and starts with the first frame; the first game is dealt within the next few.
    static void Build(runtime::Program& program, BuildSettings buildSettings = {});
};
