#include "ui/windows/StreakWillBeLostPopupUiManager.h"

#include "core/Constants.h"
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "endgame/statistics/StatisticsManager.h"
#include "storage/options/OptionType.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Controls.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Panels.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"

AbstractUiWindow& StreakWillBeLostPopupUiManager::Build(Object& parent, bool) {
    const kit::Panel popup = kit::AddPopup(parent, "StreakWillBeLost", true);
    WindowTexts::SetText(popup.title, CurrentLocalization()->WarnBeforeLosingAWinningStreak);
    View view;
    view.dataAreaRT = popup.panel;
    view.windowContainerLayoutGroup = popup.body->Get<LayoutGroup>();
    view.question = kit::AddText(*popup.body, "Question", kit::Role::BODY);

    Object& dontAsk = kit::Column(*popup.body, "DontAskAgain", 20);
    view.dontAskAgainVerticalLayoutGroup = dontAsk.Get<LayoutGroup>();
    const kit::CheckBox checkBox = kit::AddCheckBox(dontAsk, "DontAskMeAgain");
    view.shouldShowWarningToggleImage = checkBox.image;
    view.dontAskMeAgainText = checkBox.text;
    view.toggle = checkBox.button;
    view.youCanAlwaysChangeThisFromOptionsText =
        kit::AddText(dontAsk, "YouCanAlwaysChangeThis", kit::Role::QUIET);

    Object& buttons = kit::AddButtonRow(*popup.body);
    view.cancel = kit::AddButton(buttons, "Cancel", kit::ButtonKind::WHITE);
    view.confirm = kit::AddButton(buttons, "Confirm", kit::ButtonKind::GOLDEN);
    return popup.window->Add<StreakWillBeLostPopupUiManager>(view);
}

void StreakWillBeLostPopupUiManager::SwitchedOn() {
    _warningChanged = OptionsManager::streakWillBeLostWarningChangedEvent.Subscribe(
        [this](bool isOn) { SetStreakWillBeLostWarningValue(isOn); });
}

void StreakWillBeLostPopupUiManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    const Singletons& registry = Registry();
    BindAnswers(_view.cancel, _view.confirm,
                [] { Registry().GameManager->StartNewGameDespiteStreakLoseApproved(); });
    Bind(_view.toggle, [this] { ShouldAskBeforeStreakLostToggled(); });
    const int streak = registry.GameManager->GetCurrentWinningStreak();
    WindowTexts::SetText(_view.question, texts.YourStreakWillBeLost(streak));
    WindowTexts::SetText(_view.dontAskMeAgainText, texts.DontAskMeAgain);
    WindowTexts::SetText(_view.youCanAlwaysChangeThisFromOptionsText,
                         texts.YouCanAlwaysChangeThisFromOptionsMenu);
    if (streak >= Constants::ALWAYS_SHOW_STREAK_LOST_WARNING_AT_STREAK) {
        _view.dontAskAgainVerticalLayoutGroup->GetObject().SetActive(false);
        _view.windowContainerLayoutGroup->margins.bottom += 20;
        _view.windowContainerLayoutGroup->Changed();
        return;
    }
    SetStreakWillBeLostWarningValue(registry.OptionsManager->ShowStreakWillBeLostWarning);
    _view.dontAskAgainVerticalLayoutGroup->spacing.y = texts.StreakWillBeLostLayoutGroupSpacing;
    _view.dontAskAgainVerticalLayoutGroup->Changed();
    _view.dataAreaRT->Rect().SetScale(registry.UIManager->IsPortraitOrientation() ? 1.0f : 0.9f);
}

void StreakWillBeLostPopupUiManager::SetStreakWillBeLostWarningValue(bool shouldShowWarning) {
    // The box is labelled "don't ask", so it is ticked while the warning is off.
    kit::SetShape(*_view.shouldShowWarningToggleImage, shouldShowWarning ? "check_off" : "check_on");
}

void StreakWillBeLostPopupUiManager::ShouldAskBeforeStreakLostToggled() {
    Registry().OptionsManager->ChangeOption(OptionType::STREAK_WILL_BE_LOST_WARNING);
}
