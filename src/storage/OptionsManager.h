// The player's settings.
#pragma once

#include "core/SolitaireType.h"
#include "localization/Language.h"
#include "runtime/Use.h"

class OptionsManager : public Referable {
  public:
    OptionsManager();

    bool OnlySolvableGames(SolitaireType solitaireType);
    bool IsOfferAutocompleteOptionTurnedOn(SolitaireType solitaireType);
    void ChangeLanguageOption(::Language newLanguage);

    void UpgradeThemesToV126();
    void UpgradeToV171();
    void UpgradeToV176();
    void UpgradeToV179();

    ::Language Language = ::Language::ENGLISH;
    bool MagicWand = true;
    int CardFrontId = 19;
    bool IsToShowStatusBar = true;
    bool ShowStreakWillBeLostWarning = true;
    bool DisableTap = false;
    bool IsAutoplayObviousMovesOn = true;
    bool IsToMarkDraggableCards = false;
    bool IsAutoMoveFromWasteToEmptyPileInFortyThieves = false;
};
