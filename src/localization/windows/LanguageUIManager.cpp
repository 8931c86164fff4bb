#include "localization/windows/LanguageUIManager.h"

#include "core/LanguageChangeOrigin.h"
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "localization/Languages.h"
#include "localization/windows/LanguageLine.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"

namespace {

constexpr float SPACING = 18;

}  // namespace

AbstractUiWindow& LanguageUIManager::Build(Object& parent, bool isPortrait) {
    const kit::Sheet sheet = kit::AddSheet(parent, "Languages", isPortrait);
    return sheet.window->Add<LanguageUIManager>(sheet, *kit::AddList(*sheet.body, "Lines", SPACING).content,
                                                isPortrait ? 2 : 4);
}

void LanguageUIManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    WindowTexts::SetLabel(_sheet.title, texts.LanguageText);
    Bind(_sheet.close, texts.Close, [this] { CloseSelf(); });
    // English stays first, for players who chose a language that they can't read; the present one follows it.
    std::vector<Language> languages;
    for (const LanguageRow& row : AllLanguages()) languages.push_back(row.language);
    std::stable_partition(languages.begin() + 1, languages.end(),
                          [&](Language language) { return language == texts.Language; });
    Object* row = nullptr;
    for (size_t i = 0; i < languages.size(); ++i) {
        if (i % _columns == 0) row = &kit::Row(*_lines, "Row", SPACING);
        const Language language = languages[i];
        Button& button = AddLanguageLine(*row, language, language == texts.Language);
        if (language == texts.Language) continue;
        Bind(button, [this, language] {
            Registry().GameManager->ChangeLanguage(language, LanguageChangeOrigin::OPTIONS);
            CloseSelf();
        });
    }
    for (size_t i = languages.size(); i % _columns != 0; ++i)
        kit::Wants(row->CreateChild("Gap"), {0, 0}, {1, 0});
}
