// The named parts of what stands behind the board: the bar with time, score and moves, the one of a journey
// level, and the badge of the play mode.
#pragma once

#include "runtime/Use.h"
#include "runtime/layout/Layout.h"

struct StatsBarUiConnector {
    Ref<Object> RT;

    Ref<Text> scoreText, vegasCumulativeScoreText, movesText, timeText;
    Ref<Text> scoreLabel, vegasCumulativeScoreLabel, movesLabel, timeLabel;  // above them, in portrait

    // In portrait only
    Ref<Object> playModeBadgeRT;
    Ref<Image> playModeBadgeBgImage, playModeBadgeImage;
    Ref<Text> playModeBadgeText;
    Ref<Group> playModeBadgeCanvasGroup;

    // Both bars; at most one shows.
    Ref<Object> allStatsBarRT;
    Ref<Group> allStatsBarsCanvasGroup;
    Ref<Object> statsBarGO, journeyStatsBarGO;
    Ref<Button> menuButton;

    Ref<Object> journeyStatsBarGradientGO;  // in portrait
    Ref<Object> journeyStatsBarRT;
    Ref<LayoutGroup> journeyStatsBarHorizontalLayoutGroup, journeyLevelObjectiveHorizontalLayoutGroup;
    Ref<Text> journeyLevelObjectiveText;
    Ref<Image> journeyQuestionMark;
    Ref<Button> journeyObjectiveButton;  // the text with its question mark
    Ref<Object> journeyRestrictionCountdownGO;
    Ref<Group> journeyRestrictionCountdownCanvasGroup;
    Ref<LayoutGroup> journeyRestrictionCountdownHorizontalLayoutGroup;
    Ref<Image> journeyLevelRestrictionCountdownIconImage;
    Ref<Text> journeyLevelRestrictionCountdownValue;
};
