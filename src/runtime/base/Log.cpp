/*
 * Passes each line to the receiver or, without one, to standard error. One mutex covers the
 * receiver and the call to it, so lines don't mix, and a receiver must not log or replace itself.
 */
#include "runtime/base/Log.h"

#include <iostream>
#include <mutex>

namespace runtime {
namespace {
std::mutex lock;
std::function<void(LogLevel, std::string_view)> receiver;
}  // namespace

void Log::Write(LogLevel level, std::string_view line) {
    const std::lock_guard guard(lock);
    if (receiver) {
        receiver(level, line);
    } else {
        std::cerr << line << '\n';
    }
}

void Log::Failure(std::string_view where, const std::exception& failure) {
    Write(LogLevel::ERROR, std::string(where) + ": " + failure.what());
}

void Log::SetReceiver(std::function<void(LogLevel, std::string_view)> newReceiver) {
    const std::lock_guard guard(lock);
    receiver = std::move(newReceiver);
}

}  // namespace runtime
