#include "core/EditionSettings.h"

#include <mutex>

#include "core/AppData.h"
#include "core/EnumName.h"
#include "core/common/CorvelCommon.h"
#include "runtime/files/FileQueue.h"
#include "runtime/files/Folders.h"
#include "runtime/files/Json.h"

using runtime::JsonValue;

namespace {

std::mutex lock;
std::map<std::string, std::string> overrides;
int revision = 0;

EditionSettings Read(const std::string& path) {
    // The parser's message is not passed on, since it could quote a key.
    try {
        if (const auto text = runtime::Folders::ReadText(path))
            return runtime::FromJson<EditionSettings>(*text);
        CorvelCommon::LogInfo(path + " is missing");
    } catch (const std::exception&) {
        CorvelCommon::LogInfo(path + " can't be read");
    }
    return {};
}

void CheckName(const std::string& name) {
    bool isKnown = false;
    EditionSettings().Fields([&](const char* field, std::string&) { isKnown |= name == field; });
    if (!isKnown) throw std::invalid_argument("There is no setting " + name);
}

JsonValue ReadOwnersFile(const std::filesystem::path& file) {
    try {
        JsonValue record = JsonValue::Parse(runtime::ReadFile(file).value());
        if (record.kind == JsonValue::Kind::RECORD) return record;
    } catch (const runtime::JsonError&) {
        // The parser's message is not passed on, since it could quote a key.
    } catch (const std::exception&) {
        throw std::invalid_argument("The settings file " + file.string() + " can't be read");
    }
    throw std::invalid_argument("The settings file " + file.string() +
                                " is no JSON record of names and texts");
}

}  // namespace

const EditionSettings& EditionSettings::Of(ApplicationType applicationType) {
    // Settings of earlier revisions are kept, since somebody may still refer to them.
    static std::map<std::pair<int, ApplicationType>, EditionSettings> known;
    const std::lock_guard guard(lock);
    const auto [place, isNew] = known.try_emplace({revision, applicationType});
    if (isNew) {
        place->second = Read("settings/" + EnumName(applicationType) + ".json");
        place->second.Fields([](const char* name, std::string& value) {
            if (overrides.contains(name)) value = overrides.at(name);
        });
    }
    return place->second;
}

const EditionSettings& EditionSettings::Current() { return Of(AppData::ApplicationType); }

void EditionSettings::Override(const std::string& name, std::string value) {
    CheckName(name);
    const std::lock_guard guard(lock);
    overrides[name] = std::move(value);
    ++revision;
}

void EditionSettings::OverrideFrom(const std::filesystem::path& file) {
    const JsonValue record = ReadOwnersFile(file);
    for (const auto& [name, value] : record.fields) {
        CheckName(name);
        if (value.kind != JsonValue::Kind::TEXT)
            throw std::invalid_argument("The setting " + name + " must be a text in quotes");
    }
    for (const auto& [name, value] : record.fields) Override(name, value.text);
}

void EditionSettings::ForgetOverrides() {
    const std::lock_guard guard(lock);
    if (!overrides.empty()) ++revision;
    overrides.clear();
}

int EditionSettings::Revision() {
    const std::lock_guard guard(lock);
    return revision;
}
