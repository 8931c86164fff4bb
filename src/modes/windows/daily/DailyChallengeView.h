// The window of the daily challenges: a sunrise over a calendar and the cups of the chosen day.
#pragma once

#include "ui/kit/Sheet.h"

class DailyChallengeCupUiConnector;
class DailyChallengeUiConnector;
class GamesDropdownListUIConnector;

struct DailyChallengeView {
    static constexpr int WEEK = 7, MOST_WEEKS = 6;

    static DailyChallengeView Build(Object& parent, bool isPortrait);
    // Spreads that many rows of days over the calendar.
    void Arrange(int weeks) const;

    kit::Sheet sheet;
    Ref<Group> windowGroup, dateGroup, cupsGroup;
    Ref<GamesDropdownListUIConnector> chooser;
    kit::IconButton home, previousMonth, nextMonth;
    Ref<Text> month;
    Ref<Object> challengesArea;                        // calendar and cups
    std::vector<Ref<DailyChallengeUiConnector>> days;  // in the order of reading, Sunday first
    std::vector<Ref<DailyChallengeCupUiConnector>> cups;
};
