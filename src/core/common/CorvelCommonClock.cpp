#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "runtime/time/Clock.h"

namespace {

constexpr int64_t EPOCH_TICKS = 719'162 * DateTime::TICKS_PER_DAY;
constexpr int NUMBER_OF_FIRST_DAY = 1'721'425;  // of 0001-01-01
constexpr int NUMBER_OF_YEAR_100 = NUMBER_OF_FIRST_DAY + 36'159;
constexpr int NUMBER_OF_LAST_DAY = NUMBER_OF_FIRST_DAY + 3'652'058;  // of 9999-12-31

int TimeMachineHours() {
    const auto* registry = Singletons::Instance();
    const auto* gameManager = registry ? registry->GameManager.get() : nullptr;
    return gameManager ? gameManager->DebugTimeMachineHoursOffset : 0;
}

}  // namespace

DateTime CorvelCommon::DateTimeNow() { return Clock::LocalNow().AddHours(TimeMachineHours()); }

DateTime CorvelCommon::DateTimeUtcNow() { return Clock::UtcNow().AddHours(TimeMachineHours()); }

DateTime CorvelCommon::DateTimeToday() { return DateTimeNow().Date(); }

int CorvelCommon::CurrentEpochForUtc() { return ConvertDateTimeToEpoch(DateTimeUtcNow()); }

double CorvelCommon::CurrentEpochForUtcInMills() {
    return static_cast<double>(DateTimeUtcNow().ticks - EPOCH_TICKS) / (DateTime::TICKS_PER_SECOND / 1000);
}

int CorvelCommon::CurrentEpochDayForUtc() {
    return static_cast<int>((DateTimeUtcNow().ticks - EPOCH_TICKS) / DateTime::TICKS_PER_DAY);
}

int CorvelCommon::ConvertDateTimeToEpoch(DateTime dateTime) {
    return static_cast<int>((dateTime.ticks - EPOCH_TICKS) / DateTime::TICKS_PER_SECOND);
}

DateTime CorvelCommon::ConvertEpochToDateTime(int epoch) {
    return {EPOCH_TICKS + epoch * DateTime::TICKS_PER_SECOND};
}

int CorvelCommon::ConvertToJulianDate(DateTime date) {
    const auto number = [](DateTime moment) {
        return static_cast<int>(moment.ticks / DateTime::TICKS_PER_DAY) + NUMBER_OF_FIRST_DAY;
    };
    if (number(date) >= NUMBER_OF_YEAR_100) return number(date);
    LogException(ErrorSource::TO_JULIAN_DATE, std::out_of_range("no day numbers before the year 100"));
    return number(DateTimeUtcNow());
}

DateTime CorvelCommon::ConvertJulianDateToDateTime(int julianDate) {
    if (julianDate >= NUMBER_OF_YEAR_100 && julianDate <= NUMBER_OF_LAST_DAY) {
        return {(julianDate - NUMBER_OF_FIRST_DAY) * DateTime::TICKS_PER_DAY};
    }
    LogException(ErrorSource::FROM_JULIAN_DATE, std::out_of_range("no such day"), std::to_string(julianDate));
    return DateTimeUtcNow();
}
