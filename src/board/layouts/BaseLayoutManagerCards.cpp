// Positions of containers and cards on a board whose dimensions are known.
#include "board/layouts/BaseLayoutManager.h"
#include "engine/cards/ContainerType.h"
#include "runtime/layout/Rectangle.h"

// Hands the request to the virtual function of that kind of container, so a subclass overrides
// just the kinds it has. A kind without a case gets the zero position, the upper left corner of
// the board area.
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

// Card 0 lies exactly on its container and is answered before the type is looked at, so overrides
// for stock and foundation get numbers from 1 up from here. Waste and pile cards end at a zero
// offset.
Vector2 BaseLayoutManager::GetCardPosition(ContainerType containerType, int cardNumberInContainer) const {
    if (cardNumberInContainer == 0) return {};
    if (containerType == ContainerType::FOUNDATION) return GetCardPositionInFoundation(cardNumberInContainer);
    if (containerType == ContainerType::STOCK) return GetCardPositionInStock(cardNumberInContainer);
    return {};
}

// As x is the middle of a card, -0.6 widths puts its right edge a tenth of a card's width left of
// zero.
Vector3 BaseLayoutManager::GetCardLocalPositionInDeck() const {
    return {-0.6f * CardWidthWithScale, -CardHeightWithScale, 0};
}

// Adds up the steps of the cards beneath. Each step depends on the covered card's own state, not
// on the card being placed: above two hidden cards and a draggable one, card 3 lies two hidden
// steps and one revealed step down.
Vector2 BaseLayoutManager::GetCardPositionInPile(int cardNumberInPile, const MarginFactors& marginFactors,
                                                 const std::vector<bool>& areCardsFacingFront,
                                                 const std::vector<bool>& areCardsDraggable) const {
    // Card numbers may run past the lists; cards without an entry count as draggable.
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

// Draggable cards must be a subset of the revealed ones, or the count of revealed but undraggable
// cards turns negative.
MarginFactors BaseLayoutManager::CalculateMarginFactorsBetweenCardsInPile(
    const Rectangle& pileRT, const std::vector<bool>& facingFrontCards,
    const std::vector<bool>& draggableCards) const {
    constexpr float TOLERANCE = 0.01f;
    if (ShouldPileStayUnshrinked(static_cast<int>(facingFrontCards.size()))) return {};

    const auto hidden = static_cast<float>(std::ranges::count(facingFrontCards, false));
    const auto revealed = static_cast<float>(std::ranges::count(facingFrontCards, true));
    const auto draggable = static_cast<float>(std::ranges::count(draggableCards, true));

    // The top card counts as one more step, not as its full height.
    const float room = _boardAreaHeight - std::abs(pileRT.Position().y);
    // With 5 hidden steps of 0.3, 10 revealed ones of 0.8 and a room of 7, the excess is 1.5 + 8 -
    // 7 = 2.5.
    float excess = MarginFromHiddenCardInPile * hidden + MarginFromRevealedCardInPile * revealed - room;
    // Spreads the excess evenly over one group and takes off what was gained, so the calls below
    // must keep their order. In the example, a least step of 0.1 stops the hidden cards there:
    // factor 1/3, 1.0 gained, 1.5 left for the next group. The inner minimum keeps the bounds of
    // the clamp in order when the normal step is already below the least one.
    const auto press = [&](float cards, float step, float leastStep) {
        if (excess <= TOLERANCE || cards == 0) return 1.0f;
        const float pressed = std::clamp(step - excess / cards, std::min(leastStep, step), step);
        excess -= (step - pressed) * cards;
        return pressed / step;
    };
    const float hiddenFactor = press(hidden, MarginFromHiddenCardInPile, MinMarginBetweenHiddenCards);
    const float undraggableFactor =
        press(revealed - draggable, MarginFromRevealedCardInPile, MinMarginBetweenVisibleUndraggableCards);
    const float draggableFactor =
        press(draggable, MarginFromRevealedCardInPile, MinMarginBetweenVisibleUndraggableCards);
    if (excess <= TOLERANCE) return {hiddenFactor, undraggableFactor, draggableFactor};

    // Not even the smallest steps fit: revealed cards share what is left above the top card, whose rank stays
    // in sight.
    const float left = room - MinMarginBetweenHiddenCards * hidden - MinMarginBetweenVisibleUndraggableCards;
    // Both maxima guard the ends: no room left gives 0 instead of a negative step, and a single
    // revealed card doesn't divide by zero. With 4.1 left, 12 revealed cards and a step of 0.8,
    // the factor is 4.1 / 11 / 0.8, about 0.47.
    const float shared = std::max(left, 0.0f) / std::max(revealed - 1, 1.0f) / MarginFromRevealedCardInPile;
    return {hiddenFactor, shared, shared};
}
