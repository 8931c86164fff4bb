// Which journeys are behind and ahead of the player at this moment. It follows from the stored progress and
// the clock, and looking at it changes nothing.
#pragma once

struct JourneySetup;

struct JourneyTimetable {
    static JourneyTimetable Now();

    // Each is null when there is none.
    const JourneySetup* previous = nullptr;  // the last one that has ended
    const JourneySetup* current = nullptr;   // being travelled, or free to begin
    const JourneySetup* next = nullptr;      // still to come, after the current one
    int cooldown = 0;                        // seconds until another one may begin
};
