/*
 * Builds the popup in which the player types a new winning streak, and passes a valid number on to
 * the statistics window. Initialize fills in the texts and the current streak. Both the update
 * button and confirming the input lead to UpdateClicked, which checks the number first.
 */
#include "endgame/windows/statistics/UpdateStreakUiManager.h"

#include "core/Singletons.h"
#include "endgame/statistics/StatisticsManager.h"
#include "endgame/windows/statistics/StatisticsUIManager.h"
#include "ui/kit/Controls.h"
#include "ui/kit/Panels.h"
#include "ui/windowing/WindowTexts.h"

namespace {

constexpr int LONGEST_STREAK = 9999;
constexpr Color ERROR_COLOR = Color::Hex(0xD64545);

}  // namespace

AbstractUiWindow& UpdateStreakUiManager::Build(Object& parent, bool) {
    const kit::Panel popup = kit::AddPopup(parent, "UpdateStreak", true);
    View view;
    view.title = popup.title;
    view.request = kit::AddText(*popup.body, "Request", kit::Role::BODY);
    view.input = kit::AddInputField(*popup.body, "InputField").input;
    // This allows more digits than the four of LONGEST_STREAK, so UpdateClicked still has to check
    // the range.
    view.input->SetLimit(8);
    view.error = kit::AddText(*popup.body, "Error", kit::Role::QUIET);
    view.error->SetColor(ERROR_COLOR);
    view.remark = kit::AddText(*popup.body, "Remark", kit::Role::QUIET);
    Object& buttons = kit::AddButtonRow(*popup.body);
    view.close = kit::AddButton(buttons, "Close", kit::ButtonKind::WHITE);
    view.update = kit::AddButton(buttons, "Update", kit::ButtonKind::GOLDEN);
    return popup.window->Add<UpdateStreakUiManager>(view);
}

void UpdateStreakUiManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    const Singletons& registry = Registry();
    WindowTexts::SetText(_view.title, texts.RestoreWinningStreak);
    WindowTexts::SetText(_view.request, texts.PleaseEnterANewStreak);
    WindowTexts::SetText(_view.remark, texts.ForWhenYouAccidentallyLostYourStreak);
    WindowTexts::SetText(_view.error, texts.PleaseEnterANumberBetween);
    _view.error->GetObject().SetActive(false);
    Bind(_view.close, texts.Close, [this] { CloseSelf(); });
    Bind(_view.update, texts.Update, [this] { UpdateClicked(); });
    // The statistics window tells the game type whose streak is meant; without it the field gets
    // no preset number.
    if (const StatisticsUIManager* window = registry.StatisticsUIManager.get()) {
        const int streak =
            registry.StatisticsManager->GetCurrentWinningStreak(window->DisplayedSolitaireType());
        _view.input->Set(std::to_string(streak));
    }
    _view.input->confirmed = [this] { UpdateClicked(); };
    _view.input->SelectAll();
}

void UpdateStreakUiManager::TakeOverFrom(const AbstractUiWindow& predecessor) {
    // The cast needs a predecessor of this same class. Initialize hides the error, so this has to
    // run after it to keep an error visible in the new popup.
    const auto& before = static_cast<const UpdateStreakUiManager&>(predecessor);
    _view.error->GetObject().SetActive(before._view.error->GetObject().IsSelfActive());
}

void UpdateStreakUiManager::UpdateClicked() {
    const std::optional<int> streak = _view.input->GetNumber();
    // The empty case is tested first, since reading an empty optional is undefined. 0 and 9999
    // pass, 10000 doesn't.
    const bool isValid = streak && *streak >= 0 && *streak <= LONGEST_STREAK;
    _view.error->GetObject().SetActive(!isValid);
    if (!isValid) return _view.input->SelectAll();
    Registry().StatisticsUIManager->UpdateStreakConfirmed(*streak);
}
