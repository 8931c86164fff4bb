/*
 * Takes the whole Spider layout except the place of the foundations.
 */
#pragma once

#include "board/layouts/spider/SpiderLayoutManager.h"

class SpideretteLayoutManager : public SpiderLayoutManager {
  protected:
    Vector2 GetFoundationPosition(int containerId) const override;
};
