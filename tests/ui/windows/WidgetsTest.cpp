// Parts that windows share.
#include <gtest/gtest.h>

#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "harness/TestGame.h"
#include "localization/Language.h"
#include "runtime/draw/Drawable.h"
#include "runtime/scene/Scene.h"
#include "runtime/text/Text.h"
#include "runtime/widgets/Button.h"
#include "ui/kit/Places.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/widgets/GamesDropdownListUIConnector.h"
#include "ui/widgets/StarsAnimationUiConnector.h"
#include "ui/windowing/AbstractUiWindow.h"
#include "ui/windowing/WindowType.h"

class Widgets : public testing::Test {
  protected:
    Widgets() {
        game.Start();
        game.Advance(1.5);
        game.CloseWindows();
    }
    Object& Root() { return game.Program().GetScene().Root(); }
    TestGame game;
};

TEST_F(Widgets, AListOfGamesShowsTheChosenOne) {
    std::vector<SolitaireType> games = EnumMembers<SolitaireType>();
    games.resize(20);
    auto& list =
        GamesDropdownListUIConnector::Build(kit::Pinned(Root(), "place", {0.5f, 0.5f}, {}, {800, 112}), 900);
    EXPECT_EQ(list.chosenValueHeader->Horizontal(), HorizontalAlign::CENTER);  // ready for any language
    std::vector<SolitaireType> chosen;
    list.dropdownButtonTemplate->Rect().SetHeight(100);
    list.dropdownListViewPortRT->Rect().SetAnchor({0.5f, 0.5f});
    list.dropdownListViewPortRT->Rect().SetSize({700, 400});
    list.Initialize(games[10], games, [&](SolitaireType type) { chosen.push_back(type); });
    EXPECT_EQ(list.dropdownListRT->Rect().Height(), 900);
    const std::pair<int, float> places[] = {{10, 900}, {0, 0}, {19, 1600}};
    for (const auto& [place, y] : places) {
        list.DropdownButtonClicked(games[static_cast<size_t>(place)]);
        list.HeaderClicked();
        EXPECT_EQ(list.scrolableAreaTransform->Rect().Position().y, y) << place;
        list.HeaderClicked();
        EXPECT_FALSE(list.dropdownListRT->IsSelfActive());
    }
    EXPECT_EQ(chosen, (std::vector{games[10], games[0], games[19]}));

    auto& shortList =
        GamesDropdownListUIConnector::Build(kit::Pinned(Root(), "other", {0.5f, 0.5f}, {}, {800, 112}), 900);
    shortList.dropdownButtonTemplate->Rect().SetHeight(100);
    games.resize(5);
    shortList.Initialize(games[0], games, {});
    EXPECT_EQ(shortList.dropdownListRT->Rect().Height(), 640);
}

TEST_F(Widgets, AWindowIsTheMirrorImageOfItselfWhereReadingBeginsOnTheRight) {
    using Places = std::multimap<std::string, float>;
    const auto buttons = [&](Language language, WindowType window) {
        game.ChooseLanguage(language);
        game.Open(window);
        game.Advance(1);
        Places places;
        for (const Button* button : Root().GetAllBelow<Button>(false)) {
            const auto* owner = button->GetObject().GetAbove<AbstractUiWindow>();
            if (!owner || dynamic_cast<const GameCanvasUIManager*>(owner)) continue;  // the table stays
            const float x = button->Rect().WorldArea().Middle().x, width = game.Program().ScreenSize().x;
            places.emplace(button->GetObject().Name(),
                           std::round(language == Language::HEBREW ? width - x : x));
        }
        return places;
    };
    using enum WindowType;
    for (const WindowType window : {DAILY_CHALLENGE, MASTERS_WAY, THEMES, STATISTICS, OPTIONS,
                                    SHOULD_QUIT_APP, NEW_GAME, MORE_GAMES, ZOOM}) {
        const Places usual = buttons(Language::ENGLISH, window);
        EXPECT_FALSE(usual.empty());
        EXPECT_EQ(buttons(Language::HEBREW, window), usual) << EnumName(window);
    }
}

TEST_F(Widgets, StarsBlinkOneAfterTheOther) {
    auto& stars = Root().CreateChild("stars").Add<StarsAnimationUiConnector>();
    stars.animationInALoop = true;
    stars.StartStarsSparkle();  // without a star it ends at once
    stars.animationInALoop = false;
    stars.starsBlinkDuration = 1;
    stars.numberOfStarsSparkeCycles = 2;
    for (int i = 0; i < 3; ++i) stars.starsCanvasGroups.emplace_back(Root().CreateChild("star").Add<Group>());
    stars.SetAlphaOfAllStars(0);
    stars.StartStarsSparkle();
    const auto alphas = [&] {
        std::vector<float> result;
        for (const Ref<Group>& star : stars.starsCanvasGroups) result.push_back(star->Alpha());
        return result;
    };
    game.Advance(1.5);
    EXPECT_EQ(alphas(), (std::vector<float>{1, 0.5f, 0}));
    game.Advance(7);
    EXPECT_EQ(alphas(), (std::vector<float>{0, 0, 0}));
}
