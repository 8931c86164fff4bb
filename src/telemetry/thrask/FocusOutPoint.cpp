/*
 * Works out at which point the player left, for the daily record. The last exit reason picks the
 * way: an interstitial is narrowed down to its network by a table, a rewarded advertisement has
 * one fixed point, and leaving the game or the win screen is resolved from the window on top and
 * the state of the game. Nothing is stored here; the answer depends on these at the moment of the
 * call, so it has to be asked while they still show the exit.
 */
#include "telemetry/thrask/FocusOutPoint.h"

#include "ads/AdNetwork.h"
#include "core/ExitReason.h"
#include "core/conductor/GameManagerData.h"
#include "engine/controllers/BaseGameController.h"
#include "telemetry/Reporting.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

using namespace reporting;

namespace {

using enum ThraskFocusOutPoint;

// clang-format off
constexpr std::pair<AdNetwork, ThraskFocusOutPoint> INTERSTITIAL_POINTS[] = {
    {AdNetwork::ADMOB,                   DURING_INTER_AD_ADMOB},
    {AdNetwork::META_BIDDING,            DURING_INTER_AD_META_BIDDING},
    {AdNetwork::APPLOVIN_BIDDING,        DURING_INTER_AD_APPLOVIN_BIDDING},
    {AdNetwork::INMOBI_BIDDING,          DURING_INTER_AD_INMOBI_BIDDING},
    {AdNetwork::INMOBI_EXCHANGE_BIDDING, DURING_INTER_AD_INMOBI_BIDDING},
    {AdNetwork::LIFTOFF_BIDDING,         DURING_INTER_AD_LIFTOFF_BIDDING},
    {AdNetwork::MINTEGRAL_BIDDING,       DURING_INTER_AD_MINTEGRAL_BIDDING},
    {AdNetwork::IRONSOURCE_WATERFALL,    DURING_INTER_AD_IRONSOURCE},
    {AdNetwork::IRONSOURCE_BIDDING,      DURING_INTER_AD_IRONSOURCE},
    {AdNetwork::LIFTOFF_WATERFALL,       DURING_INTER_AD_LIFTOFF_WATERFALL},
    {AdNetwork::MINTEGRAL_WATERFALL,     DURING_INTER_AD_MINTEGRAL_WATERFALL},
    {AdNetwork::PANGLE_WATERFALL,        DURING_INTER_AD_PANGLE_WATERFALL},
    {AdNetwork::UNITY_WATERFALL,         DURING_INTER_AD_UNITY_WATERFALL},
    {AdNetwork::APPLOVIN_WATERFALL,      DURING_INTER_AD_APPLOVIN_WATERFALL},
    {AdNetwork::INMOBI_WATERFALL,        DURING_INTER_AD_INMOBI_WATERFALL},
    {AdNetwork::IRONSOURCE_MEDIATION,    DURING_INTER_AD_IRONSOURCE_MEDIATION},
    {AdNetwork::IS_BIGO,                 DURING_INTER_AD_IS_BIGO_ADS},
    {AdNetwork::HYPRMX_CUSTOM,           DURING_INTER_AD_HYPRMX},
    {AdNetwork::YANDEX,                  DURING_INTER_AD_IS_YANDEX_ADS},
    {AdNetwork::UNITY_BIDDING,           DURING_INTER_AD_UNITY_BIDDING},
    {AdNetwork::CHARTBOOST_WATERFALL,    DURING_INTER_AD_CHARTBOOST},
    {AdNetwork::MOLOCO_BIDDING,          DURING_INTER_AD_MOLOCO},
    {AdNetwork::OGURY_CUSTOM,            DURING_INTER_AD_OGURY},
    {AdNetwork::PANGLE_BIDDING,          DURING_INTER_AD_PANGLE_BIDDING},
    {AdNetwork::PUBMATIC_BIDDING,        DURING_INTER_AD_PUBMATIC_BIDDING},
    {AdNetwork::PREMIUM_ADS,             DURING_INTER_AD_PREMIUMADS},
    {AdNetwork::ADMOB_WATERFALL,         DURING_INTER_AD_ADMOB_WATERFALL},
};
// clang-format on

ThraskFocusOutPoint DuringInterstitial(AdNetwork source) {
    // Networks may share a point, as IRONSOURCE_WATERFALL and IRONSOURCE_BIDDING do, but a second
    // row for the same network would have no effect: the first match wins.
    for (const auto& [network, point] : INTERSTITIAL_POINTS) {
        if (network == source) return point;
    }
    // A network without a row still counts as an exit during an interstitial.
    return DURING_INTER_AD;
}

ThraskFocusOutPoint OnScreen() {
    // A window goes before the game beneath it. Its number is taken over unchanged, so the values
    // of WindowType and ThraskFocusOutPoint must stay aligned.
    if (const auto top = Registry().WindowManager->GetTopWindow())
        return static_cast<ThraskFocusOutPoint>(*top);
    const auto& game = Registry().Game;
    const bool isFinished = game && game->GameState == SolitaireGameState::GAME_FINISHED;
    // A finished game without a window counts as the end window; no game at all counts as
    // MID_GAME.
    return isFinished ? static_cast<ThraskFocusOutPoint>(WindowType::END_GAME) : MID_GAME;
}

}  // namespace

ThraskFocusOutPoint FocusOutPoint(AdNetwork lastInterstitialAdSource) {
    switch (Player()._lastExitReason) {
        case ExitReason::DURING_INTER_AD:
            return DuringInterstitial(lastInterstitialAdSource);
        case ExitReason::DURING_REWARD_AD:
            return DURING_REWARD_AD;
        // These reasons only lead to the lookup: WIN_SCREEN with another window on top reports
        // that window.
        case ExitReason::WIN_SCREEN:
        case ExitReason::MID_GAME:
        case ExitReason::EARLY_GAME_AFTER_AD:
        case ExitReason::EARLY_GAME_NO_AD:
            return OnScreen();
        default:
            return UNKNOWN;
    }
}
