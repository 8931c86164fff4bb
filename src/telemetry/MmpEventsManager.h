// Events for the attribution service. They are dropped while it is not ready, and never fail.
#pragma once

#include "runtime/Use.h"

enum class AdNetwork : int;
enum class AdType : int;
enum class MediationProduct : int;

class MmpEventsManager : public Referable {
  public:
    MmpEventsManager();

    bool IsReady() const;
    void SendTargetGoalAchievedEvent(const std::string& eventName);
    void SendPaidAdEvent(MediationProduct mediationProduct, AdType adType, int64_t microAdValue,
                         const std::string& currencyCode, const std::string& adUnit, AdNetwork adSource);
};
