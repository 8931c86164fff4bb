#include "modes/JourneysManager.h"

#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "endgame/InGameStatistics.h"
#include "engine/controllers/BaseGameController.h"

JourneysManager::JourneysManager() { Singletons::Instance()->JourneysManager = this; }

void JourneysManager::SetCurrentJourneyLevel() {}

bool JourneysManager::IsThereACurrentJourney() const { return false; }

bool JourneysManager::IsThereANextJourneyAvailable() const { return false; }

void JourneysManager::DisplayJourney(SolitaireType) {}

void JourneysManager::OpenClassicKlondikeJourney() {}

int JourneysManager::GetCurrentJourneyLevelNumberText() const {
    return CurrentJourneyLevel ? CurrentJourneyLevel->LevelNumber + 1 : 0;
}

int JourneysManager::SetCurrentJourneyAndGetId() { return -1; }

std::shared_ptr<JourneysEndGameUiData> JourneysManager::JourneyLevelWon() { return nullptr; }

void JourneysManager::JourneyLevelLost(bool) {}

int JourneysManager::GetCurrentJourneyLevelLeftTimeOrMoves() const {
    const auto& game = Singletons::Instance()->Game;
    if (!CurrentJourneyLevel || !game) return 0;
    const JourneyLevelObjective& objective = CurrentJourneyLevel->Objective;
    if (objective.RestrictingMoves) return objective.MaxMovesAllowed - game->InGameStats->Moves;
    if (!objective.RestrictingTime) return 0;
    return static_cast<int>(objective.MaxTimeAllowed - static_cast<float>(game->InGameStats->Timer));
}

std::string JourneysManager::GetCurrentJourneyLevelObjectiveCountdownText() const {
    if (!CurrentJourneyLevel) return {};
    const int left = GetCurrentJourneyLevelLeftTimeOrMoves();
    if (CurrentJourneyLevel->Objective.RestrictingMoves) return std::to_string(left);
    if (CurrentJourneyLevel->Objective.RestrictingTime) {
        return CorvelCommon::ConvertTimeFromSecondsToMMSS(static_cast<float>(left));
    }
    return {};
}

bool JourneysManager::ShouldShowObjectiveExplanation() const { return false; }
