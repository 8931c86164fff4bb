/*
 * Stands between the game logic and what shows or sounds it. Woken puts it in Singletons,
 * InitializeApp reports to the game manager that the interface is ready, and InitializeForGame
 * takes a game and builds its layout. Moves are passed on to the movement manager and sounds to
 * the audio manager, both looked up in Singletons at each call. The hooks with empty bodies accept
 * their call and change nothing.
 */
#include "ui/UiManager.h"

#include "board/AudioManager.h"
#include "board/MovementManager.h"
#include "core/GameManager.h"
#include "core/Singletons.h"
#include "engine/BaseGameController.h"
#include "localization/CurrentLocalization.h"
#include "storage/OptionsManager.h"
#include "ui/BackgroundSetup.h"
#include "ui/CardBacksSetup.h"
#include "ui/DeckSprites.h"

UiManager::UiManager() = default;

UiManager::~UiManager() = default;

void UiManager::Woken() { Singletons::Instance()->UIManager = this; }

void UiManager::Started() {}

void UiManager::SwitchedOn() {}

void UiManager::SwitchedOff() {}

void UiManager::EachFrame() {}

// The game manager must be in Singletons by now, as it is used without a check.
void UiManager::InitializeApp() { Singletons::Instance()->GameManager->UIReady(); }

void UiManager::InitializeForGame(BaseGameController* game, LayoutFactory layoutClass) {
    // Shares ownership, so the game lives at least as long as it is held here. The game must
    // already belong to a shared_ptr, or shared_from_this throws.
    _game = game->shared_from_this();
    // A new layout is made for each game and initialized before the movement manager hears of that
    // game.
    _layoutManager = layoutClass();
    _layoutManager->Initialize();
    // A missing movement manager is allowed here and merely skips this step.
    if (auto* movement = Singletons::Instance()->MovementManager.get()) movement->InitializeForNewGame(game);
}

void UiManager::GameReadyForLayout(bool) {}

void UiManager::UpdateBeforeCardsDealt(bool) {}

void UiManager::UpdateAfterCardsDealt(bool) {}

void UiManager::DestroyCurrentGame() {}

// This and the creators below return null, so a caller must check the result before using it.
CardUIConnector* UiManager::CreateUICard(Card*) { return nullptr; }

StockUIConnector* UiManager::CreateUIStock(Stock*) { return nullptr; }

WasteUIConnector* UiManager::CreateUIWaste(Waste*) { return nullptr; }

PileUIConnector* UiManager::CreateUIPile(Pile*) { return nullptr; }

CellUIConnector* UiManager::CreateUICell(Cell*) { return nullptr; }

FoundationUIConnector* UiManager::CreateUIFoundation(Foundation*) { return nullptr; }

// Null here means there is no picture to draw, whatever card is asked for.
SpritePtr UiManager::GetCardSprite(Suit, Rank, bool) const { return nullptr; }

bool UiManager::ShouldLeaveLessSpacingBetweenCards() const { return false; }

void UiManager::AddMove(std::shared_ptr<Move> move) {
    // Hands the caller's share in the move over without a further copy. Unlike InitializeForGame,
    // this needs a movement manager to be present, as do FlushMovement and
    // UpdateBeforeFlushMovement.
    Singletons::Instance()->MovementManager->AddMove(std::move(move));
}

void UiManager::FlushMovement() { Singletons::Instance()->MovementManager->FlushMovement(); }

bool UiManager::IsMovementInProcess() const {
    const auto* movement = Singletons::Instance()->MovementManager.get();
    // Without a movement manager nothing can be moving, so the answer is false.
    return movement && movement->IsMovementInProgress;
}

// The end sequence has to wait for the cards to come to rest. With no movement manager it may
// start at once.
bool UiManager::CanStartEndGameSequence() const { return !IsMovementInProcess(); }

void UiManager::UpdateBeforeFlushMovement(BaseSolitaireObject* container, bool isDealToPiles,
                                          bool isReturnFromWasteToStock) {
    Singletons::Instance()->MovementManager->UpdateBeforeFlushMovement(container, isDealToPiles,
                                                                       isReturnFromWasteToStock);
}

void UiManager::UpdateAfterMoveCompleted(bool) {}

void UiManager::SetStockImageAndNumberOfStockRedeals(bool) {}

void UiManager::MarkDraggableCardsWithDuration(bool, float) {}

void UiManager::NonDraggableCardClicked(CardUIConnector*) {}

void UiManager::DragStarted(CardUIConnector*) {}

void UiManager::DragEnded(CardUIConnector*, BaseSolitaireObject*, BaseSolitaireObject*) {}

void UiManager::ShowFreecellImpossibleMoveExplanation(const std::vector<BaseSolitaireObject*>&, int) {}

void UiManager::TerminateHintsAndNotifications() {}

void UiManager::HideRevealedCardsAfterDelay(Card*, Card*, float, std::function<void(Card*, Card*)>) {}

void UiManager::CancelRevealCards() {}

void UiManager::DisappearCardsInMemory(CardUIConnector*, CardUIConnector*, bool, bool) {}

void UiManager::RefreshMovesAndScore() {}

void UiManager::RefreshTimeMovesAndScore() {}

void UiManager::TimerChanged(int) {}

void UiManager::ShowAutoComplete(bool, bool) {}

bool UiManager::IsAutoCompleteButtonShowing() const { return false; }

void UiManager::BounceAutocompleteButton() {}

void UiManager::ShowMagicWandStandaloneButtonIfShouldShow() {}

void UiManager::RefillMagicWands(MagicWandMode) {}

void UiManager::ShowNotification(NotificationType) {}

void UiManager::ShowStartGameNotification() {}

void UiManager::PlaySFX(SoundableActions soundableAction) {
    // Sounds may be asked for before a game exists: the state then passed on is INITIALIZING.
    // Without an audio manager the call is silently dropped.
    const auto* registry = Singletons::Instance();
    if (auto* audio = registry->AudioManager.get()) {
        audio->PlaySFX(soundableAction,
                       registry->Game ? registry->Game->GameState : SolitaireGameState::INITIALIZING);
    }
}

bool UiManager::IsPortraitOrientation() const { return true; }

float UiManager::GetGameCanvasScale() const { return 0; }

std::string UiManager::StatsTextColor() const { return "#A9D6CC"; }

bool UiManager::ShouldShowJourneyComponents() const { return true; }

// Reads the language from the stored options, so a new choice must be written there before this is
// called. Texts already on the screen are not touched here.
void UiManager::SetLanguage() { ChangeLocalization(Singletons::Instance()->OptionsManager->Language); }

void UiManager::DisplayEndGame(std::shared_ptr<::EndGameUiData>) {}

// The empty braces give the value-initialized name, the same for every game.
EndGameAnimationName UiManager::GetEndGameAnimation() { return {}; }

bool UiManager::IsDragInProcess() const { return false; }

bool UiManager::IsMagicWandInProcess() const { return false; }

void UiManager::PauseGame() {}

void UiManager::ResumeGame() {}
