// The options screen and the windows behind it, used as a player does.
#include <gtest/gtest.h>

#include "board/views/BaseSolitaireObjectUIConnector.h"
#include "board/views/CardUIConnector.h"
#include "core/Constants.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/conductor/GameManager.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/TestGame.h"
#include "localization/CurrentLocalization.h"
#include "localization/Languages.h"
#include "localization/letters/StoredForm.h"
#include "runtime/text/TextLayout.h"
#include "runtime/widgets/ScrollView.h"
#include "runtime/widgets/TextInput.h"
#include "storage/PlayerName.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

using enum WindowType;
using Windows = std::vector<WindowType>;
using O = OptionsManager;

// The manager is looked up anew on each call, so a call after Restart reaches the one registered
// then and not one kept from the earlier run.
O& Settings() { return *Registry().OptionsManager; }

// Each test begins with a dealt Klondike game on the table and the options window open above it.
// What a test does goes through buttons, keys and frames, and its effect is read from the
// settings, the shown texts and the device.
class OptionsWindows : public testing::Test {
  protected:
    void SetUp() override {
        game.Start();
        game.Deal(SolitaireType::KLONDIKE_1_CARD, 5);
        game.Open(OPTIONS);
    }
    // Errors collected at any time in a test make it fail here, so a test that provokes some on
    // purpose has to clear the list before it ends.
    void TearDown() override { EXPECT_EQ(game.errors, std::vector<std::string>()); }
    // Time passes after the press, so that windows it opens or closes have settled before the next
    // check. Tests that must look or act sooner call game.Press directly.
    void Press(std::string_view button) {
        game.Press(button);
        game.Advance(1, TestGame::LONG_FRAME);
    }
    // Nothing is dealt and no window is opened afterwards, so a test that needs either has to do
    // it again.
    void Restart() {
        game.Stop();
        game.Start();
    }
    // Selecting everything first makes the typed text replace the old name instead of extending
    // it. The name is not saved until Update is pressed.
    void Retype(const std::string& name) {
        game.Press("InputField");
        game.PressKey(runtime::Key::SELECT_ALL);
        game.Type(name);
    }
    // Only a text that equals the whole argument counts, not one that merely contains it.
    bool Shows(const std::string& text) const { return std::ranges::count(game.Texts(), text) > 0; }
    bool Offers(const std::string& button) const { return std::ranges::count(game.Buttons(), button) > 0; }
    runtime::Vector2 PlaceOf(const char* container) const {
        return game.ContainerNamed(container)->UIConnector()->Rect().WorldPosition();
    }
    // Reads the saved name itself, which may differ in form from what the input field draws.
    const std::string& Name() const { return game.Manager().GameManagerData._playerName; }

    TestGame game;
};

TEST_F(OptionsWindows, EverySwitchChangesItsOwnOptionForGood) {
    // Every call reads all the options again, so comparing two lists also reveals a switch that
    // changed a neighbour. Some labels say the opposite of their field, as LeftHanded does of
    // IsRightHanded; that does not matter, since only the flip is compared.
    const auto switches = [] {
        const O& is = Settings();
        return std::vector<std::pair<std::string, bool>>{
            {"Sound", is.IsSoundOn},
            {"FullScreen", is.IsToShowStatusBar},
            {"LeftHanded", is.IsRightHanded},
            {"MagicWand", is.MagicWand},
            {"TapToMove", is.DisableTap},
            {"AutoHideMenu", is.LockBottomMenu},
            {"Autoplay", is.IsAutoplayObviousMovesOn},
            {"StreakWarning", is.ShowStreakWillBeLostWarning},
            {"FastHints", is.IsFastHintsOn},
            {"ShowDropZones", is.IsToShowDropZones},
            {"MarkDraggableCards", is.IsToMarkDraggableCards},
            {"ShowTime", is.IsToShowTime},
            {"ShowScore", is.IsToShowScore},
            {"ShowMoves", is.IsToShowMoves},
            {"Shake", is.IsNonDraggableAnimationOn},
        };
    };
    auto expected = switches();
    // The list serves both as the buttons to press and as the growing expectation: after the third
    // press its first three values are inverted and the rest are as they were. A mismatch ends the
    // test, because later rounds build on this one.
    for (auto& [line, value] : expected) {
        Press(line);
        value = !value;
        ASSERT_EQ(switches(), expected) << line;
        ASSERT_EQ(game.OpenWindows(), Windows{OPTIONS}) << line;
    }
    // These two are not in the list above, because one is kept for each type of game and the other
    // shows on the device.
    Press("SolvableGamesOnly");
    Press("Portrait");
    Restart();
    EXPECT_EQ(switches(), expected);
    // The switch was pressed while a one-card game lay on the table, so only that type changes and
    // the three-card game keeps its value.
    EXPECT_FALSE(Settings().OnlySolvableGames(SolitaireType::KLONDIKE_1_CARD));
    EXPECT_TRUE(Settings().OnlySolvableGames(SolitaireType::KLONDIKE_3_CARDS));
    EXPECT_EQ(game.device->allowed, std::pair(true, false));
}

TEST_F(OptionsWindows, TheTableFollowsAtOnce) {
    // Only the side of x = 537 is told, so small shifts in the layout do not disturb the
    // comparison.
    const auto stockSide = [&] { return PlaceOf("stock").x > 537; };
    const bool wasRight = stockSide();
    const auto texts = game.Texts().size();
    Press("LeftHanded");
    EXPECT_NE(stockSide(), wasRight);
    Press("ShowScore");
    game.Press("Sound");  // back at the head of the list
    // The list stands where it stood when the texts were first counted, so a smaller count means
    // that the score has left the table.
    EXPECT_LT(game.Texts().size(), texts);
}

TEST_F(OptionsWindows, TheFirstLinesBelongToTheGame) {
    using enum SolitaireType;
    // Each row holds a type, a button that its options must offer and one that they must not.
    // NumberedGame, for example, has to appear for CLASSIC_FREECELL and be absent for
    // FORTY_THIEVES.
    const std::tuple<SolitaireType, const char*, const char*> CASES[] = {
        {VEGAS_1_CARD, "ResetCumulativeScore", "SolvableGamesOnly"},
        {CLASSIC_FREECELL, "NumberedGame", "ResetCumulativeScore"},
        {CLASSIC_FREECELL, "ExplainBlockedMoves", "TapToEmptyPile"},
        {FORTY_THIEVES, "TapToEmptyPile", "NumberedGame"},
    };
    for (const auto& [type, present, absent] : CASES) {
        // The old window goes first, so that the options are built anew for the type just dealt.
        game.CloseWindows();
        game.Deal(type, 1);
        game.Open(OPTIONS);
        EXPECT_TRUE(Offers(present)) << present;
        EXPECT_FALSE(Offers(absent)) << absent;
    }
}

TEST_F(OptionsWindows, ZoomStopsAtItsEndsAndCardsInFlightLandOnTheirNewPlaces) {
    game.Resize(1905, 1074);
    game.Settle();
    Press("Zoom");
    // The options window has to give way, as ZOOM is expected to be the only one open.
    ASSERT_EQ(game.OpenWindows(), Windows{ZOOM});
    // The waste must hold a card when this is called, so it is first used after the tap on the
    // stock.
    const auto waste = [&] {
        return game.Game().Waste->Cards.back()->CardUIConnector->Rect().WorldPosition();
    };
    game.PressKey(runtime::Key::ESCAPE);
    game.Settle();
    game.Tap(game.ContainerNamed("stock"));
    // One frame after the tap the card is still on its way to the waste. The assertion below makes
    // sure of that, since with a card at rest the test would prove nothing about flight.
    game.Windows().OpenWindow(ZOOM, false);
    game.Frame();
    ASSERT_TRUE(game.Screen().IsMovementInProcess());
    game.Press("ZoomOut");
    game.Advance(2);
    // The place where the card landed is compared with the one that a complete new layout gives
    // it. A card that had flown on to its old target would move now.
    const runtime::Vector2 landed = waste();
    game.Screen().BuildLayout(false, false, false);
    game.Settle();
    EXPECT_EQ(waste(), landed);

    while (Offers("ZoomIn")) Press("ZoomIn");
    // The loop above ends only once ZoomIn is no longer offered, so this also shows that the
    // button disappears exactly at the upper limit.
    EXPECT_EQ(Settings().ZoomLevel, Constants::ZOOM_LEVEL_MAX);
    game.PressKey(runtime::Key::ESCAPE);
    game.Settle();
    EXPECT_TRUE(Offers("Undo"));
    Restart();
    EXPECT_EQ(Settings().ZoomLevel, Constants::ZOOM_LEVEL_MAX);
}

TEST_F(OptionsWindows, NamesInAnyScriptAreTakenAndFaultyOnesExplained) {
    const std::string before = Name();
    Press("ChangeName");
    // A refused name leaves its window open, so ChangeName is pressed once for all of these, while
    // each accepted name below needs a press of its own.
    for (const std::string name : {"A", "A  b", "Much, much too long for a name", "Ann~Lee"}) {
        Retype(name);
        Press("Update");
        EXPECT_TRUE(Offers("CloseReason")) << name;
        Press("CloseReason");
        EXPECT_EQ(Name(), before);
    }
    Press("Close");
    for (const std::string name : {"Żaneta", "Дарья", "山田太郎", "נועה 12", "سلمى"}) {
        Press("ChangeName");
        Retype(name);
        // A name with a form for reading from the right is drawn in that form, any other as typed.
        // What gets saved is the typed text in both cases.
        EXPECT_TRUE(Shows(FormFromTheRight(name).value_or(name))) << name;
        EXPECT_EQ(game.Misfits(), std::vector<std::string>()) << name;
        Press("Update");
        EXPECT_EQ(Name(), name);
    }
    Restart();
    EXPECT_EQ(Name(), "سلمى");
    // Two characters are enough in Japanese too, whereas the single letter A was refused above.
    EXPECT_FALSE(FaultOfPlayerName("山田", true));
}

// The form lists characters from the right edge to the left, so parts that read from the left
// stand reversed in it. The 12 after a Hebrew word becomes "21": the 2 lies furthest right and the
// 1 to its left, which the eye reads as 12.
TEST_F(OptionsWindows, OtherLettersAndNumbersInANameReadFromTheLeft) {
    const std::pair<const char*, const char*> cases[] = {
        {"נועה 12", "21"},         {"שלום Иван Б.", "Б навИ"}, {"Άννα נועה", "αννΆ"},
        {"愛子 נועה", "子愛"},     {"Дарья سلمى", "яьраД"},    {"سلمى ١٢", "٢١"},
        {"Bob 12 נועה", "21 boB"}, {"نور Sam 47", "74 maS"},   {"12 נועה 34 Bob", "43 boB"},
        {"ที่รัก נועה", "กัร่ีท"},
    };
    // A name without such a form yields an empty string, in which nothing is found, and so fails
    // as well.
    for (const auto& [name, shown] : cases)
        EXPECT_NE(FormFromTheRight(name).value_or("").find(shown), std::string::npos) << name;
}

TEST_F(OptionsWindows, TheCaretGoesWhereArrowsPointAndStandsBesideTheLetterThatBackspaceDeletes) {
    Press("ChangeName");
    struct Case {
        const char* name;
        int steps;     // to the right; negative: to the left
        size_t glyph;  // on the caret's left, counted from the right without blanks
    };
    // In the first case the Hebrew letters are glyphs 0 to 3 from the right, followed by t, r, e
    // as 4, 5, 6. The caret starts right of the t; two steps to the left pass t and r, which
    // leaves glyph 6, the e, on its left.
    const Case cases[] = {
        {"נועה Robert", -2, 6}, {"נועה Robert", 0, 4}, {"נועה 123", -1, 5}, {"Bob 12 נועה", 10, 0},
        {"שלום", 1, 3},         {"Ann", -1, 1},        {"سارة", 2, 2},
    };
    for (const auto& [name, steps, glyph] : cases) {
        Retype(name);
        game.Advance(0.1f);
        const Text& text =
            *game.Windows().uiAreaRT->GetAllBelow<TextInput>().at(0)->GetObject().GetAllBelow<Text>().at(0);
        const auto caret = [&] { return text.GetObject().Find("caret")->Rect().LocalPosition().x; };
        for (int i = 0; i < std::abs(steps); ++i) {
            const float before = caret();
            game.PressKey(steps > 0 ? runtime::Key::RIGHT : runtime::Key::LEFT);
            game.Advance(0.1f);
            // Multiplying by the steps makes one check serve both directions: a move of -10 with
            // -2 steps gives 20. Zero is allowed, so a key press may leave the caret standing.
            EXPECT_GE((caret() - before) * static_cast<float>(steps), 0) << name << ", " << i;
        }
        // The caret has to stand at the right edge of the expected glyph, give or take 3.
        const auto& left = text.Layout().glyphs.at(glyph);
        EXPECT_NEAR(caret(), left.place.x + left.width, 3) << name << ", " << steps;
    }
}

TEST_F(OptionsWindows, TheEndOfALongNameStaysInViewWhileItIsTyped) {
    Press("ChangeName");
    for (const std::string letter : {"W", "ש", "س"}) {
        std::string name;
        for (int i = 0; i < 40; ++i) name += letter;
        Retype(name);
        const auto& field = *game.Windows().uiAreaRT->GetAllBelow<TextInput>().at(0);
        const Text& text = *field.GetObject().GetAllBelow<Text>().at(0);
        const Area box = text.Rect().WorldArea(), caret = text.GetObject().Find("caret")->Rect().WorldArea();
        // The text must be wider than its field, otherwise its end would be in view without any
        // scrolling.
        EXPECT_GT(text.DrawnArea().width, text.Rect().Width()) << letter;
        // A text read from the right ends at the left edge, so the edges to compare change sides.
        // The caret is compared in world coordinates, the drawn text in those of the field.
        const bool isFromRight = text.IsRightToLeft();
        EXPECT_NEAR(isFromRight ? caret.x : caret.Right(), isFromRight ? box.x : box.Right(), 5) << letter;
        const Area ink = text.DrawnArea(), own = text.Rect().Local();
        EXPECT_NEAR(isFromRight ? ink.x : ink.Right(), isFromRight ? own.x : own.Right(), 5) << letter;
    }
}

TEST_F(OptionsWindows, TheListKeepsItsPlaceWhenASwitchRebuildsIt) {
    // The line is searched for on each call, because the switch replaces the object.
    const auto line = [&] { return Ref<Object>(game.Windows().uiAreaRT->Find("LeftHanded")); };
    const float unscrolled = line()->Rect().WorldPosition().y;
    game.Windows().uiAreaRT->GetAllBelow<ScrollView>().at(0)->Content().Rect().SetY(200);
    game.Advance(0.5);
    const Ref<Object> before = line();
    const float scrolled = before->Rect().WorldPosition().y;
    // Confirms that the list really moved, as an unscrolled list would keep its place trivially.
    ASSERT_GT(scrolled, unscrolled + 50);
    Press("LeftHanded");
    game.Advance(1);
    // The reference to the old line must have become empty; if the same object were still there,
    // the position below would say nothing about a rebuild.
    ASSERT_FALSE(before) << "the window was not rebuilt";
    EXPECT_NEAR(line()->Rect().WorldPosition().y, scrolled, 1);
}

TEST_F(OptionsWindows, ANameGoesOnInAWindowOfAnotherSize) {
    Press("ChangeName");
    game.Type("Bob&");
    Press("Update");
    // The size changes while the reason for the refusal is open, and both that window and the name
    // window beneath have to survive it.
    game.Resize(1200, 900);
    game.Advance(1);
    ASSERT_TRUE(game.Shows("&")) << "why it is refused";
    game.PressKey(runtime::Key::ESCAPE);
    // The field is not pressed first. The result is exactly Bobby only if typing reaches the field
    // at once and replaces the refused text.
    game.Type("Bobby");
    Press("Update");
    EXPECT_EQ(Name(), "Bobby");
}

TEST_F(OptionsWindows, TheHebrewDefaultNameIsEditedAsItIsRead) {
    const std::string stored = BaseLocalization::DefaultPlayerNameForLanguage(Language::HEBREW);
    game.Manager().SetPlayerNameFromOptions(stored, true);
    Press("ChangeName");
    EXPECT_TRUE(Shows("אנונימי"));
    // Saving without an edit must give back the stored default exactly, in whatever form the field
    // showed it.
    Press("Update");
    EXPECT_EQ(Name(), stored);
    Press("ChangeName");
    game.Press("InputField");
    game.Type("ת");
    EXPECT_TRUE(Shows("אנונימית"));
    Press("Update");
    EXPECT_EQ(Name(), "אנונימית");
}

TEST_F(OptionsWindows, ALanguageIsChosenFromAllAndKept) {
    Press("Language");
    EXPECT_EQ(std::ranges::count_if(game.Buttons(),
                                    [](const std::string& name) {
                                        // Language buttons are recognised by names of at least
                                        // five letters, all capitals, such as HEBREW.
                                        return name.size() > 4 && std::ranges::all_of(name, isupper);
                                    }),
              std::ssize(AllLanguages()));
    Press("HEBREW");
    // Choosing a language also closes the list of languages.
    EXPECT_EQ(game.OpenWindows(), Windows{OPTIONS});
    EXPECT_TRUE(Shows(CurrentLocalization()->LanguageText)) << "the list stands where it stood";
    Restart();
    EXPECT_EQ(CurrentLocalization()->Language, Language::HEBREW);
}

TEST_F(OptionsWindows, MailsAreEncodedAndWithoutAMailProgramTheAddressIsShown) {
    Press("ReportAnAd");
    Press("Send");
    ASSERT_EQ(game.device->opened.size(), 1u);
    EXPECT_TRUE(game.device->opened[0].starts_with("mailto:"));
    // None of these characters may stand unencoded in a mail link; a blank, for example, has to
    // appear as %20.
    EXPECT_EQ(game.device->opened[0].find_first_of(" \n\"<"), std::string::npos);
    Press("Close");

    Press("Feedback");
    Press("Send");
    Press("DiagnosticData");
    Press("Send");
    // Entry 0 is the mail about the ad. Entry 1 was sent with the diagnostic data and names the
    // device, entry 2 after the box was switched off and does not.
    EXPECT_NE(game.device->opened.at(1).find("Test%20phone"), std::string::npos);
    EXPECT_EQ(game.device->opened.at(2).find("Test%20phone"), std::string::npos);
    game.device->canOpen = false;
    Press("Send");
    EXPECT_FALSE(Offers("Send"));
    EXPECT_TRUE(std::ranges::any_of(
        game.Texts(), [](const std::string& text) { return text.find('@') != std::string::npos; }));
    // Empties the list that TearDown checks, so that errors noted in this test do not fail it.
    game.errors.clear();
}

TEST_F(OptionsWindows, WithoutABrowserTheAddressOfThePrivacyPageIsShown) {
    constexpr const char* PAGE = "https://corvel.example/privacy/app-privacy-en";
    Press("Privacy");
    Press("PrivacyPolicy");
    EXPECT_EQ(game.device->opened, std::vector<std::string>{PAGE});
    EXPECT_FALSE(Shows(PAGE));
    game.device->canOpen = false;
    Press("PrivacyPolicy");
    EXPECT_TRUE(Shows(PAGE));
    // The new size must not lose the address that replaced the browser.
    game.Resize(1905, 1074);
    game.Advance(1);
    EXPECT_TRUE(Shows(PAGE));
}

TEST_F(OptionsWindows, OnlyTheWholeGestureOpensTheDeveloperLines) {
    // The wait at the start separates a series of taps from whatever came before it.
    const auto tapBox = [&](int times, double pause) {
        game.Advance(2, TestGame::LONG_FRAME);
        for (int i = 0; i < times; ++i) {
            game.Press("DiagnosticData");
            game.Frame(pause);
        }
    };
    Press("Feedback");
    tapBox(12, 0.1);
    game.Press(CurrentLocalization()->SendFeedback);
    tapBox(8, 0.1);
    // Twelve taps, the heading and eight taps are not enough. After the heading is pressed again,
    // nine more close the feedback window and add the new button to the options.
    ASSERT_EQ(game.OpenWindows(), (Windows{OPTIONS, FEEDBACK}));
    game.Press(CurrentLocalization()->SendFeedback);
    tapBox(9, 0.1);
    game.Settle();
    EXPECT_EQ(game.OpenWindows(), Windows{OPTIONS});
    EXPECT_TRUE(Offers("Dev Tools"));
}

// The fixture is not used, because the language and country of the device have to be set before
// the first start.
TEST(LanguageQuestion, IsAskedOnceWhereTwoLanguagesAreLikely) {
    TestGame game;
    game.device->language = "bs";
    game.device->country = "BA";
    game.Start(TestGame::FirstRun::AS_IT_COMES);
    game.Advance(2, TestGame::LONG_FRAME);
    ASSERT_EQ(game.OpenWindows().back(), CHOOSE_SERBIAN_OR_CROATIAN);
    game.Press("CROATIAN");
    game.Advance(1, TestGame::LONG_FRAME);
    game.Press("Close");
    game.Advance(1, TestGame::LONG_FRAME);
    game.Stop();
    // The second start has the same device settings, so only the remembered answer can keep the
    // question away.
    game.Start(TestGame::FirstRun::AS_IT_COMES);
    EXPECT_EQ(CurrentLocalization()->Language, Language::CROATIAN);
    EXPECT_FALSE(game.Windows().IsWindowOpen(CHOOSE_SERBIAN_OR_CROATIAN));
    // Without the fixture there is no TearDown to check the errors.
    EXPECT_EQ(game.errors, std::vector<std::string>());
}

}  // namespace
