// What went wrong behind the scenes. Sent by name.
#pragma once

enum class WendleTechEventCategory : int { NONE = 0, ADS_SDK_NOT_INITALIZED = 1, INTERSTITIAL_EXPIRED = 2 };
