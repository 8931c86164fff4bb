// The real network: one thread serves all requests.
#pragma once

#include <curl/curl.h>

#include <memory>
#include <mutex>
#include <thread>
#include <vector>

#include "runtime/net/Http.h"

namespace runtime {

class CurlHttp : public Http {
  public:
    CurlHttp();
    // Gives up what still runs, without reporting it.
    ~CurlHttp() override;

    void Send(HttpRequest request, Ref<Referable> owner, std::function<void(const HttpReply&)> done) override;
    bool IsNetworkReachable() override;

  private:
    struct Transfer;

    void Work();
    void Begin(std::unique_ptr<Transfer> transfer);
    void End(CURL* handle, CURLcode result);

    CURLM* multi_;
    std::mutex lock_;
    std::vector<std::unique_ptr<Transfer>> arrived_;  // guarded by the lock, as is quitting
    bool quitting_ = false;
    std::vector<std::unique_ptr<Transfer>> running_;  // the thread's own
    std::thread thread_;
};

}  // namespace runtime
