#include "ui/windows/newgame/GameCategories.h"

#include "core/ApplicationType.h"
#include "core/SolitaireType.h"
#include "core/SolitaireUiGroupType.h"

const std::vector<GameCategory>& CategoriesOf(ApplicationType edition) {
    using enum SolitaireType;
    using G = SolitaireUiGroupType;
    // clang-format off
    static const GameCategory klondike = {G::KLONDIKE, {KLONDIKE_1_CARD, KLONDIKE_3_CARDS, DOUBLE_KLONDIKE_1_CARD, DOUBLE_KLONDIKE_3_CARDS}};
    static const GameCategory spider   = {G::SPIDER,   {SPIDER_SUIT1, SPIDER_SUIT2, SPIDER_SUIT4}};
    static const GameCategory freecell = {G::FREECELL, {CLASSIC_FREECELL, MEDIUM_FREECELL, EASY_FREECELL}};
    static const GameCategory eightOff = {G::EIGHTOFF, {EIGHTOFF, EASY_EIGHTOFF}};
    static const std::vector<SolitaireType> scorpionGames = {SCORPION, EASY_SCORPION};

    static const std::vector<GameCategory> drevik = {
        spider,
        {G::SCORPION_DREVIK_APP, scorpionGames},
        {G::MORE_SOLITAIRE,      {EASY_SPIDERETTE, SIMPLE_SIMON}},
    };
    static const std::vector<GameCategory> tressen = {
        klondike,
        {G::MORE_SOLITAIRE,      {VEGAS_1_CARD, VEGAS_3_CARDS, EASTHAVEN}},
    };
    static const std::vector<GameCategory> kelmar = {freecell, eightOff};
    static const std::vector<GameCategory> full = {
        klondike,
        spider,
        freecell,
        {G::PYRAMID,             {CLASSIC_PYRAMID, MEDIUM_PYRAMID, EASY_PYRAMID}},
        {G::VEGAS,               {VEGAS_1_CARD, VEGAS_3_CARDS}},
        {G::YUKON,               {CLASSIC_YUKON, RUSSIAN_SOLITAIRE, ALASKA_SOLITAIRE}},
        {G::SCORPION_MARISEL,    scorpionGames},
        {G::FORTY_THIEVES,       {FORTY_THIEVES, JOSEPHINE}},
        {G::TRIPEAKS,            {EASY_TRIPEAKS, EASY_HIDDEN_TRIPEAKS}},
        {G::GOLF,                {CLASSIC_GOLF, EASY_GOLF}},
        eightOff,
        {G::MORE_SOLITAIRE,      {EASY_SPIDERETTE, EASTHAVEN, SIMPLE_SIMON}},
        {G::MEMORY,              {EASY_MEMORY, MEMORY}},
    };
    // clang-format on
    switch (edition) {
        case ApplicationType::ANDROID_DREVIK:
            return drevik;
        case ApplicationType::ANDROID_TRESSEN:
            return tressen;
        case ApplicationType::ANDROID_KELMAR:
            return kelmar;
        default:
            return full;
    }
}
