#include "runtime/net/WebAddress.h"

#include <arpa/inet.h>
#include <curl/curl.h>

#include <memory>

#include "runtime/base/Encoding.h"

namespace runtime {
namespace {

// Empty when the address lacks that part.
std::string Part(CURLU* address, CURLUPart part) {
    char* text = nullptr;
    if (curl_url_get(address, part, &text, CURLU_DEFAULT_PORT) != CURLUE_OK) return {};
    const std::unique_ptr<char, decltype(&curl_free)> owned(text, curl_free);
    return text;
}

bool IsThisMachine(const std::string& host) {
    in_addr number{};
    if (::inet_pton(AF_INET, host.c_str(), &number) == 1) return ntohl(number.s_addr) >> 24 == IN_LOOPBACKNET;
    return host == "localhost" || host == "[::1]";
}

}  // namespace

std::optional<WebAddress> WebAddress::Parse(const std::string& text) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), curl_url_cleanup);
    if (!parts || curl_url_set(parts.get(), CURLUPART_URL, text.c_str(), 0) != CURLUE_OK) return std::nullopt;
    return WebAddress{.scheme = Part(parts.get(), CURLUPART_SCHEME),
                      .host = LowerCase(Part(parts.get(), CURLUPART_HOST)),
                      .port = Part(parts.get(), CURLUPART_PORT),
                      .hasQuery = text.find_first_of("?#") != std::string::npos};
}

bool WebAddress::MayBeCalled() const { return IsEncrypted() || (scheme == "http" && IsThisMachine(host)); }

}  // namespace runtime
