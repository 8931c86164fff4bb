#include "telemetry/Reporting.h"

#include <arpa/inet.h>

#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "runtime/base/Encoding.h"
#include "runtime/program/Tasks.h"

namespace reporting {

AttData& Origin() {
    AttData* origin = Registry().GameManager->AttData.get();
    if (!origin) throw MissingObject("AttData");
    return *origin;
}

int AbTestNumber() { return ParseInteger(Player()._cachedAbTestId).value_or(0); }

int InstallationDay() { return Player()._playerId / 86'400; }

bool HavePassed(int seconds, int sinceEpoch) {
    const int64_t elapsed = int64_t{CorvelCommon::CurrentEpochForUtc()} - sinceEpoch;
    return elapsed < 0 || elapsed >= seconds;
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

bool MayBeCalled(const std::string& address) {
    constexpr std::string_view PLAIN = "http://";
    const std::string lower = LowerCase(address);
    if (!lower.starts_with(PLAIN)) return lower.starts_with("https://");
    std::string host = lower.substr(PLAIN.size(), lower.find_first_of("/?#", PLAIN.size()) - PLAIN.size());
    const size_t colon = host.find_last_not_of("0123456789");
    if (colon != std::string::npos && host[colon] == ':') host.erase(colon);
    in_addr number{};
    if (::inet_pton(AF_INET, host.c_str(), &number) == 1) return ntohl(number.s_addr) >> 24 == IN_LOOPBACKNET;
    return host == "localhost" || host == "[::1]";
}

void Send(HttpRequest request, Ref<Referable> owner, std::function<void(const HttpReply&)> done) {
    if (MayBeCalled(request.address)) return Http::Current().Send(std::move(request), owner, std::move(done));
    HttpReply reply;
    reply.error = request.address.empty() ? "no address" : "the address is neither HTTPS nor on this machine";
    MainThread::Enqueue([owner, reply, done = std::move(done)] {
        if (owner) done(reply);
    });
}

}  // namespace reporting
