#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "ui/hub/Table.h"
#include "ui/windowing/WindowBackBehaviour.h"
#include "ui/windowing/WindowType.h"

// Writes down in which state it is opened.
class WitnessWindow : public AbstractUiWindow {
  public:
    explicit WitnessWindow(bool isPortrait) : isPortrait(isPortrait) {}
    static AbstractUiWindow& Build(Object& parent, bool isPortrait) {
        Object& window = parent.CreateChild("Witness");
        window.Rect().Fill();
        return window.Add<WitnessWindow>(isPortrait);
    }
    void Initialize(WindowType) override {
        last = this;
        if (atOpening) atOpening(*this);
    }

    const bool isPortrait;
    static inline Ref<WitnessWindow> last;
    static inline std::function<void(WitnessWindow&)> atOpening;
};

class WindowsTest : public Table {
  protected:
    WindowsTest() {
        game.Deal(SolitaireType::KLONDIKE_1_CARD, 5);
        Object* area = Windows().uiAreaRT.get();
        Register(WindowType::OPTIONS, area);
        Register(WindowType::LANGUAGES, nullptr);
        Register(WindowType::ONBOARDING, area, false);
        Game().MoveWasAttempted();
    }
    ~WindowsTest() override { WitnessWindow::atOpening = nullptr; }

    void Register(WindowType type, Object* parent, bool stopsTime = true) {
        Windows().AddTemplateData(type, WitnessWindow::Build, WitnessWindow::Build, parent, parent, stopsTime,
                                  WindowBackBehaviour::CLOSE_WINDOW);
    }
    using Kinds = std::vector<WindowType>;
};

TEST_F(WindowsTest, ANewWindowIsOnTopOfAPausedGameWhenItIsPrepared) {
    ASSERT_TRUE(ClockRuns());
    const size_t sounds = game.audio->played.size();
    int opened = 0;
    WitnessWindow::atOpening = [&](WitnessWindow&) {
        ++opened;
        EXPECT_EQ(game.audio->played.size(), sounds + 1);
        EXPECT_FALSE(ClockRuns());
        EXPECT_EQ(Windows().GetTopWindow(), WindowType::OPTIONS);
    };
    Windows().OpenWindow(WindowType::OPTIONS, true);
    EXPECT_EQ(opened, 1);
    Windows().CloseTopWindow();
    EXPECT_TRUE(ClockRuns());

    // A window may close itself while it opens.
    WitnessWindow::atOpening = [](WitnessWindow& window) { window.CloseSelf(); };
    Windows().OpenWindow(WindowType::OPTIONS, false);
    EXPECT_FALSE(Windows().AreAnyWindowsOpen());
    EXPECT_TRUE(ClockRuns());
}

TEST_F(WindowsTest, TheGameGoesOnWithTheLastWindowOnly) {
    Windows().OpenWindow(WindowType::OPTIONS, false);
    const Ref<WitnessWindow> options = WitnessWindow::last;
    Windows().OpenWindow(WindowType::LANGUAGES, false);
    EXPECT_TRUE(WitnessWindow::last->GetObject().IsInside(options->GetObject()));
    // A window that is already open, even further down, is not opened again.
    Windows().OpenWindow(WindowType::OPTIONS, false);
    EXPECT_EQ(game.OpenWindows(), (Kinds{WindowType::OPTIONS, WindowType::LANGUAGES}));
    EXPECT_TRUE(Windows().IsWindowExacltyUnderneath(WindowType::OPTIONS, WindowType::LANGUAGES));
    Windows().CloseTopWindow();
    EXPECT_FALSE(ClockRuns());
    Windows().CloseTopWindow();
    EXPECT_TRUE(ClockRuns());

    Windows().ReplaceWindow(WindowType::OPTIONS, WindowType::LANGUAGES, false);
    Windows().StartGameRequested();
    EXPECT_FALSE(Windows().AreAnyWindowsOpen());
    EXPECT_FALSE(ClockRuns());
}

TEST_F(WindowsTest, AWindowThatWentWithTheOneRoundItCountsNoMore) {
    Windows().OpenWindow(WindowType::OPTIONS, false);
    Windows().OpenWindow(WindowType::LANGUAGES, false);
    Windows().CloseWindow(WindowType::OPTIONS, true, false);
    EXPECT_FALSE(Windows().AreAnyWindowsOpen());
    EXPECT_TRUE(ClockRuns());
    EXPECT_EQ(Windows().GetTopWindowBackBehaviour(), WindowBackBehaviour::QUIT_APP);
    Windows().BackClickedTopWindow();
    game.Frame();
    Windows().OpenWindow(WindowType::LANGUAGES, false);
    EXPECT_EQ(game.OpenWindows(), Kinds{WindowType::LANGUAGES});
}

TEST_F(WindowsTest, TurningTheScreenBuildsThemAnewInTheirOrder) {
    Windows().OpenWindow(WindowType::OPTIONS, false);
    Windows().OpenWindow(WindowType::LANGUAGES, false);
    EXPECT_TRUE(WitnessWindow::last->isPortrait);
    game.Resize(1905, 1074);
    game.Advance(1);
    EXPECT_FALSE(WitnessWindow::last->isPortrait);
    EXPECT_EQ(game.OpenWindows(), (Kinds{WindowType::OPTIONS, WindowType::LANGUAGES}));
    EXPECT_FALSE(ClockRuns());
}

TEST_F(WindowsTest, AWindowThatCantBeBuiltLeavesTheGameRunning) {
    const auto fail = [](Object&, bool) -> AbstractUiWindow& { throw std::runtime_error("no art"); };
    Windows().AddTemplateData(WindowType::OPTIONS, fail, fail, nullptr, nullptr, true,
                              WindowBackBehaviour::CLOSE_WINDOW);
    Windows().OpenWindow(WindowType::OPTIONS, false);
    EXPECT_FALSE(Windows().AreAnyWindowsOpen());
    EXPECT_TRUE(ClockRuns());
    EXPECT_EQ(std::exchange(game.errors, {}).size(), 1u);
}

TEST_F(WindowsTest, AWindowThatFailsToFillItselfCanBeClosed) {
    WitnessWindow::atOpening = [](WitnessWindow& window) {
        if (window.GetObject().Parent() == Registry().WindowManager->uiAreaRT.get())
            throw std::runtime_error("no data");
    };
    Windows().OpenWindow(WindowType::OPTIONS, false);
    Windows().OpenWindow(WindowType::LANGUAGES, false);
    EXPECT_EQ(game.OpenWindows(), (Kinds{WindowType::OPTIONS, WindowType::LANGUAGES}));
    Windows().CloseTopWindow();
    Windows().CloseTopWindow();
    EXPECT_TRUE(ClockRuns());
    EXPECT_EQ(std::exchange(game.errors, {}).size(), 1u);
}

TEST_F(WindowsTest, TheOnboardingLetsTheClockRun) {
    Windows().OpenWindow(WindowType::ONBOARDING, false);
    EXPECT_TRUE(ClockRuns());
}

TEST_F(WindowsTest, EveryKindOpensAndCloses) {
    game.Screen().DisplayThemes(ThemesItemType::BACKGROUND);  // prepares what the themes windows show
    for (const bool isPortrait : {true, false}) {
        if (!isPortrait) game.Resize(1905, 1074);
        game.Advance(1);
        for (const WindowType kind : EnumMembers<WindowType>()) {
            if (kind == WindowType::IN_GAME) continue;
            Windows().OpenWindow(kind, false);
            game.Frame();
            Windows().StartGameRequested();
            game.Frame();
            EXPECT_FALSE(Windows().AreAnyWindowsOpen()) << EnumName(kind);
        }
    }
}
