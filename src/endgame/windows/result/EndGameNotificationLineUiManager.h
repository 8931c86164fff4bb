// The dark inset of the result panel: the game's values and the messages of the win take turns in it.
#pragma once

#include "endgame/EndGameNotificationData.h"
#include "endgame/statistics/EndGameStatsData.h"
#include "modes/leaderboards/HighScoreType.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

struct EndGameUiData;

class EndGameNotificationLineUiManager : public Component {
  public:
    // One of the game's values; the screen fills it in.
    struct Slot {
        Ref<Text> header, value;
    };
    static EndGameNotificationLineUiManager& Build(Object& inset, bool showsMoves);

    // Without any message, the values stay in sight and don't take turns.
    void Initialize(const EndGameUiData& dataToDisplay);
    void ChangeLanguage();

    void DisplayLeaderboard();
    void PersonalRecordStatsClicked(PlayerPerformanceType playerPerformanceType);

    Slot time, streak, scoreOrMoves;

  private:
    void BuildMessages(Object& line);
    Routine Cycle();
    Routine ShowNotification(EndGameNotificationData notification);
    Routine FadeInAndOut(float secondsShown);
    void ShowValues(bool areShown);

    Ref<Group> _canvasGroup;
    Ref<Object> _stats, _notifications, _personalRecord;
    Ref<Image> _emblem;
    Ref<Text> _generalText, _personalRecordHeaderText, _personalRecordText;
    Ref<Button> _personalRecordButton, _leaderboardButton;
    HighScoreType _currentlyDisplayedHighscoreType = HighScoreType::SCORE;
};
