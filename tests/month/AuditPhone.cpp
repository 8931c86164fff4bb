/*
 * Works out what the usage counters, the stored advertising history and the settings of the
 * ledger's current phone should be, and expects the running game to agree. PhoneAds first sorts
 * the phone's advertisements by kind, and then feeds both the expected counters and the comparison
 * of the history. The expected counters begin as a copy of the usage kept for the phone, are
 * completed from advertisements and lessons, and are then compared with the real ones field by
 * field as JSON. The checks are EXPECTs, so a difference is reported without hiding the ones after
 * it.
 */
#include <gtest/gtest.h>

#include "ads/MonetizationManager.h"
#include "ads/history/AdHistoryData.h"
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "month/Audit.h"
#include "month/Ledger.h"
#include "runtime/files/Json.h"
#include "storage/options/OptionsManager.h"

namespace {

using Ads = std::vector<AdChance>;
using Counters = GameManagerSnapshotData;

// The counters that the ledger has no figure for, by the beginnings of their names. Those of the networks are
// among them; their sums are compared in the daily records.
constexpr std::string_view NOT_IN_LEDGER[] = {
    "_inter",
    "_original",
    "_timesScreenJourneyMapOpened",
    "_onboardingSuggestedReason",
    "_rewardFirstRewardClaimEpoch",
    "_rewardSecondRewardClaimEpoch",
    "_rewardThirdRewardClaimEpoch",
    "_gameTimerAtLastThraskDailyEventUpdate",
    "_dailyOpenTimeForThrask",
    // These two counters are checked against limits instead.
    "_orientationChanges",
    "_numberOfBannerOpportunities",
};

// The advertisements of the current phone alone, split by kind. Within each list they keep the
// order of the ledger, which AuditPayments needs when it drops the oldest ones.
struct PhoneAds {
    explicit PhoneAds(const Ledger& ledger) {
        for (const AdChance& ad : ledger.ads) {
            // Whatever is neither an interstitial nor rewarded ends up among the banners.
            if (ad.phone != ledger.PhoneNumber()) continue;
            (ad.kind == AdType::INTERSTITIAL ? interstitials
             : ad.kind == AdType::REWARDED   ? rewarded
                                             : banners)
                .push_back(ad);
        }
    }
    // Counts rewards that were earned. An advertisement that was shown but whose reward was not
    // earned is left out.
    int Earned(RewardAdType reward) const {
        return Count(rewarded, [=](const AdChance& ad) { return ad.reward == reward && ad.isRewardEarned; });
    }
    // Unlike Earned, this adds up the revenue whether or not the reward was earned.
    int64_t Revenue(RewardAdType reward) const {
        return Sum(rewarded, [=](const AdChance& ad) { return ad.reward == reward ? ad.micros : 0; });
    }

    Ads interstitials, rewarded, banners;
};

// Assigns the counters instead of adding to them, so whatever the copied usage held in these
// fields is replaced.
void AddAds(Counters& usage, const PhoneAds& ads) {
    usage._numberOfInterstitialsOpportunities = static_cast<int>(ads.interstitials.size());
    usage._numberOfInterstitialsWatched = Count(ads.interstitials, &AdChance::isShown);
    usage._totalAdTime = static_cast<int>(Sum(ads.interstitials, &AdChance::seconds));
    usage._numberOfRewardOpportunities = static_cast<int>(ads.rewarded.size());
    // Started and watched come from the same count, so the game may not report a rewarded
    // advertisement that began without also counting as watched.
    usage._numberOfRewardStarted = usage._numberOfRewardWatched = Count(ads.rewarded, &AdChance::isShown);
    usage._totalRewardAdTime = static_cast<int>(Sum(ads.rewarded, &AdChance::seconds));
    usage._numberOfRewardGranted = Count(ads.rewarded, &AdChance::isRewardEarned);
    usage._numberOfStoriesRewardGranted = ads.Earned(RewardAdType::SOL_CARD);
    usage._numberOfThemesRewardGranted = ads.Earned(RewardAdType::THEMES_REWARD);
    usage._numberOfMagicWandsRewardGranted = ads.Earned(RewardAdType::MAGIC_WAND);
    usage._numberOfBannerWatched = static_cast<int>(ads.banners.size());
}

// Without a lesson the onboarding counters stay as they are in the copied usage.
void AddLessons(Counters& usage, const std::vector<PlayedGame>& games) {
    const int lessons = Count(games, &PlayedGame::IsLesson);
    if (lessons == 0) return;
    usage._onboardingSuggested = usage._onboardingStarted = usage._onboardingWon = true;
    usage._onboardingChapterStarted = usage._onboardingChapterFinished = lessons;
    usage._numberOnboardingChaptersPlayed = lessons;
    usage._onboardingTime = static_cast<int>(
        Sum(games, [](const PlayedGame& game) { return game.IsLesson() ? game.seconds : 0; }));
    usage._firstPartialGameOrOnboardingPlayed = true;
    // The first game counts together with the lessons: 40 seconds of play and lessons of 30 and 50
    // seconds make 120. The list cannot be empty here, since it holds at least one lesson. The
    // first entry must not be a lesson itself, or its seconds would be added twice.
    usage._firstPartialGameOrOnboardingPlayTime = games.front().seconds + usage._onboardingTime;
}

// Every counter that nothing in the ledger has touched must be as on the first day.
void AuditCounters(const Counters& counted, const Counters& expected) {
    // Both sides are written from the same type, so the field at one index has the same name left
    // and right.
    const JsonValue left = JsonValue::Parse(ToJson(counted)), right = JsonValue::Parse(ToJson(expected));
    for (size_t i = 0; i < left.fields.size(); ++i) {
        const auto& [name, value] = left.fields[i];
        const JsonValue& due = right.fields[i].value;
        // The entries are beginnings of names, so "_inter" leaves out whatever counter starts that
        // way.
        if (std::ranges::any_of(NOT_IN_LEDGER,
                                [&name = name](auto start) { return name.starts_with(start); }))
            continue;
        EXPECT_EQ(value.text, due.text) << name;
        EXPECT_EQ(value.boolean, due.boolean) << name;
    }
}

// The history keeps only the newest records, so they are compared from the end.
void AuditPayments(const char* kind, const std::vector<AdData>& records, const Ads& ads, size_t room) {
    using Payment = std::tuple<int64_t, int, RewardAdType, SolitaireType, PlayMode>;
    std::vector<Payment> kept, paid;
    for (const AdData& ad : records) {
        // Records with another status are not compared, but they still take up room in the
        // history, which matters for the trimming below.
        if (ad.status == AdStatus::COMPLETED)
            kept.emplace_back(ad.revMicro, ad.playerDay, ad.rewardType, ad.solType, ad.playMode);
    }
    for (const AdChance& ad : ads) {
        if (ad.isShown) paid.emplace_back(ad.micros, ad.day, ad.reward, ad.type, ad.mode);
    }
    // Payments are trimmed only when the history is full; in a shorter history a lost record must
    // fail the test. With room for 20, 20 records of which 18 are completed, and 25 shown
    // advertisements, the first 7 payments go and the last 18 are compared. The second condition
    // keeps the start of the kept range from falling before the beginning of the list.
    if (records.size() >= room && paid.size() > kept.size())
        paid.erase(paid.begin(), paid.end() - std::ssize(kept));
    EXPECT_EQ(kept, paid) << kind;
    // One record above the limit is tolerated.
    EXPECT_LE(records.size(), room + 1) << kind;
}

void AuditAdHistory(const PhoneAds& ads, int bannerChances) {
    const auto history = FromJson<AdHistoryData>(Registry().MonetizationManager->GetDataToPersistOnQuit());
    AuditPayments("interstitials", history.inter, ads.interstitials, 60);
    AuditPayments("rewarded", history.rewarded, ads.rewarded, 20);
    AuditPayments("banners", history.banner, ads.banners, 40);

    using Session = MonetizationSessionData;
    // The sums over the sessions are compared with all advertisements of the phone, not only with
    // those whose records are still in the trimmed lists.
    const std::vector<Session>& sessions = history.sessData;
    EXPECT_EQ(Sum(sessions, &Session::interOpp), std::ssize(ads.interstitials));
    EXPECT_EQ(Sum(sessions, &Session::interWatched), Count(ads.interstitials, &AdChance::isShown));
    EXPECT_EQ(Sum(sessions, &Session::interRev), Sum(ads.interstitials, &AdChance::micros));
    EXPECT_EQ(Sum(sessions, &Session::rewardedOpp), std::ssize(ads.rewarded));
    EXPECT_EQ(Sum(sessions, &Session::rewardedWatched), Count(ads.rewarded, &AdChance::isShown));
    EXPECT_EQ(Sum(sessions, &Session::rewardedRev), Sum(ads.rewarded, &AdChance::micros));
    // The ledger has no figure for banner opportunities, so the sessions are held against the
    // game's own counter, which AuditPhone checks against a limit.
    EXPECT_EQ(Sum(sessions, &Session::bannerOpp), bannerChances);
    EXPECT_EQ(Sum(sessions, &Session::bannerWatched), std::ssize(ads.banners));
    EXPECT_EQ(Sum(sessions, &Session::bannerRev), Sum(ads.banners, &AdChance::micros));
}

}  // namespace

void AuditPhone(const Ledger& ledger) {
    const GameManager& manager = *Registry().GameManager;
    const Phone& phone = ledger.phones.back();
    const auto games =
        ledger.Games([&](const PlayedGame& game) { return game.phone == ledger.PhoneNumber(); });
    const PhoneAds ads(ledger);

    const Counters& counted = manager.GameManagerSnapshotData;
    // This must be a copy, because AddAds and AddLessons write into it while the ledger stays as
    // it is.
    Counters expected = phone.usage;
    AddAds(expected, ads);
    AddLessons(expected, games);
    AuditCounters(counted, expected);
    // A banner may ask for a new layout, too. It gets one opportunity in each game and another after each
    // launch.
    EXPECT_GE(counted._orientationChanges, phone.turns);
    // With 3 turns and 5 banners, anything from 3 to 8 changes passes.
    EXPECT_LE(counted._orientationChanges, phone.turns + std::ssize(ads.banners));
    EXPECT_LE(counted._numberOfBannerOpportunities, std::ssize(games) + phone.launches);
    AuditAdHistory(ads, counted._numberOfBannerOpportunities);

    const GameManagerData& player = manager.GameManagerData;
    EXPECT_EQ(player._totalDealsSinceInstall,
              Count(games, [](const PlayedGame& game) { return game.IsDeal(); }));
    EXPECT_EQ(manager.NumberOfTotalWinsFromInstall(), ledger.WinsOnThisPhone());
    EXPECT_EQ(manager.PlayerDay, phone.day);
    EXPECT_EQ(player._distinctUsageDays, std::ssize(phone.days));
    // The count goes on from the sessions brought along, so they are added to the phone's own.
    EXPECT_EQ(player._numberOfSessions, phone.sessions + phone.sessionsBroughtAlong);
    EXPECT_EQ(manager.GetMenuBarMagicWandsAvailableCount(), phone.wands);
    EXPECT_EQ(player._mwMenuBarCurrentRefills, phone.refills);
    EXPECT_EQ(player._reU, Sum(ads.interstitials, &AdChance::micros));
    EXPECT_EQ(player._banReU, Sum(ads.banners, &AdChance::micros));
    // Rewarded revenue is kept in three separate sums, one for each kind of reward, while
    // interstitials and banners have one sum each.
    EXPECT_EQ(player._rewardReU, ads.Revenue(RewardAdType::SOL_CARD));
    EXPECT_EQ(player._themesRewardReU, ads.Revenue(RewardAdType::THEMES_REWARD));
    EXPECT_EQ(player._magicRewardReU, ads.Revenue(RewardAdType::MAGIC_WAND));

    const OptionsManager& options = *Registry().OptionsManager;
    EXPECT_EQ(options.Language, phone.language);
    using Theme = std::tuple<int, int, int>;
    // In dark mode a fixed set of three is expected, and the choices noted for the phone are not
    // looked at.
    EXPECT_EQ(Theme(options.BackgroundId, options.CardFrontId, options.CardBackId),
              phone.isDark ? Theme(628, 17, 317) : Theme(phone.background, phone.cardFront, phone.cardBack));
}
