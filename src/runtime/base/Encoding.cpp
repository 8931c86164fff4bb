/*
 * Turns bytes and texts into other forms through zlib, GLib and hand-written loops that don't
 * depend on the locale. Text goes through two pairs of helpers: TakeCharacter and AppendCharacter
 * read and write UTF-8, while NextOf joins UTF-16 units into characters. Damaged UTF-8 becomes a
 * replacement character instead of an error, whereas damaged gzip or Base64 throws and unreadable
 * numbers give an empty optional. The functions share no state.
 */
#include "runtime/base/Encoding.h"

#include <glib.h>
#include <zlib.h>

#include <algorithm>
#include <array>
#include <bit>
#include <charconv>
#include <cmath>
#include <limits>
#include <stdexcept>

namespace runtime {

// --- Bytes ---

std::string Gzip(std::string_view data) {
    z_stream stream{};
    // Adding 16 to the window's size asks zlib for the gzip format.
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, 15 + 16, 8, Z_DEFAULT_STRATEGY) != Z_OK) {
        throw std::runtime_error("gzip: no memory");
    }
    // deflateBound, asked after the setup above, gives room for the worst case, so a single
    // deflate call can finish the stream.
    std::string result(deflateBound(&stream, data.size()), '\0');
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(data.data()));
    stream.avail_in = static_cast<uInt>(data.size());
    stream.next_out = reinterpret_cast<Bytef*>(result.data());
    stream.avail_out = static_cast<uInt>(result.size());
    const int end = deflate(&stream, Z_FINISH);
    result.resize(stream.total_out);
    deflateEnd(&stream);
    // The check waits until deflateEnd has released zlib's memory.
    if (end != Z_STREAM_END) throw std::runtime_error("gzip: failed");
    return result;
}

std::string Gunzip(std::string_view data) {
    z_stream stream{};
    if (inflateInit2(&stream, 15 + 16) != Z_OK) throw std::runtime_error("gunzip: no memory");
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(data.data()));
    stream.avail_in = static_cast<uInt>(data.size());
    std::string result;
    int state = Z_OK;
    // Z_OK means that there was progress and more may follow. Input that is cut short ends the
    // loop too: once nothing can be read or written, inflate gives Z_BUF_ERROR.
    while (state == Z_OK) {
        std::array<char, 65536> part;
        stream.next_out = reinterpret_cast<Bytef*>(part.data());
        stream.avail_out = part.size();
        state = inflate(&stream, Z_NO_FLUSH);
        result.append(part.data(), part.size() - stream.avail_out);
    }
    // Bytes left after the end of the stream count as damage, so two gzip streams in a row are
    // refused.
    const bool whole = state == Z_STREAM_END && stream.avail_in == 0;
    inflateEnd(&stream);
    if (!whole) throw std::runtime_error("gunzip: damaged data");
    return result;
}

// Takes over a string that GLib allocated. The result is copied before the owner frees the
// original, which has to go through g_free.
static std::string Taken(gchar* text) {
    const std::unique_ptr<gchar, decltype(&g_free)> owner(text, g_free);
    return text;
}

std::string Md5(std::string_view data) {
    return Taken(g_compute_checksum_for_data(G_CHECKSUM_MD5, reinterpret_cast<const guchar*>(data.data()),
                                             data.size()));
}

std::string ToBase64(std::string_view data) {
    return Taken(g_base64_encode(reinterpret_cast<const guchar*>(data.data()), data.size()));
}

// GLib's own reader skips invalid characters.
std::string FromBase64(std::string_view text) {
    static constexpr std::string_view DIGITS =
        "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
    if (text.size() % 4 != 0) throw std::runtime_error("Base64: wrong length");
    // At most two signs count as padding; a third stays in the text and fails below as an unknown
    // character.
    size_t padding = 0;
    while (padding < 2 && padding < text.size() && text[text.size() - 1 - padding] == '=') ++padding;
    std::string data;
    data.reserve(text.size() / 4 * 3);
    uint32_t bits = 0;
    int waiting = 0;
    for (const char c : text.substr(0, text.size() - padding)) {
        const size_t digit = DIGITS.find(c);
        if (digit == std::string_view::npos) throw std::runtime_error("Base64: unknown character");
        // Old bits drop out at the top of the 32, which is harmless because fewer than 8 are ever
        // waiting.
        bits = bits << 6 | static_cast<uint32_t>(digit);
        waiting += 6;
        if (waiting >= 8) {
            waiting -= 8;
            // The cast keeps the lowest 8 bits. "YQ==" has the digits 24 and 16: 24 << 6 | 16 is
            // 1552, and shifted right by the 4 bits still waiting it gives 97, "a". Those 4 bits
            // are then dropped.
            data += static_cast<char>(bits >> waiting);
        }
    }
    return data;
}

std::string PercentEncode(std::string_view text) {
    std::string result;
    for (const char c : text) {
        const bool stays = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') ||
                           c == '-' || c == '_' || c == '.' || c == '~';
        if (stays) {
            result += c;
        } else {
            // As a signed char, a byte from 0x80 up would give a negative index. "é" becomes
            // "%C3%A9".
            const auto byte = static_cast<unsigned char>(c);
            result += '%';
            result += "0123456789ABCDEF"[byte >> 4];
            result += "0123456789ABCDEF"[byte & 15];
        }
    }
    return result;
}

// --- Characters ---

namespace {

// Unicode's replacement character, which stands for whatever couldn't be decoded.
constexpr char32_t UNREADABLE = 0xFFFD;

// Takes the next character off TEXT. Lone halves of a surrogate pair are let through: a cut may have parted
// them, and joining the texts must restore the character.
char32_t TakeCharacter(std::string_view& text) {
    // TEXT must not be empty. At least one byte is taken every time, so loops over a text come to
    // an end.
    const auto first = static_cast<unsigned char>(text.front());
    text.remove_prefix(1);
    if (first < 0x80) return first;
    const size_t more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    // 0x80 to 0xBF can only continue a character, 0xC0 and 0xC1 could only begin an overlong form,
    // and above 0xF4 lies nothing in Unicode. Just this one byte is dropped.
    if (first < 0xC2 || first > 0xF4) return UNREADABLE;
    // The mask keeps the first byte's own bits: 5, 4 or 3 of them for 1, 2 or 3 further bytes.
    char32_t character = first & (0x3F >> more);
    for (size_t i = 0; i < more; ++i) {
        if (i >= text.size() || (text[i] & 0xC0) != 0x80) {
            // Only the continuation bytes that fitted are dropped; the one that didn't is read
            // afresh. E2 82 41 thus gives one replacement character and then "A".
            text.remove_prefix(std::min(i, text.size()));
            return UNREADABLE;
        }
        character = character << 6 | (text[i] & 0x3F);
    }
    text.remove_prefix(more);
    constexpr char32_t SMALLEST[] = {0, 0x80, 0x800, 0x10000};
    // Refuses characters written with more bytes than they need: E0 80 80 decodes to 0, which is
    // below the 0x800 where three bytes begin.
    return character < SMALLEST[more] || character > 0x10FFFF ? UNREADABLE : character;
}

// CHARACTER must not exceed 0x10FFFF, which the callers see to. A lone surrogate half is written
// as three bytes, which TakeCharacter accepts again.
void AppendCharacter(std::string& out, char32_t character) {
    if (character < 0x80) {
        out += static_cast<char>(character);
        return;
    }
    const int more = character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
    constexpr unsigned FIRST[] = {0, 0xC0, 0xE0, 0xF0};
    // The first byte tells the length and holds the top bits, then 6 bits follow in each further
    // byte: 0x20AC becomes E2 82 AC.
    out += static_cast<char>(FIRST[more] | character >> (6 * more));
    for (int i = more - 1; i >= 0; --i) out += static_cast<char>(0x80 | (character >> (6 * i) & 0x3F));
}

bool IsFirstHalf(char32_t unit) { return unit >= 0xD800 && unit < 0xDC00; }
bool IsSecondHalf(char32_t unit) { return unit >= 0xDC00 && unit < 0xE000; }

// The character that starts at INDEX, which moves past it.
char32_t NextOf(std::u16string_view text, size_t& index) {
    // INDEX must be inside the text. A half without its partner is returned as it is.
    const char32_t unit = text[index++];
    if (!IsFirstHalf(unit) || index == text.size() || !IsSecondHalf(text[index])) return unit;
    // D83D DE00 gives 0x10000 + 0xF400 + 0x200 = 0x1F600.
    return 0x10000 + ((unit - 0xD800) << 10) + (text[index++] - 0xDC00);
}

}  // namespace

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    // Enough in every case: a character never has more UTF-16 units than UTF-8 bytes.
    units.reserve(text.size());
    while (!text.empty()) {
        const char32_t character = TakeCharacter(text);
        if (character < 0x10000) {
            units += static_cast<char16_t>(character);
        } else {
            units += static_cast<char16_t>(0xD800 + ((character - 0x10000) >> 10));
            // 0x10000 has no bits among the lowest ten, so it needn't be subtracted here.
            units += static_cast<char16_t>(0xDC00 + (character & 0x3FF));
        }
    }
    return units;
}

std::string FromUtf16(std::u16string_view text) {
    std::string result;
    result.reserve(text.size());
    for (size_t i = 0; i < text.size();) AppendCharacter(result, NextOf(text, i));
    return result;
}

std::u32string ToCodePoints(std::string_view text) {
    // The way through UTF-16 joins two halves that were encoded separately but now stand side by
    // side.
    const std::u16string units = ToUtf16(text);
    std::u32string characters;
    characters.reserve(units.size());
    for (size_t i = 0; i < units.size();) characters += NextOf(units, i);
    return characters;
}

std::string FromCodePoints(std::u32string_view text) {
    std::string result;
    for (const char32_t character : text)
        AppendCharacter(result, character > 0x10FFFF ? UNREADABLE : character);
    return result;
}

// Counts what ToUtf16 would produce without building it, so the two must treat characters alike. A
// letter and an emoji beyond 0xFFFF make 3.
int TextLength(std::string_view text) {
    int length = 0;
    while (!text.empty()) length += TakeCharacter(text) < 0x10000 ? 1 : 2;
    return length;
}

std::string Substring(std::string_view text, int start, int length) {
    const std::u16string units = ToUtf16(text);
    const int size = static_cast<int>(units.size());
    // START is clamped first because the limit for LENGTH depends on it. A negative start moves to
    // 0 without shortening the length: -1 and 2 on "abc" give "ab".
    start = std::clamp(start, 0, size);
    length = std::clamp(length, 0, size - start);
    return FromUtf16(
        std::u16string_view(units).substr(static_cast<size_t>(start), static_cast<size_t>(length)));
}

std::string ReverseText(std::string_view text) {
    // Reversing units instead would swap the halves of each pair and break the character.
    std::u32string characters = ToCodePoints(text);
    std::reverse(characters.begin(), characters.end());
    return FromCodePoints(characters);
}

std::string UpperCase(std::string text) {
    // Going byte by byte is enough, as the bytes of longer UTF-8 characters all lie above the
    // ASCII letters.
    for (char& letter : text) {
        if (letter >= 'a' && letter <= 'z') letter = static_cast<char>(letter - 'a' + 'A');
    }
    return text;
}

std::string LowerCase(std::string text) {
    for (char& letter : text) {
        if (letter >= 'A' && letter <= 'Z') letter = static_cast<char>(letter - 'A' + 'a');
    }
    return text;
}

std::string_view WithoutBlanks(std::string_view text) {
    constexpr std::string_view BLANKS = " \t\n\v\f\r";
    const size_t first = text.find_first_not_of(BLANKS);
    // With no first letter to start from, substr would throw.
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(BLANKS) - first + 1);
}

// --- Numbers ---

namespace {

template <class T>
std::optional<T> Parse(std::string_view text) {
    text = WithoutBlanks(text);
    // from_chars knows a minus but no plus. "+-5" keeps its plus and is therefore refused.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    T number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // from_chars stops at the first character that doesn't fit, so "12a" is caught only by
    // comparing the end.
    if (text.empty() || error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return number;
}

}  // namespace

std::optional<int> ParseInteger(std::string_view text) { return Parse<int>(text); }
std::optional<int64_t> ParseInteger64(std::string_view text) { return Parse<int64_t>(text); }

std::optional<double> ParseNumber(std::string_view text) {
    const std::optional<double> number = Parse<double>(text);
    // from_chars also reads "inf" and "nan", which don't count as numbers here.
    return number && std::isfinite(*number) ? number : std::nullopt;
}

int RoundToInteger(double value) {
    // Clamping would let NaN through, and converting it or a value outside int's range is
    // undefined.
    if (std::isnan(value)) return 0;
    constexpr double LOWEST = std::numeric_limits<int>::min(), HIGHEST = std::numeric_limits<int>::max();
    return static_cast<int>(std::clamp(std::nearbyint(value), LOWEST, HIGHEST));
}

std::string FormatNumber(double value, int digits, bool optional) {
    // The largest double has 309 digits before the point; with sign and point, that leaves room
    // for 89 decimals.
    char space[400];
    std::string text(space,
                     std::to_chars(space, std::end(space), value, std::chars_format::fixed, digits).ptr);
    // Without a point the zeros belong to the number: 100 must not become 1.
    if (optional && text.find('.') != std::string::npos) {
        text.erase(text.find_last_not_of('0') + 1);
        if (text.back() == '.') text.pop_back();
    }
    // A small negative value may round to "-0.00", which loses its sign. This comes after the
    // trimming, so that "-0" is caught too.
    if (text.starts_with('-') && text.find_first_not_of("-0.") == std::string::npos) text.erase(0, 1);
    return text;
}

// The sign counts towards the width, so -7 at width 3 gives "-07". Longer numbers aren't cut to
// the width.
std::string Padded(int64_t number, int width) {
    char text[32];
    std::snprintf(text, sizeof text, "%0*lld", width, static_cast<long long>(number));
    return text;
}

}  // namespace runtime
