// The shape of the screen.
#pragma once

enum class AspectRatioType : int { MEDIUM = 0, WIDE = 1, NARROW = 2 };
