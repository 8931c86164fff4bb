#include "telemetry/thrask/ThraskDailyJsonDataV4.h"

#include "core/PlayMode.h"
#include "core/SolitaireType.h"

namespace {

using enum SolitaireType;

// The order is the server's: a new game type would go to the end.
// clang-format off
constexpr std::array GAME_ROWS = {
    KLONDIKE_1_CARD,  KLONDIKE_3_CARDS,  DOUBLE_KLONDIKE_1_CARD, DOUBLE_KLONDIKE_3_CARDS,
    SPIDER_SUIT1,     SPIDER_SUIT2,      SPIDER_SUIT4,           SCORPION,
    EASY_SCORPION,    CLASSIC_FREECELL,  EIGHTOFF,               EASY_EIGHTOFF,
    CLASSIC_YUKON,    RUSSIAN_SOLITAIRE, FORTY_THIEVES,          EASTHAVEN,
    CLASSIC_GOLF,     EASY_GOLF,         CLASSIC_PYRAMID,        MEDIUM_PYRAMID,
    ALASKA_SOLITAIRE, VEGAS_1_CARD,      VEGAS_3_CARDS,          EASY_TRIPEAKS,
    SIMPLE_SIMON,     MEMORY,            EASY_FREECELL,          MEDIUM_FREECELL,
    JOSEPHINE,        EASY_SPIDERETTE,   EASY_MEMORY,            EASY_PYRAMID,
    EASY_HIDDEN_TRIPEAKS,
};
// clang-format on
static_assert(GAME_ROWS.size() == std::tuple_size_v<decltype(ThraskDailyJsonDataV4::games)>);

}  // namespace

ThraskModeBlock::Figures* ThraskDailyJsonDataV4::Today(PlayMode playMode) {
    switch (playMode) {
        case PlayMode::RANDOM:
        case PlayMode::SOLVABLE:
        case PlayMode::NUMBERED:
        case PlayMode::ONBOARDING:
            return &modes[CLASSIC_GROUP].today;
        case PlayMode::JOURNEY:
            return &modes[JOURNEY_GROUP].today;
        case PlayMode::MASTERS_WAY:
            return &modes[MASTERS_WAY_GROUP].today;
        case PlayMode::DAILY_CHALLENGE:
            return &modes[DAILY_CHALLENGE_GROUP].today;
    }
    return nullptr;
}

ThraskGameBlock* ThraskDailyJsonDataV4::Game(SolitaireType solitaireType) {
    const auto row = std::ranges::find(GAME_ROWS, solitaireType);
    return row == GAME_ROWS.end() ? nullptr : &games[static_cast<size_t>(row - GAME_ROWS.begin())];
}
