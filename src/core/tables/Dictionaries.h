// The tables of what differs by game type, edition, figure and achievement. Each is complete before
// its first reader sees it and never changes; all threads may read.
#pragma once

#include "core/ApplicationParameters.h"
#include "core/tables/SolitaireGameParameters.h"
#include "core/tables/Table.h"
#include "endgame/flight/EndGameAnimationParameters.h"

enum class AchievementType : int;
enum class ApplicationType : int;
enum class EndGameAnimationName : int;
enum class SolitaireType : int;

class Dictionaries {
  public:
    static const Table<ApplicationType, ApplicationParameters>& ApplicationDictionary();
    static const Table<SolitaireType, SolitaireGameParameters>& GamesDictionary();
    static const Table<EndGameAnimationName, EndGameAnimationParameters>& EndGameAnimations();
    // The editions in which an achievement exists.
    static const Table<AchievementType, std::vector<ApplicationType>>& AchievementsDictionary();
};
