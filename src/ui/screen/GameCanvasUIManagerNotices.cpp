// Messages that come and go, the journey banner, and the screen's language.
#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Span.h"
#include "localization/CurrentLocalization.h"
#include "localization/LocalizationText.h"
#include "modes/journeys/JourneysManager.h"
#include "runtime/draw/Image.h"
#include "runtime/text/Text.h"
#include "tutorials/windows/onboarding/OnboardingUiManager.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Paint.h"
#include "ui/screen/GameCanvasUIManager.h"

namespace {

constexpr float FREECEL_NOTIFICATION_PADDING_FROM_MENU_BAR = 20;
constexpr float JOURNEY_LEVEL_OBJECTIVE_BANNER_DURATION_IN_SECONDS = 3;
// Limits for the width of a message, in canvas units. A short text still gets a box of 300, a long
// one no more than 980.
constexpr float NARROWEST_NOTIFICATION = 300, WIDEST_NOTIFICATION = 980;
constexpr float GAP_ABOVE_SPEECH = 24;

const AllElementsForUIFromInspector& Design() { return *Registry().InspectorData; }

}  // namespace

// A short message.

void GameCanvasUIManager::SetNotificationAlpha(float alpha) {
    notificationText->SetAlpha(alpha);
    notificationBgImage->SetAlpha(alpha);
}

// Sizes the message to its text and finds its height above the parent. With side margins of 46
// each, a text 500 wide gives 500 + 92 + 2 = 594, while one 100 wide would give 194 and is raised
// to 300. The text must already be set, since its size is measured here.
void GameCanvasUIManager::FitNotification() {
    const LayoutGroup& frame = *notificationRT->Get<LayoutGroup>();
    const float width = notificationText->PreferredSize(-1).x + frame.margins.left + frame.margins.right;
    notificationRT->Rect().SetWidth(std::clamp(width + 2, NARROWEST_NOTIFICATION, WIDEST_NOTIFICATION));

    const Singletons& registry = Registry();
    // Measured from the message's parent, which already stands at the normal height. Only portrait
    // adds the room for a banner.
    float y = isLandscape ? 0 : registry.UIManager->GetBottomOffsetForAdBanner();
    // Zid's buttons are where messages appear, so those lie above his speech.
    if (const auto* lessons = registry.OnboardingUiManager.get()) {
        const Area speech = lessons->GetObject().Find("Bubble")->Rect().WorldArea();
        // The upper left corner of the speech bubble in world coordinates. It has to be converted
        // to the parent's coordinates before it can be compared with y.
        const Vector2 top{speech.x, speech.y + speech.height};
        // The larger value wins, so the speech can only push the message up. With the bubble's top
        // at 210 and a banner of 150, y becomes 234.
        y = std::max(y, notificationRT->Parent()->Rect().FromWorld(top).y + GAP_ABOVE_SPEECH);
    }
    notificationRT->Rect().SetY(y);
}

// Sets the full alpha again, because a timed message that faded out leaves it near 0. The text
// comes before FitNotification, which measures it.
void GameCanvasUIManager::ShowNotification(const std::string& textToDisplay) {
    SetNotificationAlpha(notificationAlpha);
    CorvelCommon::ChangeText(notificationText, textToDisplay);
    FitNotification();
    _isNotificationCurrentlyShown = true;
    notificationRT->SetActive(true);
}

// The text is taken by value, since the routine goes on after the caller's string may be gone.
Routine GameCanvasUIManager::ShowTimedNotification(std::string textToDisplay) {
    ShowNotification(textToDisplay);
    // The fade is part of the whole duration. With 3 seconds in all and a fade of 0.5, the text
    // would stand still for 2.5.
    co_await Seconds(Design().notificationDuration - Design().notificationFadeOutDuration);
    for (const Span span(Design().notificationFadeOutDuration); !span.IsOver();) {
        SetNotificationAlpha(1 - span.Progress());
        co_await NextFrame();
    }
    HideNotification();
}

// Only switches the message off. A ShowTimedNotification that is still waiting isn't stopped by
// this and will hide the message once more at its end.
void GameCanvasUIManager::HideNotification() {
    _isNotificationCurrentlyShown = false;
    notificationRT->SetActive(false);
}

// The short message disappears at once, while the Freecell explanation fades. Its flag is cleared
// only after the fade, so until then it still counts as shown.
Routine GameCanvasUIManager::StopShowingAllNotifications() {
    HideNotification();
    if (!_isFreecellExplanationCurrentlyShown) co_return;
    co_await CorvelCommon::FadeCanvasGroup(freecellExplanationCanvasGroup,
                                           Design().notificationFadeOutDuration, 1, 0, 0);
    _isFreecellExplanationCurrentlyShown = false;
    freecellExplanationRT->SetActive(false);
}

// Why a group of cards can't move.

void GameCanvasUIManager::PlaceFreecellExplanation() {
    // The place of the explanation's lower edge. In portrait, with a bar of 168 and no banner, it
    // stands at 168 + 20 = 188.
    float below = menuBar.menuBarRT->Rect().Height() + Registry().UIManager->GetBottomOffsetForAdBanner();
    // In landscape the autocomplete button stands right above the menu bar.
    if (isLandscape && IsAutoCompleteShown()) {
        const Rectangle& button = autoCompleteAreaRT->Rect();
        // The area's position is that of its middle, so half its height leads to its top. At y 300
        // and a height of 118 that is 359, which puts the explanation at 379.
        below = button.Position().y + 0.5f * button.Height();
    }
    freecellExplanationRT->Rect().SetY(below + FREECEL_NOTIFICATION_PADDING_FROM_MENU_BAR);
}

void GameCanvasUIManager::ShowFreecellExplanation() {
    // An earlier fade has left the alpha at 0, so it is restored before the box is switched on.
    freecellExplanationCanvasGroup->SetAlpha(1);
    PlaceFreecellExplanation();
    _isFreecellExplanationCurrentlyShown = true;
    freecellExplanationRT->SetActive(true);
}

Routine GameCanvasUIManager::ShowTimedFreecellExplanation() {
    ShowFreecellExplanation();
    // As with the short message, the fade counts as part of the duration.
    co_await Seconds(Design().freecellExplanationDuration - Design().notificationFadeOutDuration);
    co_await CorvelCommon::FadeCanvasGroup(freecellExplanationCanvasGroup,
                                           Design().notificationFadeOutDuration, 1, 0, 0);
    _isFreecellExplanationCurrentlyShown = false;
    freecellExplanationRT->SetActive(false);
}

// The journey banner.

void GameCanvasUIManager::ShowJourneyBanner() {
    // Starts over, whatever state an earlier banner is in. The movement and the fades of a lift
    // are routines of their own, so they are stopped along with the lift itself; otherwise they
    // would go on moving and fading the new banner.
    _journeyBanner.Stop();
    if (_journeyBannerLift) {
        StopJourneyBannerLifting();
        _journeyBannerLift.Stop();
    }
    _journeyBanner = Start(RunJourneyBanner(Registry().JourneysManager->GetCurrentJourneyLevelNumberText()));
}

// Shows the banner, waits and then lifts it. An earlier lift has carried the banner up to the
// stats bar, so it is first put back in its place. The texts are written on every showing, because
// ChangeLanguage empties them.
Routine GameCanvasUIManager::RunJourneyBanner(int levelNumber) {
    journeyBannerRT->Rect().SetPosition(journeyBannerPosition);
    SetOpacityOfJourneyObjectiveText(0);
    // Not waited for, so the half second of fading in is part of the 3 seconds below, and the
    // banner stands at full strength for about 2.5.
    Start(CorvelCommon::FadeCanvasGroup(journeyBannerContainerCanvasGroup, 0.5f, 0, 1, 0));
    journeyBannerContainerGO->SetActive(true);
    journeyBannerTransparentPanelGO->SetActive(true);
    const BaseLocalization& texts = *CurrentLocalization();
    CorvelCommon::ChangeText(journeyBannerTitle, texts.LevelObjective);
    journeyBannerObjectiveText->SetText(texts.JourneyLevelObjectiveExplanation(true));
    CorvelCommon::ChangeText(journeyBannerCurrentLevelText, texts.JourneyLevelNumber(levelNumber));
    co_await Seconds(JOURNEY_LEVEL_OBJECTIVE_BANNER_DURATION_IN_SECONDS);
    StartLifting();
}

// Stopping the routine cuts the waiting short. Without that it would ask for a lift of its own
// later.
void GameCanvasUIManager::LiftJourneyBannerFromClick() {
    _journeyBanner.Stop();
    StartLifting();
}

void GameCanvasUIManager::StartLifting() {
    // Both the end of the waiting time and a tap lead here, and only the first of them starts a
    // lift.
    if (!_journeyBannerLift) _journeyBannerLift = Start(LiftJourneyBanner());
}

// Flies the banner from its place to the journey stats bar while it fades out and the stats there
// fade in. The parts run side by side, and their handles are kept so that StopJourneyBannerLifting
// can end them.
Routine GameCanvasUIManager::LiftJourneyBanner() {
    constexpr float LIFT = 1.5f;
    UiManager& ui = *Registry().UIManager;
    ui.JourneyBannerLifted();
    _journeyBannerLiftParts.clear();
    // The panel covers the whole screen and takes taps, so it goes at the start of the flight and
    // not at its end.
    journeyBannerTransparentPanelGO->SetActive(false);
    ui.PlaySFX(SoundableActions::JOURNEY_BANNER_ANIMATION);
    const StatsBarUiConnector& stats = elementsBehindBoard;
    Rectangle& banner = journeyBannerRT->Rect();
    // The stats bar belongs to a different root than the banner, so its place is carried over by
    // way of world coordinates.
    const Vector2 destination = RT->Rect().FromWorld(stats.journeyStatsBarRT->Rect().WorldPosition());
    const Vector2 size = banner.Size();
    const auto start = [this](Routine part) { _journeyBannerLiftParts.push_back(Start(std::move(part))); };
    // The start and end sizes are the same, so only the position changes.
    start(CorvelCommon::MoveObjectLocalPositionWhileChangingRectWidthAndHeightAndRotation(
        journeyBannerRT, LIFT, banner.LocalPosition().Flat(), destination, size.x, size.x, size.y, size.y, {},
        {}));
    start(CorvelCommon::FadeCanvasGroup(journeyBannerContainerCanvasGroup, LIFT, 1, 0, 0));
    start(CorvelCommon::FadeCanvasGroup(stats.journeyRestrictionCountdownCanvasGroup, 1, 0, 1, 1));
    start(CorvelCommon::FadeText(stats.journeyLevelObjectiveText, 1, 0, 1, 1));
    start(CorvelCommon::FadeImage(stats.journeyQuestionMark, 1, 0, 1, 1));
    // 3.5 seconds in all, longer than the flight of 1.5. The container is switched off only then,
    // and until then StartLifting sees a lift under way.
    co_await Seconds(LIFT + 2);
    journeyBannerContainerGO->SetActive(false);
}

// Stops the parts but not LiftJourneyBanner itself, which ShowJourneyBanner stops separately. The
// stopped handles stay in the list until the next lift clears it.
void GameCanvasUIManager::StopJourneyBannerLifting() {
    for (Running& part : _journeyBannerLiftParts) part.Stop();
}

// The language.

namespace {

void SetText(const Ref<Text>& field, const std::string& text, FontType font, FontMaterialType material) {
    CorvelCommon::SetTextField(field, {text, font, material});
}

void SetLabel(const Ref<Text>& field, const std::string& text, FontType font) {
    CorvelCommon::SetAlignText(field);
    CorvelCommon::SetTextField(field, {text, font, false});
}

void ChangeLanguageOf(const MenuBarUiConnector& menu, bool isLandscape, const BaseLocalization& texts) {
    // The pairs refer to the strings of the localization without copying them, so they are good
    // only as long as texts is.
    const std::pair<Ref<Text>, const std::string&> labels[] = {{menu.gamesText, texts.GameButton},
                                                               {menu.playText, texts.NewButton},
                                                               {menu.magicText, texts.MagicWandButton},
                                                               {menu.hintText, texts.HintButton},
                                                               {menu.undoText, texts.UndoButton}};
    for (const auto& [field, text] : labels) {
        CorvelCommon::SetAlignText(field);
        SetText(field, text, FontType::FOURTH, FontMaterialType::STRONG_OUTLINE);
    }
    menu.gamesText->SetCharacterSpacing(texts.GamesButtonCharacterSpacing);
    // In portrait the spacing given when the buttons were built stays. In landscape each language
    // sets its own gap between icon and label.
    if (!isLandscape) return;
    for (const Ref<LayoutGroup>& group : menu.ButtonLayoutGroups()) {
        group->spacing.y = texts.MenuBarLabelSpacingLandscape;
        group->Changed();
    }
}

// Gives the fields their fonts and leaves the values empty. RefreshTimeMovesAndScore has to
// follow, as it does in ChangeLanguage.
void ChangeLanguageOf(const StatsBarUiConnector& stats, bool isLandscape, const BaseLocalization& texts) {
    constexpr FontMaterialType OUTLINED = FontMaterialType::STRONG_OUTLINE_STATS_BAR;
    for (const Ref<Text>& field : {stats.scoreText, stats.vegasCumulativeScoreText, stats.movesText}) {
        SetText(field, "", FontType::FOURTH, OUTLINED);
        // In portrait they are numbers alone, which every language reads from the left.
        if (!isLandscape) field->SetRightToLeft(false);
    }
    CorvelCommon::SetTextField(stats.timeText, {"", FontType::FOURTH, true});
    SetText(stats.journeyLevelObjectiveText, "", FontType::PRIMARY, OUTLINED);
    SetText(stats.journeyLevelRestrictionCountdownValue, "", FontType::PRIMARY, OUTLINED);
    // Landscape ends here, because the badge and the labels above the numbers are built in
    // portrait only and their references are empty.
    if (isLandscape) {
        stats.timeText->SetFontSize(static_cast<float>(texts.StatsBarLandscapeFontSize));
        return;
    }
    SetLabel(stats.playModeBadgeText, "", FontType::FOURTH);
    for (const auto& [label, text] :
         {std::pair(stats.scoreLabel, texts.Score),
          std::pair(stats.vegasCumulativeScoreLabel, texts.VegasScorePortrait),
          std::pair(stats.movesLabel, texts.Moves), std::pair(stats.timeLabel, texts.Time)}) {
        SetText(label, text, FontType::FOURTH, FontMaterialType::DEFAULT);
    }
}

void ChangeLanguageOfAutoComplete(const GameCanvasView& view, const BaseLocalization& texts) {
    const Ref<Text>& button = view.autoCompleteDefaultButtonText;
    SetLabel(button, texts.AutoComplete, FontType::FOURTH);
    button->SetCharacterSpacing(texts.AutoCompleteButtonCharacterSpacing);
    button->SetMargins({0, 0, texts.AutoCompleteButtonTextTopMargin, 0});
    // The small button exists only in landscape.
    if (!view.isLandscape) return;
    const Ref<Text>& small = view.autoCompleteButtonLandscapeSpiderText;
    CorvelCommon::SetTextField(small, {texts.AutoCompleteForSmallButton, FontType::FOURTH, false});
    small->SetCharacterSpacing(texts.AutoCompleteButtonCharacterSpacing);
    small->SetMargins({0, 0, texts.AutoCompleteSmallButtonTextTopMargin, 0});
}

void ChangeLanguageOfFreecellExplanation(const GameCanvasView& view, const BaseLocalization& texts) {
    const Ref<Text>& text = view.freecellExplanationText;
    SetLabel(text, texts.FreecellExplanationThereAreNotEnoughEmptySpacesForThisMove, FontType::PRIMARY);
    // Must come after SetLabel, which sets an alignment of its own.
    text->SetAlign(kit::ReadingStart(), VerticalAlign::MIDLINE);
    text->SetLineSpacing(texts.FreecellEplanationTextLineSpacing);
    view.freecellExplanationTextRT->Rect().SetPosition(texts.FreecellExplanationTextPostion);

    const Ref<Text>& button = view.freecellExplanationButtonText;
    SetLabel(button, texts.FreecellExplanationButtonText, FontType::PRIMARY);
    // Keeps the horizontal alignment that SetLabel has just set and changes the vertical one
    // alone.
    button->SetAlign(button->Horizontal(), texts.FreecellReadMoreVerticalAlignment);
    view.freecellExplanationButtonRT->Rect().SetPosition(texts.FreecellReadMorePosition);
}

}  // namespace

// Applies the current language to a screen that is already built, with no need to build it again.
// Several helpers empty the fields they style, so the refresh of time, moves and score has to stay
// at the end.
void GameCanvasUIManager::ChangeLanguage() {
    const BaseLocalization& texts = *CurrentLocalization();
    ChangeLanguageOf(menuBar, isLandscape, texts);
    ChangeLanguageOf(elementsBehindBoard, isLandscape, texts);
    ChangeLanguageOfAutoComplete(*this, texts);
    ChangeLanguageOfFreecellExplanation(*this, texts);
    // Only the font is prepared here. RunJourneyBanner writes the words when a banner is shown.
    for (const Ref<Text>& field :
         {journeyBannerTitle, journeyBannerObjectiveText, journeyBannerCurrentLevelText}) {
        SetText(field, "", FontType::PRIMARY, FontMaterialType::DEFAULT);
    }
    SetText(mwUiManager->noAvailableMWMovesMessageText, texts.ThereArentAnyHelpfulMoves, FontType::PRIMARY,
            FontMaterialType::DEFAULT);
    // The menu bar's font has the letters of the current language.
    notificationText->SetFont(texts.LanguageSetup.MenuBarFont.fontAsset);
    notificationText->SetRightToLeft(!kit::ReadsFromLeft());
    RefreshTimeMovesAndScore();
}
