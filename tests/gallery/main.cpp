// Draws every scene of harness/scenes into PNG files, upright and on its side, and a sheet with all of them.
// Prints the misfits and logged errors of each.
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <cstdio>
#include <thread>

#include "core/EnumName.h"
#include "gallery/ContactSheet.h"
#include "harness/scenes/Staging.h"
#include "runtime/base/Encoding.h"
#include "runtime/files/FileQueue.h"

namespace {

constexpr const char* USAGE =
    "usage: gallery FOLDER [PART_OF_A_NAME] [--language GERMAN] [--dark] [--jobs N]";
// The loading screen is gone by the time a scene can begin.
const Showing LOADING{"LOADING", [](TestGame&) {}};

struct Options {
    std::filesystem::path folder;
    std::string wanted;
    Staging staging;
    int jobs = std::max(1, static_cast<int>(std::thread::hardware_concurrency()));
};

Options ReadOptions(const std::vector<std::string>& words) {
    Options options;
    std::vector<std::string> plain;
    for (size_t i = 0; i < words.size(); ++i) {
        const std::string next = i + 1 < words.size() ? words[i + 1] : "";
        if (words[i] == "--dark") {
            options.staging.isDark = true;
        } else if (words[i] == "--language" && EnumValue<Language>(next)) {
            options.staging.language = *EnumValue<Language>(words[++i]);
        } else if (words[i] == "--jobs" && runtime::ParseInteger(next) > 0) {
            options.jobs = *runtime::ParseInteger(words[++i]);
        } else if (words[i].starts_with("-")) {
            throw std::invalid_argument(USAGE);
        } else {
            plain.push_back(words[i]);
        }
    }
    if (plain.empty() || plain.size() > 2) throw std::invalid_argument(USAGE);
    options.folder = plain[0];
    options.wanted = plain.size() > 1 ? plain[1] : "";
    options.staging.weeksOfPlay = options.folder / "weeks-of-play";
    return options;
}

// A process holds one game at a time, so the tasks are shared out among child processes. False when one
// failed.
bool RunInProcesses(size_t tasks, int jobs, const std::function<void(size_t task)>& run) {
    using Counter = std::atomic<size_t>;
    void* shared =
        ::mmap(nullptr, sizeof(Counter), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (shared == MAP_FAILED) throw std::bad_alloc();
    Counter& next = *new (shared) Counter(0);
    bool isSound = true;
    for (size_t job = 0; job < std::min(tasks, static_cast<size_t>(jobs)); ++job) {
        if (::fork() != 0) continue;
        for (size_t task = next++; task < tasks; task = next++) {
            try {
                run(task);
            } catch (const std::exception& failure) {
                std::fprintf(stderr, "%s\n", failure.what());
                isSound = false;
            }
        }
        std::exit(isSound ? 0 : 1);
    }
    for (int status = 0; ::wait(&status) > 0;) isSound &= status == 0;
    isSound &= next >= tasks;
    ::munmap(shared, sizeof(Counter));
    return isSound;
}

class Gallery {
  public:
    explicit Gallery(Options options) : _options(std::move(options)) {
        const auto consider = [this](const Showing& scene) {
            if (scene.name.find(_options.wanted) != std::string::npos) _scenes.push_back(&scene);
        };
        consider(LOADING);
        std::ranges::for_each(AllScenes(), consider);
        if (_scenes.empty()) throw std::invalid_argument("no scene has " + _options.wanted + " in its name");
    }

    bool Draw() const {
        const std::filesystem::path& weeks = _options.staging.weeksOfPlay;
        std::filesystem::remove_all(weeks);
        if (!RunInProcesses(1, 1, [&](size_t) { PlayForWeeks(weeks); })) return false;
        const bool areDrawn = RunInProcesses(2 * _scenes.size(), _options.jobs, [this](size_t task) {
            DrawScene(*_scenes[task / 2], task % 2 == 0);
        });
        std::filesystem::remove_all(weeks);
        return RunInProcesses(2, _options.jobs, [this](size_t task) { DrawSheet(task == 0); }) && areDrawn;
    }

  private:
    std::filesystem::path File(const std::string& name, bool isPortrait) const {
        return _options.folder / (name + (isPortrait ? "-portrait.png" : "-landscape.png"));
    }

    static void Write(const std::filesystem::path& file, const std::vector<uint8_t>& picture) {
        runtime::WriteFileSafely(file, {reinterpret_cast<const char*>(picture.data()), picture.size()});
    }

    std::unique_ptr<TestGame> Show(const Showing& scene, bool isPortrait) const {
        Staging staging = _options.staging;
        staging.isPortrait = isPortrait;
        // The loading screen is no window: it comes with a new start from the table.
        auto game = Stage(&scene == &LOADING ? Showing{"IN_GAME", {}} : scene, staging);
        if (&scene == &LOADING) {
            game->Launch();
            game->Advance(0.1);
        }
        return game;
    }

    void DrawScene(const Showing& scene, bool isPortrait) const {
        const std::filesystem::path file = File(scene.name, isPortrait);
        const std::string name = file.stem();
        std::filesystem::remove(file);
        try {
            const auto game = Show(scene, isPortrait);
            Write(file, game->Picture());
            for (const auto& lines : {game->Misfits(), game->errors}) {
                for (const std::string& line : lines) std::printf("%s: %s\n", name.c_str(), line.c_str());
            }
            std::fflush(stdout);
        } catch (const std::exception& failure) {
            throw std::runtime_error(name + ": " + failure.what());
        }
    }

    void DrawSheet(bool isPortrait) const {
        ContactSheet sheet;
        for (const Showing* scene : _scenes) {
            if (const auto picture = runtime::ReadFile(File(scene->name, isPortrait)))
                sheet.Add(scene->name, {picture->begin(), picture->end()});
        }
        Write(File("sheet", isPortrait), sheet.Picture());
    }

    Options _options;
    std::vector<const Showing*> _scenes;
};

}  // namespace

int main(int count, char** arguments) {
    try {
        return Gallery(ReadOptions({arguments + 1, arguments + count})).Draw() ? 0 : 1;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s\n", failure.what());
        return 2;
    }
}
