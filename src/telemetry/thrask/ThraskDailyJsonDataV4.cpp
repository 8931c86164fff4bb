/*
 * Finds the part of a daily record that belongs to a play mode or a game type, so that callers can
 * count straight into it through the pointer they get.
 */
#include "telemetry/thrask/ThraskDailyJsonDataV4.h"

#include "core/EnumName.h"
#include "core/PlayMode.h"
#include "core/SolitaireType.h"

size_t ThraskDailyJsonDataV4::NumberOfGameTypes() { return EnumMembers<SolitaireType>().size(); }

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
    // The index is the type's position in this list, not its numeric value: a type with the value
    // 7 that stands third would use games[2].
    const std::vector<SolitaireType> types = EnumMembers<SolitaireType>();
    const auto type = std::ranges::find(types, solitaireType);
    return type == types.end() ? nullptr : &games[static_cast<size_t>(type - types.begin())];
}
