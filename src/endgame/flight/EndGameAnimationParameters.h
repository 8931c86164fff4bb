// How the cards of a won game fly along a figure.
#pragma once

#include "endgame/flight/EndGamePath.h"
#include "ui/device/AspectRatioType.h"

struct EndGameAnimationParameters {
    int AnimationId = 0;
    bool Force104Cards = false;
    // The outlines as defined; EndGameAnimManager copies them before fitting them and adding
    // cards.
    std::vector<EndGamePath> Paths;
    float WideScreenScale = 1;
    float MediumScreenScale = 1;
    float NarrowScreenScale = 1;
    float BottomOffset = 0;

    // WIDE and NARROW have scales of their own and every other ratio gets the medium one, so a new
    // enumerator works without a change here.
    float GetScale(AspectRatioType aspectRatioType) const {
        switch (aspectRatioType) {
            case AspectRatioType::WIDE:
                return WideScreenScale;
            case AspectRatioType::NARROW:
                return NarrowScreenScale;
            default:
                return MediumScreenScale;
        }
    }
};
