// What is fixed when the game is built for a store.
#pragma once

#include "core/ApplicationType.h"
#include "runtime/Standard.h"

struct BuildSettings {
    ::ApplicationType ApplicationType = ::ApplicationType::ANDROID_MARISEL;
    std::string BuildIdentifier = "1";
    int InternalVersionNumber = 181;  // grows with every release; upgrades of stored data depend on it
    std::string ServerUrlVersion = "v1";
    int SerializedMigrationVersion = 3;
    bool useDebugThraskTopics = false;
    bool useWendleTestEnv = false;
    int pullApiVersion = 1;
    int WendleEventsApiVersion = 1;
    int FtueVersion = 1;
};
