// The screen round a running game: bars, buttons, counters and notices.
#pragma once

#include "assist/MWUiManager.h"
#include "core/SolitaireType.h"
#include "ui/AbstractUiWindow.h"
#include "ui/InGameUiAction.h"

// Gives the rest of the program one place to report changes in a running game and to ask what the
// screen shows. Its only changing answer is whether autocomplete is shown, kept in a flag that
// ShowAutoComplete writes and IsAutoCompleteShown reads. The calls for bars, counters and notices
// change nothing here, and HasNotifications answers no.
class GameCanvasUIManager : public AbstractUiWindow {
  public:
    // Returns the script, not the object it sits on; the MWUiManager is already in place by then.
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    // Until this has run, Singletons does not point to this screen.
    void Initialize(WindowType windowType) override;

    // --- A game comes and goes
    void RefreshIsCompactMenu() {}
    void UpdateAfterGameStarted() {}
    void GameEnded() {}

    // --- Bars and counters
    void RefreshTimeMovesAndScore() {}
    void RefreshTimer(int) {}
    void RefreshMovesAndScore() {}
    void RefreshCardsNumberInWasteAndStock(const std::string&, const std::string&) {}
    void SetStockAndWasteSizeAndAutoCompletePositions() {}
    void SetPlayModeBadge() {}
    void SetMenuBarBgOpacity() {}
    void SetJourneyStatsBackground() {}
    void ShowJourneyLevelObjectiveOnStatsBar() {}
    void UpdateJourneyLevelMovesOrTimeLeft(const std::string&) {}
    void ShowOrHideStatsAndMenuBarsIfNeeded(InGameUiAction) {}
    void ToggleMenuBar() {}

    // --- Autocomplete
    bool IsAutoCompleteShown() const { return isAutoCompleteShown_; }
    // Only the first argument counts; the second is ignored.
    void ShowAutoComplete(bool showAutoComplete, bool) { isAutoCompleteShown_ = showAutoComplete; }
    Routine BounceAutoCompleteButton();

    // --- Notices. Whoever asks for a routine runs it.
    void ShowNotification(const std::string&) {}
    Routine ShowTimedNotification(std::string textToDisplay);
    bool HasNotifications() const { return false; }
    Routine StopShowingAllNotifications();
    Routine ShowTimedFreecellExplanation();
    void ShowJourneyBanner() {}

    bool IsCompactLandscape = false;
    // Set by Build right after construction, so the constructor cannot use it.
    Ref<MWUiManager> mwUiManager;

  private:
    bool isAutoCompleteShown_ = false;
};
