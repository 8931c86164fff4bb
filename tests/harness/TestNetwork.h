// A network that is never there, answers what a test wants, or is the real one on the stepped clock.
#pragma once

#include "runtime/net/Http.h"
#include "runtime/program/Tasks.h"

class TestNetwork : public runtime::Http {
  public:
    bool IsNetworkReachable() override { return answer || _real; }
    void AwaitReply(double) override { AwaitReplies(); }

    // From now on requests go through the real client, unless `answer` is set.
    void UseRealClient();
    // Before each frame: waits for the replies to real requests, so that they always arrive in the frame
    // after their request. One that a server leaves hanging ends at its time-out, measured on the stepped
    // clock.
    void AwaitReplies();

    std::vector<runtime::HttpRequest> sent;
    std::function<runtime::HttpReply(const runtime::HttpRequest&)> answer;

  private:
    void Transmit(runtime::HttpRequest request, runtime::Ref<runtime::Referable> owner, Done done) override;

    struct Pending : runtime::Referable {
        std::function<void(const runtime::HttpReply&)> report;
        double deadline = 0;
        bool isAwaited = true;
        std::optional<runtime::HttpReply> reply;
    };

    std::unique_ptr<runtime::Http> _real;
    std::vector<std::unique_ptr<Pending>> _pending;
    int _knownHangs = 0;
};
