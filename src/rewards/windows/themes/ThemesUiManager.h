// The themes screen: tables, card fronts and card backs to choose from, rewards to claim, and dark mode.
#pragma once

#include "rewards/windows/themes/ThemesView.h"
#include "runtime/base/Event.h"
#include "ui/windowing/AbstractUiWindow.h"

class ThemesItemUIConnector;
struct ThemesItemUiData;

class ThemesUiManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);
    explicit ThemesUiManager(ThemesView view) : _view(std::move(view)) {}

    void Initialize(WindowType windowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;
    // Reports a change of the look. The back button closes the window without a report.
    void CloseSelf() override;
    void SwitchedOn() override;
    void SwitchedOff() override;

    // Puts the item to use and closes the screen.
    void ItemChosen(ThemesItemType type, int id);
    void RewardClaimed(int claimedRewardId);

  private:
    struct Look {
        bool darkMode;
        int background, cardFront, cardBack;
        static Look InUse();
    };

    void AddItem(const ThemesItemUiData& item);
    ThemesItemUIConnector* FindItem(int id) const;
    void ItemClicked(ThemesItemType type, int id);
    Routine HighlightClaimButton(Ref<Object> claimButton);

    void SetActiveCategory(ThemesItemType category);
    Routine ChangeCategory(ThemesItemType category);
    void PrepareGrid(ThemesItemType category);
    void FocusOnItem(ThemesItemType category);

    void DarkModeToggleClicked();
    Routine ChangeDarkMode(bool isOn);
    Routine ShakeDarkModeToggle();

    ThemesView _view;
    Look _originalLook{};
    std::vector<Ref<ThemesItemUIConnector>> _items;  // of all tabs
    Running _categoryChange, _claimButtonHighlight, _darkModeChange, _darkModeShake;
    Subscription _darkModeChanged;
};
