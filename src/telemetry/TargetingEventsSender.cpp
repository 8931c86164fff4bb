#include "telemetry/TargetingEventsSender.h"

#include "core/ErrorSource.h"
#include "core/common/CorvelCommon.h"
#include "runtime/time/Clock.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "telemetry/MmpEventsManager.h"
#include "telemetry/Reporting.h"

using namespace reporting;

namespace {

constexpr double SENDER_INTERVAL_IN_SECONDS = 5;
constexpr double STARTUP_DELAY_IN_SECONDS = 5;

template <class Gateway>
void SendOrQueue(const Ref<Gateway>& gateway, const std::string& goal, std::vector<std::string>& queue) {
    if (gateway && gateway->IsReady() && Clock::Now() > STARTUP_DELAY_IN_SECONDS)
        gateway->SendTargetGoalAchievedEvent(goal);
    else
        queue.push_back(goal);
}

template <class Gateway>
void Drain(const Ref<Gateway>& gateway, std::vector<std::string>& queue, ErrorSource failureSource) {
    try {
        if (queue.empty() || !gateway || !gateway->IsReady()) return;
        for (const std::string& goal : queue) gateway->SendTargetGoalAchievedEvent(goal);
        queue.clear();
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(failureSource, failure);
    }
}

}  // namespace

void TargetingEventsSender::Woken() { Registry().TargetingEventsSender = this; }

void TargetingEventsSender::Started() { Start(KeepSending()); }

void TargetingEventsSender::QueueEvent(const std::string& eventName, bool sendToFirebase, bool sendToMmp,
                                       bool) {
    if (sendToFirebase) SendOrQueue(Registry().AnalyticsManager, eventName, _firebaseEvents);
    if (sendToMmp) SendOrQueue(Registry().MmpEventsManager, eventName, _mmpEvents);
}

void TargetingEventsSender::SendQueuedEvents() {
    Drain(Registry().AnalyticsManager, _firebaseEvents, ErrorSource::EVENT_SENDER_FIREBASE);
    Drain(Registry().MmpEventsManager, _mmpEvents, ErrorSource::EVENT_SENDER_MMP);
}

Routine TargetingEventsSender::KeepSending() {
    co_await Seconds(SENDER_INTERVAL_IN_SECONDS);
    while (true) {
        SendQueuedEvents();
        // Goals come from what the player does, so an idle table needn't be woken to look for them.
        co_await SecondsAwake(SENDER_INTERVAL_IN_SECONDS);
    }
}
