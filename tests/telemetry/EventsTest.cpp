// What the events of the event service say.
#include "Online.h"
#include "ads/AdData.h"
#include "ads/AdType.h"
#include "endgame/InGameStatistics.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneysManager.h"
#include "modes/leaderboards/HighScoreType.h"
#include "modes/masters/MastersWayManager.h"
#include "runtime/files/Json.h"
#include "telemetry/wendle/WendleFeatureCategory.h"

namespace {

struct EventData : testing::Test, Online {
    void SetUp() override {
        network->configuration = R"({"st":0,"mwMode":1})";
        StartQuietly();
    }
    std::string Newest() { return StoredEvents().back().data; }
    std::string Value(const char* key) { return JsonValue::Parse(Newest()).Find(key)->text; }
    std::string Uuid() { return R"("game_uuid":")" + CurrentGame()->Uuid + '"'; }
};

TEST_F(EventData, AMastersWayLevelIsReportedOnlyAsItIsCompleted) {
    Events().ClearAllEvents();
    for (const int challenge : {0, 1, 2, 2, 3}) {
        Registry().MastersWayManager->GameWon(GameStartupData::SetMastersWayChallenge(
            StartGameOrigin::MASTERS_WAY, SolitaireType::KLONDIKE_1_CARD, 12, challenge));
    }
    ASSERT_EQ(NamesOf(StoredEvents()), Texts{"masters_way_level_unlocked"});
    EXPECT_TRUE(Newest().ends_with(R"("camp_level":13})")) << Newest();
}

TEST_F(EventData, AMastersWayChallengeEndsWithItsOwnDifficulty) {
    const auto play = [&](int level) {
        Registry().MastersWayManager->StartMastersWayGame(SolitaireType::KLONDIKE_1_CARD, level, 1);
        Wait(6);
        game.CloseWindows();
        game.Game().MoveWasAttempted();
    };
    play(200);
    game.Stop();
    game.Start();
    play(0);
    play(200);

    Texts starts, ends;
    for (const WendleEvent& event : StoredEvents()) {
        if (event.event_name == "masters_way_start") starts.push_back(event.data);
        if (event.event_name == "masters_way_end") ends.push_back(event.data);
    }
    ASSERT_EQ(starts.size(), 3u);
    ASSERT_EQ(ends.size(), 2u);
    EXPECT_NE(starts[1].find(R"("camp_level":0,"camp_challenge_int":1,"camp_level_diff":1,)"),
              std::string::npos);
    // The first was resumed after a restart, and both were left for a challenge of another level.
    for (size_t i = 0; i < ends.size(); ++i)
        EXPECT_EQ(ends[i], starts[i].substr(0, starts[i].size() - 1) + R"(,"result":"LOST"})");
}

TEST_F(EventData, ADailyChallengeBringsItsOwnEventsAlong) {
    constexpr int DATE = 2459683;
    game.DealQuickly(GameStartupData::SetDailyChallenge(StartGameOrigin::DAILY_MENU,
                                                        SolitaireType::SPIDER_SUIT1, DATE, 1));
    Events().ClearAllEvents();
    Events().SendGameStartedEvent();
    InGameStatistics stats = *game.Game().InGameStats;
    stats.Timer = 100'000;
    stats.Moves = 7;
    Events().SendNoMoreMovesEvent(stats);
    Events().SendGameEndedEvent(stats, false, true, nullptr);
    GameStartupData entered = *CurrentGame();
    ++entered.DailyChallengeDate;
    Events().SendDailyChallengeEnteredLeaderboardEvent(HighScoreType::TIME, 3, entered);

    const auto events = StoredEvents();
    ASSERT_EQ(NamesOf(events), (Texts{"game_start", "daily_challenge_start", "game_no_more_moves", "game_end",
                                      "daily_challenge_end", "daily_challenge_entered_leaderboard"}));
    const std::string type = "{" + Uuid() + R"(,"game_family":"SPIDER","game_type":"SPIDER_SUIT1",)";
    const std::string seed = R"("game_seed":")" + std::to_string(CurrentGame()->SeedNumber) + '"';
    const std::string props = type + seed +
                              R"(,"mode":"DAILY_CHALLENGE","orientation":"PORTRAIT","is_loaded":false,)"
                              R"("is_autoplay":false,"wands_available":0,"magic_wand_mode":"OFF",)";
    EXPECT_EQ(events[0].data, props + R"("source":"DAILY_MENU"})");
    EXPECT_EQ(
        events[2].data,
        props + R"("duration":100000,"moves":7,"hints_used":0,"undos_used":0,"recycles":0,"wands_used":0})");
    EXPECT_LE(JsonValue::Parse(events[3].data).Find("duration")->Integer(), 10'800);
    EXPECT_EQ(events[4].data,
              type + R"("camp_date":"2022-04-14","camp_level":1,)" + seed + R"(,"result":"WON"})");
    EXPECT_EQ(events[5].data, type + R"("camp_date":"2022-04-15","camp_level":1,)" + seed +
                                  R"(,"leaderboard_type":"TIME","rank":3})");
}

TEST_F(EventData, TheResultOfAGameFollowsWhatComesNext) {
    auto restart = std::make_shared<GameStartupData>(), chapter = std::make_shared<GameStartupData>();
    restart->SaveSlot = chapter->SaveSlot = SaveSlotType::RESTART;
    chapter->OnboardingChapterNumber = 0;
    const std::tuple<bool, bool, GameStartupDataPtr, const char*> cases[] = {
        {true, true, chapter, "ONBOARDING"},
        {true, true, restart, "RESTART"},
        {true, true, nullptr, "AUTOCOMPLETE"},
        {false, true, nullptr, "WON"},
        {false, false, CurrentGame(), "LOST"}};
    for (const auto& [isAutocomplete, isWon, next, result] : cases) {
        Events().SendGameEndedEvent(*game.Game().InGameStats, isAutocomplete, isWon, next);
        EXPECT_EQ(Value("result"), result);
    }
}

TEST_F(EventData, Journeys) {
    Registry().JourneysManager->SetCurrentJourneyAndGetId();
    JourneyLevel level;
    level.Objective.RestrictingTime = true;
    level.Objective.MaxTimeAllowed = 90.5f;
    Events().SendJourneyLevelChangeEvent(level);
    EXPECT_EQ(Value("camp_id"), "WORLD_VOYAGE");
    EXPECT_EQ(Value("camp_level_time"), "90");
    EXPECT_EQ(Value("camp_level_moves"), "-1");
    Events().SendJourneyEndEvent(WendleEventManager::GAME_LOST, 4, 99);
    EXPECT_EQ(StoredEvents().size(), 1u) << "an unknown journey fails quietly";
}

TEST_F(EventData, AWonJourneyLevelIsReportedBeforeTheNextOneIsSetUp) {
    JourneysManager& journeys = *Registry().JourneysManager;
    journeys.DisplayJourney(SolitaireType::KLONDIKE_1_CARD);
    for (int part = 0; part < 2; ++part) {
        Wait(5);
        game.Press("Continue");
    }
    Wait(4);
    journeys.StartJourneyLevel(0);
    Wait(6);
    game.CloseWindows();
    game.WinQuickly(20);

    std::vector<WendleEvent> events = StoredEvents();
    std::erase_if(events, [](const WendleEvent& event) { return event.event_name.starts_with("ad_"); });
    ASSERT_EQ(NamesOf(events),
              (Texts{"journey_start", "game_start", "journey_level_start", "game_end", "journey_level_end"}));
    EXPECT_EQ(Value("camp_level"), "0");
    EXPECT_EQ(Value("game_uuid"), CurrentGame()->Uuid);
    EXPECT_EQ(Value("result"), "WON");
}

TEST_F(EventData, AnAdvertisementIsCopiedFromItsRecord) {
    AdData ad;
    ad.adType = AdType::BANNER;
    ad.solType = static_cast<SolitaireType>(250);
    ad.rewardAmount = 3;
    ad.loadStartTimeSess = 9;
    ad.showStartTimeEpoch = 100;
    ad.showCloseTimeEpoch = 112;
    ad.revMicro = (int64_t{1} << 32) + 5;
    ad.precision = "Estimated";
    ad.source = AdNetwork::META_BIDDING;
    Events().SendAdOutcomeEvent(ad);
    const std::pair<const char*, const char*> values[] = {
        {"game_family", "UNKNOWN"}, {"format", "BANNER"},      {"reward_amount", "0"},
        {"load_duration", "0"},     {"running_time", "12"},    {"rev_micro", "5"},
        {"precision", "ESTIMATED"}, {"source", "META_BIDDING"}};
    for (const auto& [key, value] : values) EXPECT_EQ(Value(key), value) << key;
}

TEST_F(EventData, OnlyAWandWithoutAMoveIsThrottled) {
    const std::tuple<double, const char*, size_t> presses[] = {{0, "NO_ACTION", 1},
                                                               {1, "NO_ACTION", 1},
                                                               {0, "SUCCESS", 2},
                                                               {1, "NO_ACTION", 3},
                                                               {-3600, "NO_ACTION", 4}};
    for (const auto& [seconds, result, queued] : presses) {
        game.MoveCalendar(seconds);
        Events().SendFeatureUse(WendleFeatureCategory::FEATURE, "MW_MENU_BAR", result);
        EXPECT_EQ(StoredEvents().size(), queued);
    }
}

TEST_F(EventData, TheServersClockIsToldOnlyWhenFarAhead) {
    for (const auto& [difference, told] : {std::pair(120, 0), std::pair(121, 121), std::pair(-500, 0)}) {
        Player()._secondsDiffFromServer = difference;
        Events().SendAppLaunchEvent();
        EXPECT_EQ(StoredEvents().back().s_p.time_diff, told);
    }
}

}  // namespace
