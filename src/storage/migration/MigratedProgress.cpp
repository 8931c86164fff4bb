/*
 * Packs the player's progress into a form for the migration server and unpacks the reply on the
 * other device. Export first brings the statistics up to date and onto the disk, then reads the
 * stored texts and adds those that aren't empty as Base64. Import signs the code for the request;
 * Apply later takes the reply field by field, checks a text before it is stored and rebuilds the
 * manager that works with it. Storage and managers are shared through the registry, so the order
 * of storing and rebuilding matters.
 */
#include "storage/migration/MigratedProgress.h"

#include "core/AppData.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "endgame/statistics/SavedPlayerStatistics.h"
#include "endgame/statistics/StatisticsManager.h"
#include "modes/daily/SolvedDailyChallenges.h"
#include "modes/journeys/JourneyProgress.h"
#include "modes/masters/MastersWayManager.h"
#include "modes/masters/SolvedMastersWayData.h"
#include "rewards/RewardsManager.h"
#include "rewards/albums/SolStoriesSavedData.h"
#include "runtime/base/Encoding.h"
#include "storage/PlayerName.h"
#include "storage/SaveLoadManager.h"
#include "storage/StoredNumbers.h"

namespace {

using std::to_string;

SaveLoadManager& Storage() { return *Registry().SaveLoadManager; }

void AddVersions(MigratedProgress::Form& form) {
    form.insert(form.end(), {{"sv", to_string(AppData::SerializedMigrationVersion)},
                             {"iv", to_string(AppData::InternalVersionNumber)},
                             {"ap", to_string(static_cast<int>(AppData::ApplicationType))}});
}

// An absent record becomes the empty text, which the export then leaves out of the form.
template <class Record>
std::string TextOf(const std::optional<Record>& record) {
    return record ? ToJson(*record) : "";
}

// Refuses a missing or negative number and cuts an excessive one down: an int of 2,000,000,000
// becomes 1,000,000,000.
template <class Number>
Number Count(std::optional<Number> number) {
    if (!number || *number < 0) throw std::runtime_error("an imported number is no count");
    return WithSaneNumbers(*number);
}

// Nothing when the field is blank. Throws unless the text is such a record, so that it can't wipe good
// progress.
template <class Record>
std::optional<std::string> Checked(const std::string& field) {
    std::string text = FromBase64(field);
    if (WithoutBlanks(text).empty()) return {};
    const JsonValue received = JsonValue::Parse(text);
    if (received.kind != JsonValue::Kind::RECORD) throw JsonError("an imported text is no record");
    // Reading skips unknown fields, so a record of another kind would pass for one without any progress.
    const JsonValue own = JsonValue::Parse(ToJson(Record{}));
    // One shared top-level name is enough to pass, so texts with more or fewer fields than this
    // version writes are accepted.
    if (std::ranges::find_first_of(received.fields, own.fields, {}, &JsonValue::Field::name,
                                   &JsonValue::Field::name) == received.fields.end()) {
        throw JsonError("an imported text is a record of another kind");
    }
    // The record serves only as a test, because reading throws on a text that doesn't fit. The
    // text itself is returned, so unknown fields reach the storage as well.
    Record record;
    JsonReader::Read(received, record);
    return text;
}

void ApplyRewards(const std::string& field) {
    const std::string text = FromBase64(field);
    if (!WithoutBlanks(text).empty()) {
        SaveLoadManager::ParseDealNumbers(text);  // throws unless it is a list of numbers
        Storage().SaveImportedRewardsNumberData(text);
    }
    // Runs for a blank field too, unlike the rebuilding of the other managers.
    Registry().RewardsManager->CreateThemesRewardsManager();
}

}  // namespace

MigratedProgress::Form MigratedProgress::PrepareExportPayload() {
    const GameManagerData& player = Manager().GameManagerData;
    const std::string id = to_string(player._longPlayerId), sessions = to_string(player._numberOfSessions);
    // The parts are joined without separators in the order the server expects: id 12, 3 sessions
    // and version 200 give 123200.
    Form form{{"h", CorvelCommon::ServerMD5Sum(id + sessions + to_string(AppData::InternalVersionNumber))}};
    AddVersions(form);
    form.insert(form.end(), {{"pid", id},
                             {"pn", player._playerName},
                             {"ns", sessions},
                             {"wr", to_string(player._gamesWinCountForRewards)}});
    // The figures of the day and the week travel without their date, so outdated ones are cleared first.
    StatisticsManager& statistics = *Registry().StatisticsManager;
    statistics.ResetDailyAndWeeklyStatsIfNeeded();
    // Levels and advertisements are counted in memory only, and it is the file that travels, so it is written
    // first.
    statistics.Save();
    const Form progress{
        {"grewards", Preferences::GetText(StorageNames::SAVED_CLAIMED_REWARDS_NUMBERS_PREF)},
        {"gmasters", TextOf(Storage().LoadSolvedMastersWayData())},
        {"gjourneys", Preferences::GetText(StorageNames::SAVED_JOURNEY_PROGRESS)},
        {"gstories", Preferences::GetText(StorageNames::SAVED_COLLECTIBLE_CARDS_DATA)},
        {"gstats", TextOf(Storage().LoadPlayerStatistics())},
        {"gdaily", TextOf(Storage().LoadSolvedDailyChallenges())},
    };
    for (const auto& [name, text] : progress) {
        // A kind without progress is left out altogether, and the reply then has an empty field in
        // its place.
        if (!text.empty()) form.emplace_back(name, ToBase64(text));
    }
    return form;
}

MigratedProgress::Form MigratedProgress::PrepareImportPayload(const std::string& migrationId) {
    Form form{{"h", CorvelCommon::ServerMD5Sum(migrationId + to_string(AppData::InternalVersionNumber))},
              {"m", migrationId}};
    AddVersions(form);
    form.emplace_back("ip", to_string(Manager().GameManagerData._originalLongPlayerId));
    return form;
}

// The caller must make sure of REPLY_FIELDS entries, as ReadImportReply does, since the indexes go
// up to 10.
void MigratedProgress::Apply(const std::vector<std::string>& fields) {
    const Singletons& registry = Registry();
    GameManager& manager = Manager();
    // The old device may have spoken a language of the Far East, whose names can be shorter.
    const std::string name =
        FaultOfPlayerName(fields[3], true) ? manager.GameManagerData._playerName : fields[3];
    // The three numbers are parsed before the call is made, so a bad one throws while nothing has
    // been changed yet.
    manager.PatchImportedDeviceData(Count(ParseInteger64(fields[1])), Count(ParseInteger(fields[2])), name,
                                    Count(ParseInteger(fields[4])));
    ApplyRewards(fields[5]);
    // The text is stored before the manager is created, so that the manager can start from the
    // imported progress.
    if (const auto text = Checked<SolvedMastersWayData>(fields[6])) {
        Storage().SaveImportedSolvedMastersWayData(*text);
        manager.CreateMastersWayManager();
        registry.MastersWayManager->HelpScreenWasShown();
    }
    if (const auto text = Checked<AllJourneysProgresses>(fields[7])) {
        Storage().SaveImportedJourneyData(*text);
        manager.CreateJourneysManager();
    }
    if (const auto text = Checked<SolStoriesSavedData>(fields[8])) {
        Storage().SaveCollectibleCardsData(*text);
        manager.GameManagerData._wasSolStoriesIntroShown = true;
        registry.RewardsManager->CreateSolStoriesManager(true, false);
        // Needed for the intro flag, which was set only in memory and isn't part of the stored
        // cards.
        manager.SaveGameManagerAndSnapshotData();
    }
    if (const auto text = Checked<SavedPlayerStatistics>(fields[9])) {
        Storage().SaveImportedPlayerStatistics(*text);
        manager.CreateStatisticsManager();
        registry.StatisticsManager->DateImportedFigures();
    }
    if (const auto text = Checked<AllSolvedDailyChallengesAfter_109>(fields[10])) {
        Storage().SaveImportedDailyChallengesData(*text);
        manager.CreateDailyChallengesManager();
    }
}
