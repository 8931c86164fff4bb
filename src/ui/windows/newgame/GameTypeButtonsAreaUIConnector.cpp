#include "ui/windows/newgame/GameTypeButtonsAreaUIConnector.h"

#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "core/SolitaireUiGroupType.h"
#include "core/common/Span.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/Tiles.h"
#include "ui/windows/newgame/GameCategories.h"

namespace {

constexpr float PICTURE = 104, SIGN = 68;
constexpr float gameAreaAnimationDuration = 0.25f;

// A group wears the colour on which the picture of its first game is drawn.
kit::Hue HueOf(SolitaireUiGroupType group) {
    using enum SolitaireUiGroupType;
    // clang-format off
    constexpr kit::Hue TEAL {Color::Hex(0x23816F), Color::Hex(0x14594F)},
                       NIGHT{Color::Hex(0x3F67A8), Color::Hex(0x264478)},
                       PLUM {Color::Hex(0x7A5299), Color::Hex(0x52346E)},
                       WINE {Color::Hex(0xA84A52), Color::Hex(0x762D38)},
                       MOSS {Color::Hex(0x64873A), Color::Hex(0x446226)},
                       SAND {Color::Hex(0xB27E36), Color::Hex(0x865A22)},
                       SLATE{Color::Hex(0x5E7486), Color::Hex(0x3C4F5E)},
                       ICE  {Color::Hex(0x4392A8), Color::Hex(0x286A7E)},
                       RUST {Color::Hex(0xB85F3D), Color::Hex(0x863E24)};
    static const std::map<SolitaireUiGroupType, kit::Hue> hues = {
        {KLONDIKE, TEAL},         {SPIDER, NIGHT},             {FREECELL, ICE},
        {PYRAMID, SAND},          {VEGAS, WINE},               {YUKON, SLATE},
        {SCORPION_MARISEL, RUST}, {SCORPION_DREVIK_APP, RUST}, {FORTY_THIEVES, SAND},
        {TRIPEAKS, SAND},         {GOLF, MOSS},                {EIGHTOFF, PLUM},
        {MORE_SOLITAIRE, NIGHT},  {MORE_SPIDER, NIGHT},        {MEMORY, MOSS},
    };
    // clang-format on
    return hues.at(group);
}

}  // namespace

GameTypeButtonsAreaUIConnector& GameTypeButtonsAreaUIConnector::Build(Object& parent,
                                                                      const GameCategory& category) {
    const std::string firstGame = EnumName(category.Games.front());
    Object& box = kit::Filling(parent, "GroupOf" + firstGame);
    box.Rect().SetAnchors({0, 1}, {1, 1});
    box.Rect().SetExtraSize({});
    kit::AddHued(box, 34, HueOf(category.Group));
    box.Add<Mask>();  // the games stay inside while it slides
    auto& made = box.Add<GameTypeButtonsAreaUIConnector>();
    made.SolitaireGroupType = category.Group;
    // The whole box answers taps; the buttons of the games lie above it.
    made.button = box.Add<Button>();
    made.button->SetPressScale(1);
    made.button->SetTakesDoubleClicks(false);

    Object& header = kit::ReadingRow(box, "Header", 28, {20, 30, 8, 8});
    header.Rect().SetAnchors({0, 1}, {1, 1});
    header.Rect().SetPivot({0.5f, 1});
    header.Rect().SetPosition({});
    header.Rect().SetExtraSize({0, HEADER_HEIGHT});
    Image& picture = kit::AddPicture(header, "games/" + firstGame + ".svg", {PICTURE, PICTURE});
    kit::AddOutline(picture.GetObject(), 21, 2, kit::look::WHITE.WithAlpha(0.3f));
    made.text = kit::AddText(header, "Text", kit::Role::TABLE_BUTTON);
    made.text->SetAlign(kit::ReadingStart());
    kit::Wants(made.text->GetObject(), {0, 0}, {1, 1});
    Object& sign = kit::Wants(kit::Filling(header, "Sign"), {SIGN, SIGN});
    kit::AddDisc(sign, kit::look::WHITE.WithAlpha(0.16f));
    made.plusOrMinusImage = kit::AddIcon(sign, "plus", kit::look::WHITE, 42);

    Object& games = kit::Filling(box, "Games");
    games.Rect().SetAnchors({0, 1}, {1, 1});
    games.Rect().SetPivot({0.5f, 1});
    games.Rect().SetPosition({0, -HEADER_HEIGHT});
    games.Rect().SetExtraSize({});
    made.gameButtonsAreaRT = games;
    return made;
}

void GameTypeButtonsAreaUIConnector::SetOpen(bool isOpen) {
    IsOpen = isOpen;
    Rect().SetHeight(Length());
    SetOpenOrClosedBoxParams();
}

void GameTypeButtonsAreaUIConnector::SlideAnimation(bool shouldOpen, EasingFunction gameAreaEasingFunction) {
    _slide.Stop();
    _slide = Start(Slide(shouldOpen, gameAreaEasingFunction));
}

Routine GameTypeButtonsAreaUIConnector::Slide(bool shouldOpen, EasingFunction gameAreaEasingFunction) {
    IsOpen = shouldOpen;
    const float from = Rect().Height(), to = Length();
    bool hasTurned = false;
    for (const Span span(gameAreaAnimationDuration); !span.IsOver();) {
        const float t = span.Progress();
        Rect().SetHeight(gameAreaEasingFunction(from, to, t));
        if (t > 0.5f && !std::exchange(hasTurned, true)) SetOpenOrClosedBoxParams();
        co_await NextFrame();
    }
    Rect().SetHeight(to);
    if (!hasTurned) SetOpenOrClosedBoxParams();  // a long frame jumped over the middle
}

void GameTypeButtonsAreaUIConnector::SetOpenOrClosedBoxParams() {
    plusOrMinusImage->SetSprite(kit::Icon(IsOpen ? "minus" : "plus"));
    gameButtonsAreaRT->SetActive(IsOpen);
}
