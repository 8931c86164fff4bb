// The window with the three boards of one daily challenge.
#pragma once

#include "modes/windows/leaderboards/LeaderboardView.h"
#include "ui/windowing/AbstractUiWindow.h"

enum class LeaderboardFailureReason : int;
struct LeaderboardUiData;

class LeaderboardUIManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);
    LeaderboardUIManager(LeaderboardView view, bool isPortrait)
        : _view(std::move(view)), _isPortrait(isPortrait) {}

    void Initialize(WindowType) override;
    // Called when the server has answered.
    void CreateOutputOfHighscoresData();
    void DisplayLeaderboardLoadFailed(LeaderboardFailureReason reason);

    // TAB counts in the order of the tabs: score, time, moves.
    void CategoryButtonClicked(size_t tab);

  private:
    void ShowNotice(const std::string& emblem, const std::string& text);
    void ShowBoardArea(bool isShown);
    void BuildHighscoresArea();
    Routine ExchangeBoard();
    Routine ScrollToAndBlinkCurrentLine(Ref<Group> highlight);

    LeaderboardView _view;
    bool _isPortrait;
    std::shared_ptr<LeaderboardUiData> _data;
    size_t _tab = 0;
    Running _exchange, _blinking;
};
