// The suits. Even values are red, odd ones black.
#pragma once

enum class Suit : int { HEART = 0, CLUB = 1, DIAMOND = 2, SPADE = 3 };
