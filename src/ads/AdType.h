// The kinds of advertisement.
#pragma once

enum class AdType : int { INTERSTITIAL = 0, REWARDED = 1, BANNER = 2 };
