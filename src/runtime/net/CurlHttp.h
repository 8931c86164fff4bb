// The real network: one thread, started by the first request, serves them all.
#pragma once

#include <curl/curl.h>

#include <condition_variable>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

#include "runtime/net/Http.h"

namespace runtime {

class CurlHttp : public Http {
  public:
    CurlHttp();
    // Abandons what is still running, without reporting it.
    ~CurlHttp() override;

    bool IsNetworkReachable() override;
    void AwaitReply(double seconds) override;

  private:
    struct Transfer;

    void Transmit(HttpRequest request, Ref<Referable> owner, Done done) override;
    void Work();
    void Begin(std::unique_ptr<Transfer> transfer);
    void End(CURL* handle, CURLcode result);
    void Deliver(Transfer& transfer, HttpReply reply);

    CURLM* multi_;
    // Guards the three below.
    std::mutex lock_;
    std::vector<std::unique_ptr<Transfer>> arrived_;
    size_t awaited_ = 0;  // requests without a reply
    bool quitting_ = false;
    std::condition_variable answered_;
    std::vector<std::unique_ptr<Transfer>> running_;  // the thread's own
    std::thread thread_;
};

}  // namespace runtime
