// The fixed design of the game screen: its rectangles, colours, durations and icons. Its buttons are bound to
// the operations here.
#pragma once

#include "runtime/Use.h"
#include "runtime/draw/Sprite.h"
#include "runtime/layout/Layout.h"
#include "runtime/scene/Component.h"

class AllElementsForUIFromInspector : public Component {
  public:
    void Woken() override;

    // --- Buttons
    void UndoClicked();
    void HintClicked();
    void OptionsClicked();
    void PlayClicked();
    void MoreGamesClicked();
    void AchievementsClicked();
    void AutoCompleteClicked();
    void EmptyGameAreaClicked();
    void FreecellExplanationReadMoreClicked();
    void JourneyButtonClicked();
    void ThemesClicked();
    void ZoomClicked();
    void MenuBarMagicWandClicked();
    void StandaloneMagicWandClicked();

    // --- The table
    Ref<Image> background;
    Ref<Object> backgroundRT;
    Ref<AspectKeeper> backgroundAspectRatioFitter;

    // --- Rectangles. The board area lies in the safe area; both are placed by the board's layout.
    Ref<Canvas> gameCanvasCanvasScaler;
    Ref<Object> gameAreaCanvasRT, safeAreaRT, boardAreaRT;
    Ref<Object> behindBoardRT;  // for what is drawn below the cards
    // As large as a card at scale 1; never shown.
    Ref<Object> cardPrefabRT;

    // --- Notices, in seconds
    float notificationDuration = 2.5f;
    float freecellExplanationDuration = 10;  // a slow reader has to reach its button
    float notificationFadeOutDuration = 0.4f;
    Color inGameNotificationColorDayMode;
    Color inGameNotificationColorDarkMode{0.86f, 0.86f, 0.86f};

    // --- Icons of the play modes
    SpritePtr dailyChallengeIcon, mastersWayIcon, journeyIcon;

    // --- Colours by which the pictures of cards are multiplied
    Color highlightedCardColor;
    Color notHighlightedCardColorDayMode{0.79f, 0.82f, 0.83f};
    Color notHighlightedCardColorDarkMode{0.74f, 0.77f, 0.79f};
    Color journeyAllCardsFaceFrontNotHighlightedCardColor{0.89f, 0.87f, 0.79f};
    Color hintCardColorDayMode{1, 0.93f, 0.74f};
    Color hintRedSuitCardColorDarkMode{1, 0.88f, 0.72f};
    Color hintBlackSuitCardDarkModeColor{0.84f, 0.92f, 1};
    Color foundationColorDayMode;
    Color foundationColorDarkMode{0.8f, 0.8f, 0.8f};

    // --- Texts and buttons
    Color plainTextColor = Color::Hex(0x24403C);
    Color highlightedTextColor = Color::Hex(0xCF5622);
    Color buttonsBgColorDayMode;
    Color buttonsBgColorDarkMode{0.86f, 0.86f, 0.86f};
    Color buttonsHighlightColorDayMode = Color::Hex(0xFFD35C);
    Color buttonsHighlightColorDarkMode = Color::Hex(0xE0B84C);
};
