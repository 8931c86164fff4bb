// The player's settings: answers every question about them, is the only one to change them, stores every
// change at once and tells it to whoever listens.
#pragma once

#include "runtime/Use.h"
#include "runtime/base/Event.h"
#include "storage/options/Options.h"

enum class OptionType : int;

class OptionsManager : public Referable {
  public:
    OptionsManager();
    OptionsManager(const OptionsManager&) = delete;

    // --- Changes by the player: with a sound, the change's event and a usage event

    // Flips a setting that is on or off.
    void ChangeOption(OptionType optionType);
    void SetOrientationLockOption(::OrientationMode newOrientationMode);
    void ToggleOnlySolvableOption(SolitaireType solitaireType);  // this one and the next make no sound
    void ToggleOfferAutocompleteOption(SolitaireType solitaireType);

    // --- Changes without a sound; only the first two raise an event

    // The option is one of BACKGROUND, CARD_FRONT and CARD_BACK.
    void ChangeVisualOption(OptionType optionAction, int optionValue);
    void SetIsToShowStatusBar(bool shouldShowStatusBar);
    void ChangeCompactLandscapeMenuFromDefault(CompactMenuMode newCompactMenuMode);
    void SetZoomLevel(int zoomLevel);
    void ChangeLanguageOption(::Language newLanguage);
    void SetBackgroundId(int backgroundId);
    void SetCardFrontId(int cardFrontId);
    void SetCardBackId(int cardBackId);

    // --- Settings of a game type

    bool OnlySolvableGames(SolitaireType solitaireType);
    bool IsOfferAutocompleteOptionTurnedOn(SolitaireType solitaireType);
    // True for the few games in which the player can switch the offer of autocomplete off.
    bool ShouldShowTheOfferAutocompleteOption(SolitaireType solitaireType) const;

    // --- After an update of the game, from an older build than the one named

    void UpgradeThemesToV126();
    void UpgradeToV171();
    void UpgradeToV176();
    void UpgradeToV179();

  private:
    Options _options;

  public:
    // --- Settings, to be read

    const int& BackgroundId = _options.BackgroundId;
    const int& CardFrontId = _options.CardFrontId;
    const int& CardBackId = _options.CardBackId;
    const ::Language& Language = _options.Language;
    const bool& IsSoundOn = _options.IsSoundOn;
    const bool& IsToShowStatusBar = _options.ShouldShowStatusBar;
    const bool& IsRightHanded = _options.IsRightHanded;
    const bool& IsToShowTime = _options.IsToShowTime;
    const bool& IsToShowScore = _options.IsToShowScore;
    const bool& IsToShowMoves = _options.IsToShowMoves;
    const bool& IsToShowDropZones = _options.IsToShowDropZones;
    const bool& IsFastHintsOn = _options.IsFastHintsOn;
    const ::OrientationMode& OrientationMode = _options.OrientationMode;
    const CompactMenuMode& CompactLandscapeMenu = _options.CompactLandscapeMenu;
    const bool& DisableTap = _options.DisableTap;
    const bool& IsToMarkDraggableCards = _options.IsToMarkDraggableCards;
    const bool& IsFreecellShowNotEnoughEmptySpacesNotification =
        _options.IsFreecellShowNotEnoughEmptySpacesNotification;
    const bool& IsAutoMoveFromWasteToEmptyPileInFortyThieves =
        _options.IsAutoMoveFromWasteToEmptyPileInFortyThieves;
    const bool& IsNonDraggableAnimationOn = _options.IsNonDraggableAnimationOn;
    const bool& IsAutoplayObviousMovesOn = _options.AutoplayObviousMoves;
    const bool& ShowStreakWillBeLostWarning = _options.StreakWillBeLostWarning;
    const bool& DarkMode = _options.DarkMode;
    const int& BackgroundIdBeforeDarkMode = _options.BackgroundIdBeforeDarkMode;
    const int& CardFrontIdBeforeDarkMode = _options.CardFrontIdBeforeDarkMode;
    const int& CardBackIdBeforeDarkMode = _options.CardBackIdBeforeDarkMode;
    const bool& LockBottomMenu = _options.LockBottomMenu;
    const int& ZoomLevel = _options.ZoomLevel;
    const bool& MagicWand = _options.MagicWand;

    // --- Events, with the new value. A view listens while it is active:
    //     _darkMode = OptionsManager::darkModeChangedEvent.Subscribe([this](bool isOn) { ... });

    static inline Event<int> BackgroundChangedEvent;
    static inline Event<int> CardFrontChangedEvent;
    static inline Event<int> CardBackChangedEvent;
    static inline Event<bool> IsSoundOnChangedEvent;
    static inline Event<bool> DisplayStatusBarChangedEvent;
    static inline Event<bool> IsRightHandedChangedEvent;
    static inline Event<bool> DisplayTimeChangedEvent;
    static inline Event<bool> DisplayScoreChangedEvent;
    static inline Event<bool> DisplayMovesChangedEvent;
    static inline Event<bool> DisplayDropZonesChangedEvent;
    static inline Event<bool> DisableTapChangedEvent;
    static inline Event<bool> MarkDraggableCardsChangedEvent;
    static inline Event<bool> IsFreecellShowNotEnoughEmptySpacesNotificationChangedEvent;
    static inline Event<bool> IsAutoMoveFromWasteToEmptyPileInFortyThievesEvent;
    static inline Event<bool> IsNonDraggableAnimationOnChangedEvent;
    static inline Event<bool> AutoplayObviousMovesChangedEvent;
    static inline Event<bool> isFastHintsOnChangedEvent;
    static inline Event<::OrientationMode> OrientationModeChangedEvent;
    static inline Event<bool> streakWillBeLostWarningChangedEvent;
    static inline Event<bool> darkModeChangedEvent;  // the ids of the themes have changed too
    static inline Event<bool> LockBottomMenuChangedEvent;
    static inline Event<bool> MagicWandChangedEvent;
    static inline Event<SolitaireType, bool> onlySolvableGamesChangedEvent;
    static inline Event<SolitaireType, bool> offerAutocompleteGamesChangedEvent;

  private:
    void SaveOptions();
    SolitaireTypeOptions& GetSolitaireTypeOptions(SolitaireType solitaireType);
    void SwapThemesForDarkMode();
};
