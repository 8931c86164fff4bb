#include "harness/TestNetwork.h"

#include <chrono>

#include "harness/LocalServer.h"
#include "runtime/Use.h"
#include "runtime/net/CurlHttp.h"
#include "runtime/time/Clock.h"

namespace {

// A server outside this program that is silent for this long is assumed to hang.
constexpr std::chrono::seconds PATIENCE{5};

HttpReply Failure(const char* why) { return {HttpOutcome::CONNECTION_ERROR, 0, why, {}}; }

}  // namespace

void TestNetwork::UseRealClient() {
    if (!_real) _real = std::make_unique<CurlHttp>();
}

void TestNetwork::Transmit(HttpRequest request, Ref<Referable> owner, Done done) {
    sent.push_back(request);
    const auto report = [owner, done = std::move(done)](const HttpReply& reply) {
        Report(owner, done, reply);
    };
    if (answer) return report(answer(request));
    if (!_real) return report(Failure("no network"));

    if (std::ranges::none_of(_pending, [](const auto& one) { return one->isAwaited; }))
        _knownHangs = LocalServer::hangs;
    Pending* pending = _pending.emplace_back(std::make_unique<Pending>()).get();
    pending->report = report;
    pending->deadline = request.timeOut > 0 ? Clock::RealSeconds() + request.timeOut : INFINITY;
    request.timeOut = 0;
    _real->Send(std::move(request), pending, [pending](const HttpReply& reply) { pending->reply = reply; });
}

void TestNetwork::AwaitReplies() {
    const auto end = std::chrono::steady_clock::now() + PATIENCE;
    const auto isAwaited = [](const auto& one) { return one->isAwaited && !one->reply; };
    // The client hands its replies over through the main thread's queue, which may start further requests.
    while (std::ranges::count_if(_pending, isAwaited) > std::max(0, LocalServer::hangs - _knownHangs) &&
           std::chrono::steady_clock::now() < end) {
        std::this_thread::sleep_for(std::chrono::microseconds(200));
        MainThread::RunAll();
    }
    for (const auto& one : _pending) {
        one->isAwaited = false;
        if (!one->reply && Clock::RealSeconds() >= one->deadline) one->reply = Failure("timed out");
        if (one->reply) one->report(*one->reply);
    }
    std::erase_if(_pending, [](const auto& one) { return one->reply.has_value(); });
}
