// The windows of this room.
#include "localization/windows/ChooseLanguagePopupUIManager.h"
#include "localization/windows/LanguageUIManager.h"
#include "ui/windowing/WindowTable.h"

std::span<const WindowRow> LocalizationWindows() {
    using namespace window_rows;
    static const WindowRow rows[] = {
        // clang-format off
        {LANGUAGES,                  &LanguageUIManager::Build,                  TOP_WINDOW, CLOSES},
        {CHOOSE_SERBIAN_OR_CROATIAN, &ChooseLanguagePopupUIManager::Build,       UI_AREA,    OWN},
        {CHOOSE_ENGLISH_OR_RUSSIAN,  &ChooseLanguagePopupUIManager::Build,       UI_AREA,    OWN},
        // clang-format on
    };
    return rows;
}
