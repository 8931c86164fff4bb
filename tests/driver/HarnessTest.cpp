// The tools that all other tests rely on.
#include <gtest/gtest.h>

#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "core/conductor/GameManager.h"
#include "endgame/InGameStatistics.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/LocalServer.h"
#include "harness/TestGame.h"
#include "runtime/draw/Image.h"
#include "runtime/layout/Canvas.h"
#include "runtime/text/Text.h"
#include "runtime/widgets/Button.h"
#include "runtime/widgets/ScrollView.h"
#include "runtime/widgets/TextInput.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

using Lines = std::vector<std::string>;

TEST(Win, EveryTypeIsWonAndBookedOnce) {
    TestGame game;
    game.Start();
    int wins = 0;
    for (const SolitaireType type : EnumMembers<SolitaireType>()) {
        SCOPED_TRACE(EnumName(type));
        ASSERT_NO_THROW(game.WinGames(type, 1, 90));
        EXPECT_TRUE(game.Windows().IsWindowOpen(WindowType::END_GAME));
        EXPECT_NEAR(game.Game().InGameStats->Timer, 90, 5);
        EXPECT_EQ(game.Manager().NumberOfTotalWinsFromInstall(), ++wins);
    }
    EXPECT_EQ(game.errors, Lines{});
}

TEST(Win, GoesOnFromWhereTheCardsLie) {
    TestGame game;
    game.Start();
    for (const auto& [type, number] :
         {std::pair{SolitaireType::KLONDIKE_3_CARDS, 27}, {SolitaireType::EASY_PYRAMID, 25}}) {
        game.DealQuickly(
            GameStartupData::SetAchievement(StartGameOrigin::DEVTOOLS, type, PlayMode::NUMBERED, number));
        game.Tap(game.Game().Stock);
        game.WinQuickly();
        EXPECT_THROW(game.Win(), CannotDo);
    }
    game.Load(SolitaireType::CLASSIC_GOLF, "stock: (9C)\nfoundation 0: 2H\npile 0: TC 4C 3D\npile 3: 5S\n");
    game.Win();
    EXPECT_TRUE(game.Windows().IsWindowOpen(WindowType::END_GAME));
    game.Load(SolitaireType::CLASSIC_GOLF, "foundation 0: 2H\npile 0: 9C\n");
    EXPECT_THROW(game.Win(), CannotDo);
}

// The test's own objects on top of the game, placed in canvas units from the middle of their parent.
class OnScreen : public testing::Test {
  protected:
    void SetUp() override {
        game.Start();
        game.CloseWindows();
        sheet = &Box(*game.Windows().uiAreaRT, "Sheet", {3000, 3000});
        sheet->Add<Image>(Color{});
        ASSERT_EQ(game.Misfits(), Lines{});
    }
    static Object& Box(Object& parent, const std::string& name, Vector2 size, Vector2 place = {}) {
        Object& box = parent.CreateChild(name);
        box.Rect().SetSize(size);
        box.Rect().SetPosition(place);
        return box;
    }
    // Its view is 400 by 400 units, its content 2000 high.
    Object& List() {
        Object& view = Box(*sheet, "List", {400, 400});
        view.Add<Mask>();
        Object& content = Box(view, "Content", {400, 2000}, {0, -800});
        view.Add<ScrollView>(content, view, false, true);
        return content;
    }

    TestGame game;
    Object* sheet = nullptr;
};

TEST_F(OnScreen, MisfitsAreFoundAndSoundTextsPass) {
    Object& list = List();
    Object& masked = Box(*sheet, "Masked", {200, 100});
    masked.Add<Mask>();
    Object& shrunk = Box(*sheet, "Shrunk", {400, 100});
    shrunk.Rect().SetScale(0.4f);
    const struct {
        Object* parent;
        const char* text;
        Vector2 size, place;
        const char* fault;
    } cases[] = {
        {sheet, "Jägy 1<sup>st</sup> <size=5> </size>3 < 4", {500, 44}, {}, nullptr},
        {sheet, "one two three four five", {200, 50}, {}, "leaves its box in height"},
        {sheet, "Spieleinstellungen", {200, 200}, {}, "is cut within a word"},
        {sheet, "at the edge", {400, 50}, {520, 0}, "is cut off"},
        {sheet, "waits outside", {400, 50}, {1200, 0}, nullptr},
        {&masked, "wider than its mask", {600, 50}, {}, "is cut off"},
        {&list, "half in view", {400, 50}, {0, 600}, nullptr},
        {&list, "scrolled away", {400, 50}, {0, -900}, nullptr},
        {&list, "too far right", {400, 50}, {150, -900}, "is cut off"},
        {&list, "<size=38%>tiny", {400, 50}, {0, -900}, "is drawn at 15 units"},
        {&shrunk, "scaled", {400, 50}, {}, "is drawn at 16 units"},
        {sheet, "a \U0010FFFD", {400, 50}, {}, "lacks a glyph for U+10FFFD"},
        {sheet, "<colour=red>a", {400, 50}, {}, "shows a raw tag"},
        {sheet, "{0} wins", {400, 50}, {}, "shows a placeholder"},
    };
    for (const auto& [parent, text, size, place, fault] : cases) {
        SCOPED_TRACE(text);
        Object& field = Box(*parent, "Field", size, place);
        field.Add<Text>(text, nullptr, 41.0f);
        const Lines misfits = game.Misfits();
        EXPECT_EQ(misfits.size(), fault ? 1u : 0u) << testing::PrintToString(misfits);
        if (fault && !misfits.empty()) {
            EXPECT_NE(misfits[0].find(fault), std::string::npos) << misfits[0];
        }
        field.Destroy();
    }
}

TEST_F(OnScreen, TextsThatMeetAreMisfitsUnlessAPlateLiesBetween) {
    Box(*sheet, "Lower", {400, 50}).Add<Text>("lower words", nullptr, 41.0f);
    Object& plate = Box(*sheet, "Plate", {500, 100});
    plate.Add<Image>(Color{1, 1, 1, 1});
    Box(*sheet, "Icon", {60, 60}, {130, 0}).Add<Image>(Sprite::Load("icons/lock.svg"));
    Object& upper = Box(*sheet, "Upper", {400, 50});
    upper.Add<Text>("upper", nullptr, 41.0f);
    EXPECT_EQ(game.Misfits(), Lines{});
    upper.Rect().SetX(80);
    EXPECT_EQ(game.Misfits(), Lines{"\"upper\" (Sheet/Upper) runs into icons/lock.svg"});
    upper.Rect().SetX(0);
    plate.SetActive(false);
    EXPECT_EQ(std::ranges::count(game.Misfits(), "\"upper\" (Sheet/Upper) runs into \"lower words\""), 1);
}

TEST_F(OnScreen, HebrewAndArabicMustReadFromTheRight) {
    static const FontAsset font = {"Both", {"NotoSansHebrew-Bold.ttf", "NotoSansArabic-Bold.ttf"}};
    Text& text = Box(*sheet, "Field", {400, 100}).Add<Text>("", &font, 41.0f);
    const std::string joined = "\uFEDF\uFECC\uFE92\uFE94";
    const std::tuple<std::string, bool, size_t> cases[] = {
        {"שלום", true, 0}, {"שלום", false, 1}, {joined, true, 0}, {joined, false, 1}, {"لعبة", true, 1}};
    for (const auto& [words, isFromRight, faults] : cases) {
        text.SetText(words);
        text.SetRightToLeft(isFromRight);
        EXPECT_EQ(game.Misfits().size(), faults) << words << isFromRight;
    }
}

TEST_F(OnScreen, ItComesToRestOnlyWithItsLists) {
    Object& list = List();
    list.Add<Image>();
    game.Settle();
    const Vector2 top = list.Rect().Position(), middle = list.Parent()->Rect().WorldArea().Middle();
    game.DragAt(middle, middle - Vector2{0, 150});
    EXPECT_LT(list.Rect().Position().y, top.y - 20);
    game.Settle();
    EXPECT_EQ(list.Rect().Position(), top);
}

TEST_F(OnScreen, EveryListedButtonCanBePressedAlsoFarDownAList) {
    Object& list = List();
    Lines pressed;
    for (const auto& [text, y] : {std::pair{"First", 900.0f}, {"Same", 0.0f}, {"Same", -900.0f}}) {
        Object& row = Box(list, "Row", {400, 100}, {0, y});
        row.Add<Text>(text, nullptr, 40.0f);
        row.Add<Button>([&pressed, y = y] { pressed.push_back(std::to_string(static_cast<int>(y))); });
    }
    Object& field = Box(*sheet, "Name", {400, 80}, {0, 400});
    const auto& input = field.Add<TextInput>(&field.Add<Text>("", nullptr, 40.0f));

    // The buttons of the game are covered, and looking doesn't scroll.
    EXPECT_EQ(game.Buttons(), (Lines{"First", "Row#2", "Row#3", "Name"}));
    EXPECT_EQ(list.Rect().Position().y, -800);
    for (const char* name : {"Row#3", "first", "Row#2"}) game.Press(name);
    EXPECT_EQ(pressed, (Lines{"-900", "900", "0"}));
    game.Type("Zoë ");
    game.Type("B");
    EXPECT_EQ(input.Get(), "Zoë B");
}

TEST(Network, RealRepliesArriveInTheNextFrameAndSilenceEndsOnTheSteppedClock) {
    LocalServer server([](const ServedRequest& request) {
        if (request.path == "/silent") return ServerReply::Hang();
        return ServerReply::Ok(request.method + request.query + request.headers.at("content-type") +
                               request.body);
    });
    TestGame game;
    game.Setting("SHARE_URL", server.base);
    game.Start();
    Lines replies;
    for (const char* path : {"/silent", "/echo?a=1"}) {
        HttpRequest request = HttpRequest::PostRaw(server.base + path, " body", " text/plain");
        request.timeOut = 20;
        Http::Current().Send(request, &game.Manager(),
                             [&](const HttpReply& reply) { replies.push_back(reply.body + reply.error); });
    }
    game.Frame();
    EXPECT_EQ(replies, Lines{"POSTa=1text/plain body"});
    game.Frame(20);
    EXPECT_EQ(replies.back(), "timed out");
}

}  // namespace
