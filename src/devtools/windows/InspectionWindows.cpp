/*
 * Builds the developer windows that show a report as text, with buttons to reload and copy it.
 * Each static Build goes through BuildInspection, which makes the sheet and attaches the script to
 * it. The shared constructor wires the buttons, and Initialize then fetches the first text through
 * the virtual ReloadData. The ad history adds tabs on top of this and keeps the chosen ad type in
 * a static, so that the choice outlives the window.
 */
#include "devtools/windows/InspectionWindows.h"

#include "ads/MonetizationManager.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "devtools/StateReports.h"
#include "ui/kit/Places.h"

namespace {

// The tabs before this one are those of the ad types, in the order of their numbers.
constexpr size_t SESSIONS_TAB = 3;

MonetizationManager& Ads() { return *Registry().MonetizationManager; }

// Script needs a constructor that takes the sheet, since it adds its buttons and text to the
// sheet's parts.
template <class Script>
AbstractUiWindow& BuildInspection(Object& parent, const char* title, bool isPortrait) {
    const kit::Sheet sheet = dev::AddSheet(parent, title, isPortrait);
    return sheet.window->Add<Script>(sheet);
}

}  // namespace

// The text isn't loaded here: ReloadData is pure virtual at this level and the derived part
// doesn't exist yet. Initialize makes the first call.
InspectionWindow::InspectionWindow(const kit::Sheet& sheet) : _output(dev::AddLongText(*sheet.body)) {
    dev::AddButton(*sheet.foot, "Reload", [this] { ReloadData(); });
    dev::AddButton(*sheet.foot, "Copy", [this] { _output.CopyToClipboard(); });
    sheet.close.object->MoveLast();
    Bind(sheet.close.button, [this] { CloseSelf(); });
}

void InspectionWindow::ShowAndLog(const std::string& text) {
    _output.Show(text);
    CorvelCommon::LogInfoInParts(text);
}

AbstractUiWindow& DevToolsInfoManager::Build(Object& parent, bool isPortrait) {
    return BuildInspection<DevToolsInfoManager>(parent, "Dev Tools Info", isPortrait);
}

void DevToolsInfoManager::ReloadData() { ShowAndLog(DeviceReport()); }

AbstractUiWindow& DevToolsMonetizationManager::Build(Object& parent, bool isPortrait) {
    return BuildInspection<DevToolsMonetizationManager>(parent, "Dev Tools Monetization", isPortrait);
}

void DevToolsMonetizationManager::ReloadData() { ShowAndLog(AdvertisingReport()); }

AbstractUiWindow& DevToolsAdHistory::Build(Object& parent, bool isPortrait) {
    return BuildInspection<DevToolsAdHistory>(parent, "Dev Tools Ad History", isPortrait);
}

DevToolsAdHistory::DevToolsAdHistory(const kit::Sheet& sheet) : InspectionWindow(sheet) {
    const std::vector<std::string> names = {"Interstitial", "Rewarded", "Banner", "Sessions"};
    _tabs = kit::AddTabs(*sheet.head, kit::Tabs::Kind::DARK, names);
    for (size_t i = 0; i < names.size(); ++i) _tabs.buttons[i].text->SetText(names[i]);
    // The index is captured by value, because the loop variable is gone when a tab is pressed. Tab
    // 1, Rewarded, sets _adType to the type numbered 1.
    for (size_t i = 0; i < SESSIONS_TAB; ++i) {
        Bind(_tabs.buttons[i].button, [this, i] {
            _adType = static_cast<AdType>(i);
            ReloadData();
        });
    }
    // This tab has no ad type and leaves _adType alone, so Reload goes from here back to the ad
    // list chosen last.
    Bind(_tabs.buttons[SESSIONS_TAB].button, [this] {
        _tabs.Choose(SESSIONS_TAB);
        _output.Show(Ads().Debug_GetHistorySessionList() + "\n");
    });
    Object& row = kit::Row(*sheet.body, "Actions", 24);
    dev::AddButton(row, "Clear history", [this] {
        // Clearing comes first, so that the reload reads the history as it is afterwards.
        Ads().Debug_ClearHistory();
        ReloadData();
    });
    dev::AddButton(row, "Ad after next game", [this] {
        CorvelCommon::LogInfo("Show Ad After Next Game");
        Ads().Debug_ShowInterstitialAdNextGame();
        CloseSelf();
    });
}

void DevToolsAdHistory::ReloadData() {
    // The tab is chosen anew on each load, which keeps it in step with the text, also in a new
    // window that takes over the static _adType.
    _tabs.Choose(static_cast<size_t>(_adType));
    _output.Show(Ads().Debug_GetHistoryEntries(_adType) + "\n");
}
