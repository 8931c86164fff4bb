// The saved games under assets/DebugEndGames, with which testers reach the end of a game quickly.
#pragma once

// For every game type: the first deal that the search wins, saved a few actions before its win.
void WriteEndGames();
