// The maker's pipeline of daily records: counts what happens on a player day into that day's record, and
// keeps the record that describes the installation. ThraskEventSender delivers both.
#pragma once

#include "runtime/Standard.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

struct ThraskDailyJsonDataV4;
struct ThraskEventsList;
struct ThraskMetadataJsonDataV4;
enum class AdEligibility : int;
enum class AdNetwork : int;
enum class NoAdReason : int;
enum class ThraskMetadataSendReason : int;

class ThraskManager : public Component {
  public:
    void Woken() override;

    // --- The records

    void Init();
    void CreateNewDailyEvent(bool shouldTryToSendExistingEvents);
    // Brings the newest record up to date and hands all to the sender.
    void UpdateAndSendEvents(bool fromCreatingNewEvent, bool fromFocusOut);
    void DayPassed();
    void SaveThraskEventsList();
    void SaveThraskEventsListAfterGameStart();
    // Null when there is no record of the present version; nothing is counted then.
    ThraskDailyJsonDataV4* GetCurrentDailyEvent() const;
    // Builds the record of the installation (thrask/Metadata.cpp).
    void PrepareThraskMetadata(ThraskMetadataSendReason sendReason);

    // --- The player

    std::string GetCountry() const;
    AdEligibility GetUserAdEligibilityEnum() const;

    // --- Counting games: each is about the game on the table

    void IncrementDailyDeals();
    void IncrementDailyPlays();
    void IncrementDailyWins();
    void IncrementDailyPlayTime();

    // --- Counting advertisements (thrask/AdCounts.cpp). Revenue is in millionths.

    void IncrementInterstitialOpportunity();
    void SetInterstitialNoAdReason(NoAdReason reason);
    void IncrementInterstitialWacthed(AdNetwork adSource);
    void InterstitialFailedToShow();
    void IncrementInterstitialDailyAdTime(int seconds, AdNetwork adSource);
    void UpdateInterstitialAdData(int64_t revenue, AdNetwork adSource);
    void IncrementRewardedAdOpportunity();
    void IncrementRewardedWacthed();
    void RewardedFailedToShow();
    void UpdateRewardedAdData(int64_t revenue);
    void IncrementBannerOpportunity();
    void UpdateBannerAdData(int64_t revenue);

    std::shared_ptr<::ThraskEventsList> ThraskEventsList;  // null before Init
    std::shared_ptr<ThraskMetadataJsonDataV4> FirstEverMetadataEvent;
    std::shared_ptr<ThraskMetadataJsonDataV4> LastMetadataEvent;  // stored until it is accepted
    AdNetwork LastInterstitialAdSource{-1};

  private:
    // Applies CHANGE to the current record, if there is one, and gives it a new change id.
    void Count(const std::function<void(ThraskDailyJsonDataV4&)>& change);
    void UpdateCurrentDailyEventChangeId(ThraskDailyJsonDataV4& record);
    // Defined in thrask/Refresh.cpp.
    void UpdateDailyEvent(bool calledFromCreatingNewEvent, bool calledFromFocusOut);
    // 0 for no mediation, 1 for AdMob, 2 for LevelPlay.
    static int MediationNumber();
    Routine SaveLater();
};
