/*
 * Works out the next hint of four guided Klondike chapters from the board as it stands. Next
 * builds the rules of one chapter that fit the board and takes the first that IsAllowed accepts.
 * The rules ask small questions about cards written as Faces, and Hand, HandToFoundation and
 * StockHand turn the answers into hints; a card that cannot be dragged becomes a null pointer,
 * which IsAllowed rejects. Besides the board, just the shown text and the seconds since the last
 * card hint count, and they matter for stock hints alone.
 */
#include "tutorials/onboarding/OnboardingScript.h"

#include "core/common/Lists.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"
#include "localization/BaseLocalization.h"

// A card as it is written here: "AH", "4S". Its rank may be one beyond the king, which no card has.
struct OnboardingScript::Face {
    // Both values are positions in the strings, so Suit and Rank must be numbered from 0 in these
    // orders: "4S" gives suit 3 and rank 3. The constructor is implicit so that rules can pass
    // plain literals.
    Face(const char* name)
        : suit(static_cast<Suit>(std::string_view("HCDS").find(name[1]))),
          rank(static_cast<int>(std::string_view("A23456789TJQK").find(name[0]))) {}
    // Null matches no face, so a top card can be passed in unchecked.
    bool Is(const Card* card) const {
        return card && card->Suit == suit && static_cast<int>(card->Rank) == rank;
    }
    bool IsIn(const BaseSolitaireObject* container) const {
        return std::ranges::any_of(container->Cards, [this](const Card* card) { return Is(card); });
    }

    Suit suit;
    int rank;
};

namespace {

using T = LocalizedTexts;

constexpr OnboardingText THE_GOAL = &T::OnboardingTheGoalOfSolitaireIs;
constexpr OnboardingText FIRST_RULE = &T::OnboardingCardsCanBeMovedOver;
constexpr OnboardingText SECOND_RULE = &T::OnboardingTheStockIsInTheTop;
constexpr OnboardingText LAST_RULE = &T::OnboardingLastRuleOnlyAKing;
// The first rule in short, for moves that no other text names.
constexpr OnboardingText ON_OPPOSITE_COLOR = &T::BuildingPilesByAlternateColorText;

// The test may be a lambda or a member function such as &Pile::IsEmpty. Null means no match, so
// the result also serves as a yes or no.
template <class Container, class Test>
BaseSolitaireObject* First(const std::vector<Container*>& containers, Test test) {
    const auto found = std::ranges::find_if(containers, test);
    return found == containers.end() ? nullptr : *found;
}

}  // namespace

// A chapter outside 1 to 4 makes at() throw; 0 wraps round to a huge index and throws too.
OnboardingText OnboardingScript::FirstText(int chapter) {
    return std::array{THE_GOAL, FIRST_RULE, SECOND_RULE, LAST_RULE}.at(static_cast<size_t>(chapter - 1));
}

// Two suits in each chapter: ace to seven makes 14, ace to eight 16, ace to king 26. The counts
// must match the highest cards that the rules pass to NextFoundationCard.
int OnboardingScript::CardsOf(int chapter) {
    return std::array{14, 14, 16, 26}.at(static_cast<size_t>(chapter - 1));
}

OnboardingHint OnboardingScript::Next(int chapter) const {
    using S = OnboardingScript;
    constexpr std::array SCRIPTS{&S::Klondike1Chapter1Hints, &S::Klondike1Chapter2Hints,
                                 &S::Klondike1Chapter3Hints, &S::Klondike1Chapter4Hints};
    const Hints hints = (this->*SCRIPTS.at(static_cast<size_t>(chapter - 1)))();
    const auto next =
        std::ranges::find_if(hints, [this](const OnboardingHint& hint) { return IsAllowed(hint); });
    return next == hints.end() ? OnboardingHint{} : *next;
}

bool OnboardingScript::IsAllowed(const OnboardingHint& hint) const {
    switch (hint.hand) {
        case OnboardingHint::Hand::CARD:
            // The game's own drop zones decide, so a rule may propose a move that is not possible
            // yet; it is simply passed over.
            return hint.card && Contains(_game.GetDropZones(hint.card), hint.destination);
        case OnboardingHint::Hand::STOCK:
            // An empty stock still counts while the waste holds cards, since a tap then brings
            // them back.
            return _game.Stock->NotEmpty() || _game.Waste->NotEmpty();
        case OnboardingHint::Hand::NONE:
            // NONE is accepted and ends the search, so a stock hint that StockHand holds back is
            // not replaced by a later rule.
            break;
    }
    return true;
}

// --- The chapters

OnboardingScript::Hints OnboardingScript::Klondike1Chapter1Hints() const {
    const int home = _game.HowManyCardsInFoundations();
    if (home == 0) return {HandToFoundation("AS", THE_GOAL)};
    const Face next = NextFoundationCard("7H", "7S", false);
    OnboardingText says = nullptr;
    // Rank 1 is a two. With the ace of spades home, that is the two of spades if it tops a pile;
    // otherwise the ace of hearts, rank 0, is next and the other text is used. From four cards
    // home on, the hand comes without a text.
    if (home == 1 && next.rank == 1)
        says = &T::OnboardingGreatLetsMoveTheTwo;
    else if (home < 4)
        says = &T::OnboardingPerfectNowLetsMoveAllOtherCards;
    return {HandToFoundation(next, says)};
}

OnboardingScript::Hints OnboardingScript::Klondike1Chapter2Hints() const {
    const bool isHeartHome = IsCardInFoundation("AH"), isSpadeHome = IsCardInFoundation("AS");
    const bool isTwoFree = IsCardFreeToMove("2S");
    Hints hints;
    if (IsCardFreeToMove("AH"))
        hints.push_back(HandToFoundation("AH", &T::OnboardingMoveTheAceOfHeartsToTheFoundation));
    if (IsCardFreeToMove("AS"))
        hints.push_back(HandToFoundation("AS", &T::OnboardingMoveTheAceToTheFoundation));
    if (!isSpadeHome) hints.push_back(Hand("3H", GetCardContainer("4S"), FIRST_RULE));
    // The two of spades marks the stage. Until it is face up, the four of hearts is to move; after
    // that the two goes home or, if its ace is not there yet, onto the three of hearts.
    if (!isHeartHome && !isTwoFree && IsCardFreeToMove("4H")) {
        hints.push_back(Hand("4H", GetCardContainer("5S"), &T::OnboardingMoveTheFourOfHeartsOverTheFive));
    }
    if (!isHeartHome && isTwoFree) {
        hints.push_back(isSpadeHome ? HandToFoundation("2S", &T::OnboardingMoveTheTwoOfSpadesToTheFoundation)
                                    : Hand("2S", GetCardContainer("3H"), ON_OPPOSITE_COLOR));
    }
    if (isHeartHome && isSpadeHome) {
        hints.push_back(HandToFoundation(NextFoundationCard("7H", "7S", false),
                                         &T::OnboardingPerfectNowLetsMoveAllOtherCards));
    }
    return hints;
}

OnboardingScript::Hints OnboardingScript::Klondike1Chapter3Hints() const {
    const bool isHeartHome = IsCardInFoundation("AH");
    Hints hints;
    for (const Face ace : {"AH", "AS"}) {
        if (IsCardFreeToMove(ace))
            hints.push_back(HandToFoundation(ace, &T::OnboardingMoveTheAceToTheFoundation));
    }
    if (IsCardFreeToMove("4S") && !IsCardFreeToMove("2S") && !IsCardInFoundation("2S"))
        hints.push_back(Hand("4S", GetCardContainer("5H"), SECOND_RULE));
    // IsAllowed accepts a stock hint whenever the stock has cards, so until the ace of hearts is
    // home the rules below are reached only with an empty stock.
    if (!isHeartHome && _game.Stock->NotEmpty())
        hints.push_back(StockHand(&T::OnboardingTapTheStockAndSearchForTheAce));
    if (isHeartHome && IsCardInStock("4H"))
        hints.push_back(StockHand(&T::OnboardingSearchForTheFourOfHeartsInTheStock));
    if (isHeartHome && IsCardTopOfWaste("4H")) {
        hints.push_back(Hand("4H", GetCardContainer("5S"), &T::OnboardingMoveTheFourOfHeartsOverTheFive));
    }
    if (IsCardTopOfPile("4H") && !IsCardInFoundation("3S")) {
        hints.push_back(Hand("3S", GetCardContainer("4H"), &T::OnboardingMoveTheThreeOfSpadesOverTheFour));
    }
    if (AreAllPileCardsFacingFront()) hints.push_back(FoundationOrderOfChapter3());
    // The four has been passed by and lies in the waste.
    hints.push_back(_game.Stock->IsEmpty() ? StockHand(&T::OnboardingTapTheStockAgainToBringCardsBack, 4)
                                           : StockHand(&T::OnboardingSearchForTheFourOfHeartsInTheStock));
    return hints;
}

OnboardingHint OnboardingScript::FoundationOrderOfChapter3() const {
    constexpr OnboardingText IN_ORDER = &T::OnboardingMoveAllCardsInOrderToTheFoundation;
    // Only the suit of these aces matters, since NextOfSuit replaces the rank. The waste is asked
    // first because another tap on the stock could bury the card.
    for (const Face next : {NextOfSuit("AH"), NextOfSuit("AS")}) {
        if (IsCardTopOfWaste(next)) return HandToFoundation(next, IN_ORDER);
    }
    const Face next = NextFoundationCard("8H", "8S", true);
    if (IsCardInStock(next) || IsCardInWaste(next))
        return StockHand(&T::OnboardingSearchTheStockForTheNextCard, 4);
    return HandToFoundation(next, IN_ORDER);
}

OnboardingScript::Hints OnboardingScript::Klondike1Chapter4Hints() const {
    // Piles are numbered from 0 here, and the chapter needs at least five, as index 4 is read
    // without a check.
    const auto& piles = _game.Piles;
    Hints hints;
    if (IsCardFreeToMove("AD"))
        hints.push_back(HandToFoundation("AD", &T::OnboardingMoveTheAceToTheFoundation));
    if (IsCardFreeToMove("AC"))
        hints.push_back(HandToFoundation("AC", &T::OnboardingMoveTheAceToTheFoundation));
    // The king, queen and jack rules build on each other: once the king has left pile 2, the queen
    // may go to pile 0, and the jack follows the queen to pile 0 or, before that, to pile 2.
    if (IsCardInPileX("KD", 2) && IsCardTopOfPile("KD"))
        hints.push_back(Hand("KD", GetAnEmptyPile(), LAST_RULE));
    if (IsCardInPileX("QC", 2) && !IsCardInPileX("KD", 2))
        hints.push_back(Hand("QC", piles[0], &T::OnboardingMoveTheQueenOfClubsOver));
    if (IsCardInPileX("JD", 4)) {
        hints.push_back(
            Hand("JD", piles[IsCardInPileX("QC", 0) ? 0 : 2], &T::OnboardingMoveTheJackOfDiamondsOver));
    }
    // A king alone in its pile covers nothing, so moving it to another empty pile would gain
    // nothing; hence at least two cards.
    if (IsCardInFoundation("AD") && IsCardInPileX("KC", 4) && piles[4]->CardsCount() >= 2)
        hints.push_back(Hand("KC", GetAnEmptyPile(), &T::OnboardingMoveTheKingOfClubsToTheEmptyPile));
    if (IsCardInFoundation("2C")) {
        if (IsCardTopOfWaste("3C")) {
            hints.push_back(HandToFoundation("3C", &T::OnboardingMoveTheThreeOfClubsToTheFoundation));
        } else if (IsCardInFoundation("QD") && (IsCardInStock("3C") || IsCardInWaste("3C"))) {
            hints.push_back(StockHand(&T::OnboardingSearchTheStockForTheThreeOfClubs));
        }
    }
    hints.push_back(FoundationOrderOfChapter4());
    return hints;
}

OnboardingHint OnboardingScript::FoundationOrderOfChapter4() const {
    constexpr OnboardingText TO_WIN = &T::OnboardingMoveAllCardsToTheFoundationsToWin;
    for (const Face next : {NextOfSuit("AD"), NextOfSuit("AC")}) {
        if (IsCardTopOfWaste(next)) return HandToFoundation(next, TO_WIN);
    }
    const Face next = NextFoundationCard("KD", "KC", true);
    // A card in the stock or under the waste is reached by tapping. One that is covered in a pile
    // needs another move first, and if there is none, the stock is left to try.
    if (!IsCardInStock(next) && !IsCardInWaste(next)) {
        if (IsCardTopOfPile(next)) return HandToFoundation(next, TO_WIN);
        if (const auto hint = MoveThatUncovers()) return *hint;
    }
    return StockHand(&T::OnboardingSearchTheStockForTheNextCard, 3);
}

std::optional<OnboardingHint> OnboardingScript::MoveThatUncovers() const {
    std::vector<Card*> candidates;
    for (const Pile* pile : _game.Piles) {
        // Leaves out the bottom card, whose move uncovers nothing, and the top card: a pile of
        // four offers indexes 1 and 2. Written as i + 1 < size, the test also holds for an empty
        // pile, where size - 1 would wrap round.
        for (size_t i = 1; i + 1 < pile->Cards.size(); ++i) {
            if (pile->Cards[i]->IsFacingFront) candidates.push_back(pile->Cards[i]);
        }
    }
    if (_game.Waste->NotEmpty()) candidates.push_back(_game.Waste->TopCard());
    for (Card* card : candidates) {
        // Another suit is enough for the opposite color, as this chapter plays with diamonds and
        // clubs alone: the five of diamonds, rank 4, fits on the six of clubs, rank 5.
        BaseSolitaireObject* destination = First(_game.Piles, [card](const Pile* pile) {
            const Card* top = pile->TopCard();
            return top && top->Suit != card->Suit &&
                   static_cast<int>(top->Rank) == static_cast<int>(card->Rank) + 1;
        });
        if (destination)
            return OnboardingHint{ON_OPPOSITE_COLOR, OnboardingHint::Hand::CARD, card, destination};
    }
    return {};
}

// --- Hands

OnboardingHint OnboardingScript::Hand(Face face, BaseSolitaireObject* destination,
                                      OnboardingText says) const {
    return {says, OnboardingHint::Hand::CARD, Find(face), destination};
}

OnboardingHint OnboardingScript::HandToFoundation(Face face, OnboardingText says) const {
    return Hand(face, GetFoundationForSuit(face), says);
}

OnboardingHint OnboardingScript::StockHand(OnboardingText says, double patience) const {
    // With a patience of 4 and the same text showing, 3 seconds give the empty hint and 5 seconds
    // the hand. The default of -1 lies below any elapsed time, so such hints appear at once.
    if (_bubble == says && _secondsSinceCardHint <= patience) return {};
    return {says, OnboardingHint::Hand::STOCK};
}

// --- Questions to the board

// Looks only among the cards that can be dragged.
Card* OnboardingScript::Find(Face face) const {
    for (Card* card : _game.GetAllDraggableCards()) {
        if (face.Is(card)) return card;
    }
    return nullptr;
}

// A face-up card counts as free even with other cards on it; whether it can really move is left to
// IsAllowed.
bool OnboardingScript::IsCardFreeToMove(Face face) const {
    for (const Pile* pile : _game.Piles) {
        for (const Card* card : pile->Cards) {
            if (face.Is(card)) return card->IsFacingFront;
        }
    }
    return IsCardTopOfWaste(face);
}

// Foundations fill from the ace without gaps, so the count tells: three spades home make the next
// rank 3, which is above the three's own rank of 2.
bool OnboardingScript::IsCardInFoundation(Face face) const { return NextOfSuit(face).rank > face.rank; }

bool OnboardingScript::IsCardTopOfPile(Face face) const {
    return First(_game.Piles, [face](const Pile* pile) { return face.Is(pile->TopCard()); });
}

bool OnboardingScript::IsCardTopOfWaste(Face face) const { return face.Is(_game.Waste->TopCard()); }

bool OnboardingScript::IsCardInStock(Face face) const { return face.IsIn(_game.Stock); }

bool OnboardingScript::IsCardInWaste(Face face) const { return face.IsIn(_game.Waste); }

bool OnboardingScript::IsCardInPileX(Face face, size_t pileNumber) const {
    return face.IsIn(_game.Piles[pileNumber]);
}

// Looks at the bottom card of each pile only, which relies on hidden cards lying below the face-up
// ones.
bool OnboardingScript::AreAllPileCardsFacingFront() const {
    return !First(_game.Piles,
                  [](const Pile* pile) { return pile->NotEmpty() && !pile->BottomCard()->IsFacingFront; });
}

// A covered card gives null, as nothing can be laid on it.
BaseSolitaireObject* OnboardingScript::GetCardContainer(Face face) const {
    const auto showsIt = [face](const BaseSolitaireObject* container) {
        return face.Is(container->TopCard());
    };
    BaseSolitaireObject* pile = First(_game.Piles, showsIt);
    return pile ? pile : First(_game.Foundations, showsIt);
}

// A suit keeps the foundation it has begun, and an ace gets the first empty one. Null is left if
// there is neither.
BaseSolitaireObject* OnboardingScript::GetFoundationForSuit(Face face) const {
    BaseSolitaireObject* begun = First(_game.Foundations, [face](const Foundation* foundation) {
        return foundation->NotEmpty() && foundation->TopCard()->Suit == face.suit;
    });
    return begun ? begun : First(_game.Foundations, &Foundation::IsEmpty);
}

BaseSolitaireObject* OnboardingScript::GetAnEmptyPile() const { return First(_game.Piles, &Pile::IsEmpty); }

OnboardingScript::Face OnboardingScript::NextOfSuit(Face face) const {
    const BaseSolitaireObject* foundation = GetFoundationForSuit(face);
    face.rank = foundation ? foundation->CardsCount() : 0;
    return face;
}

OnboardingScript::Face OnboardingScript::NextFoundationCard(Face first, Face second,
                                                            bool switchesWhenFirstIsComplete) const {
    const Face ofFirst = NextOfSuit(first), ofSecond = NextOfSuit(second);
    // Without this switch a completed first suit yields a card beyond the chapter's highest. That
    // card tops no pile, so the second suit becomes due below.
    if (switchesWhenFirstIsComplete && ofFirst.rank > first.rank) return ofSecond;
    // The suit that is ahead goes on while its card tops a pile, and the second wins a tie. With
    // hearts first at rank 3 and spades at rank 2, the heart is next unless the spade alone tops a
    // pile. If neither does, the first suit's card is returned, so callers must still check where
    // it lies.
    const bool isSecondDue = ofSecond.rank >= ofFirst.rank || !IsCardTopOfPile(ofFirst);
    return isSecondDue && IsCardTopOfPile(ofSecond) ? ofSecond : ofFirst;
}
