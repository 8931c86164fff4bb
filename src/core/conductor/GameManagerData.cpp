/*
 * Gives the player's record the values of a first run, and picks the numbered game that follows a
 * win. Initalize starts from the defaults in the field list and then overrides those that depend
 * on the clock, the application's parameters or constants. NumberedGameIdWon reads the id of the
 * game being played, so that field must still name the won game when it is called.
 */
#include "core/conductor/GameManagerData.h"

#include "assist/MagicWandMode.h"
#include "core/ApplicationParameters.h"
#include "core/Constants.h"
#include "core/SolitaireType.h"
#include "core/common/CorvelCommon.h"
#include "runtime/base/Chance.h"

namespace {

constexpr int NUMBER_OF_DAYS_AFTER_INSTALLATION_BEFORE_RATE_SUGGESTION = 2;
constexpr int MW_ALLOWED_REFILL_TIMES = 2;
constexpr int MW_DEFAULT_COOLDOWN_IN_SECONDS = 7200;

}  // namespace

// Discards whatever the record held first, so a second call leaves nothing of the earlier values.
void GameManagerData::Initalize(const ApplicationParameters& appParams, int originalInternalVersionNumber) {
    *this = GameManagerData();

    _longPlayerId = static_cast<int64_t>(CorvelCommon::CurrentEpochForUtcInMills());
    _originalLongPlayerId = _longPlayerId;
    // Both ids come from one clock reading: 1700000000123 milliseconds give the short id
    // 1700000000.
    _playerId = static_cast<int>(_longPlayerId / 1000);
    _puuid = Chance::Guid();
    _origInternalVersionNumber = _prevInternalVersionNumber = originalInternalVersionNumber;
    _distinctUsageDays = 1;
    _lastGameStartEpoch = CorvelCommon::CurrentEpochForUtc();
    _julianDateToSuggestToRateTheApp = static_cast<float>(CorvelCommon::ConvertToJulianDate(
        CorvelCommon::DateTimeNow().AddDays(NUMBER_OF_DAYS_AFTER_INSTALLATION_BEFORE_RATE_SUGGESTION)));

    _nextGameSolitaireType = appParams.DefaultGame;
    // Listed from the start, so Klondike with one card counts as already explained.
    _solitaireTypesWhereTutorialWasShown = {SolitaireType::KLONDIKE_1_CARD};
    _onlySolvableGamesToggleAtLastGameStart = true;
    _firstWelcomeGameType = -1;

    // These defaults hold until the remote configuration arrives.
    _cachedRegion = _cachedSubRegion = Constants::DEFAULT_PLAYER_REGION_CONFIG;
    _cachedAbTestId = Constants::DEFAULT_AB_TEST_ID_CONFIG;
    _reviewOfferDays.assign(Constants::DEFAULT_IN_APP_REVIEW_DAYS.begin(),
                            Constants::DEFAULT_IN_APP_REVIEW_DAYS.end());
    _lastPullSuccessEpoch = -1;
    _cachedIsWendleActive = true;
    _wendleEventBufferSize = Constants::DEFAULT_WENDLE_EVENT_BUFFER_SIZE;
    _wendleMaxSendsPerDay = Constants::DEFAULT_WENDLE_MAX_SENDS_PER_DAY;

    _mwMode = _mwModeAtGameStart = MagicWandMode::OFF;
    _mwMenuBarRefillAmount = Constants::MW_MENU_BAR_DEFAULT_REFILL_AMOUNT;
    _mwStandaloneRefillAmount = Constants::MW_STANDALONE_DEFAULT_REFILL_AMOUNT;
    _mwCooldownInSeconds = MW_DEFAULT_COOLDOWN_IN_SECONDS;
    _mwAllowedRefillTimes = MW_ALLOWED_REFILL_TIMES;
    _mwMenuBarNumberAvailable = Constants::MW_MENU_BAR_NUMBER_TO_START_WITH;
    _mwStandaloneNumberAvailable = Constants::MW_STANDALONE_NUMBER_TO_START_WITH;
}

void GameManagerData::NumberedGameIdWon() {
    // After game 41 comes 42; after MAXIMUM_SEED_NUMBER, or an id beyond it, the numbering starts
    // again at 1.
    _nextNumberedGameIdToPlay = _currentlyPlayedNumberedGameId < Constants::MAXIMUM_SEED_NUMBER
                                    ? _currentlyPlayedNumberedGameId + 1
                                    : 1;
}
