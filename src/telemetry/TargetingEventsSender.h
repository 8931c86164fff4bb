// Delivers goal events to those they are for.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class TargetingEventsSender : public Component {
  public:
    void Woken() override;

    void QueueEvent(const std::string& eventName, bool sendToFirebase, bool sendToMmp, bool sendToFacebook);
    void SendQueuedEvents();
};
