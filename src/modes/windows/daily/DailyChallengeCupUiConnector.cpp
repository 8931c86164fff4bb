#include "modes/windows/daily/DailyChallengeCupUiConnector.h"

#include "ui/kit/Buttons.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/widgets/SlideboxAnimationUiConnector.h"
#include "ui/windowing/WindowTexts.h"

namespace {

using kit::look::WHITE;

constexpr Vector2 MIDDLE{0.5f, 0.5f}, TOP{0.5f, 1}, BUTTON{272, 96};
constexpr float PITCH = 296, RADIUS = 33;
constexpr float TEXT_SIZE = 36, USUAL_LANGUAGE_SIZE = 50;  // a language's own size scales the text
constexpr float FIRST_SHINE = 2, BETWEEN_SHINES = 6;

struct ButtonLook {
    std::string LocalizedTexts::*text;
    Color top, bottom, ink;
};
// By ChallengeState.
// clang-format off
const ButtonLook LOOKS[] = {
    {&LocalizedTexts::Locked,     Color::Hex(0x000000, 0.22f), Color::Hex(0x000000, 0.22f), WHITE.WithAlpha(0.6f)},
    {&LocalizedTexts::PlayButton, kit::look::GOLD,             Color::Hex(0xF5A623),        kit::look::ON_GOLD},
    {&LocalizedTexts::Restart,    WHITE.WithAlpha(0.14f),      WHITE.WithAlpha(0.14f),      WHITE},
};
// clang-format on

}  // namespace

Object& DailyChallengeCupUiConnector::AddCup(Object& place, int challengeId, bool isWon) {
    Object& cup = kit::Pinned(place, isWon ? "Solved" : "NotSolved", MIDDLE, {}, CUP);
    kit::AddPicture(cup, isWon ? "endgame/cup.svg" : "endgame/cup_silhouette.svg", CUP)
        .SetColor(WHITE.WithAlpha(isWon ? 1 : 0.26f));
    Text& text =
        kit::AddText(kit::Pinned(cup, "Place", MIDDLE, {0, 36}, {100, 100}), "Number", kit::Role::HEADLINE);
    text.SetText(std::to_string(challengeId + 1));
    text.SetColor(isWon ? Color::Hex(0xA9640A) : WHITE.WithAlpha(0.8f));
    return cup;
}

DailyChallengeCupUiConnector& DailyChallengeCupUiConnector::Build(Object& plate, int challengeId) {
    const std::string number = std::to_string(challengeId + 1);
    Object& column = kit::AlongReading(kit::Pinned(plate, "Cup" + number, MIDDLE,
                                                   {static_cast<float>(challengeId - 1) * PITCH, 0},
                                                   {PITCH, plate.Rect().Height()}));
    auto& made = column.Add<DailyChallengeCupUiConnector>();
    made._spotlight = kit::Pinned(column, "Spotlight", TOP, {0, -150}, {284, 300});
    kit::AddPicture(*made._spotlight, "daily/spotlight.svg", {284, 300});
    kit::AddDisc(kit::Pinned(column, "Shadow", TOP, {0, -270}, {216, 34}), Color::Hex(0x22092A, 0.5f));
    Object& place = kit::Pinned(column, "Place", TOP, {0, -158}, CUP);
    place.Rect().SetScale(1.06f);
    made._notWon = AddCup(place, challengeId, false);
    made._won = AddCup(place, challengeId, true);
    kit::AddGlow(*made._won, 290, Color::Hex(0xFFC45C, 0.5f)).GetObject().MoveFirst();
    kit::AddSparkle(*made._won, {-104, 112}, 32);
    kit::AddSparkle(*made._won, {92, -52}, 26);

    Object& button = kit::Pinned(column, "Challenge" + number, TOP, {0, -354}, BUTTON);
    made._buttonImage = kit::AddRounded(button, RADIUS, WHITE);
    made.button = button.Add<Button>();
    made._shine = SlideboxAnimationUiConnector::AddShine(button, RADIUS);
    Object& label = kit::Row(button, "Label", 8, {14, 14, 4, 4});
    made._lockIcon = kit::AddIcon(label, "lock", LOOKS[0].ink, 34).GetObject();
    const auto languageSize = static_cast<float>(CurrentLocalization()->DailyChallengeButtonFontSize);
    made._buttonText =
        kit::AddLabel(label, "Text", std::max(34.0f, TEXT_SIZE * languageSize / USUAL_LANGUAGE_SIZE), WHITE);
    made._buttonText->SetWrapping(true);
    made._outline = kit::AddOutline(button, RADIUS, 2, WHITE.WithAlpha(0.3f)).GetObject();

    Object& podium = kit::Pinned(column, "Leaderboard" + number, TOP, {0, -460}, {180, kit::look::TOUCH});
    kit::AddTouchArea(podium);
    kit::AddRounded(kit::Pinned(podium, "Plate", MIDDLE, {}, {132, 76}), 28, WHITE.WithAlpha(0.1f));
    kit::AddPicture(podium, "daily/podium.svg", {51, 36}).SetAlpha(0.85f);
    made.leaderboardButton = podium.Add<Button>();
    return made;
}

void DailyChallengeCupUiConnector::Show(ChallengeState state) {
    const BaseLocalization& texts = *CurrentLocalization();
    const ButtonLook& look = LOOKS[static_cast<int>(state)];
    _won->SetActive(state == ChallengeState::SOLVED);
    _notWon->SetActive(state != ChallengeState::SOLVED);
    _outline->SetActive(state == ChallengeState::SOLVED);
    _spotlight->SetActive(state == ChallengeState::UNLOCKED);
    _lockIcon->SetActive(state == ChallengeState::LOCKED && texts.DailyChallengeButtonShouldBeWithIcon);
    kit::Shade(*_buttonImage, look.top, look.bottom);
    WindowTexts::SetLabel(_buttonText, texts.*look.text);
    _buttonText->SetColor(look.ink);
    _shine->StopSlidebox();
    if (state == ChallengeState::UNLOCKED) _shine->RunSlideboxAnimation(true, FIRST_SHINE, BETWEEN_SHINES);
}
