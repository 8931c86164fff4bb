// A frame of the game with 104 cards and its bars, compared with the bare drawing of the very same triangles.
#include <SDL.h>
#include <benchmark/benchmark.h>

#include "board/views/CardUIConnector.h"
#include "core/SolitaireType.h"
#include "engine/cards/Pile.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/PassingCanvas.h"
#include "harness/TestGame.h"
#include "runtime/draw/canvas/Canvases.h"

namespace runtime {
namespace {

// Hands everything on and keeps what one frame drew.
class Recorder : public PassingCanvas {
  public:
    using PassingCanvas::PassingCanvas;
    void Begin(Color background) override {
        // Starting afresh at each Begin leaves just the latest recorded frame.
        if (recording) _calls.clear();
        _canvas->Begin(background);
    }
    void Triangles(Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices,
                   const Area& clip) override {
        if (recording) {
            // The spans don't own their data, so vertices and indices are copied. The texture is
            // kept as a bare pointer and must still exist at the replay.
            _calls.push_back(
                {texture, {vertices.begin(), vertices.end()}, {indices.begin(), indices.end()}, clip});
        }
        _canvas->Triangles(texture, vertices, indices, clip);
    }

    // Goes straight to the inner canvas, past the recording, so a replay never changes the list it
    // is reading.
    void Replay() {
        _canvas->Begin({0, 0, 0, 1});
        for (const Call& call : _calls) {
            _canvas->Triangles(call.texture, call.vertices, call.indices, call.clip);
        }
        _canvas->End();
    }
    size_t Calls() const { return _calls.size(); }
    bool recording = true;

  private:
    struct Call {
        Texture* texture;
        std::vector<Vertex> vertices;
        std::vector<int> indices;
        Area clip;
    };
    std::vector<Call> _calls;
};

// The real game, drawn by the window's renderer into a window that nobody sees.
struct Table {
    Table() {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        window.reset(SDL_CreateWindow("table", 0, 0, 1074, 1905, 0));
        TestGame::Setup setup;
        setup.makeCanvas = [this] {
            auto made = std::make_unique<Recorder>(MakeWindowCanvas(window.get()));
            // The canvas is handed over to the game; this plain pointer is good for as long as the
            // game keeps it.
            recorder = made.get();
            return made;
        };
        game = std::make_unique<TestGame>(setup);
        game->Start();
        game->Deal(SolitaireType::SPIDER_SUIT4, 1);
        card = &game->Game().Piles.back()->TopCard()->CardUIConnector->Rect();
        // Draws the frame that BareTriangles replays. Recording ends right after it, so later
        // frames don't pay for the copies and the list stays as it is.
        Move();
        recorder->recording = false;
    }
    // One card moves, as in a drag, so everything is drawn again.
    void Move() {
        // A hundred steps to the right, then a hundred back: steps 0 to 99 add 1, steps 100 to 199
        // take it off, so the card doesn't drift away however long the benchmark runs.
        card->SetX(card->Position().x + (step++ % 200 < 100 ? 1.0f : -1.0f));
        game->Program().Frame();
    }
    struct Free {
        void operator()(SDL_Window* window) const { SDL_DestroyWindow(window); }
    };
    // Declared before the game, hence destroyed after it: the game's canvas draws into this
    // window.
    std::unique_ptr<SDL_Window, Free> window;
    std::unique_ptr<TestGame> game;
    Recorder* recorder = nullptr;
    Rectangle* card = nullptr;
    int step = 0;
};

Table& TheTable() {
    // Built at the first call and shared by both benchmarks. They call it ahead of their loops, so
    // the setup isn't timed.
    static Table table;
    return table;
}

void BareTriangles(benchmark::State& state) {
    Table& table = TheTable();
    for (auto _ : state) table.recorder->Replay();
    state.counters["calls"] = static_cast<double>(table.recorder->Calls());
}
BENCHMARK(BareTriangles)->Unit(benchmark::kMicrosecond);

void FrameOf104Cards(benchmark::State& state) {
    Table& table = TheTable();
    // These frames still pass through the recorder, which now merely hands them on.
    for (auto _ : state) table.Move();
}
BENCHMARK(FrameOf104Cards)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace runtime
