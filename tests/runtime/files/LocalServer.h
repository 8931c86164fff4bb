#pragma once

#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// Answers each request on the loopback with whatever the function returns; "" closes the connection.
class LocalServer {
  public:
    explicit LocalServer(std::function<std::string(const std::string& request)> answer)
        : answer_(std::move(answer)), listener_(::socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        ::bind(listener_, reinterpret_cast<sockaddr*>(&address), size);
        ::listen(listener_, 8);
        ::getsockname(listener_, reinterpret_cast<sockaddr*>(&address), &size);
        base = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
        thread_ = std::thread([this] { Serve(); });
    }
    ~LocalServer() {
        ::shutdown(listener_, SHUT_RDWR);
        thread_.join();
        ::close(listener_);
    }
    std::vector<std::string> Requests() {
        const std::lock_guard guard(lock_);
        return requests_;
    }
    std::string base;

  private:
    void Serve() {
        while (true) {
            const int connection = ::accept(listener_, nullptr, nullptr);
            if (connection < 0) return;
            std::string request;
            char part[4096];
            while (!IsWhole(request)) {
                const ssize_t size = ::recv(connection, part, sizeof part, 0);
                if (size <= 0) break;
                request.append(part, static_cast<size_t>(size));
            }
            {
                const std::lock_guard guard(lock_);
                requests_.push_back(request);
            }
            const std::string answer = answer_(request);
            ::send(connection, answer.data(), answer.size(), MSG_NOSIGNAL);
            ::shutdown(connection, SHUT_WR);
            while (::recv(connection, part, sizeof part, 0) > 0) {
            }
            ::close(connection);
        }
    }
    static bool IsWhole(const std::string& request) {
        const size_t end = request.find("\r\n\r\n");
        if (end == std::string::npos) return false;
        const size_t length = request.find("Content-Length: ");
        return length > end || request.size() >= end + 4 + std::stoul(request.substr(length + 16));
    }

    std::function<std::string(const std::string&)> answer_;
    int listener_;
    std::mutex lock_;
    std::vector<std::string> requests_;
    std::thread thread_;
};
