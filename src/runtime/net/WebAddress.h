// The server behind an address, which is read as the client reads it, so both always agree.
#pragma once

#include <optional>
#include <string>

namespace runtime {

struct WebAddress {
    // None for a text that isn't a whole address.
    static std::optional<WebAddress> Parse(const std::string& text);

    // By HTTPS anywhere; plain HTTP could be read on the way, so it goes only to this machine.
    bool MayBeCalled() const;
    bool IsEncrypted() const { return scheme == "https"; }

    std::string scheme, host, port;
    bool hasQuery = false;

    bool IsSameServer(const WebAddress& other) const {
        return scheme == other.scheme && host == other.host && port == other.port;
    }
};

}  // namespace runtime
