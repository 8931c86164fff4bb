/*
 * Builds the requests to the leaderboard scripts and passes their replies to LeaderboardManager;
 * it also opens links and the feedback mail. Both leaderboard calls assemble a query from the same
 * field helpers and go through Ask, which adds the address, time limit and version and reduces the
 * outcome to a text or nullopt. A sent score carries a copy of its game along to the reply, while
 * a request for boards carries a number that tells whether it is still the latest.
 */
#include "modes/leaderboards/ServerCommunication.h"

#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/Constants.h"
#include "core/EditionSettings.h"
#include "core/ErrorSource.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "modes/leaderboards/LeaderboardFailureReason.h"
#include "modes/leaderboards/LeaderboardManager.h"
#include "runtime/base/Encoding.h"
#include "runtime/net/Http.h"
#include "telemetry/Reporting.h"
#include "ui/device/MobileTechManager.h"
#include "ui/hub/UiManager.h"

namespace {

constexpr const char* APP_UPGRADE_INDICATION_FROM_THE_SERVER = "upgrade";

struct Scripts {
    const char *add, *get;
};
// The server's scripts for each test mode; the first row holds the real ones.
// clang-format off
constexpr Scripts SCRIPTS[] = {
    {"addscore.php",           "getscore.php"},
    {"addscore.php",           "getscore.php"},
    {"addscoretimeout.php",    "getscoretimeout.php"},
    {"addscorenohiscore.php",  "getscore.php"},
    {"addscoreonehiscore.php", "getscore.php"},
    {"addscoreupgrade.php",    "getscore.php"},
};

// A country's number is its place in this list.
constexpr std::string_view COUNTRIES[] = {
    "US", "CA", "UK", "AU", "IE", "ZA", "NZ", "PH", "IN", "BR", "PT", "RU", "KZ", "BY", "UZ", "UA", "KG", "AZ", "MD", "TM",
    "TJ", "FR", "BE", "CI", "AR", "ES", "MX", "CL", "CO", "PE", "VE", "EC", "CU", "UY", "BO", "CR", "HN", "NI", "PY", "PA",
    "EG", "DZ", "SA", "JO", "YE", "LY", "IQ", "AE", "MA", "LB", "QA", "PS", "DE", "AT", "IL", "CH", "ID", "TR", "PL", "IT",
    "SE", "NO", "FI", "NL", "JP", "CZ", "DK", "GR", "HU", "BG", "SK", "PK", "TW", "RS", "LV", "BD", "KR", "MY", "HK", "VN",
    "LT", "HR", "RO", "GE", "MN", "CN", "BA", "CM", "EE", "AM", "SI", "TH",
};
// clang-format on
constexpr int UNKNOWN_COUNTRY = 999;

// Empty when the settings name no server.
std::string ScriptAddress(int mode, bool isAdding) {
    const EditionSettings& settings = EditionSettings::Current();
    if (!settings.HasLeaderboards()) return "";
    // Modes 1 to 5 select their row and the "test" folder. Mode 0 and values outside the table
    // fall back to row 0 and the regular folder, so the index below stays in range. Mode 2 asks
    // for "test/addscoretimeout.php" when adding, mode 6 for plain "addscore.php".
    const bool isTest = mode > 0 && mode < std::ssize(SCRIPTS);
    const std::string folder = isTest ? "test"
                                      : std::string(WithoutBlanks(AppData::ServerUrlVersion)) +
                                            AppData::ApplicationParameters->ServerScriptsFolderPrefix;
    const Scripts& scripts = SCRIPTS[isTest ? mode : 0];
    return settings.SERVER_LEADERBOARDS_URL_PREFIX + folder + "/" + (isAdding ? scripts.add : scripts.get);
}

// Only the value is encoded, so names have to be plain text that an address can hold as it is.
std::string Field(const char* name, const std::string& value) {
    return std::string("&") + name + "=" + PercentEncode(value);
}
std::string Field(const char* name, int value) { return Field(name, std::to_string(value)); }

// Opens the query with "?", so it has to come first; the parts made by Field begin with "&".
std::string GameFields(const std::string& deviceTypeCode, const DailyChallengeData& challenge) {
    return "?a=" + PercentEncode(deviceTypeCode) + Field("g", static_cast<int>(challenge.SolitaireType));
}

std::string ChallengeFields(const DailyChallengeData& challenge) {
    return Field("d", challenge.ChallengeDate) + Field("l", challenge.ChallengeId);
}

// The whole reply must match, in one of these two spellings. A missing reply compares unequal to
// both, so a failed request never counts as an upgrade.
bool IsAppUpgradeRequired(const std::optional<std::string>& reply) {
    return reply == APP_UPGRADE_INDICATION_FROM_THE_SERVER || reply == "UPGRADE";
}

LeaderboardManager& Leaderboards() { return *Registry().LeaderboardManager; }

}  // namespace

void ServerCommunication::Woken() { Registry().ServerCommunication = this; }

// --- Leaderboards

void ServerCommunication::CheckIfHighscore(const std::string& deviceTypeCode, int playerId,
                                           int playerRankNumber, const std::string& playerName, int score,
                                           int moves, int time, const DailyChallengeData& challenge) {
    Breadcrumb("About to send hiscore");
    // The numbers are joined without separators: 7, 12 and 300 would become "712300". Their order
    // is part of the signature, so it can't be changed here alone.
    std::string signedText;
    for (const int number : {challenge.ChallengeDate, playerId, score, moves, time})
        signedText += std::to_string(number);
    const std::string query = GameFields(deviceTypeCode, challenge) + Field("u", playerId) +
                              Field("n", playerName) + Field("v0", score) + Field("v1", moves) +
                              Field("v2", time) + Field("r", playerRankNumber) + ChallengeFields(challenge) +
                              Field("h", CorvelCommon::ServerMD5Sum(signedText));
    const Singletons& registry = Registry();
    // Taken now, since another game may be current when the reply arrives. The game is copied,
    // while the end screen is held weakly, so that a waiting request doesn't keep it alive.
    // CurrentGameData must be set at this point.
    const SubmittedWin win{*registry.GameManager->CurrentGameData, registry.UIManager->EndGameUiData};
    Ask(true, query, [win](const std::optional<std::string>& reply) {
        Leaderboards().NotifyPlayerAboutDailyChallengeHighscores(
            reply.has_value(), IsAppUpgradeRequired(reply), reply.value_or(""), win);
    });
}

void ServerCommunication::GetHighscoreFromServer(const std::string& deviceTypeCode,
                                                 const DailyChallengeData& challenge) {
    Breadcrumb("About to get hiscore");
    // The counter rises as the callback is created, before the request is sent. If a second
    // request makes it 2, the reply to the first still holds 1 and is dropped, so a slow answer
    // can't fill the window of another challenge.
    Ask(false, GameFields(deviceTypeCode, challenge) + ChallengeFields(challenge),
        [this, fetch = ++_fetches](const std::optional<std::string>& reply) {
            if (fetch != _fetches) return;
            // Any text that was received goes on, even an empty one; only a failed request is
            // reported as NO_INTERNET.
            if (reply)
                Leaderboards().LeaderboardHighscoresReady(IsAppUpgradeRequired(reply), *reply);
            else
                Leaderboards().LeaderboardRequestFromServerFailed(LeaderboardFailureReason::NO_INTERNET);
        });
}

void ServerCommunication::Ask(bool isAdding, const std::string& query,
                              std::function<void(const std::optional<std::string>&)> done) {
    HttpRequest request = HttpRequest::Get(ScriptAddress(_mode, isAdding));
    request.timeOut = Constants::SERVER_TIMEOUT_PERIOD;
    // Without a server the address stays empty instead of becoming a bare query. Otherwise the
    // version is added here, so both scripts receive it.
    if (!request.address.empty()) request.address += query + Field("i", AppData::InternalVersionNumber);
    CorvelCommon::LogDebug((isAdding ? "addScoreUrl=" : "getScoreUrl=") + request.address);
    // The callback is skipped once this object is no longer active, so done may never run. A
    // failed reply becomes nullopt, which keeps it apart from a successful one with an empty body.
    Http::Current().Send(std::move(request), this, [this, done = std::move(done)](const HttpReply& reply) {
        if (IsActive()) done(reply.IsSuccess() ? std::optional(reply.body) : std::nullopt);
    });
}

// --- Leaving the game

void ServerCommunication::OpenEmailForFeedback(const std::string& emailSubject,
                                               const std::function<void()>& onFailedAction,
                                               bool shouldAddDiagnosticData) {
    Breadcrumb("About to open email for feedback");
    try {
        Device& device = Device::Current();
        std::string diagnosis;
        // The leading comma continues the list in the subject, so without diagnostic data nothing
        // is left dangling.
        if (shouldAddDiagnosticData) {
            diagnosis = "," + reporting::TextOr(device.Model(), "unknown") + "," +
                        std::to_string(Registry().MobileTechManager->AndroidApiLevel());
        }
        // The subject "Help" becomes "Help (" followed by application code, country number,
        // version and, if wanted, model and API level, then ")". The brackets and commas between
        // the encoded parts are written directly; the text from the caller is encoded because a
        // "&" in it would end the subject.
        const std::string link = "mailto:" + EditionSettings::Current().SUPPORT_EMAIL_ADDRESS +
                                 "?subject=" + PercentEncode(emailSubject + " (") +
                                 CorvelCommon::GetApplicationCode() + "," + GetCountryCode() + "," +
                                 device.versionText + PercentEncode(diagnosis) + ")&body=";
        // A refusal is turned into an exception so that it takes the same way as other failures:
        // logged once, then reported through onFailedAction.
        if (!device.OpenAddress(link)) throw std::runtime_error("no mail program");
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::OPEN_MAIL_FOR_FEEDBACK_FAILED, failure,
                                   emailSubject + (shouldAddDiagnosticData ? ", True" : ", False"));
        // The callback is optional, and calling an empty std::function would throw out of this
        // handler.
        if (onFailedAction) onFailedAction();
    }
}

// Failure is only returned; unlike the feedback mail, nothing is logged here.
bool ServerCommunication::OpenURL(const std::string& url) { return Device::Current().OpenAddress(url); }

std::string ServerCommunication::GetCountryCode() const {
    // Only the first two letters count, in either case: "ca" gives "CA", second in the list, and
    // so "1". An empty or unlisted region gives "999". Since positions are the codes, inserting a
    // country anywhere but at the end would renumber those after it.
    const std::string code = UpperCase(Player()._cachedRegion.substr(0, 2));
    const auto found = std::ranges::find(COUNTRIES, code);
    return std::to_string(found == std::end(COUNTRIES) ? UNKNOWN_COUNTRY : found - COUNTRIES);
}
