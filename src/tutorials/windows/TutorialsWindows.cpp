// The windows of this room.
#include "tutorials/windows/onboarding/OnboardingUiManager.h"
#include "tutorials/windows/onboarding/WelcomeUiManager.h"
#include "tutorials/windows/rules/FreecellExplanationUIManager.h"
#include "tutorials/windows/rules/TutorialUIManager.h"
#include "tutorials/windows/rules/UserInterfaceTutorialUiManager.h"
#include "ui/windowing/WindowTable.h"
#include "ui/windows/QuestionPopupUiManager.h"

// Hands out the table that pairs each window type here with the function that builds it, the area
// it belongs to and its flags. Two window types share UserInterfaceTutorialUiManager::Build, and
// the question about quitting uses the general question popup instead of a class of its own.
std::span<const WindowRow> TutorialsWindows() {
    using namespace window_rows;
    // Static because the returned span only points at the rows; an ordinary local array would be
    // gone once the function returns.
    static const WindowRow rows[] = {
        // clang-format off
        {WELCOME_SCREEN,                   &WelcomeUiManager::Build,                   UI_AREA,    OWN},
        {ONBOARDING,                       &OnboardingUiManager::Build,                UI_AREA,    OWN, KEEPS_TIME_RUNNING},
        {SHOULD_QUIT_ONBOARDING,           &QuestionPopupUiManager::Build,             UI_AREA,    CLOSES},

        {TUTORIAL,                         &TutorialUIManager::Build,                 UI_AREA,    OWN},
        {FREECELL_EXPLANATION,             &FreecellExplanationUIManager::Build,      UI_AREA,    CLOSES},
        {USER_INTERFACE_TUTORIAL,          &UserInterfaceTutorialUiManager::Build,    UI_AREA,    CLOSES},
        {USER_INTERFACE_NEW_FEATURES_V176, &UserInterfaceTutorialUiManager::Build,    UI_AREA,    CLOSES},
        // clang-format on
    };
    return rows;
}
