// Layout of the menu bar in landscape.
#pragma once

enum class CompactMenuMode : int {
    DEFAULT = 0,  // not decided yet
    COMPACT_ON = 1,
    COMPACT_OFF = 2,
};
