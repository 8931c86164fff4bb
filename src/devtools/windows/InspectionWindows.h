// The three windows that show the state of other rooms as text that can be reloaded and copied.
#pragma once

#include "ads/AdType.h"
#include "devtools/windows/DevPieces.h"
#include "ui/windowing/AbstractUiWindow.h"

class InspectionWindow : public AbstractUiWindow {
  public:
    explicit InspectionWindow(const kit::Sheet& sheet);
    void Initialize(WindowType) override { ReloadData(); }

  protected:
    virtual void ReloadData() = 0;
    void ShowAndLog(const std::string& text);

    dev::LongText _output;
};

class DevToolsInfoManager : public InspectionWindow {
  public:
    using InspectionWindow::InspectionWindow;
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

  private:
    void ReloadData() override;
};

class DevToolsMonetizationManager : public InspectionWindow {
  public:
    using InspectionWindow::InspectionWindow;
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

  private:
    void ReloadData() override;
};

class DevToolsAdHistory : public InspectionWindow {
  public:
    explicit DevToolsAdHistory(const kit::Sheet& sheet);
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

  private:
    void ReloadData() override;

    static inline AdType _adType = AdType::INTERSTITIAL;  // the next window shows the same list
    kit::Tabs _tabs;
};
