// The player's settings: answers every question about them, is the only one to change them, stores every
// change at once and reports it to every listener.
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

    // Flips a switch.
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

    // --- A switch by its type

    bool IsOn(OptionType optionType) const;
    static Event<bool>& ChangedEvent(OptionType optionType);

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
    // --- Settings, to be read by their names in Options.inc

#define OPTION(type, name, stored, forNew, forOld) const type& name = _options.name;
#define HIDDEN(...)
#include "storage/options/Options.inc"
    // Three have another name for their readers.
    const bool& IsToShowStatusBar = _options.ShouldShowStatusBar;
    const bool& IsAutoplayObviousMovesOn = _options.AutoplayObviousMoves;
    const bool& ShowStreakWillBeLostWarning = _options.StreakWillBeLostWarning;

    // --- Events, with the new value; those of the switches are listed in Options.inc. A view listens while
    // it is active:
    //     _darkMode = OptionsManager::darkModeChangedEvent.Subscribe([this](bool isOn) { ... });

#define SWITCH(name, stored, forNew, forOld, option, number, event) static inline Event<bool> event;
#include "storage/options/Options.inc"
    static inline Event<int> BackgroundChangedEvent;
    static inline Event<int> CardFrontChangedEvent;
    static inline Event<int> CardBackChangedEvent;
    static inline Event<::OrientationMode> OrientationModeChangedEvent;
    static inline Event<SolitaireType, bool> onlySolvableGamesChangedEvent;
    static inline Event<SolitaireType, bool> offerAutocompleteGamesChangedEvent;

  private:
    void SaveOptions();
    SolitaireTypeOptions& GetSolitaireTypeOptions(SolitaireType solitaireType);
    void SwapThemesForDarkMode();
};
