#include "play/World.h"

#include "core/EnumName.h"
#include "runtime/Use.h"
#include "runtime/files/Preferences.h"
#include "storage/migration/MigratedProgress.h"

namespace {

constexpr unsigned EDITIONS = 6;

constexpr const char* AD_UNITS[] = {"AdmobDefaultInterstitialAdId", "AdmobDefaultRewardedAdId",
                                    "AdmobDefaultBannerAdId", "IronsourceDefaultInterstitialAdId",
                                    "IronsourceDefaultRewardedAdId"};
constexpr const char* ADDRESSES[] = {"PROD_WENDLE_EVENTS_SENDER_URL",
                                     "THRASK_KAFKA_URL",
                                     "PROD_PULL_URL",
                                     "TEST_PULL_URL",
                                     "SERVER_MIGRATIONS_URL_PREFIX",
                                     "SERVER_LEADERBOARDS_URL_PREFIX"};

HttpReply Ok(std::string body) { return {HttpOutcome::SUCCESS, 200, "", std::move(body)}; }

}  // namespace

World::World(unsigned seed)
    : edition(static_cast<ApplicationType>(seed % EDITIONS)),
      hasAds(seed / EDITIONS % 2 == 1),
      hasServers(seed / EDITIONS % 4 >= 2),
      game({.edition = edition, .chance = seed + 1}),
      _luck(seed) {
    if (hasAds) {
        for (const char* unit : AD_UNITS) game.Setting(unit, "1000001");
    }
    if (hasServers) {
        for (const char* address : ADDRESSES) game.Setting(address, "https://server.example/");
        game.Setting("PlatformAppId", "example.solitaire");
    }
    SetOnline(hasAds || hasServers);
    if (seed >= 4 * EDITIONS) ChooseDevice();
}

void World::ChooseDevice() {
    TestDevice& device = *game.device;
    device.language = _luck.Among({"en", "en", "en", "de", "ar", "ja", "pt-BR", "be", "bs", "xx"});
    device.dpi = _luck.Among({420.0f, 420.0f, 160.0f, 96.0f});
    device.canOpen = !_luck.OneIn(4);
    if (_luck.OneIn(2)) game.Resize(1905, 1074);
    if (hasAds && _luck.OneIn(4)) Preferences::SetInteger("DEBUG_FORCE_IS", 1);
    // An ordinary day, the last evening of a year, a leap day, or the first moment of a month.
    game.SetCalendar(_luck.Among({DateTime::FromParts(2026, 1, 5, 12), DateTime::FromParts(2026, 12, 31, 23),
                                  DateTime::FromParts(2028, 2, 29, 2), DateTime::FromParts(2031, 6, 1, 0)}));
}

void World::SetOnline(bool isOnline) {
    game.network->answer = nullptr;
    if (isOnline) game.network->answer = [this](const HttpRequest& request) { return Answer(request); };
}

std::string World::Description() const {
    return EnumName(edition) + (hasAds ? ", ads" : ", no ads") + (hasServers ? ", servers" : ", no servers");
}

HttpReply World::Answer(const HttpRequest& request) {
    // Nobody reads the recorded requests, and a long life sends many.
    game.network->sent.clear();
    const auto asksFor = [&](const char* part) { return request.address.find(part) != std::string::npos; };
    if (request.address.empty()) return {HttpOutcome::CONNECTION_ERROR, 0, "no address", ""};
    if (_luck.OneIn(10)) return {HttpOutcome::PROTOCOL_ERROR, 500, "the server is ill", ""};
    if (asksFor("/pull/")) return Ok(Configuration());
    if (asksFor("addscore")) return Ok(_luck.Among({"2~0~7", "1~1~1", "0~0~-1", "upgrade"}));
    if (asksFor("getscore"))
        return Ok(_luck.Among({"Eve~9000~3~נועה~80~1~~Mo~77~1~~Tim~65~1", "", "upgrade"}));
    if (asksFor("sid=")) return Ok("error");  // it has no game for developers
    if (asksFor("migrate-export")) return Ok("0~K7Q2X");
    if (asksFor("migrate-import")) return Ok(_luck.OneIn(3) ? "1" : Imported());
    return Ok("");
}

std::string World::Configuration() {
    const auto banner = [this] { return std::string(_luck.Among({"NONE", "TOP", "BOTTOM"})); };
    std::string rules = R"([{"dhigh":99999,"chigh":99999,"mediation":"0","interinterval":"30","banshort":")";
    rules += banner() + R"(","banlong":")";
    rules += banner() + R"(","interunit":"1000001"}])";
    return R"({"bi":1,"st":1,"stb":20,"stm":100,"cc":"de","reviewDay":"1,9","mwRefillTimes":1,"mwMode":)" +
           std::to_string(_luck.Among({1, 2, 2, 3})) + R"(,"adConfigs":)" + rules + R"(,"nonPerAdConfigs":)" +
           rules + "}";
}

// The progress of this very device, as if it came from another one.
std::string World::Imported() const {
    const auto form = MigratedProgress::PrepareExportPayload();
    std::map<std::string, std::string> fields(form.begin(), form.end());
    std::string reply = "0";
    for (const char* name :
         {"pid", "ns", "pn", "wr", "grewards", "gmasters", "gjourneys", "gstories", "gstats", "gdaily"})
        reply += "~" + fields[name];
    return reply;
}
