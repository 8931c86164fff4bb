// Laying out text and gathering quads, without any back end's work.
#include <benchmark/benchmark.h>

#include "runtime/draw/canvas/Canvases.h"
#include "runtime/text/TextLayout.h"

namespace runtime {
namespace {

void LayOut200Lines(benchmark::State& state) {
    static const FontAsset font{"text", {"Manrope-SemiBold.ttf"}};
    std::string text;
    for (int i = 0; i < 200; ++i) {
        text += "<color=#F5A623>" + std::to_string(i) +
                "</color> Move <b>all cards</b> to the <size=120%>piles</size>\n";
    }
    // Drops the last newline, so that the text doesn't end in an empty 201st line.
    text.pop_back();
    const TextStyle style{.font = &font, .size = 32, .horizontal = HorizontalAlign::LEFT};
    size_t lines = 0;
    // Reading the markup is inside the loop, so its cost counts together with that of the layout.
    for (auto _ : state) lines = LayOutText(ReadMarkup(text, true), style, {0, 0, 1000, 1800}).lines.size();
    state.counters["lines"] = static_cast<double>(lines);
}
BENCHMARK(LayOut200Lines)->Unit(benchmark::kMicrosecond);

void QuadsOf104Cards(benchmark::State& state) {
    Painter painter(MakeBlankCanvas([] { return Vector2{1074, 1905}; }));
    std::vector<SpritePtr> faces;
    for (int i = 0; i < 52; ++i) {
        // The id makes each of the 52 drawings a different text. Cards 52 to 103 use the same
        // faces again.
        faces.push_back(
            Sprite::FromSvg("<svg width='240' height='336'><g id='" + std::to_string(i) + "'/></svg>"));
    }
    for (auto _ : state) {
        for (size_t i = 0; i < 104; ++i) {
            // Eight columns and thirteen rows: card 103 lies at x = 7 * 130 = 910, y = 12 * 110 =
            // 1320, still inside the canvas. Rows overlap, being 110 apart with cards 168 high.
            const auto x = static_cast<float>(i % 8) * 130, y = static_cast<float>(i / 8) * 110;
            painter.SetState({{1, 0, 0, 1, x, y}, 1, {0, 0, 1074, 1905}});
            painter.Quad({0, 0, 120, 168}, faces[i % 52], {{}, {}, {}, {}});
        }
        painter.Flush();
    }
}
BENCHMARK(QuadsOf104Cards)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace runtime
