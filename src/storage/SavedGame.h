// A game as it is stored. Its parts are JSON texts of their own.
#pragma once

#include "runtime/Standard.h"

enum class PlayMode : int;
enum class SolitaireType : int;

struct SavedGame {
    std::string uuid;
    PlayMode playMode{};
    SolitaireType gameType{};
    int timestamp = 0;  // epoch seconds
    int userId = 0;
    std::string version;
    std::string savedCardsJson;           // SavedCards
    std::string savedStatsJson;           // SavedStats
    std::string savedUndosJson;           // SavedUndos
    std::string savedDailyChallengeJson;  // DailyChallenge; empty for every other mode
    int seedNumber = 0;
    int mastersWayLevelId = 0;
    int mastersWayChallengeId = 0;
    int onboardingChapterNumber = 0;
    int journeyId = 0;
    int journeyLevelId = 0;
    // Files of older versions lack these.
    std::string dealId;             // GameStartupData::DealId
    bool isAutoCompleting = false;  // the game was playing itself to its end

    SavedGame() = default;
    // The time of saving is read from the clock. What older versions lack is set afterwards.
    SavedGame(std::string uuid, PlayMode playMode, SolitaireType gameType, int userId, std::string version,
              std::string savedCardsJson, std::string savedStatsJson, std::string savedUndosJson,
              std::string savedDailyChallengeJson, int seedNumber, int mastersWayLevelId,
              int mastersWayChallengeId, int onboardingChapterNumber, int journeyId, int journeyLevelId);

    template <class V>
    void Fields(V&& visit) {
        visit("uuid", uuid);
        visit("playMode", playMode);
        visit("gameType", gameType);
        visit("timestamp", timestamp);
        visit("userId", userId);
        visit("version", version);
        visit("savedCardsJson", savedCardsJson);
        visit("savedStatsJson", savedStatsJson);
        visit("savedUndosJson", savedUndosJson);
        visit("savedDailyChallengeJson", savedDailyChallengeJson);
        visit("seedNumber", seedNumber);
        visit("mastersWayLevelId", mastersWayLevelId);
        visit("mastersWayChallengeId", mastersWayChallengeId);
        visit("onboardingChapterNumber", onboardingChapterNumber);
        visit("journeyId", journeyId);
        visit("journeyLevelId", journeyLevelId);
        visit("dealId", dealId);
        visit("isAutoCompleting", isAutoCompleting);
    }
};
