#include "runtime/sound/Mixer.h"

#include <algorithm>

namespace runtime {

// A voice that is cut off at once would click, so it fades over this many samples.
static constexpr size_t FADE_LENGTH = 256;

void Mixer::Play(std::shared_ptr<const Samples> samples) {
    const auto playing =
        std::count_if(voices_.begin(), voices_.end(), [](const Voice& v) { return !v.fade; });
    if (static_cast<size_t>(playing) >= MOST_VOICES) {
        std::find_if(voices_.begin(), voices_.end(), [](const Voice& v) { return !v.fade; })->fade =
            FADE_LENGTH;
    }
    voices_.push_back({std::move(samples)});
}

void Mixer::Voice::Stop() {
    if (at == 0) {
        at = samples->size();  // fading out before it was heard, it would tick
    } else if (!fade) {
        fade = FADE_LENGTH;
    }
}

void Mixer::Stop(const std::shared_ptr<const Samples>& samples) {
    for (Voice& voice : voices_) {
        if (voice.samples == samples) voice.Stop();
    }
}

void Mixer::StopAll() {
    for (Voice& voice : voices_) voice.Stop();
}

void Mixer::Mix(std::span<float> out) {
    std::fill(out.begin(), out.end(), 0.0f);
    for (Voice& voice : voices_) {
        size_t length = std::min(out.size(), voice.samples->size() - voice.at);
        const float* from = voice.samples->data() + voice.at;
        if (voice.fade) {
            length = std::min(length, voice.fade);
            for (size_t i = 0; i < length; ++i) {
                out[i] += from[i] * static_cast<float>(voice.fade - i) / FADE_LENGTH;
            }
            voice.fade -= length;
            // The voice has faded out. It skips to its end, since a fade of 0 would mean that it plays on.
            if (!voice.fade) length = voice.samples->size() - voice.at;
        } else {
            for (size_t i = 0; i < length; ++i) out[i] += from[i];
        }
        voice.at += length;
    }
    std::erase_if(voices_, [](const Voice& voice) { return voice.at >= voice.samples->size(); });
    for (float& sample : out) sample = std::clamp(sample, -1.0f, 1.0f);
}

}  // namespace runtime
