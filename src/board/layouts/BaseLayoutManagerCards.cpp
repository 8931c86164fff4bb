// Positions of containers and cards on a board whose dimensions are known.
#include "board/layouts/BaseLayoutManager.h"
#include "engine/cards/ContainerType.h"
#include "runtime/layout/Rectangle.h"

Vector2 BaseLayoutManager::GetPosition(ContainerType containerType, int containerId) const {
    switch (containerType) {
        case ContainerType::STOCK:
            return GetStockPosition(containerId);
        case ContainerType::WASTE:
            return GetWastePosition(containerId);
        case ContainerType::PILE:
            return GetPilePosition(containerId);
        case ContainerType::FOUNDATION:
            return GetFoundationPosition(containerId);
        case ContainerType::CELL:
            return GetCellPosition(containerId);
        default:
            return {};
    }
}

Vector2 BaseLayoutManager::GetCardPosition(ContainerType containerType, int cardNumberInContainer) const {
    if (cardNumberInContainer == 0) return {};
    if (containerType == ContainerType::FOUNDATION) return GetCardPositionInFoundation(cardNumberInContainer);
    if (containerType == ContainerType::STOCK) return GetCardPositionInStock(cardNumberInContainer);
    return {};
}

Vector3 BaseLayoutManager::GetCardLocalPositionInDeck() const {
    return {-0.6f * CardWidthWithScale, -CardHeightWithScale, 0};
}

Vector2 BaseLayoutManager::GetCardPositionInPile(int cardNumberInPile, const MarginFactors& marginFactors,
                                                 const std::vector<bool>& areCardsFacingFront,
                                                 const std::vector<bool>& areCardsDraggable) const {
    const int known = static_cast<int>(std::min(areCardsFacingFront.size(), areCardsDraggable.size()));
    float depth = 0;
    for (int card = 0; card < cardNumberInPile; ++card) {
        if (card >= known || areCardsDraggable[card]) {
            depth += MarginFromRevealedCardInPile * marginFactors.draggableCardsMarginFactor;
        } else if (areCardsFacingFront[card]) {
            depth += MarginFromRevealedCardInPile * marginFactors.undraggableCardsMarginFactor;
        } else {
            depth += MarginFromHiddenCardInPile * marginFactors.hiddenCardsMarginFactor;
        }
    }
    return {0, -depth};
}

MarginFactors BaseLayoutManager::CalculateMarginFactorsBetweenCardsInPile(
    const Rectangle& pileRT, const std::vector<bool>& facingFrontCards,
    const std::vector<bool>& draggableCards) const {
    constexpr float TOLERANCE = 0.01f;
    if (ShouldPileStayUnshrinked(static_cast<int>(facingFrontCards.size()))) return {};

    const auto hiddenCards = static_cast<float>(std::ranges::count(facingFrontCards, false));
    const auto revealedCards = static_cast<float>(std::ranges::count(facingFrontCards, true));
    const auto draggable = static_cast<float>(std::ranges::count(draggableCards, true));
    const float undraggable = revealedCards - draggable;

    // The top card counts as one more step, not as its full height.
    const float pileTop = std::abs(pileRT.Position().y);
    const float hiddenLength = MarginFromHiddenCardInPile * hiddenCards;
    const float undraggableLength = MarginFromRevealedCardInPile * undraggable;
    const float draggableLength = MarginFromRevealedCardInPile * draggable;
    const auto overflow = [&](float hidden, float visible, float movable) {
        return pileTop + hidden + visible + movable - _boardAreaHeight;
    };
    const auto factor = [](float pressed, float natural) {
        return natural > 0 && pressed > 0 ? std::min(pressed / natural, 1.0f) : 1.0f;
    };

    float excess = overflow(hiddenLength, undraggableLength, draggableLength);
    if (excess <= TOLERANCE) return {};

    const float pressedHidden = std::max(MinMarginBetweenHiddenCards * hiddenCards, hiddenLength - excess);
    // Hidden cards, unlike the others, may lie in one spot.
    const float hiddenFactor = hiddenLength > 0 ? std::min(pressedHidden / hiddenLength, 1.0f) : 1.0f;
    excess = overflow(pressedHidden, undraggableLength, draggableLength);
    if (excess <= TOLERANCE) return {hiddenFactor, 1, 1};

    const float pressedUndraggable =
        std::max(MinMarginBetweenVisibleUndraggableCards * undraggable, undraggableLength - excess);
    const float undraggableFactor = factor(pressedUndraggable, undraggableLength);
    excess = overflow(pressedHidden, pressedUndraggable, draggableLength);
    if (excess <= TOLERANCE) return {hiddenFactor, undraggableFactor, 1};

    const float pressedDraggable =
        std::max(MinMarginBetweenVisibleUndraggableCards * draggable, draggableLength - excess);
    const float draggableFactor = factor(pressedDraggable, draggableLength);
    excess = overflow(pressedHidden, pressedUndraggable, pressedDraggable);
    if (excess <= TOLERANCE) return {hiddenFactor, undraggableFactor, draggableFactor};

    // Not even the smallest steps fit: all of them shrink alike.
    const float naturalLength =
        MarginFromRevealedCardInPile * revealedCards + MarginFromHiddenCardInPile * hiddenCards;
    excess = pileTop + naturalLength - _boardAreaHeight;
    if (excess <= 0) return {};
    const float shared = 1 - excess / naturalLength;
    return {shared, shared, shared};
}
