#include "ui/windows/VegasWinRatePopupUiManager.h"

#include "core/common/CorvelCommon.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Panels.h"
#include "ui/windowing/WindowTexts.h"

AbstractUiWindow& VegasWinRatePopupUiManager::Build(Object& parent, bool isPortrait) {
    const kit::Panel popup = kit::AddPopup(parent, "VegasWinRate", true, isPortrait ? 900 : 1300);
    View view;
    view.canvasGroup = popup.window->Add<Group>();
    view.mostGamesAreUnsolvableText = popup.title;
    kit::AddEmblem(*popup.body, "slot-machine", 130);
    view.vegasGoalText = kit::AddText(*popup.body, "VegasGoal", kit::Role::BODY);
    view.close = kit::AddCloseButton(popup, isPortrait);
    return popup.window->Add<VegasWinRatePopupUiManager>(view);
}

void VegasWinRatePopupUiManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    WindowTexts::SetText(_view.mostGamesAreUnsolvableText, texts.VegasIsAboutGettingPoints);
    WindowTexts::SetText(_view.vegasGoalText, texts.VegasGoalToGetAsManyPointsAsPossible);
    Bind(_view.close, texts.Close, [this] { CloseSelf(); });
    FadeIn(_view.canvasGroup, 1, 1);
}
