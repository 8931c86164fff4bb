// The next game: its type, the number to deal it from or the save to restore, and where it was asked for.
// Made by one of the factories; nothing changes it afterwards.
#pragma once

#include "core/PlayMode.h"
#include "runtime/Standard.h"
#include "storage/SaveSlotType.h"

struct SavedGame;
class GameStartupData;
enum class SolitaireType : int;

// Null where there is no such game.
using GameStartupDataPtr = std::shared_ptr<const GameStartupData>;

class GameStartupData {
  public:
    static GameStartupDataPtr SetNewGame(::StartGameOrigin startGameOrigin, ::SolitaireType solitaireType);
    // An unreadable save gives a new game.
    static GameStartupDataPtr SetSavedGame(::StartGameOrigin startGameOrigin, SaveSlotType saveSlot);
    static GameStartupDataPtr SetJourneyMode(::StartGameOrigin startGameOrigin, ::SolitaireType solitaireType,
                                             int journeyId, int journeyLevelId, int seedNumber);
    // The deal of that number, in the game type that is on the table.
    static GameStartupDataPtr SetNumberedGame(::StartGameOrigin startGameOrigin, int numberedGameId);
    static GameStartupDataPtr SetDailyChallenge(::StartGameOrigin startGameOrigin,
                                                ::SolitaireType solitaireType, int date, int sequenceId);
    static GameStartupDataPtr SetMastersWayChallenge(::StartGameOrigin startGameOrigin,
                                                     ::SolitaireType solitaireType, int levelId,
                                                     int challengeId);
    static GameStartupDataPtr SetAchievement(::StartGameOrigin startGameOrigin, ::SolitaireType solitaireType,
                                             ::PlayMode playMode, int numberedGameId);
    static GameStartupDataPtr SetOnboardingMode(::SolitaireType solitaireType, int onboardingChapterNumber);

    // The deal number of a game whose other fields are set.
    static int GetSeedNumber(const GameStartupData& gameData);

    bool IsRestart() const { return SaveSlot == SaveSlotType::RESTART; }
    bool IsVegasGame() const;

    std::string Uuid;
    std::string DealId;  // the Uuid of the game that was dealt; its restarts and its saved games keep it
    ::SolitaireType SolitaireType{};
    ::PlayMode PlayMode{};
    bool DealEasyIntroductionGame = false;
    int NumberedGameId = -1;
    int DailyChallengeDate = -1;  // a day number
    int DailyChallengeSequenceId = -1;
    int MastersWayLevelId = -1;
    int MastersWayChallengeId = -1;
    bool IsLoad = false;
    std::shared_ptr<const ::SavedGame> SavedGame;
    std::optional<SaveSlotType> SaveSlot;
    int SeedNumber = -1;
    int OnboardingChapterNumber = -1;
    int JourneyId = -1;
    int JourneyLevelId = -1;
    ::StartGameOrigin StartGameOrigin = ::StartGameOrigin::NONE;
};
