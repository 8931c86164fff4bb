/*
 * Places a banner at the top or bottom; a zero-initialised mode means none.
 */
#pragma once

enum class BannerAdMode : int { NONE = 0, TOP = 1, BOTTOM = 2 };
