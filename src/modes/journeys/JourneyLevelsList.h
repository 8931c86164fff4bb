// The levels of a journey, or the pool of other deals, as they are stored in the assets.
#pragma once

#include "modes/journeys/JourneyLevel.h"

struct JourneyLevelsList {
    static constexpr const char* SECOND_CHANCE_FILE = "JourneyLevels/SecondChanceLevels.json";
    static std::string FileOfSet(int set) {
        return "JourneyLevels/JourneySet" + std::to_string(set) + ".json";
    }
    // The levels are numbered by their places in the file. A file that is missing or unreadable is logged and
    // has no levels.
    static std::vector<JourneyLevel> Load(const std::string& file);

    std::vector<JourneyLevel> JourneyLevels;

    template <class V>
    void Fields(V&& visit) {
        visit("JourneyLevels", JourneyLevels);
    }
};
