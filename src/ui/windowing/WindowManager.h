// Knows every window and keeps the stack of those that are open. The only place where a window is built,
// shown, hidden or destroyed.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"
#include "ui/windowing/WindowUiData.h"

class LoadingUiManager;
class UiManager;
enum class WindowType : int;

class WindowManager : public Component {
  public:
    void Woken() override;
    void Started() override;

    // --- Opening and closing
    void OpenWindow(WindowType newWindowType, bool shouldPlaySfx);
    // With MAYRESUMETIME the game's clock goes on when no window is left.
    void CloseWindow(WindowType windowType, bool mayResumeTime, bool shouldPlaySFX);
    // As its own close button does.
    void CloseTopWindow();
    // Closes one window and opens another; the game stays paused in between.
    void ReplaceWindow(WindowType oldWindowType, WindowType newWindowType, bool shouldPlaySfx);
    // For callers that close one window and open another by hand: the banner stays away in between.
    void ManualWindowReplacementStarted() { ManualWindowsReplacementInProgress = true; }
    void ManualWindowReplacementEnded() { ManualWindowsReplacementInProgress = false; }
    // A game starts: closes every window, the top one first.
    void StartGameRequested();

    // --- The back button
    WindowBackBehaviour GetTopWindowBackBehaviour();
    void BackClickedTopWindow();
    // Leads back from an open list or the like (see WayBack.h). Returns false when the top window has none.
    bool PressWayBack();

    // --- What is open. A window that was destroyed along with its parent doesn't count.
    bool IsWindowOpen(WindowType windowType) const;
    std::optional<WindowType> GetTopWindow() const;
    bool IsWindowExacltyUnderneath(WindowType lowerWindowType, WindowType upperWindowType) const;
    bool AreAnyWindowsOpen() const;

    // --- The whole screen
    void ChangeLanguage();
    // Rebuilds every open window for the present orientation.
    void RebuildOpenWindows();
    // Shows the game screen of the present orientation.
    void SetOpenGameCanvas();
    // The application has started: the loading screen goes.
    void AppInitializationFinished();

    // --- Registration, for both orientations. A later one replaces an earlier one.
    void AddCanvasData(WindowType windowType, AbstractUiWindow& portraitScript,
                       AbstractUiWindow& landscapeScript, bool shouldStopGameTime,
                       WindowBackBehaviour backBehaviour);
    void AddTemplateData(WindowType windowType, WindowTemplate portraitTemplate,
                         WindowTemplate landscapeTemplate, Object* portraitParent, Object* landscapeParent,
                         bool shouldStopGameTime, WindowBackBehaviour backBehaviour);

    bool ManualWindowsReplacementInProgress = false;
    Ref<LoadingUiManager> loadingCanvasUiManager;
    Ref<Object> uiAreaRT;        // where windows lie
    Ref<Object> sceneWindowsRT;  // the same for those that are parts of the scene

  private:
    using Stack = std::vector<WindowUiData*>;

    // The open windows, without those that were destroyed together with the window round them.
    Stack LiveWindows() const;
    AbstractUiWindow* TopScript() const;
    WindowUiData& Find(WindowType windowType, bool isPortrait);
    // Returns false when the window could not be built.
    bool Build(WindowUiData& window);
    void Prepare(AbstractUiWindow& window, WindowType windowType) const;
    void RegisterAll();
    void ResumeGameIfNothingIsOpen();

    Ref<UiManager> _uiManager;
    std::map<std::pair<WindowType, bool>, WindowUiData> _allWindows;
    Stack _openWindows;                // the last one is on top
    std::vector<WindowType> _rebuilt;  // by the new layout that is being made
};
