// Delivers ThraskManager's records to the pipeline, and drops those that have arrived.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"
#include "telemetry/thrask/ThraskMetadataSendReason.h"

struct ThraskMetadataJsonDataV4;

class ThraskEventSender : public Component {
  public:
    void Woken() override;

    // Sends the daily records when one has changed since the last attempt of this run.
    void SendThraskEvents();
    void SendThraskMetadataIfNeeded(int sentBatchSequence);
    void ResetNumberOfBatchesSentToday();

  private:
    // Both send all daily records of one version.
    void SendCurrentRecords(int changeId);
    void SendOlderRecords(int version);

    Routine PrepareAndSendMetadataAfterAttributionAndConsent(ThraskMetadataSendReason sendReason,
                                                             int sentBatchSequence);
    Routine SendThraskMetadata(std::shared_ptr<ThraskMetadataJsonDataV4> metadataEvent,
                               int sentBatchSequence);

    bool _isSendingEvents = false;
    int _firstEverMetadataSends = 0, _metadataSends = 0;  // how many are under way
    int _lastSentDailyEventChangeId = -1;
    ThraskMetadataSendReason _previousMetadataSendReason = ThraskMetadataSendReason::FIRST_SEND_EVER;
};
