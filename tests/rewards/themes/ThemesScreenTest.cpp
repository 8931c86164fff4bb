#include "Climber.h"
#include "core/Constants.h"
#include "engine/cards/Card.h"
#include "engine/cards/Suit.h"
#include "rewards/themes/ThemesItemUiData.h"
#include "rewards/windows/themes/ThemesItemUIConnector.h"
#include "storage/SaveLoadManager.h"
#include "storage/options/OptionType.h"
#include "telemetry/wendle/WendleEvent.h"

using enum WindowType;

namespace {

struct ThemesScreen : testing::Test, Climber {
    ThemesScreen() {
        game.Setting("PROD_PULL_URL", "https://pull.example");
        game.Setting("PROD_WENDLE_EVENTS_SENDER_URL", "https://events.example/");
        // Events are switched on, and stay stored since their server is away.
        game.network->answer = [](const HttpRequest& request) {
            if (!request.address.starts_with("https://pull")) return HttpReply();
            return HttpReply{HttpOutcome::SUCCESS, 200, "", R"({"bi":1,"st":1,"stb":20,"stm":100})"};
        };
        Start();
    }
    Names ReportedChanges() {
        game.Suspend();
        game.Resume();
        Names changes;
        for (const WendleEvent& event : Registry().SaveLoadManager->LoadWendleEventsList()) {
            if (event.data.find("THEME_CHANGE") == std::string::npos) continue;
            const JsonValue data = JsonValue::Parse(event.data);
            changes.push_back(data.Find("sub_category")->text + " " + data.Find("result")->text);
        }
        return changes;
    }
    // The name of the item that the golden frame lies on.
    std::string Framed() { return game.Windows().uiAreaRT->Find("In use")->Parent()->Name(); }
};

TEST_F(ThemesScreen, OnlyAnOwnedItemThatIsNotInUseIsPreviewed) {
    SetWins(4);
    OpenThemes();
    EXPECT_TRUE(game.Shows("6 more wins"));
    for (const char* missing : {"Item605", "Item628"}) EXPECT_FALSE(Offers(missing)) << missing;
    for (const char* inert : {"Item629", "Item604"}) {
        Press(inert);
        EXPECT_EQ(game.OpenWindows(), Open{THEMES}) << inert;
    }
    Press("CardSets", 0);
    Press("Item600");
    EXPECT_EQ(game.OpenWindows(), Open{THEMES}) << "during the change of tabs";

    Press("Item20");
    EXPECT_TRUE(game.Shows("Scorpion"));
    Press("Cancel");
    Press("Close");
    EXPECT_EQ(Settings().CardFrontId, 19);
    EXPECT_EQ(ReportedChanges(), Names{});
}

TEST_F(ThemesScreen, AnItemOfEachKindIsSetCountedAndReported) {
    for (const auto& [tab, item] :
         {std::pair{"Backgrounds", "Item601"}, {"CardSets", "Item0"}, {"CardBacks", "Item302"}}) {
        OpenThemes();
        Press(tab);
        Press(item);
        EXPECT_FALSE(game.Shows("Scorpion"));
        Press("Set");
        EXPECT_EQ(game.OpenWindows(), Open{});
    }
    EXPECT_EQ(game.Screen().GetCardSprite(Suit::HEART, Rank::ACE, true)->Name(), "cards/fronts/0/AH.svg");
    EXPECT_EQ(Counters()._backgroundChangedTimes, 1);
    EXPECT_EQ(Counters()._cardFrontChangedTimes, 1);
    EXPECT_EQ(Counters()._cardBackChangedTimes, 1);
    EXPECT_EQ(ReportedChanges(), (Names{"BACKGROUND 601", "CARD_SET 0", "CARD_BACK 302"}));
    OpenThemes(ThemesItemType::CARD_FRONT);
    EXPECT_EQ(Framed(), "Item0");
}

TEST_F(ThemesScreen, OpensAtTheItemInUse) {
    SetWins(898);
    Ladder().Debug_ClaimAllUnlockedRewards();
    Settings().ChangeVisualOption(OptionType::BACKGROUND, 620);
    OpenThemes();
    EXPECT_TRUE(game.PlaceToTouch(*game.Windows().uiAreaRT->Find("Item620")));
    EXPECT_FALSE(game.PlaceToTouch(*game.Windows().uiAreaRT->Find("Item629")));
}

TEST_F(ThemesScreen, DarkModeCoversTheChoiceAndGivesItBack) {
    Settings().ChangeVisualOption(OptionType::BACKGROUND, 602);
    OpenThemes();
    Press("DarkMode");
    Press("Cancel");
    EXPECT_FALSE(Settings().DarkMode);
    Press("DarkMode");
    Press("Set", 1);
    EXPECT_EQ(Settings().BackgroundId, 628);
    EXPECT_EQ(game.OpenWindows(), Open{THEMES});
    EXPECT_FALSE(Offers("Item600"));
    Press("Close");

    OpenThemes();
    EXPECT_EQ(Framed(), "Item602");
    Press("DarkMode", 1);
    EXPECT_EQ(Settings().BackgroundId, 602);
    EXPECT_TRUE(Offers("Item600"));
    game.PressKey(Key::ESCAPE);
    game.Frame();
    EXPECT_EQ(game.OpenWindows(), Open{});
    EXPECT_EQ(ReportedChanges(), (Names{"DARK_MODE True", "DARK_MODE False"}));
}

TEST_F(ThemesScreen, EveryItemHasPicturesOfItsOwn) {
    for (const ThemesItemSetup& setup : Constants::THEMES_ITEMS_SETUP) {
        ThemesItemUiData item(1, ThemesRewardState::CLAIMED, setup);
        game.Screen().SetThemesItemPreviewUiDataForNewLevel(item);
        ASSERT_EQ(item.PreviewSprites.size(), setup.ItemType == ThemesItemType::CARD_FRONT ? 5u : 1u)
            << setup.ItemId;
        EXPECT_NE(item.PreviewSprites.front()->Name().find("/" + std::to_string(setup.ItemId)),
                  std::string::npos)
            << setup.ItemId;
    }
}

TEST(Themes, TheSignOfAnAdvertisementNeedsAdvertising) {
    for (const bool hasAds : {false, true}) {
        TestGame game;
        game.Setting("AdmobDefaultRewardedAdId", hasAds ? "1000001" : "");
        game.Start();
        game.Open(THEMES);
        int claims = 0;
        for (const ThemesItemUIConnector* item :
             game.Windows().uiAreaRT->GetAllBelow<ThemesItemUIConnector>()) {
            if (!item->claim.object) continue;
            ++claims;
            EXPECT_EQ(static_cast<bool>(item->claim.icon), hasAds);
        }
        EXPECT_GT(claims, 0);
    }
}

}  // namespace
