// Advertisements: when the player expects one, and the service's part in showing it.
#include "ads/AdType.h"
#include "month/Player.h"
#include "runtime/Use.h"
#include "ui/windowing/WindowType.h"

namespace {

// Works out when an advertisement is due, plays the service's part in showing it and writes the
// chance into the ledger, shown or not. MeetInterstitial and EarnReward both hand their chance to
// Watch, which fills it in before it is added. They share _lastAd, so a rewarded advertisement
// puts off the next interstitial too.
constexpr int AD_PAUSE_WITHOUT_SERVERS = 120;
// The first pause between ads starts at an unknown moment of the launch, so the player avoids this many
// seconds round the end of a pause.
constexpr double BLUR = 12;
constexpr int LENGTHS_OF_ADS[] = {8, 15, 25};
constexpr int64_t PRICE_OF_A_BANNER = 170;

}  // namespace

AdChance Player::ChanceOf(AdType kind, const PlayedGame& game) {
    return {.kind = kind,
            .phone = ledger.PhoneNumber(),
            .day = ThisPhone().day,
            .type = game.type,
            .mode = game.mode};
}

// In seconds. Under the servers' rules the pause depends on whether this phone has already shown
// an interstitial today; rewarded ones don't count.
int Player::AdPause() {
    if (!ThisPhone().knowsServersRules) return AD_PAUSE_WITHOUT_SERVERS;
    const auto isOfToday = [&](const AdChance& ad) {
        return ad.kind == AdType::INTERSTITIAL && ad.isShown && ad.phone == ledger.PhoneNumber() &&
               ad.day == DayOfPhone();
    };
    return Count(ledger.ads, isOfToday) == 0 ? Servers::FIRST_AD_PAUSE : Servers::LATER_AD_PAUSE;
}

void Player::AvoidEdgeOfAdPause() {
    // With a pause of 120, a player who comes after 110 seconds is 10 from the edge and thinks for
    // 24 more, which makes 134.
    if (std::abs(Clock::Now() - _lastAd - AdPause()) < BLUR) Think(2 * BLUR);
}

void Player::MeetInterstitial(const PlayedGame& left) {
    if (Clock::Now() - _lastAd <= AdPause()) return;
    AdChance chance = ChanceOf(AdType::INTERSTITIAL, left);
    if (_admob) {
        _lastAd = Clock::Now();
        Watch(chance);
    }
    // Without a service the chance is still noted, but as not shown.
    ledger.ads.push_back(chance);
}

bool Player::EarnReward(RewardAdType reward) {
    AdChance chance = ChanceOf(AdType::REWARDED, OnTable());
    chance.reward = reward;
    if (_admob) {
        // The exchange clears the wish, so one advertisement is cut short and the next attempt can
        // succeed.
        chance.isRewardEarned = !std::exchange(cutsNextAdShort, false);
        Watch(chance);
        _lastAd = Clock::Now();
    }
    ledger.ads.push_back(chance);
    Wait(1);
    // Where no advertisement could be shown, the reward is given all the same.
    if (!chance.isShown || chance.isRewardEarned) return true;
    WaitFor(WindowType::REWARD_AD_WATCH_TILL_END);
    Press("Close");
    return false;
}

void Player::Watch(AdChance& chance) {
    WaitFor("an advertisement", [&] {
        // The frames between the game's decision and the advertisement must not add to its length.
        for (int frame = 0; frame < 3; ++frame) _game->Frame(0);
        return _admob->isAdOnScreen || _levelPlay->isAdOnScreen;
    });
    // Callers check _admob alone, so both services must have been set up together.
    ScriptedAds& service = _admob->isAdOnScreen ? static_cast<ScriptedAds&>(*_admob) : *_levelPlay;
    const ScriptedAds::RequestPtr ad = service.shown.back();
    if (ad->isRewarded != (chance.kind == AdType::REWARDED))
        throw CannotDo("the wrong kind of advertisement");
    chance.isShown = true;
    // Watch runs before the chance is added. With 2 in the ledger this one pays 4074, lasts 25
    // seconds and suspends the game.
    chance.micros = 4'000 + 37 * std::ssize(ledger.ads);
    chance.seconds = LENGTHS_OF_ADS[ledger.ads.size() % std::size(LENGTHS_OF_ADS)];
    ad->open();
    ad->pay(chance.micros, "USD");
    // Some advertisements send the game to the background.
    const bool suspends = ledger.ads.size() % 2 == 0;
    if (suspends) {
        NoteFarewell();
        _game->Suspend();
    }
    _game->Frame(chance.seconds);
    if (chance.isRewardEarned) ad->earn();
    service.isAdOnScreen = false;
    ad->close();
    if (suspends) {
        _game->Resume();
        NoteArrival();
    }
    _game->Frame(0);
}

void Player::LetBannerPay() {
    if (!_admob || _paidBanners == _admob->banners.size()) return;
    // Remembered before the check below, so a destroyed banner is passed over for good.
    _paidBanners = _admob->banners.size();
    const auto banner = _admob->banners.back();
    if (banner->isDestroyed) return;
    AdChance chance = ChanceOf(AdType::BANNER, OnTable());
    chance.isShown = true;
    chance.micros = PRICE_OF_A_BANNER;
    banner->listener.loaded();
    banner->listener.paid(AdmobService::AdValue{chance.micros, "USD", "Precise"});
    _game->Frame(0);
    ledger.ads.push_back(chance);
}
