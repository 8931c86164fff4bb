// What the third key of a stage earns. The number of a badge is that of its stage and its postcard.
#pragma once

enum class JourneyBadgeType : int { NONE = -1, BRONZE = 0, SILVER = 1, GOLD = 2 };
