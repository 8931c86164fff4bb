// What the sources of this room have in common: short ways to the facts that they report, and their way out.
#pragma once

#include "core/common/Shortcuts.h"
#include "runtime/device/Device.h"
#include "runtime/net/Http.h"

struct AttData;

namespace reporting {

constexpr double MICROS = 1'000'000;

// --- The game. Each throws when its owner is not there.

AttData& Origin();
// 0 when it is no number.
int AbTestNumber();
// The day is counted from 1970, in UTC.
int InstallationDay();
// A moment in the future counts as long ago: the clock was set back.
bool HavePassed(int seconds, int sinceEpoch);

// --- The device

// The sides in pixels, the shorter one first.
std::pair<int, int> ScreenSides();
// "en-US", "en", or empty when the system doesn't tell.
std::string Culture();

// --- Texts

std::string TextOr(const std::string& text, const char* whenEmpty);

// --- The way out

// Whether a request may go there: by HTTPS anywhere, by plain HTTP only to this machine.
bool MayBeCalled(const std::string& address);
// DONE runs in a later frame, unless OWNER is gone. An address that may not be called fails like a server
// that is away, and so does the empty one.
void Send(HttpRequest request, Ref<Referable> owner, std::function<void(const HttpReply&)> done);

}  // namespace reporting
