// Adds up the sounds that play at the same time.
#pragma once

#include <memory>
#include <span>
#include <vector>

namespace runtime {

// One channel, -1 to 1, at Mixer::RATE.
using Samples = std::vector<float>;

class Mixer {
  public:
    static constexpr int RATE = 44'100;
    static constexpr size_t MOST_VOICES = 16;

    // At the limit of voices the oldest one gives way.
    void Play(std::shared_ptr<const Samples> samples);
    void Stop(const std::shared_ptr<const Samples>& samples);
    void StopAll();
    void Mix(std::span<float> out);
    bool IsSilent() const { return voices_.empty(); }

  private:
    struct Voice {
        std::shared_ptr<const Samples> samples;
        size_t at = 0;
        size_t fade = 0;  // samples until it is silent; 0: plays on

        void Stop();
    };
    std::vector<Voice> voices_;  // the oldest first
};

}  // namespace runtime
