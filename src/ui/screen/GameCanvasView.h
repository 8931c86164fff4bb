// What the game screen looks like: its named parts, one set per orientation.
#pragma once

#include "assist/wand/MWUiManager.h"
#include "runtime/Use.h"
#include "runtime/draw/Sprite.h"
#include "ui/screen/MenuBarUiConnector.h"
#include "ui/screen/StatsBarUiConnector.h"

struct GameCanvasView {
    // SCREEN lies over the board, BEHINDBOARD under it.
    static GameCanvasView Build(Object& screen, Object& behindBoard, bool isPortrait);

    bool isLandscape = false;
    Ref<Object> RT;
    StatsBarUiConnector elementsBehindBoard;
    MenuBarUiConnector menuBar;
    Ref<MWUiManager> mwUiManager;

    // Autocomplete. The small button stands where some games have their stock in landscape.
    Ref<Object> autoCompleteAreaRT, autoCompleteDefaultButtonRT, autoCompleteButtonLandscapeSpiderRT;
    Ref<Text> autoCompleteDefaultButtonText, autoCompleteButtonLandscapeSpiderText;

    // Numbers of cards beside stock and waste
    Ref<Object> stockSizeRT, wasteSizeRT;
    Ref<Text> stockSizeText, wasteSizeText;

    // A short message. In portrait it lies this high; the badge of a play mode needs the lower place.
    static constexpr float MESSAGE_HEIGHT = 200, MESSAGE_HEIGHT_WITH_BADGE = 308;
    Ref<Object> notificationRT;
    Ref<Image> notificationBgImage;
    Ref<Text> notificationText;
    float notificationAlpha = 1;

    // Why a group of cards can't move
    Ref<Object> freecellExplanationRT, freecellExplanationTextRT, freecellExplanationButtonRT;
    Ref<Group> freecellExplanationCanvasGroup;
    Ref<Text> freecellExplanationText, freecellExplanationButtonText;

    // What a journey level asks for
    Ref<Object> journeyBannerContainerGO, journeyBannerTransparentPanelGO, journeyBannerRT;
    Ref<Group> journeyBannerContainerCanvasGroup;
    Ref<Text> journeyBannerTitle, journeyBannerObjectiveText, journeyBannerCurrentLevelText;
    Vector2 journeyBannerPosition;
    Ref<Button> journeyBannerButton;

    SpritePtr moveRestrictionCountdownIconSprite, timeRestrictionCountdownIconSprite;
    SpritePtr compactMenuBarBgSprite, fullMenuBarBgSprite;
    float bottomMenuAnimationDuration = 0.25f;  // seconds
};
