// The screen round a running game: bars, buttons, counters and messages. There are two, one per orientation;
// the registry names the one that shows. GameCanvasUiData holds what must outlive a turn of the screen.
//
// GameCanvasUIManager.cpp           the screen as a whole, what it shows and hides
// GameCanvasUIManagerMenuBar.cpp    the menu bar and the autocomplete button
// GameCanvasUIManagerCounters.cpp   score, time and moves; numbers of cards, badge, bar of a journey level
// GameCanvasUIManagerNotices.cpp    messages, journey banner, language
#pragma once

#include "runtime/base/Event.h"
#include "ui/screen/GameCanvasView.h"
#include "ui/screen/InGameUiAction.h"
#include "ui/windowing/AbstractUiWindow.h"

class BaseSolitaireObjectUIConnector;
enum class CompactMenuMode : int;
enum class SolitaireType : int;

class GameCanvasUIManager : public AbstractUiWindow, public GameCanvasView {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit GameCanvasUIManager(GameCanvasView view);
    void SwitchedOn() override;
    void SwitchedOff() override;
    void Initialize(WindowType windowType) override;
    void ChangeLanguage() override;

    // --- A game comes and goes
    void RefreshIsCompactMenu();
    void UpdateAfterGameStarted();
    void GameChanged();
    void GameEnded();

    // --- Score, time and moves
    void ShowTime(bool shouldShowTime);
    void ShowScore(bool shouldShowScore);
    void ShowMoves(bool shouldShowMoves);
    void RefreshTimeMovesAndScore();
    void RefreshTimer(int timer);
    void RefreshMovesAndScore();
    void SetStatsBarTextsMaterial(int backgroundId);

    // --- Numbers of cards, badge, bar of a journey level
    void SetSolitaireTypeSpecificElements();
    void SetStockAndWasteSizeAndAutoCompletePositions();
    void RefreshCardsNumberInWasteAndStock(const std::string& stockSize, const std::string& wasteSize);
    void SetPlayModeBadge();
    void SetPlayModeBadgePosition();
    void ShowJourneyLevelObjectiveOnStatsBar();
    void UpdateJourneyLevelMovesOrTimeLeft(const std::string& countdownString);
    void SetOpacityOfJourneyObjectiveText(float opacity);
    void SetJourneyStatsBackground();

    // --- Bars
    void ShowOrHideStatsAndMenuBarsIfNeeded(InGameUiAction inGameUiAction);
    void HideStatsAndMenuBarBeforeEndGameAnimation();
    void ZoomPanelClosed() { ShowOrHideStatsAndMenuBarsIfNeeded(InGameUiAction::SHOW_GAME_BOARD); }
    // The player slides the menu bar away or back.
    void ToggleMenuBar();
    void SetMenuBarPosition();
    Vector2 GetMenuBarAnchoredPosition() const;
    Vector2 GetMenuBarContainerAnchoredPosition() const;
    void SetMenuBarLength(bool mwAvailable);
    void SetMenuBarButtonsPoistions();
    void SetMenuBarBgOpacity();
    // Only the landscape screen has a compact bar.
    void ToggleCompactMenu(CompactMenuMode compactMenuMode);
    float GetMenuAndStatsBarAlpha() const;

    // --- Autocomplete
    bool IsAutoCompleteShown() const;
    void ShowAutoComplete(bool showAutoComplete, bool showWithAnimation);
    Routine BounceAutoCompleteButton();
    bool ShouldUseSpiderAutoCompleteButton() const;

    // --- Settings
    void SetDarkModeElements(bool isDarkModeOn);
    void SetBottomMenuPositionAfterLockMenuOptionChange(bool isLockBottomMenuOn);
    void AdjustRelevantComponentsAfterMagicWandOptionChange(bool isMagicWandOn);

    // --- Messages. The caller runs the routines.
    void ShowNotification(const std::string& textToDisplay);
    Routine ShowTimedNotification(std::string textToDisplay);
    bool HasNotifications() const {
        return _isNotificationCurrentlyShown || _isFreecellExplanationCurrentlyShown;
    }
    Routine StopShowingAllNotifications();
    void ShowFreecellExplanation();
    Routine ShowTimedFreecellExplanation();
    void ShowJourneyBanner();
    void LiftJourneyBannerFromClick();
    void StopJourneyBannerLifting();

    bool IsCompactLandscape = false;

  private:
    bool IsPortrait() const { return !isLandscape; }
    void FollowSafeArea();
    void ShowStatsBarOfPlayMode();
    Routine SetUpMenuBar();
    void ShowMenuBarWand();
    // Whether the bar is there: hidden neither by a menu nor by the player.
    bool IsMenuBarPresent() const;
    Routine SlideMenuBar(Vector2 target);
    Routine WatchMenuBarPosition();
    const Ref<Object>& AutoCompleteButton() const;
    void StopAutoCompleteAppearing();
    Routine AppearAutoCompleteButton();
    void ShowStockUnderAutoCompleteButton();
    void SetStockOrWasteSizeSlotPosition(const Ref<Object>& slotRT, const Ref<Text>& slotText,
                                         BaseSolitaireObjectUIConnector& containerUiConnector);
    void PlaceFreecellExplanation();
    void FitNotification();
    void HideNotification();
    void SetNotificationAlpha(float alpha);
    Routine RunJourneyBanner(int levelNumber);
    Routine LiftJourneyBanner();
    void StartLifting();

    SolitaireType _currentGameSolitaireType{};
    bool _areBarsShown = true;  // false while a menu has them hidden
    bool _isAutocompleteAppearInProcess = false;
    bool _isNotificationCurrentlyShown = false;
    bool _isFreecellExplanationCurrentlyShown = false;
    Running _menuBarWatcher, _menuBarSlide, _menuBarFade, _barsFade, _autoCompleteAppear, _autoCompleteScale,
        _autoCompleteBounce;
    Running _journeyBanner, _journeyBannerLift;
    std::vector<Running> _journeyBannerLiftParts;
    std::vector<Subscription> _optionEvents;
};
