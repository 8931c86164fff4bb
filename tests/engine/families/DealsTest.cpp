// What lies where after the deal of every game type, and that the rules fit their deck.
#include <gtest/gtest.h>

#include "core/SolitaireType.h"
#include "core/tables/Dictionaries.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Deck.h"
#include "support/Board.h"

namespace {

using enum SolitaireType;

// Cards per pile, how many of these and of the cells lie face down, and what lies elsewhere.
std::string Layout(const BaseGameController& game) {
    std::map<ContainerType, std::string> sizes;
    int hidden = 0;
    int cells = 0;
    for (const BaseSolitaireObject* place : game.AllContainers()) {
        if (place->ContainerType != ContainerType::STOCK) {
            hidden += static_cast<int>(std::count_if(place->Cards.begin(), place->Cards.end(),
                                                     [](const Card* card) { return !card->IsFacingFront; }));
        }
        if (place->ContainerType == ContainerType::CELL) {
            cells += place->CardsCount();
        } else if (place->ContainerType == ContainerType::PILE || place->NotEmpty()) {
            sizes[place->ContainerType] += " " + std::to_string(place->CardsCount());
        }
    }
    std::string text;
    const auto add = [&text](const std::string& name, const std::string& value) {
        if (!value.empty()) text += (text.empty() ? "" : ", ") + name + value;
    };
    add("piles", sizes[ContainerType::PILE]);
    add("cells", cells ? " " + std::to_string(cells) : "");
    add("hidden", hidden ? " " + std::to_string(hidden) : "");
    add("stock", sizes[ContainerType::STOCK]);
    add("foundations", sizes[ContainerType::FOUNDATION]);
    return text;
}

TEST(Deals, EveryTypeLaysItsCardsOut) {
    const std::string klondike = "piles 1 2 3 4 5 6 7, hidden 21, stock 24";
    const std::string doubleKlondike = "piles 1 2 3 4 5 6 7 8 9, hidden 36, stock 59";
    const std::string spider = "piles 6 6 6 6 5 5 5 5 5 5, hidden 44, stock 50";
    const std::string yukon = "piles 1 6 7 8 9 10 11, hidden 21";
    const std::string golf = "piles 5 5 5 5 5 5 5, stock 16, foundations 1";
    const std::string thieves = "piles 4 4 4 4 4 4 4 4 4 4, stock 64";
    const std::map<SolitaireType, std::string> layouts = {
        {KLONDIKE_1_CARD, klondike},
        {KLONDIKE_3_CARDS, klondike},
        {VEGAS_1_CARD, klondike},
        {VEGAS_3_CARDS, klondike},
        {DOUBLE_KLONDIKE_1_CARD, doubleKlondike},
        {DOUBLE_KLONDIKE_3_CARDS, doubleKlondike},
        {EASTHAVEN, "piles 3 3 3 3 3 3 3, hidden 14, stock 31"},
        {SPIDER_SUIT1, spider},
        {SPIDER_SUIT2, spider},
        {SPIDER_SUIT4, spider},
        {EASY_SPIDERETTE, "piles 0 1 2 3 4 5 6 7, hidden 21, stock 24"},
        {SIMPLE_SIMON, "piles 8 8 8 7 6 5 4 3 2 1"},
        {SCORPION, "piles 7 7 7 7 7 7 7, hidden 12, stock 3"},
        {EASY_SCORPION, "piles 7 7 7 7 7 7 7, hidden 9, stock 3"},
        {CLASSIC_FREECELL, "piles 7 7 7 7 6 6 6 6"},
        {MEDIUM_FREECELL, "piles 6 6 6 6 6 6 6 6, foundations 1 1 1 1"},
        {EASY_FREECELL, "piles 5 5 5 5 5 5 5 5, foundations 3 3 3 3"},
        {EIGHTOFF, "piles 6 6 6 6 6 6 6 6, cells 4"},
        {EASY_EIGHTOFF, "piles 6 6 6 6 6 6 6 6, cells 4"},
        {CLASSIC_YUKON, yukon},
        {RUSSIAN_SOLITAIRE, yukon},
        {ALASKA_SOLITAIRE, yukon},
        {FORTY_THIEVES, thieves},
        {JOSEPHINE, thieves},
        {CLASSIC_GOLF, golf},
        {EASY_GOLF, golf},
        {EASY_TRIPEAKS, "cells 28, stock 23, foundations 1"},
        {EASY_HIDDEN_TRIPEAKS, "cells 28, hidden 18, stock 23, foundations 1"},
        {CLASSIC_PYRAMID, "cells 28, stock 24"},
        {MEDIUM_PYRAMID, "cells 28, stock 24"},
        {EASY_PYRAMID, "cells 28, stock 24"},
        {MEMORY, "cells 52, hidden 52"},
        {EASY_MEMORY, "cells 40, hidden 40"},
    };
    EXPECT_EQ(layouts.size(), 33U);
    for (const auto& [type, layout] : layouts) {
        SCOPED_TRACE(static_cast<int>(type));
        const auto game = DealtGame(type, 1);
        EXPECT_EQ(Layout(*game), layout);
        EXPECT_EQ(game->GameState, SolitaireGameState::DURING_GAME);
        const DeckRules& deck = game->Rules->DeckRules;
        int cards = 0;
        for (const auto* place : game->AllContainers()) cards += place->CardsCount();
        EXPECT_EQ(cards, deck.NumberOfCardsInDeck);
        EXPECT_EQ(deck.HowManyKingsInDeck, cards / 13);
        if (const auto& structure = game->Rules->PyramidStructure) {
            EXPECT_EQ(structure->SlotsCount(), game->Rules->CellsAmount);
        }
    }
}

TEST(Deals, MediumAndEasyFreecellOpenTheFoundationsBySuit) {
    const auto game = DealtGame(EASY_FREECELL, 77);
    const std::string text = WriteBoardInOneLine(*game);
    EXPECT_EQ(
        text.substr(0, text.find(" | pile 0")),
        "foundation 0: AH 2H 3H | foundation 1: AC 2C 3C | foundation 2: AD 2D 3D | foundation 3: AS 2S 3S");
}

TEST(Rules, TriPeaksCellsLieUnderTwoOthersEach) {
    const auto& games = Dictionaries::GamesDictionary();
    const auto rules = games[EASY_TRIPEAKS].RulesSet();
    const PyramidStructure& peaks = *rules->PyramidStructure;
    EXPECT_EQ(peaks.OverlappingCells(2), (std::vector<int>{7, 8}));
    EXPECT_EQ(peaks.OverlappingCells(5), (std::vector<int>{12, 13}));
    EXPECT_EQ(peaks.OverlappedCells(10), (std::vector<int>{3, 4}));
    EXPECT_EQ(peaks.OverlappedCells(18), (std::vector<int>{9}));
    const auto pyramid = games[MEDIUM_PYRAMID].RulesSet()->PyramidStructure;
    EXPECT_EQ(pyramid->OverlappingCells(19), (std::vector<int>{25, 26}));
    EXPECT_EQ(pyramid->OverlappedCells(4), (std::vector<int>{1, 2}));
    EXPECT_EQ(pyramid->OverlappedCells(27), (std::vector<int>{20}));
}

}  // namespace
