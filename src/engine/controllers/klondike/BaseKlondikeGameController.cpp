/*
 * Fills the board in one of three ways: a regular tableau, the text of a journey level, or a
 * prepared onboarding board. The latter two fall back to the virtual DealCards when they don't
 * apply. During play GetDropZones lists the permitted places and ChooseDropZoneForAutoMove picks
 * one of them. RunAutoComplete doesn't check anything itself, so IsAutoCompletePossible has to be
 * asked before.
 */
#include "engine/controllers/klondike/BaseKlondikeGameController.h"

#include "board/views/CardUIConnector.h"
#include "core/ErrorSource.h"
#include "core/PlayMode.h"
#include "core/SolitaireType.h"
#include "core/common/CorvelCommon.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Deck.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/DropZones.h"
#include "engine/controllers/klondike/JourneyDeal.h"

// --- Deals

void BaseKlondikeGameController::DealTableau(size_t firstPile, bool areAllFacingFront) {
    std::vector<Card*> cards;
    // Each pile gets one card more than the one before. With seven piles and FIRSTPILE 0 that is 1
    // to 7 cards, 28 in all; with FIRSTPILE 1 the first pile stays empty and 21 are dealt.
    for (size_t pile = firstPile; pile < Piles.size(); ++pile) {
        cards.clear();
        for (size_t below = pile - firstPile; below > 0; --below)
            cards.push_back(_deck->DrawTopCard(areAllFacingFront));
        // Drawn last, so it lies on top, and it is face up in every kind of deal.
        cards.push_back(_deck->DrawTopCard(true));
        AddCardsToTop(Piles[pile], cards);
    }
    // Takes whatever the piles left, so it has to come after the loop.
    AddCardsToTop(Stock, _deck->DrawAllCards());
}

void BaseKlondikeGameController::DealCardsFromHash(const std::string& hashString) {
    // The text is read to its end before any card is drawn, so the fallback below still has the
    // full deck.
    const std::optional<JourneyDeal> deal = JourneyDeal::Read(
        hashString, Deck::CardsOf(Rules->DeckRules, HighestRank()), Piles.size(), Foundations.size());
    if (!deal) {
        CorvelCommon::LogError(ErrorSource::LOAD_GAME, "unreadable deal of a journey level: " + hashString);
        DealCards();
        return;
    }
    const auto place = [&](BaseSolitaireObject* container, const std::vector<JourneyDeal::DealtCard>& dealt) {
        std::vector<Card*> cards;
        for (const auto& [id, isFacingFront] : dealt)
            cards.push_back(_deck->DrawSpecificCardById(id, isFacingFront));
        // An empty list never reaches the container, so a game without a waste can be dealt if its
        // text has no cards for one.
        if (!cards.empty()) AddCardsToTop(container, cards);
    };
    place(Stock, deal->stock);
    place(Waste, deal->waste);
    // Read rejects texts with more piles or foundations than the game has, so the indexes stay in
    // range.
    for (size_t i = 0; i < deal->piles.size(); ++i) place(Piles[i], deal->piles[i]);
    for (size_t i = 0; i < deal->foundations.size(); ++i) place(Foundations[i], deal->foundations[i]);
}

namespace {

// The boards of the first steps, in the order in which the cards are placed: pile (s: stock), suit, rank,
// face up or down.
constexpr std::string_view ONBOARDING_BOARDS[] = {
    "0S5- 1S6- 2S7- 3H4- 4H5- 0SA+ 1S2+ 2S3+ 3S4+ 4HA+ 5H7- 5H2+ 6H6- 6H3+",
    "0H5+ 1H6+ 2H2+ 3S5+ 4SA- 4H3+ 5H7- 5S6- 5S4+ 6S7- 6HA- 6S2- 6H4+ 6S3+",
    "0H7+ 1S5+ 2H5+ 3S7+ 4S2- 4S4+ 5H3- 5SA- 5S3+ 6H6+ sHA- sS8- sH2- sH8- sH4- sS6-",
    "1C4- 1D2+ 2DA- 2CQ- 2DK+ 3DQ- 3DT- 3D9+ 4C2- 4CA- 4CK- 4DJ+ 5C6- 5C5- 5D8- 5D7- 5D6+ "
    "6CT- 6C7- 6D5- 6D4- 6D3+ sCJ- sC8- sC9- sC3-",
};
// Pile, suit, rank, facing and a space: "5H2+ " puts the two of hearts face up on Piles[5].
constexpr size_t CARD_LENGTH = 5;  // with the space before the next
// The position of a letter here and in RANKS is cast to the enum, so both have to keep the order
// of Suit and Rank.
constexpr std::string_view SUITS = "HCDS";
constexpr std::string_view RANKS = "A23456789TJQK";

// The prepared board of that chapter; empty for a chapter without one.
std::string_view OnboardingBoard(int chapter) {
    // Chapters count from 1, the array from 0.
    const bool exists = chapter >= 1 && chapter <= static_cast<int>(std::size(ONBOARDING_BOARDS));
    return exists ? ONBOARDING_BOARDS[chapter - 1] : std::string_view();
}

}  // namespace

void BaseKlondikeGameController::DealOnboardingCards() {
    if (SolitaireType != ::SolitaireType::KLONDIKE_1_CARD) {
        DealCards();
        return;
    }
    const std::string_view board = OnboardingBoard(OnboardingChapterNumber());
    // Cards listed later for the same place lie on top of the earlier ones.
    for (size_t i = 0; i < board.size(); i += CARD_LENGTH) {
        BaseSolitaireObject* place = Stock;
        if (board[i] != 's') place = Piles[static_cast<size_t>(board[i] - '0')];
        const auto suit = static_cast<Suit>(SUITS.find(board[i + 1]));
        const auto rank = static_cast<Rank>(RANKS.find(board[i + 2]));
        AddCardToTop(place, _deck->DrawSpecificCard(suit, rank, board[i + 3] == '+'));
    }
    // The cards that the board doesn't use are taken out of the deck as well, and their views are
    // switched off.
    for (const Card* card : _deck->DrawAllCards()) {
        if (auto* view = card->CardUIConnector.get()) view->DisableGO();
    }
}

bool BaseKlondikeGameController::IsOnboardingChapterWon() {
    // The last card has no space after it, hence the 1: 14 cards take 69 characters, and 70 / 5 =
    // 14. An empty board gives 0, which the next line keeps from counting as won.
    const size_t cards = (OnboardingBoard(OnboardingChapterNumber()).size() + 1) / CARD_LENGTH;
    return cards > 0 && HowManyCardsInFoundations() == static_cast<int>(cards);
}

// --- Where a card may go

BaseGameController::Containers BaseKlondikeGameController::GetDropZones(Card* card) {
    Containers zones;
    DropZones::Append(zones, GetPilesDropZonesForCard(card, true, false));
    if (!card->IsTopCard()) return zones;
    const ContainerType place = card->ContainerType();
    // A card of the stock may go straight to a foundation only during autocomplete; otherwise it
    // has to pass through the waste or a pile first.
    if (GameState == SolitaireGameState::AUTO_COMPLETE || place == ContainerType::WASTE ||
        place == ContainerType::PILE || place == ContainerType::FOUNDATION) {
        DropZones::Append(zones, GetFoundationsDropZonesForCard(card, true));
    }
    if (place == ContainerType::STOCK && Waste) zones.push_back(Waste);
    return zones;
}

BaseSolitaireObject* BaseKlondikeGameController::ChooseDropZoneForAutoMove(bool, Card* card,
                                                                           const Containers& dropZones) {
    if (card->ContainerType() == ContainerType::FOUNDATION) {
        // An ace never leaves its foundation by an automatic move, and a two only in a journey.
        // Other cards there may go back to a pile, but not to another foundation.
        if (card->Rank == Rank::ACE || (card->Rank == Rank::TWO && PlayMode() != ::PlayMode::JOURNEY))
            return nullptr;
    } else if (auto* foundation = DropZones::First(dropZones, ContainerType::FOUNDATION)) {
        return foundation;
    }
    return ChooseDropZoneForAutoMoveInPiles(card, dropZones);
}

// --- Autocomplete

bool BaseKlondikeGameController::IsAutoCompletePossible() {
    if (GameState != SolitaireGameState::DURING_GAME || PlayMode() == ::PlayMode::ONBOARDING) return false;
    // Dealt one by one, and as often as it takes, every card of the stock can be reached.
    const bool mayStockHoldCards =
        SolitaireFamily == ::SolitaireFamily::KLONDIKE && Rules->StockCardsAmountToDeal == 1;
    // All other games need an empty stock, and an empty waste if they have one.
    if (!mayStockHoldCards && (Stock->NotEmpty() || (Waste && Waste->NotEmpty()))) return false;
    // In a journey the board is finished automatically only if finishing is the goal; other goals
    // have to be reached by the player.
    return AreAllCardsInPilesRevealedAndInDescendingOrder() &&
           (PlayMode() != ::PlayMode::JOURNEY || IsJourneyLevelWonByFinishing());
}

void BaseKlondikeGameController::RunAutoComplete() {
    BaseGameController::RunAutoComplete(AutoCompleteKind::KLONDIKE);
}
