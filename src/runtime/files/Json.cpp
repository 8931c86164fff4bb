#include "runtime/files/Json.h"

#include <charconv>
#include <cmath>
#include <limits>

#include "runtime/base/Encoding.h"

namespace runtime {
namespace {

constexpr int DEEPEST_NESTING = 200;

class Parser {
  public:
    explicit Parser(std::string_view text) : text_(text) {}

    JsonValue Whole() {
        JsonValue value;
        Value(value, 0);
        SkipBlanks();
        if (at_ != text_.size()) Fail("text after the end");
        return value;
    }

  private:
    [[noreturn]] void Fail(const char* what) const {
        throw JsonError(std::string("unreadable JSON at ") + std::to_string(at_) + ": " + what);
    }

    char Peek() const { return at_ < text_.size() ? text_[at_] : '\0'; }

    void SkipBlanks() {
        while (at_ < text_.size() && std::string_view(" \t\r\n").find(text_[at_]) != std::string_view::npos) {
            ++at_;
        }
    }

    bool Take(char wanted) {
        if (at_ >= text_.size() || text_[at_] != wanted) return false;
        ++at_;
        return true;
    }

    void Word(std::string_view word) {
        if (text_.substr(at_, word.size()) != word) Fail("unknown word");
        at_ += word.size();
    }

    void Value(JsonValue& value, int depth) {
        if (depth > DEEPEST_NESTING) Fail("nested too deeply");
        SkipBlanks();
        switch (Peek()) {
            case '{':
                Record(value, depth);
                break;
            case '[':
                List(value, depth);
                break;
            case '"':
                value.kind = JsonValue::Kind::TEXT;
                value.text = Text();
                break;
            case 't':
                Word("true");
                value.kind = JsonValue::Kind::BOOLEAN;
                value.boolean = true;
                break;
            case 'f':
                Word("false");
                value.kind = JsonValue::Kind::BOOLEAN;
                break;
            case 'n':
                Word("null");
                break;
            default:
                Number(value);
        }
    }

    void Record(JsonValue& value, int depth) {
        value.kind = JsonValue::Kind::RECORD;
        ++at_;
        SkipBlanks();
        if (Take('}')) return;
        do {
            SkipBlanks();
            if (Peek() != '"') Fail("no field name");
            auto& [name, field] = value.fields.emplace_back();
            name = Text();
            SkipBlanks();
            if (!Take(':')) Fail("no colon");
            Value(field, depth + 1);
            SkipBlanks();
        } while (Take(','));
        if (!Take('}')) Fail("record without end");
    }

    void List(JsonValue& value, int depth) {
        value.kind = JsonValue::Kind::LIST;
        ++at_;
        SkipBlanks();
        if (Take(']')) return;
        do {
            Value(value.items.emplace_back(), depth + 1);
            SkipBlanks();
        } while (Take(','));
        if (!Take(']')) Fail("list without end");
    }

    size_t Digits() {
        const size_t start = at_;
        while (Peek() >= '0' && Peek() <= '9') ++at_;
        if (at_ == start) Fail("no value");
        return at_ - start;
    }

    void Number(JsonValue& value) {
        const size_t start = at_;
        Take('-');
        const bool zero = Peek() == '0';
        if (Digits() > 1 && zero) Fail("number with leading zero");
        if (Take('.')) Digits();
        if (Take('e') || Take('E')) {
            if (!Take('+')) Take('-');
            Digits();
        }
        value.kind = JsonValue::Kind::NUMBER;
        value.text = text_.substr(start, at_ - start);
    }

    char16_t Unit() {
        unsigned unit = 0;
        const std::string_view digits = text_.substr(at_, 4);
        const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), unit, 16);
        if (digits.size() != 4 || error != std::errc() || end != digits.data() + 4) Fail("bad escape");
        at_ += 4;
        return static_cast<char16_t>(unit);
    }

    std::string Text() {
        std::string result;
        ++at_;
        while (true) {
            const size_t start = at_;
            while (at_ < text_.size() && text_[at_] != '"' && text_[at_] != '\\' &&
                   static_cast<unsigned char>(text_[at_]) >= 0x20) {
                ++at_;
            }
            result.append(text_, start, at_ - start);
            if (Take('"')) return result;
            if (!Take('\\')) Fail(at_ < text_.size() ? "control character in a text" : "text without end");
            const char kind = Peek();
            ++at_;
            switch (kind) {
                case '"':
                case '\\':
                case '/':
                    result += kind;
                    break;
                case 'b':
                    result += '\b';
                    break;
                case 'f':
                    result += '\f';
                    break;
                case 'n':
                    result += '\n';
                    break;
                case 'r':
                    result += '\r';
                    break;
                case 't':
                    result += '\t';
                    break;
                case 'u': {
                    std::u16string units(1, Unit());
                    // The two halves of one character come as two escapes.
                    while (text_.substr(at_, 2) == "\\u") {
                        at_ += 2;
                        units += Unit();
                    }
                    result += FromUtf16(units);
                    break;
                }
                default:
                    Fail("bad escape");
            }
        }
    }

    std::string_view text_;
    size_t at_ = 0;
};

template <class T>
void AppendNumber(std::string& out, T number) {
    // JSON can't hold infinity or NaN, and one odd value must not make a whole file unreadable.
    if (!std::isfinite(number)) number = 0;
    char digits[64];
    out.append(digits, std::to_chars(digits, std::end(digits), number).ptr);
}

}  // namespace

JsonValue JsonValue::Parse(std::string_view text) { return Parser(text).Whole(); }

const JsonValue* JsonValue::Find(std::string_view name) const {
    for (size_t i = fields.size(); i-- > 0;) {
        if (fields[i].name == name) return &fields[i].value;
    }
    return nullptr;
}

int64_t JsonValue::Integer() const {
    if (kind != Kind::NUMBER) throw JsonError("no number");
    int64_t whole = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), whole);
    if (error == std::errc() && end == text.data() + text.size()) return whole;
    // Other programs may write a whole number as 5.0 or 1e3.
    const double number = Number();
    if (error != std::errc() || number != std::trunc(number) || std::abs(number) > 9e15) {
        throw JsonError("no whole number of 64 bits: " + text);
    }
    return static_cast<int64_t>(number);
}

double JsonValue::Number() const {
    if (kind != Kind::NUMBER) throw JsonError("no number");
    double number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // A number too near to zero reads as zero; one that is too large is a failure.
    const bool tiny = text.find("e-") != std::string::npos || text.find("E-") != std::string::npos;
    if (error != std::errc() && !tiny) throw JsonError("number out of range: " + text);
    return number;
}

void JsonReader::Fail(const JsonError& reason) const {
    throw JsonError(std::string(field_) + ": " + reason.what());
}

void AppendJsonText(std::string& out, std::string_view text) {
    out += '"';
    for (const char c : text) {
        switch (c) {
            case '"':
                out += "\\\"";
                break;
            case '\\':
                out += "\\\\";
                break;
            case '\b':
                out += "\\b";
                break;
            case '\f':
                out += "\\f";
                break;
            case '\n':
                out += "\\n";
                break;
            case '\r':
                out += "\\r";
                break;
            case '\t':
                out += "\\t";
                break;
            default:
                if (static_cast<unsigned char>(c) < 0x20) {
                    out += "\\u00";
                    out += c >= 0x10 ? '1' : '0';
                    out += "0123456789abcdef"[c & 15];
                } else {
                    out += c;
                }
        }
    }
    out += '"';
}

void AppendJsonNumber(std::string& out, double number) { AppendNumber(out, number); }
void AppendJsonNumber(std::string& out, float number) { AppendNumber(out, number); }

}  // namespace runtime
