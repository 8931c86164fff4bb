/*
 * Lays a board from written containers and plays single moves on it, translating between short
 * place names and the objects of the game. Lookups compare against the same function that writes
 * the names, so a name printed by one helper can be passed to another. Moves and taps finish all
 * pending work before they return, so the board can be read straight afterwards.
 */
#include "support/Board.h"

#include <cctype>

#include "core/GameStartupData.h"
#include "core/SolitaireType.h"
#include "search/Replay.h"

// Joins the capital first letter to whatever follows the blank: "pile 3" becomes P3, and a name
// without a blank keeps only its letter.
std::string PlaceName(const BaseSolitaireObject* place) {
    const std::string name = WriteContainer(*place);
    const size_t space = name.find(' ');
    return static_cast<char>(std::toupper(name.front())) +
           (space == std::string::npos ? "" : name.substr(space + 1));
}

// An unknown name throws instead of returning null, so callers use the result unchecked. Case
// matters: p3 is not found.
BaseSolitaireObject* FindPlace(const BaseGameController& game, const std::string& name) {
    for (BaseSolitaireObject* place : game.AllContainers()) {
        if (PlaceName(place) == name) return place;
    }
    throw std::invalid_argument("No place " + name);
}

// A position after the dot counts from the bottom, starting at 0, and throws if the pile has no
// such card.
Card* FindCardAt(const BaseGameController& game, const std::string& place) {
    const size_t dot = place.find('.');
    const BaseSolitaireObject* container = FindPlace(game, place.substr(0, dot));
    return dot == std::string::npos ? container->TopCard()
                                    : container->Cards.at(std::stoul(place.substr(dot + 1)));
}

std::shared_ptr<BaseGameController> DealtGame(SolitaireType type, int number) { return Deal(type, number); }

Board::Board(SolitaireType type, const std::string& text, PlayMode mode)
    : Game(BaseGameController::Create(type)) {
    // This deal only tells the game its play mode; its cards are cleared away below.
    GameStartupData data;
    data.PlayMode = mode;
    data.SeedNumber = 1;
    Game->New(data);
    for (BaseSolitaireObject* container : Game->AllContainers()) container->Cards.clear();

    for (const WrittenContainer& written : ReadContainers(text)) {
        BaseSolitaireObject* place = FindContainer(*Game, written.name);
        for (const WrittenContainer::Card& card : written.cards) {
            // The number of cards so far becomes the card's id, so two cards of equal suit and
            // rank still differ. The board owns the cards, while the containers hold plain
            // pointers to them.
            _cards.push_back(std::make_unique<Card>(static_cast<int>(_cards.size()), card.suit, card.rank));
            _cards.back()->Flip(card.isFaceUp, true);
            place->AddCardToTop(_cards.back().get());
        }
    }
    // No play led to this position, so the state is set by hand.
    Game->GameState = SolitaireGameState::DURING_GAME;
}

// A card position is cut off, so P3.2 gives pile 3.
BaseSolitaireObject* Board::At(const std::string& place) const {
    return FindPlace(*Game, place.substr(0, place.find('.')));
}

void Board::Move(const std::string& from, const std::string& to) {
    Game->MoveCardToContainer(At(to), CardAt(from));
    Game->FinishPending();
}

void Board::Tap(const std::string& place) {
    Game->CardClicked(CardAt(place));
    Game->FinishPending();
}

std::string Board::Zones(const std::string& place) const {
    std::string names;
    for (const BaseSolitaireObject* zone : Game->GetDropZones(CardAt(place))) {
        names += (names.empty() ? "" : " ") + PlaceName(zone);
    }
    return names;
}

std::string Board::Choice(const std::string& place) const {
    Card* card = CardAt(place);
    const BaseSolitaireObject* choice =
        Game->ChooseDropZoneForAutoMove(false, card, Game->GetDropZones(card));
    return choice ? PlaceName(choice) : "";
}
