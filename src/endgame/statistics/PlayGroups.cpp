#include "endgame/statistics/PlayGroups.h"

#include "core/Singletons.h"
#include "core/common/GameFamily.h"
#include "core/conductor/GameManager.h"

namespace PlayGroups {

using R = GameStatisticsAfter1_0_9;

// clang-format off
const PlayGroup SOLVABLE{
    &R::_intTotalSolvablePlays, &R::_intTotalSolvableTime, &R::_intTotalSolvableWins, &R::_intTotalSolvableWinTime,
    &R::_intTotalSolvableInterOpp, &R::_intTotalSolvableInterWatched, &R::_intTotalSolvableRev};
const PlayGroup RANDOM{
    &R::_intTotalRandomPlays, &R::_intTotalRandomTime, &R::_intTotalRandomWins, &R::_intTotalRandomWinTime,
    &R::_intTotalRandomInterOpp, &R::_intTotalRandomInterWatched, &R::_intTotalRandomRev};
const PlayGroup NUMBERED{
    &R::_intTotalNumberedPlays, &R::_intTotalNumberedTime, &R::_intTotalNumberedWins, nullptr,
    nullptr, nullptr, nullptr};
const PlayGroup DAILY_CHALLENGE{
    &R::_intTotalDailyPlays, &R::_intTotalDailyTime, &R::_intTotalDailyWins, &R::_intTotalDailyWinTime,
    &R::_intTotalDailyChallengeInterOpp, &R::_intTotalDailyChallengeInterWatched, &R::_intTotalDailyChallengeRev};
const PlayGroup MASTERS_WAY{
    &R::_intTotalMastersPlays, &R::_intTotalMastersTime, &R::_intTotalMastersWins, &R::_intTotalMastersWinTime,
    &R::_intTotalMastersWayInterOpp, &R::_intTotalMastersWayInterWatched, &R::_intTotalMastersWayRev};
const PlayGroup JOURNEY{
    &R::_intTotalJourneyPlays, &R::_intTotalJourneyTime, &R::_intTotalJourneyWins, nullptr,
    &R::_intTotalJourneyInterOpp, &R::_intTotalJourneyInterWatched, &R::_intTotalJourneyRev};
// clang-format on

const PlayGroup* OfGame(SolitaireType solitaireType, PlayMode playMode) {
    switch (playMode) {
        case PlayMode::SOLVABLE:
            if (Registry().GameManager->GameManagerData._onlySolvableGamesToggleAtLastGameStart &&
                !IsVegas(solitaireType))
                return &SOLVABLE;
            [[fallthrough]];
        case PlayMode::RANDOM:
            return IsAlwaysSolvable(solitaireType) ? &SOLVABLE : &RANDOM;
        case PlayMode::NUMBERED:
            return IsAlwaysSolvable(solitaireType) ? &SOLVABLE : &NUMBERED;
        case PlayMode::DAILY_CHALLENGE:
            return &DAILY_CHALLENGE;
        case PlayMode::MASTERS_WAY:
            return &MASTERS_WAY;
        case PlayMode::JOURNEY:
            return &JOURNEY;
        default:
            return nullptr;
    }
}

const PlayGroup* OfAdvertising(SolitaireType solitaireType, PlayMode playMode) {
    return OfGame(solitaireType, playMode == PlayMode::NUMBERED ? PlayMode::RANDOM : playMode);
}

}  // namespace PlayGroups
