// The table's picture and the colours that go with it.
#pragma once

#include "runtime/Standard.h"
#include "runtime/draw/Sprite.h"

struct BackgroundSetup {
    // With different sprites, the picture is stretched to the screen; otherwise it keeps its proportions.
    bool differentSpritesPerOrientation = false;
    runtime::SpritePtr portraitSprite, landscapeSprite;
    runtime::Color backgroundColor;
    runtime::Color playModeBadgeBackgroundColor;
    runtime::Color playModeBadgeForegroundColor;
    runtime::Color statsTextColor;

    // A background without art of its own looks like the standard one. Throws when that is missing too.
    static std::shared_ptr<BackgroundSetup> Load(int backgroundId);
};
