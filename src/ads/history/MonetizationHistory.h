// Keeps the records of advertisements and sessions. Nearly everything acts on the newest record of a type.
#pragma once

#include "ads/history/AdHistoryData.h"
#include "ads/history/OnPaidData.h"

class GameStartupData;
class MonetizationManager;

// What the mediation reports about an ad that it has loaded.
struct AdResponse {
    AdNetwork source = AdNetwork::UNKNOWN;
    std::string id{};
    std::string adapter{};  // only for crash reports
    std::string mediationGroup{};
    std::string instanceName{};
    std::string instanceId{};
};

class MonetizationHistory {
  public:
    static constexpr size_t MAX_INTER_ITEMS = 60;
    static constexpr size_t MAX_REWARDED_ITEMS = 20;
    static constexpr size_t MAX_BANNER_ITEMS = 40;
    static constexpr size_t MAX_SESS_DATA_RECORDS = 50;

    // Reads the stored history.
    explicit MonetizationHistory(const MonetizationManager& manager);

    // The game to which an ad of that type belongs; null when there is none.
    static const GameStartupData* GameOf(AdType adType, bool fromOpportunity);
    // The seconds that count as watched: an interstitial that was open for over two minutes wasn't watched
    // that long.
    static int CountedSeconds(int64_t interstitialRunningTime);

    // --- Sessions

    void StartNewSession();
    void SessionEnded();
    const AdHistoryData& GetDataToPersistOnQuit() const { return _adHistory; }

    // --- The life of a record

    // Takes over a record that loading has made, if no opportunity has claimed it yet.
    void NewOpportunity(AdType adType, AdTrigger adTrigger, RewardAdType rewardAdType);
    void UpdateAdStartedToLoad(AdType adType, const std::string& adUnitId);
    void UpdateAdLoaded(AdType adType, const AdResponse& response);
    // Without a REASON, it is read from the message. A record that has failed before keeps its first reason.
    // Returns the reason that the record has afterwards.
    NoAdReason UpdateAdLoadFailed(AdType adType, std::optional<NoAdReason> reason,
                                  const std::optional<std::string>& rawErrorMessage);
    void UpdateBeforeAdShown(AdType adType);
    void UpdateAdShowFailed(AdType adType, const std::string& rawErrorMessage);
    void UpdateAdExpired(AdType adType);
    void UpdateBannerLoaded(const std::string& adUnitId, const AdResponse& response);
    void InterstitialAdClosed(int countedSeconds);
    void RewardedAdClosed();
    void BannerAdClosed(const std::string& opportunityUuid);
    // Opportunity and network of the ad that is about to be shown.
    std::pair<std::string, AdNetwork> GetNewOnPaidData(AdType adType);
    // Returns the record that was paid for, or null. The pointer is valid until the next record is made.
    AdData* UpdateWithOnPaidData(const OnPaidData& onPaidData, bool onAppStart);
    void SendWendleAdOutcomeEvent(AdType adType);

    // --- Questions

    int HowManyInterstitialsWatchedToday() const;
    int HowManyInterstitialsFailedInSequence() const;
    void Debug_ClearHistory();

    // --- Texts (MonetizationHistoryTexts.cpp)

    std::tuple<std::string, std::string, std::string> GetDataForSessionEndEvent(AdType adType);
    std::string GetLastAdDataForFeedback();
    std::string Debug_GetHistoryEntries(AdType adType);
    std::string Debug_GetHistorySessionList() const;

  private:
    MonetizationSessionData& Session() { return _adHistory.sessData.back(); }
    AdData* Newest(AdType adType);
    AdData& NewestOrNew(AdType adType);
    AdData* GetAdDataByUuid(AdType adType, const std::string& uuid);
    // Invalidates every pointer to a record of that type.
    AdData& CreateNewAdData(AdType adType, bool fromOpportunity);
    AdData& CreateOpportunityRecord(AdType adType);
    void UpdateOldStatuses(AdType adType);
    MediationProduct Mediation() const;

    const MonetizationManager& _mm;
    AdHistoryData _adHistory;
    std::string _currentBannerOpportunity;
};
