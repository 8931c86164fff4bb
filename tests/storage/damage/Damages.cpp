#include "storage/damage/Damages.h"

#include <climits>

#include "runtime/Use.h"
#include "runtime/files/Json.h"

namespace {

using Kind = JsonValue::Kind;
using Change = std::function<void(std::string_view field, JsonValue& value)>;

constexpr size_t OVERLONG = 70;  // more than any list has room for

std::optional<JsonValue> Parsed(const std::string& text) {
    try {
        return JsonValue::Parse(text);
    } catch (const JsonError&) {
        return std::nullopt;
    }
}

void Write(std::string& out, const JsonValue& value) {
    const char* comma = "";
    switch (value.kind) {
        case Kind::NOTHING:
            out += "null";
            break;
        case Kind::BOOLEAN:
            out += value.boolean ? "true" : "false";
            break;
        case Kind::NUMBER:
            out += value.text;
            break;
        case Kind::TEXT:
            AppendJsonText(out, value.text);
            break;
        case Kind::LIST:
            out += '[';
            for (const JsonValue& item : value.items) Write(out += std::exchange(comma, ","), item);
            out += ']';
            break;
        case Kind::RECORD:
            out += '{';
            for (const auto& [name, item] : value.fields) {
                AppendJsonText(out += std::exchange(comma, ","), name);
                Write(out += ':', item);
            }
            out += '}';
    }
}

std::string Changed(const std::string& text, const Change& change);

void Walk(std::string_view field, JsonValue& value, const Change& change) {
    for (JsonValue& item : value.items) Walk(field, item, change);
    for (auto& [name, item] : value.fields) Walk(name, item, change);
    // A saved game keeps its parts as texts. With other cards it would be refused before the rest is read.
    if (!field.ends_with("Json")) return change(field, value);
    if (field != "savedCardsJson") value.text = Changed(value.text, change);
}

// A text that isn't a record, like "3,1,7", is taken for a list without its brackets.
std::string Changed(const std::string& text, const Change& change) {
    const bool isRecord = text.starts_with('{');
    std::optional<JsonValue> value = Parsed(isRecord ? text : "[" + text + "]");
    if (!value) return text;
    Walk("", *value, change);
    std::string changed;
    Write(changed, *value);
    return isRecord ? changed : changed.substr(1, changed.size() - 2);
}

Damage Absurd(const char* name, Change change) {
    return {name, [change](const std::string& sound) { return Changed(sound, change); }, true};
}

// Without these nobody would look at the rest of the record.
bool Identifies(std::string_view field) {
    constexpr std::string_view FIELDS[] = {"_solitaireType", "solitaireType", "SolitaireType",
                                           "game",           "gameType",      "playMode",
                                           "journeyId",      "int1",          "AdType",
                                           "adType",         "_playerId",     "_prevInternalVersionNumber"};
    return std::ranges::count(FIELDS, field) > 0;
}

bool HasSixtyFourBits(std::string_view field) {
    constexpr std::string_view ENDINGS[] = {"eU", "eE", "eX", "Rev", "Micro", "ongPlayerId", "FromServer"};
    return field == "Value" || std::ranges::any_of(ENDINGS, [&](auto end) { return field.ends_with(end); });
}

Damage Numbers(const char* name, int narrow, int64_t wide) {
    return Absurd(name, [=](std::string_view field, JsonValue& value) {
        if (value.kind == Kind::NUMBER && !Identifies(field))
            value.text = std::to_string(HasSixtyFourBits(field) ? wide : narrow);
    });
}

// Nobody could tell another moment of the installation from the true one.
void MakeUnknown(std::string_view field, JsonValue& value) {
    if (value.kind == Kind::NUMBER && field != "_playerId") value.text = "777";
}

// Sound values beside absurd ones can cause other faults than either alone.
void Mix(std::string_view field, JsonValue& value) {
    constexpr int NUMBERS[] = {INT_MAX, -1, 0, 777, INT_MIN};
    size_t lot = value.text.size();
    for (const char letter : field) lot = lot * 31 + static_cast<size_t>(letter);
    if (lot % 3 != 0 || Identifies(field)) return;
    if (value.kind == Kind::NUMBER) value.text = std::to_string(NUMBERS[lot % std::size(NUMBERS)]);
    if (value.kind == Kind::TEXT && value.text.size() > 1) value.text.clear();
    value.boolean = !value.boolean;
}

// Empties the inner lists too, but leaves an outer one its first record.
void Shorten(std::string_view, JsonValue& value) {
    const bool holdsRecords = !value.items.empty() && value.items[0].kind == Kind::RECORD;
    value.items.resize(holdsRecords ? 1 : 0);
}

void Lengthen(std::string_view, JsonValue& value) {
    const auto isList = [](const JsonValue::Field& field) {
        return field.value.kind == Kind::LIST || field.value.kind == Kind::RECORD;
    };
    if (value.items.empty()) return;
    const size_t length =
        std::ranges::any_of(value.items[0].fields, isList) ? value.items.size() + 1 : OVERLONG;
    for (size_t i = 0; value.items.size() < length; ++i) value.items.push_back(JsonValue(value.items[i]));
}

std::string Garbage(const std::string&) {
    std::string bytes;
    for (int i = 0; i < 300; ++i) bytes += static_cast<char>(i * 167 + 200);
    return bytes;
}

void Collect(const std::string& path, const JsonValue& value, std::map<std::string, std::string>& values) {
    for (size_t i = 0; i < value.items.size(); ++i)
        Collect(path + "/" + std::to_string(i), value.items[i], values);
    for (const auto& [name, item] : value.fields) Collect(path + "/" + name, item, values);
    if (value.items.empty() && value.fields.empty()) Write(values[path], value);
}

}  // namespace

const std::vector<Damage>& AllDamages() {
    static const std::vector<Damage> all = {
        {"Empty", [](const std::string&) { return ""; }},
        {"Garbage", Garbage},
        {"Cut", [](const std::string& sound) { return sound.substr(0, sound.size() / 2); }},
        {"List", [](const std::string&) { return R"([1,"two",{"three":3}])"; }},
        {"OtherRecord", [](const std::string&) { return R"({"somethingElse":[1,2]})"; }, true},
        Numbers("Negative", -7, -7),
        Numbers("Zero", 0, 0),
        Numbers("Least", INT_MIN, INT64_MIN),
        Numbers("Most", INT_MAX, INT64_MAX),
        Numbers("UnknownMembers", 777, 777),
        Absurd("UnknownEverything", MakeUnknown),
        Absurd("Mixed", Mix),
        Absurd("ShortLists", Shorten),
        Absurd("OverlongLists", Lengthen),
    };
    return all;
}

const Damage& DamageNamed(std::string_view name) {
    const auto found = std::ranges::find(AllDamages(), name, &Damage::name);
    if (found == AllDamages().end()) throw std::invalid_argument("no damage is called " + std::string(name));
    return *found;
}

std::map<std::string, std::string> ValuesIn(const std::string& text) {
    const std::optional<JsonValue> value = Parsed(text);
    if (!value) return {{"", text}};
    std::map<std::string, std::string> values;
    Collect("", *value, values);
    return values;
}
