/*
 * Builds and runs one challenge card with two faces, of which one is active at a time. Build makes
 * the solved face for every card and then one of two unsolved faces, for the end-of-game screen or
 * for the screen where the challenge is started. Initialize must follow to choose the face, and it
 * can be called again to reuse the card for another level. On a playable card, the button's down
 * and up callbacks scale the picture of whichever face is showing.
 */
#include "modes/windows/masters/MastersWayChallengeUiConnector.h"

#include "core/common/CorvelCommon.h"
#include "ui/kit/Buttons.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"

namespace {

constexpr Vector2 MIDDLE{0.5f, 0.5f};
constexpr float RADIUS = 20;
constexpr float PRESSED_SCALE = 1.18f, PRESS_SECONDS = 0.1f;

}  // namespace

MastersWayChallengeUiConnector& MastersWayChallengeUiConnector::Build(Object& parent, int challengeId,
                                                                      bool isEndGameElement) {
    const std::string number = std::to_string(challengeId),
                      suit = "endgame/challenge_suit_" + number + ".svg";
    Object& card = kit::Pinned(parent, "Challenge" + number, MIDDLE, {}, SIZE);
    auto& made = card.Add<MastersWayChallengeUiConnector>();
    made.isEndGameElement = isEndGameElement;
    made.unsolvedFace = kit::Filling(card, "Unsolved");
    made.solvedFace = kit::Filling(card, "Solved");
    kit::AddPicture(*made.solvedFace, "endgame/challenge_solved_" + number + ".svg", SIZE);
    made._crown = kit::AddEmblem(*made.solvedFace, "crown", 112).GetObject();
    made._crown->Rect().SetY(8);
    // An end-of-game card is finished here: it gets no touch area, and its button reference stays
    // empty.
    if (isEndGameElement) {
        made.AddEndGameFace(suit);
        return made;
    }
    made.AddPlayFace(suit);
    kit::AddTouchArea(card);
    made.button = card.Add<Button>();
    // The callbacks capture the component itself, not a local of Build, so they still work after
    // Build has returned.
    made.button->down = [&made] { made.ScalePicture(PRESSED_SCALE); };
    made.button->up = [&made] { made.ScalePicture(1); };
    return made;
}

void MastersWayChallengeUiConnector::AddEndGameFace(const std::string& suit) {
    unsolvedBackground = kit::AddRounded(*unsolvedFace, RADIUS, kit::look::DARK_GREEN);
    _glow = kit::AddGlow(*unsolvedFace, SIZE.x, kit::look::WHITE.WithAlpha(0.3f)).GetObject();
    Image& picture = kit::AddPicture(*unsolvedFace, suit, {104, 104});
    picture.SetAlpha(0.85f);
    _unsolvedPicture = picture.GetObject();
    kit::AddOutline(*unsolvedFace, RADIUS, 4, kit::look::WHITE.WithAlpha(0.55f));
}

// The glow is added first to lie behind the paper. Sign and text share one parent, which is the
// part that scales when pressed, while paper and rim keep their size.
void MastersWayChallengeUiConnector::AddPlayFace(const std::string& suit) {
    // A wider glow would be cut off at the outer cards, where the pages slide out of sight.
    Image& glow = kit::AddGlow(*unsolvedFace, 290, Color::Hex(0xFFE9A0));
    glow.Rect().SetHeight(440);
    _glow = glow.GetObject();
    unsolvedBackground = kit::AddRounded(kit::Filling(*unsolvedFace, "Paper"), RADIUS, kit::look::WHITE);
    kit::AddOutline(kit::Filling(*unsolvedFace, "Rim", {10, 10, 10, 10}), 13, 3, Color::Hex(0xD9C8F2));
    _unsolvedPicture = kit::Filling(*unsolvedFace, "Play");
    Image& sign = kit::AddPicture(*_unsolvedPicture, suit, {116, 116});
    sign.SetColor(Color::Hex(0x5A36A0));
    sign.Rect().SetY(32);
    Object& line = kit::Pinned(*_unsolvedPicture, "Line", MIDDLE, {0, -80}, {170, 70});
    WindowTexts::SetLabel(kit::AddLabel(line, "Text", 46, Color::Hex(0x41226F)),
                          CurrentLocalization()->PlayButton);
}

void MastersWayChallengeUiConnector::Initialize(bool focusOnChallenge, bool isSolved,
                                                bool isCurrentlySolved) {
    // A scaling still under way would overwrite the scales set below, so it stops first. The
    // angles go back to zero because a caller may have turned the faces.
    _scaling.Stop();
    _crown->Rect().SetScale(1);
    _unsolvedPicture->Rect().SetScale(1);
    solvedFace->Rect().SetAngles({});
    unsolvedFace->Rect().SetAngles({});
    _glow->SetActive(!focusOnChallenge || isEndGameElement);
    // With isSolved and isCurrentlySolved both true the card starts unsolved; with only isSolved
    // true it shows the solved face at once.
    ShowFace(isSolved && !isCurrentlySolved);
}

void MastersWayChallengeUiConnector::ShowFace(bool isSolved) {
    solvedFace->SetActive(isSolved);
    unsolvedFace->SetActive(!isSolved);
}

void MastersWayChallengeUiConnector::ScalePicture(float scale) {
    // A quick tap calls for the release while the growth is still running. Stopping that one keeps
    // two routines from setting the same scale.
    _scaling.Stop();
    _scaling =
        Start(CorvelCommon::ChangeScaleGradually(solvedFace->IsSelfActive() ? _crown : _unsolvedPicture,
                                                 PRESS_SECONDS, scale, scale, Easing(Ease::OUT_QUADRATIC)));
}
