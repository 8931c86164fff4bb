#include "modes/journeys/JourneySetup.h"

#include "modes/journeys/JourneyBadgeType.h"

int JourneyKeys::PositionOf(int level) const {
    const auto found = std::find(Levels.begin(), Levels.end(), level);
    return found == Levels.end() ? -1 : static_cast<int>(found - Levels.begin());
}

JourneyBadgeType JourneyKeys::BadgeOf(int level) const {
    const int position = PositionOf(level);
    if (position % KEYS_IN_STAGE != KEYS_IN_STAGE - 1) return JourneyBadgeType::NONE;
    return static_cast<JourneyBadgeType>(position / KEYS_IN_STAGE);
}

int JourneyKeys::LevelOf(JourneyBadgeType badge) const {
    return Levels.at(static_cast<size_t>((static_cast<int>(badge) + 1) * KEYS_IN_STAGE - 1));
}

int JourneyKeys::KeysUpTo(int solvedLevel) const {
    return static_cast<int>(std::upper_bound(Levels.begin(), Levels.end(), solvedLevel) - Levels.begin());
}

const std::vector<JourneySetup>& JourneySetup::All() {
    static const std::vector<JourneySetup> setups = {
        {.JourneyId = 0, .JourneyLevelsSet = 0}, {.JourneyId = 2, .JourneyLevelsSet = 1},
        {.JourneyId = 3, .JourneyLevelsSet = 2}, {.JourneyId = 4, .JourneyLevelsSet = 3},
        {.JourneyId = 5, .JourneyLevelsSet = 4}, {.JourneyId = 7, .JourneyLevelsSet = 5},
    };
    return setups;
}

const JourneySetup* JourneySetup::Find(int journeyId) {
    for (const JourneySetup& setup : All()) {
        if (setup.JourneyId == journeyId) return &setup;
    }
    return nullptr;
}
