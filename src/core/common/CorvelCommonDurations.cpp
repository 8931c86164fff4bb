#include "core/common/CorvelCommon.h"
#include "runtime/base/Encoding.h"

std::string CorvelCommon::ConvertTimeFromSecondsToMMSS(float timeInSeconds) {
    const int seconds = static_cast<int>(timeInSeconds);
    const std::string minutes = seconds < 60'000 ? std::to_string(seconds / 60) : "999";
    return minutes + ":" + Padded(seconds % 60, 2);
}

std::string CorvelCommon::ConvertTimeFromSecondsToHHMMDD(float timeInSeconds) {
    const auto seconds = static_cast<int64_t>(timeInSeconds);
    const int64_t days = seconds / 86'400;
    std::string text = (days > 0 ? std::to_string(days) + ":" : "") + Padded(seconds / 3'600 % 24, 2) + ":" +
                       Padded(seconds / 60 % 60, 2) + ":" + Padded(seconds % 60, 2);
    while (text.size() >= 5 && (text[0] == '0' || text[0] == ':')) text.erase(0, 1);
    return text;
}
