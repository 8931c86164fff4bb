// Fetches the remote configuration and keeps its values in the player's record. Without a server address, the
// reply comes from the game's own settings/configuration.json.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

namespace runtime {
struct HttpReply;
}

// Which server is asked. The last two are for developers.
enum class PullType : int { REGULAR = 0, TEST = 1, LOCALHOST = 2 };

// What a request tells the server about the player.
struct PullQuery {
    // The actual values at this moment.
    static PullQuery Real();

    int64_t longPid = 0;
    int appId = 0;
    int internalVersionNumber = 0;
    int daysSinceInstall = 0;
    int canServePersonalizedAds = 0;  // 0 or 1
    int abTestId = 0;
    int numberOfThraskPulls = 0;
    std::string region;
    std::string subRegion;
    bool overrideServerCountry = false;  // the server uses the region above instead of detecting it
};

class PullManager : public Component {
  public:
    void Woken() override;

    // Does nothing during a pull or soon after a successful one. Ends in GameManager::PullCallback.
    void PerformPull();
    // False if the reply is unreadable or fails half way; the values stored by then stay.
    bool ProcessPullResult(const std::string& pullResult);

    // Both return an empty text when that server has no address.
    static std::string BuildReaLPullURL(PullType pullType) {
        return BuildPullURL(pullType, PullQuery::Real());
    }
    static std::string BuildPullURL(PullType pullType, const PullQuery& query);

    // --- Developer tools. The reply is applied, but the pull doesn't count as a regular one.

    // Gets the outcome, the reply and the request as one text.
    using Printer = std::function<void(const std::string& data)>;
    void Debug_RegularPull(PullType pullType, Printer dataReadyToPrint);
    void Debug_FakeInfoPull(PullType pullType, const PullQuery& query, Printer dataReadyToPrint);

  private:
    static constexpr int COOLDOWN_IN_SECONDS_AFTER_SUCCESSFUL_PULL_ATTEMPT = 43'200;
    static constexpr int COOLDOWN_IN_SECONDS_AFTER_FAILED_PULL_ATTEMPT = 300;

    void PullWebRequest(PullType pullType, const std::string& address,
                        std::function<void(const HttpReply&)> done);
    void PullEnded(const HttpReply& reply);

    int _cooldown = COOLDOWN_IN_SECONDS_AFTER_SUCCESSFUL_PULL_ATTEMPT;
    bool _pullInProgress = false;
};
