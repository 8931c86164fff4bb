/*
 * Builds the texts of one language from its completed pack. The constructor applies the layout
 * changes, then fills the text fields; later calls build longer texts from patterns. Wording from
 * the pack goes through Compose, which puts in values and other texts as written, and then through
 * Fill, which converts the result once to the stored form. Common patterns skip that conversion,
 * because they join fields that already have it.
 */
#include "localization/BaseLocalization.h"

#include "localization/CompletePack.h"
#include "localization/Language.h"
#include "localization/LanguagePack.h"
#include "localization/Languages.h"
#include "localization/PatternKey.h"
#include "localization/Surroundings.h"
#include "localization/letters/Letters.h"
#include "localization/letters/StoredForm.h"
#include "runtime/base/Encoding.h"
#include "runtime/text/Arabic.h"

namespace {

// Indexed by the number of a TextKey, so the order of entries must match that of the enum.
std::string LocalizedTexts::*const TEXTS[] = {
#define TEXT(key) &LocalizedTexts::key,
#include "localization/Texts.inc"
#undef TEXT
};

// Lets a pattern refer to a text by name. The views point at string literals, which live as long
// as the program.
const std::unordered_map<std::string_view, TextKey> KEYS_BY_NAME = {
#define TEXT(key) {#key, TextKey::key},
#include "localization/Texts.inc"
#undef TEXT
};

constexpr const char* REQUIRED = "";
const char* const COMMON_PATTERNS[] = {
#define PATTERN(name, common) common,
#include "localization/Patterns.inc"
#undef PATTERN
};

const char* CommonPattern(PatternKey key) { return COMMON_PATTERNS[static_cast<int>(key)]; }

// A language without a row falls back to English, so the language table must contain an English
// row.
const LanguageRow& RowOf(Language language) {
    const LanguageRow* row = FindLanguage(language);
    return row ? *row : *FindLanguage(Language::ENGLISH);
}

}  // namespace

BaseLocalization::BaseLocalization(::Language language)
    : Language(language), _pack(CompletePack(RowOf(language).pack())) {
    // Layout goes first: a text may contain StatsBarLandscapeFontSize, which FindText reads from
    // the layout values while the texts are being filled.
    InitializeFieldsParameters();
    InitializeTexts();
}

BaseLocalization::~BaseLocalization() = default;

// Fields are filled in the order of the pack's rows, yet a text may refer to one that comes later,
// since Compose looks references up in the pack and not in the fields.
void BaseLocalization::InitializeTexts() {
    const std::vector<FontSetup>& fonts = ListOfFontSetups::Built().FontSetups();
    const LanguageRow::Fonts& chosen = RowOf(Language).fonts;
    // The fonts are picked by index with at(), which throws if a row names a font outside the
    // list. The last value is false for Arabic and Hebrew.
    LanguageSetup = {
        fonts.at(chosen.primary), chosen.primaryScale,
        fonts.at(chosen.second),  chosen.secondScale,
        fonts.at(chosen.third),   chosen.thirdScale,
        fonts.at(chosen.menuBar), chosen.tutorialScale,
        chosen.lineSpacingScale,  _pack.script != Script::ARABIC && _pack.script != Script::HEBREW};

    for (const TextRow& row : _pack.texts) this->*TEXTS[static_cast<int>(row.key)] = Fill(row.text);
}

void BaseLocalization::InitializeFieldsParameters() {
    for (const LayoutChange& change : _pack.layout) change.Apply(*this);
}

bool BaseLocalization::EasternLanguage() const { return IsEastern(_pack.script); }
bool BaseLocalization::LanguageHasZoomTranslations() const { return HasZoomTranslations; }
bool BaseLocalization::WritesBlanks() const { return _pack.script != Script::HAN; }

std::string BaseLocalization::InLines(std::vector<std::string> texts, std::string_view separator) const {
    // Arabic lines are joined in reverse, so "a" and "b" become "b\na". FirstLineOf relies on this
    // order.
    if (_pack.script == Script::ARABIC) std::ranges::reverse(texts);
    std::string joined;
    for (const std::string& text : texts) {
        // Compares addresses, not contents, so a later text equal to the first still gets its
        // separator. An empty list skips the loop and gives an empty string.
        if (&text != &texts.front()) joined += separator;
        joined += text;
    }
    return joined;
}

std::string BaseLocalization::FirstLineOf(const std::string& text) const {
    // The first Arabic line stands last: "b\na" gives "a". Without a line break rfind returns
    // npos, and npos + 1 wraps to 0, so the whole text comes back.
    if (_pack.script == Script::ARABIC) return text.substr(text.rfind('\n') + 1);
    return text.substr(0, text.find('\n'));
}

std::string BaseLocalization::CorrectLetters(const std::string& text, bool shouldReverse) const {
    return CorrectLettersOf(Language, text, shouldReverse);
}

std::string BaseLocalization::LanguageNativeText(::Language language) {
    // Only the script is needed from the pack here, so it is read directly without completing it.
    const LanguageRow& row = RowOf(language);
    // The lists show names in fields that only draw from left to right.
    if (row.pack().script == Script::HEBREW) return ReverseText(row.nativeName);
    if (row.pack().script == Script::ARABIC) return ShapeArabic(row.nativeName);
    return row.nativeName;
}

std::string BaseLocalization::DefaultPlayerNameInCurrentLanguage() const {
    return DefaultPlayerNameForLanguage(Language);
}

std::string BaseLocalization::DefaultPlayerNameForLanguage(::Language language) {
    return RowOf(language).defaultPlayerName;
}

std::string BaseLocalization::IfNameIsDefaultConvertItToTheAppLanguage(const std::string& name) const {
    // A name that matches a language's default is swapped for the current one; other names come
    // back unchanged.
    return FindLanguageByPlayerName(name) ? DefaultPlayerNameInCurrentLanguage() : name;
}

std::string BaseLocalization::Compose(std::string_view wording, const PatternValues& values) const {
    // Answers the names found in a wording. Text names come first and are composed recursively
    // from the pack, unconverted, so that Fill converts the whole only once. Texts must not refer
    // to each other in a circle, or the recursion would not end.
    const Pattern::Finder finder = [this](std::string_view name,
                                          const std::string& text) -> std::optional<std::string> {
        if (const auto key = KEYS_BY_NAME.find(name); key != KEYS_BY_NAME.end()) {
            const auto row = std::ranges::find(_pack.texts, key->second, &TextRow::key);
            // The nested text gets no values, so it cannot use those passed for the outer wording.
            return row == _pack.texts.end() ? "" : Compose(row->text);
        }
        // Fill converts the whole result afterwards, so text already in its final form goes
        // through AlreadyStored first.
        if (name == "stored") return AlreadyStored(text);
        if (name == "correct") return AlreadyStored(CorrectLetters(ToStoredForm(Language, text), true));
        // Composes the pattern instead of calling the public method of this name, which keeps it
        // unconverted like the wording around it.
        if (name == "GetGamesSpriteAndText") {
            const char* own = OwnPattern(PatternKey::GetGamesSpriteAndText);
            return Compose(own ? own : CommonPattern(PatternKey::GetGamesSpriteAndText));
        }
        return FindText(name, text);
    };
    return Pattern(values, finder).Fill(wording);
}

std::string BaseLocalization::Fill(std::string_view wording, const PatternValues& values) const {
    return ToStoredForm(Language, Compose(wording, values));
}

const char* BaseLocalization::OwnPattern(PatternKey key) const {
    const auto row = std::ranges::find(_pack.patterns, key, &PatternRow::key);
    return row == _pack.patterns.end() ? nullptr : row->pattern;
}

std::string BaseLocalization::Build(PatternKey key, const PatternValues& values) const {
    // An own pattern is wording of the language and needs converting, so it takes the route
    // through Fill.
    if (const char* own = OwnPattern(key)) return Fill(own, values);
    // A common pattern is not converted for Hebrew or Arabic: it only joins texts that are already in their
    // stored form.
    const Pattern::Finder finder = [this](std::string_view name, const std::string& text) {
        return FindText(name, text);
    };
    return Pattern(values, finder).Fill(CommonPattern(key));
}

std::optional<std::string> BaseLocalization::FindText(std::string_view name, const std::string& text) const {
    // Returns the converted field, so its value is ready only after InitializeTexts has filled it.
    // Compose handles text names itself and does not get here with one.
    if (const auto key = KEYS_BY_NAME.find(name); key != KEYS_BY_NAME.end())
        return this->*TEXTS[static_cast<int>(key->second)];
    if (name == "correct") return CorrectLetters(text, true);
    if (name == "reverse") return ReverseText(text);
    // Text that does not parse as an integer is formatted as 0.
    if (name == "format") return NumbersFormat(ParseInteger(text).value_or(0));
    if (name == "GetAndroidStoreName") return GetAndroidStoreName();
    if (name == "AppName") return AppName();
    if (name == "ShareLink") return ShareLink();
    if (name == "SupportAddress") return Surroundings::Now().supportAddress;
    if (name == "PrivacyAddress") return Surroundings::Now().privacyAddress;
    if (name == "StatsTextColor") return Surroundings::Now().statsTextColor;
    if (name == "StatsBarLandscapeFontSize") return std::to_string(StatsBarLandscapeFontSize);
    return std::nullopt;
}
