#include "assist/hints/BaseHintManager.h"

#include "board/SoundableActions.h"
#include "board/movement/Move.h"
#include "board/views/CardUIConnector.h"
#include "board/views/StockUIConnector.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "endgame/InGameStatistics.h"
#include "engine/cards/Cell.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "ui/hub/UiManager.h"
#include "ui/screen/NotificationType.h"

BaseHintManager::BaseHintManager() : _game(Registry().Game.get()), _uiManager(Registry().UIManager) {
    using enum SolitaireFamily;
    const SolitaireFamily family = _game->SolitaireFamily;
    const OrderedSetInPile order = _game->Rules->OrderedSetInPile;
    _isKlondike = family == KLONDIKE || family == VEGAS;
    _isEasthaven = family == EASTHAVEN;
    _isFreecell = family == FREECELL;
    _isSpider = family == SPIDER || family == SIMPLE_SIMON;
    _hasSuits = _isSpider && _game->Rules->DeckRules.SuitsAmount() > 1;
    _isClassicYukon = family == YUKON && order == OrderedSetInPile::BY_OPPOSITE_COLOR;
    _isAlaska = family == YUKON && order == OrderedSetInPile::BY_SUIT_AND_RANK_HIGHER_OR_LOWER;
}

BaseHintManager::Hint BaseHintManager::SuggestHints(bool isSimulation) {
    if (_game->GameState == SolitaireGameState::GAME_FINISHED ||
        _game->GameState == SolitaireGameState::AUTO_COMPLETE)
        return nullptr;
    if (_game->SolitaireFamily == SolitaireFamily::MEMORY) {
        if (!isSimulation) ShowGeneralHints(GeneralHintData(NotificationType::FLIP_A_CARD));
        return std::make_shared<HintData>();
    }
    if (!isSimulation) _game->InGameStats->RecordHintRequested();

    _cardsHints.clear();
    _isAutoCompletePossible = _game->IsAutoCompletePossible();
    const std::vector<Card*> draggable = _game->GetAllDraggableCards();
    if (draggable.empty()) return nullptr;
    LookAtBoard();
    std::optional<GeneralHintData> generalHint = FindHints(draggable);
    if (_cardsHints.empty() && !generalHint && _inTheProcessOfLoweringFromFoundation) {
        // The player gave up bringing a card down from a foundation, so the hints held back for it are
        // considered again.
        _inTheProcessOfLoweringFromFoundation = false;
        generalHint = FindHints(draggable);
    }

    if (_cardsHints.empty()) {
        if (isSimulation) return generalHint ? std::make_shared<HintData>() : nullptr;
        ShowGeneralHints(generalHint);
        return nullptr;
    }
    if (Hints sorted = SortHints(_cardsHints); !sorted.empty()) _cardsHints = std::move(sorted);
    if (!isSimulation) SendHintsMovesToUI();
    return _cardsHints.front();
}

std::optional<GeneralHintData> BaseHintManager::FindHints(const std::vector<Card*>& draggable) {
    for (Card* card : draggable) CreateAllHintsForACard(card);
    FilterHints();
    if (_cardsHints.empty()) {
        if (Hint lowering = FindFirstLoweringFromFoundationMove()) _cardsHints.push_back(lowering);
    }
    std::optional<GeneralHintData> generalHint;
    if (_cardsHints.empty()) generalHint = FindGeneralHints();
    if (_isKlondike) {
        const auto isOrdinary = [](const Hint& hint) {
            return hint->Origin->ContainerType == ContainerType::PILE ||
                   hint->Origin->ContainerType == ContainerType::WASTE;
        };
        if (std::any_of(_cardsHints.begin(), _cardsHints.end(), isOrdinary))
            _inTheProcessOfLoweringFromFoundation = false;
    }
    return generalHint;
}

void BaseHintManager::LookAtBoard() {
    const auto isEmpty = [](const BaseSolitaireObject* container) { return container->IsEmpty(); };
    _emptyPiles = static_cast<int>(std::count_if(_game->Piles.begin(), _game->Piles.end(), isEmpty));
    _emptyCells = static_cast<int>(std::count_if(_game->Cells.begin(), _game->Cells.end(), isEmpty));
    _isRoomForKings = _emptyPiles + _game->HowManyCardsOfHighestRankAreInPilesBottomOrFoundations() <
                      _game->Rules->DeckRules.HowManyKingsInDeck;
    _isPileWorthEmptying =
        _isRoomForKings || _game->Rules->MovingCardToEmptyPileRule != MovingCardToEmptyPileRule::KINGS_ONLY;
    _lowestDraggable.clear();
    for (const Pile* pile : _game->Piles) _lowestDraggable.push_back(_game->GetBottomDraggableCard(pile));
}

void BaseHintManager::CreateAllHintsForACard(Card* card) {
    BaseGameController::Containers dropZones = _game->GetDropZones(card);
    while (!dropZones.empty()) {
        BaseSolitaireObject* chosen = _game->ChooseDropZoneForAutoMove(true, card, dropZones);
        if (!chosen) return;
        Hint hint = CreateHintData(card, chosen, false);
        if (ShouldAddDropZoneToHints(*hint)) _cardsHints.push_back(std::move(hint));
        // One hint stands for all empty places of a kind.
        std::erase_if(dropZones, [chosen](const BaseSolitaireObject* zone) {
            return zone == chosen ||
                   (chosen->IsEmpty() && zone->IsEmpty() && zone->ContainerType == chosen->ContainerType);
        });
    }
}

void BaseHintManager::UpdateSavedPreviousHints(bool undo) {
    if (undo) {
        _lastHints = std::exchange(_secondToLastHints, {});
    } else if (_game->HintWasUsedBeforeThisMove) {
        _secondToLastHints = std::exchange(_lastHints, _cardsHints);
    } else {
        _lastHints.clear();
        _secondToLastHints.clear();
    }
}

// --- Showing -----------------------------------------------------------------------------------------------

void BaseHintManager::SendHintsMovesToUI() {
    UiManager* screen = _uiManager.get();
    if (!screen) return;
    const int total = static_cast<int>(_cardsHints.size());
    int number = 0;
    for (const Hint& hint : _cardsHints) {
        ++number;
        if (hint->Moves.empty()) AddMoves(*hint);
        std::optional<SoundableActions> sound = SoundableActions::HINT;
        for (const std::shared_ptr<Move>& move : hint->Moves) {
            CardUIConnector* copy = screen->CreateCardCopyForHint(move->CardConnector.get());
            move->CompleteDataForHintMove(copy, number, total, std::exchange(sound, std::nullopt));
            screen->AddMove(move);
        }
        screen->FlushMovement();
    }
}

void BaseHintManager::AddMoves(HintData& hint) const {
    int position = hint.DropZone->CardsCount();
    for (const Card* card : _game->GetCardsToMove(hint.Card)) {
        hint.Moves.push_back(std::make_shared<Move>(card->CardUIConnector.get(), hint.Origin->UIConnector(),
                                                    hint.DropZone->UIConnector(), position++));
    }
}

void BaseHintManager::ShowGeneralHints(const std::optional<GeneralHintData>& generalHint) const {
    UiManager* screen = _uiManager.get();
    if (!screen) return;
    screen->ShowNotification(generalHint ? generalHint->NotificationType : NotificationType::NO_HINTS);
    if (!generalHint || generalHint->NotificationType != NotificationType::DEAL_FROM_STOCK) return;
    if (auto* stock = static_cast<StockUIConnector*>(_game->Stock->UIConnector())) stock->HighlightSelf();
}

// --- Shared questions --------------------------------------------------------------------------------------

bool BaseHintManager::IsAcceptedByFoundation(const Card* card) const {
    return !_game->GetFoundationsDropZonesForCard(card, false).empty();
}

Card* BaseHintManager::BottomDraggableCard(const BaseSolitaireObject* container) {
    return container->ContainerType == ContainerType::PILE
               ? _lowestDraggable[static_cast<size_t>(container->Id)]
               : _game->GetBottomDraggableCard(container);
}

int BaseHintManager::CardsFrom(const Card* card) { return card->Container->CardsCount() - card->Position; }

bool BaseHintManager::Holds(const Hints& hints, const Card* card, const BaseSolitaireObject* dropZone) {
    return std::any_of(hints.begin(), hints.end(),
                       [=](const Hint& hint) { return hint->Card == card && hint->DropZone == dropZone; });
}
