// What the end-of-game screen looks like. It is built for one win in one orientation and language.
#pragma once

#include "ui/kit/Buttons.h"

class DailyChallengesAreaUiConnector;
class EndGameNotificationLineUiManager;
class MastersWayChallengeUiConnector;
class RewardProgressBar;
class RibbonCards;
class SlideboxAnimationUiConnector;
class SolIconEndGameUiConnector;
class StarsAnimationUiConnector;
struct EndGameUiData;

struct EndGameView {
    static EndGameView Build(Object& window, bool isPortrait, const EndGameUiData& data,
                             const std::function<void()>& trophyClicked);

    Ref<Object> screen;
    Ref<Group> dimLayer;
    Ref<Object> endGameArea;  // the screen without the system's bars

    // While the cards fly
    Ref<Object> cardsArea;
    Ref<RewardProgressBar> progressBar;
    kit::TextButton tapToSkip;
    Ref<Object> themesButton;  // a claimed reward flies to the corner of the table's button

    // Before that, after a journey level
    struct JourneyOverlay {
        Ref<Group> group;
        Ref<Text> text;
        Ref<Button> tapToSkip;
        Ref<StarsAnimationUiConnector> stars;
    } journey;

    // The result
    Ref<Group> result;
    Ref<RibbonCards> ribbonCards;
    Ref<Object> cup;  // stands in place of the cards when there is confetti
    Ref<Object> confettiArea;
    Ref<Text> ribbonText;
    Ref<EndGameNotificationLineUiManager> notificationLine;
    kit::TextButton restart, statistics;
    kit::IconButton home, share;

    // The buttons that lead to the next game. Those that the play mode doesn't have are empty.
    Ref<Object> bottomArea;        // rests at position 0, 0
    Vector2 bottomAreaOutOfSight;  // where it slides in from
    kit::TextButton next;          // a new game, or the next challenge
    Ref<SlideboxAnimationUiConnector> nextSlidebox;
    kit::TextButton changeGame, mastersWay, journeyButton, dailyChallenge, stories;
    Ref<SolIconEndGameUiConnector> solIcon;
    Ref<DailyChallengesAreaUiConnector> dailyChallenges;
    Ref<Text> mastersWayHeader, mastersWaySubheader;
    std::vector<Ref<MastersWayChallengeUiConnector>> mastersWayChallenges;
};
