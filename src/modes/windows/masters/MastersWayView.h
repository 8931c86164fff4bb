// The window of the Masters Way: a portrait in laurels, the level's name between its page buttons, four
// cards.
#pragma once

#include "ui/kit/Sheet.h"

class GamesDropdownListUIConnector;
class MastersWayChallengeUiConnector;
enum class AspectRatioType : int;

struct MastersWayView {
    static constexpr float SCALE_LENGTH = 660;  // of the difficulty scale

    struct PageButton {
        kit::IconButton button;
        Ref<Button> lock;  // only on those that lead forward
    };

    static MastersWayView Build(Object& parent, bool isPortrait, AspectRatioType aspectRatio);

    kit::Sheet sheet;
    Ref<GamesDropdownListUIConnector> chooser;
    kit::IconButton help;
    Ref<Image> rank;
    Ref<Text> levelName, winRate, completedText, lockedText;
    PageButton backTen, back, forward, forwardTen;
    Ref<Group> nextLevelHighlight, lockedExplanation;
    Ref<Object> difficultyMarker, completedMark;
    Ref<Object> slidingArea, page;
    std::vector<Ref<MastersWayChallengeUiConnector>> challenges;
};
