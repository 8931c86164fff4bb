// The leaderboard window: three boards behind tabs, and the player's own result below them.
#pragma once

#include "ui/kit/Sheet.h"

struct HighscoreLine;

struct LeaderboardView {
    static LeaderboardView Build(Object& parent, bool isPortrait);
    // Adds a line at the end of the list. Returns its highlight, which only the player's own line shows.
    Group& AddLine(const HighscoreLine& line) const;

    kit::Sheet sheet;
    Ref<Text> gameName;
    kit::Tabs tabs;
    Ref<Group> tabsGroup, board;
    kit::List list;
    Ref<Object> ownResult, ownGlow;
    Ref<Image> ownEmblem;
    Ref<Text> ownHeader, ownValue;
    Ref<Object> notice;  // in place of the board
    Ref<Image> noticeEmblem;
    Ref<Text> noticeText;
};
