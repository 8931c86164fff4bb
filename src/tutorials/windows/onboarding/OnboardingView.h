// What lies over the board in the guided games: Zid in a ring, his bubble and a few buttons. Taps on anything
// else reach the cards.
#pragma once

#include "ui/kit/Buttons.h"

struct OnboardingView {
    static OnboardingView Build(Object& parent, bool isPortrait);

    bool isPortrait = true;
    Ref<Object> window;
    Ref<Group> rootCanvasGroup;
    Ref<Object> onboardingSolImage;  // with the ring round him
    Ref<Image> zid, radialImage, tutorialRays;
    Ref<Text> onboardingProgressText;
    Ref<Object> onboardingMainTextRT;  // the bubble
    Ref<Group> mainTextCanvasGroup;
    Ref<Text> onboardingMainText;
    kit::TextButton start, dontStart, skip, nextChapter;

    Ref<Image> blackPanel;
    Ref<Group> successCanvasGroup;
    Ref<Text> successTitleText, successBodyText;
    kit::TextButton success;
};

// The hand that points at the middle of PARENT, a card or a place for one.
Image& AddPointingHand(Object& parent);
