// The views of a game, what its screen shows, its end.
#include "ads/MonetizationManager.h"
#include "assist/MagicWandMode.h"
#include "board/AudioManager.h"
#include "board/ObjectPoolManager.h"
#include "board/layouts/BaseLayoutManager.h"
#include "board/movement/MovementManager.h"
#include "board/views/CardUIConnector.h"
#include "board/views/CellUIConnector.h"
#include "board/views/FoundationUIConnector.h"
#include "board/views/PileUIConnector.h"
#include "board/views/StockUIConnector.h"
#include "board/views/WasteUIConnector.h"
#include "core/AppData.h"
#include "core/Singletons.h"
#include "core/common/Lists.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "core/tables/Dictionaries.h"
#include "endgame/EndGameAnimationName.h"
#include "endgame/InGameStatistics.h"
#include "engine/cards/Cell.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"
#include "localization/CurrentLocalization.h"
#include "modes/journeys/JourneyLevelLossReason.h"
#include "modes/journeys/JourneysManager.h"
#include "modes/windows/journeys/map/JourneyMapUiManager.h"
#include "runtime/base/Chance.h"
#include "runtime/scene/Object.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "tutorials/windows/onboarding/OnboardingUiManager.h"
#include "ui/device/MobileTechManager.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/screen/NotificationType.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr float END_GAME_SCREEN_DELAY = 0.3f;
constexpr auto END_GAME_ANIMATIONS_ORDER_AFTER_INSTALL = std::to_array<EndGameAnimationName>(
    {EndGameAnimationName::EIFEL, EndGameAnimationName::HEART, EndGameAnimationName::GHOST,
     EndGameAnimationName::STAR2, EndGameAnimationName::BUTTERFLY, EndGameAnimationName::BIKE,
     EndGameAnimationName::ROCKET});
// GetEndGameAnimation avoids this many of its latest results when it draws at random.
constexpr int REMEMBERED_END_GAME_ANIMATIONS = 5;
// Limits the random draws, so the search ends even when every candidate is among the remembered
// ones.
constexpr int DRAWS_OF_END_GAME_ANIMATION = 49;

// The screen is looked up at each use and may be null, so callers test the result and skip their
// update without it.
GameCanvasUIManager* GameScreen() { return Registry().GameCanvasUIManager.get(); }

}  // namespace

// --- A game comes and goes

void UiManager::InitializeForGame(BaseGameController* game, LayoutFactory layoutClass) {
    // Turns the bare pointer into shared ownership, so the controller must already be held by a
    // shared_ptr; otherwise shared_from_this throws. The hub keeps the controller alive until
    // another one is assigned.
    _game = game->shared_from_this();
    _continuesAutocomplete = false;
    _movementManager = Registry().MovementManager;
    // The assignment destroys the layout manager of the previous game, so no pointer to that one
    // may be used from here on.
    _layoutManager = layoutClass();
    _layoutManager->Initialize();
    if (_movementManager) _movementManager->InitializeForNewGame(game);
    if (blackPanelGO) blackPanelGO->SetActive(false);
}

// Needs InitializeForGame to have run, since _layoutManager is used without a check. Only a new
// deal gets its containers placed here, while they are still empty; for both kinds of game
// UpdateBeforeCardsDealt later rebuilds the whole layout.
void UiManager::GameReadyForLayout(bool isLoadedGame) {
    // Blanks both counters, so that the numbers of the previous game don't stay visible during the
    // set-up. The last call of this method fills in those of the new game.
    if (auto* screen = GameScreen()) screen->RefreshCardsNumberInWasteAndStock("", "");
    RefreshTimeMovesAndScore();
    // Copied before the layout parameters are calculated, so that whatever reads the mode from the
    // hub finds that of this game and not of the last one.
    CurrentGameLayoutBannerAdMode = Registry().GameManager->CurrentGameBannerAdMode;
    if (auto* screen = GameScreen()) {
        screen->RefreshIsCompactMenu();
        if (screen->mwUiManager) screen->mwUiManager->GameStarted();
    }
    SetDeckUiParameters();
    _layoutManager->CalculateLayoutParameters(IsPortraitOrientation());
    if (!isLoadedGame) AdjustContainersToLayout();
    if (auto* analytics = Registry().AnalyticsManager.get()) analytics->UpdateGameLayoutDimensions();
    RefreshAmountOfCardsInWasteAndStock();
}

// Rebuilds all elements including the card images, and asks for no autocomplete to be continued,
// since the game is only beginning. A loaded game already has its cards, so it gets no dealing
// sound.
void UiManager::UpdateBeforeCardsDealt(bool isLoadedGame) {
    if (auto* audio = Registry().AudioManager.get()) audio->GameStarted();
    if (!isLoadedGame) PlaySFX(SoundableActions::DEAL_FROM_DECK);
    RefreshTimeMovesAndScore();
    BuildLayout(true, true, false);
}

void UiManager::UpdateAfterCardsDealt(bool isFromLoad) {
    // Moves queued during the deal stay where they are until a flush plays them; a game that
    // queued none skips it.
    if (_movementManager->AreThereAnyMovesToExecute()) FlushMovement();
    if (auto* device = Registry().MobileTechManager.get()) {
        device->SetAndroidQGestureExclusionRectsIfNeeded();
    }
    // The flag may still be set from a menu opened earlier. Without this reset the top buttons
    // could stay dead in the new game.
    _shouldIgnoreClicksOnTopMenuButtons = false;
    if (auto* screen = GameScreen()) screen->UpdateAfterGameStarted();
    if (ShouldMarkUndraggableCards()) MarkDraggableCardsWithDuration(false, 0);
    if (isFromLoad) RefreshAmountOfCardsInWasteAndStock();
    const auto* windows = Registry().WindowManager.get();
    // The notice is left out, not postponed, while the welcome screen is open. Without a window
    // manager it is shown.
    if (!windows || !windows->IsWindowOpen(WindowType::WELCOME_SCREEN)) ShowStartGameNotification();
    SetStockImageAndNumberOfStockRedeals();
    if (auto* screen = GameScreen()) screen->SetPlayModeBadge();
    _movementManager->ManageJourneyRelevantCardsJumping();
}

// Stops what moves and hides what belongs to play, but leaves the views standing. The end-game
// routine calls it and DestroyCurrentGame calls it again, so each step has to bear being repeated
// for the same game.
void UiManager::GameEnded() {
    if (_movementManager) {
        _movementManager->StopAllJourneyRelevantCardsJumping();
        _movementManager->TerminateAllMovement();
    }
    StopNotificationCoroutineIfItsRunning();
    ShowAutoComplete(false, false);
    if (auto* screen = GameScreen()) screen->GameEnded();
}

void UiManager::DestroyCurrentGame() {
    // A pair of cards waiting to be turned back must not meet the next game's views.
    CancelRevealCards();
    // The end-game routine could otherwise wake after its delay and open the end window over the
    // next game.
    _endGameCoroutine.Stop();
    GameEnded();
    // The exchange empties the member before the loop starts, so code reached while a card is
    // returned can't find views that are already back in the pool. The same pattern serves the
    // lists below.
    for (CardUIConnector* card : std::exchange(CardsUIConnectors, {})) {
        _objectPoolManager->ReturnCardObjectToPool(card);
    }
    // The routines work on the clones, so they are stopped before the clones go.
    for (Running& routine : std::exchange(_memoryCardsClonesDisappearCoroutines, {})) routine.Stop();
    // The parameter is taken by value: the callee walks its own copy and may change the member
    // meanwhile.
    DestroyMemoryCardClones(_memoryCardsClones);
    if (_stockUI) _stockUI->GetObject().Destroy();
    if (_wasteUI) _wasteUI->GetObject().Destroy();
    _stockUI = nullptr;
    _wasteUI = nullptr;
    ReturnFoundationsToPool();
    // Piles and cells were created afresh by CreateView, so their objects are destroyed.
    // Foundations came from the pool and go back to it, which is why they have a method of their
    // own.
    for (ContainerViews* views : {&_pilesUI, &_cellsUI}) {
        for (BaseSolitaireObjectUIConnector* view : std::exchange(*views, {})) view->GetObject().Destroy();
    }
    ReturnDropzonesToPool();
}

void UiManager::ReturnFoundationsToPool() {
    // The cast isn't checked at run time. It relies on the list holding nothing but
    // FoundationUIConnector objects, as CreateUIFoundation adds them.
    for (BaseSolitaireObjectUIConnector* view : std::exchange(_foundationsUI, {})) {
        _objectPoolManager->ReturnFoundationObjectToPool(static_cast<FoundationUIConnector*>(view));
    }
}

// --- Views of the board

template <class View, class Container>
View* UiManager::CreateView(const char* name, Container* container) {
    // Puts a new object into the board area, adds the view as its component and binds it to the
    // container. The scene object owns the view, so the returned pointer is good only until that
    // object is destroyed, which DestroyCurrentGame does.
    View& view = Registry().InspectorData->boardAreaRT->CreateChild(name).Add<View>();
    view.Init(container);
    return &view;
}

// Entering the view in CardsUIConnectors is what lets DestroyCurrentGame find it and return it to
// the pool; a card view fetched without this step would be left behind.
CardUIConnector* UiManager::CreateUICard(Card* card) {
    CardUIConnector* view = Registry().ObjectPoolManager->GetGameCardObjectFromPool(card);
    CardsUIConnectors.push_back(view);
    return view;
}

StockUIConnector* UiManager::CreateUIStock(Stock* container) {
    auto* view = CreateView<StockUIConnector>("Stock", container);
    _stockUI = view;
    return view;
}

WasteUIConnector* UiManager::CreateUIWaste(Waste* container) {
    auto* view = CreateView<WasteUIConnector>("Waste", container);
    _wasteUI = view;
    return view;
}

PileUIConnector* UiManager::CreateUIPile(Pile* container) {
    auto* view = CreateView<PileUIConnector>("Pile", container);
    _pilesUI.push_back(view);
    return view;
}

CellUIConnector* UiManager::CreateUICell(Cell* container) {
    auto* view = CreateView<CellUIConnector>("Cell", container);
    _cellsUI.push_back(view);
    return view;
}

FoundationUIConnector* UiManager::CreateUIFoundation(Foundation* container) {
    auto* view = Registry().ObjectPoolManager->GetFoundationObjectFromPool(container);
    _foundationsUI.push_back(view);
    return view;
}

// Stock and waste are left out when the game has none, so positions in the result aren't fixed.
// With a stock, a waste and 4 foundations the first foundation is at index 2; with neither stock
// nor waste it is at index 0.
std::vector<BaseSolitaireObjectUIConnector*> UiManager::GetAllSolitaireUiConnectors() const {
    ContainerViews views;
    if (_stockUI) views.push_back(_stockUI.get());
    if (_wasteUI) views.push_back(_wasteUI.get());
    for (const ContainerViews* more : {&_foundationsUI, &_pilesUI, &_cellsUI}) {
        views.insert(views.end(), more->begin(), more->end());
    }
    return views;
}

CardUIConnector* UiManager::CreateCardCopyForHint(CardUIConnector* cardUIConnector) {
    CardUIConnector* copy = _objectPoolManager->GetHintObjectFromPool(cardUIConnector);
    // Makes the copy the first among its siblings, so that it is stacked beneath them. It isn't
    // entered in CardsUIConnectors here, so it doesn't count as a card of the game.
    copy->GetObject().MoveFirst();
    return copy;
}

// --- Cards that can't be dragged are dimmed

bool UiManager::ShouldMarkUndraggableCards() const {
    // A journey counts as a reason to mark cards even when the player has switched the option off.
    return Registry().OptionsManager->IsToMarkDraggableCards || IsJourneyPlayed();
}

void UiManager::MarkDraggableCardsWithDuration(bool forceToSetColor, float duration) {
    // Also protects the next line: _movementManager is set together with _game and is used without
    // a check of its own.
    if (!_game || CardsUIConnectors.empty()) return;
    const auto turning = _movementManager->GetCardsWithUncompletedFlip();
    const auto mark = [&](const Card* card, bool highlighted) {
        CardUIConnector* view = card->CardUIConnector.get();
        // A card in the middle of its flip is left alone, so its colour isn't changed while it
        // turns. Cards without a view have nothing to colour.
        if (!view || Contains(turning, view)) return;
        view->SetHighlight(highlighted, forceToSetColor, duration);
    };
    const BaseGameRules& rules = *_game->Rules;
    // When neither the option nor the rules ask for dimming, every card in piles and cells is
    // highlighted. This is also how cards dimmed earlier get their normal look back once the
    // option is switched off.
    const bool showsAll =
        !Registry().OptionsManager->IsToMarkDraggableCards && !rules.ShouldForceMarkedDraggableCards;
    for (const ContainerViews* views : {&_pilesUI, &_cellsUI}) {
        for (const BaseSolitaireObjectUIConnector* view : *views) {
            for (Card* card : view->Container->Cards) {
                // The controller is asked about a card only if dimming applies at all. With the
                // option on and rules that mark cards, a card that can't be dragged gets false and
                // is dimmed; with rules that don't mark cards, it gets true.
                mark(card, showsAll || !rules.ShouldMarkDraggableCards || _game->IsDraggable(card));
            }
        }
    }
    // Cards on foundations are highlighted whether or not they can be dragged. Stock and waste
    // aren't visited, so their cards keep the colour they have.
    for (const BaseSolitaireObjectUIConnector* view : _foundationsUI) {
        for (const Card* card : view->Container->Cards) mark(card, true);
    }
}

// --- What the game screen shows

void UiManager::RefreshMovesAndScore() {
    if (auto* screen = GameScreen()) screen->RefreshMovesAndScore();
}

void UiManager::RefreshTimeMovesAndScore() {
    if (auto* screen = GameScreen()) screen->RefreshTimeMovesAndScore();
}

// The displays are refreshed before the loss is handled, so the screen shows the time that ended
// the level.
void UiManager::TimerChanged(int seconds) {
    if (auto* screen = GameScreen()) screen->RefreshTimer(seconds);
    UpdateJourneyLevelTimeAndMovesLeft();
    // The game is held here, since its loss may begin another game.
    if (const auto game = Registry().Game; game && game->IsJourneyLevelLost()) game->JourneyLevelLost();
}

// Shows how often the stock can still be turned over: not at all once stock and waste are empty.
void UiManager::SetStockImageAndNumberOfStockRedeals() {
    // Called both when counts change and after a deal, so it has to cope with games that have no
    // stock and with moments when no game is bound.
    if (!_stockUI || !_game) return;
    const auto isEmpty = [](const BaseSolitaireObject* container) {
        return !container || container->IsEmpty();
    };
    // The comparison relies on the order of the enum: states declared after BEFORE_DEAL count as
    // dealt.
    const bool isDealt = _game->GameState > SolitaireGameState::BEFORE_DEAL;
    // Clamped, so the view never gets a negative number: 2 allowed and 1 used leaves 1, while 1
    // allowed and 2 used leaves 0.
    int left = std::max(0, _game->NumberOfAllowedRestocks() - _game->InGameStats->StockRedeals);
    const StockRedealRule rule = _game->Rules->StockRedealRule;
    // Before the deal these three rules show one more than the remainder. With 1 allowed and none
    // used the stock shows 2 now and 1 after the deal; the other rules show the bare remainder
    // throughout.
    if (_game->GameState == SolitaireGameState::BEFORE_DEAL &&
        (rule == StockRedealRule::ZERO_REDEALS || rule == StockRedealRule::ONE_REDEAL ||
         rule == StockRedealRule::TWO_REDEALS)) {
        ++left;
    }
    // The zero for empty containers applies only after the deal, because before it an empty stock
    // and waste don't mean that the cards have run out. A container that the game lacks counts as
    // empty.
    _stockUI->SetImage(isDealt && isEmpty(_game->Stock) && isEmpty(_game->Waste) ? 0 : left);
}

void UiManager::RefreshAmountOfCardsInWasteAndStock() {
    // Comes before the check for the screen, because the stock's image belongs to the board and
    // must be updated even without a game screen.
    SetStockImageAndNumberOfStockRedeals();
    auto* screen = GameScreen();
    if (!screen || !_game) return;
    // A missing or empty container gives an empty text and not "0", so 24 cards show as "24" and
    // none as no number.
    const auto count = [](const BaseSolitaireObject* container) {
        return container && !container->Cards.empty() ? std::to_string(container->Cards.size())
                                                      : std::string();
    };
    screen->RefreshCardsNumberInWasteAndStock(count(_game->Stock), count(_game->Waste));
}

void UiManager::UpdateJourneyLevelTimeAndMovesLeft() {
    if (!IsJourneyPlayed() || !_game) return;
    // A lost level still shows what was left, in every new layout. A won one has made way for the next.
    const bool isLost = _game->JourneyLevelLossReason != JourneyLevelLossReason::NONE;
    if (_game->GameState != SolitaireGameState::DURING_GAME && !isLost) return;
    if (auto* screen = GameScreen()) {
        screen->UpdateJourneyLevelMovesOrTimeLeft(
            Registry().JourneysManager->GetCurrentJourneyLevelObjectiveCountdownText());
    }
}

bool UiManager::ShouldShowJourneyBanner() const {
    // Asked by ShowStartGameNotification after it has set _journeyBannerIsLifted for the new
    // level. Once JourneyBannerLifted has set the flag, asking again gives false, so a lifted
    // banner doesn't come back.
    return _game && _game->GameState == SolitaireGameState::DURING_GAME && IsJourneyPlayed() &&
           !Registry().JourneysManager->ShouldShowObjectiveExplanation() && !_journeyBannerIsLifted;
}

void UiManager::ShowJourneyLevelExplanation() {
    Registry().WindowManager->OpenWindow(WindowType::JOURNEY_OBJECTIVE_EXPLANATION, false);
}

bool UiManager::ShouldShowJourneyComponents() const {
    const ApplicationType edition = AppData::ApplicationType;
    return edition != ApplicationType::ANDROID_DREVIK && edition != ApplicationType::ANDROID_KELMAR;
}

// --- Notices

std::string UiManager::NotificationText(NotificationType notificationType) const {
    const auto& texts = Localization();
    const auto& game = Registry().Game;
    // Some notices can appear without a game; the fallback only gives the texts that take a type
    // something to work with.
    const SolitaireType type = game ? game->SolitaireType : SolitaireType::KLONDIKE_1_CARD;
    switch (notificationType) {
        using enum NotificationType;
        case NO_HINTS:
            return texts->NoHints;
        case DEAL_FROM_STOCK:
            // An empty stock asks for a tap on the empty place. A game without a stock passes this
            // test and gets one of the dealing texts below.
            if (game && game->Stock && game->Stock->IsEmpty()) return texts->TapTheEmptyStock;
            return game && game->Rules->DealsSeveralCards() ? texts->DealFromStockMultipleCards
                                                            : texts->DealFromStockSingleCard;
        case MOVE_CARDS_TO_EMPTY_PILE:
            return texts->MoveCardToEmptyPile;
        case MOVE_CARDS_TO_EMPTY_CELL:
            return texts->MoveCardToEmptyCell;
        case GAME_STARTED:
            return texts->LongGameNameText(type, false);
        case DAILY_CHALLENGE_STARTED:
            return texts->DailyChallengeStarted(type, IsPortraitOrientation());
        case GAME_SAVED:
            return texts->GameSaved;
        case GENERAL_ERROR:
            return texts->InternalError;
        case UNDO_NOT_POSSIBLE:
            return texts->UndoNotAvailable;
        case FLIP_A_CARD:
            return texts->FlipACard;
        case MASTERS_WAY_STARTED:
            // Reads CurrentGameData without a check, so a game must have been set up.
            // ShowStartGameNotification makes sure of that before it asks for this notice.
            return texts->MastersWayGameStarted(Registry().GameManager->CurrentGameData->SolitaireType,
                                                IsPortraitOrientation());
        case MAGIC_WAND_ADDED_STOCK_REDEALS:
            return texts->MagicWandAddedStockRedeals;
        // Has no text here: it leaves the switch and yields an empty string.
        case NEW_VERSION_FEATURES:
            break;
    }
    return {};
}

void UiManager::ShowTimedText(const std::string& text) {
    // Stopped before the place of the new notice is chosen, so an older one on the game screen
    // doesn't run on beneath the journey map.
    _notificationCoroutine.Stop();
    const Singletons& registry = Registry();
    // The map of a journey covers the notices of the game screen, so it shows them itself.
    if (registry.JourneyMapUiManager && registry.WindowManager->IsWindowOpen(WindowType::JOURNEY_MAP))
        return registry.JourneyMapUiManager->ShowNotice(text);
    if (auto* screen = GameScreen()) _notificationCoroutine = Start(screen->ShowTimedNotification(text));
}

void UiManager::ShowNotification(NotificationType notificationType) {
    ShowTimedText(NotificationText(notificationType));
}

void UiManager::ShowNumberedGameNotification(SolitaireType solitaireType, int numberedGameId) {
    ShowTimedText(Localization()->NumberedGameStarted(solitaireType, numberedGameId));
}

void UiManager::ShowStartGameNotification() {
    const auto& gameManager = *Registry().GameManager;
    // Without data on the current game there is no play mode to choose a notice by, so nothing is
    // shown.
    if (!gameManager.CurrentGameData) return;
    switch (gameManager.CurrentGameData->PlayMode) {
        case PlayMode::DAILY_CHALLENGE:
            return ShowNotification(NotificationType::DAILY_CHALLENGE_STARTED);
        case PlayMode::NUMBERED:
            return ShowNumberedGameNotification(gameManager.CurrentGameData->SolitaireType,
                                                gameManager.GameManagerData._currentlyPlayedNumberedGameId);
        case PlayMode::MASTERS_WAY:
            return ShowNotification(NotificationType::MASTERS_WAY_STARTED);
        case PlayMode::ONBOARDING:
            return;
        case PlayMode::JOURNEY:
            UpdateJourneyLevelTimeAndMovesLeft();
            // A goal that is explained at length needs no banner, not even after a turn of the screen.
            _journeyBannerIsLifted = Registry().JourneysManager->ShouldShowObjectiveExplanation();
            if (_journeyBannerIsLifted) return ShowJourneyLevelExplanation();
            // The test also requires DURING_GAME, so a journey game in another state gets no
            // banner from here.
            if (ShouldShowJourneyBanner()) {
                if (auto* screen = GameScreen()) screen->ShowJourneyBanner();
            }
            return;
        case PlayMode::RANDOM:
        case PlayMode::SOLVABLE:
            return ShowNotification(NotificationType::GAME_STARTED);
        default:
            return;
    }
}

void UiManager::StopNotificationCoroutineIfItsRunning() { _notificationCoroutine.Stop(); }

void UiManager::TerminateHintsAndNotifications() {
    const Singletons& registry = Registry();
    // Without a game nothing below is touched, not even notices that are still showing.
    if (!registry.Game) return;
    if (auto* movement = registry.MovementManager.get()) movement->TerminateAllHints();
    _freecellExplanationCoroutine.Stop();
    if (auto* screen = GameScreen(); screen && screen->HasNotifications()) {
        // Closing notices takes a routine of its own. An earlier one still under way is replaced,
        // so that two never close the same notices at once.
        _stoppingNotificationsCoroutine.Stop();
        _stoppingNotificationsCoroutine = Start(screen->StopShowingAllNotifications());
    }
    if (_stockUI) _stockUI->StopHighlight();
    if (auto* onboarding = registry.OnboardingUiManager.get()) onboarding->TerminateAnimations();
}

// --- Autocomplete and magic wand

void UiManager::ShowAutoComplete(bool isToShowAutoComplete, bool showWithAnimation) {
    if (auto* screen = GameScreen()) screen->ShowAutoComplete(isToShowAutoComplete, showWithAnimation);
}

void UiManager::ShowAutoCompleteIfShouldShow() {
    // Passes the answer on either way, so the call hides the button as well when autocomplete is
    // no longer on offer.
    if (_game) ShowAutoComplete(_game->ShouldShowAutoComplete(), true);
}

void UiManager::ShowAutoCompleteOptionChanged(SolitaireType solitaireType, bool) {
    // The new value of the option is ignored, since the controller is asked afresh. A change for
    // another type of game has no effect on the one being played.
    if (_game && _game->SolitaireType == solitaireType) ShowAutoCompleteIfShouldShow();
}

bool UiManager::IsAutoCompleteButtonShowing() const {
    const auto* screen = GameScreen();
    return screen && screen->IsAutoCompleteShown();
}

void UiManager::BounceAutocompleteButton() {
    if (auto* screen = GameScreen()) Start(screen->BounceAutoCompleteButton());
}

// The wand's views belong to the game screen of the present orientation.
static MWUiManager* WandViews() {
    // Both the screen and its wand manager can be missing, so the result may be null and the
    // callers below then skip their animation.
    const auto* screen = GameScreen();
    return screen ? screen->mwUiManager.get() : nullptr;
}

void UiManager::ShowMagicWandStandaloneButtonIfShouldShow() {
    if (!Registry().GameManager->IsMagicWandAvailable(MagicWandMode::STANDALONE)) return;
    if (auto* wand = WandViews()) wand->ShowNoMoreMovesMWStandaloneAppearance();
}

void UiManager::UpdateMagicWandCounter(MagicWandMode magicWandMode, bool showOneLess) {
    if (auto* wand = WandViews()) wand->UpdateMagicWandCounter(magicWandMode, showOneLess);
}

void UiManager::MagicWandUsed(Vector3 worldPosition) {
    if (auto* wand = WandViews()) wand->ShowMagicWandMoveToCardAnimation(worldPosition);
}

void UiManager::ShowMagicWandAppearanceAnimation(MagicWandMode magicWandMode) {
    // The sound doesn't depend on the views, so it is heard even if there is nothing to animate.
    // The next two methods work the same way.
    PlaySFX(SoundableActions::MW_FLY_TO_CENTER);
    if (auto* wand = WandViews()) wand->ShowMagicWandAppearanceAnimation(magicWandMode);
}

void UiManager::NoAvailableMagicWandMoves(MagicWandMode magicWandMode) {
    PlaySFX(SoundableActions::UNMOVEABLE_CARD_CLICKED);
    if (auto* wand = WandViews()) wand->ShowNoAvailableMagicWandsAnimation(magicWandMode);
}

void UiManager::RefillMagicWands(MagicWandMode magicWandMode) {
    PlaySFX(SoundableActions::MW_REWARD_EARNED);
    if (auto* wand = WandViews()) wand->ShowMagicWandRewardAnimation(magicWandMode);
}

// --- The end of a game

void UiManager::DisplayEndGame(std::shared_ptr<::EndGameUiData> endGameUiData) {
    if (auto* monetization = Registry().MonetizationManager.get()) monetization->DestroyBannerAd();
    TerminateHintsAndNotifications();
    // The data must be in place before the routine starts, because the window reads it from the
    // hub when it opens.
    EndGameUiData = std::move(endGameUiData);
    _endGameCoroutine.Stop();
    // The routine receives its own shared reference, so the controller it watches stays alive even
    // if the hub is bound to another game meanwhile.
    _endGameCoroutine = Start(ShowEndGameWindow(_game));
}

Routine UiManager::ShowEndGameWindow(std::shared_ptr<BaseGameController> game) {
    // Waits frame by frame until the last cards have landed. If the game leaves both finishing
    // states during the wait, the routine clears up and ends without opening the window.
    while (IsMovementInProcess()) {
        if (game->GameState != SolitaireGameState::AUTO_COMPLETE &&
            game->GameState != SolitaireGameState::GAME_FINISHED) {
            GameEnded();
            co_return;
        }
        co_await NextFrame();
    }
    // Play is cleared away first and the window follows 0.3 seconds later, so the two don't happen
    // in the same frame.
    GameEnded();
    co_await Seconds(END_GAME_SCREEN_DELAY);
    // The state can change during the pause, so it is checked again. AUTO_COMPLETE, which was
    // enough to go on waiting above, isn't enough to open the window.
    if (game->GameState != SolitaireGameState::GAME_FINISHED) co_return;
    Registry().WindowManager->OpenWindow(WindowType::END_GAME, false);
    // Takes back the gesture exclusion that UpdateAfterCardsDealt asked for, since the board is no
    // longer being played on.
    if (auto* device = Registry().MobileTechManager.get()) device->CancelAndroidQGestureExclusionRects();
}

EndGameAnimationName UiManager::GetEndGameAnimation() {
    const int wins = Registry().GameManager->NumberOfTotalWinsFromInstall();
    EndGameAnimationName chosen;
    // The first seven wins follow the fixed list: 1 win gives index 0, EIFEL, and 7 wins give
    // index 6, ROCKET. With 0 wins the index is raised from -1 to 0. From the 8th win on the
    // choice is random.
    if (wins <= static_cast<int>(END_GAME_ANIMATIONS_ORDER_AFTER_INSTALL.size())) {
        chosen = END_GAME_ANIMATIONS_ORDER_AFTER_INSTALL[static_cast<size_t>(std::max(0, wins - 1))];
    } else {
        const auto& all = Dictionaries::EndGameAnimations();
        // Stands if every draw below hits a remembered animation. It needs a dictionary with at
        // least one entry.
        chosen = all.begin()->first;
        for (int draw = 0; draw < DRAWS_OF_END_GAME_ANIMATION; ++draw) {
            // The upper bound must be exclusive: an offset equal to the size would reach end(),
            // which can't be read.
            const auto candidate =
                std::next(all.begin(), Chance::Integer(0, static_cast<int>(all.size())))->first;
            if (!Contains(ShownEndGameAnimations, candidate)) {
                chosen = candidate;
                break;
            }
        }
    }
    // The fixed choices are remembered too. If seven wins fill an empty queue, it holds GHOST,
    // STAR2, BUTTERFLY, BIKE and ROCKET, and the draw for the eighth avoids these.
    ShownEndGameAnimations.push_back(chosen);
    // Each call adds one entry, so removing a single one from the front is enough to get from 6
    // back to 5.
    if (ShownEndGameAnimations.size() > REMEMBERED_END_GAME_ANIMATIONS) ShownEndGameAnimations.pop_front();
    return chosen;
}
