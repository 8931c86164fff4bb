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

// An unreadable text is logged, and the version before it is taken. Without one it counts as missing.
template <class Record>
std::optional<Record> LoadStoredRecord(const char* key) {
    do {
        try {
            return ParseRecord<Record>(runtime::Preferences::GetText(key));
        } catch (const std::exception& failure) {
            runtime::Log::Failure(key, failure);
        }
    } while (runtime::Preferences::FallBack(key));
    return std::nullopt;
}

template <class Record>
void StoreRecord(const char* key, const Record& record) {
    runtime::Preferences::SetText(key, runtime::ToJson(record));
}
