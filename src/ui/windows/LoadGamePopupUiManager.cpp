#include "ui/windows/LoadGamePopupUiManager.h"

#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "ui/kit/Panels.h"
#include "ui/windowing/WindowTexts.h"

AbstractUiWindow& LoadGamePopupUiManager::Build(Object& parent, bool) {
    const View view = BuildView(parent);
    Text& remark = kit::AddText(*view.body, "LoadingWontAffectStreak", kit::Role::QUIET);
    remark.GetObject().SetSiblingIndex(view.question->GetObject().SiblingIndex() + 1);
    return view.window->Add<LoadGamePopupUiManager>(view, remark);
}

LoadGamePopupUiManager::LoadGamePopupUiManager(View view, Text& loadingWontAffectStreakText)
    : QuestionPopupUiManager(std::move(view)), loadingWontAffectStreakText(loadingWontAffectStreakText) {}

void LoadGamePopupUiManager::Initialize(WindowType windowType) {
    QuestionPopupUiManager::Initialize(windowType);
    kit::SetEmblem(*_view.emblem, "open-file-folder");
    WindowTexts::SetText(_view.question, CurrentLocalization()->AreYouSureYouWantToLoadGame);
    WindowTexts::SetText(loadingWontAffectStreakText, CurrentLocalization()->LoadingWontCountAsLoss);
    _confirmAction = [manager = Registry().GameManager] { manager->UserApprovedToLoadGame(); };
}
