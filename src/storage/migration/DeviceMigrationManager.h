// Moves a player's progress to another device through the owner's server: the old device sends it and gets a
// code, with which the new one fetches it.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

// The members of both enumerations are sent by name.
enum class DeviceMigrationExportStatus : int {
    SUCCESS = 0,
    SERVER_CONNECTION_ERROR = 1,
    SERVER_RESPONSE_ERROR = 2,
    INTERNAL_ERROR = 7,
};
enum class DeviceMigrationImportStatus : int {
    SUCCESS = 0,
    SERVER_CONNECTION_ERROR = 1,
    SERVER_RESPONSE_ERROR = 2,
    MIGRATION_CODE_NOT_FOUND = 3,
    MIGRATION_CODE_DUPLICATE = 4,
    NEED_TO_UPDATE_OLD_APP = 5,
    NEED_TO_UPDATE_NEW_APP = 6,
    INTERNAL_ERROR = 7,
};

class DeviceMigrationManager : public Component {
  public:
    static constexpr int CODE_LENGTH = 5;

    void Woken() override;

    // Each request calls TELL exactly once, even when its window has been closed. The code is empty after a
    // failure.
    void ExportDataToServer(std::function<void(DeviceMigrationExportStatus, const std::string& code)> tell);
    void ImportDataFromServer(const std::string& migrationId,
                              std::function<void(DeviceMigrationImportStatus)> tell);
};
