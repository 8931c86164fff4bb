#include <atomic>

#include "Challenger.h"
#include "core/EditionSettings.h"
#include "endgame/EndGameNotificationData.h"
#include "endgame/statistics/StatisticsManager.h"
#include "harness/LocalServer.h"
#include "localization/Language.h"
#include "modes/daily/DailyChallengeManager.h"
#include "modes/leaderboards/HighScoreType.h"
#include "modes/leaderboards/LeaderboardManager.h"
#include "modes/leaderboards/LeaderboardReplies.h"
#include "modes/leaderboards/ServerCommunication.h"
#include "runtime/base/Encoding.h"
#include "runtime/base/Log.h"
#include "ui/device/MobileTechManager.h"
#include "ui/windowing/WindowType.h"

namespace {

using enum EndGameNotificationType;

constexpr const char* SALT = "fifteen letters";

std::string Field(const ServedRequest& request, const std::string& name) {
    const std::string query = "&" + request.query;
    const size_t start = query.find("&" + name + "=") + name.size() + 2;
    return query.substr(start, query.find('&', start) - start);
}

bool IsSigned(const ServedRequest& request) {
    std::string text;
    for (const char* name : {"d", "u", "v0", "v1", "v2"}) text += Field(request, name);
    return Field(request, "h") == Md5(text + SALT);
}

struct Leaderboards : Challenger {
    void StartOnline() {
        game.Setting("SERVER_LEADERBOARDS_URL_PREFIX", server.base + "/scripts/");
        game.Setting("HASH_KEY_TO_SERVER", SALT);
        Start();
    }
    void Answer(ServerReply next) {
        const std::lock_guard guard(lock);
        reply = std::move(next);
    }
    void WinChallenge() {
        game.DealQuickly(
            GameStartupData::SetDailyChallenge(StartGameOrigin::DAILY_MENU, TYPE, today.ChallengeDate, 0));
        game.WinQuickly();
        game.Frame();
    }
    void Send() { Registry().ServerCommunication->CheckIfHighscore("0", 1, 1, "Ann", 1, 1, 1, today); }
    void Fetch() { Registry().LeaderboardManager->DisplayLeaderboard(HighScoreType::SCORE, today); }
    const EndGameNotificationData& Message() const { return *Result().Notifications.at(0); }
    static int Entries(SolitaireType type) {
        return Registry().StatisticsManager->GetGameStatistics(type)->_intTotalDailyLeaderboardEnter;
    }

    const DailyChallengeData today{TYPE, Day(2026, 1, 5), 0, {}};
    std::mutex lock;
    ServerReply reply = ServerReply::Ok("2~0~7");
    LocalServer server{[this](const ServedRequest& request) {
        const std::lock_guard guard(lock);
        return request.path.ends_with("addscore.php") && !IsSigned(request) ? ServerReply::Status(403)
                                                                            : reply;
    }};
};

TEST_F(Leaderboards, AWinIsSentSignedAndItsPlacesLeadToTheBoards) {
    StartOnline();
    game.Manager().GameManagerData._playerName += "@gmail.com";  // the end of a mail address isn't sent
    WinChallenge();
    ASSERT_EQ(Message().NotificationType, LEADERBOARD_ENTRY);
    ASSERT_EQ(Message().LeaderboardEntriesData.size(), 2U);
    EXPECT_EQ(Message().LeaderboardEntriesData[1].first, HighScoreType::TIME);
    EXPECT_EQ(Entries(TYPE), 1);
    const ServedRequest sent = server.Requests().at(0);
    const auto number = [](auto value) { return std::to_string(static_cast<int>(value)); };
    EXPECT_EQ(sent.path, "/scripts/v1/addscore.php");
    EXPECT_EQ(sent.query, "a=0&g=" + number(TYPE) + "&u=" + number(game.Manager().PlayerId()) +
                              "&n=Ann%20%26%20Bo&v0=" + number(Result().TotalScore) +
                              "&v1=" + number(Result().Moves) + "&v2=" + number(Result().Time) +
                              "&r=" + Field(sent, "r") + "&d=2461045&l=0&h=" + Field(sent, "h") +
                              "&i=" + Field(sent, "i"));

    Answer(ServerReply::Ok("<size=900>Eve\n~9000~3~~Mo~77~1~~Tim~65~1"));
    SkipToResult();
    ASSERT_TRUE(game.StepUntil([&] { return CanPress("Leaderboard"); }, 30, TestGame::LONG_FRAME));
    Press("Leaderboard");
    EXPECT_EQ(server.Requests().at(1).path, "/scripts/v1/getscore.php");
    Press("Moves");
    EXPECT_TRUE(game.Shows("Mo") && game.Shows("77"));
    Press("Time");
    EXPECT_TRUE(game.Shows("Tim") && game.Shows("1:05"));
    Press("Score");
    EXPECT_EQ(std::ranges::count(game.Texts(), "<size=900>Eve"), 1);
    EXPECT_EQ(game.errors, std::vector<std::string>{});
}

TEST_F(Leaderboards, EveryOtherReplyHasItsMessage) {
    StartOnline();
    WinChallenge();
    const std::pair<ServerReply, EndGameNotificationType> cases[] = {
        {ServerReply::Ok("0~0~-1"), DAILY_CHALLENGE_SOLVED},
        {ServerReply::Ok("UPGRADE"), APP_UPGRADE_REQUIRE},
        {ServerReply::Ok(" upgrade"), LOADING_LEADERBOARD_FAILED},
        {ServerReply::Ok("!3~0~12"), LOADING_LEADERBOARD_FAILED},
        {ServerReply::Ok("3~0"), LOADING_LEADERBOARD_FAILED},
        {ServerReply::Ok("3~0~1~"), LOADING_LEADERBOARD_FAILED},
        {ServerReply::Ok("1~4294967297~1"), LOADING_LEADERBOARD_FAILED},
        {ServerReply::Ok(""), LOADING_LEADERBOARD_NO_INTERNET},
        {ServerReply::Status(500, "1~1~1"), LOADING_LEADERBOARD_NO_INTERNET},
        {ServerReply::Drop(), LOADING_LEADERBOARD_NO_INTERNET},
    };
    for (const auto& [answer, message] : cases) {
        Result().Notifications.clear();
        Answer(answer);
        Send();
        Wait(0.5);
        EXPECT_EQ(Message().NotificationType, message) << answer.text;
    }
    EXPECT_EQ(Entries(TYPE), 1);
}

TEST_F(Leaderboards, ASilentServerHoldsNothingUp) {
    Answer(ServerReply::Hang());
    StartOnline();
    WinChallenge();
    EXPECT_TRUE(game.Windows().IsWindowOpen(WindowType::END_GAME));
    EXPECT_TRUE(Registry().DailyChallengeManager->GetSolvedChallengeStats(TYPE, today.ChallengeDate, 0));
    Fetch();
    Wait(1);
    EXPECT_TRUE(game.Shows("Loading"));
    game.Advance(31, 1);
    EXPECT_EQ(Message().NotificationType, LOADING_LEADERBOARD_NO_INTERNET);
    EXPECT_TRUE(game.Shows("Could not load") && game.Shows("connection"));
}

TEST_F(Leaderboards, WithoutAServerThePlayersConnectionIsNotBlamed) {
    Start();
    Fetch();
    Wait(1);
    EXPECT_TRUE(game.Shows("Could not load"));
    EXPECT_FALSE(game.Shows("connection"));
}

TEST_F(Leaderboards, OnlyTheLatestFetchIsAnswered) {
    Answer(ServerReply::Hang());
    StartOnline();
    Fetch();
    Wait(1);
    Press("Close");
    Answer(ServerReply::Ok("Eve~9000~3"));
    Fetch();
    game.Advance(31, 1);
    EXPECT_TRUE(game.Shows("Eve"));
    EXPECT_FALSE(game.Shows("Your Score"));
}

TEST_F(Leaderboards, NamesFromTheRightReadRightlyInEveryLanguage) {
    Answer(ServerReply::Ok("נועה 12~9~1~نور 47~8~1~Ann 35~7~1~ימינונא~6~1"));
    StartOnline();
    for (const Language language : {Language::ENGLISH, Language::HEBREW, Language::ARABIC}) {
        game.ChooseLanguage(language);
        Fetch();
        Wait(1);
        // A field that draws from the right must get the digits back to front.
        EXPECT_TRUE(game.Shows("נועה 21"));
        EXPECT_TRUE(game.Shows("\uFEE7\uFEEE\uFEAD 74"));
        EXPECT_TRUE(game.Shows("Ann 35"));
        EXPECT_TRUE(game.Shows(language == Language::HEBREW ? "אנונימי" : "Anonymous"));
        game.CloseWindows();
    }
}

TEST_F(Leaderboards, TestModesChooseTheirScripts) {
    StartOnline();
    WinChallenge();
    const std::tuple<int, const char*, const char*> cases[] = {
        {2, "/scripts/test/addscoretimeout.php", "/scripts/test/getscoretimeout.php"},
        {3, "/scripts/test/addscorenohiscore.php", "/scripts/test/getscore.php"},
        {6, "/scripts/v1/addscore.php", "/scripts/v1/getscore.php"},
    };
    for (const auto& [mode, add, get] : cases) {
        Registry().ServerCommunication->SetLeaderboardTestMode(mode);
        Send();
        Wait(0.5);
        EXPECT_EQ(server.Requests().back().path, add);
        Fetch();
        Wait(0.5);
        EXPECT_EQ(server.Requests().back().path, get);
    }
}

TEST_F(Leaderboards, ThePlayersNameIsLoggedInDevelopmentBuildsOnly) {
    StartOnline();
    Registry().ServerCommunication->SetLeaderboardTestMode(1);
    const auto count = std::make_shared<std::atomic<int>>(0);
    Log::SetReceiver(
        [count](LogLevel, std::string_view line) { *count += line.find("&n=Ann") != line.npos; });
    for (const bool isDevelopmentBuild : {false, true}) {
        game.device->developmentBuild = isDevelopmentBuild;
        Send();
        Wait(0.5);
        EXPECT_EQ(count->load(), isDevelopmentBuild ? 1 : 0);
    }
}

TEST_F(Leaderboards, ALateReplyIsBookedWithItsOwnGame) {
    Start();
    WinChallenge();
    EXPECT_EQ(Message().NotificationType, DAILY_CHALLENGE_SOLVED) << "there is no server to be away";
    EXPECT_TRUE(game.network->sent.empty()) << "there is no address";

    const SubmittedWin win{Current(), game.Screen().EndGameUiData};
    game.WinGames(SolitaireType::EASY_GOLF);
    const size_t messages = Result().Notifications.size();
    Registry().LeaderboardManager->NotifyPlayerAboutDailyChallengeHighscores(true, false, "1~1~1", win);
    EXPECT_EQ(Entries(TYPE), 1);
    EXPECT_EQ(Entries(SolitaireType::EASY_GOLF), 0);
    EXPECT_EQ(Result().Notifications.size(), messages);
}

TEST_F(Leaderboards, TheMailToTheMakersCarriesTheCountrysNumber) {
    Start();
    ServerCommunication& client = *Registry().ServerCommunication;
    for (const auto& [region, number] :
         {std::pair{"us", "0"}, {"Ukraine", "2"}, {"BG", "69"}, {"G", "999"}, {"TH", "91"}}) {
        game.Manager().GameManagerData._cachedRegion = region;
        EXPECT_EQ(client.GetCountryCode(), number) << region;
    }
    bool hasFailed = false;
    game.device->canOpen = false;
    client.OpenEmailForFeedback(
        "A&B", [&] { hasFailed = true; }, true);
    EXPECT_TRUE(hasFailed);
    EXPECT_EQ(game.device->opened.at(0), "mailto:" + EditionSettings::Current().SUPPORT_EMAIL_ADDRESS +
                                             "?subject=A%26B%20%28" + CorvelCommon::GetApplicationCode() +
                                             ",91," + game.device->versionText + "%2CTest%20phone%2C" +
                                             std::to_string(Registry().MobileTechManager->AndroidApiLevel()) +
                                             ")&body=");
}

TEST(LeaderboardLines, PlacesRanksAndThePlayersOwnLine) {
    LeaderboardUiData data;
    data.PlayerName = "Ann";
    data.MaxRank = 50;
    data.DailyChallengeSolvedStats.Score = 480;
    std::string many;
    for (int i = 0; i < 110; ++i) many += "Bo~5~1~";
    data.AllHighscores = {"Ann~500~0~Bo~500~75~Ann~480~x~Ann~480~7~Cy~470~2~Di~460~2~Ed~9999999999~2~Flo~1",
                          many};
    std::string told;
    for (const HighscoreLine& line : ReadLines(data, HighScoreType::SCORE))
        told += line.placeText + " " + line.value + " " + std::to_string(line.rank) +
                (line.isOwn ? " own|" : "|");
    EXPECT_EQ(told, "1 500 1|-- 500 50|2 480 1 own|-- 480 7|3 470 2|6 460 2|7  2|");
    EXPECT_EQ(ReadLines(data, HighScoreType::MOVES).size(), 100U);
    EXPECT_TRUE(ReadLines(data, HighScoreType::TIME).empty());
}

}  // namespace
