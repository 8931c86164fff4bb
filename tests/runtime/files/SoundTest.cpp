#include <gtest/gtest.h>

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

TEST(Audio, AMissingClipIsLoggedOnceAndSilent) {
    ::setenv("SDL_AUDIODRIVER", "dummy", 1);
    std::vector<std::string> lines;
    Log::SetReceiver([&](LogLevel, std::string_view line) { lines.emplace_back(line); });
    {
        const auto audio = OpenAudio();
        for (const char* clip : {"undoClip", "no such clip", "undoClip", "no such clip"}) audio->Play(clip);
        audio->StopAll();
    }
    Log::SetReceiver({});
    ASSERT_EQ(lines.size(), 1u) << lines.back();
    EXPECT_NE(lines[0].find("no such clip"), std::string::npos);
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
