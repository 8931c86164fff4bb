// The day's three trophies on the end-of-game screen: the one just won turns gold, the next is unlocked.
#pragma once

#include "modes/daily/DailyChallengesEndGameUiData.h"
#include "runtime/Standard.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class DailyChallengesAreaUiConnector : public Component {
  public:
    // Fills PLATE from its top: the trophies in a row, or in a column in landscape.
    static DailyChallengesAreaUiConnector& Build(Object& plate, bool isPortrait,
                                                 const std::function<void()>& trophyClicked);

    void ChangeLanguage();
    void InitChallengesFromEndGame(const DailyChallengesEndGameUiData& data);

  private:
    struct Trophy {
        Ref<Group> solved, focused, lock;
        Ref<Object> notSolved;
    };
    static Trophy AddTrophy(Object& place, int challengeId);

    void FocusOnChallenge(int challenge);
    Routine CelebrateDay();
    Routine CelebrateChallenge(int won, int next);
    Routine PlayTrophyWonSound();

    Ref<Text> _focusedDayHeaderText;
    std::vector<Trophy> _trophies;
};
