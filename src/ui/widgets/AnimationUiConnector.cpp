/*
 * Passes card movements on to the audio manager, and the end of the animation to the end game
 * screen if fromEndGame is set.
 */
#include "ui/widgets/AnimationUiConnector.h"

#include "board/AudioManager.h"
#include "core/Singletons.h"
#include "endgame/windows/result/EndGameUIManager.h"

void AnimationUiConnector::AnimationCompleted() {
    if (fromEndGame) Singletons::Instance()->EndGameUIManager->FourCardsAnimationCompleted();
}

void AnimationUiConnector::CardMovementStarted(int cardId) {
    Singletons::Instance()->AudioManager->PlayRibbonCardSound(cardId);
}
