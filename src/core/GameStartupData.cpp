#include "core/GameStartupData.h"

#include "core/AppData.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/GameFamily.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "core/tables/Dictionaries.h"
#include "endgame/statistics/StatisticsManager.h"
#include "engine/SeedManager.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/daily/DailyChallenge.h"
#include "modes/journeys/JourneysManager.h"
#include "runtime/base/Chance.h"
#include "runtime/files/Json.h"
#include "storage/SaveLoadManager.h"
#include "storage/SavedGame.h"
#include "storage/options/OptionsManager.h"

namespace {

constexpr int MAX_LOSING_STREAK_BEFORE_SOLVABLE_GAME = 2;

std::shared_ptr<GameStartupData> Make(StartGameOrigin origin, SolitaireType type, PlayMode mode) {
    auto data = std::make_shared<GameStartupData>();
    data->Uuid = data->DealId = Chance::Guid();
    data->StartGameOrigin = origin;
    data->SolitaireType = type;
    data->PlayMode = mode;
    return data;
}

SolitaireType CurrentOrDefaultType() {
    const auto& current = Registry().GameManager->CurrentGameData;
    return current ? current->SolitaireType : AppData::ApplicationParameters->DefaultGame;
}

// True while the screen shows the result of a level whose journey has since ended.
bool IsFinishedLevelOfPastJourney() {
    return IsJourneyPlayed() && !Manager().IsGameInProgress() &&
           Manager().CurrentGameData->JourneyId != Registry().JourneysManager->GetCurrentJourneyId();
}

// Files of older versions contain only the deal's number.
bool IsSameDeal(const SavedGame& restart, const GameStartupData& game) {
    if (!restart.dealId.empty() && !game.DealId.empty()) return restart.dealId == game.DealId;
    return restart.gameType == game.SolitaireType && restart.seedNumber == game.SeedNumber;
}

// A restart that deals the game on the table again from its number. It stands in for a restart file that is
// missing or that, like the backup of a damaged one, holds another deal. Null when the file is right.
std::shared_ptr<GameStartupData> DealOnTheTableAgain(StartGameOrigin origin, const SavedGame* restart) {
    const auto& current = Registry().GameManager->CurrentGameData;
    if (!current || current->SeedNumber < 0 || (restart && IsSameDeal(*restart, *current))) return nullptr;
    auto data = std::make_shared<GameStartupData>(*current);
    data->Uuid = data->DealId = Chance::Guid();
    data->StartGameOrigin = origin;
    data->DealEasyIntroductionGame = false;
    data->IsLoad = false;
    data->SavedGame = nullptr;
    data->SaveSlot = SaveSlotType::RESTART;
    return data;
}

void ReadDailyChallenge(const std::string& json, GameStartupData& data) {
    try {
        const auto challenge = FromJson<DailyChallenge>(json);
        data.DailyChallengeDate = challenge.date;
        data.DailyChallengeSequenceId = challenge.id;
    } catch (const JsonError&) {
        // The cards could be read, so the game goes on without the date of its challenge.
    }
}

}  // namespace

GameStartupDataPtr GameStartupData::SetNewGame(::StartGameOrigin startGameOrigin,
                                               ::SolitaireType solitaireType) {
    const Singletons& registry = Registry();
    const bool shouldBeSolvable =
        registry.OptionsManager->OnlySolvableGames(solitaireType) ||
        registry.StatisticsManager->CurrentLosingStreakForAllGames >= MAX_LOSING_STREAK_BEFORE_SOLVABLE_GAME;
    const bool isSolvable =
        shouldBeSolvable && Dictionaries::GamesDictionary()[solitaireType].HasSolvableGames();
    auto data = Make(startGameOrigin, solitaireType, isSolvable ? PlayMode::SOLVABLE : PlayMode::RANDOM);
    data->DealEasyIntroductionGame = registry.SeedManager->ShouldDealEasyIntroductionGame(solitaireType);
    data->SeedNumber = GetSeedNumber(*data);
    return data;
}

GameStartupDataPtr GameStartupData::SetSavedGame(::StartGameOrigin startGameOrigin, SaveSlotType saveSlot) {
    const auto saved = Registry().SaveLoadManager->LoadGameData(saveSlot);
    if (saveSlot == SaveSlotType::RESTART) {
        if (IsFinishedLevelOfPastJourney()) return SetNewGame(startGameOrigin, CurrentOrDefaultType());
        if (auto again = DealOnTheTableAgain(startGameOrigin, saved.get())) return again;
    }
    // Another edition may have stored a game that this one lacks.
    if (!saved || !AppData::ApplicationParameters->HasGame(saved->gameType))
        return SetNewGame(startGameOrigin, CurrentOrDefaultType());

    auto data = Make(startGameOrigin, saved->gameType, saved->playMode);
    if (saveSlot == SaveSlotType::ON_EXIT_AUTOSAVE && !saved->uuid.empty()) data->Uuid = saved->uuid;
    data->DealId = saved->dealId;
    data->IsLoad = true;
    data->SavedGame = saved;
    data->SaveSlot = saveSlot;
    data->SeedNumber = saved->seedNumber;
    switch (saved->playMode) {
        case PlayMode::DAILY_CHALLENGE:
            ReadDailyChallenge(saved->savedDailyChallengeJson, *data);
            break;
        case PlayMode::NUMBERED:
            data->NumberedGameId = saved->seedNumber;
            break;
        case PlayMode::JOURNEY:
            data->JourneyId = saved->journeyId;
            data->JourneyLevelId = saved->journeyLevelId;
            break;
        case PlayMode::ONBOARDING:
            data->OnboardingChapterNumber = saved->onboardingChapterNumber;
            break;
        case PlayMode::MASTERS_WAY:
            data->MastersWayLevelId = saved->mastersWayLevelId;
            data->MastersWayChallengeId = saved->mastersWayChallengeId;
            break;
        default:
            break;
    }
    return data;
}

GameStartupDataPtr GameStartupData::SetJourneyMode(::StartGameOrigin startGameOrigin,
                                                   ::SolitaireType solitaireType, int journeyId,
                                                   int journeyLevelId, int seedNumber) {
    auto data = Make(startGameOrigin, solitaireType, PlayMode::JOURNEY);
    data->JourneyId = journeyId;
    data->JourneyLevelId = journeyLevelId;
    data->SeedNumber = seedNumber;
    return data;
}

GameStartupDataPtr GameStartupData::SetNumberedGame(::StartGameOrigin startGameOrigin, int numberedGameId) {
    return SetAchievement(startGameOrigin, Registry().Game->SolitaireType, PlayMode::NUMBERED,
                          numberedGameId);
}

GameStartupDataPtr GameStartupData::SetDailyChallenge(::StartGameOrigin startGameOrigin,
                                                      ::SolitaireType solitaireType, int date,
                                                      int sequenceId) {
    auto data = Make(startGameOrigin, solitaireType, PlayMode::DAILY_CHALLENGE);
    data->DailyChallengeDate = date;
    data->DailyChallengeSequenceId = sequenceId;
    data->SeedNumber = GetSeedNumber(*data);
    return data;
}

GameStartupDataPtr GameStartupData::SetMastersWayChallenge(::StartGameOrigin startGameOrigin,
                                                           ::SolitaireType solitaireType, int levelId,
                                                           int challengeId) {
    auto data = Make(startGameOrigin, solitaireType, PlayMode::MASTERS_WAY);
    data->MastersWayLevelId = levelId;
    data->MastersWayChallengeId = challengeId;
    data->SeedNumber = GetSeedNumber(*data);
    return data;
}

GameStartupDataPtr GameStartupData::SetAchievement(::StartGameOrigin startGameOrigin,
                                                   ::SolitaireType solitaireType, ::PlayMode playMode,
                                                   int numberedGameId) {
    auto data = Make(startGameOrigin, solitaireType, playMode);
    data->NumberedGameId = numberedGameId;
    data->SeedNumber = GetSeedNumber(*data);
    return data;
}

GameStartupDataPtr GameStartupData::SetOnboardingMode(::SolitaireType solitaireType,
                                                      int onboardingChapterNumber) {
    auto data = Make(StartGameOrigin::ONBOARDING, solitaireType, PlayMode::ONBOARDING);
    data->OnboardingChapterNumber = onboardingChapterNumber;
    return data;
}

int GameStartupData::GetSeedNumber(const GameStartupData& gameData) {
    const Singletons& registry = Registry();
    SeedManager& seeds = *registry.SeedManager;
    const ::SolitaireType type = gameData.SolitaireType;
    if (gameData.DealEasyIntroductionGame) {
        const auto& easyDeals = Dictionaries::GamesDictionary()[type].EasyIntroductionGamesSeeds;
        const int dealt = registry.StatisticsManager->NumberOfEasyGamesDealt(type);
        if (dealt >= 0 && dealt < static_cast<int>(easyDeals.size())) return easyDeals[dealt];
        return seeds.GetSolvableSeedNumber(type);
    }
    switch (gameData.PlayMode) {
        case PlayMode::RANDOM:
            return seeds.GetRandomSeedNumber(type);
        case PlayMode::NUMBERED:
            return gameData.NumberedGameId;
        case PlayMode::DAILY_CHALLENGE:
            return seeds.GetDailyChallengeSeedNumber(type, gameData.DailyChallengeDate,
                                                     gameData.DailyChallengeSequenceId);
        case PlayMode::MASTERS_WAY:
            return seeds.GetMastersWaySeedNumber(type, gameData.MastersWayLevelId,
                                                 gameData.MastersWayChallengeId);
        default:
            return seeds.GetSolvableSeedNumber(type);
    }
}

bool GameStartupData::IsVegasGame() const { return IsVegas(SolitaireType); }
