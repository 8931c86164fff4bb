// HTTPS requests that never hold up a frame.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "runtime/base/Ref.h"

namespace runtime {

struct HttpRequest {
    std::string address;
    bool post = false;
    // These take the place of the client's own headers of the same name.
    std::vector<std::pair<std::string, std::string>> headers;
    std::string body;
    double timeOut = 0;          // seconds for the whole request; 0: none, but a dead connection still ends
    size_t mostBytes = 1 << 20;  // of the reply, unpacked; most services answer with a few kilobytes

    static HttpRequest Get(std::string address) {
        HttpRequest request;
        request.address = std::move(address);
        return request;
    }
    static HttpRequest PostForm(std::string address,
                                const std::vector<std::pair<std::string, std::string>>& form);
    static HttpRequest PostRaw(std::string address, std::string body, std::string contentType);
};

enum class HttpOutcome { SUCCESS, CONNECTION_ERROR, PROTOCOL_ERROR, DATA_ERROR };

struct HttpReply {
    HttpOutcome outcome = HttpOutcome::CONNECTION_ERROR;
    int status = 0;
    std::string error;
    std::string body;
    bool IsSuccess() const { return outcome == HttpOutcome::SUCCESS; }
};

// The network; tests put their own in its place.
class Http {
  public:
    using Done = std::function<void(const HttpReply&)>;

    virtual ~Http() = default;
    // DONE runs on the main thread, in a later frame, unless OWNER (never null) is gone by then. A request to
    // an address that may not be called, or to none, fails like one to a server that is away.
    void Send(HttpRequest request, Ref<Referable> owner, Done done);
    virtual bool IsNetworkReachable() = 0;
    // Sleeps until the main thread has a reply to serve or no request is under way, at most that many
    // seconds.
    virtual void AwaitReply(double) {}

    static Http& Current();
    static void SetCurrent(std::shared_ptr<Http> http);

  protected:
    // Certificates are checked, and no header that may hold a key is forwarded to another host.
    virtual void Transmit(HttpRequest request, Ref<Referable> owner, Done done) = 0;
    // The owner and its callback belong to the main thread, so they are called and destroyed there.
    static void Report(Ref<Referable> owner, Done done, HttpReply reply);
};

}  // namespace runtime
