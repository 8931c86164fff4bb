/*
 * Numbers the boards; the values serve as indexes into server replies.
 */
#pragma once

enum class HighScoreType : int { SCORE = 0, MOVES = 1, TIME = 2 };
