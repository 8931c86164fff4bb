// The name of an event and its own values, in the order in which they are added:
//
//     WendleEventData("tech_event").Add("category", category).Add("result", "OK")
#pragma once

#include "core/EnumName.h"
#include "runtime/files/Json.h"

class WendleEventData {
  public:
    static constexpr const char* DATE_FORMAT = "%Y-%m-%d";

    explicit WendleEventData(const char* eventType) : EventType(eventType) {}

    // Members of enumerations are added by name.
    template <class T>
    WendleEventData& Add(const char* key, T value) {
        if constexpr (std::is_enum_v<T>)
            Add(key, EnumName(value));
        else if constexpr (std::is_same_v<T, const char*>)
            Add(key, std::string(value));
        else
            _values(key, value);
        return *this;
    }
    std::string Json() const { return "{" + runtime::JsonWriter(_values).Take() + "}"; }

    const char* EventType;

  private:
    runtime::JsonWriter _values;
};
