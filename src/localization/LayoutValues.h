// What a language may change in the layout of windows so that its texts fit: sizes, spacings, positions.
#pragma once

#include "runtime/Use.h"
#include "runtime/text/Text.h"

// Holds the common layout as default values, so a fresh object already suits a language that
// changes nothing. A language pack lists its deviations as LayoutChange entries; each holds a
// pointer to one field here and overwrites that field when applied to an object. The fields don't
// depend on each other, so a change to one never adjusts a related one. Since packs refer to
// fields by name, renaming one means editing the packs that change it, and a new default reaches
// all languages that don't override it.
struct LayoutValues {
    VerticalAlign LabelAlignment = VerticalAlign::CAP_LINE;  // of titles and buttons everywhere

    // Options screen
    bool IsGeneralOptionsHeaderLowered = false;

    // Game screen
    float AutoCompleteButtonCharacterSpacing = 0;
    float AutoCompleteButtonTextTopMargin = 0;
    float AutoCompleteSmallButtonTextTopMargin = 0;
    // An int, unlike most sizes here: a LayoutChange takes its value in the field's own type, so a
    // pack can give whole numbers only.
    int StatsBarLandscapeFontSize = 42;
    float FreecellEplanationTextLineSpacing = -15;
    // A LayoutChange replaces the whole vector, so a pack that moves the text along one axis must
    // repeat the other number: to get from 65 to 80 it gives {80, 4}.
    Vector2 FreecellExplanationTextPostion{65, 4};
    Vector2 FreecellReadMorePosition{661, 5};
    // Starts out equal to LabelAlignment but isn't tied to it. A pack that changes LabelAlignment
    // leaves this and the other alignments of single buttons at CAP_LINE unless it lists them as
    // well.
    VerticalAlign FreecellReadMoreVerticalAlignment = VerticalAlign::CAP_LINE;

    float MenuBarLabelSpacingLandscape = -50;  // between the pictures and their labels
    float GamesButtonCharacterSpacing = 0;

    // Magic wand
    float WandCooldownWidth = 860;

    // Menu
    float MenuSaveLoadButtonsFontSize = 66;
    VerticalAlign MenuCollectiblesButtonAlignment = VerticalAlign::CAP_LINE;
    int QuitAppCharacterSpacing = 0;

    // Zoom
    bool HasZoomTranslations = true;  // if false, newcomers see no window about the size of cards

    // New-game window
    float NewGameMenuButtonsFontSize = 64;
    VerticalAlign NewGameMenuBackToMapButtonVerticalAlignment = VerticalAlign::CAP_LINE;

    float MoreGamesCharacterSpacing = -4;
    float EnterNumberedGameLineSpacing = 0;

    // First screen, with three games to choose from: Klondike, Spider, FreeCell
    float WelcomeCharacterSpacing = -4;
    // One value for each of the three games, replaced together. {58, 50, 58} makes just the middle
    // name smaller, while a list that is too short fills up with zeros: {50} would mean 50, 0, 0.
    std::array<float, 3> WelcomeGameNameSizes{58, 58, 58};
    // Separate from the sizes above: a smaller size doesn't lower the height of 129.
    std::array<float, 3> WelcomeGameNameHeights{129, 129, 129};
    VerticalAlign WelcomeGameNameAlignment = VerticalAlign::CAP_LINE;
    float WelcomeHintSizeLandscape = 34;
    float WelcomeHintHeightPortrait = 0;
    float WelcomeHintHeightLandscape = 0;

    // Onboarding
    float OnboardingSkipWidthPortrait = 377;
    // Portrait and landscape have fields of their own, here and below. A pack whose word needs
    // more room in both must change both, starting from 377 and 250.
    float OnboardingSkipWidthLandscape = 250;
    float OnboardingSkipCharacterSpacing = 0;

    // Rules tutorials
    float TutorialTextLineSpacing = -4;
    float TutorialPageWidthLandscape = 1294;

    // Statistics
    float StreakWillBeLostLayoutGroupSpacing = 26;

    // End of game
    float EndGameRibbonFontSize = 170;
    // Size, position, curve and character spacing of the ribbon are four separate changes, so a
    // pack that reduces the size of 170 keeps position 62 and curve 16 unless it sets them too.
    float EndGameRibbonTextPositionY = 62;
    float EndGameRibbonTextCurve = 16;
    float EndGameRibbonCharacterSpacing = 0;
    float EndGamePerformanceTextCharacterSpacing = 0;
    float EndGameCaptionMarginPortrait = 12;  // between a round button and its caption
    float EndGameDailyButtonLineSpacing = -18;
    VerticalAlign EndGameNextChallengeButtonAlignment = VerticalAlign::CAP_LINE;
    // The two orientations start from different sizes, so one number given to both would also
    // remove the difference between 58 and 64.
    float EndGameNewGameButtonFontSizePortrait = 58;
    float EndGameNewGameButtonFontSizeLandscape = 64;
    int RestartEndGameFontSize = 50;
    bool RestartEndGameButtonShouldBeWithIcon = true;
    // No numbers are given here; the starting margins are those of a default Edges. A pack
    // replaces all sides at once.
    Edges PersonalRecordHeaderTextMargin;
    float PersonalRecordSpacing = 0;
    // Equal to the landscape size at first, but a change here doesn't carry over to it.
    float LevelUpFontSizePortrait = 114;
    float LevelUpFontSizeLandscape = 114;
    float LevelUpSpacing = 0;
    float SolStoriesAddToAlbumFontSize = 56;
    float SolStoriesAddToAlbumCharSpacing = -2;
    float SolStoriesLockedFontSize = 80;

    // Daily challenges
    int DailyChallengeButtonFontSize = 50;
    bool DailyChallengeButtonShouldBeWithIcon = true;

    // Journeys and collectibles
    float TokenExplanationTextFontSize = 96;
    float JourneyTokenExplanationLineSpace = -21.5f;
    VerticalAlign JourneyPlayLevelButtonVerticalAlignment = VerticalAlign::CAP_LINE;
    bool JourneyTutorialTextWrappingEnabled = true;
    float JourneyCompleteButtonsLineSpacing = 0;
    VerticalAlign GoToCollectiblesButtonVerticalAlignment = VerticalAlign::CAP_LINE;
    float JourneyCompleteLayoutGroupSpacing = 40;
    float JourneyCompleteTitleLayoutGroupSpacing = 10;
    float JourneyObjectiveExplanationLineSpace = 9;
    // Title and buttons of this window have separate sizes for each orientation, four in all: 90
    // and 90 for the title, 65 and 60 for the buttons.
    float JourneyLevelLossTitleFontSizePortrait = 90;
    float JourneyLevelLossTitleFontSizeLandscape = 90;
    float JourneyLevelLossTitleLineSpacing = -30;
    float JourneyLevelLossButtonTextFontSizePortrait = 65;
    float JourneyLevelLossButtonTextFontSizeLandscape = 60;
    float JourneyLevelLossButtonsLineSpacing = 0;
    VerticalAlign JourneyLevelLossTryAgainButtonVerticalAlignment = VerticalAlign::CAP_LINE;
    VerticalAlign JourneyLevelLossBackToMapButtonVerticalAlignment = VerticalAlign::CAP_LINE;
    float PreviousJourneyIsOverLayoutGroupSpacing = 20;
    float PreviousJourneyIsOverCollectedPostcardsLayoutGroupSpacing = 30;
    float PreviousJourneyIsOverTextLineSpacing = 0;
    float NextJourneyAvailableInTextLayoutGroupSpacing = 30;
    float CollectiblesToggleFontSize = 60;
    bool CollectiblesToggleHasShortLabel = false;  // where the full name of the albums is too long

    // Themes
    float ThemesTabButtonsFontSize = 50;
    float ThemesLevelLineFontSize = 56;

    // FreeCell movable-cards table
    float FreecellMovableCardsTableTitleFontSize = 60;
    float FreecellMovableCardsTableTitleLineSpacing = 0;

    // Further windows
    float MessageCharacterSpacing = 0;
    // Header and message start with the same sizes, 55 in portrait and 52 in landscape, yet each
    // has its own fields. To keep them alike, a pack has to change them in step.
    float SolStoriesIntroHeaderFontSizePortrait = 55;
    float SolStoriesIntroHeaderFontSizeLandscape = 52;
    float SolStoriesIntroMessageFontSizePortrait = 55;
    float SolStoriesIntroMessageFontSizeLandscape = 52;
    float SolStoriesIntroMessageHeightPortrait = 380;
    float SolStoriesIntroMessageHeightLandscape = 380;
    float SolStoriesFarewellMessageHeight = 324;
    // The same numbers as for the buttons of PreviousJourneyIsOver below, but kept apart, so each
    // window can be fitted alone.
    float JourneyCompleteButtonsFontSizePortrait = 60;
    float JourneyCompleteButtonsFontSizeLandscape = 55;
    float PreviousJourneyIsOverButtonsFontSizePortrait = 60;
    float PreviousJourneyIsOverButtonsFontSizeLandscape = 55;
    // Whole numbers only, as these two are int.
    int ThemesPreviewNotesPortraitFontSize = 70;
    int ThemesPreviewNotesLandscapeFontSize = 50;

    // No window reads these, so a change to them shows nowhere.
    float OptionHeaderFontSize = 65;
    float OptionHeaderCharacterSpacing = 0;
    float OptionDescriptionFontSize = 46;
    float OptionDescriptionLineSpacing = -29;
    bool IsAutoplayObviousMovesOptionHasLongText = false;
    float AutoplayObviousMovesOptionHeight = 300;
    float StreakWillBeLostWarningOptionHeight = 320;
    float FreecellShowSpaceNotificationOptionHeight = 0;
    bool SolvableGamesOnlyOptionInTwoLines = true;
    float SolvableGamesOnlyOptionHeight = 148;
    float MenuQuitAppButtonLeftOffset = 0;
    float MenuCollectiblesButtonLeftOffset = 0;
    int QuitAppTexxYPosition = 4;
    float PlayerPerformanceCharacterSpacing = 0;
    int PerformanceHeaderTextSize = 50;
    int StatisticsHeaderTextSizePortrait = 50;
    int StatisticsHeaderTextSizeLandscape = 50;
    float AchievementHeaderLineSpacing = -25;
    float StatsOtionsButtonFontSize = 66;
    VerticalAlign StatsOtionsButtonVerticalAlignment = VerticalAlign::CAP_LINE;
    VerticalAlign ThemesTabButtonsAlignment = VerticalAlign::CAP_LINE;
    float ThemesLineSpacing = -30;
    int PrivacyPolicyButtonsTextSize = 58;
    Edges PrivacyPolicyButtonsTextMargin;
    int MigrateDeviceButtonsTextSize = 64;
    float BottomMenuButtonsFontSizePortrait = 46;
    float BottomMenuButtonsFontSizeLandscape = 49;
    float MastersWayDifficultyFontSizePortrait = 46;
    float MastersWayDifficultyFontSizeLandscape = 42;
    float OnboardingTextLeftOffset = 16;
    float OnboardingTextTopOffset = -4;
    VerticalAlign WelcomeHeaderAlignment = VerticalAlign::CAP_LINE;
    float PlayModeInStatsScreenFontSize = 52;
    float WhatsNewMessageFontSize = 90;
    int DefaultCharacterSpacing = -2;
};
