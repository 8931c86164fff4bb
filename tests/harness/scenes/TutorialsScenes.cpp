// How the windows of this room are shown with real data, and their further states.
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/scenes/Scenes.h"
#include "tutorials/windows/onboarding/OnboardingUiManager.h"
#include "ui/hub/UiManager.h"

namespace {

void ShowChapter(TestGame& game, int chapter) {
    game.Manager().StartGameRequested(
        GameStartupData::SetOnboardingMode(SolitaireType::KLONDIKE_1_CARD, chapter));
    game.Advance(3);
}

void ShowChapterWon(TestGame& game, int chapter) {
    ShowChapter(game, chapter);
    Singletons::Instance()->OnboardingUiManager->OnboardingChapterWon();
    game.Advance(3);
}

}  // namespace

Showings TutorialsScenes() {
    constexpr bool NEW_PLAYER = true;
    return {
        {"ONBOARDING", [](TestGame& game) { game.Screen().OnboardingShowSuggestion(); }, NEW_PLAYER},
        {"onboarding-chapter", [](TestGame& game) { ShowChapter(game, 3); }, NEW_PLAYER},
        {"onboarding-chapter-won", [](TestGame& game) { ShowChapterWon(game, 1); }, NEW_PLAYER},
        {"onboarding-done", [](TestGame& game) { ShowChapterWon(game, 4); }, NEW_PLAYER},
    };
}
