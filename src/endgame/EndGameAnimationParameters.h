// How the cards of a won game fly along a figure.
#pragma once

#include "runtime/Standard.h"
#include "ui/device/AspectRatioType.h"

class EndGamePath {
  public:
    // SHAPE is SVG path text in a box of about 0 to 100.
    EndGamePath(float secondsToCompletePath, float scale, int numberOfCardsPerDeck, std::string shape)
        : SecondsToCompletePath(secondsToCompletePath),
          Scale(scale),
          NumberOfCardsPerDeck(numberOfCardsPerDeck),
          Shape(std::move(shape)) {}

    float SecondsToCompletePath;  // for one card
    float Scale;                  // of the cards
    int NumberOfCardsPerDeck;     // of each 52
    std::string Shape;
};

struct EndGameAnimationParameters {
    int AnimationId = 0;
    bool Force104Cards = false;
    std::vector<EndGamePath> Paths;
    float WideScreenScale = 1;
    float MediumScreenScale = 1;
    float NarrowScreenScale = 1;
    float BottomOffset = 0;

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
