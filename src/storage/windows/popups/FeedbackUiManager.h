// Prepares an e-mail to the support. A tap on its title and then a row of quick taps on its box turn
// developer mode on.
#pragma once

#include "storage/windows/popups/MailView.h"
#include "ui/windowing/AbstractUiWindow.h"

class FeedbackUiManager : public AbstractUiWindow {
  public:
    static constexpr double LONGEST_PAUSE_BETWEEN_QUICK_TAPS = 0.6, SECONDS_AFTER_HEADER_TAP = 10;
    static constexpr int QUICK_TAPS = 7;

    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    FeedbackUiManager(MailView view, kit::CheckBox box) : _view(std::move(view)), _box(std::move(box)) {}
    void Initialize(WindowType windowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;

  private:
    void AddDiagnosticData(bool isWanted);
    void ShouldSendDiagnosticDataToggle();
    void TurnDeveloperModeOn();

    MailView _view;
    kit::CheckBox _box;
    bool _shouldAddDiagnosticData = true;
    std::optional<double> _lastHeaderTap, _lastToggle;  // on the frame clock
    int _quickTaps = 0;
};
