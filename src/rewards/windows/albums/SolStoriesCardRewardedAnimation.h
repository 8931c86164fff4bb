// A reward rises, then flies to the button behind which it is kept, and the button glows.
#pragma once

#include "runtime/Use.h"
#include "runtime/draw/Sprite.h"
#include "runtime/scene/Component.h"

class SolStoriesCardRewardedAnimation : public Component {
  public:
    // Fills its parent and takes no taps. The button shows that icon while something is flying to it.
    static SolStoriesCardRewardedAnimation& Build(Object& parent, const std::string& iconName = "palette");

    // The picture becomes the flying card, starting from where it is on the screen.
    void AddRewardSpriteToAnimationGO(Object& rewardSpriteRT);
    // Flies to a point on the screen, where the themes icon shows during the flight.
    Routine PlayRewardedThemeAnimation(Vector2 destinationPosition);
    // The same for a story card, from a point on the screen.
    Routine PlayRewardedCardAnimation(Vector2 originPosition, Vector2 destinationPosition, float scale,
                                      SpritePtr cardSprite);

  private:
    Routine FlyAndGlow(Vector2 destinationPosition);

    Ref<Group> _card, _themesIcon;
    Ref<Image> _glow;
};
