/*
 * Measures the scene tree by itself, without a game: first many routines resumed frame after
 * frame, then a window built, laid out and torn down. Both benchmarks put a stepped clock in place
 * of the global time source and must give it back at the end, or later benchmarks would run on it.
 */
#include <benchmark/benchmark.h>

#include "runtime/draw/Image.h"
#include "runtime/layout/Layout.h"
#include "runtime/scene/Scene.h"
#include "runtime/text/Text.h"
#include "runtime/time/Clock.h"
#include "runtime/widgets/Button.h"

namespace runtime {
namespace {

// Adds nothing to Component; it is there to have something on which a routine can be started.
class Actor : public Component {};

// Holds a reference to the rectangle across its pauses, so the object must live until the routine
// ends or is dropped.
Routine Move(Rectangle& rect, int frames) {
    for (int i = 0; i < frames; ++i) {
        rect.SetX(static_cast<float>(i));
        co_await NextFrame();
    }
}

void RoutinesOverFrames(benchmark::State& state) {
    const auto time = std::make_shared<SteppedTime>();
    Clock::SetSource(time);
    for (auto _ : state) {
        // A new scene for each iteration: creating and destroying its 1000 objects is timed along
        // with the frames.
        Scene scene;
        for (int i = 0; i < 1000; ++i) {
            Object& object = scene.Root().CreateChild("object");
            object.Add<Actor>().Start(Move(object.Rect(), 1000));
        }
        for (int i = 0; i < 1000; ++i) {
            time->Advance(1.0 / 60);
            scene.Frame({}, {});
        }
    }
    Clock::SetSource(nullptr);
}
BENCHMARK(RoutinesOverFrames)->Unit(benchmark::kMillisecond);

// A column of forty buttons, each with two pictures and two texts.
void WindowOf200Elements(benchmark::State& state) {
    const auto time = std::make_shared<SteppedTime>();
    Clock::SetSource(time);
    Scene scene;
    for (auto _ : state) {
        Object& window = scene.Root().CreateChild("window");
        window.Add<LayoutGroup>(LayoutGroup::Kind::VERTICAL, 10.0f);
        window.Add<SizeFitter>(false, true);
        // Forty lines with four children each make the 200 elements.
        for (int i = 0; i < 40; ++i) {
            Object& line = window.CreateChild("line");
            line.Add<Image>(Color{});
            line.Add<Button>([] {});
            for (const char* name : {"icon", "mark"}) line.CreateChild(name).Add<Image>(Color{});
            for (const char* name : {"label", "value"}) {
                line.CreateChild(name).Add<Text>("Some text", nullptr, 36.0f);
            }
        }
        scene.Frame({}, {});
        // Destroying the window and the frame after it are timed too, and the next iteration
        // doesn't add to this window.
        window.Destroy();
        scene.Frame({}, {});
    }
    Clock::SetSource(nullptr);
}
BENCHMARK(WindowOf200Elements)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace runtime
