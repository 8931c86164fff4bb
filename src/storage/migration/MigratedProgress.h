// A player's progress as it travels to the migration server and back.
#pragma once

#include "runtime/Standard.h"

struct MigratedProgress {
    using Form = std::vector<std::pair<std::string, std::string>>;
    static constexpr size_t REPLY_FIELDS = 11;

    static Form PrepareExportPayload();
    static Form PrepareImportPayload(const std::string& migrationId);
    // Stores each kind of progress in turn and rebuilds its manager. Throws at the first that is unreadable:
    // that one and those after it stay as they were.
    static void Apply(const std::vector<std::string>& replyFields);
};
