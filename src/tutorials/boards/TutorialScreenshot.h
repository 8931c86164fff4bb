// A small board, ready to be shown: what lies on it, and the steps of its animation.
#pragma once

#include "runtime/Standard.h"
#include "runtime/Use.h"

enum class TutorialAnimationType : int {
    MOVEMENT = 0,
    TAP = 1,
    APPEAR = 2,
    DISAPPEAR = 3,
    ROTATE = 4,
    MOVE_TO_FOUNDATION = 5,
    MOVE_TO_PILE = 6,
    FINISH_GAME = 7,
    BUILD_STACK = 8,
    FLIP = 9,  // like ROTATE, without its pauses
};

enum class TutorialEndAnimationEffect : int {
    DISAPPEAR_WITH_FADE = 0,
    DISAPPEAR_INSTANTLY = 1,
    DISAPPEAR_AND_RETURN_TO_ORIGIN_POSITION = 2,
    STAY_VISIBLE = 3,
};

struct TutorialElementSetup {
    enum class Kind { PLACE, CARD, FRAME, REFUSAL, CROSS, SCORE, HAND };

    Kind kind{};
    Vector2 Pos;       // from the middle of the upper edge
    std::string name;  // of the card or of the place's picture; the number of a score
    bool isFaceUp = false;
    bool IsDark = false;
    bool isVisible = false;  // at the start of a pass
};

struct TutorialCardAnimationData {
    size_t element = 0;
    Vector2 OriginPosition, destinationPosition;
};

struct TutorialStepAnimations {
    TutorialAnimationType animationType{};
    TutorialEndAnimationEffect endMovementEffectType = TutorialEndAnimationEffect::STAY_VISIBLE;
    std::vector<TutorialCardAnimationData> stepAnimations;
};

struct TutorialScreenshot {
    static constexpr float WIDTH = 858;

    float width = 0, height = 0;                 // of what lies on it, with a margin
    Vector2 elementsSizeDelta;                   // of a card
    std::vector<TutorialElementSetup> elements;  // later ones lie on top
    std::vector<TutorialStepAnimations> animations;
};
