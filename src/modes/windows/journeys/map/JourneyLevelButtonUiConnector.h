// One level on the map: a number, a key or a badge; locked, current or completed.
#pragma once

#include "modes/journeys/JourneyDesign.h"
#include "modes/journeys/JourneySetup.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

enum class JourneyLevelState : int { LOCKED = 0, CURRENT = 1, COMPLETED = 2 };

class JourneyLevelButtonUiConnector : public Component {
  public:
    // LEVEL counts from 0.
    JourneyLevelButtonUiConnector(const JourneyDesign& design, const JourneyKeys& keys, int level);

    void Show(JourneyLevelState state);
    // The padlock shrinks away, and the button turns gold.
    Routine MakeButtonBecomeCurrent();

    JourneyLevelState State() const { return _state; }
    // The icon of a level that holds a key.
    Image& Icon() const { return *_icon; }

  private:
    void ShowBadge(Object& face);
    void ShowDisc(Object& face);
    void AddArrows();
    Routine BounceArrows(Ref<Object> arrows);

    const JourneyDesign& _design;
    int _level;
    bool _isKey;
    JourneyBadgeType _badge;
    JourneyLevelState _state = JourneyLevelState::LOCKED;
    Ref<Group> _changing;  // the part that looks different once the level is current
    Ref<Image> _icon;
    Ref<Object> _lock;
};
