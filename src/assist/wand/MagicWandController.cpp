/*
 * Carries one press of the wand's button through: it checks that a wand may be used now, collects
 * the possible moves, and then lets a worker search for the best one or turns to refill, cooldown
 * or the message that nothing helps. The request waits in a coroutine, and the game may end
 * meanwhile, so the token is asked again after each wait. The player loses a wand only after the
 * move was made; until then the counter merely shows one less. A flag during the search and the
 * stage's animations keep a second request out.
 */
#include "assist/wand/MagicWandController.h"

#include "assist/MagicWandMode.h"
#include "assist/wand/MWUiManager.h"
#include "assist/wand/WandFamily.h"
#include "core/EnumName.h"
#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "endgame/InGameStatistics.h"
#include "engine/controllers/BaseGameController.h"
#include "rewards/RewardsManager.h"
#include "runtime/time/Clock.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "telemetry/wendle/WendleFeatureCategory.h"
#include "telemetry/wendle/WendleFeatureNames.h"
#include "ui/hub/UiManager.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

// It serves twice: as the limit handed to the search and as the least time between the wand's
// appearance and its flight.
constexpr int MW_MOVE_CALCULATION_TIME_OUT_IN_MILLISECONDS = 2000;

// The result is null when there is no game canvas, so callers must check it.
MWUiManager* Views() {
    const Singletons* registry = Singletons::Instance();
    return registry && registry->GameCanvasUIManager ? registry->GameCanvasUIManager->mwUiManager.get()
                                                     : nullptr;
}

// The names of the enum values are sent, so renaming one changes what is reported.
void Report(MagicWandMode mode, MagicWandUseResult result) {
    const auto feature =
        mode == MagicWandMode::MENU_BAR ? WendleFeatureNames::MW_MENU_BAR : WendleFeatureNames::MW_STANDALONE;
    Registry().WendleEventManager->SendFeatureUse(WendleFeatureCategory::FEATURE, EnumName(feature),
                                                  EnumName(result));
}

void TellThatNothingHelps(MagicWandMode mode) {
    Report(mode, MagicWandUseResult::NO_ACTION);
    Registry().UIManager->NoAvailableMagicWandMoves(mode);
}

}  // namespace

bool MagicWandController::IsMagicWandInProgress() const {
    if (_isMagicWandCalculationInProgress) return true;
    const MWUiManager* views = _game.Screen() ? Views() : nullptr;
    return views && views->IsMWAnimationInProcess();
}

// wasPerformed must be false on entry: it is written only after a search that was not cancelled,
// but the end of the routine reads it in every case.
Routine MagicWandController::UseMagicWandRequested(MagicWandMode mode, Cancellation cancellationToken,
                                                   bool& wasPerformed) {
    UiManager& screen = *_game.Screen();
    if (!Manager().IsMagicWandAvailable(mode) || _game.GameState != SolitaireGameState::DURING_GAME ||
        screen.IsMovementInProcess() || IsMagicWandInProgress()) {
        co_return;
    }
    const std::unique_ptr<WandFamily> family = WandFamily::Of(_game);
    // The moves are collected before the wands are counted, because a refill is offered only if a
    // wand would help. A game without a family has none.
    const std::vector<MWMove> possibleMoves =
        family ? family->GetPossibleMagicWandMoves() : std::vector<MWMove>();
    if (Manager().GetMagicWandsAvailableCount() < 1)
        co_return MagicWandRefillRequested(mode, !possibleMoves.empty());
    if (possibleMoves.empty()) co_return TellThatNothingHelps(mode);

    _isMagicWandCalculationInProgress = true;
    try {
        screen.UpdateMagicWandCounter(mode, true);
        screen.ShowMagicWandAppearanceAnimation(mode);
        const double start = Clock::RealSeconds();
        // PrepareSearch runs here, before the worker begins; only the function it returns runs
        // over there.
        const auto search = Workers::Begin<size_t>(std::bind_front(
            family->PrepareSearch(possibleMoves), MW_MOVE_CALCULATION_TIME_OUT_IN_MILLISECONDS));
        co_await Workers::Finished(search);
        // A failure of the worker is thrown again on this side, so that the catch below logs and
        // reports it.
        if (search->failure) std::rethrow_exception(search->failure);
        // However quick the search was, the wand gets its full time to appear.
        if (!cancellationToken.IsCancelled())
            co_await RealSeconds(MW_MOVE_CALCULATION_TIME_OUT_IN_MILLISECONDS / 1000.0 -
                                 (Clock::RealSeconds() - start));
        // The token is asked a second time because the game may have been left during the wait
        // above.
        if (!cancellationToken.IsCancelled()) {
            const std::optional<Vector2> place =
                _game.PerformBestMagicWandMove(*family, family->ChosenMove(possibleMoves, *search->result));
            wasPerformed = place.has_value();
            if (place) screen.MagicWandUsed(*place);
            Report(mode, place ? MagicWandUseResult::SUCCESS : MagicWandUseResult::FAIL);
        }
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::MAGIC_WAND, failure);
        Report(mode, MagicWandUseResult::FAIL);
    }
    // A cancelled or failed search gets here too; if the flag stayed set, every later press would
    // be ignored.
    _isMagicWandCalculationInProgress = false;
    if (wasPerformed) {
        TakeWand(mode);
    } else if (MWUiManager* views = Views()) {
        // A wand of the next game may be flying by now.
        if (_game.IsCurrentGame()) views->StopAllMWAnimations();
        // No wand was taken, so the counter goes back to the full number.
        views->UpdateMagicWandCounter(mode, false);
    }
}

void MagicWandController::TakeWand(MagicWandMode magicWandMode) {
    _game.InGameStats->RecordMagicWandRequested();
    GameManagerData& player = Manager().GameManagerData;
    if (magicWandMode == MagicWandMode::MENU_BAR) {
        --player._mwMenuBarNumberAvailable;
        // This starts the cooldown, which only the menu bar's wand has.
        player._mwMenuBarLastUsed = CorvelCommon::CurrentEpochForUtc();
    } else {
        --player._mwStandaloneNumberAvailable;
    }
    // Only now is it known whether a cooldown begins, so the counter is updated again.
    if (MWUiManager* views = Views()) views->UpdateMagicWandCounter(magicWandMode, false);
}

void MagicWandController::MagicWandRefillRequested(MagicWandMode magicWandMode, bool isThereAMove) {
    const Singletons& registry = Registry();
    GameManagerData& player = Manager().GameManagerData;
    // With 2 of 2 refills used and 40 seconds left, the cooldown window opens. At 0 seconds the
    // refills start again from 0 and the request goes on below.
    if (magicWandMode == MagicWandMode::MENU_BAR &&
        player._mwMenuBarCurrentRefills >= player._mwAllowedRefillTimes) {
        if (MWUiManager::SecondsOfCooldownLeft() > 0) {
            Report(magicWandMode, MagicWandUseResult::COOLDOWN);
            return registry.WindowManager->OpenWindow(WindowType::MAGIC_WAND_REFILL_COOLDOWN, true);
        }
        player._mwMenuBarCurrentRefills = 0;
        // The new refills are saved before the check for a move, so they stay even when nothing
        // helps this time.
        Manager().SaveGameManagerAndSnapshotData();
    }
    if (!isThereAMove) return TellThatNothingHelps(magicWandMode);
    registry.RewardsManager->AddMagicWandRequested(magicWandMode);
}
