// Counts what the player uses.
#pragma once

#include "core/SolitaireType.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"
#include "ui/windowing/WindowType.h"

class SnapshotManager : public Component {
  public:
    void Woken() override;

    void Init();
    void RecordWindowOpened(WindowType windowType);
    void RecordGameShared();
    void RecordSolvableToggled();
    void RecordGameSwitchedFromDaily();
    void RecordGameSwitchedFromMaster();
    void RecordGameSwitchedFromStats();
    void RecordHowToPlayOpened();
    void RecordGameStartedFromNewGameMenu();
    void RecordGameStartedFromMoreGamesMenu(SolitaireType solitaireType);
    void RecordGameStartedFromAchievement();
    void RecordSoundTurnedOff();
    void RecordOnboardingStarted();
};
