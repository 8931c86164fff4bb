// A frame of a full table against the bare drawing of the very same triangles.
#include <SDL.h>
#include <benchmark/benchmark.h>

#include "runtime/draw/Canvases.h"
#include "runtime/draw/Image.h"
#include "runtime/layout/Canvas.h"
#include "runtime/program/Program.h"
#include "runtime/text/Text.h"

namespace runtime {
namespace {

// Hands everything on and keeps what one frame drew.
class Recorder : public Canvas2D {
  public:
    explicit Recorder(std::unique_ptr<Canvas2D> canvas) : canvas_(std::move(canvas)) {}
    Vector2 Size() const override { return canvas_->Size(); }
    TexturePtr MakeTexture(int width, int height, std::span<const uint8_t> rgba) override {
        return canvas_->MakeTexture(width, height, rgba);
    }
    void UpdateTexture(Texture& texture, int x, int y, int width, int height,
                       std::span<const uint8_t> rgba) override {
        canvas_->UpdateTexture(texture, x, y, width, height, rgba);
    }
    void Begin(Color background) override {
        if (recording) calls_.clear();
        canvas_->Begin(background);
    }
    void Triangles(Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices,
                   const Area& clip) override {
        if (recording) {
            calls_.push_back(
                {texture, {vertices.begin(), vertices.end()}, {indices.begin(), indices.end()}, clip});
        }
        canvas_->Triangles(texture, vertices, indices, clip);
    }
    void End() override { canvas_->End(); }
    std::vector<uint8_t> Capture() override { return canvas_->Capture(); }

    void Replay() {
        canvas_->Begin({0, 0, 0, 1});
        for (const Call& call : calls_) {
            canvas_->Triangles(call.texture, call.vertices, call.indices, call.clip);
        }
        canvas_->End();
    }
    size_t Calls() const { return calls_.size(); }
    bool recording = true;

  private:
    struct Call {
        Texture* texture;
        std::vector<Vertex> vertices;
        std::vector<int> indices;
        Area clip;
    };
    std::unique_ptr<Canvas2D> canvas_;
    std::vector<Call> calls_;
};

class RecordedWindow : public Display {
  public:
    std::unique_ptr<Canvas2D> MakeCanvas() override {
        auto made = std::make_unique<Recorder>(MakeWindowCanvas(window_.get()));
        recorder = made.get();
        return made;
    }
    Vector2 Size() const override { return {1074, 1905}; }
    void Poll(Program&, double) override {}
    void Resize(int, int) override {}
    Recorder* recorder = nullptr;

  private:
    struct Free {
        void operator()(SDL_Window* window) const { SDL_DestroyWindow(window); }
    };
    std::unique_ptr<SDL_Window, Free> window_{SDL_CreateWindow("table", 0, 0, 1074, 1905, 0)};
};

// 104 cards of face, glow and shadow, a bar at the top and one at the bottom with icons and labels.
struct Table {
    Table() {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        auto display = std::make_unique<RecordedWindow>();
        RecordedWindow& window = *display;
        program = std::make_unique<Program>(std::move(display));
        recorder = window.recorder;
        Object& canvas = program->GetScene().Root().CreateChild("canvas");
        canvas.Add<Canvas>();
        Object& board = canvas.CreateChild("board");
        board.Rect().Fill();
        for (int i = 0; i < 104; ++i) {
            Object& card = board.CreateChild("card");
            card.Rect().SetSize({120, 168});
            card.Rect().SetPosition(
                {static_cast<float>(i % 8) * 130 - 455, 500 - static_cast<float>(i / 8) * 70});
            card.Add<Image>(Face(i));
            card.CreateChild("glow").Add<Image>(Color{}).SetOn(false);
            card.CreateChild("hint").SetActive(false);
            cards.push_back(&card);
        }
        for (const float y : {880.0f, -880.0f}) {
            Object& bar = canvas.CreateChild("bar");
            bar.Rect().SetSize({1040, 140});
            bar.Rect().SetPosition({0, y});
            bar.Add<Image>(Color{0, 0.2f, 0.2f, 0.94f});
            for (int i = 0; i < 5; ++i) {
                Object& button = bar.CreateChild("button");
                button.Rect().SetPosition({static_cast<float>(i) * 200 - 400, 0});
                button.CreateChild("icon").Add<Image>(Face(i));
                button.CreateChild("label").Add<Text>("Label", nullptr, 28.0f);
            }
        }
        for (int i = 0; i < 5; ++i) program->Frame();
        program->GetScene().Touch();
        program->Frame();
        recorder->recording = false;
    }
    static SpritePtr Face(int number) {
        return Sprite::FromSvg(
            "<svg xmlns='http://www.w3.org/2000/svg' width='240' height='336'><rect width='240' "
            "height='336' rx='20' fill='#f" +
            std::to_string(100 + number) + "00'/><circle cx='120' cy='200' r='80'/></svg>");
    }
    std::unique_ptr<Program> program;
    Recorder* recorder = nullptr;
    std::vector<Object*> cards;
};

Table& TheTable() {
    static Table table;
    return table;
}

void BareTriangles(benchmark::State& state) {
    Table& table = TheTable();
    for (auto _ : state) table.recorder->Replay();
    state.counters["calls"] = static_cast<double>(table.recorder->Calls());
}
BENCHMARK(BareTriangles)->Unit(benchmark::kMicrosecond);

// One card moves, as in a drag, so everything is drawn anew.
void FrameOf104Cards(benchmark::State& state) {
    Table& table = TheTable();
    float x = 0;
    for (auto _ : state) {
        table.cards.back()->Rect().SetX(x += 1);
        table.program->Frame();
        if (x > 100) x = 0;
    }
}
BENCHMARK(FrameOf104Cards)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace runtime
