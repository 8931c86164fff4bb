// What the wand's animations move about above the table; all three parts are hidden while they rest.
#pragma once

#include "runtime/Use.h"

struct MWStage {
    static MWStage Build(Object& parent);

    // The wand that flies. STAR_HEIGHT is the distance from its middle up to its star.
    static constexpr float STAR_HEIGHT = 95;
    Ref<Object> flight, magicWandRT;
    Ref<Group> wandCanvasGroup;
    Ref<Image> glowImage;
    std::vector<Ref<Image>> particles;

    // The new wands that the player receives.
    Ref<Object> reward, icons;
    Ref<Group> rewardCanvasGroup;
    Ref<Image> rewardGlowImage;
    Image& AddRewardIcon(int index, int count) const;

    // The panel that says that no move is left.
    Ref<Object> noMoreMoves, mwButtonAreaRT;
    Ref<Group> noMoreMovesCanvasGroup;
    Ref<Text> noMoreMovesText, mwExplanationText;
};
