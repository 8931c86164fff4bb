/*
 * Counts what happens in a running game and turns it into points by the score rules given at
 * construction. A card move changes the score, lifts a negative result to zero where the rules
 * demand it, and ends in GameChanged, which refreshes the screen and asks for the game to be
 * stored. The first move or the start of the timer passes through MarkAsPlayed, which reports the
 * start of the game. ToSaveFormat and PopulateFromLoad carry the counters to a save and back.
 */
#include "endgame/InGameStatistics.h"

#include "core/Singletons.h"
#include "core/common/GameFamily.h"
#include "core/conductor/GameManager.h"
#include "endgame/statistics/StatisticsManager.h"
#include "engine/CurrentScreen.h"
#include "engine/cards/ContainerType.h"
#include "engine/controllers/BaseGameController.h"
#include "engine/rules/ScoreableAction.h"
#include "runtime/scene/Guarded.h"
#include "storage/SavedStats.h"
#include "storage/StoredNumbers.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "telemetry/thrask/ThraskManager.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "ui/hub/UiManager.h"

namespace {

// Without a registry or a game the answer is false, so a redeal then counts as made before
// autocomplete.
bool IsDuringAutoComplete() {
    const Singletons* registry = Singletons::Instance();
    return registry && registry->Game && registry->Game->GameState == SolitaireGameState::AUTO_COMPLETE;
}

}  // namespace

// The buy-in of a Vegas game is charged with the deal, so such a game counts as played from the start.
InGameStatistics::InGameStatistics(SolitaireType solitaireType, const ScoreRules& scoreRules)
    : Score(scoreRules.StartingScore),
      WasGamePlayed(IsVegas(solitaireType)),
      _solitaireType(solitaireType),
      _scoreRules(scoreRules) {}

void InGameStatistics::MarkAsPlayed() {
    // The flag is saved with the game, so a loaded game that was already played isn't reported
    // again.
    if (WasGamePlayed) return;
    // A failed report must not cost the player the move that it reports.
    if (Singletons* registry = Singletons::Instance()) {
        // Each report has its own guard, so a failure in the first doesn't keep the second from
        // running.
        Guarded("game start", [&] {
            if (auto* events = registry->WendleEventManager.get()) events->SendGameStartedEvent();
        });
        Guarded("daily plays", [&] {
            if (auto* days = registry->ThraskManager.get()) days->IncrementDailyPlays();
        });
    }
    // Set even when there is no registry or a report failed: the reports are tried once, not again
    // at each move.
    WasGamePlayed = true;
}

void InGameStatistics::RecordMove(const BaseSolitaireObject* destination, const Card* card,
                                  bool countAsMove) {
    // A move that isn't counted still scores and still marks the game as played.
    if (countAsMove) {
        ++Moves;
        // Testing for equality logs each mark once, as the count passes it.
        if (Moves == 20 || Moves == 200) {
            Singletons* registry = Singletons::Instance();
            if (auto* analytics = registry ? registry->AnalyticsManager.get() : nullptr)
                analytics->LogCrashlytics("In game - " + std::to_string(Moves) + " moves");
        }
    }
    MarkAsPlayed();
    // The origin is read from the card's present container. A card without one counts as coming
    // from the deck, and a missing destination as UNKNOWN.
    const ContainerType origin = card->Container ? card->Container->ContainerType : ContainerType::DECK;
    const ContainerType target = destination ? destination->ContainerType : ContainerType::UNKNOWN;
    if (target == ContainerType::FOUNDATION && origin != ContainerType::STOCK)
        Score += _scoreRules.ScoreForMoveToFoundation;
    // The else belongs to this test alone. With 10 for the foundation and -1 for any move, a card
    // from the tableau to a foundation brings 10 - 1 = 9, one taken off a foundation costs 10, and
    // one moved between foundations gives 10 - 10 = 0.
    if (destination && origin == ContainerType::FOUNDATION && target != ContainerType::STOCK)
        Score -= _scoreRules.ScoreForMoveToFoundation;
    else
        Score += _scoreRules.AnyMoveScore;
    // Comes after all the additions, so that only the final result is raised to zero and not a
    // step on the way.
    NullifyNegativeScoreIfNeeded();
    GameChanged();
}

// Counts a move without touching the score.
void InGameStatistics::RecordSingleMove() {
    ++Moves;
    MarkAsPlayed();
    GameChanged();
}

void InGameStatistics::RecordMultipleCardsGoingToFoundation(ScoreableAction scoreableAction, bool isUndo) {
    // With 10 points a card, a full suit brings 13 * 10 = 130 and its undo takes 130 away; a pair
    // brings 20. Any other action counts as 0 cards and leaves the score as it is. Moves isn't
    // changed here.
    const int cards = scoreableAction == ScoreableAction::FULL_SUIT_TO_FOUNDATION ? 13
                      : scoreableAction == ScoreableAction::PAIR_TO_FOUNDATION    ? 2
                                                                                  : 0;
    Score += (isUndo ? -cards : cards) * _scoreRules.ScoreForMoveToFoundation;
    NullifyNegativeScoreIfNeeded();
    GameChanged();
}

void InGameStatistics::RecordStockRedeal() {
    ++StockRedeals;
    Score += _scoreRules.ScoreForStockRedeal;
    // Redeals during autocomplete go into the total only, so the two counters can drift apart.
    if (!IsDuringAutoComplete()) ++StockRedealsBeforeAutocomplete;
}

void InGameStatistics::RecordUndoForStockRedeal() {
    --StockRedeals;
    Score -= _scoreRules.ScoreForStockRedeal;
    // The state at the time of the undo decides, not the one at the time of the redeal.
    if (!IsDuringAutoComplete()) --StockRedealsBeforeAutocomplete;
    GameChanged();
}

// Applies only the score for the undo itself; the points of the move taken back aren't handled
// here.
void InGameStatistics::RecordUndoRequested() {
    ++Undos;
    Score += _scoreRules.ScoreForUndo;
}

void InGameStatistics::NullifyNegativeScoreIfNeeded() {
    // The shortfall is forgotten: a score of 5 that loses 10 becomes 0, and 10 points won later
    // make it 10, not 5.
    if (Score < 0 && !_scoreRules.IsNegativeScoreAllowed) Score = 0;
}

int InGameStatistics::CumulativeScore() const {
    Singletons* registry = Singletons::Instance();
    auto* manager = registry ? registry->StatisticsManager.get() : nullptr;
    const auto* statistics = manager ? manager->GetGameStatistics(_solitaireType) : nullptr;
    // Without stored statistics the sum starts empty. A stored total of -52 and a score of 10 give
    // -42.
    PointSum sum = statistics ? statistics->_vegasCurrentCumulativeScore : PointSum();
    return sum += Score;
}

void InGameStatistics::GameChanged() const {
    // There may be no screen; the game is still stored then.
    if (UiManager* screen = CurrentScreen()) screen->RefreshMovesAndScore();
    if (const Singletons* registry = Singletons::Instance(); registry && registry->GameManager)
        registry->GameManager->StoreGameSoon();
}

// A counter that must survive a reload needs a line here and one in PopulateFromLoad.
SavedStats InGameStatistics::ToSaveFormat() const {
    SavedStats saved;
    saved.score = Score;
    saved.moves = Moves;
    saved.hints = Hints;
    saved.undos = Undos;
    saved.stockRedeals = StockRedeals;
    saved.stockRedealsBeforeAutocomplete = StockRedealsBeforeAutocomplete;
    saved.wasGamePlayed = WasGamePlayed;
    saved.time = Timer;
    saved.reachedNoMoreMoves = ReachedNoMoreMoves;
    saved.extraAllowedStockRedeals = ExtraAllowedStockRedeals;
    saved.usedMagicWands = UsedMagicWands;
    return saved;
}

void InGameStatistics::PopulateFromLoad(const SavedStats& stored) {
    // The numbers are checked before any is copied, so no counter takes a raw stored value.
    const SavedStats savedStats = WithSaneNumbers(stored);
    Score = savedStats.score;
    Moves = savedStats.moves;
    Hints = savedStats.hints;
    Undos = savedStats.undos;
    StockRedeals = savedStats.stockRedeals;
    StockRedealsBeforeAutocomplete = savedStats.stockRedealsBeforeAutocomplete;
    ExtraAllowedStockRedeals = savedStats.extraAllowedStockRedeals;
    UsedMagicWands = savedStats.usedMagicWands;
    WasGamePlayed = savedStats.wasGamePlayed;
    ReachedNoMoreMoves = savedStats.reachedNoMoreMoves;
    Timer = savedStats.time;
    // Only whole seconds are stored, so the precise timer resumes without its fraction: 83.7
    // seconds saved as 83 go on from 83.0.
    PreciseTimer = static_cast<float>(savedStats.time);
}
