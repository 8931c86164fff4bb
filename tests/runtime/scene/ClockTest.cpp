#include "runtime/time/Clock.h"

#include "runtime/base/Chance.h"
#include "runtime/base/Event.h"
#include "runtime/scene/Stage.h"

namespace runtime {

using ClockTest = Stage;

TEST_F(ClockTest, StandsStillWithinAFrameAndWhileSuspended) {
    Frames(2, 0.25);
    EXPECT_DOUBLE_EQ(Clock::Now(), 0.5);
    EXPECT_FLOAT_EQ(Clock::FrameTime(), 0.25f);
    time->Advance(0.0625);
    EXPECT_DOUBLE_EQ(Clock::Now(), 0.5);
    EXPECT_EQ(Clock::Milliseconds(), 562);

    Clock::Suspend();
    time->Advance(1000);
    Clock::Resume();
    Frames(1, 0.125);
    EXPECT_NEAR(Clock::Now(), 0.6875, 1e-9);
    EXPECT_EQ(Clock::FrameNumber(), 3);

    // The first frame after a suspension is short, however long the frame before it had lasted.
    time->Advance(60);
    Clock::Suspend();
    Clock::Resume();
    Frames(1, 0.0);
    EXPECT_LE(Clock::FrameTime(), 0.1f);
}

TEST_F(ClockTest, KnowsTheLocalTime) {
    time->SetUtc(DateTime::FromParts(2026, 3, 29, 23, 30));
    time->SetLocalOffset(3600);
    EXPECT_EQ(Clock::LocalNow().Format(), "2026-03-30 00:30:00");
    EXPECT_EQ(Clock::ToUtc(Clock::LocalNow()), Clock::UtcNow());
}

TEST(DateTimeTest, Calendar) {
    struct Case {
        int year, month, day, weekday, dayOfYear;
        double epoch;
    };
    const Case cases[] = {{1, 1, 1, 1, 1, -62135596800},
                          {1970, 1, 1, 4, 1, 0},
                          {2000, 2, 29, 2, 60, 951782400},
                          {2026, 12, 31, 4, 365, 1798675200},
                          {9999, 12, 31, 5, 365, 253402214400}};
    for (const Case& one : cases) {
        const DateTime date = DateTime::FromParts(one.year, one.month, one.day);
        EXPECT_EQ(date.Year(), one.year);
        EXPECT_EQ(date.Month(), one.month);
        EXPECT_EQ(date.Day(), one.day);
        EXPECT_EQ(date.DayOfWeek(), one.weekday) << one.year;
        EXPECT_EQ(date.DayOfYear(), one.dayOfYear);
        EXPECT_EQ(date.EpochSeconds(), one.epoch);
        EXPECT_EQ(DateTime::FromEpochSeconds(one.epoch), date);
    }
    const DateTime moment = DateTime::FromParts(2024, 1, 31, 13, 5, 9, 250);
    EXPECT_EQ(moment.Format("%d.%m.%y %I:%M %p %B %a %%"), "31.01.24 01:05 PM January Wed %");
    EXPECT_EQ(moment.AddMonths(1).Format(), "2024-02-29 13:05:09");
    EXPECT_EQ(moment.AddMonths(-2).Format("%F"), "2023-11-30");
    EXPECT_EQ(moment.SecondsSince(DateTime::FromParts(2024, 1, 31, 13, 5, 9)), 0.25);
    EXPECT_THROW(DateTime::FromParts(2023, 2, 29), std::invalid_argument);
    EXPECT_THROW(DateTime::FromParts(2023, 1, 1, 24), std::invalid_argument);
}

TEST(ChanceTest, StaysInItsRangesAndRepeats) {
    Chance::SetSeed(7);
    std::vector<int> counts(5), first;
    for (int i = 0; i < 10'000; ++i) {
        const int value = Chance::Integer(-2, 3);
        ASSERT_TRUE(value >= -2 && value < 3);
        ++counts[static_cast<size_t>(value + 2)];
        const float fraction = Chance::Fraction();
        ASSERT_TRUE(fraction >= 0 && fraction < 1);
    }
    for (const int count : counts) EXPECT_NEAR(count, 2000, 200);
    EXPECT_EQ(Chance::Integer(5, 5), 5);
    EXPECT_EQ(Chance::Integer(5, 1), 5);
    Chance::Integer(INT32_MIN, INT32_MAX);

    Chance::SetSeed(7);
    const std::string guid = Chance::Guid();
    EXPECT_EQ(guid.size(), 36u);
    EXPECT_EQ(guid.find_first_not_of("0123456789abcdef-"), std::string::npos);
    Chance::SetSeed(7);
    EXPECT_EQ(Chance::Guid(), guid);
    EXPECT_NE(Chance::Guid(), guid);
}

TEST(EventTest, ServesTheListenersAsTheyWereAndSkipsTheRemoved) {
    Event<int> event;
    Lines heard;
    Subscription second, late;
    const Subscription first = event.Subscribe([&](int value) {
        heard.push_back("first " + std::to_string(value));
        second.Reset();
        late = event.Subscribe([&](int) { heard.push_back("late"); });
    });
    second = event.Subscribe([&](int) { heard.push_back("second"); });
    const Subscription third = event.Subscribe([&](int) { heard.push_back("third"); });
    event.Raise(1);
    EXPECT_EQ(heard, (Lines{"first 1", "third"}));
}

TEST(EventTest, ForgetsTheRemovedWithoutBeingRaised) {
    Event<> event;
    const auto kept = std::make_shared<int>();
    for (int i = 0; i < 3; ++i) (void)event.Subscribe([kept] {});
    EXPECT_EQ(kept.use_count(), 2);
}

}  // namespace runtime
