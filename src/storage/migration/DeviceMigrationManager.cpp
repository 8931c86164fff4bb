/*
 * Moves progress between devices with one web request in each direction. Both public methods take
 * the same path: build a form with MigratedProgress, post it, let a reader turn the reply into a
 * status, report that status as a feature use and pass it to the caller's callback. Export gets a
 * code from its reply, while a successful import has already stored the progress when the callback
 * runs. Exceptions thrown while the form is built or the progress is applied become statuses, so
 * the callback still gets an answer.
 */
#include "storage/migration/DeviceMigrationManager.h"

#include "core/AppData.h"
#include "core/Constants.h"
#include "core/EditionSettings.h"
#include "core/EnumName.h"
#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "runtime/base/Encoding.h"
#include "runtime/net/Http.h"
#include "storage/migration/MigratedProgress.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "telemetry/wendle/WendleFeatureCategory.h"
#include "telemetry/wendle/WendleFeatureNames.h"

namespace {

using Export = DeviceMigrationExportStatus;
using Import = DeviceMigrationImportStatus;
using Fields = std::vector<std::string>;

constexpr const char* EXPORT_SCRIPT_NAME = "/migrate-export.php";
constexpr const char* IMPORT_SCRIPT_NAME = "/migrate-import.php";
// 4 << 20 is 4,194,304 bytes. Only the import request sets this limit, because its reply carries
// the progress itself.
constexpr size_t MOST_BYTES_OF_PROGRESS = 4 << 20;  // thirteen daily challenges a day, for ten years

// Pairs an answer of the import script with the line to log and the status to return; a new
// refusal needs only a new row.
struct Refusal {
    const char* answer;
    const char* log;
    Import status;
};
// clang-format off
constexpr Refusal REFUSALS[] = {
    {"1", "Migration code not found",            Import::MIGRATION_CODE_NOT_FOUND},
    {"2", "Migration code found multiple times", Import::MIGRATION_CODE_DUPLICATE},
    {"3", "Need to update the new app",          Import::NEED_TO_UPDATE_NEW_APP},
    {"4", "Need to update the old app",          Import::NEED_TO_UPDATE_OLD_APP},
    {"5", "Import error - script error",         Import::SERVER_RESPONSE_ERROR},
};
// clang-format on

template <class Status>
Status Logged(const std::string& text, Status status) {
    CorvelCommon::LogDebug(text);
    return status;
}

// Returns the status it was given, so that reporting fits into the expression that passes it on.
template <class Status>
Status Reported(WendleFeatureNames feature, Status status) {
    Registry().WendleEventManager->SendFeatureUse(WendleFeatureCategory::FEATURE, EnumName(feature),
                                                  EnumName(status));
    return status;
}

// An edition without migrations leaves the address empty; there is no separate status for that
// case, and the request is handed on as usual.
HttpRequest RequestTo(const char* script, const MigratedProgress::Form& form) {
    const EditionSettings& settings = EditionSettings::Current();
    std::string address;
    if (settings.HasMigrations()) {
        address = settings.SERVER_MIGRATIONS_URL_PREFIX +
                  std::string(WithoutBlanks(AppData::ServerUrlVersion)) + script;
    }
    HttpRequest request = HttpRequest::PostForm(address, form);
    request.timeOut = Constants::SERVER_TIMEOUT_PERIOD;
    return request;
}

// Takes "0~K7Q2X" apart: two fields, a second one of CODE_LENGTH characters and a leading 0 give
// the code K7Q2X. The caller's code is written only at that point, after the checks.
Export ReadExportedCode(const std::string& body, std::string& code) {
    const Fields fields = CorvelCommon::ParseTildaSeparatedValues(body, {});
    if (fields.empty())
        return Logged("Export error - nothing returned from server", Export::SERVER_RESPONSE_ERROR);
    if (fields.size() != 2 || fields[0] == "1" ||
        TextLength(fields[1]) != DeviceMigrationManager::CODE_LENGTH) {
        return Logged("Export error - error returned from server", Export::SERVER_RESPONSE_ERROR);
    }
    // Reached only with two fields and a code of the right length, for example by "2~K7Q2X";
    // "1~K7Q2X" has been turned away above.
    if (fields[0] != "0")
        return Logged("Export error - shouldn't get here, return internal error", Export::INTERNAL_ERROR);
    Breadcrumb("Migration export success");
    code = fields[1];
    return Logged("Export success", Export::SUCCESS);
}

Export ReadExportReply(const HttpReply& reply, std::string& code) {
    if (!reply.IsSuccess()) {
        Breadcrumb("Migration export error");
        CorvelCommon::LogError(ErrorSource::DEVICE_MIGRATION_EXPORT,
                               "Migration export call was not successful");
        return Export::SERVER_CONNECTION_ERROR;
    }
    Breadcrumb("Migration export start");
    CorvelCommon::LogInfo("Migration export start");
    try {
        return ReadExportedCode(reply.body, code);
    } catch (const std::exception& failure) {
        Breadcrumb("Migration export exception");
        CorvelCommon::LogException(ErrorSource::DEVICE_MIGRATION_EXPORT, failure);
        // The code may have been set before the exception, and the header promises an empty one
        // after a failure.
        code.clear();
        return Export::SERVER_RESPONSE_ERROR;
    }
}

Import ReadImportReply(const HttpReply& reply) {
    if (!reply.IsSuccess()) {
        CorvelCommon::LogError(ErrorSource::DEVICE_MIGRATION_IMPORT,
                               "Migration import call was not successful");
        return Import::SERVER_CONNECTION_ERROR;
    }
    const Fields fields = CorvelCommon::ParseTildaSeparatedValues(reply.body, {});
    if (fields.empty())
        return Logged("Import error - nothing returned from server", Import::SERVER_RESPONSE_ERROR);
    // Refusals are matched before the fields are counted, since a refusal such as "1" can come as
    // a single field.
    for (const Refusal& refusal : REFUSALS) {
        if (fields[0] == refusal.answer) return Logged(refusal.log, refusal.status);
    }
    if (fields.size() != MigratedProgress::REPLY_FIELDS) {
        return Logged("Import error - instead of 11 parameters, we got only " + std::to_string(fields.size()),
                      Import::SERVER_RESPONSE_ERROR);
    }
    // Here the count is right, but an answer other than 0 must not let the fields be applied.
    if (fields[0] != "0") return Logged("Import error - shouldn't get here", Import::SERVER_RESPONSE_ERROR);
    try {
        // What was stored before an exception stays stored, so INTERNAL_ERROR can mean a partly
        // imported progress.
        MigratedProgress::Apply(fields);
    } catch (const std::exception& failure) {
        Breadcrumb("Migration import exception");
        CorvelCommon::LogException(ErrorSource::DEVICE_MIGRATION_IMPORT, failure);
        return Import::INTERNAL_ERROR;
    }
    Breadcrumb("Migration import success");
    return Logged("Migration successful", Import::SUCCESS);
}

}  // namespace

void DeviceMigrationManager::Woken() { Registry().DeviceMigrationManager = this; }

void DeviceMigrationManager::ExportDataToServer(std::function<void(Export, const std::string&)> tell) {
    constexpr auto FEATURE = WendleFeatureNames::DEVICE_MIGRATION_EXPORT;
    MigratedProgress::Form form;
    try {
        form = MigratedProgress::PrepareExportPayload();
    } catch (const std::exception& failure) {
        Breadcrumb("Migration export prepare payload exception");
        CorvelCommon::LogException(ErrorSource::DEVICE_MIGRATION_EXPORT, failure);
        // Nothing has been sent, so the callback runs at once, before this method returns;
        // otherwise it runs from the reply handler.
        return tell(Reported(FEATURE, Export::INTERNAL_ERROR), "");
    }
    // The callback is captured by value, because the handler may run after this method's parameter
    // is gone.
    Http::Current().Send(RequestTo(EXPORT_SCRIPT_NAME, form), this, [tell](const HttpReply& reply) {
        std::string code;
        const Export status = Reported(FEATURE, ReadExportReply(reply, code));
        tell(status, code);
    });
}

void DeviceMigrationManager::ImportDataFromServer(const std::string& migrationId,
                                                  std::function<void(Import)> tell) {
    constexpr auto FEATURE = WendleFeatureNames::DEVICE_MIGRATION_IMPORT;
    MigratedProgress::Form form;
    try {
        form = MigratedProgress::PrepareImportPayload(migrationId);
    } catch (const std::exception& failure) {
        Breadcrumb("Migration import prepare payload exception");
        CorvelCommon::LogException(ErrorSource::DEVICE_MIGRATION_IMPORT, failure);
        return tell(Reported(FEATURE, Import::INTERNAL_ERROR));
    }
    HttpRequest request = RequestTo(IMPORT_SCRIPT_NAME, form);
    request.mostBytes = MOST_BYTES_OF_PROGRESS;
    Http::Current().Send(std::move(request), this,
                         [tell](const HttpReply& reply) { tell(Reported(FEATURE, ReadImportReply(reply))); });
}
