#include "telemetry/SnapshotManager.h"

#include "core/Singletons.h"

void SnapshotManager::Woken() { Singletons::Instance()->SnapshotManager = this; }

void SnapshotManager::Init() {}

void SnapshotManager::RecordWindowOpened(WindowType) {}

void SnapshotManager::RecordGameShared() {}

void SnapshotManager::RecordSolvableToggled() {}

void SnapshotManager::RecordGameSwitchedFromDaily() {}

void SnapshotManager::RecordGameSwitchedFromMaster() {}

void SnapshotManager::RecordGameSwitchedFromStats() {}

void SnapshotManager::RecordHowToPlayOpened() {}

void SnapshotManager::RecordGameStartedFromNewGameMenu() {}

void SnapshotManager::RecordGameStartedFromMoreGamesMenu(SolitaireType) {}

void SnapshotManager::RecordGameStartedFromAchievement() {}

void SnapshotManager::RecordSoundTurnedOff() {}

void SnapshotManager::RecordOnboardingStarted() {}
