// Plays every sound effect.
#pragma once

#include "board/SoundableActions.h"
#include "runtime/Use.h"
#include "runtime/base/Event.h"
#include "runtime/scene/Component.h"

enum class SolitaireGameState : int;

enum class MoveToFoundationSoundType : int { SINGLE_CARD_STANDART_SOUND = 0, MULTIPLE_CARDS = 1 };

class AudioManager : public Component {
  public:
    void Woken() override;
    void SwitchedOn() override;
    void SwitchedOff() override { _soundOption.Reset(); }

    // Some cards' sounds are heard in certain states of the game only.
    void PlaySFX(SoundableActions soundableAction, SolitaireGameState gameState);
    // One of the four cards of a lost journey level, from 0.
    void PlayRibbonCardSound(int cardId);
    // Called before every deal and every load.
    void GameStarted();
    void StopAllSounds();
    void StopHintSound();
    void StopCurrentlyPlayedSfxIfSoundTurnedOff(bool isSoundOn);
    // Asks about the game that was started last.
    bool IsSpiderTypeGame() const;

  private:
    void PlayMoveToFoundationDuringGame();
    Routine PlayCardsDance();

    int _foundationSoundsIndex = 0;
    int _autocompleteFoundationSoundsIndex = 0;
    double _previousMoveToFoundationTime = 0;
    double _nextPointsCountTime = 0;
    SoundableActions _previousSound = SoundableActions::HINT;
    MoveToFoundationSoundType _moveToFoundationSoundType =
        MoveToFoundationSoundType::SINGLE_CARD_STANDART_SOUND;
    Running _endGameRoutine;
    Subscription _soundOption;
};
