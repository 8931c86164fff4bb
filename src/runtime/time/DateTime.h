// A moment of a calendar clock, to 100 ns. Whether it is local or UTC is known to whoever made it.
#pragma once

#include <compare>
#include <cstdint>
#include <string>

namespace runtime {

struct DateTime {
    static constexpr int64_t TICKS_PER_SECOND = 10'000'000;
    static constexpr int64_t TICKS_PER_DAY = 86'400 * TICKS_PER_SECOND;

    // Since 0001-01-01 00:00.
    int64_t ticks = 0;

    static DateTime FromParts(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
                              int millisecond = 0);
    static DateTime FromEpochSeconds(double seconds);

    int Year() const;
    int Month() const;  // 1 to 12
    int Day() const;    // 1 to 31
    int Hour() const;
    int Minute() const;
    int Second() const;
    int DayOfWeek() const;  // Sunday 0 to Saturday 6
    int DayOfYear() const;  // from 1
    DateTime Date() const { return {ticks - ticks % TICKS_PER_DAY}; }

    DateTime AddDays(double days) const { return AddSeconds(days * 86'400); }
    DateTime AddHours(double hours) const { return AddSeconds(hours * 3'600); }
    DateTime AddSeconds(double seconds) const {
        return {ticks + static_cast<int64_t>(seconds * TICKS_PER_SECOND)};
    }
    DateTime AddMonths(int months) const;

    // Seconds from 1970-01-01 00:00 and from another moment.
    double EpochSeconds() const;
    double SecondsSince(DateTime earlier) const {
        return static_cast<double>(ticks - earlier.ticks) / TICKS_PER_SECOND;
    }

    // The pattern is that of strftime. The text has at most 79 characters.
    std::string Format(const char* pattern = "%Y-%m-%d %H:%M:%S") const;

    auto operator<=>(const DateTime&) const = default;
};

}  // namespace runtime
