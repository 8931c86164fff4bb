#include "support/Board.h"

#include <cctype>

#include "core/GameStartupData.h"
#include "core/SolitaireType.h"

namespace {

const std::string Ranks = "A23456789TJQK";
const std::string Suits = "HCDS";

int RankOf(char letter) { return static_cast<int>(Ranks.find(static_cast<char>(std::toupper(letter)))); }

}  // namespace

std::string CardText(const Card* card) {
    std::string text = {Ranks[static_cast<size_t>(card->Rank)], Suits[static_cast<size_t>(card->Suit)]};
    if (!card->IsFacingFront) std::transform(text.begin(), text.end(), text.begin(), ::tolower);
    return text;
}

std::string PlaceName(const BaseSolitaireObject* place) {
    switch (place->ContainerType) {
        case ContainerType::STOCK:
            return "S";
        case ContainerType::WASTE:
            return "W";
        case ContainerType::PILE:
            return "P" + std::to_string(place->Id);
        case ContainerType::FOUNDATION:
            return "F" + std::to_string(place->Id);
        case ContainerType::CELL:
            return "C" + std::to_string(place->Id);
        default:
            return "?";
    }
}

BaseSolitaireObject* FindPlace(const BaseGameController& game, const std::string& name) {
    for (BaseSolitaireObject* place : game.AllContainers()) {
        if (PlaceName(place) == name) return place;
    }
    throw std::invalid_argument("No place " + name);
}

std::string BoardText(const BaseGameController& game) {
    std::string text;
    for (const BaseSolitaireObject* place : game.AllContainers()) {
        if (place->IsEmpty()) continue;
        if (!text.empty()) text += " | ";
        text += PlaceName(place);
        for (const Card* card : place->Cards) text += " " + CardText(card);
    }
    return text;
}

std::shared_ptr<BaseGameController> DealtGame(SolitaireType type, int number) {
    auto game = BaseGameController::Create(type);
    GameStartupData data;
    data.SolitaireType = type;
    data.SeedNumber = number;
    game->New(data);
    return game;
}

Board::Board(SolitaireType type, const std::string& text, PlayMode mode)
    : Game(BaseGameController::Create(type)) {
    // The deal only tells the game its mode.
    GameStartupData data;
    data.PlayMode = mode;
    data.SeedNumber = 1;
    Game->New(data);
    for (BaseSolitaireObject* container : Game->AllContainers()) container->Cards.clear();

    std::istringstream words(text);
    BaseSolitaireObject* place = nullptr;
    for (std::string word; words >> word;) {
        if (word == "|") {
            place = nullptr;
        } else if (!place) {
            place = At(word);
        } else {
            const int last = RankOf(word[word.size() - 2]);
            const char suit = word.back();
            for (int rank = RankOf(word.front());; rank += rank < last ? 1 : -1) {
                const int id = static_cast<int>(_cards.size());
                const auto suitIndex = Suits.find(static_cast<char>(std::toupper(suit)));
                _cards.push_back(
                    std::make_unique<Card>(id, static_cast<Suit>(suitIndex), static_cast<Rank>(rank)));
                _cards.back()->Flip(std::isupper(suit) != 0, true);
                place->AddCardToTop(_cards.back().get(), true);
                if (rank == last) break;
            }
        }
    }
    Game->GameState = SolitaireGameState::DURING_GAME;
}

BaseSolitaireObject* Board::At(const std::string& place) const {
    return FindPlace(*Game, place.substr(0, place.find('.')));
}

Card* Board::CardAt(const std::string& place) const {
    const size_t dot = place.find('.');
    const BaseSolitaireObject* container = At(place);
    return dot == std::string::npos ? container->TopCard()
                                    : container->Cards.at(std::stoul(place.substr(dot + 1)));
}

void Board::Move(const std::string& from, const std::string& to) {
    Game->MoveCardToContainer(At(to), CardAt(from), true, false);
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

std::string Board::Text() const { return BoardText(*Game); }
