#include "modes/daily/DailyChallengesUiData.h"

#include "core/common/CorvelCommon.h"

namespace {

int MonthOf(const DailyChallengeData& challenge) {
    return CorvelCommon::ConvertJulianDateToDateTime(challenge.ChallengeDate).Month();
}

}  // namespace

const DailyChallengeData* DailyChallengesUiData::Find(int date, int challengeId) const {
    const auto found = std::ranges::find_if(AllChallengesForGame, [&](const DailyChallengeData& challenge) {
        return challenge.ChallengeDate == date && challenge.ChallengeId == challengeId;
    });
    return found == AllChallengesForGame.end() ? nullptr : &*found;
}

bool DailyChallengesUiData::IsDayComplete(int date) const {
    return std::ranges::count_if(AllChallengesForGame, [&](const DailyChallengeData& challenge) {
               return challenge.ChallengeDate == date && challenge.State == ChallengeState::SOLVED;
           }) == CHALLENGES_A_DAY;
}

bool DailyChallengesUiData::HasMonth(bool next) const {
    return MonthOf(FocusedChallenge) !=
           MonthOf(next ? AllChallengesForGame.back() : AllChallengesForGame.front());
}

void DailyChallengesUiData::FocusChallenge(int challengeId) {
    if (const auto* challenge = Find(FocusedChallenge.ChallengeDate, challengeId))
        FocusedChallenge = *challenge;
}

void DailyChallengesUiData::FocusDay(int date) {
    for (int id = 0; id < CHALLENGES_A_DAY; ++id) {
        const DailyChallengeData* challenge = Find(date, id);
        FocusedChallenge = challenge ? *challenge : AllChallengesForGame.back();
        if (FocusedChallenge.State == ChallengeState::UNLOCKED) return;
    }
}

void DailyChallengesUiData::FocusMonth(bool next) {
    const int month = (MonthOf(FocusedChallenge) + (next ? 0 : 10)) % 12 + 1;
    const DailyChallengeData* last = nullptr;
    const DailyChallengeData* lastOpen = nullptr;
    for (const DailyChallengeData& challenge : AllChallengesForGame) {
        if (MonthOf(challenge) != month) continue;
        last = &challenge;
        if (challenge.State == ChallengeState::UNLOCKED) lastOpen = &challenge;
    }
    FocusedChallenge = lastOpen ? *lastOpen : last ? *last : AllChallengesForGame.back();
}
