// How the cards fly along each figure after a win.
#include "core/common/CorvelCommon.h"
#include "core/tables/Dictionaries.h"
#include "endgame/EndGameAnimationName.h"
#include "runtime/files/Folders.h"

namespace {

using enum EndGameAnimationName;

// One stroke of a figure: seconds for a card to run it, scale of the cards, how many of each 52 fly on it.
struct Stroke {
    float seconds, scale;
    int cards;
};

struct Figure {
    EndGameAnimationName name;
    float wideScale, mediumScale, narrowScale, bottomOffset;
    std::vector<Stroke> strokes;
};

// clang-format off
std::vector<Figure> Figures() {
    return {
        {HEART,            1.1f,  1.14f, 1.17f, 360, {{15, 8, 52}}},
        {STAR,             1.1f,  1.14f, 1.2f,  400, {{15, 6, 52}}},
        {STAR2,            1.11f, 1.16f, 1.2f,  400, {{50, 6, 52}}},
        {DOG,              1.05f, 1.12f, 1.15f, 400, {{50, 3.5f, 52}}},
        {CAT,              1.15f, 1.17f, 1.2f,  320, {{30, 4.5f, 52}}},
        {SHIELD,           1,     1.11f, 1.14f, 400, {{25, 6, 52}}},
        {GHOST,            1,     1.1f,  1.16f, 400, {{15, 4, 42}, {15, 4, 5}, {15, 4, 5}}},
        {CLOVER,           1,     1.15f, 1.18f, 400, {{25, 4, 52}}},
        {FISH,             1.14f, 1.14f, 1.15f, 210, {{25, 2, 52}}},
        {TREE,             1.08f, 1.14f, 1.16f, 380, {{25, 3, 52}}},
        {ARROWS,           1,     1.05f, 1.1f,  380, {{15, 4.5f, 26}, {15, 4.5f, 26}}},
        {CLOUDS,           1.14f, 1.14f, 1.18f, 290, {{15, 4, 37}, {15, 2, 15}}},
        {BUTTERFLY,        1.1f,  1.15f, 1.2f,  270, {{40, 4, 52}}},
        {BIRD,             1.14f, 1.18f, 1.2f,  300, {{70, 3, 52}}},
        {SHARK,            1.14f, 1.16f, 1.22f, 380, {{20, 3.5f, 52}}},
        {CROWN,            1.1f,  1.15f, 1.2f,  400, {{25, 5, 52}}},
        {FLOWER,           1.1f,  1.15f, 1.2f,  400, {{50, 4, 44}, {15, 3, 8}}},
        {UMBRELLA,         1.05f, 1.08f, 1.14f, 350, {{50, 4, 52}}},
        {BIKE,             1.14f, 1.17f, 1.22f, 360, {{4, 6, 6}, {4, 6, 6}, {25, 2, 5}, {25, 2, 35}}},
        {AIRPLANE,         1,     1.08f, 1.14f, 380, {{50, 4, 52}}},
        {BEAR,             1,     1.08f, 1.14f, 380, {{30, 4, 40}, {50, 3.5f, 12}}},
        {TROPHIE,          1.12f, 1.14f, 1.18f, 380, {{24, 4, 6}, {24, 4, 6}, {25, 4, 20}, {25, 4, 10}, {25, 4, 10}}},
        {KEY,              1.14f, 1.18f, 1.2f,  380, {{26, 3, 44}, {16, 2, 8}}},
        {DUCK,             1.1f,  1.15f, 1.2f,  400, {{46, 4, 49}, {16, 2, 3}}},
        {ICECREAM,         1.1f,  1.15f, 1.2f,  400, {{26, 3, 45}, {26, 2, 7}}},
        {FACE1,            1.1f,  1.15f, 1.2f,  400, {{10, 6, 20}, {10, 3, 20}, {25, 4, 6}, {25, 4, 6}}},
        {FACE2,            1.05f, 1.1f,  1.15f, 320, {{14, 3, 10}, {14, 2.5f, 24}, {25, 3, 18}}},
        {INFINITY,         1.2f,  1.4f,  1.5f,  160, {{26, 3, 28}, {16, 3, 12}, {16, 3, 12}}},
        {CUBE,             1.1f,  1.15f, 1.2f,  320, {{16, 4, 17}, {16, 4, 17}, {16, 4, 18}}},
        {MASK,             1.1f,  1.15f, 1.2f,  320, {{24, 3, 38}, {24, 3, 7}, {24, 3, 7}}},
        {HOUSE,            1,     1.08f, 1.19f, 400, {{26, 4, 43}, {16, 4, 9}}},
        {FOOTBALL_PLAYER,  1.1f,  1.14f, 1.2f,  430, {{16, 3, 6}, {24, 3, 6}, {36, 3, 40}}},
        {MOUSE,            1,     1.1f,  1.15f, 400, {{26, 2, 2}, {16, 4, 50}}},
        {UFO,              1,     1.1f,  1.15f, 400, {{26, 3, 28}, {16, 3, 8}, {16, 3, 8}, {16, 3, 8}}},
        {UFO2,             1,     1.1f,  1.15f, 400, {{26, 4, 5}, {26, 4, 41}, {26, 4, 6}}},
        {ROCKET,           1.05f, 1.12f, 1.16f, 350, {{126, 3, 40}, {2, 3, 6}, {126, 4, 6}}},
        {MOON,             1,     1.1f,  1.15f, 400, {{12, 3, 40}, {12, 3, 6}, {12, 3, 6}}},
        {MAGIC_WAND,       1,     1.1f,  1.14f, 340, {{24, 3, 52}}},
        {KANGAROO,         1,     1.05f, 1.1f,  360, {{22, 2.5f, 52}}},
        {STRAWBERRY,       1,     1.1f,  1.18f, 340, {{22, 4, 44}, {12, 4, 8}}},
        {EYE,              1.15f, 1.22f, 1.26f, 260, {{22, 3, 37}, {22, 4.5f, 15}}},
        {MAPLE,            1.1f,  1.15f, 1.18f, 400, {{22, 2.5f, 52}}},
        {UNICORN,          1,     1.1f,  1.18f, 400, {{50, 3, 52}}},
        {EIFEL,            1.05f, 1.15f, 1.2f,  350, {{22, 3, 12}, {22, 3, 20}, {22, 3, 20}}},
        {DOVE,             1.06f, 1.14f, 1.18f, 340, {{50, 3, 52}}},
        {NOTE,             1.1f,  1.18f, 1.22f, 240, {{50, 3, 52}}},
        {APPLE,            1.05f, 1.15f, 1.19f, 380, {{22, 2, 7}, {22, 3, 7}, {22, 3, 38}}},
        {COG,              1.05f, 1.15f, 1.19f, 380, {{40, 3, 42}, {16, 4, 10}}},
    };
}
// clang-format on

// A line for each stroke, in the order of the table: the figure's name, then its shape as SVG path text.
std::vector<std::string> ReadShapes() {
    std::vector<std::string> shapes;
    const auto text = runtime::Folders::ReadText("endgame/figures.txt");
    if (!text) CorvelCommon::LogInfo("endgame/figures.txt is missing");
    std::istringstream lines(text.value_or(""));
    for (std::string line; std::getline(lines, line);) shapes.push_back(line.substr(line.find(' ') + 1));
    return shapes;
}

std::vector<std::pair<EndGameAnimationName, EndGameAnimationParameters>> BuildRows() {
    const std::vector<std::string> shapes = ReadShapes();
    size_t next = 0;
    std::vector<std::pair<EndGameAnimationName, EndGameAnimationParameters>> rows;
    for (const Figure& figure : Figures()) {
        EndGameAnimationParameters row;
        row.AnimationId = static_cast<int>(figure.name);
        row.Force104Cards = true;
        for (const Stroke& stroke : figure.strokes) {
            const std::string shape = next < shapes.size() ? shapes[next] : "";
            row.Paths.emplace_back(stroke.seconds, stroke.scale, stroke.cards, shape);
            ++next;
        }
        row.WideScreenScale = figure.wideScale;
        row.MediumScreenScale = figure.mediumScale;
        row.NarrowScreenScale = figure.narrowScale;
        row.BottomOffset = figure.bottomOffset;
        rows.emplace_back(figure.name, std::move(row));
    }
    return rows;
}

}  // namespace

const Table<EndGameAnimationName, EndGameAnimationParameters>& Dictionaries::EndGameAnimations() {
    static const Table<EndGameAnimationName, EndGameAnimationParameters> table(BuildRows());
    return table;
}
