#include "runtime/program/EndSignals.h"

#include <semaphore.h>
#include <signal.h>

namespace runtime {
namespace {

// A signal handler may do hardly anything but post a semaphore.
sem_t arrived;

void Handle(int signal, void (*handler)(int)) {
    struct sigaction action {};
    ::sigaction(signal, nullptr, &action);
    // Whoever started the program with nohup wants it to go on.
    if (action.sa_handler == SIG_IGN) return;
    action = {};
    action.sa_handler = handler;
    action.sa_flags = SA_RESTART;
    ::sigaction(signal, &action, nullptr);
}

}  // namespace

EndSignals::EndSignals(std::function<void()> asked) {
    ::sem_init(&arrived, 0, 0);
    for (const int signal : {SIGINT, SIGTERM, SIGHUP}) Handle(signal, [](int) { ::sem_post(&arrived); });
    // The reader of the log may have gone with the terminal, and the game must still be stored.
    Handle(SIGPIPE, [](int) {});
    listener_ = std::jthread([asked = std::move(asked)](std::stop_token stop) {
        while (!stop.stop_requested())
            if (::sem_wait(&arrived) == 0 && !stop.stop_requested()) asked();
    });
}

// The handlers stay: a signal that comes now finds the program on its way out.
EndSignals::~EndSignals() {
    listener_.request_stop();
    ::sem_post(&arrived);
}

}  // namespace runtime
