/*
 * Places the piles of a golf board and hangs the line below them on one of the piles. The stock
 * takes its position from the second pile from the right or left, depending on the player's hand,
 * and the foundation takes its own from the stock, so moving the piles moves everything. The
 * parameters have to be set before any position is computed, as the fan of the foundation and the
 * number of elements come from there.
 */
#include "board/layouts/fixed/GolfLayoutManager.h"

#include "board/layouts/BaseLayoutManager.h"
#include "engine/rules/BaseGameRules.h"
#include "ui/hub/UiManager.h"

void GolfLayoutManager::SetSolitaireTypeDependentParameters() {
    BaseLayoutManager::SetSolitaireTypeDependentParameters();
    _verticalMarginBetweenContainers = 0.02f;
    _horizontalNumberOfElements = static_cast<float>(Rules().PilesAmount);
    // Four steps are what a pile of five cards needs below its first card.
    _verticalNumberOfElements = 1.95f + 4 * _uiManager->MarginInPileBetweenRevealedCard;
    _offsetBetweenCardsInFoundation = AtZoom(zoom_offsetBetweenCardsInFoundation);
    _landscapeTopMarginMode = LandscapeTopMarginMode::IRRELEVANT;
}

Vector2 GolfLayoutManager::GetPilePosition(int containerId) const {
    if (_isPortrait) {
        const float pileHeight =
            CardHeightWithScale * (2.5f + 4 * _uiManager->MarginInPileBetweenRevealedCard);
        // The stock hangs 1.5 cards and four steps below this point, so its lower edge ends at
        // 0.72 of the board's height whatever the card size. The minimum keeps large cards from
        // lifting the piles above the first line; the stock then moves down with them.
        return {SlotX(static_cast<float>(containerId), _horizontalNumberOfElements),
                std::min(-0.72f * _boardAreaHeight + pileHeight, BoardAreaTopYAfterMargin)};
    }
    // Positions are counted outward from the middle pile.
    const float step = CardWidthWithScale * (1 + _horizontalMarginBetweenContainers);
    // Pile 3 stands in the middle and pile 0 three steps to its left, which fits seven piles.
    return {0.5f * _boardAreaWidth + step * static_cast<float>(containerId - 3), BoardAreaTopYAfterMargin};
}

Vector2 GolfLayoutManager::GetStockPosition(int) const {
    const Vector2 pile = GetPilePosition(IsRightHanded() ? Rules().PilesAmount - 2 : 1);
    const float step = _uiManager->MarginInPileBetweenRevealedCard;
    if (_isPortrait) return {pile.x, pile.y - CardHeightWithScale * (1.5f + 4 * step)};
    // Larger cards would push the line below the piles off the board, so it rises with the zoom.
    const auto zoomedIn = static_cast<float>(std::max(_zoomIndex - ZOOM_INDEX_DEFAULT, 0));
    // Three levels above the default the line rises by 0.15 of a card's height; zooming out
    // changes nothing.
    return {pile.x,
            pile.y - CardHeightWithScale * (1 + 4.7f * step) + 0.05f * CardHeightWithScale * zoomedIn};
}

Vector2 GolfLayoutManager::GetFoundationPosition(int containerId) const {
    const Vector2 stock = GetStockPosition(containerId);
    // Leaves a gap of 0.2 card widths, on the side towards the board's middle.
    return {stock.x + 1.2f * (IsRightHanded() ? -CardWidthWithScale : CardWidthWithScale), stock.y};
}

Vector2 GolfLayoutManager::GetCardPositionInFoundation(int cardNumberInContainer) const {
    const float step = CardWidthWithScale * _offsetBetweenCardsInFoundation;
    // At a step of 0.077, card 10 lies 0.77 card widths further on.
    return {(IsRightHanded() ? -step : step) * static_cast<float>(cardNumberInContainer), 0};
}
