// All that the end-of-game screen shows of one won game. The screen changes the flags as it goes on.
#pragma once

#include "core/SolitaireType.h"
#include "core/common/GameFamily.h"
#include "endgame/ReviewPopupType.h"
#include "endgame/statistics/EndGameStatsData.h"
#include "runtime/Standard.h"

class EndGameAnimManager;
class EndGameNotificationData;
struct DailyChallengesEndGameUiData;
struct JourneysEndGameUiData;
struct MastersWayEndGameUiData;
struct SolStoriesEndGameUiData;
struct ThemesRewardsEndGameUiData;
enum class EndGameAnimationName : int;
enum class PlayMode : int;

enum class StatusForEnteringLeaderboardRequest : int {
    WAITING_FOR_REPLY = 0,
    WASNT_SENT_TO_SERVER = 1,
    REPLY_RECEIVED = 2,
};

struct EndGameUiData {
    // What records and the statistics take as this game's score: in Vegas the total is the cumulative one.
    int ScoreOfThisGame() const { return IsVegas(SolitaireType) ? Score : TotalScore; }
    // Memory is about few moves, so its result shows them in place of the score.
    bool ShowsMoves() const { return FamilyOf(SolitaireType) == SolitaireFamily::MEMORY; }
    int ScoreOrMoves() const { return ShowsMoves() ? Moves : TotalScore; }

    int Time = 0;  // whole seconds
    int TimeBonus = 0;
    int Moves = 0;
    int MovesBonus = 0;
    int Score = 0;
    int TotalScore = 0;  // with the bonuses
    int Streak = 0;
    ::ReviewPopupType ReviewPopupType = ::ReviewPopupType::DONT_SHOW;
    bool IsFirstDisplay = true;  // until the result has been shown
    // The board faded before the flight; turning the screen doesn't bring it back.
    bool WasBoardCleared = false;
    std::optional<EndGameAnimationName> Figure;  // chosen once
    bool ShouldCreateAnimManager = true;
    std::vector<std::shared_ptr<EndGameNotificationData>> Notifications;
    bool DidAllCardsDisappeared = false;
    PlayerPerformanceType FocusOnStatisticsTab = PlayerPerformanceType::BEST_SCORE;
    std::shared_ptr<EndGameAnimManager> AnimManager;
    ::StatusForEnteringLeaderboardRequest StatusForEnteringLeaderboardRequest =
        ::StatusForEnteringLeaderboardRequest::WASNT_SENT_TO_SERVER;
    // Each of these is null when the win had no part in that subject.
    std::shared_ptr<::SolStoriesEndGameUiData> SolStoriesEndGameUiData;
    std::shared_ptr<::DailyChallengesEndGameUiData> DailyChallengesEndGameUiData;
    std::shared_ptr<::MastersWayEndGameUiData> MastersWayEndGameUiData;
    std::shared_ptr<ThemesRewardsEndGameUiData> LevelsEndGameUiData;
    std::shared_ptr<::JourneysEndGameUiData> JourneysEndGameUiData;
    ::PlayMode PlayMode{};
    ::SolitaireType SolitaireType{};
    bool ShouldShowLevelIcon = true;
};
