#include "modes/windows/masters/MastersWayChallengeUiConnector.h"

#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"

MastersWayChallengeUiConnector& MastersWayChallengeUiConnector::Build(Object& parent, int challengeId,
                                                                      bool isEndGameElement) {
    constexpr float RADIUS = 20;
    const std::string number = std::to_string(challengeId);
    Object& card = kit::Pinned(parent, "Challenge" + number, {0.5f, 0.5f}, {}, SIZE);
    auto& made = card.Add<MastersWayChallengeUiConnector>();
    made.isEndGameElement = isEndGameElement;

    Object& unsolved = kit::Filling(card, "Unsolved");
    made.unsolvedFace = unsolved;
    made.unsolvedBackground = kit::AddRounded(unsolved, RADIUS, kit::look::DARK_GREEN);
    made._glow = kit::AddGlow(unsolved, SIZE.x, kit::look::WHITE.WithAlpha(0.3f)).GetObject();
    kit::AddPicture(unsolved, "endgame/challenge_suit_" + number + ".svg", {104, 104}).SetAlpha(0.85f);
    kit::AddOutline(unsolved, RADIUS, 4, kit::look::WHITE.WithAlpha(0.55f));

    Object& solved = kit::Filling(card, "Solved");
    made.solvedFace = solved;
    kit::AddPicture(solved, "endgame/challenge_solved_" + number + ".svg", SIZE);
    kit::AddEmblem(solved, "crown", 112).Rect().SetY(8);
    return made;
}

void MastersWayChallengeUiConnector::Initialize(bool focusOnChallenge, bool isSolved,
                                                bool isCurrentlySolved) {
    solvedFace->Rect().SetAngles({});
    unsolvedFace->Rect().SetAngles({});
    _glow->SetActive(!focusOnChallenge || isEndGameElement);
    ShowFace(isSolved && !isCurrentlySolved);
}

void MastersWayChallengeUiConnector::ShowFace(bool isSolved) {
    solvedFace->SetActive(isSolved);
    unsolvedFace->SetActive(!isSolved);
}
