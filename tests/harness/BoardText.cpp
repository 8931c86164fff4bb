/*
 * Turns the containers of a running game into text, and text back into a saved game that holds the
 * written board. Writing sorts the containers by kind and makes one line of each. Reading has two
 * stages: the text is first split into containers and cards without regard to a game, then
 * ReadBoard holds these against the rules and the deck of one game type. Cards and containers are
 * looked up by the same names and in the same order as they are written. Text that fits no name or
 * exceeds the game ends in an exception.
 */
#include "harness/BoardText.h"

#include "core/PlayMode.h"
#include "core/tables/Dictionaries.h"
#include "engine/cards/Cell.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Deck.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "runtime/base/Chance.h"
#include "runtime/base/Encoding.h"
#include "runtime/files/Json.h"
#include "storage/SavedCards.h"
#include "storage/SavedStats.h"
#include "storage/SavedUndos.h"

namespace {

// The position of a character is the number of its enum value: A is 0, T is 9, K is 12, and among
// the suits H is 0 and S is 3. ReadKind and NameOf cast between the two, so both strings must keep
// the order of Rank and Suit.
constexpr std::string_view RANKS = "A23456789TJQK";
constexpr std::string_view SUITS = "HCDS";
// The identity of a game written by hand begins with this.
constexpr std::string_view WRITTEN = "written-";

// This order is the order of the lines on a board, and so also the one in which FindCard counts
// cards that look alike. Containers of a type missing here don't appear on written boards.
constexpr std::pair<std::string_view, ContainerType> KINDS[] = {
    {"stock", ContainerType::STOCK},
    {"waste", ContainerType::WASTE},
    {"foundation", ContainerType::FOUNDATION},
    {"cell", ContainerType::CELL},
    {"pile", ContainerType::PILE},
};

bool IsSingle(ContainerType type) { return type == ContainerType::STOCK || type == ContainerType::WASTE; }

// Since it never returns, functions with a result can end in it without a return statement.
[[noreturn]] void Refuse(const std::string& reason) { throw std::invalid_argument(reason); }

// The length is tested before a character is read, so an empty name is refused too. "QC" gives
// rank 11 and suit 1. A ten is written T, so "10C" is refused.
std::pair<Suit, Rank> ReadKind(std::string_view name) {
    const size_t rank = name.size() == 2 ? RANKS.find(name[0]) : std::string_view::npos;
    const size_t suit = name.size() == 2 ? SUITS.find(name[1]) : std::string_view::npos;
    if (rank == std::string_view::npos || suit == std::string_view::npos)
        Refuse("no card is called " + std::string(name));
    return {static_cast<Suit>(suit), static_cast<Rank>(rank)};
}

// "pile 3" as its kind and number.
std::pair<ContainerType, int> ReadPlace(std::string_view name) {
    const size_t space = name.find(' ');
    const std::string_view kind = name.substr(0, space);
    for (const auto& [word, type] : KINDS) {
        if (word != kind) continue;
        // Without a number, only the stock and the waste are complete names; a bare "pile" falls
        // through to the refusal.
        if (space == std::string_view::npos && IsSingle(type)) return {type, 0};
        const auto number =
            space == std::string_view::npos ? std::nullopt : ParseInteger(name.substr(space + 1));
        // "stock 0" means the same as "stock", but "stock 1" is refused. Whether a game has a pile
        // of this number is for the callers to find out.
        if (number && (!IsSingle(type) || *number == 0)) return {type, *number};
    }
    Refuse("no container is called " + std::string(name));
}

// "QC", "K..2S" or "KS..2S", each perhaps in brackets.
void ReadCards(std::string_view word, std::vector<WrittenContainer::Card>& cards) {
    const bool isFaceDown = word.size() > 2 && word.front() == '(' && word.back() == ')';
    if (isFaceDown) word = word.substr(1, word.size() - 2);
    const size_t dots = word.find("..");
    const auto [suit, lastRank] = ReadKind(dots == std::string_view::npos ? word : word.substr(dots + 2));
    // The first and the last character name the first card in all three forms: "K..2S" and
    // "KS..2S" both give "KS", and "QC" gives itself. A run therefore has the suit written at its
    // end.
    const int first = static_cast<int>(ReadKind(std::string{word.front(), word.back()}).second);
    // Runs go up or down and include both ends: K..2S counts from 12 to 1 and stops before 0,
    // which makes twelve cards. A single card has the step -1 and passes the loop once.
    const int last = static_cast<int>(lastRank), step = first < last ? 1 : -1;
    for (int rank = first; rank != last + step; rank += step)
        cards.push_back({suit, static_cast<Rank>(rank), !isFaceDown});
}

std::string NameOf(Suit suit, Rank rank) {
    return {RANKS[static_cast<size_t>(rank)], SUITS[static_cast<size_t>(suit)]};
}

// An empty container gets a dash, which ReadContainers skips when it reads the line again.
std::string WriteLine(const BaseSolitaireObject& container) {
    std::string line = WriteContainer(container) + ":";
    for (const Card* card : container.Cards) line += " " + WriteCard(*card);
    return container.IsEmpty() ? line + " -" : line;
}

}  // namespace

std::string WriteCard(const AbstractCard& card) {
    const std::string name = NameOf(card.Suit, card.Rank);
    return card.IsFacingFront ? name : "(" + name + ")";
}

std::string WriteContainer(const BaseSolitaireObject& container) {
    for (const auto& [word, type] : KINDS) {
        if (type == container.ContainerType)
            return std::string(word) + (IsSingle(type) ? "" : " " + std::to_string(container.Id));
    }
    return "?";
}

std::vector<BaseSolitaireObject*> ContainersInOrder(const BaseGameController& game) {
    std::vector<BaseSolitaireObject*> containers;
    // One pass for each kind keeps containers of the same kind in the order in which the game
    // lists them.
    for (const auto& [word, type] : KINDS) {
        for (BaseSolitaireObject* container : game.AllContainers()) {
            if (container->ContainerType == type) containers.push_back(container);
        }
    }
    return containers;
}

std::string WriteBoard(const BaseGameController& game) {
    std::string text;
    for (const BaseSolitaireObject* container : ContainersInOrder(game)) text += WriteLine(*container) + "\n";
    return text;
}

std::string WriteBoardInOneLine(const BaseGameController& game) {
    std::string text;
    for (const BaseSolitaireObject* container : ContainersInOrder(game)) {
        if (container->NotEmpty()) text += (text.empty() ? "" : " | ") + WriteLine(*container);
    }
    return text;
}

Card* FindCard(const BaseGameController& game, std::string_view name) {
    const size_t mark = name.find('#');
    int left = 1;
    if (mark != std::string_view::npos) {
        const auto number = ParseInteger(name.substr(mark + 1));
        if (!number || *number < 1) Refuse("no card is called " + std::string(name));
        left = *number;
    }
    const auto kind = ReadKind(name.substr(0, mark));
    for (const BaseSolitaireObject* container : ContainersInOrder(game)) {
        for (Card* card : container->Cards) {
            // The count drops only at a card of the right kind, because && stops before it at
            // others. For QC#2 it goes from 2 to 1 at the first match and to 0 at the second,
            // which is returned.
            if (std::pair(card->Suit, card->Rank) == kind && --left == 0) return card;
        }
    }
    Refuse("no " + std::string(name) + " on the board");
}

BaseSolitaireObject* FindContainer(const BaseGameController& game, std::string_view name) {
    const auto [type, id] = ReadPlace(name);
    for (BaseSolitaireObject* container : game.AllContainers()) {
        if (container->ContainerType == type && container->Id == id) return container;
    }
    Refuse("this game has no " + std::string(name));
}

std::vector<WrittenContainer> ReadContainers(std::string text) {
    std::ranges::replace(text, '|', '\n');
    std::vector<WrittenContainer> containers;
    std::set<std::pair<ContainerType, int>> named;
    std::istringstream lines(text);
    // Skipping white space before each line also drops blank lines, so a board may be indented and
    // have spaces around its |.
    for (std::string line; std::getline(lines >> std::ws, line);) {
        const size_t colon = line.find(':');
        if (colon == std::string::npos) Refuse("a container is written like \"pile 0: KD\", not " + line);
        const std::string name = line.substr(0, colon);
        const auto place = ReadPlace(name);
        // Places are compared, not names, so "stock" and "stock 0" in one text count as the same
        // container.
        if (!named.insert(place).second) Refuse(name + " is there twice");
        containers.push_back({name, place.first, place.second, {}});
        std::istringstream words(line.substr(colon + 1));
        for (std::string word; words >> word;) {
            if (word != "-") ReadCards(word, containers.back().cards);
        }
    }
    return containers;
}

std::shared_ptr<SavedGame> ReadBoard(SolitaireType type, const std::string& text) {
    const auto rules = Dictionaries::GamesDictionary()[type].RulesSet();
    const auto amount = [&](ContainerType kind) {
        switch (kind) {
            case ContainerType::STOCK:
                return rules->StocksAmount;
            case ContainerType::WASTE:
                return rules->WastesAmount;
            case ContainerType::FOUNDATION:
                return rules->FoundationsAmount;
            case ContainerType::CELL:
                return rules->CellsAmount;
            default:
                return rules->PilesAmount;
        }
    };
    // A card's number is its place in the unshuffled deck.
    const auto deck = Deck::CardsOf(rules->DeckRules, Rank::KING);
    // Each card of the deck can be used once. Where the deck holds two alike, the second one
    // written gets the next free number, and a third is refused.
    std::set<int> taken;
    SavedCards board;
    for (const WrittenContainer& container : ReadContainers(text)) {
        if (container.id < 0 || container.id >= amount(container.type))
            Refuse("this game has no " + container.name);
        for (const WrittenContainer::Card& card : container.cards) {
            int id = 0;
            while (id < static_cast<int>(deck.size()) &&
                   (deck[static_cast<size_t>(id)] != std::pair(card.suit, card.rank) || taken.contains(id)))
                ++id;
            if (id == static_cast<int>(deck.size()))
                Refuse("the deck has no further " + NameOf(card.suit, card.rank));
            taken.insert(id);
            board.savedCards.push_back({.id = id,
                                        .container = container.type,
                                        .containerId = container.id,
                                        .suit = card.suit,
                                        .rank = card.rank,
                                        .isFacingFront = card.isFaceUp});
        }
    }
    // Lines that hold nothing but dashes also end here. Otherwise the board may lack any number of
    // the deck's cards.
    if (board.savedCards.empty()) Refuse("a board without cards");
    auto game = std::make_shared<SavedGame>();
    // IsWrittenBoard knows the game by this beginning alone; the rest keeps the identities of
    // several written games apart.
    game->uuid = std::string(WRITTEN) + Chance::Guid();
    game->playMode = PlayMode::RANDOM;
    game->gameType = type;
    game->savedCardsJson = ToJson(board);
    game->savedStatsJson = ToJson(SavedStats{});
    game->savedUndosJson = ToJson(SavedUndos{});
    game->seedNumber = -1;
    return game;
}

bool IsWrittenBoard(const SavedGame& game) { return game.uuid.starts_with(WRITTEN); }
