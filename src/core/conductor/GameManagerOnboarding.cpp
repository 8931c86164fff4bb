// Offers the guided first games to a newcomer who is visibly lost.
#include "core/OnboardingReason.h"
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "endgame/InGameStatistics.h"
#include "engine/cards/Card.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/time/Clock.h"
#include "tutorials/windows/onboarding/OnboardingUiManager.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr double SECONDS_BETWEEN_CHECKS = 2;
constexpr double SECONDS_TO_ANSWER = 15;
constexpr int SECONDS_OF_WATCHING = 30;
constexpr size_t CARDS_IN_UNTOUCHED_STOCK = 24;
constexpr int FEW_FOUNDATION_CARDS = 9;

// The smaller of the game's own time and the time since the program started.
int PlayedSeconds(const BaseGameController& game) {
    return std::min(static_cast<int>(Clock::Now()), game.InGameStats->Timer);
}

bool HasCardOnFaceUpCard(const Pile* pile) {
    return pile->Cards.size() > 1 && pile->Cards[pile->Cards.size() - 2]->IsFacingFront;
}

bool HasKingAtBottom(const Pile* pile) {
    return pile->NotEmpty() && pile->Cards.front()->IsFacingFront && pile->Cards.front()->Rank == Rank::KING;
}

}  // namespace

std::optional<OnboardingReason> GameManager::ReasonToSuggestOnboarding() const {
    const int played = PlayedSeconds(*_game);
    const int onFoundations = _game->HowManyCardsInFoundations();
    const auto& piles = _game->Piles;
    if (played >= 6 && onFoundations == 0) return OnboardingReason::ACE_NOT_MOVED;
    if (played >= 13 && onFoundations <= 2) return OnboardingReason::ACE_OR_TWO;
    if (played >= 15 && _game->Stock && _game->Stock->Cards.size() == CARDS_IN_UNTOUCHED_STOCK &&
        _game->InGameStats->StockRedeals == 0)
        return OnboardingReason::NO_STOCK_DEAL;
    if (onFoundations > FEW_FOUNDATION_CARDS) return std::nullopt;
    if (played >= 17 && std::none_of(piles.begin(), piles.end(), HasCardOnFaceUpCard))
        return OnboardingReason::NO_RED_ON_BLACK;
    if (played >= 26 && std::none_of(piles.begin(), piles.end(), HasKingAtBottom))
        return OnboardingReason::KING_MOVED;
    return std::nullopt;
}

Routine GameManager::OnboardingSuggestMonitor() {
    const Singletons& registry = Registry();
    while (registry.WindowManager->AreAnyWindowsOpen()) co_await Seconds(SECONDS_BETWEEN_CHECKS);
    std::optional<OnboardingReason> reason;
    while (!reason) {
        co_await Seconds(SECONDS_BETWEEN_CHECKS);
        if (_game->GameState != SolitaireGameState::DURING_GAME) co_return;
        if (registry.WindowManager->AreAnyWindowsOpen()) continue;
        reason = ReasonToSuggestOnboarding();
        if (!reason && PlayedSeconds(*_game) > SECONDS_OF_WATCHING) co_return;
    }
    GameManagerSnapshotData._onboardingSuggestedReason = *reason;
    GameManagerSnapshotData._onboardingSuggested = true;
    registry.UIManager->OnboardingShowSuggestion();
    co_await Seconds(SECONDS_TO_ANSWER);
    OnboardingUiManager* onboarding = registry.OnboardingUiManager.get();
    if (!OnboardingActive() && onboarding && registry.WindowManager->IsWindowOpen(WindowType::ONBOARDING))
        onboarding->DontStartOnboardingClick();
}
