// The remote configuration: when it is asked for, and what is taken from its reply.
#include "Online.h"
#include "runtime/files/Json.h"
#include "telemetry/PullManager.h"

namespace {

struct Configuration : testing::Test, Online {
    void SetUp() override { StartQuietly(); }
    PullManager& Pull() { return *Registry().PullManager; }
    bool PullsAfter(double seconds) {
        game.MoveCalendar(seconds);
        network->calls.clear();
        Pull().PerformPull();
        Pull().PerformPull();
        Wait();
        EXPECT_LE(network->To("/pull/").size(), 1u);
        return !network->To("/pull/").empty();
    }
};

// A valid rule with some of its values replaced: if a key occurs twice, the last value counts.
std::string Rule(const std::string& changes = "") {
    return R"({"dhigh":9,"mediation":"0","banshort":"TOP","banlong":"NONE","interunit":"1000000")" + changes +
           "}";
}

TEST_F(Configuration, RestsForHalfADayAfterASuccess) {
    EXPECT_FALSE(PullsAfter(7200));
    EXPECT_TRUE(PullsAfter(36'000));
    network->status = 500;
    EXPECT_TRUE(PullsAfter(-600)) << "the clock was set back";
    EXPECT_FALSE(PullsAfter(800));
    EXPECT_TRUE(PullsAfter(100)) << "a failure shortens the rest to five minutes since the success";
}

TEST_F(Configuration, TakesTheValuesThatLieInTheirRange) {
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {R"({"cc":" de "})", "_cachedRegion", R"("DE")"},
        {R"({"cc":"FRA"})", "_cachedRegion", R"("DE")"},
        {R"({"reg":"ca-qc "})", "_cachedSubRegion", R"("CA-QC")"},
        {R"({"reg":"SEVENTH"})", "_cachedSubRegion", R"("CA-QC")"},
        {R"({"reg":" "})", "_cachedSubRegion", R"("")"},
        {R"({"reviewDay":"30,-5,90"})", "_reviewOfferDays", "[30,0,90]"},
        {R"({"reviewDay":"30,,90"})", "_reviewOfferDays", "[60,90,120,240,360,540,720]"},
        {R"({"bi":1})", "_cachedIsThraskActive", "true"},
        {R"({"bi":2})", "_cachedIsThraskActive", "true"},
        {"{}", "_cachedIsWendleActive", "false"},
        {"{}", "_wendleEventBufferSize", "20"},
        {R"({"mwMode":3,"mwRefillAmount":7})", "_mwStandaloneRefillAmount", "7"},
        {R"({"mwMode":9,"mwRefillAmount":8})", "_mwStandaloneRefillAmount", "8"},
        {R"({"mwMode":3,"mwRefillAmount":11})", "_mwStandaloneRefillAmount", "8"},
        {"{}", "_mwMode", "1"},
        {R"({"mwCooldown":86400})", "_mwCooldownInSeconds", "86400"},
        {R"({"mwCooldown":86401})", "_mwCooldownInSeconds", "86400"},
    };
    for (const auto& [reply, field, value] : cases) {
        EXPECT_TRUE(Pull().ProcessPullResult(reply));
        EXPECT_NE(ToJson(Player()).find(std::string(field) + "\":" + value + ","), std::string::npos)
            << reply;
    }
    const std::string before = ToJson(Player());
    for (const char* nonsense : {"", "null", "<html>", "[]", R"({"st":"yes"})"})
        EXPECT_FALSE(Pull().ProcessPullResult(nonsense)) << nonsense;
    EXPECT_EQ(ToJson(Player()), before);
}

TEST_F(Configuration, OneInvalidRuleKeepsTheOldList) {
    const std::string both = R"({"adConfigs":[)" + Rule() + R"(],"nonPerAdConfigs":[)" + Rule() + "]}";
    ASSERT_TRUE(Pull().ProcessPullResult(both));
    const std::string rows = ToJson(Player()._monetizationConfigs);
    EXPECT_EQ(Player()._monetizationConfigs.at(0).interIntervals, std::vector{120});
    const std::string faults[] = {
        R"(,"banshort":"top")",     R"(,"banlong":null)",
        R"(,"mediation":"2")",      R"(,"dlow":10)",
        R"(,"interunit":"999999")", R"(,"mediation":" 1","interunit":")" + std::string(65, 'x') + '"'};
    for (const std::string& fault : faults) {
        const std::string list = "[" + Rule(R"(,"dhigh":5)") + "," + Rule(fault) + "]";
        EXPECT_TRUE(
            Pull().ProcessPullResult(R"({"adConfigs":)" + list + R"(,"nonPerAdConfigs":)" + list + "}"));
        EXPECT_EQ(ToJson(Player()._monetizationConfigs), rows) << fault;
        EXPECT_EQ(ToJson(Player()._monetizationConfigsNonPer), rows) << fault;
    }
    EXPECT_FALSE(Pull().ProcessPullResult(R"({"adConfigs":[)" + Rule(R"(,"mediation":null)") + "]}"));
    EXPECT_TRUE(Pull().ProcessPullResult("{}"));
    EXPECT_EQ(ToJson(Player()._monetizationConfigs), rows);
    EXPECT_TRUE(Player()._monetizationConfigsNonPer.empty());
}

TEST_F(Configuration, ASlipOfTheOwnerIsNamed) {
    const std::pair<const char*, const char*> cases[] = {
        {R"(,"interinterval":120)", "adConfigs: interinterval: no text in quotes"},
        {R"(,"banlong":"bottom")", "in rule 2 banlong must be"},
        {R"(,"interunit":"99")", "in rule 2 interunit must be"},
        {R"(,"dlow":10)", "in rule 2 dlow must be"},
        {R"(,"dlow":9)", "covers no day"}};
    for (const auto& [slip, complaint] : cases) {
        std::string said;
        Log::SetReceiver([&](LogLevel, std::string_view line) { said += line; });
        Pull().ProcessPullResult(R"({"adConfigs":[)" + Rule() + "," + Rule(slip) + "]}");
        Log::SetReceiver({});
        EXPECT_NE(said.find(complaint), std::string::npos) << said;
    }
}

TEST_F(Configuration, ADevelopersPullEscapesWhatWasTypedAndDoesNotCount) {
    const int lastSuccess = Player()._lastPullSuccessEpoch;
    network->configuration = R"({"abTestId":7})";
    PullQuery query = PullQuery::Real();
    query.region = "a&b";
    query.subRegion = "c d";
    query.overrideServerCountry = true;
    std::string printed;
    Pull().Debug_FakeInfoPull(PullType::REGULAR, query, [&](const std::string& data) { printed = data; });
    Wait();
    EXPECT_TRUE(printed.starts_with("\n\nRequest result: SUCCESS.\n\nReply:\n " + network->configuration))
        << printed;
    EXPECT_TRUE(printed.ends_with("&debugcountry=a%26b&debugregion=c%20d")) << printed;
    EXPECT_EQ(Player()._cachedAbTestId, "7");
    EXPECT_EQ(Player()._lastPullSuccessEpoch, lastSuccess);
}

}  // namespace
