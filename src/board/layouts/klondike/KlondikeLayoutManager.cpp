/*
 * Builds the shared Klondike arrangement: piles on the second line, with stock, waste and
 * foundations above, each aligned to a pile. Landscape adds a free slot at both ends, and
 * BesidePiles moves stock and waste towards the one on the player's side. The setup stores the
 * slot count and the offset that the positions read. The place of a card within the waste is
 * worked out separately, relative to the waste itself.
 */
#include "board/layouts/klondike/KlondikeLayoutManager.h"

#include "engine/rules/BaseGameRules.h"

void KlondikeLayoutManager::SetSolitaireTypeDependentParameters() {
    BaseLayoutManager::SetSolitaireTypeDependentParameters();
    _horizontalNumberOfElements = static_cast<float>(Rules().PilesAmount + (_isPortrait ? 0 : 2));
    additionalOffsetFromTop = _isPortrait ? 0.015f * _boardAreaHeight : 0;
}

Vector2 KlondikeLayoutManager::GetPilePosition(int containerId) const {
    const auto slot = static_cast<float>(containerId + (_isPortrait ? 0 : 1));
    return {SlotX(slot, _horizontalNumberOfElements), SecondLineYPosition - additionalOffsetFromTop};
}

// In landscape stock and waste move outward by one card, off the piles.
float KlondikeLayoutManager::BesidePiles() const {
    if (_isPortrait) return 0;
    return IsRightHanded() ? CardWidthWithScale : -CardWidthWithScale;
}

Vector2 KlondikeLayoutManager::GetStockPosition(int) const {
    return {PileX(IsRightHanded() ? Rules().PilesAmount - 1 : 0) + BesidePiles(),
            BoardAreaTopYAfterMargin - additionalOffsetFromTop};
}

Vector2 KlondikeLayoutManager::GetWastePosition(int) const {
    return {PileX(IsRightHanded() ? Rules().PilesAmount - 2 : 1) + BesidePiles(),
            BoardAreaTopYAfterMargin - additionalOffsetFromTop};
}

Vector2 KlondikeLayoutManager::GetFoundationPosition(int containerId) const {
    const bool isRightHanded = IsRightHanded();
    // The order stays left to right for both hands; for the left hand foundations 0 to 3 stand
    // over piles 3 to 6.
    float x = PileX(isRightHanded ? containerId : containerId + 3);
    if (_horizontalMarginBetweenContainers == 0) {
        // Without gaps the frames of the foundations would touch, so they are moved apart a little.
        const float step = CardWidthWithScale * 0.03f;
        // Right hand: 0, 0.03, 0.06 and 0.09 of a card to the right. Left hand: 0.12 down to 0.03
        // to the left.
        x += isRightHanded ? step * static_cast<float>(containerId)
                           : -step * static_cast<float>(std::abs(4 - containerId));
    }
    return {x, BoardAreaTopYAfterMargin - additionalOffsetFromTop};
}

Vector2 KlondikeLayoutManager::GetCardPositionInWaste(int cardNumberInContainer, int numberOfCards) const {
    const int covered = Rules().StockCardsAmountToDeal - 1;  // this many cards show beside the top one
    // When three are dealt and the waste holds 5, cards 4, 3 and 2 have 0, 1 and 2 above; older
    // ones are held at 2 and lie under card 2. At least one card must be dealt, as std::clamp
    // needs an upper bound not below 0.
    const int cardsAbove = std::clamp(numberOfCards - 1 - cardNumberInContainer, 0, covered);
    const float step = CardWidthWithScale * xOffsetBetweenVisibleCardsInWaste();
    return {IsRightHanded() ? -step * static_cast<float>(cardsAbove)
                            : step * static_cast<float>(covered - cardsAbove),
            0};
}
