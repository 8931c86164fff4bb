// A card on the board.
#pragma once

#include "engine/cards/AbstractCard.h"
#include "runtime/Use.h"

class BaseGameController;
class BaseSolitaireObject;
class CardUIConnector;
enum class ContainerType : int;

class Card : public AbstractCard {
  public:
    Card(int id, ::Suit suit, ::Rank rank);
    // A card of a saved game: it names its container in GAME but doesn't lie in it yet.
    Card(const SavedCard& savedCard, const BaseGameController& game);

    int ContainerId() const;
    ::ContainerType ContainerType() const;
    bool IsTopCard() const;

    void Flip(bool isFacingFront, bool shouldChangeImage) override;
    SavedCard ToSaveFormat() const;

    // The last container that received the card; null before the first. A card taken off the board keeps
    // naming the place it came from.
    BaseSolitaireObject* Container = nullptr;
    Ref<::CardUIConnector> CardUIConnector;  // empty without a screen

  private:
    void CreateView();
};
