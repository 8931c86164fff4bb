// Shows a sprite, or without one a plain rectangle of its colour.
#pragma once

#include "runtime/draw/Drawable.h"
#include "runtime/draw/Sprite.h"
#include "runtime/draw/SteadySize.h"

namespace runtime {

class Image : public Drawable {
  public:
    enum class Fill { NONE, FROM_LEFT, FROM_RIGHT, FROM_BOTTOM, FROM_TOP, RADIAL };

    Image() = default;
    explicit Image(SpritePtr sprite, Color color = {}) : sprite_(std::move(sprite)) { SetColor(color); }
    explicit Image(Color color) { SetColor(color); }

    void SetSprite(SpritePtr sprite);
    const SpritePtr& GetSprite() const { return sprite_; }
    // Borders of the sprite, in its own units, that keep their size while the middle stretches.
    void SetSliced(Edges borders);
    // Keeps the sprite's proportions inside the rectangle.
    void SetKeepsAspect(bool keeps);
    // Shows only a part: 0 nothing, 1 all. Radial runs clockwise from the top.
    void SetFill(Fill kind, float amount);
    float FillAmount() const { return fillAmount_; }

    void Draw(Painter& painter) override;
    std::unique_ptr<Component> Copy() const override { return std::make_unique<Image>(*this); }

  protected:
    // Whether its size on the screen changes from frame to frame. It is then drawn once more when it rests.
    bool IsChanging(const Painter& painter);

  private:
    void DrawSliced(Painter& painter, const Area& area, const Tint* tint, bool changing);
    void DrawRadial(Painter& painter, const Area& area, const Tint* tint);

    SpritePtr sprite_;
    Edges borders_;
    bool sliced_ = false;
    bool keepsAspect_ = false;
    Fill fill_ = Fill::NONE;
    float fillAmount_ = 1;
    SteadySize steady_;
};

}  // namespace runtime
