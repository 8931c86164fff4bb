// How UiManager comes to life and listens to the options.
#include "ui/hub/UiManager.h"

#include "board/AudioManager.h"
#include "board/ObjectPoolManager.h"
#include "board/layouts/BaseLayoutManager.h"
#include "board/movement/MovementManager.h"
#include "core/Constants.h"
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "localization/CurrentLocalization.h"
#include "runtime/device/Device.h"
#include "storage/options/OptionsManager.h"
#include "ui/art/BackgroundSetup.h"
#include "ui/art/CardBacksSetup.h"
#include "ui/art/DeckSprites.h"

UiManager::UiManager() : _themesItemsSetup(Constants::THEMES_ITEMS_SETUP) {}

UiManager::~UiManager() = default;

// Enters this object in the registry and records screen size and safe area as the starting values
// of the fields that describe the current screen.
void UiManager::Woken() {
    LetProgramRest();  // a key press wakes the program anyway
    Registry().UIManager = this;
    const Vector2 screen = Device::Current().ScreenSize();
    _currentScreenWidth = screen.x;
    _currentScreenHeight = screen.y;
    _currentSafeAreaRect = Device::Current().SafeArea();
}

// This class registers itself in Woken, so reading the entries of other managers there would
// depend on who wakes first. Started comes later, when they can be fetched.
void UiManager::Started() {
    _gameManager = Registry().GameManager;
    _objectPoolManager = Registry().ObjectPoolManager;
}

void UiManager::SwitchedOn() {
    // Adapts a member function of whatever parameter list to an event. The closure holds a bare
    // this, so a subscription must not outlive the hub; that is why each one is kept in
    // _optionEvents.
    const auto listen = [this](auto& event, auto handler) {
        _optionEvents.push_back(
            event.Subscribe([this, handler](auto... values) { (this->*handler)(values...); }));
    };
    listen(OptionsManager::DisplayStatusBarChangedEvent, &UiManager::SetStatusBar);
    listen(OptionsManager::OrientationModeChangedEvent, &UiManager::SetOrientationMode);
    listen(OptionsManager::IsRightHandedChangedEvent, &UiManager::BuildLayoutSubscriber);
    listen(OptionsManager::CardFrontChangedEvent, &UiManager::SetCardsFront);
    listen(OptionsManager::CardBackChangedEvent, &UiManager::SetCardBack);
    listen(OptionsManager::BackgroundChangedEvent, &UiManager::SetBackground);
    listen(OptionsManager::MarkDraggableCardsChangedEvent, &UiManager::MarkDraggableCards);
    listen(OptionsManager::darkModeChangedEvent, &UiManager::DarkModeChanged);
    listen(OptionsManager::offerAutocompleteGamesChangedEvent, &UiManager::ShowAutoCompleteOptionChanged);
}

// Dropping the subscriptions ends the listening. It mirrors SwitchedOn, so that switching off and
// on again leaves one handler per event and not two.
void UiManager::SwitchedOff() { _optionEvents.clear(); }

void UiManager::EachFrame() { HandleKeys(); }

const Ref<BaseLocalization>& UiManager::Localization() const { return CurrentLocalization(); }

// Windows can make sounds when no game exists; INITIALIZING then stands in for the state of the
// game.
void UiManager::PlaySFX(SoundableActions soundableAction) {
    if (auto* audio = Registry().AudioManager.get()) {
        const auto& game = Registry().Game;
        audio->PlaySFX(soundableAction, game ? game->GameState : SolitaireGameState::INITIALIZING);
    }
}
