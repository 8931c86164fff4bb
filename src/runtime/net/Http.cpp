#include "runtime/net/Http.h"

#include <cstdlib>

#include "runtime/base/Encoding.h"
#include "runtime/net/CurlHttp.h"
#include "runtime/net/WebAddress.h"
#include "runtime/program/Tasks.h"

namespace runtime {
namespace {

std::shared_ptr<Http>& Present() {
    static std::shared_ptr<Http>& http = *new std::shared_ptr<Http>;
    return http;
}

}  // namespace

HttpRequest HttpRequest::PostForm(std::string address,
                                  const std::vector<std::pair<std::string, std::string>>& form) {
    std::string body;
    for (const auto& [name, value] : form) {
        if (!body.empty()) body += '&';
        body += PercentEncode(name) + '=' + PercentEncode(value);
    }
    return PostRaw(std::move(address), std::move(body), "application/x-www-form-urlencoded");
}

HttpRequest HttpRequest::PostRaw(std::string address, std::string body, std::string contentType) {
    HttpRequest request = Get(std::move(address));
    request.post = true;
    request.headers = {{"Content-Type", std::move(contentType)}};
    request.body = std::move(body);
    return request;
}

void Http::Send(HttpRequest request, Ref<Referable> owner, Done done) {
    const std::optional<WebAddress> address = WebAddress::Parse(request.address);
    if (address && address->MayBeCalled())
        return Transmit(std::move(request), std::move(owner), std::move(done));
    const char* const why =
        request.address.empty() ? "no address" : "the address is neither HTTPS nor on this machine";
    Report(std::move(owner), std::move(done), {HttpOutcome::CONNECTION_ERROR, 0, why, {}});
}

void Http::Report(Ref<Referable> owner, Done done, HttpReply reply) {
    MainThread::Enqueue([owner = std::move(owner), done = std::move(done), reply = std::move(reply)] {
        if (owner && done) done(reply);
    });
}

Http& Http::Current() {
    if (!Present()) {
        Present() = std::make_shared<CurlHttp>();
        // The client's thread must end before the libraries under it are shut down.
        static const int once = std::atexit([] { SetCurrent(nullptr); });
        static_cast<void>(once);
    }
    return *Present();
}

void Http::SetCurrent(std::shared_ptr<Http> http) { Present() = std::move(http); }

}  // namespace runtime
