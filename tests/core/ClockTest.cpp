#include <gtest/gtest.h>

#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "runtime/time/Clock.h"

namespace {

class CalendarClock : public testing::Test {
  protected:
    CalendarClock() { Clock::SetSource(time); }
    ~CalendarClock() override { Clock::SetSource(nullptr); }
    std::shared_ptr<SteppedTime> time = std::make_shared<SteppedTime>();
};

TEST_F(CalendarClock, CountsWholeSecondsAndDays) {
    time->SetUtc(DateTime::FromParts(1970, 1, 1, 0, 0, 1, 999));
    EXPECT_EQ(CorvelCommon::CurrentEpochForUtc(), 1);
    EXPECT_EQ(CorvelCommon::CurrentEpochForUtcInMills(), 1999);
    time->SetUtc(DateTime::FromParts(1970, 1, 2, 23, 59, 59));
    EXPECT_EQ(CorvelCommon::CurrentEpochDayForUtc(), 1);
    EXPECT_EQ(CorvelCommon::ConvertDateTimeToEpoch(DateTime::FromParts(1970, 1, 2, 12)), 129'600);
    EXPECT_EQ(CorvelCommon::ConvertEpochToDateTime(129'600), DateTime::FromParts(1970, 1, 2, 12));
}

TEST_F(CalendarClock, NumbersDays) {
    const DateTime day = DateTime::FromParts(2022, 4, 14);
    for (const double seconds : {0.0, 1.0, 43'200.0, 86'399.9999}) {
        EXPECT_EQ(CorvelCommon::ConvertToJulianDate(day.AddSeconds(seconds)), 2'459'683) << seconds;
    }
    EXPECT_EQ(CorvelCommon::ConvertToJulianDate(day.AddDays(1)), 2'459'684);
    for (const DateTime edge : {DateTime::FromParts(100, 1, 1), DateTime::FromParts(1899, 12, 29),
                                DateTime::FromParts(2024, 2, 29), DateTime::FromParts(9999, 12, 31)}) {
        EXPECT_EQ(CorvelCommon::ConvertJulianDateToDateTime(CorvelCommon::ConvertToJulianDate(edge)), edge);
    }
}

TEST_F(CalendarClock, ImpossibleDaysBecomeToday) {
    time->SetUtc(DateTime::FromParts(2022, 4, 15, 5));
    EXPECT_EQ(CorvelCommon::ConvertToJulianDate(DateTime::FromParts(99, 12, 31)), 2'459'684);
    for (const int number : {-1, 1'757'583, 5'373'484, std::numeric_limits<int>::max()}) {
        EXPECT_EQ(CorvelCommon::ConvertJulianDateToDateTime(number), Clock::UtcNow()) << number;
    }
}

// The night in which clocks go forward: an hour of local time is missing, but none of UTC.
TEST_F(CalendarClock, LocalTimeFollowsTheTimeChange) {
    time->SetUtc(DateTime::FromParts(2026, 3, 29, 0, 59));
    time->SetLocalOffset(3'600);
    const int before = CorvelCommon::CurrentEpochForUtc();
    EXPECT_EQ(CorvelCommon::DateTimeNow(), DateTime::FromParts(2026, 3, 29, 1, 59));
    time->Advance(120);
    time->SetLocalOffset(7'200);
    EXPECT_EQ(CorvelCommon::DateTimeNow(), DateTime::FromParts(2026, 3, 29, 3, 1));
    EXPECT_EQ(CorvelCommon::CurrentEpochForUtc(), before + 120);
}

TEST(Clock, FollowsTheComputerToAnotherTimeZone) {
    const DateTime noon = DateTime::FromParts(2026, 1, 5, 12);
    for (const auto& [zone, hour] : {std::pair("JST-9", 21), std::pair("EST5", 7)}) {
        ::setenv("TZ", zone, 1);
        EXPECT_EQ(Clock::ToLocal(noon).Hour(), hour) << zone;
    }
    ::unsetenv("TZ");
}

TEST_F(CalendarClock, TheTimeMachineShiftsEveryReading) {
    GameManager gameManager;
    Registry().GameManager = &gameManager;
    time->SetUtc(DateTime::FromParts(2026, 1, 5, 23));
    const int before = CorvelCommon::CurrentEpochForUtc();
    gameManager.DebugTimeMachineHoursOffset = 25;
    EXPECT_EQ(CorvelCommon::CurrentEpochForUtc(), before + 25 * 3'600);
    EXPECT_EQ(CorvelCommon::DateTimeNow(), DateTime::FromParts(2026, 1, 7));
    EXPECT_EQ(CorvelCommon::DateTimeToday(), DateTime::FromParts(2026, 1, 7));
}

TEST_F(CalendarClock, SpellsDurations) {
    const std::vector<std::pair<float, std::string>> minutes = {
        {0, "0:00"}, {59.9f, "0:59"}, {65, "1:05"}, {3'725, "62:05"}, {59'999, "999:59"}, {60'005, "999:05"}};
    for (const auto& [seconds, text] : minutes) {
        EXPECT_EQ(CorvelCommon::ConvertTimeFromSecondsToMMSS(seconds), text);
    }
    const std::vector<std::pair<float, std::string>> hours = {
        {5, "0:05"}, {65, "1:05"}, {3'725, "1:02:05"}, {36'000, "10:00:00"}, {90'061, "1:01:01:01"}};
    for (const auto& [seconds, text] : hours) {
        EXPECT_EQ(CorvelCommon::ConvertTimeFromSecondsToHHMMDD(seconds), text);
    }
}

}  // namespace
