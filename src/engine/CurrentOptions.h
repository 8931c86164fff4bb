// The player's options as the rules see them.
#pragma once

class OptionsManager;

// Null when the game is played without a player, as by solvers and tests of the rules.
OptionsManager* CurrentOptions();
