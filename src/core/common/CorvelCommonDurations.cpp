#include "core/common/CorvelCommon.h"

namespace {

std::string TwoDigits(int64_t number) { return (number < 10 ? "0" : "") + std::to_string(number); }

}  // namespace

std::string CorvelCommon::ConvertTimeFromSecondsToMMSS(float timeInSeconds) {
    const int seconds = static_cast<int>(timeInSeconds);
    const std::string minutes = seconds < 60'000 ? std::to_string(seconds / 60) : "999";
    return minutes + ":" + TwoDigits(seconds % 60);
}

std::string CorvelCommon::ConvertTimeFromSecondsToHHMMDD(float timeInSeconds) {
    const auto seconds = static_cast<int64_t>(timeInSeconds);
    const int64_t days = seconds / 86'400;
    std::string text = (days > 0 ? std::to_string(days) + ":" : "") + TwoDigits(seconds / 3'600 % 24) + ":" +
                       TwoDigits(seconds / 60 % 60) + ":" + TwoDigits(seconds % 60);
    while (text.size() >= 5 && (text[0] == '0' || text[0] == ':')) text.erase(0, 1);
    return text;
}
