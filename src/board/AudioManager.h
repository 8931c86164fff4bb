// Plays every sound effect.
#pragma once

#include "board/SoundableActions.h"
#include "runtime/scene/Component.h"

enum class SolitaireGameState : int;

class AudioManager : public runtime::Component {
  public:
    void Woken() override;
    void PlaySFX(SoundableActions soundableAction, SolitaireGameState gameState);
    void StopAllSounds();
};
