/*
 * Reads common state through the registry, so that callers need not reach for its owners
 * themselves. The plain accessors dereference their entry and need it to be there, while the
 * journey check and the breadcrumb accept a missing one. Nothing is cached: a call looks at the
 * registry anew.
 */
#include "core/common/Shortcuts.h"

#include "core/SolitaireType.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "ui/hub/UiManager.h"

GameManager& Manager() { return *Registry().GameManager; }
UiManager& Screen() { return *Registry().UIManager; }
GameManagerData& Player() { return Manager().GameManagerData; }
GameManagerSnapshotData& Counters() { return Manager().GameManagerSnapshotData; }

GameStartupDataPtr CurrentGame() { return Manager().CurrentGameData; }

SolitaireType CurrentType() {
    const GameStartupDataPtr game = CurrentGame();
    return game ? game->SolitaireType : SolitaireType::KLONDIKE_1_CARD;
}

bool IsJourneyPlayed() {
    // The registry pointer itself is tested too, so the answer is false even before there is a
    // registry.
    const Singletons* registry = Singletons::Instance();
    const GameManager* manager = registry ? registry->GameManager.get() : nullptr;
    return manager && manager->CurrentGameData && manager->CurrentGameData->PlayMode == PlayMode::JOURNEY;
}

bool IsDuringGame() {
    const auto& game = Registry().Game;
    return game && game->GameState == SolitaireGameState::DURING_GAME;
}

void Breadcrumb(const std::string& text) {
    if (FirebaseAnalyticsManager* analytics = Registry().AnalyticsManager.get())
        analytics->LogCrashlytics(text);
}
