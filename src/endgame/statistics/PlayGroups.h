// The ways of playing by which the counters for reports are kept.
#pragma once

#include "endgame/statistics/GameStatisticsAfter1_0_9.h"

enum class PlayMode : int;

// The counters of one way of playing, as members of a record; null where none is kept.
struct PlayGroup {
    using Record = GameStatisticsAfter1_0_9;
    int Record::*Plays, Record::*Time, Record::*Wins, Record::*WinTime;
    int Record::*Opportunities, Record::*Interstitials;
    int64_t Record::*Revenue;
};

namespace PlayGroups {

extern const PlayGroup SOLVABLE, RANDOM, NUMBERED, DAILY_CHALLENGE, MASTERS_WAY, JOURNEY;

// Where a game's play and win are counted; null for the onboarding.
const PlayGroup* OfGame(SolitaireType solitaireType, PlayMode playMode);
// Where a game's advertising is counted: as above, except that numbered games have no group of their own.
const PlayGroup* OfAdvertising(SolitaireType solitaireType, PlayMode playMode);

}  // namespace PlayGroups
