// The three keys of a stage, in the head of the map. The last one is the stage's badge.
#pragma once

#include "modes/journeys/JourneyDesign.h"
#include "modes/journeys/JourneySetup.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class JourneyKeySlots : public Component {
  public:
    // Draws the plate on AREA.
    static JourneyKeySlots& Build(Object& area, const JourneyDesign& design);
    explicit JourneyKeySlots(const JourneyDesign& design) : _design(design) {}

    void Show(int keys, int stage);
    // A copy of the won level's icon grows in the middle of MAP and flies into the last of KEYS filled slots.
    Routine Receive(int keys, int stage, Ref<Image> wonIcon, Ref<Object> map);

    int Keys() const { return _keys; }

  private:
    const JourneyDesign& _design;
    std::array<Ref<Group>, JourneyKeys::KEYS_IN_STAGE> _slots;
    int _keys = 0;
};
