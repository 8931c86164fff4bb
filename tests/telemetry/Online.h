// The game with addresses for all its services, and a network on which the test decides when and how they
// answer.
#pragma once

#include <gtest/gtest.h>

#include "core/conductor/GameManager.h"
#include "harness/ServedData.h"
#include "harness/TestGame.h"
#include "telemetry/Reporting.h"
#include "telemetry/wendle/WendleEvent.h"
#include "telemetry/wendle/WendleEventManager.h"

using namespace reporting;
using Texts = std::vector<std::string>;

class HeldNetwork : public Http {
  public:
    struct Call {
        // The answer arrives in the next frame.
        void Answer(int status, const std::string& body = "") const;

        HttpRequest request;
        Ref<Referable> owner;
        Done done;
    };

    bool IsNetworkReachable() override { return true; }
    // The calls so far whose address holds that text.
    std::vector<Call> To(const std::string& part) const;

    std::string configuration = R"({"bi":1,"st":1,"stb":20,"stm":100})";
    int status = 200;  // of every answer; 0 leaves them to the test
    std::vector<Call> calls;

  private:
    void Transmit(HttpRequest request, Ref<Referable> owner, Done done) override;
};

struct Online {
    explicit Online(ApplicationType edition = ApplicationType::ANDROID_MARISEL);
    // Starts the game and waits until it has sent what every start sends; then forgets those calls and
    // empties the queue.
    void StartQuietly();
    void Wait(double seconds = 1) { game.Advance(seconds, TestGame::LONG_FRAME); }
    // Leaves the game and comes back at once.
    void LoseFocus();

    TestGame game;
    std::shared_ptr<HeldNetwork> network = std::make_shared<HeldNetwork>();
};

inline WendleEventManager& Events() { return *Registry().WendleEventManager; }
// The events that would survive a restart.
std::vector<WendleEvent> StoredEvents();
Texts NamesOf(const std::vector<WendleEvent>& events);
