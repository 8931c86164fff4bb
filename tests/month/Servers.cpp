/*
 * Plays the part of the game's web services inside the test: a request is matched by pieces of its
 * address and answered from memory. What requests post is stored in plain fields for tests to
 * read, and posted scores and exported progress also feed later replies. Being down and not
 * knowing an address lead to the same failure reply.
 */
#include "month/Servers.h"

#include "harness/ServedData.h"
#include "harness/TestGame.h"
#include "runtime/Use.h"

void Servers::Introduce(TestGame& game, bool areKnown) {
    const std::pair<const char*, const char*> SERVICES[] = {
        {"PROD_PULL_URL", "https://pull.example"},
        {"PROD_WENDLE_EVENTS_SENDER_URL", "https://events.example/wendle/events/"},
        {"THRASK_KAFKA_URL", "https://pipeline.example/topics/"},
        {"SERVER_LEADERBOARDS_URL_PREFIX", "https://scores.example/"},
        {"SERVER_MIGRATIONS_URL_PREFIX", "https://moves.example/"},
        {"PlatformAppId", "example.solitaire"},
    };
    for (const auto& [setting, value] : SERVICES) game.Setting(setting, areKnown ? value : "");
}

void Servers::Transmit(HttpRequest request, Ref<Referable> owner, Done done) {
    // Requests are counted even while the servers are down, but Answer is skipped then, so nothing
    // sent in that time is stored.
    ++requests;
    const std::optional<std::string> body = areDown ? std::nullopt : Answer(request);
    Report(owner, std::move(done),
           body ? HttpReply{HttpOutcome::SUCCESS, 200, "", *body}
                : HttpReply{HttpOutcome::PROTOCOL_ERROR, 503, "unavailable", ""});
}

std::optional<std::string> Servers::Answer(const HttpRequest& request) {
    const auto asks = [&](const char* path) { return request.address.find(path) != std::string::npos; };
    // Without a question mark, npos + 1 wraps to 0 and the whole address goes to FormOf.
    const Fields query = FormOf(request.address.substr(request.address.find('?') + 1));
    if (asks("/solitaire/pull/")) return Configuration();
    if (asks("/getscore.php")) return Leaderboard(query);
    if (asks("/migrate-import.php"))
        return FormOf(request.body)["m"] == MIGRATION_CODE ? ImportReply(_progress) : "1";
    if (asks("/migrate-export.php")) {
        // Each export replaces the one before, so an import gets the latest progress.
        _progress = FormOf(request.body);
        return std::string("0~") + MIGRATION_CODE;
    }
    if (asks("/addscore.php")) {
        scores.push_back(query);
        return "1~0~1";
    }
    if (asks("/wendle/events/")) {
        KeepEvents(request.body);
    } else if (asks("/topics/")) {
        KeepRecords(request.body, asks("/topics/daily"));
    } else {
        // Transmit turns this into a 503, while the empty string below is a success without
        // content.
        return std::nullopt;
    }
    return "";
}

std::string Servers::Configuration() const {
    using std::to_string;
    return R"({"cc":"ca","bi":1,"st":1,"stb":20,"stm":100,"mwMode":2,"mwRefillAmount":)" +
           to_string(WANDS_OF_A_REFILL) +
           R"(,"adConfigs":[{"dhigh":999,"chigh":999,"banshort":"BOTTOM","banlong":"TOP","interunit":"1234567",)" +
           R"("mediation":")" + to_string(preferSecondMediation) + R"(","interinterval":")" +
           to_string(FIRST_AD_PAUSE) + "," + to_string(LATER_AD_PAUSE) + R"("}]})";
}

void Servers::KeepEvents(const std::string& body) {
    for (const WendleEvent& event : Unpacked(body)) {
        // The second of the pair is false for a uuid seen before, so an event sent again is
        // dropped.
        if (_eventIds.insert(event.uuid).second) events.push_back(event);
    }
}

void Servers::KeepRecords(const std::string& body, bool areDaily) {
    constexpr size_t PLAYER = 1, DAY = 4;
    for (const PostedRecord& record : PostedRecords(body)) {
        const int64_t player = std::stoll(record.columns.at(PLAYER));
        if (areDaily) {
            // A later record for the same player and day overwrites the earlier one.
            dailyRecords[player][std::stoi(record.columns.at(DAY))] = record.columns;
        } else {
            describedPlayers.insert(player);
        }
    }
}

// Nobody else takes part, so each of the three tables has one line.
std::string Servers::Leaderboard(const Fields& asked) const {
    for (const Fields& score : scores) {
        if (score.at("g") != asked.at("g") || score.at("d") != asked.at("d") ||
            score.at("l") != asked.at("l"))
            continue;
        // With n=Ann and v0=120 the first table reads Ann~120~1, and a double tilde parts it from
        // the next.
        const auto table = [&](const char* value) { return score.at("n") + "~" + score.at(value) + "~1"; };
        return table("v0") + "~~" + table("v1") + "~~" + table("v2");
    }
    return "";
}
