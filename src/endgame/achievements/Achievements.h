// The stored counters behind the achievements, and which were given.
#pragma once

#include "endgame/statistics/PointSum.h"

struct Achievements {
    int _totalWins = 0;
    PointSum _totalScore = 0;
    int _winningStreak = 0;
    int _totalDailyChallengeWins = 0;
    int _dailyChallengeWinningStreak = 0;
    int _winsWithoutUndo = 0;
    bool _firstWin = false;
    bool _10Wins = false;
    bool _100Wins = false;
    bool _500Wins = false;
    bool _3WinsStreak = false;
    bool _10WinsStreak = false;
    bool _10DailyChallengeWins = false;
    bool _100DailyChallengeWins = false;
    bool _365DailyChallengeWins = false;
    bool _10WinsWithoutUndo = false;
    bool _100WinsWithoutUndo = false;
    bool _25000Points = false;
    bool _100000Points = false;
    bool _1MillionPoints = false;
    bool _2MillionPoints = false;
    bool _5MillionPoints = false;
    bool _1WinOfEachGameType = false;
    bool _3WinsOfEachGameType = false;
    bool _freecellUnder3Minutes = false;
    bool _klondike1DeckWinWithoutRedeals = false;
    bool _spider4SuitsWin = false;
    bool _spider1SuitUnder110Moves = false;
    bool _spider2SuitUnder5Minutes = false;
    bool _classicFreecell20WinsStreak = false;
    bool _spider2Suits10WinsStreak = false;
    bool _spider4Suits5WinsStreak = false;
    bool _fortyThieves3WinsStreak = false;
    bool _freecellGameNumber169Won = false;
    bool _freecellGameNumber178Won = false;
    bool _freecellGameNumber258Won = false;
    bool _freecellGameNumber454Won = false;
    bool _freecellGameNumber617Won = false;
    bool _freecellGameNumber718Won = false;
    bool _freecellGameNumber31465Won = false;
    bool _win10FortyThievesWithoutUndo = false;
    bool _win10YukonWithoutUndo = false;
    bool _win10FreecellWithoutUndo = false;
    bool _golfWinWithMoreThan5CardsInTheStock = false;
    bool _scoreOver3000PointsInYukon = false;
    bool _scoreOver3100PointsInRussian = false;
    bool _scoreOver3100PointsInAlaska = false;
    bool _memoryWonUnder55Moves = false;
    bool _memoryWonUnder70Moves = false;
    bool _vegas2WinsStreak = false;
    bool _reach500CumulativeVegasPoints = false;
    bool _reach1500CumulativeVegasPoints = false;
    bool _reach3000CumulativeVegasPoints = false;
    bool _25WinsStreak = false;
    bool _50WinsStreak = false;
    bool _freecellGameNumber1941Won = false;
    bool _freecellGameNumber2081Won = false;
    bool _freecellGameNumber2240Won = false;

    void Initialize() { *this = Achievements(); }

    template <class V>
    void Fields(V&& visit) {
        visit("_totalWins", _totalWins);
        visit("_totalScore", _totalScore);
        visit("_winningStreak", _winningStreak);
        visit("_totalDailyChallengeWins", _totalDailyChallengeWins);
        visit("_dailyChallengeWinningStreak", _dailyChallengeWinningStreak);
        visit("_winsWithoutUndo", _winsWithoutUndo);
        visit("_firstWin", _firstWin);
        visit("_10Wins", _10Wins);
        visit("_100Wins", _100Wins);
        visit("_500Wins", _500Wins);
        visit("_3WinsStreak", _3WinsStreak);
        visit("_10WinsStreak", _10WinsStreak);
        visit("_10DailyChallengeWins", _10DailyChallengeWins);
        visit("_100DailyChallengeWins", _100DailyChallengeWins);
        visit("_365DailyChallengeWins", _365DailyChallengeWins);
        visit("_10WinsWithoutUndo", _10WinsWithoutUndo);
        visit("_100WinsWithoutUndo", _100WinsWithoutUndo);
        visit("_25000Points", _25000Points);
        visit("_100000Points", _100000Points);
        visit("_1MillionPoints", _1MillionPoints);
        visit("_2MillionPoints", _2MillionPoints);
        visit("_5MillionPoints", _5MillionPoints);
        visit("_1WinOfEachGameType", _1WinOfEachGameType);
        visit("_3WinsOfEachGameType", _3WinsOfEachGameType);
        visit("_freecellUnder3Minutes", _freecellUnder3Minutes);
        visit("_klondike1DeckWinWithoutRedeals", _klondike1DeckWinWithoutRedeals);
        visit("_spider4SuitsWin", _spider4SuitsWin);
        visit("_spider1SuitUnder110Moves", _spider1SuitUnder110Moves);
        visit("_spider2SuitUnder5Minutes", _spider2SuitUnder5Minutes);
        visit("_classicFreecell20WinsStreak", _classicFreecell20WinsStreak);
        visit("_spider2Suits10WinsStreak", _spider2Suits10WinsStreak);
        visit("_spider4Suits5WinsStreak", _spider4Suits5WinsStreak);
        visit("_fortyThieves3WinsStreak", _fortyThieves3WinsStreak);
        visit("_freecellGameNumber169Won", _freecellGameNumber169Won);
        visit("_freecellGameNumber178Won", _freecellGameNumber178Won);
        visit("_freecellGameNumber258Won", _freecellGameNumber258Won);
        visit("_freecellGameNumber454Won", _freecellGameNumber454Won);
        visit("_freecellGameNumber617Won", _freecellGameNumber617Won);
        visit("_freecellGameNumber718Won", _freecellGameNumber718Won);
        visit("_freecellGameNumber31465Won", _freecellGameNumber31465Won);
        visit("_win10FortyThievesWithoutUndo", _win10FortyThievesWithoutUndo);
        visit("_win10YukonWithoutUndo", _win10YukonWithoutUndo);
        visit("_win10FreecellWithoutUndo", _win10FreecellWithoutUndo);
        visit("_golfWinWithMoreThan5CardsInTheStock", _golfWinWithMoreThan5CardsInTheStock);
        visit("_scoreOver3000PointsInYukon", _scoreOver3000PointsInYukon);
        visit("_scoreOver3100PointsInRussian", _scoreOver3100PointsInRussian);
        visit("_scoreOver3100PointsInAlaska", _scoreOver3100PointsInAlaska);
        visit("_memoryWonUnder55Moves", _memoryWonUnder55Moves);
        visit("_memoryWonUnder70Moves", _memoryWonUnder70Moves);
        visit("_vegas2WinsStreak", _vegas2WinsStreak);
        visit("_reach500CumulativeVegasPoints", _reach500CumulativeVegasPoints);
        visit("_reach1500CumulativeVegasPoints", _reach1500CumulativeVegasPoints);
        visit("_reach3000CumulativeVegasPoints", _reach3000CumulativeVegasPoints);
        visit("_25WinsStreak", _25WinsStreak);
        visit("_50WinsStreak", _50WinsStreak);
        visit("_freecellGameNumber1941Won", _freecellGameNumber1941Won);
        visit("_freecellGameNumber2081Won", _freecellGameNumber2081Won);
        visit("_freecellGameNumber2240Won", _freecellGameNumber2240Won);
    }
};
