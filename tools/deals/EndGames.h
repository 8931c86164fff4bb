// The saved games under assets/DebugEndGames, with which testers reach the end of a game quickly.
#pragma once

enum class SolitaireType : int;

// Saves the first deal that the search wins, a few actions before its win.
void WriteEndGame(SolitaireType type);
