/*
 * Carries out HTTP requests with libcurl's multi interface on one worker thread, started by the
 * first request. Transmit checks a request, queues it and wakes the worker. Begin then sets it up
 * and hands it to curl, and End judges the result, going back to Begin for a redirect or
 * delivering the reply. The queue, the quit mark and the count of awaited replies are shared under
 * the lock, while the running transfers belong to the worker until it has been joined.
 */
#include "runtime/net/CurlHttp.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <strings.h>
#include <sys/socket.h>

#include <algorithm>

#include "runtime/net/WebAddress.h"
#include "runtime/program/Tasks.h"

namespace runtime {
namespace {

constexpr int MOST_REDIRECTS = 10;
constexpr long CONNECT_SECONDS = 60;
// How long the TCP connection may go without acknowledging anything, and how long a server may take to send.
constexpr int DEAD_CONNECTION_SECONDS = 60;
// Applies only to requests that bring no time-out of their own.
constexpr long DEAD_SERVER_SECONDS = 300;

// Curl calls this for a new socket before connecting it. The option limits how long sent data may
// stay unacknowledged, which keep-alive probes on an idle connection don't cover. Its result is
// ignored, so a refusal doesn't stop the request.
int SetSocketUp(void*, curl_socket_t socket, curlsocktype) {
    const unsigned milliseconds = DEAD_CONNECTION_SECONDS * 1000;
    ::setsockopt(socket, IPPROTO_TCP, TCP_USER_TIMEOUT, &milliseconds, sizeof milliseconds);
    return CURL_SOCKOPT_OK;
}

bool HasControlCharacter(const std::string& text) {
    // The unsigned type matters: as signed values, the bytes of UTF-8 text beyond ASCII would be
    // negative and count as control characters.
    return std::any_of(text.begin(), text.end(), [](unsigned char c) { return c < 0x20 && c != '\t'; });
}

bool SameName(const std::string& a, const char* b) { return ::strcasecmp(a.c_str(), b) == 0; }

}  // namespace

// One request from its arrival to its reply, across all redirects. Curl holds plain pointers to
// this object, its error buffer and its body, so it stays at one address behind a unique_ptr. The
// handle must be out of the multi handle before this is destroyed.
struct CurlHttp::Transfer {
    ~Transfer() {
        curl_easy_cleanup(handle);
        curl_slist_free_all(headers);
    }

    HttpRequest request;
    Ref<Referable> owner;
    Done done;
    HttpReply reply;
    CURL* handle = nullptr;
    curl_slist* headers = nullptr;
    char error[CURL_ERROR_SIZE] = "";
    int redirects = 0;
    // Added up over all redirects, so that the whole chain shares one time-out.
    double secondsUsed = 0;
    bool tooLarge = false;

    static size_t Receive(char* data, size_t, size_t size, void* self) {
        auto& transfer = *static_cast<Transfer*>(self);
        // The limit counts unpacked bytes, as curl decodes before calling. With a limit of 1000
        // and 900 held, a piece of 200 is refused whole. Returning less than SIZE makes curl abort
        // with a write error, and the mark tells End why.
        if (transfer.reply.body.size() + size > transfer.request.mostBytes) {
            transfer.tooLarge = true;
            return 0;
        }
        transfer.reply.body.append(data, size);
        return size;
    }

    // Runs once for each redirect too, with a fresh handle. Whatever it throws is caught in Begin
    // and becomes a connection error.
    void Prepare() {
        handle = curl_easy_init();
        if (!handle) throw std::bad_alloc();
        // curl_easy_setopt takes variable arguments and can't convert them, so numbers must be
        // passed as long or curl_off_t, as the option demands.
        const auto set = [this](CURLoption option, auto value) {
            if (curl_easy_setopt(handle, option, value) != CURLE_OK) {
                throw std::runtime_error("the network refuses an option");
            }
        };
        set(CURLOPT_URL, request.address.c_str());
        set(CURLOPT_PROTOCOLS_STR, "http,https");
        // A proxy would take a request to this machine elsewhere.
        if (!WebAddress::Parse(request.address).value().IsEncrypted()) set(CURLOPT_PROXY, "");
        set(CURLOPT_NOSIGNAL, 1L);
        // Giving up a request doesn't wait for a name server that is silent.
        set(CURLOPT_QUICK_EXIT, 1L);
        set(CURLOPT_ERRORBUFFER, error);
        set(CURLOPT_ACCEPT_ENCODING, "");
        set(CURLOPT_WRITEFUNCTION, &Receive);
        set(CURLOPT_WRITEDATA, this);
        set(CURLOPT_PRIVATE, this);
        set(CURLOPT_SOCKOPTFUNCTION, &SetSocketUp);
        set(CURLOPT_TCP_KEEPALIVE, 1L);
        set(CURLOPT_TCP_KEEPIDLE, DEAD_CONNECTION_SECONDS / 2L);
        set(CURLOPT_TCP_KEEPINTVL, DEAD_CONNECTION_SECONDS / 6L);
        // A time-out of 10 seconds with 4.5 used leaves 5500 ms. The floor of 1 ms is needed
        // because curl takes zero as no limit. Without a time-out, only connecting and long
        // silence are limited, so a slow but steady download may go on.
        if (request.timeOut > 0) {
            set(CURLOPT_TIMEOUT_MS, std::max(1L, static_cast<long>((request.timeOut - secondsUsed) * 1000)));
        } else {
            set(CURLOPT_CONNECTTIMEOUT, CONNECT_SECONDS);
            set(CURLOPT_LOW_SPEED_LIMIT, 1L);
            set(CURLOPT_LOW_SPEED_TIME, DEAD_SERVER_SECONDS);
        }
        // Curl doesn't copy the body, so it must stay unchanged while the handle is in use. The
        // explicit size lets it contain zero bytes.
        if (request.post) {
            set(CURLOPT_POST, 1L);
            set(CURLOPT_POSTFIELDS, request.body.c_str());
            set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
            // Otherwise curl waits a second before a large body, for a go-ahead that few servers give.
            AddHeader("Expect:");
        }
        for (const auto& [name, value] : request.headers) {
            // Curl reads a name followed by a bare colon as an order to leave that header out; the
            // semicolon sends it with an empty value.
            AddHeader(value.empty() ? name + ";" : name + ": " + value);
        }
        set(CURLOPT_HTTPHEADER, headers);
    }

    void AddHeader(const std::string& line) {
        // On failure the old list remains valid and is still freed by the destructor.
        curl_slist* longer = curl_slist_append(headers, line.c_str());
        if (!longer) throw std::bad_alloc();
        headers = longer;
    }

    // Turns the request into the one that the server redirects to; false when this reply is the last.
    bool FollowRedirect() {
        char* target = nullptr;
        curl_easy_getinfo(handle, CURLINFO_REDIRECT_URL, &target);
        if (!target || redirects == MOST_REDIRECTS) return false;
        // The text belongs to the handle, which is cleaned up below, so it is copied first.
        const std::string next = target;
        const std::optional<WebAddress> from = WebAddress::Parse(request.address),
                                        to = WebAddress::Parse(next);
        // An encrypted request is never continued unencrypted. When this returns false, End
        // reports the redirect itself as a protocol error.
        if (!from || !to || !to->MayBeCalled() || (from->IsEncrypted() && !to->IsEncrypted())) return false;
        ++redirects;
        // Any header may hold a key. Another host learns only what kind of thing is sent and wanted.
        if (!from->IsSameServer(*to)) {
            std::erase_if(request.headers, [](const auto& header) {
                return !SameName(header.first, "Content-Type") && !SameName(header.first, "Accept");
            });
        }
        // Only 307 and 308 repeat a POST with its body. After a 302, for example, the next request
        // is a GET without body or content type.
        if (request.post && reply.status != 307 && reply.status != 308) {
            request.post = false;
            request.body.clear();
            std::erase_if(request.headers,
                          [](const auto& header) { return SameName(header.first, "Content-Type"); });
        }
        request.address = next;
        // Emptying the reply keeps the redirect's own body out of the next one. The exchanges
        // leave null pointers, so nothing is freed twice and Prepare starts a new header list.
        reply = {};
        curl_easy_cleanup(std::exchange(handle, nullptr));
        curl_slist_free_all(std::exchange(headers, nullptr));
        return true;
    }
};

CurlHttp::CurlHttp() {
    curl_global_init(CURL_GLOBAL_ALL);
    multi_ = curl_multi_init();
}

CurlHttp::~CurlHttp() {
    {
        const std::lock_guard guard(lock_);
        quitting_ = true;
    }
    // The worker may be asleep for up to an hour, so it must be woken after the mark is set and
    // before the join.
    curl_multi_wakeup(multi_);
    if (thread_.joinable()) thread_.join();
    // With the worker gone, this thread may touch the running transfers. They leave the multi
    // handle before their own handles are cleaned up, and their callers get no reply.
    for (const auto& transfer : running_) curl_multi_remove_handle(multi_, transfer->handle);
    running_.clear();
    curl_multi_cleanup(multi_);
}

void CurlHttp::Transmit(HttpRequest request, Ref<Referable> owner, Done done) {
    // A line break would start a header of its own.
    for (const auto& [name, value] : request.headers) {
        // Reported directly and not through Deliver, because this request hasn't been added to the
        // awaited count.
        if (name.empty() || HasControlCharacter(name + value))
            return Report(std::move(owner), std::move(done),
                          {HttpOutcome::CONNECTION_ERROR, 0, "malformed header", {}});
    }
    auto transfer = std::make_unique<Transfer>();
    transfer->request = std::move(request);
    transfer->owner = std::move(owner);
    transfer->done = std::move(done);
    try {
        const std::lock_guard guard(lock_);
        // The thread starts before the transfer is moved into the queue, so if that fails the
        // handler below still has the owner and the callback. Queueing and counting share one
        // lock, so no reply can be counted off before its request was counted.
        if (!thread_.joinable()) thread_ = std::thread([this] { Work(); });
        arrived_.push_back(std::move(transfer));
        ++awaited_;
    } catch (const std::system_error& failure) {  // the system allows no more threads
        return Report(std::move(transfer->owner), std::move(transfer->done),
                      {HttpOutcome::CONNECTION_ERROR, 0, failure.what(), {}});
    }
    // A wake-up that comes while the worker isn't polling is kept by curl and ends its next poll
    // at once.
    curl_multi_wakeup(multi_);
}

void CurlHttp::Deliver(Transfer& transfer, HttpReply reply) {
    // The report comes before the count drops, so whoever sees zero awaited replies knows that all
    // have been reported. It is made without holding the lock.
    Report(std::move(transfer.owner), std::move(transfer.done), std::move(reply));
    const std::lock_guard guard(lock_);
    --awaited_;
    answered_.notify_all();
}

void CurlHttp::AwaitReply(double seconds) {
    std::unique_lock guard(lock_);
    // Ends when no reply is awaited, when the main thread has actions or when the time is up; the
    // caller isn't told which.
    answered_.wait_for(guard, std::chrono::duration<double>(seconds),
                       [this] { return awaited_ == 0 || MainThread::HasActions(); });
}

void CurlHttp::Work() {
    while (true) {
        std::vector<std::unique_ptr<Transfer>> arrived;
        {
            const std::lock_guard guard(lock_);
            if (quitting_) return;
            // Swapping keeps the lock short. It must be free before Begin, which may call Deliver,
            // and that takes the same lock.
            arrived.swap(arrived_);
        }
        for (auto& transfer : arrived) Begin(std::move(transfer));

        int active = 0;
        curl_multi_perform(multi_, &active);
        int left = 0;
        while (const CURLMsg* message = curl_multi_info_read(multi_, &left)) {
            // Both values are read from the message before End removes the handle, after which the
            // message is no longer valid.
            if (message->msg == CURLMSG_DONE) End(message->easy_handle, message->data.result);
        }
        // Every new request wakes this poll, so it may sleep for an hour while none is running.
        curl_multi_poll(multi_, nullptr, 0, running_.empty() ? 3'600'000 : 1000, nullptr);
    }
}

void CurlHttp::Begin(std::unique_ptr<Transfer> transfer) {
    try {
        transfer->Prepare();
        if (curl_multi_add_handle(multi_, transfer->handle) != CURLM_OK)
            throw std::runtime_error("no network");
        // Listed only once curl has accepted the handle, so the list matches what the multi handle
        // holds. On failure the transfer is still owned here and gets its one reply from the
        // handler.
        running_.push_back(std::move(transfer));
    } catch (const std::exception& failure) {
        Deliver(*transfer, {HttpOutcome::CONNECTION_ERROR, 0, failure.what(), {}});
    }
}

void CurlHttp::End(CURL* handle, CURLcode result) {
    const auto place = std::find_if(running_.begin(), running_.end(),
                                    [handle](const auto& transfer) { return transfer->handle == handle; });
    // Taken out of both the list and the multi handle first, since a redirect destroys this handle
    // and enters the transfer again with a new one.
    std::unique_ptr<Transfer> transfer = std::move(*place);
    running_.erase(place);
    curl_multi_remove_handle(multi_, handle);

    HttpReply& reply = transfer->reply;
    long status = 0;
    double seconds = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    curl_easy_getinfo(handle, CURLINFO_TOTAL_TIME, &seconds);
    transfer->secondsUsed += seconds;
    reply.status = static_cast<int>(status);

    // Tested before the result, since curl reports the refused piece as a write error, which would
    // otherwise pass for a failed connection.
    if (transfer->tooLarge) {
        reply.outcome = HttpOutcome::DATA_ERROR;
        reply.error = "the reply is too large";
        reply.body.clear();
    } else if (result == CURLE_BAD_CONTENT_ENCODING) {
        reply.outcome = HttpOutcome::DATA_ERROR;
        reply.error = "the reply is damaged";
        reply.body.clear();
    } else if (result != CURLE_OK) {
        // What arrived before the failure stays in the body. Curl's detailed message is preferred,
        // with the general text for the code when the buffer is empty.
        reply.outcome = HttpOutcome::CONNECTION_ERROR;
        reply.error = transfer->error[0] ? transfer->error : curl_easy_strerror(result);
    } else if (status >= 300 && status < 400 && transfer->FollowRedirect()) {
        // The request is still awaited, so the count stays as it is until the last reply.
        return Begin(std::move(transfer));
    } else if (status < 200 || status >= 300) {
        // The body is kept, so the caller can read what the server said about the error.
        reply.outcome = HttpOutcome::PROTOCOL_ERROR;
        reply.error = "HTTP status " + std::to_string(status);
    } else {
        reply.outcome = HttpOutcome::SUCCESS;
    }
    Deliver(*transfer, std::move(reply));
}

// Looks only at the local network interfaces and contacts nobody, so true means that a connection
// is possible, not that a server will answer.
bool CurlHttp::IsNetworkReachable() {
    ifaddrs* all = nullptr;
    if (::getifaddrs(&all) != 0) return false;
    bool reachable = false;
    for (const ifaddrs* one = all; one; one = one->ifa_next) {
        const bool works =
            (one->ifa_flags & IFF_UP) && (one->ifa_flags & IFF_RUNNING) && !(one->ifa_flags & IFF_LOOPBACK);
        // An interface can be listed without an address.
        if (!works || !one->ifa_addr) continue;
        if (one->ifa_addr->sa_family == AF_INET) {
            reachable = true;
        } else if (one->ifa_addr->sa_family == AF_INET6) {
            const auto* address = reinterpret_cast<const sockaddr_in6*>(one->ifa_addr);
            // Link-local IPv6 addresses are assigned without any router, so they say nothing about
            // reaching other networks.
            reachable |= !IN6_IS_ADDR_LINKLOCAL(&address->sin6_addr);
        }
    }
    ::freeifaddrs(all);
    return reachable;
}

}  // namespace runtime
