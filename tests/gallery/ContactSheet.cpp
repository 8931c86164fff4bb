#include "gallery/ContactSheet.h"

#include "harness/TestScreen.h"
#include "runtime/draw/Image.h"
#include "runtime/text/Text.h"

using namespace runtime;

namespace {

constexpr int LONGEST_SIDE = 480;
constexpr float GAP = 16, LABEL = 30, WIDTH = 3200;

// Averages whole blocks, so that thin strokes stay.
Pixels Reduce(const Pixels& from) {
    const int factor = std::max(1, (std::max(from.width, from.height) + LONGEST_SIDE - 1) / LONGEST_SIDE);
    Pixels to;
    to.width = from.width / factor;
    to.height = from.height / factor;
    to.rgba.resize(static_cast<size_t>(to.width) * static_cast<size_t>(to.height) * 4);
    for (int y = 0; y < to.height; ++y) {
        for (int x = 0; x < to.width; ++x) {
            for (int channel = 0; channel < 4; ++channel) {
                int sum = 0;
                for (int i = 0; i < factor * factor; ++i) {
                    const int row = y * factor + i / factor, column = x * factor + i % factor;
                    sum += from.rgba[static_cast<size_t>((row * from.width + column) * 4 + channel)];
                }
                to.rgba[static_cast<size_t>((y * to.width + x) * 4 + channel)] =
                    static_cast<uint8_t>(sum / (factor * factor));
            }
        }
    }
    return to;
}

}  // namespace

void ContactSheet::Add(const std::string& name, const std::vector<uint8_t>& picture) {
    _entries.push_back({name, Reduce(DecodePng(picture))});
}

std::vector<uint8_t> ContactSheet::Picture() const {
    // Where each lies, from the upper left corner.
    std::vector<Vector2> places;
    float x = GAP, y = GAP, row = 0;
    for (const Entry& entry : _entries) {
        const auto width = static_cast<float>(entry.pixels.width);
        if (x + width + GAP > WIDTH) {
            x = GAP;
            y += row + GAP;
            row = 0;
        }
        places.push_back({x, y});
        x += width + GAP;
        row = std::max(row, static_cast<float>(entry.pixels.height) + LABEL);
    }
    const float height = y + row + GAP;
    auto screen = std::make_unique<TestScreen>(static_cast<int>(WIDTH), static_cast<int>(height));
    screen->isWatched = true;
    Program program(std::move(screen));
    program.SetBackground(Color::Hex(0x202020));
    const auto add = [&](const std::string& name, Vector2 corner, Vector2 size) -> Object& {
        Object& object = program.GetScene().Root().CreateChild(name);
        object.Rect().SetAnchor({0, 1});
        object.Rect().SetPivot({0, 1});
        object.Rect().SetSize(size);
        object.Rect().SetPosition({corner.x, -corner.y});
        return object;
    };
    for (size_t i = 0; i < _entries.size(); ++i) {
        const Pixels& pixels = _entries[i].pixels;
        const Vector2 size{static_cast<float>(pixels.width), static_cast<float>(pixels.height)};
        add("picture", places[i], size)
            .Add<Image>(Sprite::FromPixels(pixels.width, pixels.height, pixels.rgba));
        auto& label = add("name", places[i] + Vector2{0, size.y}, {size.x, LABEL})
                          .Add<Text>(_entries[i].name, nullptr, 18.0f);
        label.SetAutoSize(8, 18);
    }
    for (int i = 0; i < 3; ++i) program.Frame();
    return program.CapturePng();
}
