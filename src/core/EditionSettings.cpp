#include "core/EditionSettings.h"

#include "core/AppData.h"
#include "core/EnumName.h"
#include "core/common/CorvelCommon.h"
#include "runtime/files/Folders.h"
#include "runtime/files/Json.h"

namespace {

EditionSettings Read(const std::string& path) {
    // No message of the parser: it could quote a key.
    try {
        if (const auto text = runtime::Folders::ReadText(path))
            return runtime::FromJson<EditionSettings>(*text);
        CorvelCommon::LogInfo(path + " is missing");
    } catch (const std::exception&) {
        CorvelCommon::LogInfo(path + " can't be read");
    }
    return {};
}

}  // namespace

const EditionSettings& EditionSettings::Of(ApplicationType applicationType) {
    static std::mutex lock;
    static std::map<ApplicationType, EditionSettings> settings;
    const std::lock_guard guard(lock);
    const auto known = settings.find(applicationType);
    if (known != settings.end()) return known->second;
    return settings[applicationType] = Read("settings/" + EnumName(applicationType) + ".json");
}

const EditionSettings& EditionSettings::Current() { return Of(AppData::ApplicationType); }
