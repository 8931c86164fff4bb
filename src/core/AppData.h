// What the build and the edition fix at start-up; afterwards it is only read.
#pragma once

#include "core/ApplicationType.h"
#include "runtime/Standard.h"

struct ApplicationParameters;

struct AppData {
    // Makes the edition's row the current one. Throws for a number that isn't an edition.
    static void SelectEdition(::ApplicationType applicationType);

    static inline ::ApplicationType ApplicationType = ::ApplicationType::ANDROID_MARISEL;
    static inline std::string BuildIdentifier;
    static inline int InternalVersionNumber = 0;
    static inline std::string ServerUrlVersion;
    static inline int SerializedMigrationVersion = 3;
    static inline bool useDebugThraskTopics = false;
    static inline bool useWendleTestEnv = false;
    static inline int pullApiVersion = 0;
    static inline int WendleEventsApiVersion = 0;
    static inline int FtueVersion = 0;
    // Null before the edition is selected.
    static inline const ::ApplicationParameters* ApplicationParameters = nullptr;
};
