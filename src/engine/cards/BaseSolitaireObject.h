// A place where cards lie on each other: the stock, the waste, a pile, a foundation or a cell.
#pragma once

#include "engine/cards/Card.h"
#include "runtime/Use.h"

class BaseSolitaireObjectUIConnector;
enum class ContainerType : int;

class BaseSolitaireObject {
  public:
    virtual ~BaseSolitaireObject() = default;
    BaseSolitaireObject(const BaseSolitaireObject&) = delete;

    Card* TopCard() const { return Cards.empty() ? nullptr : Cards.back(); }
    Card* BottomCard() const { return Cards.empty() ? nullptr : Cards.front(); }
    bool IsEmpty() const { return Cards.empty(); }
    bool NotEmpty() const { return !Cards.empty(); }
    int CardsCount() const { return static_cast<int>(Cards.size()); }

    // The cards from this one up to the top, bottom first; they stay where they are.
    std::vector<Card*> GetCardsUntilTop(const Card* startingCard) const;
    // Turns a face-down top card up and returns it; null when there was nothing to turn. Its picture waits
    // for a flip move.
    Card* RevealTopCard();

    // The view; null without a screen.
    virtual BaseSolitaireObjectUIConnector* UIConnector() const = 0;

    virtual void AddCardToTop(Card* card);
    void AddCardToPosition(Card* card, int position);
    Card* RemoveCardFromTop();
    Card* RemoveCard(Card* card);
    // Takes the card with all above it and appends them to REMOVED, bottom first (a waste: top first).
    virtual void RemoveCardsFromTop(const Card* startingCard, std::vector<Card*>& removed);

    // Length of the face-up run of one suit, each card a rank lower than the one below it, on top of a pile.
    virtual int NumberOfRevealedCardsOrderedBySuit() const { return 0; }

    int Id;
    const ::ContainerType ContainerType;
    std::vector<Card*> Cards;  // bottom first

  protected:
    BaseSolitaireObject(::ContainerType type, int id) : Id(id), ContainerType(type) {}

  private:
    // Numbers the cards from FIRST on.
    void UpdateCardsPosition(int first);
};
