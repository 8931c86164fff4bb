// What older builds stored elsewhere. A key is deleted only once its text is safely in the file, and that is
// flushed at once: a key that came back after a crash would replace what was played since.
#include "core/ErrorSource.h"
#include "core/common/CorvelCommon.h"
#include "runtime/files/Folders.h"
#include "storage/SaveLoadManager.h"

namespace {

// False when the file couldn't be written; the key stays for the next start then.
bool MoveToFile(const char* key, DataFile& file) {
    if (!file.WriteNow(Preferences::GetText(key))) return false;
    Preferences::Delete(key);
    return true;
}

void DeleteNow(const char* key) {
    Preferences::Delete(key);
    Preferences::Flush();
}

}  // namespace

void SaveLoadManager::MigrateSavedGamesToFilesIfNeeded() {
    const std::pair<const char*, DataFile*> moves[] = {
        {DEPRECATED_AUTO_SAVED_GAME_ON_EXIT, &_autoSave},
        {DEPRECATED_SAVED_GAME_FOR_RESTART, &_restart},
        {DEPRECATED_SAVED_GAME_SLOT_1, &_slot1},
        {DEPRECATED_SAVED_GAME_SLOT_1_RESTART, &_slot1Restart},
    };
    bool hasMoved = false;
    for (const auto& [key, file] : moves) {
        if (!Preferences::Has(key)) continue;
        if (!MoveToFile(key, *file)) break;
        hasMoved = true;
    }
    if (hasMoved) Preferences::Flush();
}

void SaveLoadManager::MigratePlayerStatsToFileIfNeeded() {
    const char* key = DEPRECATED_SAVED_STATS_109_PLAYER_PREFS_KEY;
    if (Preferences::Has(key) && MoveToFile(key, _stats)) Preferences::Flush();
}

void SaveLoadManager::MigrateSolvedDailyChallengesIfNeeded() {
    const char* key = DEPRECATED_SAVED_SOLVED_DAILY_CHALLENGES;
    if (Preferences::Has(key) && MoveToFile(key, _solvedDailyChallenges)) Preferences::Flush();
}

bool SaveLoadManager::IsSavedMastersWayDataBeforeV110Exists() {
    return Preferences::Has(DEPRECATED_SAVED_SOLVED_MASTERS_WAY_DATA_BEFORE_V110);
}

void SaveLoadManager::DeleteSolvedMastersWayDataBeforeV110() {
    if (_mastersWay.IsWritten()) DeleteNow(DEPRECATED_SAVED_SOLVED_MASTERS_WAY_DATA_BEFORE_V110);
}

void SaveLoadManager::DeleteSolvedMastersWayDataAfter110() {
    if (_mastersWay.IsWritten()) DeleteNow(DEPRECATED_SAVED_SOLVED_MASTERS_WAY_DATA_V110);
}

void SaveLoadManager::SaveImportedPlayerStatistics(const std::string& importedDataJson) {
    _stats.WriteNow(importedDataJson);
}

void SaveLoadManager::SaveImportedDailyChallengesData(const std::string& importedDataJson) {
    _solvedDailyChallenges.WriteNow(importedDataJson);
}

void SaveLoadManager::SaveImportedSolvedMastersWayData(const std::string& importedDataJson) {
    _mastersWay.WriteNow(importedDataJson);
}

void SaveLoadManager::UpgradeToV174() {
    CorvelCommon::LogInfo("UpgradeToV174");
    try {
        for (const char* name : {"temp_ionp", "temp_ionp_old", "temp_ronp", "temp_ronp_old", "smad", "smlad",
                                 "wendle_overflow"}) {
            std::filesystem::remove(Folders::Data() / name);
        }
        for (const char* key : {"SAVED_WENDLE_EVENTS_LIST", "SAVED_LAST_AD_DATA", "SAVED_THRASK_AD_DATA",
                                "SAVED_BANNER", "SAVED_BANNER_LONG", "SAVED_RETA_SENT_EVENTS"}) {
            Preferences::Delete(key);
        }
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::UPGRADE_TO_174, failure);
    }
}
