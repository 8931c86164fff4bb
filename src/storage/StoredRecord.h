// Records stored in the preferences, each under a key.
#pragma once

#include "runtime/base/Log.h"
#include "runtime/files/Json.h"
#include "runtime/files/Preferences.h"

// None for the empty text. Throws when the text isn't such a record.
template <class Record>
std::optional<Record> ParseRecord(const std::string& text) {
    if (text.empty()) return std::nullopt;
    const runtime::JsonValue value = runtime::JsonValue::Parse(text);
    if (value.IsNothing()) return std::nullopt;
    Record record{};
    runtime::JsonReader::Read(value, record);
    return record;
}

template <class Record>
bool HasAllNames(const runtime::JsonValue& value) {
    bool hasAll = true;
    Record{}.Fields([&](const char* name, auto&) { hasAll = hasAll && value.Find(name); });
    return hasAll;
}

// A damaged name hides its value, although the text is still readable. Where a text has fewer or more names
// than the version before it, another version of the game has written it.
template <class Record>
bool HasDamagedName(const char* key) {
    const auto present = runtime::JsonValue::Parse(runtime::Preferences::GetText(key));
    if (HasAllNames<Record>(present)) return false;
    try {
        const auto before = runtime::JsonValue::Parse(runtime::Preferences::GetTextBefore(key));
        return HasAllNames<Record>(before) && before.fields.size() == present.fields.size();
    } catch (const runtime::JsonError&) {
        return false;
    }
}

// A damaged text is logged, and the version before it is taken. Without one it counts as missing.
template <class Record>
std::optional<Record> LoadStoredRecord(const char* key) {
    do {
        try {
            std::optional<Record> record = ParseRecord<Record>(runtime::Preferences::GetText(key));
            if (record && HasDamagedName<Record>(key)) throw runtime::JsonError("a damaged name");
            return record;
        } catch (const std::exception& failure) {
            runtime::Log::Failure(key, failure);
        }
    } while (runtime::Preferences::FallBack(key));
    return std::nullopt;
}

// For a record that is never deleted: if it is missing, its key is damaged.
template <class Record>
std::optional<Record> LoadLastingRecord(const char* key) {
    if (!runtime::Preferences::Has(key)) runtime::Preferences::FallBack(key);
    return LoadStoredRecord<Record>(key);
}

template <class Record>
void StoreRecord(const char* key, const Record& record) {
    runtime::Preferences::SetText(key, runtime::ToJson(record));
}
