// A line of a long list that keeps only what can be seen of it alive.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class ScrollListTruncate : public Component {
  public:
    void Started() override;
    void EachFrame() override;

    int selfHeight = 0;                // of the line
    std::vector<Ref<Object>> objects;  // switched with its visibility

  private:
    void Check();

    Ref<Object> _transform, _parent, parentForHeight;  // the line, the list's content, its viewport
    bool _prevShouldBeActive = true;
};
