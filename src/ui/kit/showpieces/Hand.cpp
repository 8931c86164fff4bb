#include "ui/kit/showpieces/Hand.h"

#include "runtime/scene/Object.h"
#include "ui/kit/Paint.h"

Image& kit::AddHand(Object& parent, float size) {
    Image& hand = AddEmblem(parent, "backhand-index-pointing-up", size);
    hand.GetObject().SetName("Hand");
    hand.Rect().SetPivot({0.42f, 0.94f});
    hand.Rect().SetPosition({});
    hand.Rect().SetAngle(18);
    return hand;
}
