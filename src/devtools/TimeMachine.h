// The hours by which a developer moves the calendar clock.
#pragma once

#include "runtime/time/Clock.h"

// The game keeps moments as 32-bit seconds since 1970, so the clock must stay within those.
inline bool IsUsableClockOffset(int hours) {
    const double moved = runtime::Clock::UtcNow().EpochSeconds() + hours * 3600.0;
    return moved >= 0 && moved <= INT32_MAX;
}

// How the developer windows show a moment; the hour is that of a 12-hour clock.
constexpr const char* DEVELOPER_TIME_FORMAT = "%d/%m/%Y %I:%M";
