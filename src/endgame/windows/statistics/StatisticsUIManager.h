// The statistics window: the figures of one game type, its best games and its latest games.
#pragma once

#include "endgame/windows/statistics/StatisticsView.h"
#include "ui/windowing/AbstractUiWindow.h"

class StatisticsUIManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit StatisticsUIManager(StatisticsView view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;
    void CloseSelf() override;

    // --- For the popups over it. Each change closes this window and opens it again.

    SolitaireType DisplayedSolitaireType() const { return _data->DisplayedSolitaireType; }
    void ResetStatisticsForGameConfirmed();
    void ResetAllStatisticsConfirmed();
    void UpdateStreakConfirmed(int newStreak);

  private:
    enum ToggleCategoryType : size_t { GENERAL_STATS, HIGHSCORES, LATEST_GAMES };
    static ToggleCategoryType TabOf(PlayerPerformanceType type);

    void BindTabs();
    void CategoryChanged(PlayerPerformanceType type);
    void SolitaireTypeChanged(SolitaireType type);
    void OptionsClicked();

    void Show(PlayerPerformanceType type, bool isAnimated);
    void SetHeadersAreaData(bool isAnimated);
    void SetPlayerLine();
    Routine FillList(bool shouldFade);
    static Routine ScrollToAndBlink(kit::List list, Ref<Image> highlight);

    StatisticsView _view;
    // Shared with UiManager, so that a rebuilt window shows the same.
    std::shared_ptr<StatisticsUiData> _data;
    Running _filling;
};
