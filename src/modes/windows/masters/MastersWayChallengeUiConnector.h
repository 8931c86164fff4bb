// One of the four challenges of a Masters Way level: a card that turns gold when it is solved.
#pragma once

#include "runtime/Standard.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class MastersWayChallengeUiConnector : public Component {
  public:
    static constexpr Vector2 SIZE{206, 290};

    // Builds the card in the middle of its parent. CHALLENGEID, 0 to 3, gives it its suit.
    static MastersWayChallengeUiConnector& Build(Object& parent, int challengeId, bool isEndGameElement);

    // The challenge that was just solved shows its unsolved face, for the caller to turn.
    void Initialize(bool focusOnChallenge, bool isSolved, bool isCurrentlySolved);
    void ShowFace(bool isSolved);

    bool isEndGameElement = false;
    Ref<Object> solvedFace, unsolvedFace;
    Ref<Image> unsolvedBackground;
    Ref<Button> button;  // none on the end-of-game screen

  private:
    void AddEndGameFace(const std::string& suit);
    void AddPlayFace(const std::string& suit);
    // The picture on the visible face grows under the finger.
    void ScalePicture(float scale);

    Ref<Object> _glow, _crown, _unsolvedPicture;
    Running _scaling;
};
