// What the guided games suggest next. A script remembers nothing of the player's moves: it reads the board
// afresh and takes the first of its rules that fits and whose move the game allows.
#pragma once

#include "runtime/Standard.h"

class BaseGameController;
class BaseSolitaireObject;
class Card;
struct LocalizedTexts;

// What the bubble says; null while it is empty.
using OnboardingText = std::string LocalizedTexts::*;

struct OnboardingHint {
    enum class Hand { NONE, CARD, STOCK };  // NONE: what is shown stays

    OnboardingText says = nullptr;
    Hand hand = Hand::NONE;
    Card* card = nullptr;  // only for Hand::CARD, like the destination
    BaseSolitaireObject* destination = nullptr;
};

class OnboardingScript {
  public:
    static constexpr int LAST_CHAPTER = 4;

    // The first text and the number of cards of a chapter, from 1 to 4.
    static OnboardingText FirstText(int chapter);
    static int CardsOf(int chapter);

    // BUBBLE is the text that is showing now.
    explicit OnboardingScript(BaseGameController& game, OnboardingText bubble = nullptr,
                              double secondsSinceCardHint = 0)
        : _game(game), _bubble(bubble), _secondsSinceCardHint(secondsSinceCardHint) {}
    OnboardingHint Next(int chapter) const;

  private:
    struct Face;
    using Hints = std::vector<OnboardingHint>;

    // All rules of a chapter that fit the board, the most urgent first.
    Hints Klondike1Chapter1Hints() const;
    Hints Klondike1Chapter2Hints() const;
    Hints Klondike1Chapter3Hints() const;
    Hints Klondike1Chapter4Hints() const;
    // Whether the game allows what the hand shows.
    bool IsAllowed(const OnboardingHint& hint) const;
    OnboardingHint FoundationOrderOfChapter3() const;
    OnboardingHint FoundationOrderOfChapter4() const;
    std::optional<OnboardingHint> MoveThatUncovers() const;

    OnboardingHint Hand(Face face, BaseSolitaireObject* destination, OnboardingText says) const;
    OnboardingHint HandToFoundation(Face face, OnboardingText says) const;
    // Points at the stock, unless the same text is shown and the last card was pointed at no more than
    // PATIENCE seconds ago.
    OnboardingHint StockHand(OnboardingText says, double patience = -1) const;

    // --- Questions to the board
    Card* Find(Face face) const;
    bool IsCardFreeToMove(Face face) const;
    bool IsCardInFoundation(Face face) const;
    bool IsCardTopOfPile(Face face) const;
    bool IsCardTopOfWaste(Face face) const;
    bool IsCardInStock(Face face) const;
    bool IsCardInWaste(Face face) const;
    bool IsCardInPileX(Face face, size_t pileNumber) const;
    bool AreAllPileCardsFacingFront() const;
    BaseSolitaireObject* GetCardContainer(Face face) const;
    BaseSolitaireObject* GetFoundationForSuit(Face face) const;
    BaseSolitaireObject* GetAnEmptyPile() const;
    // The next card that the suit's foundation takes.
    Face NextOfSuit(Face face) const;
    // FIRST and SECOND: the highest cards of the chapter's two suits.
    Face NextFoundationCard(Face first, Face second, bool switchesWhenFirstIsComplete) const;

    BaseGameController& _game;
    OnboardingText _bubble;
    double _secondsSinceCardHint;
};
