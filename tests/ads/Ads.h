// The real game with both mediations scripted; only the chosen one is ever started.
#pragma once

#include <gtest/gtest.h>

#include "ads/MediationProduct.h"
#include "ads/MonetizationManager.h"
#include "ads/history/AdHistoryData.h"
#include "assist/MagicWandMode.h"
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "harness/TestGame.h"
#include "rewards/RewardsManager.h"
#include "runtime/files/Json.h"
#include "runtime/files/Preferences.h"
#include "runtime/scene/Object.h"
#include "services/ads/ScriptedAdmob.h"
#include "services/ads/ScriptedLevelPlay.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"

// What tests do with advertising, whichever back ends are used.
struct AdPlayer {
    explicit AdPlayer(TestGame::Setup setup = {}) : game(std::move(setup)) {
        game.network->answer = [](const HttpRequest&) { return HttpReply(); };
    }

    static MonetizationManager& Advertising() { return *Registry().MonetizationManager; }
    static RewardsManager& Rewards() { return *Registry().RewardsManager; }
    static AdHistoryData History() { return FromJson<AdHistoryData>(Advertising().GetDataToPersistOnQuit()); }
    static void ForceLevelPlay() { Preferences::SetInteger("DEBUG_FORCE_IS", 1); }
    GameManagerData& Player() { return game.Manager().GameManagerData; }
    GameManagerSnapshotData& Counters() { return game.Manager().GameManagerSnapshotData; }

    void Pass(double seconds) { game.Advance(seconds, 0.125); }
    // Advances until the service has had time to start and to load its first interstitial.
    void Start() {
        game.Launch();
        Pass(14);
        game.CloseWindows();
    }
    // Returns when an ad that is due has been handed to the service.
    void AskForGame(SolitaireType type = SolitaireType::KLONDIKE_1_CARD) {
        Player()._solitaireTypesWhereTutorialWasShown = {type};
        game.Manager().StartGameRequested(GameStartupData::SetNewGame(StartGameOrigin::DEVTOOLS, type));
        Pass(0.5);
    }
    void AskForGameWithAd(SolitaireType type = SolitaireType::KLONDIKE_1_CARD) {
        Advertising().Debug_ShowInterstitialAdNextGame();
        AskForGame(type);
    }
    void AskForWands() {
        Player()._mwModeAtGameStart = MagicWandMode::MENU_BAR;
        Rewards().AddMagicWandRequested(MagicWandMode::MENU_BAR);
    }
    void AskForWandsWithAd() {
        Advertising().GetRewardedAd();
        Pass(1);
        AskForWands();
        Pass(0.5);
    }
    int Deals() { return Player()._totalDealsSinceInstall; }
    int Refills() { return Player()._mwMenuBarCurrentRefills; }
    bool IsBlack() { return game.Screen().blackPanelGO->IsActive(); }
    bool IsOpen(WindowType window) { return game.Windows().IsWindowOpen(window); }
    bool MenuAnswers() {
        game.CloseWindows();
        game.PressKey(Key::P);
        game.Frame();
        const bool isOpen = !game.OpenWindows().empty();
        game.CloseWindows();
        return isOpen;
    }

    TestGame game;
};

struct ScriptedMediations {
    ScriptedAdmob admob;
    ScriptedLevelPlay levelPlay;
};

struct Admob : testing::Test, ScriptedMediations, AdPlayer {};

struct EitherMediation : testing::TestWithParam<MediationProduct>, ScriptedMediations, AdPlayer {
    EitherMediation() {
        if (GetParam() == MediationProduct::IS) ForceLevelPlay();
    }
    // Takes the latest ad off the screen.
    void Close() {
        service.isAdOnScreen = false;
        service.shown.back()->close();
    }

    ScriptedAds& service = GetParam() == MediationProduct::IS ? static_cast<ScriptedAds&>(levelPlay) : admob;
};
