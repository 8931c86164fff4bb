#include "board/views/PileUIConnector.h"

#include "board/layouts/BaseLayoutManager.h"
#include "board/movement/MovementManager.h"
#include "board/views/CardUIConnector.h"
#include "core/GameStartupData.h"
#include "core/Singletons.h"
#include "core/common/Lists.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneysManager.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Object.h"
#include "runtime/text/Text.h"

namespace {

constexpr Color SIGN_COLOR{1, 1, 1, 0.26f};

}  // namespace

void PileUIConnector::Build() {
    image = AddPicture("place", "places/empty");
    Object& marker = GetObject().CreateChild("highest rank");
    marker.Rect().Fill();
    specialHighestRankGO = marker;
    specialHighestRankText = marker.Add<Text>("", SignFont(), 150.0f, SIGN_COLOR);
    specialHighestRankText->SetTakesTaps(false);
    marker.SetActive(false);
}

void PileUIConnector::Init(BaseSolitaireObject* container) {
    ShowHighestRank();
    BaseSolitaireObjectUIConnector::Init(container);
}

void PileUIConnector::ShowHighestRank() {
    const auto* registry = Singletons::Instance();
    const JourneysManager* journeys = registry->JourneysManager.get();
    if (!GameManager::IsJourneyPlayed()) return;
    if (!journeys || !journeys->CurrentJourneyLevel || !journeys->CurrentJourneyLevel->KingNotTheHighestRank)
        return;
    constexpr const char* SIGNS[] = {"7", "8", "9", "10", "J", "Q"};
    const int sign =
        static_cast<int>(journeys->CurrentJourneyLevel->HighestRank) - static_cast<int>(Rank::SEVEN);
    const bool hasSign = sign >= 0 && sign < static_cast<int>(std::size(SIGNS));
    specialHighestRankGO->SetActive(hasSign);
    if (hasSign) specialHighestRankText->SetText(SIGNS[sign]);
}

// --- Spacing

std::vector<bool> PileUIConnector::GetAreCardsFacingFront() const {
    std::vector<bool> facingFront;
    for (const Card* card : Container->Cards)
        facingFront.push_back(card == Container->TopCard() || card->IsFacingFront);
    return facingFront;
}

std::vector<bool> PileUIConnector::GetAreCardsDraggable() const {
    BaseGameController* game = Game();
    std::vector<bool> draggable;
    for (Card* card : Container->Cards)
        draggable.push_back(card == Container->TopCard() || (game && game->IsDraggable(card)));
    return draggable;
}

void PileUIConnector::CalculateMarginFactors() {
    _currentAreCardsFacingFront = GetAreCardsFacingFront();
    _currentAreCardsDraggable = GetAreCardsDraggable();
    _currentMarginFactors = Layout().CalculateMarginFactorsBetweenCardsInPile(
        Rect(), _currentAreCardsFacingFront, _currentAreCardsDraggable);
}

Vector2 PileUIConnector::GetAnchoredPositionForCard(int cardPositionInContainer) const {
    return Rect().Position() + Layout().GetCardPositionInPile(cardPositionInContainer, _currentMarginFactors,
                                                              _currentAreCardsFacingFront,
                                                              _currentAreCardsDraggable);
}

Vector2 PileUIConnector::GetNextTopCardAnchoredPosition() const {
    const Card* top = Container->TopCard();
    const CardUIConnector* view = top ? top->CardUIConnector.get() : nullptr;
    if (!view) return Rect().Position();
    return view->Rect().Position() - Vector2{0, Layout().MarginFromRevealedCardInPile};
}

void PileUIConnector::Redraw(float animationDuration) {
    if (!Container) return;
    const auto* movement = Singletons::Instance()->MovementManager.get();
    const auto flying = movement ? movement->GetFutureMovedCards(Container) : std::vector<Card*>();
    int index = 0;
    for (Card* card : Container->Cards) {
        const Vector2 target = GetAnchoredPositionForCard(index++);
        auto* view = card->CardUIConnector.get();
        if (!view || Contains(flying, card)) continue;
        MoveCardTo(*view, target, animationDuration);
    }
}

void PileUIConnector::ChangeOpacity(float alphaValue) {
    image->SetAlpha(alphaValue);
    specialHighestRankText->SetAlpha(SIGN_COLOR.a * alphaValue);
}
