#include "telemetry/wendle/WendleEventQueue.h"

#include "core/Constants.h"
#include "core/common/CorvelCommon.h"
#include "runtime/program/Tasks.h"
#include "storage/SaveLoadManager.h"
#include "telemetry/Reporting.h"
#include "telemetry/wendle/Compression.h"
#include "telemetry/wendle/WendleEvent.h"

using namespace reporting;

WendleEventQueue::WendleEventQueue() {
    for (const WendleEvent& event : Registry().SaveLoadManager->LoadWendleEventsList())
        _events.push_back({event.uuid, ToJson(event)});
}

void WendleEventQueue::Append(const std::vector<WendleEvent>& events) {
    for (const WendleEvent& event : events) _events.push_back({event.uuid, ToJson(event)});
    if (Size() > Constants::MAX_NUMBER_OF_QUEUED_WENDLE_EVENTS && !_leaving) CutBack();
    Save();
}

void WendleEventQueue::RemoveUpTo(const std::string& uuid) {
    const auto last = std::ranges::find(_events, uuid, &Entry::uuid);
    if (last != _events.end()) _events.erase(_events.begin(), last + 1);
    Save();
}

void WendleEventQueue::Clear() {
    _events.clear();
    _leaving = nullptr;
    Save();
}

std::string WendleEventQueue::ListOf(std::span<const Entry> older, std::span<const Entry> newer) {
    std::string text = R"({"events":[)";
    size_t size = text.size() + 2;
    for (const auto& entries : {older, newer}) {
        for (const Entry& entry : entries) size += entry.json.size() + 1;
    }
    text.reserve(size);
    for (const auto& entries : {older, newer}) {
        for (const Entry& entry : entries) (text += entry.json) += ',';
    }
    if (text.back() == ',') text.pop_back();
    text += "]}";
    return text;
}

void WendleEventQueue::Save() const {
    if (SaveLoadManager* storage = Registry().SaveLoadManager.get())
        storage->SaveWendleEventList(_leaving ? ListOf(*_leaving, _events) : Json());
}

void WendleEventQueue::CutBack() {
    Breadcrumb("Wendle overflow, removing oldest events, count=" + std::to_string(Size()));
    CorvelCommon::LogDebug("Removing oldest wendle events, size=" + std::to_string(Size()));
    const auto cut = _events.begin() + Constants::NUMBER_OF_OVERFLOW_WENDLE_EVENTS;
    const auto leaving = std::make_shared<const Entries>(std::make_move_iterator(_events.begin()),
                                                         std::make_move_iterator(cut));
    _events.erase(_events.begin(), cut);
    _leaving = leaving;
    Compress(ListOf(*leaving, {}), this, [this, leaving](const std::string& bytes, bool isCompressed) {
        if (!isCompressed || _leaving != leaving) return CutBackEnded(leaving, false);
        Registry().SaveLoadManager->SaveWendleOverflowData(bytes,
                                                           [self = Ref(this), leaving](bool isWritten) {
                                                               MainThread::Enqueue([=] {
                                                                   if (self)
                                                                       self->CutBackEnded(leaving, isWritten);
                                                               });
                                                           });
    });
}

void WendleEventQueue::CutBackEnded(const std::shared_ptr<const Entries>& leaving, bool isWritten) {
    // The queue may have been cleared meanwhile.
    if (_leaving != leaving) return;
    if (!isWritten) _events.insert(_events.begin(), leaving->begin(), leaving->end());
    _leaving = nullptr;
    Save();
}
