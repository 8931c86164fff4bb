// One-shot sounds.
#pragma once

#include <chrono>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace runtime {

class Audio {
  public:
    virtual ~Audio() = default;
    // Plays a clip from the sounds folder ("moveToPileClip_1"), over those already playing. At the limit of
    // voices the oldest gives way. A missing clip is logged once and silent.
    virtual void Play(const std::string& clip) = 0;
    virtual void Stop(const std::string& clip) = 0;
    virtual void StopAll() = 0;

    // The one in use; until one is set, the null back end.
    static Audio& Current();
    static void SetCurrent(std::unique_ptr<Audio> audio);
};

// The computer's sound; silence while there is none. After a failure it tries again with a later sound, when
// that rest is over; each further failure doubles the rest.
std::unique_ptr<Audio> OpenAudio(std::chrono::milliseconds restAfterFailure = std::chrono::seconds(1));

// Keeps lists of what was played and stopped.
class RecordingAudio : public Audio {
  public:
    void Play(const std::string& clip) override { played.push_back(clip); }
    void Stop(const std::string& clip) override { stopped.push_back(clip); }
    void StopAll() override { ++stops; }
    std::vector<std::string> played, stopped;
    int stops = 0;
};

}  // namespace runtime
