// Delivers goal events to the analytics and the attribution service. Goals wait in memory during the first
// seconds of a run, and for as long as their service is not ready.
#pragma once

#include "runtime/Standard.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class TargetingEventsSender : public Component {
  public:
    void Woken() override;
    void Started() override;

    // The last flag has no effect.
    void QueueEvent(const std::string& eventName, bool sendToFirebase, bool sendToMmp, bool sendToFacebook);
    void SendQueuedEvents();

  private:
    Routine KeepSending();

    std::vector<std::string> _firebaseEvents, _mmpEvents;
};
