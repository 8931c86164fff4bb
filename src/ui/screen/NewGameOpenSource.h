#pragma once

// From where the new-game menu was opened.
enum class NewGameOpenSource : int { GAME = 0, JOURNEY = 1, DAILY_CHALLENGE = 2 };
