// Another program, started by a test. It doesn't outlive this object, nor the test's process.
#pragma once

#include <sys/types.h>

#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

// Asks again and again, since other programs have no stepped clock. False when it didn't happen in a long
// time.
bool Eventually(const std::function<bool()>& happened);

class Process {
  public:
    // Laid over the test's own; an empty value removes the variable.
    using Environment = std::map<std::string, std::string>;

    // All that it prints goes into the file OUTPUT.
    Process(std::vector<std::string> command, const Environment& environment, std::filesystem::path output);
    ~Process();
    Process(const Process&) = delete;

    pid_t Id() const { return _id; }
    bool IsRunning();
    void Signal(int signal);
    // Waits for its end: the exit code, 128 and the signal that killed it, or -1 if it is still running.
    int Result();
    std::string Output() const;

  private:
    pid_t _id = 0;
    std::optional<int> _result;
    std::filesystem::path _output;
};
