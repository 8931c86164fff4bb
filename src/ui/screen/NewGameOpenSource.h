#pragma once

// Where the new-game menu was opened from.
enum class NewGameOpenSource : int { GAME = 0, JOURNEY = 1, DAILY_CHALLENGE = 2 };
