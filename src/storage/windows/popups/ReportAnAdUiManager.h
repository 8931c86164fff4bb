// Prepares an e-mail that names the last advertisements shown.
#pragma once

#include "storage/windows/popups/MailView.h"
#include "ui/windowing/AbstractUiWindow.h"

class ReportAnAdUiManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit ReportAnAdUiManager(MailView view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;

  private:
    MailView _view;
};
