// What the maker supplies with each edition: accounts, keys, addresses. One file per edition, in
// assets/settings/, which names no service, account or key: the owner adds those. Never log any of it.
#pragma once

#include <filesystem>

#include "runtime/Standard.h"

enum class ApplicationType : int;

struct EditionSettings {
    // The settings of that edition, and of the one that is running. A missing or unreadable file leaves every
    // text empty.
    static const EditionSettings& Of(ApplicationType applicationType);
    static const EditionSettings& Current();

    // The owner's values, for whichever edition is running; give them before the game starts. Bad ones, such
    // as the address of a server that may not be called, throw std::invalid_argument with a text for the
    // player that quotes no value.
    static void Override(const std::string& name, const std::string& value);
    static void OverrideFrom(const std::filesystem::path& file);
    static void ForgetOverrides();
    // A number that changes with every override, so that copies of settings can be renewed.
    static int Revision();

    // What the owner has set up. The game neither asks for nor promises anything else. (For advertising, see
    // MonetizationManager::IsSetUp.)
    bool HasStore() const { return !PlatformAppId.empty(); }
    bool HasLeaderboards() const { return !SERVER_LEADERBOARDS_URL_PREFIX.empty(); }
    bool HasMigrations() const { return !SERVER_MIGRATIONS_URL_PREFIX.empty(); }

    std::string PlatformAppId;    // names the game's page in its store
    std::string ApplicationCode;  // one or two letters, in the subject of feedback
    std::string ServerScriptsFolderPrefix;

    // Advertising and attribution
    std::string ADMOB_PUB_ID;
    std::string ADMOB_BANNER_TEST_ID;
    std::string AdmobDefaultInterstitialAdId;
    std::string AdmobDefaultRewardedAdId;
    std::string AdmobDefaultBannerAdId;
    std::string IronSourceAppKey;
    std::string IronsourceDefaultInterstitialAdId;
    std::string IronsourceDefaultRewardedAdId;
    std::string AppsflyerAppKey;

    // Secrets
    std::string HASH_KEY_TO_SERVER;   // signs requests to the game's own server
    std::string ENCRYPT_DECRYPT_KEY;  // scrambles stored files; fixed for as long as they live
    std::string PULL_API_KEY;
    std::string WENDLE_API_KEY;
    std::string THRASK_KAFKA_USER_NAME;
    std::string THRASK_KAFKA_PASSWORD;

    // Addresses
    std::string OUR_ANDROID_PLUGIN_CLASS;
    std::string SUPPORT_EMAIL_ADDRESS;
    std::string PRIVACY_EMAIL_ADDRESS;
    std::string PRIVACY_POLICY_URL_PREFIX;
    // Servers: each ends in the folder that the game expects there, and a slash, whatever the owner wrote.
    std::string PROD_WENDLE_EVENTS_SENDER_URL;
    std::string TEST_WENDLE_EVENTS_SENDER_URL;
    std::string THRASK_KAFKA_URL;
    std::string PROD_PULL_URL;
    std::string TEST_PULL_URL;
    std::string LOCALHOST_PULL_URL;
    std::string SERVER_LEADERBOARDS_URL_PREFIX;
    std::string SERVER_MIGRATIONS_URL_PREFIX;
    std::string SHARE_URL;

    template <class V>
    void Fields(V&& visit) {
        visit("PlatformAppId", PlatformAppId);
        visit("ApplicationCode", ApplicationCode);
        visit("ServerScriptsFolderPrefix", ServerScriptsFolderPrefix);
        visit("ADMOB_PUB_ID", ADMOB_PUB_ID);
        visit("ADMOB_BANNER_TEST_ID", ADMOB_BANNER_TEST_ID);
        visit("AdmobDefaultInterstitialAdId", AdmobDefaultInterstitialAdId);
        visit("AdmobDefaultRewardedAdId", AdmobDefaultRewardedAdId);
        visit("AdmobDefaultBannerAdId", AdmobDefaultBannerAdId);
        visit("IronSourceAppKey", IronSourceAppKey);
        visit("IronsourceDefaultInterstitialAdId", IronsourceDefaultInterstitialAdId);
        visit("IronsourceDefaultRewardedAdId", IronsourceDefaultRewardedAdId);
        visit("AppsflyerAppKey", AppsflyerAppKey);
        visit("HASH_KEY_TO_SERVER", HASH_KEY_TO_SERVER);
        visit("ENCRYPT_DECRYPT_KEY", ENCRYPT_DECRYPT_KEY);
        visit("PULL_API_KEY", PULL_API_KEY);
        visit("WENDLE_API_KEY", WENDLE_API_KEY);
        visit("THRASK_KAFKA_USER_NAME", THRASK_KAFKA_USER_NAME);
        visit("THRASK_KAFKA_PASSWORD", THRASK_KAFKA_PASSWORD);
        visit("OUR_ANDROID_PLUGIN_CLASS", OUR_ANDROID_PLUGIN_CLASS);
        visit("SUPPORT_EMAIL_ADDRESS", SUPPORT_EMAIL_ADDRESS);
        visit("PRIVACY_EMAIL_ADDRESS", PRIVACY_EMAIL_ADDRESS);
        visit("PRIVACY_POLICY_URL_PREFIX", PRIVACY_POLICY_URL_PREFIX);
        visit("PROD_WENDLE_EVENTS_SENDER_URL", PROD_WENDLE_EVENTS_SENDER_URL);
        visit("TEST_WENDLE_EVENTS_SENDER_URL", TEST_WENDLE_EVENTS_SENDER_URL);
        visit("THRASK_KAFKA_URL", THRASK_KAFKA_URL);
        visit("PROD_PULL_URL", PROD_PULL_URL);
        visit("TEST_PULL_URL", TEST_PULL_URL);
        visit("LOCALHOST_PULL_URL", LOCALHOST_PULL_URL);
        visit("SERVER_LEADERBOARDS_URL_PREFIX", SERVER_LEADERBOARDS_URL_PREFIX);
        visit("SERVER_MIGRATIONS_URL_PREFIX", SERVER_MIGRATIONS_URL_PREFIX);
        visit("SHARE_URL", SHARE_URL);
    }
};
