#include "runtime/sound/Audio.h"

namespace runtime {
namespace {

class NoAudio : public Audio {
  public:
    void Play(const std::string&) override {}
    void Stop(const std::string&) override {}
    void StopAll() override {}
};

std::unique_ptr<Audio>& Present() {
    static std::unique_ptr<Audio> audio = std::make_unique<NoAudio>();
    return audio;
}

}  // namespace

Audio& Audio::Current() { return *Present(); }

void Audio::SetCurrent(std::unique_ptr<Audio> audio) {
    Present() = audio ? std::move(audio) : std::make_unique<NoAudio>();
}

}  // namespace runtime
