// Starts the attribution service and keeps what it answers about the origin of this installation in AttData.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class OurAppsflyerManager : public Component {
  public:
    void Woken() override;

    void InitalizeAppsflyer();

  private:
    // What the service calls. Only the first answer of a run counts.
    void onConversionDataSuccess(const std::string& conversionData);
    void onConversionDataFail(const std::string& error);
    void onAppOpenAttribution(const std::string& attributionData);
    void onAppOpenAttributionFailure(const std::string& error);

    // Throws when the answer is no JSON object.
    void OurParser(const std::string& answer);

    bool _alreadyParsedOnAppLaunch = false;
};
