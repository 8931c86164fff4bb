#include "modes/journeys/JourneyLevelsList.h"

#include "runtime/base/Log.h"
#include "runtime/files/Folders.h"
#include "runtime/files/Json.h"

std::vector<JourneyLevel> JourneyLevelsList::Load(const std::string& file) {
    try {
        auto list = runtime::FromJson<JourneyLevelsList>(runtime::Folders::ReadText(file).value_or(""));
        int number = 0;
        for (JourneyLevel& level : list.JourneyLevels) level.LevelNumber = number++;
        return std::move(list.JourneyLevels);
    } catch (const std::exception& failure) {
        runtime::Log::Failure(file, failure);
        return {};
    }
}
