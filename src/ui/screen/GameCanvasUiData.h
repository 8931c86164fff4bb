// What the game screen must remember when it is rebuilt. One for the whole run, never stored.
#pragma once

#include "ui/screen/NewGameOpenSource.h"

struct GameCanvasUiData {
    bool IsMenuShown = false;
    bool OpenInGameMenuWithAnimation = false;
    ::NewGameOpenSource NewGameOpenSource = ::NewGameOpenSource::GAME;
    bool WasSolReminderAnimationShown = false;
    bool IsBottomMenuHidden = false;  // the player slid the menu bar away
};
