/*
 * Collects the figures of a player day in the newest record of a list and passes the list to the
 * sender. Init has to load the list before anything can be counted or created. Each counted event
 * changes the newest record and gives it a fresh change id, by which the sender recognises new
 * content. Starting a new record can first bring the previous one up to date and send it; after
 * that, counting goes to the new one. The list is saved before a send, so the figures do not
 * depend on the network.
 */
#include "telemetry/thrask/ThraskManager.h"

#include "ads/AdEligibility.h"
#include "ads/ConsentManager.h"
#include "ads/MonetizationManager.h"
#include "core/AppData.h"
#include "core/Constants.h"
#include "core/ErrorSource.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "endgame/InGameStatistics.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/base/Encoding.h"
#include "storage/SaveLoadManager.h"
#include "storage/StoredNumbers.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/Reporting.h"
#include "telemetry/thrask/ThraskDailyJsonDataV4.h"
#include "telemetry/thrask/ThraskEventSender.h"
#include "telemetry/thrask/ThraskMetadataJsonDataV4.h"

using namespace reporting;

namespace {

constexpr int TIME_TO_WAIT_AFTER_GAME_START_TO_SAVE_THRASK_EVENTS_LIST_IN_SECONDS = 5;

using Record = ThraskDailyJsonDataV4;

// At 30 records the oldest makes room for the new one, so the list stays at 30 while nothing can
// be delivered.
constexpr size_t MAX_LENGTH_OF_QUEUED_DAILY_EVENTS = 30;

// Today's figures for the play mode of the game on the table; null if there is none.
ThraskModeBlock::Figures* CurrentMode(Record& record) {
    const GameStartupDataPtr game = CurrentGame();
    return game ? record.Today(game->PlayMode) : nullptr;
}

}  // namespace

void ThraskManager::Woken() { Registry().ThraskManager = this; }

// --- The records

void ThraskManager::Init() {
    SaveLoadManager& storage = *Registry().SaveLoadManager;
    // Metadata still in storage was not accepted in an earlier run. Placed here, it is tried again
    // by the sender's next metadata check.
    if (const auto pending = storage.LoadThraskMetadataEvent())
        LastMetadataEvent = std::make_shared<ThraskMetadataJsonDataV4>(*pending);
    // The leading colons are needed because inside this class the plain name means the member, not
    // the type.
    ThraskEventsList = std::make_shared<::ThraskEventsList>(WithSaneNumbers(storage.LoadThraskEventsList()));
}

void ThraskManager::CreateNewDailyEvent(bool shouldTryToSendExistingEvents) {
    try {
        if (!ThraskEventsList) throw MissingObject("list of daily records");
        std::vector<Record>& records = ThraskEventsList->dailyList;
        // Has to come before the new record is appended, since updating works on the last record
        // of the list. The send may remove records, but the reference to the list itself stays
        // valid.
        if (shouldTryToSendExistingEvents && !records.empty()) UpdateAndSendEvents(true, false);
        Record record;
        record.int1 = Constants::THRASK_DAILY_VERSION;
        record.pid = Player()._longPlayerId;
        record.m1 = CorvelCommon::CurrentEpochDayForUtc();
        record.m2 = InstallationDay();
        record.m3 = Registry().GameManager->PlayerDay;
        record.m4 = Player()._distinctUsageDays;
        // Stands for a record that has not been in a batch yet; the sender overwrites it with the
        // batch number.
        record.m6 = -1;
        record.m7 = GetCountry();
        record.m8 = AppData::InternalVersionNumber;
        record.m14 = static_cast<int>(GetUserAdEligibilityEnum());
        record.m18 = MediationNumber();
        record.o5 = Registry().OptionsManager->IsSoundOn;
        // Gives the new record an id before anything is counted, so that its creation alone is
        // enough for the sender to see a change.
        UpdateCurrentDailyEventChangeId(record);
        if (records.size() >= MAX_LENGTH_OF_QUEUED_DAILY_EVENTS) records.erase(records.begin());
        records.push_back(std::move(record));
        SaveThraskEventsList();
        Player()._thraskLastCreatedEventVersion = Constants::THRASK_DAILY_VERSION;
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::THRASK_MANAGER, failure);
    }
}

void ThraskManager::UpdateAndSendEvents(bool fromCreatingNewEvent, bool fromFocusOut) {
    try {
        // Raised first, so that metadata sent at once and the daily records of the same call carry
        // the same number. A batch that the sender skips still uses up its number, so gaps can
        // occur.
        ++Player()._thraskSentBatchSequence;
        ++Player()._thraskNumberOfBatchesSentThisPlayerDay;
        Registry().ThraskEventSender->SendThraskMetadataIfNeeded(Player()._thraskSentBatchSequence);
        UpdateDailyEvent(fromCreatingNewEvent, fromFocusOut);
        // Saved before sending, so that the updated figures are in storage if the program ends
        // before a reply.
        SaveThraskEventsList();
        Registry().ThraskEventSender->SendThraskEvents();
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::THRASK_MANAGER, failure);
    }
}

void ThraskManager::DayPassed() { Registry().ThraskEventSender->ResetNumberOfBatchesSentToday(); }

void ThraskManager::SaveThraskEventsList() {
    // Does nothing if storage or the list is absent, so replies and delayed saves can call it at
    // any time.
    SaveLoadManager* storage = Registry().SaveLoadManager.get();
    if (storage && ThraskEventsList) storage->SaveThraskEventsList(*ThraskEventsList);
}

void ThraskManager::SaveThraskEventsListAfterGameStart() { Start(SaveLater()); }

Routine ThraskManager::SaveLater() {
    co_await Seconds(TIME_TO_WAIT_AFTER_GAME_START_TO_SAVE_THRASK_EVENTS_LIST_IN_SECONDS);
    SaveThraskEventsList();
}

// The pointer leads into the vector, so it must not be kept across a call that adds or drops
// records.
Record* ThraskManager::GetCurrentDailyEvent() const {
    if (!ThraskEventsList || ThraskEventsList->dailyList.empty()) return nullptr;
    Record& newest = ThraskEventsList->dailyList.back();
    return newest.int1 == Constants::THRASK_DAILY_VERSION ? &newest : nullptr;
}

void ThraskManager::UpdateCurrentDailyEventChangeId(Record& record) {
    // The record takes the old value and the counter moves on: at 7, the record gets 7 and the
    // counter becomes 8. The sender's rule for dropping records relies on the latest id being one
    // below the counter.
    record.lastChangeId = Player()._thraskCurrentDailyEventChangeId++;
}

// The id is renewed even if CHANGE returns without altering anything, as it does for a repeated
// onboarding play, so the record still counts as changed.
void ThraskManager::Count(const std::function<void(Record&)>& change) {
    Record* record = GetCurrentDailyEvent();
    if (!record) return;
    change(*record);
    UpdateCurrentDailyEventChangeId(*record);
}

// --- The player

std::string ThraskManager::GetCountry() const { return Substring(Player()._cachedRegion, 0, 2); }

AdEligibility ThraskManager::GetUserAdEligibilityEnum() const {
    // Checked first, so for these players the consent is not consulted.
    if (CorvelCommon::IsRussianPlayer()) return AdEligibility::RU;
    return Registry().ConsentManager->CanServePersonalizedAds() ? AdEligibility::STANDARD
                                                                : AdEligibility::GDPR_NO_CONSENT;
}

int ThraskManager::MediationNumber() {
    const std::optional<MediationProduct> mediation = Registry().MonetizationManager->GetWhichMediation();
    // Adding one keeps 0 free for no mediation: a product with the value 0 becomes 1.
    return mediation ? static_cast<int>(*mediation) + 1 : 0;
}

// --- Counting games

void ThraskManager::IncrementDailyDeals() {
    Count([](Record& record) { ++record.m9; });
}

void ThraskManager::IncrementDailyPlays() {
    const GameStartupDataPtr game = CurrentGame();
    // Leaves before Count, so no change id is used up when there is no game.
    if (!game) return;
    Count([&](Record& record) {
        // The first game and all chapters of the onboarding count as one play together.
        if (game->PlayMode == PlayMode::ONBOARDING && Counters()._firstPartialGameOrOnboardingPlayed) return;
        ++record.m11;
        // A mode or type without a place in the record is passed over here, while the day's total
        // above has already gone up.
        if (auto* mode = CurrentMode(record)) ++mode->plays;
        if (auto* type = record.Game(game->SolitaireType)) ++type->playsToday;
    });
}

void ThraskManager::IncrementDailyWins() {
    Count([](Record& record) {
        ++record.m13;
        if (auto* mode = CurrentMode(record)) ++mode->wins;
    });
}

// Time alone is no reason to send the record, so it takes no change id.
void ThraskManager::IncrementDailyPlayTime() {
    Record* record = GetCurrentDailyEvent();
    const auto& game = Registry().Game;
    if (!record || !game || !game->InGameStats || !game->InGameStats->WasGamePlayed) return;
    // The exchange below stores this time for the next call. With 60 stored and 100 on the timer,
    // 40 seconds are added and 100 is stored; if a new game then shows 5, the difference of -95
    // becomes 0 and 5 is stored.
    const int timer = game->InGameStats->Timer;
    // Until a new game is dealt, the stored time is still that of the game before, so the difference may be
    // negative.
    const int seconds =
        std::max(0, timer - std::exchange(Counters()._gameTimerAtLastThraskDailyEventUpdate, timer));
    // The cap applies to the day's total alone: at 86,390, another 30 seconds give 86,400, while
    // the mode below receives all 30.
    record->t4 = std::min(Record::SECONDS_OF_A_DAY, record->t4 + seconds);
    if (auto* mode = CurrentMode(*record)) mode->time += seconds;
}
