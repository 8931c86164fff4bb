#include "localization/windows/ChooseLanguagePopupUIManager.h"

#include "core/LanguageChangeOrigin.h"
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "localization/Language.h"
#include "localization/windows/LanguageLine.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

AbstractUiWindow& ChooseLanguagePopupUIManager::Build(Object& parent, bool) {
    const kit::Panel popup = kit::AddPopup(parent, "ChooseLanguage", true);
    View view;
    view.header = popup.title;
    view.lines = kit::Column(*popup.body, "Lines", 18);
    view.explanationText = kit::AddText(*popup.body, "Explanation", kit::Role::QUIET);
    view.close = kit::AddButton(*popup.body, "Close", kit::ButtonKind::WHITE);
    return popup.window->Add<ChooseLanguagePopupUIManager>(view);
}

void ChooseLanguagePopupUIManager::Initialize(WindowType windowType) {
    using enum Language;
    WindowTexts::SetLabel(_view.header, CurrentLocalization()->LanguageText);
    SetTexts();
    Language marked = CurrentLocalization()->Language;
    std::vector<Language> offered{ENGLISH, RUSSIAN};
    if (windowType == WindowType::CHOOSE_SERBIAN_OR_CROATIAN) {
        offered = {SERBIAN, CROATIAN, ENGLISH};
        if (marked != SERBIAN && marked != CROATIAN) marked = ENGLISH;
    }
    for (const Language language : offered) {
        Bind(AddLanguageLine(*_view.lines, language, language == marked), [self = Ref(this), language] {
            Registry().GameManager->ChangeLanguage(language, LanguageChangeOrigin::STARTUP_POPUP);
            if (self) self->SetTexts();  // with a game on the table, a new popup has taken this one's place
        });
    }
}

void ChooseLanguagePopupUIManager::SetTexts() {
    WindowTexts::SetText(_view.explanationText, CurrentLocalization()->WhereToChangeLanguageInstructions());
    Bind(_view.close, CurrentLocalization()->Close, [this] { CloseSelf(); });
}

void ChooseLanguagePopupUIManager::CloseSelf() {
    Registry().GameManager->ChooseLanguagePopupClosed();
    AbstractUiWindow::CloseSelf();
}
