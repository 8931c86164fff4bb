// The console. Tests read what was written.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace runtime {

enum class LogLevel { INFORMATION, WARNING, ERROR };

class Log {
  public:
    static void Information(std::string_view line) { Write(LogLevel::INFORMATION, line); }
    static void Warning(std::string_view line) { Write(LogLevel::WARNING, line); }
    static void Error(std::string_view line) { Write(LogLevel::ERROR, line); }

    // Writes one line; callable from any thread.
    static void Write(LogLevel level, std::string_view line);
    // Logs a failure that was caught at WHERE.
    static void Failure(std::string_view where, const std::exception& failure);
    // Replaces the console (empty: standard error again). The receiver may be called from any thread.
    static void SetReceiver(std::function<void(LogLevel, std::string_view)> receiver);
};

}  // namespace runtime
