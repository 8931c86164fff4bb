// Reads and writes everything that is stored.
#pragma once

#include "core/PlayMode.h"
#include "core/SolitaireType.h"
#include "runtime/Use.h"
#include "storage/SaveSlotType.h"
#include "storage/SavedCards.h"

class BaseGameController;
struct GameManagerData;
struct GameManagerSnapshotData;
struct SavedGame;

class SaveLoadManager : public Referable {
  public:
    SaveLoadManager();

    // Saved games. An unreadable one is none.
    void SaveGameData(SaveSlotType saveSlotType, const SavedGame& savedGame);
    std::shared_ptr<const SavedGame> LoadGameData(SaveSlotType saveSlotType);
    bool IsAutoSavedGameExists();
    bool IsManuallySavedGameExists();
    void DeleteAutoSavedGameData();
    void SaveRestartSlotIntoAutosaveSlot();
    void PersistDataOnQuit();
    std::string PrepareCardsForSave(const BaseGameController& game);
    SavedCards LoadCards(const std::string& savedCardsJson);

    // The deal numbers that come with the game for a way of playing; none when the type has no such list.
    std::optional<std::vector<int>> GetPremadeGames(PlayMode playMode, SolitaireType solitaireType);

    // The player's records
    bool IsSavedGameManagerExists();
    void SaveGameManagerData(const GameManagerData& gameManagerData, bool writeToDisk);
    bool IsSnapshotDataExists();
    void SaveSnapshotData(const GameManagerSnapshotData& snapshotData, bool writeToDisk);

    // Whole hours that the developer tools add to the clock.
    bool IsTimeMachineDataExists();
    int LoadTimeMachineData();
};
