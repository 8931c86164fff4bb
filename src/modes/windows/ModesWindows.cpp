// The windows of this room.
#include "modes/windows/daily/DailyChallengeUIManager.h"
#include "modes/windows/journeys/JourneyObjectiveExplanationUiManager.h"
#include "modes/windows/journeys/JourneysLevelLossUiManager.h"
#include "modes/windows/journeys/MoreJourneysSoonUiManager.h"
#include "modes/windows/journeys/NextJourneyAvailableInUiManager.h"
#include "modes/windows/journeys/PreviousJourneyIsOverUiManager.h"
#include "modes/windows/journeys/map/JourneyMapUiManager.h"
#include "modes/windows/leaderboards/LeaderboardUIManager.h"
#include "modes/windows/masters/MastersWayHelpUIManager.h"
#include "modes/windows/masters/MastersWayUIManager.h"
#include "ui/windowing/WindowTable.h"
#include "ui/windows/MessagePopupUiManager.h"
#include "ui/windows/QuestionPopupUiManager.h"

std::span<const WindowRow> ModesWindows() {
    using namespace window_rows;
    static const WindowRow rows[] = {
        // clang-format off
        {DAILY_CHALLENGE,                               &DailyChallengeUIManager::Build,            UI_AREA,    CLOSES},
        {THIRD_CHALLENGE_LOCKED_POPUP,                  &MessagePopupUiManager::Build,              TOP_WINDOW, CLOSES},
        {SHOULD_OPEN_CLASSIC_CHALLENGES_INSTEAD_VEGAS,  &QuestionPopupUiManager::Build,             TOP_WINDOW, CLOSES},
        {LEADERBOARD,                                   &LeaderboardUIManager::Build,               UI_AREA,    CLOSES},

        {MASTERS_WAY,                                   &MastersWayUIManager::Build,                UI_AREA,    CLOSES},
        {MASTERS_WAY_HELP,                              &MastersWayHelpUIManager::Build,            TOP_WINDOW, OWN},
        {MASTERS_WAY_LOCKED_LEVEL_EXPLANATION,          &MessagePopupUiManager::Build,              TOP_WINDOW, CLOSES},
        {MASTERS_WAY_NOT_AVIABLE_FOR_THIS_GAME,         &MessagePopupUiManager::Build,              TOP_WINDOW, CLOSES},
        {SHOULD_OPEN_CLASSIC_MASTERS_WAY_INSTEAD_VEGAS, &QuestionPopupUiManager::Build,             TOP_WINDOW, CLOSES},

        {JOURNEY_MAP,                                   &JourneyMapUiManager::Build,                UI_AREA,    OWN},
        {JOURNEY_LEVEL_LOSS,                            &JourneyPopup::Build<JourneysLevelLossUiManager>, UI_AREA,    OWN},
        {NEXT_JOURNEY_AVAILABLE_IN,                     &JourneyPopup::Build<NextJourneyAvailableInUiManager>, UI_AREA,    CLOSES},
        {JOURNEY_OBJECTIVE_EXPLANATION,                 &JourneyPopup::Build<JourneyObjectiveExplanationUiManager>, UI_AREA,    CLOSES},
        {MORE_JOURNEYS_SOON,                            &JourneyPopup::Build<MoreJourneysSoonUiManager>, UI_AREA,    CLOSES},
        {SHOULD_OPEN_KLONDIKE_JOURNEY,                  &QuestionPopupUiManager::Build,             UI_AREA,    CLOSES},
        {PREVIOUS_JOURNEY_IS_OVER,                      &JourneyPopup::Build<PreviousJourneyIsOverUiManager>, UI_AREA,    OWN},
        // clang-format on
    };
    return rows;
}
