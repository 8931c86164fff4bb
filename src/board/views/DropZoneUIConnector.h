// A place that takes what is being dragged; it exists only during the drag.
#pragma once

#include "board/views/BaseSolitaireObjectUIConnector.h"

enum class DropZoneType : int {
    DAY = 0,
    DARK = 1,
    INVISIBLE = 2,  // notices the drop but shows nothing
};

// Marks the slot where a dropped card will lie.
class DropZoneMark : public BaseSolitaireObjectUIConnector {
  public:
    void Init(BaseSolitaireObject* container) override;
    void AdjustToLayout() override {}
    void Redraw(float) override {}
    Vector2 GetNextTopCardAnchoredPosition() const override { return {}; }

  protected:
    void Build() override;

    Ref<Image> _mark;

  private:
    Ref<OverlapBox> _collider;
};

class DropZoneUIConnector : public DropZoneMark {
  public:
    void SetDropzoneType(DropZoneType type);
    DropZoneType dropzoneType() const { return _type; }

  private:
    DropZoneType _type = DropZoneType::INVISIBLE;
};

// A pile that would take the dragged cards if the free cells allowed that many at once.
class FreecellHiddenDropZoneUIConnector : public DropZoneMark {};
