// The windows of this room.
#include "storage/windows/options/OptionsUIManager.h"
#include "storage/windows/options/ZoomUiManager.h"
#include "storage/windows/popups/ChangeNameUiManager.h"
#include "storage/windows/popups/DeviceMigrationUiManager.h"
#include "storage/windows/popups/FeedbackUiManager.h"
#include "storage/windows/popups/PrivacyPolicyUiManager.h"
#include "storage/windows/popups/ReportAnAdUiManager.h"
#include "ui/windowing/WindowTable.h"

// Returns a view of the table, not a copy, so the rows behind it have to outlive the call. Each
// row ties a window type to the function that builds it. Two types share the builder of the name
// window and differ in their place.
std::span<const WindowRow> StorageWindows() {
    using namespace window_rows;
    // Static, so the rows are made at the first call and stay; a local array would leave the
    // returned span dangling.
    static const WindowRow rows[] = {
        // clang-format off
        {OPTIONS,                           &OptionsUIManager::Build,                   UI_AREA,    CLOSES},
        {PRIVACY_POLICY,                    &PrivacyPolicyUiManager::Build,             TOP_WINDOW, CLOSES},
        {FEEDBACK,                          &FeedbackUiManager::Build,                  TOP_WINDOW, CLOSES},
        {CHANGE_PLAYER_NAME_FROM_OPTION,    &ChangeNameUiManager::Build,                TOP_WINDOW, CLOSES},
        {CHANGE_PLAYER_NAME_AFTER_END_GAME, &ChangeNameUiManager::Build,                UI_AREA,    CLOSES},
        {DEVICE_MIGRATION,                  &DeviceMigrationUiManager::Build,           TOP_WINDOW, CLOSES},
        {REPORT_AN_AD,                      &ReportAnAdUiManager::Build,                TOP_WINDOW, CLOSES},
        {ZOOM,                              &ZoomUiManager::Build,                      UI_AREA,    OWN},
        // clang-format on
    };
    // The array turns into a span of its full length, so a new row needs no count.
    return rows;
}
