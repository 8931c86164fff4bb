/*
 * Lays out the welcome screen under the given parent and hands back references to the texts and
 * buttons that need words or handlers afterwards. Build picks one table of positions by
 * orientation, then adds the background, the fan in portrait, the lines of text and one tile per
 * game. Colours, sizes and places are settled here, partly from the current language, while the
 * headings and game names are left without words. Nothing is kept between calls, so another
 * orientation needs another Build.
 */
#include "tutorials/windows/onboarding/WelcomeView.h"

#include "localization/CurrentLocalization.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"

namespace {

using kit::Filling;
using kit::Pinned;
namespace look = kit::look;

constexpr Vector2 MIDDLE{0.5f, 0.5f};
constexpr float RADIUS = 44;
constexpr Vector2 PICTURE{440, 276};
// The index of a game is shared by this list, BUTTONS, view.games and the language's sizes and
// heights for the names, so all of them must keep the same order. The names also begin the picture
// files, as in "welcome/spider-top.svg".
constexpr const char* GAMES[] = {"klondike", "spider", "freecell"};
constexpr const char* BUTTONS[] = {"PlayKlondike", "PlaySpider", "PlayFreecell"};

// These places are measured from the middle of the screen.
struct Places {
    float light, title, subtitle, hint;
    Vector2 firstTile, tileStep, tileSize;
};
// Tile i lies at firstTile + i * tileStep. In portrait that gives heights 2, -302 and -606, and
// tiles 276 high leave gaps of 28. In landscape it gives x -500, 0 and 500, and tiles 440 wide
// leave gaps of 60.
constexpr Places PORTRAIT{600, 332, 224, -838, {0, 2}, {0, -304}, {942, 276}};
constexpr Places LANDSCAPE{400, 410, 302, -450, {-500, -70}, {500, 0}, {440, 570}};

void AddTable(Object& window, const Places& places) {
    // Negative margins stretch the table past the edges of the window instead of insetting it.
    constexpr float BEYOND = -600;
    Object& table = Filling(window, "Table", {BEYOND, BEYOND, BEYOND, BEYOND});
    kit::Shade(table.Add<Image>(), Color::Hex(0x1F7A6B), Color::Hex(0x072A27));
    Object& light = Pinned(window, "Light", MIDDLE, {0, places.light}, {});
    kit::AddRays(light, 1900, Color::Hex(0xDFFFEF, 0.14f));
    kit::AddGlow(light, 1100, Color::Hex(0xFFE9A0, 0.25f));
}

void AddFan(Object& window) {
    Object& fan = Pinned(window, "Fan", MIDDLE, {0, 620}, {});
    kit::AddPicture(fan, "welcome/fan.svg", {1000, 440});
    kit::AddSparkle(fan, {-387, 182}, 48);
    kit::AddSparkle(fan, {383, 202}, 56);
    kit::AddSparkle(fan, {463, 132}, 26);
    kit::AddSparkle(fan, {-461, 112}, 24);
}

WelcomeView::Game AddTile(Object& window, const Places& places, size_t index, bool isPortrait) {
    const Vector2 place = places.firstTile + places.tileStep * static_cast<float>(index);
    Object& tile = Pinned(window, GAMES[index], MIDDLE, kit::AlongReading(place), places.tileSize);
    kit::AddShadow(tile);
    kit::AddRounded(Filling(tile, "Plate"), RADIUS, look::PANEL);
    // The picture's round corners are those of the tile.
    const Vector2 spare = (places.tileSize - PICTURE) / 2;
    // In portrait the picture sits on the side where reading begins, so its drawing depends on the
    // direction of the language; in landscape it sits on top in either direction.
    const char* side = !isPortrait ? "-top.svg" : kit::ReadsFromLeft() ? "-left.svg" : "-right.svg";
    // Half the spare room moves the picture flush with an edge. Portrait: (942 - 440) / 2 = 251
    // sideways and 0 upwards. Landscape: 0 sideways and (570 - 276) / 2 = 147 upwards.
    // AlongReading turns the sideways part round for languages read from the right.
    kit::AddPicture(tile, std::string("welcome/") + GAMES[index] + side, PICTURE)
        .Rect()
        .SetPosition(kit::AlongReading(Vector2{-spare.x, spare.y}));

    // The words get what the picture leaves: 942 - 440 = 502 across in portrait, 570 - 276 = 294
    // down in landscape.
    Object& words = kit::AlongReading(
        Filling(tile, "Words", isPortrait ? Edges{PICTURE.x, 0, 0, 0} : Edges{0, 0, PICTURE.y, 0}));
    WelcomeView::Game game;
    game.tile = tile.Add<Button>();
    const BaseLocalization& texts = *CurrentLocalization();
    game.name = kit::AddText(words, "Name", kit::Role::TITLE);
    game.name->SetFontSize(texts.WelcomeGameNameSizes[index]);
    game.name->SetColor(look::TEXT);
    game.name->SetAlign(HorizontalAlign::CENTER, texts.WelcomeGameNameAlignment);
    game.name->Rect().SetAnchor({0.5f, 0.26f});
    game.name->Rect().SetSize({410, 100});
    game.name->Rect().SetPosition({0, texts.WelcomeGameNameHeights[index]});
    game.play = kit::AddButton(Pinned(words, "Play", {0.5f, 0}, {0, 88}, {360, 104}), BUTTONS[index],
                               index == 0 ? kit::ButtonKind::GOLDEN : kit::ButtonKind::WHITE);
    return game;
}

}  // namespace

WelcomeView WelcomeView::Build(Object& parent, bool isPortrait) {
    const Places& places = isPortrait ? PORTRAIT : LANDSCAPE;
    Object& window = Filling(parent, "Welcome");
    AddTable(window, places);
    if (isPortrait) AddFan(window);
    const auto line = [&](const char* name, float y, float height, float size, Color color) -> Text& {
        return kit::AddLabel(Pinned(window, name, MIDDLE, {0, y}, {isPortrait ? 980.0f : 1500, height}),
                             "Text", size, color);
    };
    const BaseLocalization& texts = *CurrentLocalization();
    WelcomeView view;
    view.isPortrait = isPortrait;
    view.window = window;
    view.welcome = line("Title", places.title, 160, 116, look::WHITE);
    view.chooseYourFirstGame = line("Subtitle", places.subtitle, 70, 44, Color::Hex(0xD7ECE7));
    view.welcome->SetCharacterSpacing(texts.WelcomeCharacterSpacing);
    Text& hint =
        line("Hint", places.hint, 130, isPortrait ? 34 : texts.WelcomeHintSizeLandscape, look::LABEL);
    hint.SetWrapping(true);
    // The language decides this height for each orientation. It is set after line() has placed the
    // label, so it is the one that counts.
    hint.Rect().SetY(isPortrait ? texts.WelcomeHintHeightPortrait : texts.WelcomeHintHeightLandscape);
    view.tapGamesToSwitchGameType = hint;
    for (size_t i = 0; i < view.games.size(); ++i) view.games[i] = AddTile(window, places, i, isPortrait);
    return view;
}
