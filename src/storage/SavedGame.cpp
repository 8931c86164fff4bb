#include "storage/SavedGame.h"

#include "core/common/CorvelCommon.h"

SavedGame::SavedGame(std::string uuid, PlayMode playMode, SolitaireType gameType, int userId,
                     std::string version, std::string savedCardsJson, std::string savedStatsJson,
                     std::string savedUndosJson, std::string savedDailyChallengeJson, int seedNumber,
                     int mastersWayLevelId, int mastersWayChallengeId, int onboardingChapterNumber,
                     int journeyId, int journeyLevelId)
    : uuid(std::move(uuid)),
      playMode(playMode),
      gameType(gameType),
      timestamp(CorvelCommon::CurrentEpochForUtc()),
      userId(userId),
      version(std::move(version)),
      savedCardsJson(std::move(savedCardsJson)),
      savedStatsJson(std::move(savedStatsJson)),
      savedUndosJson(std::move(savedUndosJson)),
      savedDailyChallengeJson(std::move(savedDailyChallengeJson)),
      seedNumber(seedNumber),
      mastersWayLevelId(mastersWayLevelId),
      mastersWayChallengeId(mastersWayChallengeId),
      onboardingChapterNumber(onboardingChapterNumber),
      journeyId(journeyId),
      journeyLevelId(journeyLevelId) {}
