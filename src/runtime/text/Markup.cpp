/*
 * Reads text with tags into a list of letters that each carry their own style. ReadMarkup walks
 * the characters: at a "<" ReadTag takes the tag apart and Reader::Apply changes the current
 * style, which Reader::Add stamps on each ordinary character. What isn't a known, well-formed tag
 * stays in the text. Sprite sets and the unit of sizes are shared by all texts and have to be set
 * before a text that uses them is read.
 */
#include "runtime/text/Markup.h"

#include <filesystem>

#include "runtime/base/Encoding.h"

namespace runtime {

namespace {
std::map<std::string, std::vector<SpritePtr>, std::less<>>& SpriteSets() {
    static std::map<std::string, std::vector<SpritePtr>, std::less<>> sets;
    return sets;
}

// The names must be in lower case, because ReadColor lowers only the text that it compares with
// them.
constexpr std::pair<std::string_view, uint32_t> COLORS[] = {
    {"white", 0xFFFFFF},  {"black", 0x000000},     {"yellow", 0xFFD35C}, {"red", 0xD64545},
    {"green", 0x2FA36B},  {"blue", 0x3B7DD8},      {"grey", 0x8A9A98},   {"gray", 0x8A9A98},
    {"orange", 0xF5A623}, {"purple", 0x8E5BC0},    {"silver", 0xC4CCCB}, {"brown", 0x8A5A33},
    {"cyan", 0x35B8C6},   {"lightblue", 0x9CC9F2}, {"pink", 0xF08CB0},
};

// Counted from "<" to ">". If the next ">" is further off, the "<" is plain text.
constexpr size_t LONGEST_TAG = 160;

// Multiplies sizes given as numbers; percentages ignore it.
float unitOfSizes = 1;

// The texts mark words in half a dozen yellows; the screen shows them all as one.
constexpr Color MARK_ON_DARK = Color::Hex(0xFFD35C), MARK_ON_LIGHT = Color::Hex(0x9A5B00);

float Lightness(Color color) { return 0.3f * color.r + 0.59f * color.g + 0.11f * color.b; }

// The contents of "<...>": a name, its value, further attributes.
struct Tag {
    std::string name;  // lower case
    bool closes = false;
    std::string value;
    std::map<std::string, std::string> attributes;
};

// Gives nothing if the text can't be a tag. In "a < b and c > d" a blank follows the "<", so there
// is no name and the sign stays.
std::optional<Tag> ReadTag(std::u32string_view inside) {
    Tag tag;
    size_t at = 0;
    const auto skip = [&] {
        while (at < inside.size() && inside[at] == ' ') ++at;
    };
    const auto word = [&] {
        std::string name;
        while (at < inside.size() && ((inside[at] | 32) >= 'a' && (inside[at] | 32) <= 'z')) {
            name += static_cast<char>(inside[at++] | 32);
        }
        return name;
    };
    // A quoted value may hold blanks and ends at the same quote, or at the end of the tag if that
    // is missing. A bare one ends at the next blank.
    const auto value = [&] {
        std::u32string text;
        skip();
        const char32_t quote =
            at < inside.size() && (inside[at] == '"' || inside[at] == '\'') ? inside[at++] : 0;
        while (at < inside.size() && (quote ? inside[at] != quote : inside[at] != ' ')) text += inside[at++];
        if (quote && at < inside.size()) ++at;
        return FromCodePoints(text);
    };
    if (!inside.empty() && inside[0] == '/') {
        tag.closes = true;
        ++at;
    }
    tag.name = word();
    if (tag.name.empty()) return {};
    skip();
    if (at < inside.size() && inside[at] == '=') {
        ++at;
        tag.value = value();
    }
    for (skip(); at < inside.size(); skip()) {
        const std::string name = word();
        skip();
        // Each attribute needs its "=". That keeps "b and c" between angle brackets as text,
        // although it starts like a tag for bold.
        if (name.empty() || at >= inside.size() || inside[at] != '=') return {};
        ++at;
        tag.attributes[name] = value();
    }
    return tag;
}

std::optional<Color> ReadColor(std::string_view text) {
    if (text.starts_with('#') && (text.size() == 7 || text.size() == 9)) {
        uint32_t value = 0;
        for (const char c : text.substr(1)) {
            const char small = static_cast<char>(c | 32);
            if (c >= '0' && c <= '9') {
                value = value << 4 | static_cast<uint32_t>(c - '0');
            } else if (small >= 'a' && small <= 'f') {
                value = value << 4 | static_cast<uint32_t>(small - 'a' + 10);
            } else {
                return {};
            }
        }
        if (text.size() == 7) return Color::Hex(value);
        // #FF000080 is red with an alpha of 128 / 255, about 0.5.
        return Color::Hex(value >> 8, static_cast<float>(value & 255) / 255);
    }
    for (const auto& [name, value] : COLORS) {
        // Lengths are compared too, so the mere start of a name doesn't match.
        if (std::equal(text.begin(), text.end(), name.begin(), name.end(),
                       [](char a, char b) { return (a | 32) == b; })) {
            return Color::Hex(value);
        }
    }
    return {};
}

// At least one of the two is 0: "150%" gives a part of 1.5, "24px" gives 24 units.
struct Length {
    float units = 0;
    float part = 0;  // of a whole that the tag names
};
std::optional<Length> ReadLength(std::string_view text) {
    const bool isPart = text.ends_with('%');
    if (isPart) text.remove_suffix(1);
    if (text.ends_with("px")) text.remove_suffix(2);
    const auto number = ParseNumber(text);
    if (!number) return {};
    const auto value = static_cast<float>(*number);
    return isPart ? Length{0, value / 100} : Length{value, 0};
}

// Holds the style at the current place. Nested tags pile up, and a closing tag brings back what
// held before.
class Reader {
  public:
    // False if it isn't a known tag.
    bool Apply(const Tag& tag) {
        if (tag.name == "b") return Switch(bold_, tag);
        if (tag.name == "u") return Switch(underlined_, tag);
        if (tag.name == "sup") return Switch(raised_, tag);
        if (tag.name == "size") return Measure(sizes_, tag);
        if (tag.name == "voffset") return Measure(rises_, tag);
        if (tag.name == "indent") return Measure(indents_, tag);
        if (tag.name == "color") {
            if (tag.closes) return Close(colors_);
            const auto color = ReadColor(tag.value);
            if (color) colors_.push_back(*color);
            return color.has_value();
        }
        return tag.name == "sprite" && !tag.closes && ShowSprite(tag);
    }

    void Add(char32_t code) {
        Letter letter = Present();
        letter.code = code;
        result_.letters.push_back(letter);
    }

    MarkedText Take() { return std::move(result_); }

  private:
    template <class T>
    static bool Close(std::vector<T>& stack) {
        // A closing tag with nothing open vanishes without effect.
        if (!stack.empty()) stack.pop_back();
        return true;
    }
    static bool Switch(int& depth, const Tag& tag) {
        if (!tag.value.empty() || !tag.attributes.empty()) return false;
        // Counting keeps an outer tag in force when an inner one of the same name closes. The
        // floor of 0 stops a stray closing tag from cancelling the next opening one.
        depth = tag.closes ? std::max(0, depth - 1) : depth + 1;
        return true;
    }
    static bool Measure(std::vector<Length>& stack, const Tag& tag) {
        if (tag.closes) return Close(stack);
        const auto length = ReadLength(tag.value);
        if (length) stack.push_back(*length);
        return length.has_value();
    }

    Letter Present() const {
        Letter letter;
        if (!sizes_.empty()) {
            // A percentage has 0 units and sets the factor instead. Only the innermost size
            // counts, so nested percentages don't multiply.
            letter.units = std::max(0.0f, sizes_.back().units) * unitOfSizes;
            if (sizes_.back().part > 0) letter.factor = sizes_.back().part;
        }
        letter.bold = bold_ > 0;
        letter.underlined = underlined_ > 0;
        letter.raised = raised_ > 0;
        letter.colored = !colors_.empty();
        if (letter.colored) letter.color = colors_.back();
        if (!rises_.empty()) letter.rise = rises_.back().units;
        if (!indents_.empty()) {
            letter.indent = indents_.back().units;
            letter.indentPart = indents_.back().part;
        }
        return letter;
    }

    // <sprite="set">, <sprite="set" index=3>, <sprite="set" name="name">
    bool ShowSprite(const Tag& tag) {
        const auto attribute = [&](const char* name) {
            const auto found = tag.attributes.find(name);
            return found == tag.attributes.end() ? std::string() : found->second;
        };
        std::string name = attribute("name"), index = attribute("index");
        const auto set = SpriteSets().find(tag.value);
        // A picture of an unknown set leaves no trace; a tag that names nothing isn't a tag.
        if (set == SpriteSets().end()) return !(tag.value.empty() && name.empty() && index.empty());
        const std::vector<SpritePtr>& from = set->second;
        if (name.empty() && index.empty()) index.push_back('0');

        SpritePtr sprite;
        // A numeric index wins over a name. One out of range finds no picture.
        if (const auto number = ParseInteger(index)) {
            if (*number >= 0 && *number < static_cast<int>(from.size()))
                sprite = from[static_cast<size_t>(*number)];
        } else {
            for (const SpritePtr& candidate : from) {
                // The name may leave out its extension, as "coin" for "coin.png". If several
                // match, the last one wins.
                if (candidate &&
                    (candidate->Name() == name || std::filesystem::path(candidate->Name()).stem() == name)) {
                    sprite = candidate;
                }
            }
        }
        if (!sprite) return true;  // an unknown picture leaves no trace
        Letter letter = Present();
        letter.code = 0xFFFC;
        // Taken before the sprite is added, the size is the index that it will get.
        letter.sprite = static_cast<int>(result_.sprites.size());
        result_.sprites.push_back(std::move(sprite));
        result_.letters.push_back(letter);
        return true;
    }

    int bold_ = 0, underlined_ = 0, raised_ = 0;
    std::vector<Length> sizes_, rises_, indents_;
    std::vector<Color> colors_;
    MarkedText result_;
};
}  // namespace

void DefineSpriteSet(const std::string& name, std::vector<SpritePtr> sprites) {
    // Replaces a set of the same name; texts already read keep the sprites they found.
    SpriteSets()[name] = std::move(sprites);
}

void SetUnitOfSizes(float unit) { unitOfSizes = unit; }

// A light FIELD colour is taken to mean a dark background, where tag colours can stay. Otherwise
// light tags would fade, so greys take the field's colour and the rest become MARK_ON_LIGHT. The
// tag's alpha is kept.
Color Legible(Color tag, Color field) {
    // Pure yellow (1, 1, 0) passes this test and becomes the common yellow.
    const bool isLemon = tag.r > 0.95f && tag.g > 0.85f && tag.b < 0.1f;
    if (isLemon) tag = MARK_ON_DARK.WithAlpha(tag.a);
    if (Lightness(field) > 0.5f || Lightness(tag) < 0.6f) return tag;
    // White has a spread of 0 and so counts as grey.
    const bool isGrey = std::max({tag.r, tag.g, tag.b}) - std::min({tag.r, tag.g, tag.b}) < 0.1f;
    return (isGrey ? field : MARK_ON_LIGHT).WithAlpha(tag.a);
}

MarkedText ReadMarkup(std::string_view text, bool markup) {
    const std::u32string characters = ToCodePoints(text);
    Reader reader;
    for (size_t i = 0; i < characters.size(); ++i) {
        const char32_t c = characters[i];
        if (markup && c == '<') {
            // If this turns out not to be a tag, only the "<" is added and reading goes on right
            // behind it, so a tag that follows a stray "<" still works.
            const size_t end = characters.find(U'>', i + 1);
            if (end != std::u32string::npos && end - i <= LONGEST_TAG) {
                const auto tag = ReadTag(std::u32string_view(characters).substr(i + 1, end - i - 1));
                if (tag && reader.Apply(*tag)) {
                    i = end;
                    continue;
                }
            }
        }
        // Without the carriage return, a Windows line ending makes one break. The others are
        // invisible: a variation selector and two direction marks.
        if (c == '\r' || c == 0xFE0F || c == 0x200E || c == 0x200F) continue;
        reader.Add(c == 0x2028 || c == 0x2029 ? U'\n' : c);
    }
    return reader.Take();
}

}  // namespace runtime
