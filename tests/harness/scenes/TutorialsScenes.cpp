// How the windows of this room are shown with real data, and their further states.
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/scenes/Scenes.h"
#include "tutorials/windows/onboarding/OnboardingUiManager.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

// The chapter is started through the game manager's own request, as onboarding startup data for
// one-card Klondike. The advance afterwards gives the started chapter time to appear before the
// scene is looked at.
void ShowChapter(TestGame& game, int chapter) {
    game.Manager().StartGameRequested(
        GameStartupData::SetOnboardingMode(SolitaireType::KLONDIKE_1_CARD, chapter));
    game.Advance(3);
}

// No card is played here: the win is reported straight to the onboarding manager. ShowChapter has
// to run first, so that there is a started chapter to win.
void ShowChapterWon(TestGame& game, int chapter) {
    ShowChapter(game, chapter);
    Registry().OnboardingUiManager->OnboardingChapterWon();
    game.Advance(3);
}

// Both rules scenes open the same window type and differ in nothing but the game dealt before it,
// so the deal must come first.
void ShowRules(TestGame& game, SolitaireType type) {
    game.Deal(type, 1);
    game.Windows().OpenWindow(WindowType::TUTORIAL, false);
}

// Three of the four cells are taken and no pile is empty, so at most two cards can move together.
// 9D 8C 7H is a proper run and fits on TS, which leaves the number of cards, three, as the one
// reason to refuse the drag.
void ShowMoveLimit(TestGame& game) {
    game.Load(SolitaireType::CLASSIC_FREECELL,
              "cell 0: KH\ncell 1: KD\ncell 2: KS\npile 0: 4D 9D 8C 7H\npile 1: TS\npile 2: 5D\npile 3: 5H\n"
              "pile 4: 5S\npile 5: 5C\npile 6: QD\npile 7: QH\n");
    game.Drag(game.CardNamed("9D"), game.ContainerNamed("pile 1"));
    // A slow reader presses it as late as this.
    game.Advance(8, TestGame::LONG_FRAME);
    // The button belongs to the notice that the refused drag brings up, so it can be pressed only
    // after that drag.
    game.Press("ReadMore");
}

}  // namespace

Showings TutorialsScenes() {
    constexpr bool NEW_PLAYER = true;
    return {
        {"rules-spider", [](TestGame& game) { ShowRules(game, SolitaireType::SPIDER_SUIT4); }},
        {"rules-vegas", [](TestGame& game) { ShowRules(game, SolitaireType::VEGAS_3_CARDS); }},
        {"FREECELL_EXPLANATION", ShowMoveLimit},
        {"ONBOARDING", [](TestGame& game) { game.Screen().OnboardingShowSuggestion(); }, NEW_PLAYER},
        {"onboarding-chapter", [](TestGame& game) { ShowChapter(game, 3); }, NEW_PLAYER},
        {"onboarding-chapter-won", [](TestGame& game) { ShowChapterWon(game, 1); }, NEW_PLAYER},
        {"onboarding-done", [](TestGame& game) { ShowChapterWon(game, 4); }, NEW_PLAYER},
    };
}
