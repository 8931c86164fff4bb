#include "board/AudioManager.h"

#include "core/Singletons.h"

void AudioManager::Woken() { Singletons::Instance()->AudioManager = this; }

void AudioManager::PlaySFX(SoundableActions, SolitaireGameState) {}

void AudioManager::StopAllSounds() {}
