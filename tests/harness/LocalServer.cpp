/*
 * Serves HTTP on one background thread, one connection after another and one request on each.
 * Serve accepts a connection, reads and records the request, asks the handler and then sends its
 * reply or leaves the connection hanging. The list of requests is shared with the test's thread
 * and guarded by the lock. The destructor stops the thread before it touches the connections left
 * open.
 */
#include "harness/LocalServer.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

namespace {

// False when the other side has closed the connection.
bool Receive(int connection, std::string& text) {
    char part[4096];
    const ssize_t size = ::recv(connection, part, sizeof part, 0);
    if (size > 0) text.append(part, static_cast<size_t>(size));
    return size > 0;
}

ServedRequest ReadRequest(int connection) {
    ServedRequest request;
    size_t end;
    while ((end = request.text.find("\r\n\r\n")) == std::string::npos) {
        // A client that closes before the blank line leaves a request with nothing but its raw
        // text.
        if (!Receive(connection, request.text)) return request;
    }
    // The last header keeps its "\r\n", so the loop below can cut the "\r" from each line alike.
    std::istringstream head(request.text.substr(0, end + 2));
    std::string target, line;
    std::getline(head >> request.method >> target, line);
    request.path = target.substr(0, target.find('?'));
    // For "/a?b=1" the path has 2 characters and the query starts at 3. Without a "?" the path is
    // the whole target, and the minimum keeps the start within it.
    request.query = target.substr(std::min(target.size(), request.path.size() + 1));
    for (std::string name; std::getline(head, name, ':') && std::getline(head, line);) {
        for (char& letter : name)
            letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
        line.pop_back();
        request.headers[name] = line.erase(0, line.find_first_not_of(' '));
    }
    const auto length = request.headers.find("content-length");
    const size_t whole = end + 4 + (length == request.headers.end() ? 0 : std::stoul(length->second));
    while (request.text.size() < whole && Receive(connection, request.text)) {
    }
    request.body = request.text.substr(end + 4);
    return request;
}

}  // namespace

ServerReply ServerReply::Status(int status, const std::string& body, const std::string& headers) {
    return {"HTTP/1.1 " + std::to_string(status) + " \r\nContent-Length: " + std::to_string(body.size()) +
            "\r\n" + headers + "Connection: close\r\n\r\n" + body};
}

LocalServer::LocalServer(Handler handler)
    : _handler(std::move(handler)), _listener(::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    auto* general = reinterpret_cast<sockaddr*>(&address);
    // Port 0 lets the system choose a free one, and getsockname writes it into the address.
    // Clients can connect from here on, even before the thread accepts.
    if (::bind(_listener, general, size) || ::listen(_listener, 64) ||
        ::getsockname(_listener, general, &size))
        throw std::runtime_error("no port on the loopback address");
    base = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    _thread = std::thread([this] { Serve(); });
}

LocalServer::~LocalServer() {
    ::shutdown(_listener, SHUT_RDWR);
    // The shutdown ends the waiting accept, and with it the loop in Serve. After the join nobody
    // else uses the hanging connections, so they need no lock.
    _thread.join();
    ::close(_listener);
    for (const int connection : _hanging) ::close(connection);
}

std::vector<ServedRequest> LocalServer::Requests() {
    const std::lock_guard guard(_lock);
    return _requests;
}

void LocalServer::Serve() {
    for (int connection; (connection = ::accept4(_listener, nullptr, nullptr, SOCK_CLOEXEC)) >= 0;) {
        const ServedRequest request = ReadRequest(connection);
        {
            const std::lock_guard guard(_lock);
            // Recorded before the reply is made, so a client that has its reply finds its request
            // in the list. The lock is free again when the handler runs.
            _requests.push_back(request);
        }
        const ServerReply reply = _handler(request);
        if (reply.hangs) {
            _hanging.push_back(connection);
            ++hangs;
            continue;
        }
        ::send(connection, reply.text.data(), reply.text.size(), MSG_NOSIGNAL);
        // Closing before the client has would reset the connection and might lose the reply.
        ::shutdown(connection, SHUT_WR);
        for (std::string rest; Receive(connection, rest);) {
        }
        ::close(connection);
    }
}
