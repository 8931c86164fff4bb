/*
 * Puts events into their envelopes, queues them and decides when the queue is uploaded. The
 * Send... methods hand a builder to Report, which passes the finished events to AddEventsToList,
 * and that may call the sender. Init has to come first, since it makes the queue and the values
 * that hold for the whole run. Two counters, of tries and of successes, limit the uploads until
 * DayPassed resets them.
 */
#include "telemetry/wendle/WendleEventManager.h"

#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/ErrorSource.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "runtime/base/Chance.h"
#include "runtime/time/Clock.h"
#include "storage/SaveLoadManager.h"
#include "telemetry/Reporting.h"
#include "telemetry/wendle/WendleEvent.h"
#include "telemetry/wendle/WendleEventData.h"
#include "telemetry/wendle/WendleEventQueue.h"
#include "telemetry/wendle/WendleEventSender.h"
#include "ui/device/MobileTechManager.h"

using namespace reporting;

namespace {

constexpr int MIN_DURATION_BETWEEN_WENDLE_SEND_TRIES = 10;
// A smaller difference from the server's clock is not worth reporting.
constexpr int SMALLEST_TIME_DIFF = 121;
// Beyond the day's limit of uploads, only one in this many attempts goes ahead.
constexpr int TRIES_PER_SEND_BEYOND_LIMIT = 3;
constexpr double SECONDS_FROM_NEW_DAY_TO_OLD_EVENTS = 15;

// "(UTC+05:30)"
std::string TimeZoneName(double offsetSeconds) {
    // The sign is written separately because the offset is formatted as a time of day: -12'600
    // seconds becomes half past three, and so "(UTC-03:30)".
    return (offsetSeconds < 0 ? "(UTC-" : "(UTC+") +
           DateTime::FromEpochSeconds(std::abs(offsetSeconds)).Format("%H:%M") + ")";
}

}  // namespace

WendleEventManager::WendleEventManager() = default;
WendleEventManager::~WendleEventManager() = default;

void WendleEventManager::Woken() { Registry().WendleEventManager = this; }

void WendleEventManager::Init() {
    // A second call would replace the queue and send the old events again.
    if (_queue) return;
    const double offset = Clock::Source().LocalOffsetSeconds(CorvelCommon::DateTimeUtcNow());
    _utcOffset = offset / 3'600;
    _timeZoneDetails = TimeZoneName(offset);
    _apiLevel = Registry().MobileTechManager->AndroidApiLevel();
    _queue = std::make_unique<WendleEventQueue>();
    Breadcrumb("Wendle Initalize, count=" + std::to_string(_queue->Size()));
    Registry().WendleEventSender->SendOldEvents();
}

void WendleEventManager::DayPassed() {
    // Goes straight to the sender, past the day's limit, and does not count as a try. A success
    // that is reported after the reset counts for the new day.
    Registry().WendleEventSender->SendEvents();
    _sendTriesToday = _successfulSendsToday = 0;
    Start(SendOldEventsLater());
}

Routine WendleEventManager::SendOldEventsLater() {
    co_await Seconds(SECONDS_FROM_NEW_DAY_TO_OLD_EVENTS);
    Registry().WendleEventSender->SendOldEvents();
}

// --- Queueing

void WendleEventManager::Report(const std::function<Batch()>& build, bool forceSend) {
    try {
        std::vector<WendleEvent> events;
        // All envelopes are finished before the first event is queued, so a failure halfway leaves
        // the queue as it was.
        for (const WendleEventData& record : build()) events.push_back(CreateNewEvent(record));
        if (!events.empty()) AddEventsToList(events, forceSend);
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::WENDLE_EVENT, failure);
    }
}

WendleEvent WendleEventManager::CreateNewEvent(const WendleEventData& record) const {
    const GameManagerData& player = Player();
    WendleEvent event;
    event.event_name = record.EventType;
    event.epoch_millis = static_cast<int64_t>(CorvelCommon::CurrentEpochForUtcInMills());
    event.date_utc = CorvelCommon::DateTimeUtcNow().Format(WendleEventData::DATE_FORMAT);
    event.uuid = Chance::Guid();
    event.app_name = AppData::ApplicationParameters->WendleAppName;
    // A difference below the threshold goes out as 0, and so does a negative one: 120 and -500
    // both give 0, while 121 stays 121.
    event.s_p = {
        .utc_offset = _utcOffset,
        .time_diff = player._secondsDiffFromServer >= SMALLEST_TIME_DIFF ? player._secondsDiffFromServer : 0,
        .player_id = std::to_string(player._longPlayerId),
        .sess_uuid = player._sessionUuid,
        .sess_start_time = player._sessionStartEpoch,
        .time_in_sess = Registry().GameManager->GetOpenTimeSinceStartOfSession(),
        .version = Device::Current().versionText,
        .int_version = AppData::InternalVersionNumber,
        .country = player._cachedRegion,
    };
    event.data = record.Json();
    return event;
}

void WendleEventManager::AddEventsToList(const std::vector<WendleEvent>& events, bool forceSend) {
    WendleEvents().Append(events);
    // The comparison is right across signed and unsigned types, so a buffer size of 0 or less
    // never holds an upload back.
    if (!forceSend && std::cmp_less(_queue->Size(), Player()._wendleEventBufferSize)) return;
    // Counted before the pause is checked, so a try that comes too early counts as well. Beyond
    // the limit, of tries 7, 8 and 9 only the ninth goes on.
    ++_sendTriesToday;
    if (_successfulSendsToday >= Player()._wendleMaxSendsPerDay &&
        _sendTriesToday % TRIES_PER_SEND_BEYOND_LIMIT != 0)
        return;
    WendleEventSender& sender = *Registry().WendleEventSender;
    if (forceSend || HavePassed(MIN_DURATION_BETWEEN_WENDLE_SEND_TRIES, sender.LastSendAttemptEpoch))
        sender.SendEvents();
}

// --- For the sender

bool WendleEventManager::IsActive() const { return Player()._cachedIsWendleActive; }

WendleEventQueue& WendleEventManager::WendleEvents() const {
    if (!_queue) throw MissingObject("queue of events");
    return *_queue;
}

void WendleEventManager::EventsSuccessfullySent(const std::string& lastSentEventUuid) {
    // Removes by uuid and does not clear the queue, as newer events may have joined it during the
    // upload.
    WendleEvents().RemoveUpTo(lastSentEventUuid);
    ++_successfulSendsToday;
}

void WendleEventManager::ClearAllEvents() { WendleEvents().Clear(); }

// --- Developer tools

void WendleEventManager::Debug_PileUp100Events() {
    // Twenty rounds of five events make 100 with a classic game on the table; without a game there
    // are 80.
    for (int i = 0; i < 20; ++i) {
        SendAppLaunchEvent();
        SendPlayerPropertiesEvent();
        SendGameStartedEvent();
        SendSessionStartEvent();
        SendSessionEndEvent();
    }
    CorvelCommon::LogInfo("Generated Test Events");
}

void WendleEventManager::Debug_ClearEvents() {
    ClearAllEvents();
    // The overflow is stored apart from the queue, so clearing the queue alone would leave it
    // behind.
    Registry().SaveLoadManager->DeleteWendleOverflowData();
    CorvelCommon::LogInfo("Events Cleared");
}
