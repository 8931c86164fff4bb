#include "ui/kit/Tiles.h"

#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"

namespace kit {
namespace {

constexpr float LINE_RADIUS = 28, TILE_RADIUS = 34;
constexpr float TILE_DISC = 196, TILE_EMBLEM = 124, TILE_TEXT = 116;
constexpr Color PALE = look::WHITE.WithAlpha(0.16f);

}  // namespace

Image& AddHued(Object& object, float radius, Hue hue) {
    return Shade(AddRounded(object, radius, look::WHITE), hue.top, hue.bottom);
}

Image& AddIconTile(Object& row, const std::string& icon, Hue hue) {
    Object& tile = Wants(Filling(row, "Tile"), {ICON_TILE, ICON_TILE});
    AddHued(tile, 18, hue);
    return AddIcon(tile, icon, look::WHITE, 40);
}

TextButton AddMenuLine(Object& parent, const std::string& name, const std::string& icon, Hue hue) {
    Object& line = Wants(ReadingRow(parent, name, 24, {24, 20, 8, 8}), {0, look::ROW_HEIGHT}, {1, 0});
    TextButton made;
    made.object = line;
    made.background = AddPlate(line, LINE_RADIUS);
    made.button = line.Add<Button>();
    made.icon = AddIconTile(line, icon, hue);
    made.text = AddText(line, "Text", Role::ROW);
    Wants(made.text->GetObject(), {0, 0}, {1, 1});
    return made;
}

TextButton AddHuedLine(Object& parent, const std::string& name, const std::string& icon, Hue hue,
                       const std::string& emblem) {
    const TextButton made = AddMenuLine(parent, name, icon, {PALE, PALE});
    // The gradient's darker end lies behind the text.
    made.background->GetObject().Add<Tint>().SetLinear(hue.bottom, hue.top, ReadsFromLeft() ? 0 : 180);
    made.text->SetColor(look::WHITE);
    AddEmblem(*made.object, emblem, 80);
    return made;
}

TextButton AddMenuTile(Object& row, const std::string& name, const std::string& emblem, Hue hue) {
    Object& tile = Wants(Filling(row, name), {0, 0}, {1, 1});
    TextButton made;
    made.object = tile;
    made.background = AddHued(tile, TILE_RADIUS, hue);
    made.button = tile.Add<Button>();
    Object& disc = Pinned(tile, "Disc", {0.5f, 0.5f}, {0, TILE_TEXT / 2 - 14}, {TILE_DISC, TILE_DISC});
    AddDisc(disc, look::PANEL);
    AddEmblem(disc, emblem, TILE_EMBLEM);
    made.text = AddText(tile, "Text", Role::TABLE_BUTTON);
    made.text->SetFontSize(38);
    made.text->Rect().SetAnchors({0, 0}, {1, 0});
    made.text->Rect().SetEdges({16, 16, -TILE_TEXT, 16});
    return made;
}

}  // namespace kit
