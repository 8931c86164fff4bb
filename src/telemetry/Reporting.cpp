#include "telemetry/Reporting.h"

#include "core/common/CorvelCommon.h"
#include "core/common/SecondsLeft.h"
#include "core/conductor/GameManager.h"
#include "runtime/base/Encoding.h"

namespace reporting {

AttData& Origin() {
    AttData* origin = Registry().GameManager->AttData.get();
    if (!origin) throw MissingObject("AttData");
    return *origin;
}

int AbTestNumber() { return ParseInteger(Player()._cachedAbTestId).value_or(0); }

int InstallationDay() { return Player()._playerId / 86'400; }

bool HavePassed(int seconds, int sinceEpoch) {
    return SecondsLeft(seconds, int64_t{CorvelCommon::CurrentEpochForUtc()} - sinceEpoch) == 0;
}

std::pair<int, int> ScreenSides() {
    const Vector2 size = Device::Current().ScreenSize();
    return {static_cast<int>(std::min(size.x, size.y)), static_cast<int>(std::max(size.x, size.y))};
}

std::string Culture() {
    const std::string language = Device::Current().SystemLanguage();
    const std::string country = Device::Current().SystemCountry();
    const bool lacksCountry = !language.empty() && language.find('-') == std::string::npos;
    return lacksCountry && !country.empty() ? language + "-" + country : language;
}

std::string TextOr(const std::string& text, const char* whenEmpty) { return text.empty() ? whenEmpty : text; }

}  // namespace reporting
