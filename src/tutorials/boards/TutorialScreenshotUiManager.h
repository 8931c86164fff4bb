// Shows a small board on felt and plays its steps over and over, from the moment it is made.
#pragma once

#include "runtime/draw/Sprite.h"
#include "runtime/scene/Component.h"
#include "tutorials/boards/TutorialScreenshot.h"

enum class Rank : int;
enum class Suit : int;

class TutorialScreenshotUiManager : public Component {
  public:
    using CardArt = std::function<SpritePtr(Suit, Rank, bool isFacingFront)>;

    // The felt fills AREA; the board lies in its middle.
    static TutorialScreenshotUiManager& Create(Object& area, TutorialScreenshot board, float scale,
                                               const CardArt& art);

    TutorialScreenshotUiManager(TutorialScreenshot board, Object& stage, const CardArt& art);
    void Woken() override { Start(MoveElements()); }
    // While out of view the board neither plays nor is drawn; back in view, it starts from its beginning.
    void SetInView(bool isInView);

  private:
    struct Element {
        Ref<Drawable> picture;
        SpritePtr front, back;  // of a card
        bool isFaceUp = false;
    };
    using Step = TutorialStepAnimations;

    Routine MoveElements();
    Routine PlayStep(const Step* step);
    Routine MoveStepCardsGradually(const Step* step, float duration);
    Routine ChangeScaleGradually(const Step* step, float duration, float oldScale, float newScale);
    Routine Flip(const Step* step);
    Routine PlayEndStepAnimation(const Step* step);
    void ResetCardsData(const Step& step);

    Element AddElement(const TutorialElementSetup& setup, const CardArt& art) const;
    void SetAlpha(size_t element, float alpha);
    void SetFaceUp(size_t element, bool isFaceUp);
    Rectangle& RectOf(const TutorialCardAnimationData& card) const;

    const TutorialScreenshot _board;
    Ref<Object> _stage;
    std::vector<Element> _elements;
};
