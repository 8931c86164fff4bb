// Scales its object so that a reference resolution fills the screen.
#pragma once

#include "runtime/layout/Geometry.h"
#include "runtime/scene/Component.h"

namespace runtime {

class Canvas : public Component {
  public:
    explicit Canvas(Vector2 reference = {1074, 1905}) : reference_(reference) {}

    // The size the design is drawn for; may change while running. MATCH says which side decides: 0 the width,
    // 1 the height, between them a mixture.
    void SetReference(Vector2 size, float match = 0);
    // Pixels for each canvas unit; 0 before the first layout.
    float PixelsPerUnit() const { return scale_; }

    void Woken() override;

  private:
    friend class Scene;
    void Fit(Vector2 screen);
    Vector2 reference_;
    float match_ = 0;
    float scale_ = 0;
};

}  // namespace runtime
