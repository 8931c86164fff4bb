// Counts what the player uses. The counters belong to GameManager, which stores them.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

struct GameManagerSnapshotData;
enum class SolitaireType : int;
enum class WindowType : int;

class SnapshotManager : public Component {
  public:
    void Woken() override;
    void Init();

    // Some windows are counted, some are reported to the event service, some both.
    void RecordWindowOpened(WindowType windowType);
    void RecordHowToPlayOpened();
    void RecordGameShared();
    void RecordGameSwitchedFromDaily();
    void RecordGameSwitchedFromMaster();
    void RecordGameSwitchedFromStats();
    void RecordGameStartedFromNewGameMenu();
    // Counts only when the player chose the type that is already on the table.
    void RecordGameStartedFromMoreGamesMenu(SolitaireType nextSolitaireType);
    void RecordGameStartedFromAchievement();
    // Keeps the play time, but only the first time.
    void RecordSoundTurnedOff();
    void RecordOnboardingStarted();

  private:
    // Throws before Init.
    GameManagerSnapshotData& Data() const;

    GameManagerSnapshotData* _snapshotData = nullptr;
};
