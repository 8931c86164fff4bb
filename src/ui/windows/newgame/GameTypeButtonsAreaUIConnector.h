// One group of games in the list of all games: a header that opens and closes it, and its games below.
#pragma once

#include "runtime/Use.h"
#include "runtime/layout/Easing.h"
#include "runtime/scene/Component.h"

struct GameCategory;
enum class SolitaireUiGroupType : int;

class GameTypeButtonsAreaUIConnector : public Component {
  public:
    static constexpr float HEADER_HEIGHT = 136;

    // Builds the group below PARENT, closed.
    static GameTypeButtonsAreaUIConnector& Build(Object& parent, const GameCategory& category);

    // Opens or closes step by step, from the height that it has now.
    void SlideAnimation(bool shouldOpen, EasingFunction gameAreaEasingFunction);
    bool IsSliding() const { return _slide.IsRunning(); }
    // Opens or closes at once.
    void SetOpen(bool isOpen);

    ::SolitaireUiGroupType SolitaireGroupType{};
    bool IsOpen = false;
    float OpenHeight = 0;  // what is added when it opens

    Ref<Object> gameButtonsAreaRT;
    Ref<Text> text;
    Ref<Image> plusOrMinusImage;
    Ref<Button> button;

  private:
    // Makes the sign and the games match the box's open or closed state.
    void SetOpenOrClosedBoxParams();
    Routine Slide(bool shouldOpen, EasingFunction gameAreaEasingFunction);
    float Length() const { return HEADER_HEIGHT + (IsOpen ? OpenHeight : 0); }
    Running _slide;
};
