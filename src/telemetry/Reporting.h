// What the sources of this room have in common: short ways to the facts that they report.
#pragma once

#include "core/common/Shortcuts.h"
#include "runtime/device/Device.h"

struct AttData;

namespace reporting {

constexpr double MICROS = 1'000'000;

// --- The game. Each throws when its owner is not there.

AttData& Origin();
// 0 if it isn't a number.
int AbTestNumber();
// The day is counted from 1970, in UTC.
int InstallationDay();
// A moment in the future counts as long ago: the clock was set back.
bool HavePassed(int seconds, int sinceEpoch);

// --- The device

// The sides in pixels, the shorter one first.
std::pair<int, int> ScreenSides();
// "en-US", "en", or empty if the system doesn't say.
std::string Culture();

// --- Texts

std::string TextOr(const std::string& text, const char* whenEmpty);

}  // namespace reporting
