// A network that is never there, or answers what a test wants.
#pragma once

#include "runtime/net/Http.h"
#include "runtime/program/Tasks.h"

class TestNetwork : public runtime::Http {
  public:
    void Send(runtime::HttpRequest request, runtime::Ref<runtime::Referable> owner,
              std::function<void(const runtime::HttpReply&)> done) override {
        sent.push_back(request);
        runtime::HttpReply reply;
        if (answer) {
            reply = answer(request);
        } else {
            reply.error = "no network";
        }
        runtime::MainThread::Enqueue([owner, done = std::move(done), reply] {
            if (owner) done(reply);
        });
    }
    bool IsNetworkReachable() override { return static_cast<bool>(answer); }

    std::vector<runtime::HttpRequest> sent;
    std::function<runtime::HttpReply(const runtime::HttpRequest&)> answer;
};
