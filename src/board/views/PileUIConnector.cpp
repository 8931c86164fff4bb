/*
 * Shows the empty place of a pile, marks the highest rank in certain journey levels and works out
 * where the cards lie. CurrentSpread records which cards face front and which can be dragged, and
 * PlaceIn turns such a record into positions without asking the cards again. This lets the picture
 * follow a move even after the cards have changed.
 */
#include "board/views/PileUIConnector.h"

#include "board/layouts/BaseLayoutManager.h"
#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "core/common/Shortcuts.h"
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
    const JourneysManager* journeys = Registry().JourneysManager.get();
    if (!IsJourneyPlayed()) return;
    if (!journeys || !journeys->CurrentJourneyLevel || !journeys->CurrentJourneyLevel->KingNotTheHighestRank)
        return;
    constexpr const char* SIGNS[] = {"7", "8", "9", "10", "J", "Q"};
    const int sign =
        static_cast<int>(journeys->CurrentJourneyLevel->HighestRank) - static_cast<int>(Rank::SEVEN);
    // SEVEN gives index 0 and the sign "7"; a rank five higher gives "Q". For an index outside 0
    // to 5 the marker is hidden, and the array isn't read.
    const bool hasSign = sign >= 0 && sign < static_cast<int>(std::size(SIGNS));
    specialHighestRankGO->SetActive(hasSign);
    if (hasSign) specialHighestRankText->SetText(SIGNS[sign]);
}

// --- Spacing

Spread PileUIConnector::CurrentSpread() const {
    Spread spread = BaseSolitaireObjectUIConnector::CurrentSpread();
    BaseGameController* game = Game();
    for (Card* card : Container->Cards) {
        // The top card counts as facing front and draggable whatever its state. Without a game it
        // is the only draggable one.
        const bool isTop = card == Container->TopCard();
        spread.areFacingFront.push_back(isTop || card->IsFacingFront);
        spread.areDraggable.push_back(isTop || (game && game->IsDraggable(card)));
    }
    return spread;
}

Vector2 PileUIConnector::PlaceIn(const Spread& spread, int cardPositionInContainer) const {
    const MarginFactors margins =
        Layout().CalculateMarginFactorsBetweenCardsInPile(Rect(), spread.areFacingFront, spread.areDraggable);
    return Rect().Position() + Layout().GetCardPositionInPile(cardPositionInContainer, margins,
                                                              spread.areFacingFront, spread.areDraggable);
}

Vector2 PileUIConnector::GetNextTopCardAnchoredPosition() const {
    const Card* top = Container->TopCard();
    const CardUIConnector* view = top ? top->CardUIConnector.get() : nullptr;
    // An empty pile, or a top card without a view, gives the place of the pile itself.
    if (!view) return Rect().Position();
    // Measured from the card's home, not from where a flight shows it now: a home at y -100 and a
    // margin of 30 give -130.
    return view->Home() - Vector2{0, Layout().MarginFromRevealedCardInPile};
}

void PileUIConnector::ChangeOpacity(float alphaValue) {
    image->SetAlpha(alphaValue);
    // Scales the sign's own alpha, so it stays faint: 0.5 gives 0.13.
    specialHighestRankText->SetAlpha(SIGN_COLOR.a * alphaValue);
}
