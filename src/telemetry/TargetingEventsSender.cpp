#include "telemetry/TargetingEventsSender.h"

#include "core/Singletons.h"

void TargetingEventsSender::Woken() { Singletons::Instance()->TargetingEventsSender = this; }

void TargetingEventsSender::QueueEvent(const std::string&, bool, bool, bool) {}

void TargetingEventsSender::SendQueuedEvents() {}
