// The whole way from the player's moves to a real server.
#include "Online.h"
#include "assist/MagicWandMode.h"
#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "harness/LocalServer.h"
#include "runtime/base/Encoding.h"

namespace {

constexpr const char* SWITCHED_ON = R"({"bi":1,"st":1,"stb":20,"stm":100,"cc":"de","reg":"by","abTestId":5})";

void Connect(TestGame& game, const LocalServer& server) {
    game.Setting("PROD_PULL_URL", server.base);
    game.Setting("PULL_API_KEY", "pull key");
    game.Setting("PROD_WENDLE_EVENTS_SENDER_URL", server.base + "/wendle/events/");
    game.Setting("WENDLE_API_KEY", "event key");
    game.Setting("THRASK_KAFKA_URL", server.base + "/topics/");
    game.Setting("THRASK_KAFKA_PASSWORD", "secret");
}

void Wait(TestGame& game, double seconds) { game.Advance(seconds, TestGame::LONG_FRAME); }

void LeaveAndComeBack(TestGame& game, double seconds) {
    game.Suspend();
    game.MoveCalendar(seconds);
    game.Resume();
    Wait(game, 1);
}

TEST(DaysOfPlay, WithoutSettingsNothingLeavesAndTheWandIsThere) {
    TestGame game;
    game.Start();
    game.WinGames(SolitaireType::EASY_GOLF);
    LeaveAndComeBack(game, 86'400);
    game.WinGames(SolitaireType::EASY_GOLF);
    EXPECT_EQ(Player()._mwModeAtGameStart, MagicWandMode::MENU_BAR);
    EXPECT_EQ(Player()._numberOfThraskPulls, 2);
    EXPECT_FALSE(Player()._cachedIsWendleActive || Player()._cachedIsThraskActive);
    game.Stop();
    EXPECT_TRUE(game.network->sent.empty());
}

TEST(DaysOfPlay, TheServerReceivesTwoDays) {
    LocalServer server([](const ServedRequest&) { return ServerReply::Ok(SWITCHED_ON); });
    TestGame game;
    Connect(game, server);
    game.Start();
    Wait(game, 7);
    game.WinGames(SolitaireType::EASY_GOLF, 2);
    LeaveAndComeBack(game, 86'400);
    game.WinGames(SolitaireType::EASY_GOLF);
    LeaveAndComeBack(game, 1);

    const std::string pid = std::to_string(Player()._longPlayerId);
    Texts pulls, games, reasons;
    std::set<std::string> uuids;
    std::map<std::string, Texts> days;
    const size_t dailyColumns = 271 + 4 * EnumMembers<SolitaireType>().size();
    for (ServedRequest request : server.Requests()) {
        if (request.path == "/solitaire/pull/v1") {
            EXPECT_EQ(request.method + request.headers["x-api-key"], "GETpull key");
            // The parameter for personalised advertisements is left out, since the tests of ads cover it.
            pulls.push_back(request.query.erase(request.query.find("&g="), 4));
        } else if (request.path == "/wendle/events/v1") {
            EXPECT_EQ(request.query, "in=181&ap=0");
            EXPECT_NE(
                request.text.find("X-Internal-Compression: gzip\r\nContent-Type: application/octet-stream\r\n"
                                  "x-our-app: 0\r\nx-api-key: event key\r\n"),
                std::string::npos);
            for (const WendleEvent& event : Unpacked(request.body)) {
                EXPECT_TRUE(uuids.insert(event.uuid).second) << event.event_name << " came twice";
                EXPECT_EQ(event.s_p.player_id, pid);
                for (const char* kind : {"app_", "session_", "game_start", "game_end"}) {
                    if (event.event_name.starts_with(kind))
                        games.push_back(event.date_utc.substr(8) + event.event_name);
                }
            }
        } else {
            EXPECT_EQ(request.headers["authorization"], "Basic " + ToBase64("corvelapp:secret"));
            EXPECT_EQ(request.headers["content-type"], "application/vnd.kafka.json.v2+json");
            for (const PostedRecord& record : PostedRecords(request.body)) {
                const bool isDaily = request.path == "/topics/daily-v4-a0";
                EXPECT_TRUE(isDaily || request.path == "/topics/metadata-v4-a0") << request.path;
                ASSERT_EQ(record.columns.size(), isDaily ? dailyColumns : 47u);
                EXPECT_EQ(record.columns[0] + "," + record.columns[1], "4," + pid);
                if (isDaily) days[record.key] = record.columns;
                if (!isDaily) reasons.push_back(record.columns[2]);
            }
        }
    }
    EXPECT_EQ(pulls, (Texts{"p=" + pid + "&a=0&i=181&n=0&r=WW&r2=WW&pd=0&ed=20458&ab=0&or=1&ju=1&d=0",
                            "p=" + pid + "&a=0&i=181&n=1&r=DE&r2=BY&pd=1&ed=20459&ab=5&or=1&ju=1&d=0"}));
    EXPECT_EQ(games, (Texts{"05app_launch", "05session_start", "05game_start", "05game_end", "05game_start",
                            "05game_end", "05session_end", "06session_start", "06game_start", "06game_end",
                            "06session_end"}));
    EXPECT_EQ(reasons, (Texts{"0", "2"}));
    ASSERT_EQ(days.size(), 2u);
    // Player day, country, deals today, plays and wins in all and today; Easy Golf's plays in all and today.
    const auto figures = [](const Texts& line) {
        std::string text;
        for (const size_t column : {4, 8, 10, 11, 12, 13, 14, 339, 341}) text += line[column] + " ";
        return text;
    };
    EXPECT_EQ(figures(days[pid + "0"]), "0 DE 3 2 2 2 2 2 2 ");
    EXPECT_EQ(figures(days[pid + "1"]), "1 DE 1 3 1 3 1 3 1 ");
}

TEST(DaysOfPlay, ServersThatMisbehaveAndAKillLoseNothing) {
    std::atomic<int> mood = 0;
    LocalServer server([&](const ServedRequest& request) {
        if (request.method == "GET") return ServerReply::Ok(SWITCHED_ON);
        const ServerReply replies[] = {ServerReply::Drop(), ServerReply::Status(503),
                                       ServerReply{"nonsense\r\n"}, ServerReply::Hang(), ServerReply::Ok("")};
        return replies[mood];
    });
    const std::filesystem::path killed = testing::TempDir() + "killed" + std::to_string(::getpid());
    {
        TestGame game;
        Connect(game, server);
        game.Start();
        for (; mood < 3; ++mood) LeaveAndComeBack(game, 1);
        game.WinGames(SolitaireType::EASY_GOLF);
        LeaveAndComeBack(game, 1);
        // What is on the disk now is all that a kill would leave.
        Workers::WaitForAll();
        copy(game.folder, killed, std::filesystem::copy_options::recursive);
    }
    const size_t refused = server.Requests().size();
    mood = 4;
    TestGame game({.folder = killed});
    Connect(game, server);
    game.Start();
    LeaveAndComeBack(game, 1);
    Texts names;
    std::string wins;
    for (const std::vector<ServedRequest> all = server.Requests();
         const ServedRequest& request : std::span(all).subspan(refused)) {
        if (request.path.starts_with("/wendle"))
            std::ranges::copy(NamesOf(Unpacked(request.body)), std::back_inserter(names));
        if (request.path.starts_with("/topics/daily")) wins = PostedRecords(request.body).at(0).columns[14];
    }
    EXPECT_EQ(std::ranges::count(names, "app_launch"), 2);
    EXPECT_EQ(std::ranges::count(names, "game_end"), 1);
    EXPECT_EQ(std::ranges::count(names, "session_end"), 5);
    EXPECT_EQ(wins, "1");
    game.Stop();
    remove_all(killed);
}

}  // namespace
