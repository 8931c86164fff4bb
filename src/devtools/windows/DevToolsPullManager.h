// Pulls the remote configuration on demand, with the player's values or with typed ones, and shows the reply.
#pragma once

#include "devtools/windows/DevPieces.h"
#include "telemetry/PullManager.h"
#include "ui/windowing/AbstractUiWindow.h"

class DevToolsPullManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

  private:
    enum class SendType { REAL, FAKE };

    void AddButtons(Object& column);
    void AddFields(Object& column, bool isPortrait);
    void Pull(SendType sendType, PullType pullType);
    // The typed values, and the real one where a field is empty or holds no number.
    PullQuery FakeQuery() const;

    PullQuery _real = PullQuery::Real();  // the true values when the window opened
    SendType _lastSendType = SendType::REAL;
    Ref<TextInput> _country, _subRegion, _pid, _playerDay, _abTestId, _appId, _personalizedAds,
        _internalVersion, _numberOfPulls;
    Ref<Toggle> _overrideServerCountry;
    dev::Output _output;
};
