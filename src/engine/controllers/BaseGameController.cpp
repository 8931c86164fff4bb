/*
 * Builds a game from its row in the games table, then deals or loads its cards and drives the
 * clock and the magic wand. Create must come before New or Load, since it sets the rules, helpers
 * and containers that both rely on. Each of them moves GameState from BEFORE_DEAL to DURING_GAME
 * once the cards lie in place, and the wand moves cards only in that state. The elapsed time is
 * kept in InGameStats, from which the timer is started again after a pause.
 */
#include "engine/controllers/BaseGameController.h"

#include "assist/hints/BaseHintManager.h"
#include "assist/wand/MagicWandController.h"
#include "assist/wand/WandFamily.h"
#include "core/ErrorSource.h"
#include "core/GameStartupData.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "core/conductor/Timer.h"
#include "core/tables/Dictionaries.h"
#include "endgame/InGameStatistics.h"
#include "engine/UndoManager.h"
#include "engine/cards/Cell.h"
#include "engine/cards/Deck.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "modes/journeys/JourneyLevelLossReason.h"
#include "modes/journeys/JourneysManager.h"
#include "runtime/files/Json.h"
#include "runtime/scene/Guarded.h"
#include "runtime/time/Clock.h"
#include "storage/SavedCards.h"
#include "storage/SavedGame.h"
#include "storage/SavedStats.h"
#include "storage/SavedUndos.h"
#include "telemetry/TargetingEventsSender.h"
#include "ui/hub/UiManager.h"

namespace {

constexpr const char* FIRST_CARD_TOUCH_EVENT_NAME = "first_card_touch";

}  // namespace

BaseGameController::BaseGameController(::SolitaireType solitaireType)
    : SolitaireType(solitaireType), JourneyLevelLossReason(::JourneyLevelLossReason::NONE) {}

// Deleting what the unique_ptr members own needs the full types, which are included here.
BaseGameController::~BaseGameController() = default;

// --- Beginning

std::shared_ptr<BaseGameController> BaseGameController::Create(::SolitaireType solitaireType) {
    const SolitaireGameParameters& row = Dictionaries::GamesDictionary()[solitaireType];
    std::shared_ptr<BaseGameController> game = row.GameController(solitaireType);
    // Registered first, because the helpers made below read the half-built game from the registry.
    Singletons& registry = Registry();
    registry.Game = game;
    game->SolitaireFamily = row.SolitaireFamily;
    game->_gameManager = registry.GameManager;
    // The rules come before the counters, which take their ScoreRules, and before
    // CreateContainers, which reads the amounts.
    game->Rules = row.RulesSet();
    game->InGameStats = std::make_unique<InGameStatistics>(solitaireType, game->Rules->ScoreRules);
    game->UndoManager = std::make_unique<::UndoManager>(game.get());
    game->_uiManager = registry.UIManager;
    // The screen is prepared before CreateContainers runs, because each container asks the current
    // screen for its view as it is built.
    if (UiManager* screen = game->_uiManager.get()) screen->InitializeForGame(game.get(), row.LayoutManager);
    game->_hintManager = std::make_unique<BaseHintManager>();
    game->_magicWandController = std::make_unique<MagicWandController>(*game);
    game->_timer = registry.Timer;
    game->CreateContainers();
    return game;
}

template <class Kind>
Kind* BaseGameController::AddContainer(int id) {
    auto container = std::make_unique<Kind>(id);
    // The pointer is taken before the move, which leaves the local one empty. _containers owns the
    // object; _allContainers and the lists for each kind only point to it.
    Kind* added = container.get();
    _allContainers.push_back(added);
    _containers.push_back(std::move(container));
    return added;
}

// Ids start at 0 for each kind and match the place in its list. The pyramid rules use a cell's id
// as its index in Cells, so the order of adding matters.
void BaseGameController::CreateContainers() {
    if (Rules->WastesAmount > 0) Waste = AddContainer<::Waste>(0);
    if (Rules->StocksAmount > 0) Stock = AddContainer<::Stock>(0);
    for (int id = 0; id < Rules->FoundationsAmount; ++id) Foundations.push_back(AddContainer<Foundation>(id));
    for (int id = 0; id < Rules->PilesAmount; ++id) Piles.push_back(AddContainer<Pile>(id));
    for (int id = 0; id < Rules->CellsAmount; ++id) Cells.push_back(AddContainer<Cell>(id));
}

void BaseGameController::SetMode(::PlayMode mode, int onboardingChapterNumber) {
    // Set before the level is looked up, because CurrentJourneyLevel gives null in every mode but
    // JOURNEY.
    _playMode = mode;
    _onboardingChapterNumber = onboardingChapterNumber;
    _highestRank = Rank::KING;
    const JourneyLevel* level = CurrentJourneyLevel();
    if (level && level->KingNotTheHighestRank) _highestRank = level->HighestRank;
}

const JourneyLevel* BaseGameController::CurrentJourneyLevel() const {
    const JourneysManager* journeys =
        _playMode == ::PlayMode::JOURNEY ? Registry().JourneysManager.get() : nullptr;
    return journeys ? journeys->CurrentJourneyLevel.get() : nullptr;
}

void BaseGameController::New(const GameStartupData& gameData) {
    HintWasUsedBeforeThisMove = false;
    _firstTouchWasMade = false;
    GameState = SolitaireGameState::BEFORE_DEAL;
    UiManager* screen = Screen();
    if (screen) screen->UpdateBeforeCardsDealt(false);

    SetMode(gameData.PlayMode, gameData.OnboardingChapterNumber);
    const JourneyLevel* level = CurrentJourneyLevel();
    const bool isSpecialHighestRank = level && level->KingNotTheHighestRank;
    // The deck owns the cards it deals, so it has to outlive their time on the board; replacing it
    // destroys the cards of the one before.
    _deck = std::make_unique<Deck>(Rules->DeckRules, gameData.SeedNumber, isSpecialHighestRank,
                                   isSpecialHighestRank ? std::optional(level->HighestRank) : std::nullopt);
    // The first match wins: a level with both a hash and a lower highest rank is dealt from the
    // hash, and onboarding goes before all level settings.
    if (_playMode == ::PlayMode::ONBOARDING)
        DealOnboardingCards();
    else if (level && level->IsFromHash && !level->HashString.empty())
        DealCardsFromHash(level->HashString);
    else if (isSpecialHighestRank)
        DealCardsWithSpecialHighestRank();
    else if (level && level->DealFacingFront)
        DealAllCardsFacingFront();
    else
        DealCards();

    GameState = SolitaireGameState::DURING_GAME;
    _queued.reset();
    _followed.reset();
    if (screen) screen->UpdateAfterCardsDealt(false);
}

void BaseGameController::DealCardsFromHash(const std::string&) {}

// Checks a save before Load changes anything. Null means another game type, unreadable cards, an
// unknown container, a repeated id, more cards of a kind than the deck has, or a wrong number of
// cards.
std::unique_ptr<SavedCards> BaseGameController::ReadBoard(const SavedGame& savedGame) const {
    if (savedGame.gameType != SolitaireType) return nullptr;
    auto board = std::make_unique<SavedCards>();
    try {
        *board = FromJson<SavedCards>(savedGame.savedCardsJson);
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::LOAD_GAME, failure, "cards");
        return nullptr;
    }
    // How many cards of each kind the deck holds.
    std::map<std::pair<Suit, Rank>, int> left;
    const Rank highestRank = Rules->DeckRules.RankTenCap ? Rank::TEN : Rank::KING;
    // With two full packs each kind counts 2, so a third ace of hearts brings its count to -1 and
    // the save is refused.
    for (const auto& kind : Deck::CardsOf(Rules->DeckRules, highestRank)) ++left[kind];
    std::set<int> ids;
    for (const SavedCard& card : board->savedCards) {
        const auto kind = left.find({card.suit, card.rank});
        // The order matters: kind is compared with the end before its count is touched, and a
        // count is used up only by a card that passed the tests before it.
        if (!GetCardContainerObject(card.container, card.containerId) || !ids.insert(card.id).second ||
            kind == left.end() || --kind->second < 0)
            return nullptr;
    }
    // Onboarding chapters and journey levels may be played with a part of the deck.
    const bool isPartAllowed =
        savedGame.playMode == ::PlayMode::ONBOARDING || savedGame.playMode == ::PlayMode::JOURNEY;
    const size_t expected = static_cast<size_t>(Rules->DeckRules.NumberOfCardsInDeck);
    if (isPartAllowed ? board->savedCards.empty() : board->savedCards.size() != expected) return nullptr;
    return board;
}

// Returns false with the game unchanged if the board can't be read. Damaged counters or undo
// history are only logged, and the game goes on without them.
bool BaseGameController::Load(const SavedGame& savedGame) {
    const std::unique_ptr<SavedCards> board = ReadBoard(savedGame);
    if (!board) {
        CorvelCommon::LogError(ErrorSource::LOAD_GAME, "the saved cards are no board of this game");
        return false;
    }
    GameState = SolitaireGameState::BEFORE_DEAL;
    if (Timer* timer = _timer.get()) timer->StopTimer();
    SetMode(savedGame.playMode, savedGame.onboardingChapterNumber);

    std::vector<Card*> loadedCards;
    for (const SavedCard& savedCard : board->savedCards) {
        // The unique_ptr keeps the card at one address, so the pointers in the containers and in
        // loadedCards stay good as more cards are loaded.
        Card* card = _loadedCards.emplace_back(std::make_unique<Card>(savedCard, *this)).get();
        loadedCards.push_back(card);
        // ReadBoard has checked that the container exists. Each card goes on top of those before
        // it, so the saved list must run bottom first within a container.
        card->Container->AddCardToTop(card);
    }
    try {
        InGameStats->PopulateFromLoad(FromJson<SavedStats>(savedGame.savedStatsJson));
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::LOAD_GAME, failure, "counters");
    }
    // Has its own try, so a failure in the counters doesn't cost the undo history. It comes after
    // the loop because it needs all the loaded cards.
    try {
        UndoManager->PopulateFromLoad(FromJson<SavedUndos>(savedGame.savedUndosJson), loadedCards);
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::LOAD_GAME, failure, "undo history");
    }
    // A saved time of 1 or more counts as a game already begun, and its clock runs on at once.
    // Below that it waits for MoveWasAttempted.
    _firstTouchWasMade = InGameStats->Timer >= 1;
    if (_firstTouchWasMade && _timer) _timer->StartTimer(InGameStats->PreciseTimer);

    UiManager* screen = Screen();
    if (screen) screen->UpdateBeforeCardsDealt(true);
    GameState = SolitaireGameState::DURING_GAME;
    _queued.reset();
    _followed.reset();
    if (screen) {
        screen->ShowAutoComplete(ShouldShowAutoComplete(), false);
        screen->UpdateAfterCardsDealt(true);
    }
    return true;
}

bool BaseGameController::IsCurrentGame() const {
    const Singletons* registry = Singletons::Instance();
    return registry && registry->Game.get() == this;
}

// --- Clock

void BaseGameController::PauseGame() {
    if (Timer* timer = _timer.get()) timer->StopTimer();
}

void BaseGameController::ResumeGame() {
    Timer* timer = _timer.get();
    // A game not yet touched stays at its starting time, and a finished one doesn't count on. A
    // running timer is left alone.
    if (timer && _firstTouchWasMade && !timer->TimerIsRunning &&
        GameState != SolitaireGameState::GAME_FINISHED)
        timer->StartTimer(InGameStats->PreciseTimer);
}

void BaseGameController::MoveWasAttempted() {
    LastPlayerTapTime = static_cast<float>(Clock::Now());
    // Must be tested before the flag is set below; the flag keeps the event to one for each deal.
    if (!_firstTouchWasMade && _gameManager && _gameManager->IsFirstGameSinceInstall()) {
        Guarded("first touch", [] {
            if (auto* sender = Registry().TargetingEventsSender.get())
                sender->QueueEvent(FIRST_CARD_TOUCH_EVENT_NAME, true, false, false);
        });
    }
    _firstTouchWasMade = true;
    if (UiManager* screen = Screen()) screen->TerminateHintsAndNotifications();
    Timer* timer = _timer.get();
    if (timer && !timer->TimerIsRunning) timer->StartTimer(InGameStats->PreciseTimer);
}

// --- Magic wand

bool BaseGameController::IsMagicWandInProcess() const {
    return _magicWandController && _magicWandController->IsMagicWandInProgress();
}

// Does nothing without a screen, which runs the routine, or while a wand is at work. When
// autocomplete is on offer, its button bounces instead.
void BaseGameController::UseMagicWandRequested(MagicWandMode magicWandMode) {
    UiManager* screen = Screen();
    if (!screen || IsMagicWandInProcess()) return;
    if (ShouldShowAutoComplete()) {
        screen->BounceAutocompleteButton();
        return;
    }
    screen->Start(UseMagicWand(shared_from_this(), magicWandMode));
}

// Takes the shared_ptr by value, so the game stays alive across the waits even if the registry has
// moved on to another one.
Routine BaseGameController::UseMagicWand(std::shared_ptr<BaseGameController> self, MagicWandMode mode) {
    bool wasPerformed = false;
    // Each use gets a fresh token; StopMagicWand cancels the run through it.
    co_await self->_magicWandController->UseMagicWandRequested(mode, self->_mwCancellationToken.emplace(),
                                                               wasPerformed);
    if (!wasPerformed) co_return;
    co_await RealSeconds(0.8);
    // The next game may have begun by now.
    if (!self->IsCurrentGame()) co_return;
    if (UiManager* screen = self->_uiManager.get()) screen->UpdateAfterMoveCompleted(false);
    self->CheckIfGameWonOrLost();
}

// Cancels before the reset, which destroys the token held here. A second call finds none and does
// nothing.
void BaseGameController::StopMagicWand() {
    if (!_mwCancellationToken) return;
    _mwCancellationToken->Cancel();
    _mwCancellationToken.reset();
}

// An empty result means that no move was made, because the game isn't in play or cards are still
// moving on the screen.
std::optional<Vector2> BaseGameController::PerformBestMagicWandMove(WandFamily& family,
                                                                    const MWMove& bestMove) {
    const UiManager* screen = Screen();
    if (GameState != SolitaireGameState::DURING_GAME || (screen && screen->IsMovementInProcess())) return {};
    Vector2 position;
    // The lambda writes to a local variable by reference, so it has to run before this method
    // returns.
    Act([&] { position = family.PerformBestMagicWandMoveInternal(bestMove); });
    return position;
}
