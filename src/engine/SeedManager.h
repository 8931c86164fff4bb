// The source of deal numbers for every way of playing.
#pragma once

#include "core/PlayMode.h"
#include "runtime/Use.h"

enum class SolitaireType : int;

class SeedManager : public Referable {
  public:
    SeedManager();

    int GetRandomSeedNumber(SolitaireType solitaireType);
    // One of the deals known to be solvable; a random one for a type without such a list.
    int GetSolvableSeedNumber(SolitaireType solitaireType);
    // DATE is a day number, GAMESEQUENCEID one of the day's three challenges.
    int GetDailyChallengeSeedNumber(SolitaireType solitaireType, int date, int gameSequenceId);
    // Deal numbers and difficulties in turn, four pairs per level; empty when the type has none.
    const std::vector<int>& GetMastersWaySeedsForSolitaireType(SolitaireType solitaireType);
    int GetMastersWaySeedNumber(SolitaireType solitaireType, int levelId, int gameSequenceId);

    // The player has played nothing but easy deals of this type so far, and not all of them.
    bool ShouldDealEasyIntroductionGame(SolitaireType solitaireType);
    int NumberOfEasyIntroductionGamesToDeal(SolitaireType solitaireType) const;
    bool ShouldSkipEasyGames() const;

  private:
    // The list of the type asked for last.
    struct Seeds {
        PlayMode playMode;
        std::optional<SolitaireType> type;
        std::vector<int> numbers;
    };
    const std::vector<int>& Load(Seeds& seeds, SolitaireType solitaireType);
    // The deal number at OFFSET within the group of a day or level; any solvable one when the list has none
    // there.
    int NumberInGroup(Seeds& seeds, SolitaireType solitaireType, int group, int groupSize, int offset);

    Seeds _solvable{PlayMode::SOLVABLE, {}, {}};
    Seeds _daily{PlayMode::DAILY_CHALLENGE, {}, {}};
    Seeds _mastersWay{PlayMode::MASTERS_WAY, {}, {}};
};
