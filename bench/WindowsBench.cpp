// Every scene of harness/scenes, drawn without a graphics processor, each in a game that has just started:
//
//   open      from a request to its first picture, the slowest of the scene; 100 ms are allowed
//   frame     the slowest of the scene's other frames; 16.7 ms are allowed
//   scroll    the slowest frame while each list scrolls from end to end
//   woken     frames a second that the program's loop runs once the scene is left alone
//   drawn     how many of them are drawn; many mean that an animation is running
//   rest_%    the share of a core that they take; 1 % is allowed without an animation
//
// Times are milliseconds on the clock; "_cpu" is the main thread's processor time. The label names the
// misses.
#include "WindowsBench.h"

#include <benchmark/benchmark.h>
#include <unistd.h>

#include <fstream>

#include "DrawnGame.h"
#include "FrameWatch.h"
#include "core/SolitaireType.h"
#include "harness/scenes/Staging.h"
#include "runtime/program/Tasks.h"
#include "runtime/widgets/ScrollView.h"
#include "ui/windowing/WindowManager.h"

namespace {

constexpr int WIDTH = 537, HEIGHT = 952;
constexpr double LONGEST_OPENING = 100, LONGEST_FRAME = 1000 * TestGame::FRAME, MOST_PERCENT_AT_REST = 1;
// A missed limit is reported only when each of this many runs misses it.
constexpr int RUNS = 3;
constexpr float UNITS_SCROLLED_A_FRAME = 60;
constexpr double SECONDS_TO_CALM_DOWN = 6, SECONDS_AT_REST = 4, SHORTEST_SLEEP = 1e-5;
// A ticking clock isn't an animation.
constexpr double MOST_DRAWN_WITHOUT_ANIMATION = 5;

// The data of a regular player, made once.
const std::filesystem::path& WeeksOfPlay() {
    static const struct Folder {
        Folder() { PlayForWeeks(path); }
        ~Folder() { std::filesystem::remove_all(path); }
        std::filesystem::path path =
            std::filesystem::temp_directory_path() / ("weeks-of-play-" + std::to_string(::getpid()));
    } folder;
    return folder.path;
}

// A game that has shown only its table so far.
std::unique_ptr<TestGame> StartOn(const UnseenWindow& window, bool isNewPlayer) {
    return Stage({"IN_GAME", {}, isNewPlayer}, {.weeksOfPlay = WeeksOfPlay(), .upright = window.GameSetup()});
}

void ScrollEveryList(TestGame& game) {
    std::vector<Ref<ScrollView>> lists;
    for (ScrollView* list : game.Program().GetScene().Root().GetAllBelow<ScrollView>(false))
        lists.emplace_back(list);
    for (const Ref<ScrollView>& list : lists) {
        const Vector2 way = list->Content().Rect().Size() - list->Viewport().Rect().Size();
        const float frames = std::ceil((list->IsVertical() ? way.y : way.x) / UNITS_SCROLLED_A_FRAME);
        if (frames <= 0) continue;
        // From where it is to its beginning, and from there to its end.
        const float start =
            list->IsVertical() ? 1 - list->NormalizedPosition().y : list->NormalizedPosition().x;
        for (float frame = -start * frames; frame < frames + 1; ++frame) {
            const float share = std::min(1.0f, std::abs(frame) / frames);
            list->SetNormalizedPosition(list->IsVertical() ? Vector2{0, 1 - share} : Vector2{share, 0});
            game.Frame();
        }
    }
}

struct Rest {
    double woken = 0, drawn = 0, percent = 0;
};

// Runs the program's own loop, whose sleep moves the stepped clock.
Rest LeaveAlone(TestGame& game, double seconds) {
    struct TimeIsUp {};
    auto& screen = static_cast<TestScreen&>(game.Program().GetDisplay());
    Scene& scene = game.Program().GetScene();
    const auto rest = std::make_shared<Rest>();
    double passed = 0;
    int watchedFrame = -1;
    screen.sleep = [&](double wait) {
        Workers::WaitForAll();
        if (MainThread::HasActions()) wait = std::min(wait, TestGame::FRAME);
        // As on a real clock, time passes however short the sleep is: otherwise a wait with only a hair left
        // would never end.
        wait = std::max(wait, SHORTEST_SLEEP);
        game.time->Advance(std::min(wait, seconds - passed));
        if ((passed += wait) >= seconds) throw TimeIsUp();
        if (std::exchange(watchedFrame, Clock::FrameNumber()) == Clock::FrameNumber()) return;
        scene.AfterLayout([rest, &scene, seconds] {
            rest->woken += 1 / seconds;
            if (scene.IsTouched()) rest->drawn += 1 / seconds;
        });
    };
    const Cost start = Cost::Now();
    try {
        game.Program().Run();
    } catch (const TimeIsUp&) {
        screen.sleep = nullptr;
    }
    rest->percent = (Cost::Now() - start).processor / seconds / 10;
    return *rest;
}

struct Run {
    std::vector<FrameWatch::Frame> showing, scrolling;
    Rest rest;

    // The harness plays every run alike, so only the quickest time of each frame counts.
    void KeepQuickest(const Run& other) {
        for (const auto frames : {&Run::showing, &Run::scrolling}) {
            for (size_t i = 0; i < std::min((this->*frames).size(), (other.*frames).size()); ++i) {
                Cost& cost = (this->*frames)[i].cost;
                const Cost& again = (other.*frames)[i].cost;
                cost = {std::min(cost.clock, again.clock), std::min(cost.processor, again.processor)};
            }
        }
        rest.percent = std::min(rest.percent, other.rest.percent);
    }
};

Run Play(const Showing& scene, int width, int height) {
    const UnseenWindow window(width, height);
    const auto game = StartOn(window, scene.isForNewPlayer);
    Run run;
    {
        FrameWatch watch(*game);
        ShowScene(*game, scene.name);
        run.showing = watch.Take();
        ScrollEveryList(*game);
        run.scrolling = watch.Take();
    }
    LeaveAlone(*game, SECONDS_TO_CALM_DOWN);
    run.rest = LeaveAlone(*game, SECONDS_AT_REST);
    return run;
}

// Returns the limits that were missed.
std::string Report(const Run& run, benchmark::UserCounters& counters) {
    std::string misses;
    const auto slowest = [&](const std::string& name, const auto& frames, bool areAnswers, double allowed) {
        Cost most;
        int late = 0;
        std::string window;
        for (const FrameWatch::Frame& frame : frames) {
            if (frame.isAnswer != areAnswers) continue;
            if (frame.cost.clock > most.clock) window = frame.window;
            most = {std::max(most.clock, frame.cost.clock), std::max(most.processor, frame.cost.processor)};
            late += frame.cost.clock > allowed;
        }
        counters[name] = most.clock;
        counters[name + "_cpu"] = most.processor;
        if (late) misses += " " + std::to_string(late) + " x " + name + " (" + window + ")";
    };
    slowest("open", run.showing, true, LONGEST_OPENING);
    slowest("frame", run.showing, false, LONGEST_FRAME);
    slowest("scroll", run.scrolling, false, LONGEST_FRAME);
    counters["woken"] = run.rest.woken;
    counters["drawn"] = run.rest.drawn;
    counters["rest_%"] = run.rest.percent;
    if (run.rest.drawn <= MOST_DRAWN_WITHOUT_ANIMATION && run.rest.percent > MOST_PERCENT_AT_REST)
        misses += " rest";
    return misses;
}

void ShowOneScene(benchmark::State& state, const Showing* scene, int width, int height) {
    WeeksOfPlay();
    for (auto _ : state) {
        Run run = Play(*scene, width, height);
        std::string misses = Report(run, state.counters);
        for (int runs = 1; runs < RUNS && !misses.empty(); ++runs) {
            run.KeepQuickest(Play(*scene, width, height));
            misses = Report(run, state.counters);
        }
        if (!misses.empty()) state.SetLabel("MISSES" + misses);
    }
}

// FIELD names a line of the process's status file.
double Megabytes(const std::string& field) {
    std::ifstream status("/proc/self/status");
    std::string word;
    while (status >> word && word != field) {
    }
    double kilobytes = 0;
    status >> kilobytes;
    return kilobytes / 1024;
}

// One game shows all scenes upright and then on its side. The figures are those of the whole process, so they
// include the search with which the harness wins, and whatever ran before.
void MemoryAfterAllScenes(benchmark::State& state) {
    const UnseenWindow window(WIDTH, HEIGHT);
    TestGame game(window.GameSetup());
    game.Start();
    state.counters["start_MB"] = Megabytes("VmRSS:");
    for (auto _ : state) {
        for (const bool isPortrait : {true, false}) {
            window.Resize(game, isPortrait ? WIDTH : HEIGHT, isPortrait ? HEIGHT : WIDTH);
            for (const Showing& scene : AllScenes()) {
                game.DealQuickly(GameStartupData::SetNewGame(StartGameOrigin::NEW_MENU_NEW,
                                                             SolitaireType::KLONDIKE_1_CARD));
                try {
                    ShowScene(game, scene.name);
                    ScrollEveryList(game);
                } catch (const CannotDo&) {
                    // A few scenes need a player who has not seen the ones before.
                    ++state.counters["cut_short"].value;
                }
            }
        }
    }
    state.counters["end_MB"] = Megabytes("VmRSS:");
    state.counters["peak_MB"] = Megabytes("VmHWM:");
}
BENCHMARK(MemoryAfterAllScenes)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace

// Only the default size has to stay within the limits; the large one is for comparison.
void RegisterWindowBenchmarks() {
    const std::tuple<std::string, int, int> screens[] = {
        {"Window/portrait/", WIDTH, HEIGHT},
        {"Window/landscape/", HEIGHT, WIDTH},
        {"LargeWindow/", 2 * WIDTH, 2 * HEIGHT},
    };
    for (const auto& [name, width, height] : screens) {
        for (const Showing& scene : AllScenes()) {
            benchmark::RegisterBenchmark((name + scene.name).c_str(), ShowOneScene, &scene, width, height)
                ->Iterations(1)
                ->Unit(benchmark::kSecond);
        }
    }
}
