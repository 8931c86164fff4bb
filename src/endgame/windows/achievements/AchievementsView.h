// The look of the achievements window and of its lines.
#pragma once

#include "endgame/achievements/AchievementUiData.h"
#include "ui/kit/Sheet.h"

struct AchievementsView {
    static AchievementsView Build(Object& parent, bool isPortrait);

    // Begins a group; returns the object that takes its lines.
    Object& AddGroup(AchievementDifficulty difficulty, const std::string& title,
                     const std::string& count) const;
    void AddEarnedLine(Object& group, const AchievementUiData& entry, AchievementDifficulty difficulty) const;
    // Returns its Play button.
    kit::TextButton AddOpenLine(Object& group, const AchievementUiData& entry) const;

    bool isPortrait = true;
    kit::Sheet sheet;
    kit::IconButton reset;
    kit::List list;
};
