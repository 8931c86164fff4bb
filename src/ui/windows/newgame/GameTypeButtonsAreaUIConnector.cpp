#include "ui/windows/newgame/GameTypeButtonsAreaUIConnector.h"

#include "runtime/time/Clock.h"
#include "ui/kit/Buttons.h"
#include "ui/kit/Look.h"
#include "ui/kit/Places.h"

namespace {
constexpr float HEADER_HEIGHT = 124, PICTURE = 92;
constexpr float gameAreaAnimationDuration = 0.25f;
}  // namespace

GameTypeButtonsAreaUIConnector& GameTypeButtonsAreaUIConnector::Build(Object& parent, const std::string& icon,
                                                                      bool isLeftToRight) {
    Object& box = kit::Filling(parent, "GroupOf" + icon);
    box.Rect().SetAnchors({0, 1}, {1, 1});
    box.Rect().SetExtraSize({});
    kit::AddShape(box, "plate", kit::look::ROW);
    auto& made = box.Add<GameTypeButtonsAreaUIConnector>();
    // The whole box answers taps; the buttons of the games lie above it.
    made.button = box.Add<Button>();
    made.button->SetPressScale(1);

    Object& header = kit::Filling(box, "Header");
    header.Rect().SetAnchors({0, 1}, {1, 1});
    header.Rect().SetPivot({0.5f, 1});
    header.Rect().SetPosition({});
    header.Rect().SetExtraSize({0, HEADER_HEIGHT});
    const float side = isLeftToRight ? 1.0f : -1.0f;
    const Vector2 begin{isLeftToRight ? 0.0f : 1.0f, 0.5f}, end{isLeftToRight ? 1.0f : 0.0f, 0.5f};
    Object& picture =
        kit::Pinned(header, "Picture", begin, {side * (20 + PICTURE / 2), 0}, {PICTURE, PICTURE});
    picture.Add<Image>(Sprite::Load("games/" + icon + ".svg")).SetTakesTaps(false);
    Text& text = kit::AddText(header, "Text", kit::Role::ROW);
    const float before = 20 + PICTURE + 30, after = 110;
    text.Rect().Fill({isLeftToRight ? before : after, isLeftToRight ? after : before, 8, 8});
    text.SetAlign(isLeftToRight ? HorizontalAlign::LEFT : HorizontalAlign::RIGHT);
    made.text = text;
    Image& sign = kit::AddIcon(header, "plus", kit::look::GREEN, 52);
    sign.Rect().SetAnchor(end);
    sign.Rect().SetPosition({side * -56, 0});
    made.plusOrMinusImage = sign;

    Object& games = kit::Filling(box, "Games");
    games.Rect().SetAnchors({0, 1}, {1, 1});
    games.Rect().SetPivot({0.5f, 1});
    games.Rect().SetPosition({0, -HEADER_HEIGHT});
    games.Rect().SetExtraSize({});
    made.gameButtonsAreaRT = games;
    return made;
}

void GameTypeButtonsAreaUIConnector::SlideAnimation(bool shouldOpen, float closedGameTypeAreaHeight,
                                                    EasingFunction gameAreaEasingFunction) {
    _slide.Stop();
    _slide = Start(Slide(shouldOpen, closedGameTypeAreaHeight, gameAreaEasingFunction));
}

Routine GameTypeButtonsAreaUIConnector::Slide(bool shouldOpen, float closedGameTypeAreaHeight,
                                              EasingFunction gameAreaEasingFunction) {
    IsOpen = shouldOpen;
    const float from = Rect().Height(), to = closedGameTypeAreaHeight + (shouldOpen ? OpenHeight : 0);
    const double start = Clock::Now();
    bool hasTurned = false;
    while (true) {
        const float t = static_cast<float>(Clock::Now() - start) / gameAreaAnimationDuration;
        if (t >= 1) break;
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
