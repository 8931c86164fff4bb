// Starts the attribution service and keeps its answer about the origin of this installation in AttData.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class OurAppsflyerManager : public Component {
  public:
    void Woken() override;

    void InitalizeAppsflyer();

  private:
    // Called by the service. Only the first answer of a run counts.
    void onConversionDataSuccess(const std::string& conversionData);
    void onConversionDataFail(const std::string& error);
    void onAppOpenAttribution(const std::string& attributionData);
    void onAppOpenAttributionFailure(const std::string& error);

    // Throws when the answer isn't a JSON object.
    void OurParser(const std::string& answer);

    bool _alreadyParsedOnAppLaunch = false;
};
