// Shows a copy of a card or postcard large in the middle of the window, until the next tap.
#pragma once

#include "runtime/Use.h"
#include "runtime/layout/Geometry.h"
#include "runtime/scene/Component.h"

class CollectibleZoom : public Component {
  public:
    using CopyMaker = std::function<Object&(Object& parent)>;

    // The zoom lies over all that its parent holds so far.
    static CollectibleZoom& Build(Object& parent);

    // The copy starts where CLICKED lies, at its scale, and grows to SCALE. Ignored while another one shows.
    void Open(const Object& clicked, const CopyMaker& makeCopy, float scale);
    // Shows what BEFORE shows, if both windows have the same buttons.
    void GoOnFrom(const CollectibleZoom& before);

  private:
    // Everything in the window that can be zoomed, and more.
    std::vector<Button*> Buttons() const;
    Routine Close();
    Routine MoveCopy(Vector2 to, float scale) const;

    Ref<Image> _blackPanel;
    Ref<Object> _copy;
    Ref<const Object> _clicked;
    bool _opensAtOnce = false, _isClosing = false;
    Running _opening, _fade;
};
