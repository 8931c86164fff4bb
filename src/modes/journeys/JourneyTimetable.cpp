#include "modes/journeys/JourneyTimetable.h"

#include "core/common/SecondsLeft.h"
#include "modes/journeys/JourneyProgress.h"
#include "modes/journeys/JourneysManager.h"

JourneyTimetable JourneyTimetable::Now() {
    JourneyTimetable now;
    std::vector<std::pair<const JourneySetup*, JourneyProgress>> open;
    for (const JourneySetup& setup : JourneySetup::All()) {
        const auto progress = JourneyProgress::Load(setup.JourneyId);
        if (!progress.HasEnded()) {
            open.emplace_back(&setup, progress);
            continue;
        }
        now.previous = &setup;
        now.cooldown = SecondsLeft(setup.CooldownAfterInSeconds,
                                   int64_t{JourneysManager::GetSecondsSinceInstall()} - progress.EndMoment());
    }
    for (const auto& [setup, progress] : open) {
        const bool mayBegin = progress.mapOpened || progress.startedFromDevTools || now.cooldown == 0;
        if (!now.current && mayBegin)
            now.current = setup;
        else if (!now.next && !progress.mapOpened)
            now.next = setup;
    }
    return now;
}
