// Records as JSON text, by field name.
//
// A record names each stored field once, in the order of the text, with its initial value:
//
//     struct SavedCard {
//         int id = 0;
//         Suit suit = Suit::HEART;
//         template <class V>
//         void Fields(V&& visit) {
//             visit("id", id);
//             visit("suit", suit);
//         }
//     };
//
// Compact UTF-8; quote, backslash and control characters escaped; enumerations and 64-bit integers as whole
// numbers. A missing key keeps the initial value, an unknown one is ignored. std::optional and smart pointers
// are null when absent. A type with a member type StoredAs converts to and from that.
#pragma once

#include <charconv>
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace runtime {

class JsonError : public std::runtime_error {
  public:
    using std::runtime_error::runtime_error;
};

// A parsed text.
class JsonValue {
  public:
    enum class Kind { NOTHING, BOOLEAN, NUMBER, TEXT, LIST, RECORD };

    // Throws JsonError on anything that is not one whole JSON text (nesting deeper than 200 included).
    static JsonValue Parse(std::string_view text);

    Kind kind = Kind::NOTHING;
    bool boolean = false;
    std::string text;  // also a number's digits as written
    std::vector<JsonValue> items;
    struct Field;
    std::vector<Field> fields;

    // Null when there is no such field. If a key is repeated, the last one counts.
    const JsonValue* Find(std::string_view name) const;
    bool IsNothing() const { return kind == Kind::NOTHING; }
    // These throw JsonError when the value is of another kind or out of range.
    int64_t Integer() const;
    double Number() const;
};

struct JsonValue::Field {
    std::string name;
    JsonValue value;
};

// Text helpers of the serializer.
void AppendJsonText(std::string& out, std::string_view text);
void AppendJsonNumber(std::string& out, double number);  // shortest form that reads back the same
void AppendJsonNumber(std::string& out, float number);

class JsonWriter {
  public:
    template <class T>
    void operator()(const char* name, T& value) {
        out_ += first_ ? "" : ",";
        first_ = false;
        AppendJsonText(out_, name);
        out_ += ':';
        Write(value);
    }
    template <class T>
    void Write(T& value);
    std::string Take() { return std::move(out_); }

  private:
    std::string out_;
    bool first_ = true;
};

class JsonReader {
  public:
    explicit JsonReader(const JsonValue& record) : record_(record) {}
    template <class T>
    void operator()(const char* name, T& value) {
        field_ = name;
        if (const JsonValue* found = record_.Find(name)) Read(*found, value);
    }
    template <class T>
    static void Read(const JsonValue& from, T& value);

  private:
    // Adds the name of the field that can't be read to what is wrong with it.
    [[noreturn]] void Fail(const JsonError& reason) const;

    const JsonValue& record_;
    const char* field_ = "";
};

template <class T>
std::string ToJson(const T& record) {
    JsonWriter writer;
    writer.Write(const_cast<T&>(record));
    return writer.Take();
}

// Throws JsonError when the text is unreadable or a value is of the wrong kind.
template <class T>
T FromJson(std::string_view text) {
    T record{};
    JsonReader::Read(JsonValue::Parse(text), record);
    return record;
}

// --- How the kinds of fields are written and read

template <class T>
struct IsJsonList : std::false_type {};
template <class T>
struct IsJsonList<std::vector<T>> : std::true_type {};
template <class T>
struct IsJsonOptional : std::false_type {};
template <class T>
struct IsJsonOptional<std::optional<T>> : std::true_type {};
template <class T>
struct IsJsonOptional<std::shared_ptr<T>> : std::true_type {};
template <class T>
struct IsJsonOptional<std::unique_ptr<T>> : std::true_type {};
template <class T>
struct IsJsonMap : std::false_type {};
template <class T>
struct IsJsonMap<std::map<std::string, T>> : std::true_type {};

template <class T>
void JsonWriter::Write(T& value) {
    if constexpr (std::is_same_v<T, bool>) {
        out_ += value ? "true" : "false";
    } else if constexpr (std::is_same_v<T, char>) {
        AppendJsonText(out_, std::string_view(&value, 1));
    } else if constexpr (std::is_enum_v<T>) {
        out_ += std::to_string(static_cast<int64_t>(value));
    } else if constexpr (std::is_integral_v<T>) {
        out_ += std::to_string(value);
    } else if constexpr (requires { typename T::StoredAs; }) {
        typename T::StoredAs stored = value;
        Write(stored);
    } else if constexpr (std::is_floating_point_v<T>) {
        AppendJsonNumber(out_, value);
    } else if constexpr (std::is_same_v<T, std::string>) {
        AppendJsonText(out_, value);
    } else if constexpr (IsJsonOptional<T>::value) {
        if (value)
            Write(*value);
        else
            out_ += "null";
    } else if constexpr (IsJsonList<T>::value) {
        out_ += '[';
        for (size_t i = 0; i < value.size(); ++i) {
            if (i) out_ += ',';
            if constexpr (std::is_same_v<T, std::vector<bool>>)
                out_ += value[i] ? "true" : "false";
            else
                Write(value[i]);
        }
        out_ += ']';
    } else if constexpr (IsJsonMap<T>::value) {
        const bool outer = std::exchange(first_, true);
        out_ += '{';
        for (auto& [name, item] : value) (*this)(name.c_str(), item);
        out_ += '}';
        first_ = outer;
    } else {
        const bool outer = std::exchange(first_, true);
        out_ += '{';
        value.Fields(*this);
        out_ += '}';
        first_ = outer;
    }
}

template <class T>
void JsonReader::Read(const JsonValue& from, T& value) {
    if constexpr (IsJsonOptional<T>::value) {
        if (from.IsNothing()) {
            value.reset();
            return;
        }
        using Item = std::remove_cvref_t<decltype(*value)>;
        Item item{};
        Read(from, item);
        if constexpr (std::is_same_v<T, std::optional<Item>>)
            value = std::move(item);
        else
            value.reset(new Item(std::move(item)));
    } else if constexpr (std::is_same_v<T, bool>) {
        if (from.kind != JsonValue::Kind::BOOLEAN) throw JsonError("no boolean");
        value = from.boolean;
    } else if constexpr (std::is_same_v<T, char>) {
        if (from.kind != JsonValue::Kind::TEXT || from.text.size() != 1) throw JsonError("no character");
        value = from.text.front();
    } else if constexpr (std::is_enum_v<T>) {
        const int64_t number = from.Integer();
        if (!std::in_range<int>(number)) throw JsonError("enumeration out of range");
        value = static_cast<T>(number);
    } else if constexpr (std::is_integral_v<T>) {
        const int64_t number = from.Integer();
        if (!std::in_range<T>(number)) throw JsonError("integer out of range");
        value = static_cast<T>(number);
    } else if constexpr (requires { typename T::StoredAs; }) {
        typename T::StoredAs stored{};
        Read(from, stored);
        value = stored;
    } else if constexpr (std::is_floating_point_v<T>) {
        value = static_cast<T>(from.Number());
    } else if constexpr (std::is_same_v<T, std::string>) {
        if (from.IsNothing())
            value.clear();
        else if (from.kind != JsonValue::Kind::TEXT)
            throw JsonError("no text in quotes");
        else
            value = from.text;
    } else if constexpr (IsJsonList<T>::value) {
        value.clear();
        if (from.IsNothing()) return;
        if (from.kind != JsonValue::Kind::LIST) throw JsonError("no list");
        value.reserve(from.items.size());
        for (const JsonValue& item : from.items) {
            typename T::value_type read{};
            Read(item, read);
            value.push_back(std::move(read));
        }
    } else if constexpr (IsJsonMap<T>::value) {
        value.clear();
        if (from.IsNothing()) return;
        if (from.kind != JsonValue::Kind::RECORD) throw JsonError("no record");
        for (const auto& [name, item] : from.fields) Read(item, value[name]);
    } else {
        if (from.IsNothing()) return;
        if (from.kind != JsonValue::Kind::RECORD) throw JsonError("no record");
        JsonReader reader(from);
        try {
            value.Fields(reader);
        } catch (const JsonError& reason) {
            reader.Fail(reason);
        }
    }
}

}  // namespace runtime
