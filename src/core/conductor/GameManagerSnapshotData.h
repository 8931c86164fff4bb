// The stored counters of what the player uses. They are listed in UsageCounters.inc.
#pragma once

#include "runtime/Standard.h"
#include "storage/Epoch.h"

enum class CompactMenuMode : int;
enum class OnboardingReason : int;

struct GameManagerSnapshotData {
#define COUNTER(type, name, first) type name{};
#include "core/conductor/UsageCounters.inc"
#undef COUNTER

    // Sets the values of a first run.
    void Initalize() {
#define COUNTER(type, name, first) name = first;
#include "core/conductor/UsageCounters.inc"
#undef COUNTER
    }

    template <class V>
    void Fields(V&& visit) {
#define COUNTER(type, name, first) visit(#name, name);
#include "core/conductor/UsageCounters.inc"
#undef COUNTER
    }
};
