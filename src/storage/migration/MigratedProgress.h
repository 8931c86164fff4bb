// A player's progress as it travels to the migration server and back.
//
// migrate-export.php gets it as a form, keeps it, and answers with a code of five capitals or digits:
// "0~K7Q2X". The player is told that it is deleted after a short time. migrate-import.php gets a form with
// that code as "m". It answers "1" if it doesn't know the code, otherwise "0" and these fields of the form
// that it has kept, empty where they are missing, with "~" between them all: pid, ns, pn, wr, grewards,
// gmasters, gjourneys, gstories, gstats, gdaily. The signature h is the MD5 of pid, ns and iv, or of m and
// iv, followed by HASH_KEY_TO_SERVER.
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
