#include "Online.h"

#include "storage/SaveLoadManager.h"

void HeldNetwork::Call::Answer(int status, const std::string& body) const {
    const HttpReply reply{status == 200 ? HttpOutcome::SUCCESS : HttpOutcome::PROTOCOL_ERROR, status, "",
                          body};
    Report(owner, done, reply);
}

void HeldNetwork::Transmit(HttpRequest request, Ref<Referable> owner, Done done) {
    calls.push_back({std::move(request), owner, std::move(done)});
    if (status) calls.back().Answer(status, configuration);
}

std::vector<HeldNetwork::Call> HeldNetwork::To(const std::string& part) const {
    std::vector<Call> found;
    for (const Call& call : calls) {
        if (call.request.address.find(part) != std::string::npos) found.push_back(call);
    }
    return found;
}

Online::Online(ApplicationType edition) : game({.edition = edition}) {
    game.Setting("PROD_PULL_URL", "https://pull.example");
    game.Setting("PROD_WENDLE_EVENTS_SENDER_URL", "https://events.example/wendle/events/");
    game.Setting("THRASK_KAFKA_URL", "https://pipeline.example/topics/");
    Http::SetCurrent(network);
}

void Online::StartQuietly() {
    game.Launch();
    Wait(20);
    game.CloseWindows();
    Wait(11);
    Events().ClearAllEvents();
    network->calls.clear();
}

void Online::LoseFocus() {
    game.Suspend();
    game.Resume();
    Wait();
}

std::vector<WendleEvent> StoredEvents() { return Registry().SaveLoadManager->LoadWendleEventsList(); }

Texts NamesOf(const std::vector<WendleEvent>& events) {
    Texts names;
    for (const WendleEvent& event : events) names.push_back(event.event_name);
    return names;
}
