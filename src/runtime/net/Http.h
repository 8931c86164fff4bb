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
    double timeOut = 0;  // seconds for the whole request; 0: none, but a dead connection still ends
    size_t mostBytes = 16 << 20;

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
    virtual ~Http() = default;
    // DONE runs on the main thread, unless OWNER (never null) is gone by then. Certificates are checked,
    // authorisation is never forwarded to another host; an empty address ends at once as a connection error.
    virtual void Send(HttpRequest request, Ref<Referable> owner,
                      std::function<void(const HttpReply&)> done) = 0;
    virtual bool IsNetworkReachable() = 0;

    static Http& Current();
    static void SetCurrent(std::shared_ptr<Http> http);
};

}  // namespace runtime
