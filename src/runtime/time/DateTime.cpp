/*
 * Converts between a count of ticks since the start of year 1 and calendar dates, with the
 * calendar arithmetic left to std::chrono. Each reading splits the ticks into a day number and a
 * time within that day, and the parts are taken from one of the two. FromParts and AddMonths go
 * the other way and join a day and a time into ticks. No time zone is applied anywhere.
 */
#include "runtime/time/DateTime.h"

#include <chrono>
#include <cmath>
#include <ctime>
#include <stdexcept>

namespace runtime {
namespace {

using std::chrono::days;
using std::chrono::sys_days;
using std::chrono::year_month_day;

constexpr sys_days FIRST_DAY{year_month_day{std::chrono::year{1}, std::chrono::January, std::chrono::day{1}}};
// chrono counts days from 1970, so the first day of year 1 is negative there; turned round, it is
// the 719162 days between the two.
constexpr int64_t EPOCH_DAYS = -FIRST_DAY.time_since_epoch().count();
constexpr int64_t EPOCH_TICKS = EPOCH_DAYS * DateTime::TICKS_PER_DAY;

int64_t DayNumber(int64_t ticks) {
    const int64_t day = ticks / DateTime::TICKS_PER_DAY;
    // Division rounds toward zero, but days must round down: tick -1 belongs to day -1, not day 0.
    // That keeps TimeOfDay from going negative.
    return ticks % DateTime::TICKS_PER_DAY < 0 ? day - 1 : day;
}

year_month_day Calendar(int64_t ticks) { return FIRST_DAY + days(DayNumber(ticks)); }

int64_t TimeOfDay(int64_t ticks) { return ticks - DayNumber(ticks) * DateTime::TICKS_PER_DAY; }

}  // namespace

DateTime DateTime::FromParts(int year, int month, int day, int hour, int minute, int second,
                             int millisecond) {
    const year_month_day date{std::chrono::year{year}, std::chrono::month{static_cast<unsigned>(month)},
                              std::chrono::day{static_cast<unsigned>(day)}};
    const auto within = [](int value, int limit) { return value >= 0 && value < limit; };
    // ok() refuses days that the month lacks, such as 30 February. Second 60 is refused too, so
    // leap seconds can't be expressed.
    if (year < 1 || year > 9999 || !date.ok() || !within(hour, 24) || !within(minute, 60) ||
        !within(second, 60) || !within(millisecond, 1000)) {
        throw std::invalid_argument("no such date or time");
    }
    // 12:30:05 gives (12 * 60 + 30) * 60 + 5 = 45005 seconds.
    const int64_t seconds = (hour * int64_t{60} + minute) * 60 + second;
    return {(sys_days(date) - FIRST_DAY).count() * TICKS_PER_DAY + seconds * TICKS_PER_SECOND +
            millisecond * (TICKS_PER_SECOND / 1000)};
}

DateTime DateTime::FromEpochSeconds(double seconds) {
    // Rounds to the nearest tick; negative seconds lie before 1970.
    return {EPOCH_TICKS + std::llround(seconds * TICKS_PER_SECOND)};
}

int DateTime::Year() const { return static_cast<int>(Calendar(ticks).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(Calendar(ticks).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(Calendar(ticks).day())); }
int DateTime::Hour() const { return static_cast<int>(TimeOfDay(ticks) / (3'600 * TICKS_PER_SECOND)); }
// The remainder drops the whole hours: 45005 seconds are 750 minutes, which leaves 30.
int DateTime::Minute() const { return static_cast<int>(TimeOfDay(ticks) / (60 * TICKS_PER_SECOND) % 60); }
int DateTime::Second() const { return static_cast<int>(TimeOfDay(ticks) / TICKS_PER_SECOND % 60); }

// The first day of the calendar was a Monday.
int DateTime::DayOfWeek() const { return static_cast<int>(((DayNumber(ticks) + 1) % 7 + 7) % 7); }

// Counts from 1, so 1 February is 32.
int DateTime::DayOfYear() const {
    const year_month_day date = Calendar(ticks);
    const sys_days newYear{year_month_day{date.year(), std::chrono::January, std::chrono::day{1}}};
    return static_cast<int>((sys_days(date) - newYear).count()) + 1;
}

DateTime DateTime::AddMonths(int months) const {
    year_month_day date = Calendar(ticks) + std::chrono::months(months);
    // Adding months keeps the day, so 31 January plus one gives 31 February, which is cut to the
    // month's last day. Subtracting the month again therefore gives 28 or 29 January, not 31.
    if (!date.ok()) date = date.year() / date.month() / std::chrono::last;
    return {(sys_days(date) - FIRST_DAY).count() * TICKS_PER_DAY + TimeOfDay(ticks)};
}

double DateTime::EpochSeconds() const {
    // The epoch is subtracted in whole ticks, before the double could round the much larger count.
    return static_cast<double>(ticks - EPOCH_TICKS) / static_cast<double>(TICKS_PER_SECOND);
}

std::string DateTime::Format(const char* pattern) const {
    std::tm parts{};
    // std::tm counts years from 1900, and months and days of the year from 0.
    parts.tm_year = Year() - 1900;
    parts.tm_mon = Month() - 1;
    parts.tm_mday = Day();
    parts.tm_hour = Hour();
    parts.tm_min = Minute();
    parts.tm_sec = Second();
    parts.tm_wday = DayOfWeek();
    parts.tm_yday = DayOfYear() - 1;
    char text[80];
    // strftime returns 0 when the result and its terminator exceed the buffer, so a text of 80
    // characters or more comes back empty.
    return {text, std::strftime(text, sizeof text, pattern, &parts)};
}

}  // namespace runtime
