// A real HTTP server on the loopback address, for tests of everything that talks to a service:
//
//     LocalServer server([](const ServedRequest& request) {
//         return request.path == "/scores" ? ServerReply::Ok("[]") : ServerReply::Status(404);
//     });
//     TestGame game;
//     game.Setting("SERVER_LEADERBOARDS_URL_PREFIX", server.base + "/");
//     game.Start();
//
// The handler runs on the server's own thread, for one request at a time.
#pragma once

#include <atomic>
#include <mutex>
#include <thread>

#include "runtime/Standard.h"

struct ServedRequest {
    std::string method, path, query;             // the query without its "?"
    std::map<std::string, std::string> headers;  // names in lower case
    std::string body;
    std::string text;  // all of it, as it came
};

struct ServerReply {
    static ServerReply Ok(const std::string& body) { return Status(200, body); }
    // Each line of HEADERS ends in "\r\n".
    static ServerReply Status(int status, const std::string& body = "", const std::string& headers = "");
    // Closes the connection without a word.
    static ServerReply Drop() { return {}; }
    // Keeps the connection open and silent for as long as the server lives.
    static ServerReply Hang() { return {"", true}; }

    std::string text;  // as it is sent
    bool hangs = false;
};

class LocalServer {
  public:
    using Handler = std::function<ServerReply(const ServedRequest&)>;
    explicit LocalServer(Handler handler);
    ~LocalServer();

    // All requests that have come so far.
    std::vector<ServedRequest> Requests();
    // How many requests the servers of this program have left hanging since it began. Nobody need wait for
    // those.
    static inline std::atomic<int> hangs = 0;

    std::string base;  // its address, without a "/" at the end

  private:
    void Serve();

    Handler _handler;
    int _listener;
    std::mutex _lock;
    std::vector<ServedRequest> _requests;
    std::vector<int> _hanging;
    std::thread _thread;
};
