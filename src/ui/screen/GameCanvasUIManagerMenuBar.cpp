// The menu bar and the autocomplete button.
#include "ads/MonetizationManager.h"
#include "assist/MagicWandMode.h"
#include "board/SoundableActions.h"
#include "board/views/StockUIConnector.h"
#include "core/Constants.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "core/tables/Dictionaries.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Scene.h"
#include "runtime/text/Text.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/UiManager.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/windowing/WindowManager.h"

namespace {

constexpr float COMPACT_LANDSCAPE_MENU_BAR_HEIGHT = 120.0f;
// Portrait heights of the autocomplete area, measured from the bottom of the screen. Games with
// long piles get the button 80 units lower. Landscape takes its heights from BarSize instead.
constexpr float AUTOCOMPLETE_Y_POSITION_PORTRAIT_DEFAULT = 610;
constexpr float AUTOCOMPLETE_Y_POSITION_PORTRAIT_LONG_PILES_GAMES = 530;
// Without the wand the bar needs room for four buttons instead of five, so its picture becomes 94
// units shorter in portrait and 96 in landscape.
constexpr float MENU_BAR_BG_LENGTH_WITH_MW_PORTRAIT = 1070, MENU_BAR_BG_LENGTH_WITHOUT_MW_PORTRAIT = 976;
constexpr float MENU_BAR_BG_LENGTH_WITH_MW_LANDSCAPE = 1070, MENU_BAR_BG_LENGTH_WITHOUT_MW_LANDSCAPE = 974;
constexpr float PATTERN_BACKGROUND_ALPHA = 0.6f;
// The wand's round button, with its glow and its counter, sticks out above the bar.
constexpr float WAND_ABOVE_MENU_BAR = 60;

// How the landscape bar is drawn, with labels or without.
struct BarSize {
    // topMargin pushes the icons down inside the button groups. autoCompleteY is where the
    // autocomplete area rests above a bar of this height.
    float height, topMargin, autoCompleteY;
};
constexpr BarSize COMPACT{COMPACT_LANDSCAPE_MENU_BAR_HEIGHT, 14, 270};
constexpr BarSize FULL{Constants::FULL_LANDSCAPE_MENU_BAR_HEIGHT, 0, 300};

}  // namespace

// Prepares the bar while it is invisible and leaves it at alpha 0, so a caller has to bring it
// back. Fades and slides that are still running are stopped first, since they would go on writing
// the alpha and the position set here. The position comes last, after the end of the frame,
// because a hidden bar's place depends on the height that ToggleCompactMenu sets.
Routine GameCanvasUIManager::SetUpMenuBar() {
    _barsFade.Stop();
    _menuBarFade.Stop();
    _menuBarSlide.Stop();
    menuBar.menuBarCanvasGroup->SetAlpha(0);
    ShowMenuBarWand();
    // A bar already marked as compact stays compact, even when the option doesn't ask for it. In
    // portrait the result has no effect, since ToggleCompactMenu returns at once.
    const bool isCompact =
        Registry().OptionsManager->CompactLandscapeMenu == CompactMenuMode::COMPACT_ON || IsCompactLandscape;
    ToggleCompactMenu(isCompact ? CompactMenuMode::COMPACT_ON : CompactMenuMode::DEFAULT);
    co_await EndOfFrame();
    SetMenuBarPosition();
}

// Shows or hides the wand in the bar and fits the bar's length to it. The other buttons aren't
// moved here; SetMenuBarButtonsPoistions does that and asks the same question of GameManager, so
// both are needed when the answer changes.
void GameCanvasUIManager::ShowMenuBarWand() {
    const GameManager& manager = *Registry().GameManager;
    const bool mwAvailable = manager.IsMagicWandAvailable(MagicWandMode::MENU_BAR);
    menuBar.magicTransform->SetActive(mwAvailable);
    if (mwAvailable) {
        menuBar.magicWandButtonUiConnector->SetCounter(manager.GetMenuBarMagicWandsAvailableCount());
    }
    SetMenuBarLength(mwAvailable);
}

// Changes the picture only. The bar's own rectangle keeps its width, so the buttons, which are
// placed from its middle, don't shift.
void GameCanvasUIManager::SetMenuBarLength(bool mwAvailable) {
    const float length = isLandscape   ? mwAvailable ? MENU_BAR_BG_LENGTH_WITH_MW_LANDSCAPE
                                                     : MENU_BAR_BG_LENGTH_WITHOUT_MW_LANDSCAPE
                         : mwAvailable ? MENU_BAR_BG_LENGTH_WITH_MW_PORTRAIT
                                       : MENU_BAR_BG_LENGTH_WITHOUT_MW_PORTRAIT;
    menuBar.menuBarBgImage->Rect().SetWidth(length);
}

// Places the buttons by their distance from the middle of the bar. Each table has the right-handed
// row first and the left-handed one second, with the order of the buttons reversed. A left-handed
// player without the wand gets games at 322 and undo at -322.
void GameCanvasUIManager::SetMenuBarButtonsPoistions() {
    const Singletons& registry = Registry();
    struct Places {
        float games, play, hint, undo;
    };
    // clang-format off
    constexpr Places WITH_WAND[]    = {{-400, -200,  200,  400}, {400, 200, -200, -400}};
    // With the wand, the stretch between -200 and 200 is left free for it. Without it, the four
    // buttons spread out evenly, a little over 210 units apart.
    constexpr Places WITHOUT_WAND[] = {{-320,  -99,  112,  324}, {322, 104, -112, -322}};
    // clang-format on
    const int hand = registry.OptionsManager->IsRightHanded ? 0 : 1;
    const Places& places = registry.GameManager->IsMagicWandAvailable(MagicWandMode::MENU_BAR)
                               ? WITH_WAND[hand]
                               : WITHOUT_WAND[hand];
    menuBar.gamesTransform->Rect().SetX(places.games);
    menuBar.playTransform->Rect().SetX(places.play);
    menuBar.hintTransform->Rect().SetX(places.hint);
    menuBar.undoTransform->Rect().SetX(places.undo);
    menuBar.magicTransform->Rect().SetPosition(mwUiManager->GetMenuBarMagicWandButtonPosition());
}

Vector2 GameCanvasUIManager::GetMenuBarContainerAnchoredPosition() const {
    return {0, Registry().UIManager->GetBottomOffsetForAdBanner()};
}

// Gives the bar's place inside its container: y is 0 while it is shown, and far enough down to
// leave the screen while it is hidden. With the container 150 units above the screen's foot and a
// bar 168 high, the hidden y is -150 - 168 - 60 = -378. The x is kept as it is.
Vector2 GameCanvasUIManager::GetMenuBarAnchoredPosition() const {
    const Rectangle& bar = menuBar.menuBarRT->Rect();
    const UiManager& ui = *Registry().UIManager;
    if (!ui.GameCanvasUiData.IsBottomMenuHidden) return {bar.Position().x, 0};
    // The bar's container stands above the room for a banner, which may be empty, and above the phone's own
    // bar.
    const float foot = menuBar.menuBarContainerRT->Rect().WorldPosition().y / ui.GetGameCanvasScale();
    return {bar.Position().x, -foot - bar.Height() - WAND_ABOVE_MENU_BAR};
}

bool GameCanvasUIManager::IsMenuBarPresent() const {
    return _areBarsShown && !Registry().UIManager->GameCanvasUiData.IsBottomMenuHidden;
}

// The container goes first, because the place of a hidden bar is worked out from the container's
// position on the screen.
void GameCanvasUIManager::SetMenuBarPosition() {
    menuBar.menuBarContainerRT->Rect().SetPosition(GetMenuBarContainerAnchoredPosition());
    menuBar.menuBarRT->Rect().SetPosition(GetMenuBarAnchoredPosition());
}

void GameCanvasUIManager::SetMenuBarBgOpacity() {
    if (isLandscape) return;
    menuBar.menuBarBgImage->SetAlpha(
        Registry().UIManager->IsPatternTypeBackground() ? PATTERN_BACKGROUND_ALPHA : 1);
}

void GameCanvasUIManager::ToggleMenuBar() {
    _menuBarSlide.Stop();
    // A reference, so the flip below changes the stored flag itself. IsMenuBarPresent,
    // GetMenuBarAnchoredPosition and SlideMenuBar all read that flag and must see the new value.
    bool& isHidden = Registry().UIManager->GameCanvasUiData.IsBottomMenuHidden;
    isHidden = !isHidden;
    // Taps are switched at once, not at the end of the slide, so a bar on its way out no longer
    // reacts.
    menuBar.menuBarCanvasGroup->SetTakesTaps(IsMenuBarPresent());
    _menuBarSlide = Start(SlideMenuBar(GetMenuBarAnchoredPosition()));
}

// Expects the hidden flag to be flipped already, since it picks the direction of the fade. The
// slide begins wherever the bar is now, so a second toggle halfway turns it around without a jump.
Routine GameCanvasUIManager::SlideMenuBar(Vector2 target) {
    const Vector2 origin = menuBar.menuBarRT->Rect().Position();
    const bool isHidden = Registry().UIManager->GameCanvasUiData.IsBottomMenuHidden;
    const float alpha = GetMenuAndStatsBarAlpha();
    // The fade of a show request is left running, since the other bars still need it; this fade outlasts it.
    _menuBarFade.Stop();
    _menuBarFade =
        Start(CorvelCommon::FadeCanvasGroup(menuBar.menuBarCanvasGroup, bottomMenuAnimationDuration,
                                            isHidden ? alpha : 0, isHidden ? 0 : alpha, 0));
    co_await CorvelCommon::MoveRTWithEasing(menuBar.menuBarRT, origin, target - origin,
                                            bottomMenuAnimationDuration, Easing(Ease::OUT_QUADRATIC));
    // Ends exactly on the target, whatever rounding the steps of the movement left behind.
    menuBar.menuBarRT->Rect().SetPosition(target);
}

// Runs until it is stopped and moves the bar when the room needed for a banner has changed since
// the last placement. It checks only during an unfinished game with no window open and a banner on
// show.
Routine GameCanvasUIManager::WatchMenuBarPosition() {
    co_await Seconds(10);
    while (true) {
        const Singletons& registry = Registry();
        if (registry.Game && registry.Game->GameState != SolitaireGameState::GAME_FINISHED &&
            !registry.WindowManager->AreAnyWindowsOpen() && registry.MonetizationManager->IsBannerAdShown()) {
            const Vector2 away =
                menuBar.menuBarContainerRT->Rect().Position() - GetMenuBarContainerAnchoredPosition();
            // Compares the squared distance, so 1e-10 means a shift of 0.00001 units. Rounding
            // noise below that doesn't cause a new placement.
            if (away.x * away.x + away.y * away.y >= 1e-10f) SetMenuBarPosition();
        }
        co_await Seconds(5);
    }
}

// The compact bar of the landscape screen.

void GameCanvasUIManager::ToggleCompactMenu(CompactMenuMode compactMenuMode) {
    // Portrait has no compact bar, and IsCompactLandscape keeps its earlier value there.
    if (!isLandscape) return;
    IsCompactLandscape = compactMenuMode == CompactMenuMode::COMPACT_ON;
    const BarSize& size = IsCompactLandscape ? COMPACT : FULL;
    menuBar.menuBarBgImage->SetSprite(IsCompactLandscape ? compactMenuBarBgSprite : fullMenuBarBgSprite);
    menuBar.menuBarRT->Rect().SetHeight(size.height);
    for (const Ref<LayoutGroup>& group : menuBar.ButtonLayoutGroups()) {
        group->margins = {0, 0, size.topMargin, 0};
        group->Changed();
    }
    // The button follows the top of the bar: 270 above a compact one, 300 above a full one.
    autoCompleteAreaRT->Rect().SetY(size.autoCompleteY);
    for (const Ref<Object>& label : menuBar.menuButtonsTextsGO) label->SetActive(!IsCompactLandscape);
    // Laid out once at the end, when the height, the margins and the hidden labels are all in
    // place.
    GetScene().LayOut(*menuBar.menuBarContainerRT);
}

// Settings.

void GameCanvasUIManager::SetBottomMenuPositionAfterLockMenuOptionChange(bool) {
    // The new value of the option is ignored: either way the bar comes back. The flag must be
    // cleared before the position is asked for, since only then is y 0.
    _menuBarSlide.Stop();
    Registry().UIManager->GameCanvasUiData.IsBottomMenuHidden = false;
    menuBar.menuBarRT->Rect().SetPosition(GetMenuBarAnchoredPosition());
    // A bar that slid away has also faded. While a menu hides it, closing that menu shows it.
    _menuBarFade.Stop();
    menuBar.menuBarCanvasGroup->SetTakesTaps(IsMenuBarPresent());
    if (IsMenuBarPresent()) menuBar.menuBarCanvasGroup->SetAlpha(GetMenuAndStatsBarAlpha());
}

void GameCanvasUIManager::AdjustRelevantComponentsAfterMagicWandOptionChange(bool) {
    ShowMenuBarWand();
    SetMenuBarButtonsPoistions();
    Start(mwUiManager->ShowOrHideStandaloneMWButtonAsNeeded(false));
}

// Autocomplete.

bool GameCanvasUIManager::ShouldUseSpiderAutoCompleteButton() const {
    const auto& game = Registry().Game;
    // The small button is built in landscape only, so the orientation has to be part of this test.
    // Without a game the default button is used.
    return isLandscape && game && game->Rules->MovingCardToFoundationRule == MovingCardToFoundationRule::AUTO;
}

const Ref<Object>& GameCanvasUIManager::AutoCompleteButton() const {
    return ShouldUseSpiderAutoCompleteButton() ? autoCompleteButtonLandscapeSpiderRT
                                               : autoCompleteDefaultButtonRT;
}

bool GameCanvasUIManager::IsAutoCompleteShown() const { return autoCompleteAreaRT->IsActive(); }

// Does nothing if the area is already in the wanted state, so repeated calls don't replay the
// sound or the animation. The area is switched before the stock and the Freecell explanation are
// adjusted, because both look at IsAutoCompleteShown.
void GameCanvasUIManager::ShowAutoComplete(bool showAutoComplete, bool showWithAnimation) {
    if (IsAutoCompleteShown() == showAutoComplete) return;
    const Singletons& registry = Registry();
    autoCompleteAreaRT->SetActive(showAutoComplete);
    if (showAutoComplete) {
        CorvelCommon::SetAlignText(autoCompleteDefaultButtonText);
        if (IsPortrait()) {
            // Without data for a current game the default height of 610 is used.
            const auto& data = registry.GameManager->CurrentGameData;
            autoCompleteAreaRT->Rect().SetY(
                data && Dictionaries::GamesDictionary()[data->SolitaireType].HasLongPiles
                    ? AUTOCOMPLETE_Y_POSITION_PORTRAIT_LONG_PILES_GAMES
                    : AUTOCOMPLETE_Y_POSITION_PORTRAIT_DEFAULT);
        }
    }
    if (showWithAnimation) {
        if (showAutoComplete) registry.UIManager->PlaySFX(SoundableActions::SHOW_AUTOCOMPLETE_BUTTON);
        // The button starts at size zero, from which AppearAutoCompleteButton lets it grow to 1.
        AutoCompleteButton()->Rect().SetScale({0, 0, 1});
        StopAutoCompleteAppearing();
        _autoCompleteAppear = Start(AppearAutoCompleteButton());
    }
    ShowStockUnderAutoCompleteButton();
    PlaceFreecellExplanation();
}

// The small landscape button takes the place of the stock, so exactly one of the two is visible.
// The first test also guarantees that there is a game, which the rest of the line relies on.
void GameCanvasUIManager::ShowStockUnderAutoCompleteButton() {
    const auto& game = Registry().Game;
    if (!ShouldUseSpiderAutoCompleteButton() || !game->Stock || !game->Stock->UIConnector()) return;
    game->Stock->UIConnector()->GetObject().SetActive(!IsAutoCompleteShown());
}

void GameCanvasUIManager::StopAutoCompleteAppearing() {
    _autoCompleteAppear.Stop();
    _autoCompleteScale.Stop();
    // A stopped routine never reaches its own last line. Were the flag left set,
    // BounceAutoCompleteButton would refuse to run until the next appearance had finished.
    _isAutocompleteAppearInProcess = false;
}

Routine GameCanvasUIManager::AppearAutoCompleteButton() {
    constexpr float DURATION = 0.4f;
    _isAutocompleteAppearInProcess = true;
    _autoCompleteScale = Start(CorvelCommon::ChangeScaleGradually(AutoCompleteButton(), DURATION, 1, 1,
                                                                  Easing(Ease::OUT_QUADRATIC)));
    co_await Seconds(DURATION);
    _isAutocompleteAppearInProcess = false;
}

Routine GameCanvasUIManager::BounceAutoCompleteButton() {
    // A bounce and the growing both change the button's scale, so a bounce is skipped while the
    // button grows. It is also skipped while the button is hidden or another bounce is under way.
    if (!IsAutoCompleteShown() || _isAutocompleteAppearInProcess || _autoCompleteBounce) co_return;
    _autoCompleteBounce = Start(CorvelCommon::BounceRT(AutoCompleteButton(), 2, 1, 0.15f, Ease::LINEAR));
    co_await _autoCompleteBounce;
}
