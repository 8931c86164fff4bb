// Uploads the queue of the event service and its overflow file. When to do so is WendleEventManager's
// decision.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class WendleEventQueue;

class WendleEventSender : public Component {
  public:
    void Woken() override;

    // Refuses while the service is switched off or any upload is under way.
    void SendEvents();
    // Uploads the overflow file, if there is one.
    void SendOldEvents();

    int LastSendAttemptEpoch = 0;  // when the last upload of the queue began

  private:
    // If the program is ending, sends what waited for another upload: there may be no next start.
    void SendLastEvents();
    void ActuallySendEvents(WendleEventQueue& queue);

    bool _isSendingQueue = false;
    bool _isSendingOverflow = false;
};
