// Short ways to what every room asks the registry for. Each throws MissingObject when its owner is not there.
#pragma once

#include "core/GameStartupData.h"
#include "core/Singletons.h"

struct GameManagerData;
struct GameManagerSnapshotData;

GameManager& Manager();
UiManager& Screen();
GameManagerData& Player();
GameManagerSnapshotData& Counters();

// Null before the first game.
GameStartupDataPtr CurrentGame();
// Klondike before the first game.
SolitaireType CurrentType();
// Whether the game on the table, or the one about to be dealt, is a level of a journey. False if there is no
// game manager.
bool IsJourneyPlayed();
// Whether a game is dealt and the player has it in hand: neither finished nor completing itself.
bool IsDuringGame();

// A line for the crash reporter; dropped while there is none.
void Breadcrumb(const std::string& text);
