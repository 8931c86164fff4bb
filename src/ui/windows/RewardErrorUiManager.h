// Messages about rewarded advertisements, and the wait for one.
#pragma once

#include "runtime/layout/Layout.h"
#include "ui/kit/Buttons.h"
#include "ui/windowing/AbstractUiWindow.h"

enum class RewardAdType : int;

class RewardErrorUiManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Image> emblem;
        Ref<Text> errorMessage;
        Ref<Object> loadingMessageRT;
        Ref<SizeFitter> loadingMessageContentSizeFitter;
        Ref<Text> loadingMessage;
        kit::TextButton close;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit RewardErrorUiManager(View view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;
    void BackClicked() override { CloseClicked(); }
    void CloseClicked();
    // Restarts the countdown if it is already running.
    void ShowLoadingWithCountdown(RewardAdType rewardAdType);

  private:
    Routine Countdown(RewardAdType rewardAdType);

    View _view;
    Running _countdown;
    int _counted = 0;  // seconds
};
