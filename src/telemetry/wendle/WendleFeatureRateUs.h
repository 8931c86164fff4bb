#pragma once

// Which request for a rating a usage event is about; sent by name.
enum class WendleFeatureRateUs : int { OUR_RATE_US = 0, GOOGLE_PLAY = 1 };
