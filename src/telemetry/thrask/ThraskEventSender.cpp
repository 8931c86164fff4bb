/*
 * Sends the queued daily records and the metadata over HTTP and clears away what has been dealt
 * with. The queue belongs to ThraskManager; what still has to go out is worked out from change
 * ids, which come from a counter that rises with each change. A daily send remembers the counter's
 * value, and a successful reply uses it to drop the delivered records before the queue is saved.
 * Metadata takes a separate path through coroutines, which may first wait for attribution and
 * consent.
 */
#include "telemetry/thrask/ThraskEventSender.h"

#include "ads/ConsentManager.h"
#include "core/Constants.h"
#include "core/EnumName.h"
#include "core/conductor/GameManager.h"
#include "runtime/program/Program.h"
#include "runtime/time/Clock.h"
#include "storage/SaveLoadManager.h"
#include "telemetry/Reporting.h"
#include "telemetry/thrask/AivenMessage.h"
#include "telemetry/thrask/ThraskDailyJsonDataV4.h"
#include "telemetry/thrask/ThraskManager.h"
#include "telemetry/thrask/ThraskMetadataJsonDataV4.h"

using namespace reporting;

namespace {

using Record = ThraskDailyJsonDataV4;
using Reason = ThraskMetadataSendReason;

constexpr int CURRENT_VERSION = Constants::THRASK_DAILY_VERSION;
constexpr int BATCHES_SENT_IN_A_DAY_BEFORE_STARTING_TO_SKIP_BATCHES = 30;
constexpr int BATCHES_TO_SKIP = 1;
constexpr double TIME_TO_WAIT_FOR_APPSFLYER_IN_SECONDS = 5;
constexpr double SECONDS_BETWEEN_CONSENT_CHECKS = 0.5;
constexpr double LAST_SECOND_TO_WAIT_FOR_CONSENT = 60;

ThraskManager& Thrask() { return *Registry().ThraskManager; }

std::vector<Record>& Queue() { return Thrask().ThraskEventsList->dailyList; }

// Drops the records that a send has delivered, except the one that changed last before it: its day is still
// being counted.
void DropRecordsSentAt(int changeId) {
    // The counter holds the next id to be given out. With changeId 8 the latest change has id 7,
    // so records below 7 go, while record 7 and those changed during the send, now at 8 or more,
    // stay.
    std::erase_if(Queue(), [&](const Record& record) { return record.lastChangeId < changeId - 1; });
}

HttpRequest DailyRequest(int version) {
    AivenMessage message;
    for (Record& record : Queue()) {
        if (record.int1 == version) message.Add(record, record.m3);
    }
    return message.Request("daily", version);
}

void LeaveBreadcrumb(const std::string& kind, const HttpReply& reply) {
    if (reply.IsSuccess()) return Breadcrumb("Thrask " + kind + " sent");
    Breadcrumb("Thrask " + kind + " error, result is " + EnumName(reply.outcome) +
               ", error=" + TextOr(reply.error, "null"));
}

void MetadataAccepted(const std::shared_ptr<ThraskMetadataJsonDataV4>& record) {
    const auto reason = static_cast<Reason>(record->sr);
    if (reason == Reason::FIRST_SEND_EVER) {
        Player()._wasFirstEverMetadataSent = true;
    } else {
        Player()._thraskLastSentMetadataVersion = record->int1;
        // A request or a record that came while this one was under way still has to be sent.
        if (Player()._thraskLastMetadataSendReason == reason) Player()._shouldSendThraskMetadata = false;
        // Compares the pointers, not the contents: if another record has taken this one's place,
        // leaving here also spares the stored copy.
        if (Thrask().LastMetadataEvent != record) return;
        // The reply's callback holds its own shared pointer, so the record outlives this reset.
        Thrask().LastMetadataEvent = nullptr;
    }
    Registry().SaveLoadManager->DeleteThraskMetadataEvent();
}

}  // namespace

void ThraskEventSender::Woken() { Registry().ThraskEventSender = this; }

// --- Daily records

void ThraskEventSender::SendThraskEvents() {
    GameManagerData& player = Player();
    if (!player._cachedIsThraskActive) return;
    if (player._thraskNumberOfBatchesToSkip >= 1) {
        --player._thraskNumberOfBatchesToSkip;
        return;
    }
    // Past the limit, every other call is skipped. When UpdateAndSendEvents makes the calls, the
    // 31st sets the skip but still goes on, the 32nd uses it up and returns, and the 33rd goes on
    // again. Skipped calls count towards the day's number too.
    if (player._thraskNumberOfBatchesSentThisPlayerDay >
        BATCHES_SENT_IN_A_DAY_BEFORE_STARTING_TO_SKIP_BATCHES)
        player._thraskNumberOfBatchesToSkip = BATCHES_TO_SKIP;
    // Allows one request for current records at a time. A change made meanwhile keeps its higher
    // id and is picked up by a later call.
    if (_isSendingEvents) return;
    if (!Thrask().ThraskEventsList) return Breadcrumb("Thrask events list is null");

    const int changeId = player._thraskCurrentDailyEventChangeId;
    // A failed attempt counts as well: its records stay queued until another change raises the
    // counter, or until a new run starts again from -1.
    if (_lastSentDailyEventChangeId >= changeId) return;
    DropRecordsSentAt(player._thraskLastSentDailyEventChangeId);
    if (Queue().empty()) return;
    _lastSentDailyEventChangeId = changeId;
    int olderVersion = 0;
    // The batch number must be in the records before a request is built from them. The loop also
    // finds the highest outdated version: with records of versions 2 and 3 and a current version
    // 4, olderVersion becomes 3.
    for (Record& record : Queue()) {
        record.m6 = player._thraskSentBatchSequence;
        if (record.int1 < CURRENT_VERSION) olderVersion = std::max(olderVersion, record.int1);
    }
    // Older records go first because this call also takes them out of the queue, so the check
    // below sees just what is left for the current version.
    if (olderVersion > 0) SendOlderRecords(olderVersion);
    if (!Queue().empty()) SendCurrentRecords(changeId);
}

void ThraskEventSender::SendCurrentRecords(int changeId) {
    Http::Current().Send(DailyRequest(CURRENT_VERSION), this, [this, changeId](const HttpReply& reply) {
        // Cleared before the outcome is looked at, so that a failure does not block later sends,
        // and so that the call made on quitting can get past the check.
        _isSendingEvents = false;
        LeaveBreadcrumb("daily", reply);
        if (!reply.IsSuccess()) return;
        // Uses the counter's value from the time of sending, not the present one, which would also
        // drop changes that the request did not contain.
        DropRecordsSentAt(changeId);
        Player()._thraskLastSentDailyEventChangeId = changeId;
        Thrask().SaveThraskEventsList();
        // Later changes are sent now, since there may be no next start.
        if (Program::Current()->IsQuitting()) SendThraskEvents();
    });
    // Cleared again by the reply, which therefore has to arrive after Send has returned.
    _isSendingEvents = true;
}

// Records left by older builds get this one try, and only those of the newest old version.
void ThraskEventSender::SendOlderRecords(int version) {
    // The request is built before the records are erased below. Its reply saves the shortened
    // queue whatever the outcome, which is why these records get no second try.
    Http::Current().Send(DailyRequest(version), this,
                         [](const HttpReply&) { Thrask().SaveThraskEventsList(); });
    std::erase_if(Queue(), [](const Record& record) { return record.int1 != CURRENT_VERSION; });
}

void ThraskEventSender::ResetNumberOfBatchesSentToday() {
    Player()._thraskNumberOfBatchesSentThisPlayerDay = 0;
    // Also cancels a skip left over from the day before, so the first batch of the new day is not
    // held back.
    Player()._thraskNumberOfBatchesToSkip = 0;
}

// --- Metadata

void ThraskEventSender::SendThraskMetadataIfNeeded(int sentBatchSequence) {
    const GameManagerData& player = Player();
    if (!player._cachedIsThraskActive) return;
    // A failed first send leaves both player values unchanged and its count back at zero, so the
    // next call tries again.
    if (player._thraskLastSentMetadataVersion == 0 && !player._wasFirstEverMetadataSent &&
        _firstEverMetadataSends == 0) {
        Thrask().PrepareThraskMetadata(Reason::FIRST_SEND_EVER);
        Start(SendThraskMetadata(Thrask().FirstEverMetadataEvent, sentBatchSequence));
    }
    // Each new reason starts the waiting routine once. Further calls with the same reason take the
    // other branch, which retries the last record if none is under way; that record may also come
    // from an earlier run.
    if (player._shouldSendThraskMetadata &&
        _previousMetadataSendReason != player._thraskLastMetadataSendReason) {
        _previousMetadataSendReason = player._thraskLastMetadataSendReason;
        Start(
            PrepareAndSendMetadataAfterAttributionAndConsent(_previousMetadataSendReason, sentBatchSequence));
    } else if (_metadataSends == 0) {
        Start(SendThraskMetadata(Thrask().LastMetadataEvent, sentBatchSequence));
    }
}

Routine ThraskEventSender::PrepareAndSendMetadataAfterAttributionAndConsent(Reason sendReason,
                                                                            int sentBatchSequence) {
    co_await Seconds(TIME_TO_WAIT_FOR_APPSFLYER_IN_SECONDS);
    // The limit is compared with the clock, not with the time spent in this loop: if the clock
    // already shows 60 or more, there is no wait beyond the first five seconds. The record is then
    // prepared either way.
    while (!Registry().ConsentManager->GdprConsentObtained && Clock::Now() < LAST_SECOND_TO_WAIT_FOR_CONSENT)
        co_await Seconds(SECONDS_BETWEEN_CONSENT_CHECKS);
    Thrask().PrepareThraskMetadata(sendReason);
    Start(SendThraskMetadata(Thrask().LastMetadataEvent, sentBatchSequence));
}

// The record is passed by value so that the coroutine shares its ownership while suspended, even
// if the manager replaces its own pointer in the meantime.
Routine ThraskEventSender::SendThraskMetadata(std::shared_ptr<ThraskMetadataJsonDataV4> metadataEvent,
                                              int sentBatchSequence) {
    if (!metadataEvent) co_return;
    const bool isFirstEver = static_cast<Reason>(metadataEvent->sr) == Reason::FIRST_SEND_EVER;
    // Refers to a member of this component, not to a local, so the reply can still count down
    // after the coroutine has ended.
    int& underWay = isFirstEver ? _firstEverMetadataSends : _metadataSends;
    // Raised before the wait for the next frame, so that calls made during that frame see this
    // send as under way.
    ++underWay;
    metadataEvent->m11 = sentBatchSequence;
    co_await NextFrame();
    AivenMessage message;
    message.Add(*metadataEvent, Registry().GameManager->PlayerDay);
    Http::Current().Send(message.Request("metadata", metadataEvent->int1), this,
                         [&underWay, metadataEvent](const HttpReply& reply) {
                             --underWay;
                             if (reply.IsSuccess()) MetadataAccepted(metadataEvent);
                             LeaveBreadcrumb("metadata", reply);
                         });
}
