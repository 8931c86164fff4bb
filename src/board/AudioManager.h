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

    // The sounds of some card moves are heard only in certain states of the game.
    void PlaySFX(SoundableActions soundableAction, SolitaireGameState gameState);
    // The sound of one of the four cards of a lost journey level; CARDID counts from 0.
    void PlayRibbonCardSound(int cardId);
    // Called before every deal and every load.
    void GameStarted();
    void StopAllSounds();
    // Ends the ticks of POINTS_COUNT, and nothing else.
    void StopPointsCount();
    void StopHintSound();
    void StopCurrentlyPlayedSfxIfSoundTurnedOff(bool isSoundOn);
    // Whether the game that was started last is a kind of Spider.
    bool IsSpiderTypeGame() const;

  private:
    void PlayMoveToFoundationDuringGame();
    Routine PlayCardsDance();

    int _foundationSoundsIndex = 0;
    int _autocompleteFoundationSoundsIndex = 0;
    double _previousMoveToFoundationTime = 0;
    SoundableActions _previousSound = SoundableActions::HINT;
    MoveToFoundationSoundType _moveToFoundationSoundType =
        MoveToFoundationSoundType::SINGLE_CARD_STANDART_SOUND;
    Running _endGameRoutine;
    Subscription _soundOption;
};
