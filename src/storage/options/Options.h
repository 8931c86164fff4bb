// Every setting that the player can change, as it is stored. Only OptionsManager changes it.
#pragma once

#include "localization/Language.h"
#include "runtime/Standard.h"
#include "storage/options/CompactMenuMode.h"
#include "storage/options/OrientationMode.h"
#include "storage/options/SolitaireTypeOptions.h"

struct Options {
    // These initial values fill in what a stored text lacks. A first run gets its values from Initialize().
    ::Language Language = ::Language::ENGLISH;
    int BackgroundId = 0;
    int CardFrontId = 0;
    int CardBackId = 0;
    bool IsSoundOn = false;
    bool ShouldShowStatusBar = false;
    bool IsRightHanded = false;
    bool IsToShowTime = false;
    bool IsToShowScore = false;
    bool IsToShowMoves = false;
    bool IsToShowDropZones = false;
    bool DisableTap = false;
    bool IsToMarkDraggableCards = false;
    bool IsFreecellShowNotEnoughEmptySpacesNotification = false;
    bool IsAutoMoveFromWasteToEmptyPileInFortyThieves = false;
    bool IsNonDraggableAnimationOn = true;
    bool AutoplayObviousMoves = false;
    bool IsFastHintsOn = true;
    ::OrientationMode OrientationMode = ::OrientationMode::AUTO_ROTATE;
    bool OnlySolvableGames = true;  // kept for older builds; SolitaireTypeOptions decides
    CompactMenuMode CompactLandscapeMenu = CompactMenuMode::DEFAULT;
    bool StreakWillBeLostWarning = false;
    bool DarkMode = false;
    int BackgroundIdBeforeDarkMode = -1;  // -1: none is remembered
    int CardFrontIdBeforeDarkMode = -1;
    int CardBackIdBeforeDarkMode = -1;
    bool LockBottomMenu = true;
    std::vector<::SolitaireTypeOptions> SolitaireTypeOptions;
    bool WasZoomChanged = false;
    int ZoomLevel = 0;  // -3 to 3
    bool MagicWand = false;

    void Initialize(std::vector<::SolitaireTypeOptions> solitaireTypeOptions);

    template <class V>
    void Fields(V&& visit) {
        visit("_language", Language);
        visit("_backgroundId", BackgroundId);
        visit("_cardFrontId", CardFrontId);
        visit("_cardBackId", CardBackId);
        visit("_isSoundOn", IsSoundOn);
        visit("_isToShowStatusBar", ShouldShowStatusBar);
        visit("_isRightHanded", IsRightHanded);
        visit("_isToShowTime", IsToShowTime);
        visit("_isToShowScore", IsToShowScore);
        visit("_isToShowMoves", IsToShowMoves);
        visit("_isToShowDropZones", IsToShowDropZones);
        visit("_disableTap", DisableTap);
        visit("_isToHighlightDraggableCards", IsToMarkDraggableCards);
        visit("_isFreecellShowNotEnoughEmptySpacesNotification",
              IsFreecellShowNotEnoughEmptySpacesNotification);
        visit("_isAutoMoveFromWasteToEmptyPileInFortyThieves", IsAutoMoveFromWasteToEmptyPileInFortyThieves);
        visit("_isNonDraggableAnimationOn", IsNonDraggableAnimationOn);
        visit("_autoplayObviousMoves", AutoplayObviousMoves);
        visit("_isFastHints", IsFastHintsOn);
        visit("_orientationMode", OrientationMode);
        visit("_onlySolvableGames", OnlySolvableGames);
        visit("_compactLandscapeMenu", CompactLandscapeMenu);
        visit("_streakWillBeLostWarning", StreakWillBeLostWarning);
        visit("_darkMode", DarkMode);
        visit("_backgroundIdBeforeDarkMode", BackgroundIdBeforeDarkMode);
        visit("_cardFrontIdBeforeDarkMode", CardFrontIdBeforeDarkMode);
        visit("_cardBackIdBeforeDarkMode", CardBackIdBeforeDarkMode);
        visit("_lockBottomMenu", LockBottomMenu);
        visit("_gamesOptions", SolitaireTypeOptions);
        visit("_wasZoomChanged", WasZoomChanged);
        visit("_zoomLevel", ZoomLevel);
        visit("_magicWand", MagicWand);
    }
};
