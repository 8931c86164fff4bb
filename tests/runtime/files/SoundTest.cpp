#include <gtest/gtest.h>
#include <sys/stat.h>

#include <fstream>
#include <semaphore>
#include <thread>

#include "runtime/base/Log.h"
#include "runtime/files/TemporaryFolder.h"
#include "runtime/sound/Audio.h"
#include "runtime/sound/Mixer.h"

using namespace runtime;

static std::shared_ptr<const Samples> Constant(float value, size_t length) {
    return std::make_shared<Samples>(length, value);
}

TEST(Mixer, SoundsOverlapAndEnd) {
    Mixer mixer;
    std::vector<float> out(4);
    mixer.Play(Constant(0.5f, 6));
    mixer.Mix(out);
    EXPECT_EQ(out, std::vector<float>(4, 0.5f));
    mixer.Play(Constant(0.9f, 3));
    mixer.Mix(out);
    EXPECT_EQ(out, (std::vector<float>{1, 1, 0.9f, 0})) << "added up, within bounds";
    EXPECT_TRUE(mixer.IsSilent());
}

TEST(Mixer, TheOldestGivesWayAtTheLimit) {
    Mixer mixer;
    constexpr float SOFT = 0.01f;
    mixer.Play(Constant(0.5f, 100'000));
    for (size_t i = 0; i < Mixer::MOST_VOICES; ++i) mixer.Play(Constant(SOFT, 100'000));
    std::vector<float> out(2000);
    mixer.Mix(out);
    EXPECT_GT(out.front(), 0.5f) << "it fades instead of clicking";
    EXPECT_NEAR(out.back(), SOFT * Mixer::MOST_VOICES, 1e-4);
    mixer.StopAll();
    mixer.Mix(out);
    EXPECT_EQ(out.back(), 0);
    EXPECT_TRUE(mixer.IsSilent());
}

TEST(Mixer, ASoundCanBeStoppedAloneAndBeforeItBegan) {
    Mixer mixer;
    const auto ticks = Constant(0.25f, 100'000);
    std::vector<float> out(2000);
    mixer.Play(ticks);
    mixer.StopAll();
    mixer.Mix(out);
    EXPECT_EQ(out, std::vector<float>(2000, 0));
    EXPECT_TRUE(mixer.IsSilent());

    mixer.Play(ticks);
    mixer.Play(Constant(0.5f, 100'000));
    mixer.Mix(out);
    mixer.Stop(ticks);
    mixer.Mix(out);
    EXPECT_GT(out.front(), 0.5f);
    EXPECT_EQ(out.back(), 0.5f);
}

TEST(Audio, AMissingClipIsLoggedOnceAndSilent) {
    ::setenv("SDL_AUDIODRIVER", "dummy", 1);
    std::vector<std::string> lines;
    std::counting_semaphore<> logged(0);
    Log::SetReceiver([&](LogLevel, std::string_view line) {
        lines.emplace_back(line);
        logged.release();
    });
    {
        const auto audio = OpenAudio();
        for (const char* clip : {"undoClip", "no such clip", "no such clip", "nor this one"})
            audio->Play(clip);
        for (int line = 0; line < 2; ++line) EXPECT_TRUE(logged.try_acquire_for(std::chrono::seconds(20)));
    }
    Log::SetReceiver({});
    ASSERT_EQ(lines.size(), 2u);
    EXPECT_NE(lines[0].find("no such clip"), std::string::npos);
}

// The speaker is a pipe, which can't be opened for writing before somebody listens.
TEST(Audio, ADeviceThatOpensSlowlyPlaysOnlyTheNewestSound) {
    const TemporaryFolder folder;
    const auto speaker = folder.path / "speaker";
    ASSERT_EQ(::mkfifo(speaker.c_str(), 0600), 0);
    ::setenv("SDL_AUDIODRIVER", "disk", 1);
    ::setenv("SDL_DISKAUDIOFILE", speaker.c_str(), 1);
    const auto loudnessOf = [&](int sounds) {
        std::ifstream ear;
        const auto audio = OpenAudio();
        for (int i = 0; i < sounds; ++i) audio->Play("undoClip");
        std::this_thread::sleep_for(std::chrono::milliseconds(300));
        ear.open(speaker, std::ios::binary);
        std::vector<float> heard(Mixer::RATE / 5);
        ear.read(reinterpret_cast<char*>(heard.data()), static_cast<int>(heard.size() * sizeof(float)));
        return std::ranges::max(heard);
    };
    const float loudness = loudnessOf(1);
    EXPECT_GT(loudness, 0);
    EXPECT_EQ(loudnessOf(12), loudness);
}

// The speaker is a file. It can't be opened at first, then it breaks off, and at last it works.
TEST(Audio, SoundComesBackWithItsDevice) {
    const TemporaryFolder folder;
    const auto speaker = folder.path / "later" / "speaker";
    ::setenv("SDL_AUDIODRIVER", "disk", 1);
    ::setenv("SDL_DISKAUDIOFILE", speaker.c_str(), 1);
    Log::SetReceiver([](LogLevel, std::string_view) {});
    {
        const auto audio = OpenAudio(std::chrono::milliseconds(0));
        const auto playUntil = [&](auto happened) {
            const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(20);
            while (!happened() && std::chrono::steady_clock::now() < limit) {
                audio->Play("undoClip");
                std::this_thread::sleep_for(std::chrono::milliseconds(5));
            }
            return happened();
        };
        int sounds = 0;
        playUntil([&] { return ++sounds > 20; });
        std::filesystem::create_directory(speaker.parent_path());
        std::filesystem::create_symlink("/dev/full", speaker);
        playUntil([&] { return ++sounds > 60; });
        std::filesystem::remove(speaker);
        EXPECT_TRUE(playUntil([&] {
            std::error_code missing;
            return std::filesystem::file_size(speaker, missing) > 10'000 && !missing;
        }));
    }
    Log::SetReceiver({});
}
