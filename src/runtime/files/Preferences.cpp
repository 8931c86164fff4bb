#include "runtime/files/Preferences.h"

#include <atomic>
#include <filesystem>
#include <map>
#include <mutex>
#include <variant>

#include "runtime/base/Log.h"
#include "runtime/files/FileQueue.h"
#include "runtime/files/Folders.h"
#include "runtime/files/Json.h"

namespace runtime {
namespace {

using Value = std::variant<std::string, int>;
// Some texts are long, so the copy that goes to the disk shares them.
using Values = std::map<std::string, std::shared_ptr<const Value>>;

std::mutex lock;
Values values;
std::filesystem::path file;         // empty until the values were read
std::atomic<bool> changed = false;  // set again by a write that fails
bool mayWrite = true;

Value Read(const JsonValue& value) {
    if (value.kind == JsonValue::Kind::TEXT) return value.text;
    const int64_t number = value.Integer();
    if (!std::in_range<int>(number)) throw JsonError("integer out of range");
    return static_cast<int>(number);
}

// The spare file holds the same as the main one, for the day when that is damaged.
std::filesystem::path Spare() { return file.string() + ".spare"; }

// Throws when the file is of no use at all.
void ReadValues(const std::filesystem::path& from) {
    const std::optional<std::string> text = ReadFile(from);
    if (!text) return;
    const JsonValue record = JsonValue::Parse(*text);
    if (record.kind != JsonValue::Kind::RECORD) throw JsonError("no record");
    for (const auto& [key, value] : record.fields) {
        // One unreadable value must not cost the others.
        try {
            values[key] = std::make_shared<const Value>(Read(value));
        } catch (const JsonError& failure) {
            Log::Failure("preference " + key, failure);
        }
    }
}

// Never destroyed: preferences may be stored until the very end. Its jobs never take the lock.
FileQueue& Queue() {
    static FileQueue& queue = *new FileQueue;
    return queue;
}

std::string TextOf(const Values& stored) {
    std::string text = "{";
    for (const auto& [key, value] : stored) {
        if (text.size() > 1) text += ",\n";
        AppendJsonText(text, key);
        text += ':';
        if (const int* number = std::get_if<int>(value.get())) {
            text += std::to_string(*number);
        } else {
            AppendJsonText(text, std::get<std::string>(*value));
        }
    }
    return text + '}';
}

void Store() {
    if (!mayWrite || !changed.exchange(false)) return;
    const auto text = std::make_shared<std::string>();
    Queue().Write(
        file, [text, present = values] { return *text = TextOf(present); },
        [text, spare = Spare()](std::exception_ptr failed) {
            try {
                if (failed) std::rethrow_exception(failed);
                WriteFileSafely(spare, *text);
            } catch (const std::exception& failure) {
                changed = true;
                Log::Failure("storing preferences", failure);
            }
        });
}

void FallBackOnSpare() {
    try {
        ReadValues(Spare());
    } catch (const std::exception& failure) {
        Log::Failure("reading the spare preferences", failure);
    }
    try {
        MoveAside(file);
    } catch (const std::exception& stuck) {
        Log::Failure("keeping damaged preferences, so none will be stored", stuck);
        mayWrite = false;
    }
    // The values are written at once, since the next start would take a missing file for a new player.
    changed = !values.empty();
    Store();
    Queue().Drain();
}

void Load() {
    if (!file.empty()) return;
    file = Folders::Data() / "preferences.json";
    values.clear();
    changed = false;
    mayWrite = true;
    try {
        ReadValues(file);
    } catch (const std::exception& failure) {
        Log::Failure("reading preferences", failure);
        FallBackOnSpare();
    }
}

template <class T>
T Get(const std::string& key, const T& missing) {
    const std::lock_guard guard(lock);
    Load();
    const auto found = values.find(key);
    if (found == values.end()) return missing;
    const T* value = std::get_if<T>(found->second.get());
    return value ? *value : missing;
}

void Set(const std::string& key, Value value) {
    const std::lock_guard guard(lock);
    Load();
    std::shared_ptr<const Value>& kept = values[key];
    if (kept && *kept == value) return;
    kept = std::make_shared<const Value>(std::move(value));
    changed = true;
}

}  // namespace

std::string Preferences::GetText(const std::string& key, const std::string& missing) {
    return Get<std::string>(key, missing);
}
int Preferences::GetInteger(const std::string& key, int missing) { return Get<int>(key, missing); }
void Preferences::SetText(const std::string& key, std::string value) { Set(key, std::move(value)); }
void Preferences::SetInteger(const std::string& key, int value) { Set(key, value); }

bool Preferences::Has(const std::string& key) {
    const std::lock_guard guard(lock);
    Load();
    return values.contains(key);
}

void Preferences::Delete(const std::string& key) {
    const std::lock_guard guard(lock);
    Load();
    if (values.erase(key)) changed = true;
}

std::vector<std::string> Preferences::Keys() {
    const std::lock_guard guard(lock);
    Load();
    std::vector<std::string> keys;
    for (const auto& [key, value] : values) keys.push_back(key);
    return keys;
}

void Preferences::FlushInBackground() {
    const std::lock_guard guard(lock);
    Store();
}

void Preferences::AwaitFlushes() { Queue().Drain(); }

void Preferences::Flush() {
    // Waits for earlier writes first, so that what one of them failed to store is tried again.
    Queue().Drain();
    FlushInBackground();
    Queue().Drain();
}

void Preferences::Reload() {
    Queue().Drain();
    const std::lock_guard guard(lock);
    file.clear();
    values.clear();
    changed = false;
}

}  // namespace runtime
